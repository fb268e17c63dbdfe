/** One thing that happened, for tests and for whoever wonders what the app just asked. */
export interface LogEntry {
  time: number;
  service: string;
  [detail: string]: unknown;
}

const KEPT = 5000;
const SECRETS = /^(password|newPassword|idToken|refreshToken|refresh_token|customToken)$/;

/** Thousands of entries are kept: of what is longer, the log tells its length. */
const LONGEST = 20_000;

/** A copy of its own, since what happened may change afterwards. */
function copyDetail([name, detail]: [string, unknown]): object {
  const text = JSON.stringify({ [name]: detail }, (key, value: unknown) =>
    SECRETS.test(key) ? '…' : value,
  );
  return text.length > LONGEST ? { [name]: `${text.length} signs` } : (JSON.parse(text) as object);
}

export class Log {
  entries: LogEntry[] = [];

  constructor(private readonly now: () => number) {}

  add(service: string, details: Record<string, unknown>) {
    const told = Object.entries(details).map(copyDetail);
    this.entries.push(Object.assign({ time: this.now(), service }, ...told) as LogEntry);
    if (this.entries.length > KEPT) this.entries = this.entries.slice(-KEPT / 2);
  }
}
