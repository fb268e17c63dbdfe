import { HttpError } from './http';

/** Maximum length of the state as JSON. Longer strings are possible, but saving gets slow. */
const MAX_LENGTH = 2 ** 27;

/**
 * Safety margins for estimating how much a request adds to the state. Stored data is longer than
 * the request, because lists get keys and accounts get an id.
 */
const GROWTH = 4;
const EXTRA = 100;

/**
 * Limits the size of the state. Measuring the state is slow, so this adds up estimates, and only
 * measures when their sum reaches the limit.
 */
export class SizeLimit {
  private taken = 0;

  constructor(private readonly state: object) {}

  /** Reserves room for `length` characters or throws. Call it before storing a client's data. */
  reserve(length: number) {
    const needed = (length + EXTRA) * GROWTH;
    if (this.taken + needed > MAX_LENGTH) this.taken = JSON.stringify(this.state).length;
    if (this.taken + needed > MAX_LENGTH) {
      throw new HttpError(413, 'The local cloud is full: start it with --reset');
    }
    this.taken += needed;
  }
}
