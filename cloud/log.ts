/** A request, database action or push message, logged for tests and for debugging. */
export interface LogEntry {
  time: number;
  service: string;
  [detail: string]: unknown;
}

const KEPT = 5000;
const SECRETS = /^(password|newPassword|idToken|refreshToken|refresh_token|customToken)$/;

/** Maximum length of a detail in characters. Of longer ones, only the length is logged. */
const LONGEST = 20_000;

/** Copies a detail, because the original may change later. Hides passwords and tokens. */
function copyDetail([name, detail]: [string, unknown]): object {
  const text = JSON.stringify({ [name]: detail }, (key, value: unknown) =>
    SECRETS.test(key) ? '…' : value,
  );
  return text.length > LONGEST
    ? { [name]: `${text.length} characters` }
    : (JSON.parse(text) as object);
}

export class Log {
  entries: LogEntry[] = [];

  constructor(private readonly now: () => number) {}

  add(service: string, details: Record<string, unknown>) {
    const copies = Object.entries(details).map(copyDetail);
    this.entries.push(Object.assign({ time: this.now(), service }, ...copies) as LogEntry);
    if (this.entries.length > KEPT) this.entries = this.entries.slice(-KEPT / 2);
  }
}
