/** One thing that happened, for tests and for whoever wonders what the app just asked. */
export interface LogEntry {
  time: number;
  service: string;
  [detail: string]: unknown;
}

const KEPT = 5000;
const SECRETS = /^(password|newPassword|idToken|refreshToken|refresh_token|customToken)$/;

const withoutSecrets = (entry: object): object =>
  JSON.parse(
    JSON.stringify(entry, (name, value: unknown) => (SECRETS.test(name) ? '…' : value)),
  ) as object;

export class Log {
  entries: LogEntry[] = [];

  constructor(private readonly now: () => number) {}

  add(service: string, details: Record<string, unknown>) {
    this.entries.push({ time: this.now(), service, ...withoutSecrets(details) });
    if (this.entries.length > KEPT) this.entries = this.entries.slice(-KEPT / 2);
  }
}
