import { randomBytes, randomUUID } from 'node:crypto';

import { HttpError } from './http';
import { hashPassword, isPassword } from './passwords';
import { claimsOf } from './tokens';

export interface Provider {
  providerId: string;
  rawId: string;
  email?: string;
  displayName?: string;
}
export interface Account {
  localId: string;
  email?: string;
  emailVerified: boolean;
  passwordHash?: string;
  displayName?: string;
  photoUrl?: string;
  createdAt: string;
  providerUserInfo: Provider[];
}
interface Mail {
  oobCode: string;
  requestType: string;
  email: string;
  localId: string;
}

const refuse = (message: string) => new HttpError(400, message);
/** Maximum length of the account data that one request can store, in characters of JSON. */
const LONGEST_ACCOUNT = 10_000;

function checkLength(known: Partial<Account>) {
  if (JSON.stringify(known).length > LONGEST_ACCOUNT) throw refuse('INVALID_REQ_TYPE');
}

const lower = (email: unknown) => String(email ?? '').toLowerCase();

/** All accounts that can sign in. The members' data is in the database, under the same ids. */
export class Accounts {
  /** Codes for password resets and e-mail verification. They are only kept here, not sent. */
  readonly mails: Mail[] = [];

  constructor(
    private readonly state: { accounts: Record<string, Account> },
    private readonly onChange: () => void,
  ) {}

  get byId() {
    return this.state.accounts;
  }

  ofEmail(email: unknown) {
    return Object.values(this.byId).find((account) => account.email === lower(email));
  }

  /** Returns the account that a token belongs to, if it still exists. */
  ofToken(token: unknown): Account | undefined {
    const id = claimsOf(token)?.sub;
    return typeof id === 'string' && Object.hasOwn(this.byId, id) ? this.byId[id] : undefined;
  }

  add(known: Partial<Account>): Account {
    checkLength(known);
    const localId = known.localId ?? randomBytes(21).toString('base64url');
    const createdAt = String(Date.now());
    const account = { emailVerified: false, providerUserInfo: [], createdAt, ...known, localId };
    this.byId[localId] = account;
    this.onChange();
    return account;
  }

  create(email: unknown, password: unknown) {
    if (!/^[^\s@]+@[^\s@]+$/.test(lower(email))) throw refuse('INVALID_EMAIL');
    if (this.ofEmail(email)) throw refuse('EMAIL_EXISTS');
    const passwordHash = this.hashOf(password);
    const own = { providerId: 'password', rawId: lower(email), email: lower(email) };
    return this.add({ email: lower(email), passwordHash, providerUserInfo: [own] });
  }

  signIn(email: unknown, password: unknown) {
    const account = this.ofEmail(email);
    if (!account) throw refuse('EMAIL_NOT_FOUND');
    if (!isPassword(String(password ?? ''), account.passwordHash)) throw refuse('INVALID_PASSWORD');
    return account;
  }

  change(account: Account, changes: Partial<Account> & { password?: unknown }) {
    const { password, ...plain } = changes;
    checkLength(plain);
    const passwordHash = password === undefined ? undefined : this.hashOf(password);
    Object.assign(account, plain, passwordHash && { passwordHash });
    this.onChange();
    return account;
  }

  remove({ localId }: Account) {
    delete this.byId[localId];
    this.onChange();
  }

  sendMail(requestType: string, account: Account | undefined) {
    if (!account?.email) throw refuse('EMAIL_NOT_FOUND');
    const { email, localId } = account;
    this.mails.push({ oobCode: randomUUID(), requestType, email, localId });
    return { email };
  }

  /** Finds the account that a code was made for, and deletes the code. */
  takeMail(oobCode: unknown) {
    const position = this.mails.findIndex((mail) => mail.oobCode === oobCode);
    const [mail] = position < 0 ? [] : this.mails.splice(position, 1);
    const account = mail && this.byId[mail.localId];
    if (!account) throw refuse('INVALID_OOB_CODE');
    return { mail, account };
  }

  private hashOf(password: unknown) {
    if (typeof password === 'string' && password.length >= 6) return hashPassword(password);
    throw refuse('WEAK_PASSWORD : Password should be at least 6 characters');
  }
}
