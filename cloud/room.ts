import { Refusal } from './http';

/** The state is saved as one text, which holds half a billion signs; long before, it gets slow. */
const MOST = 2 ** 27;

/** What came in few signs can take more once it is stored: a list gets keys, an account its id. */
const GROWTH = 4;
const FRAME = 100;

/** How much the state may still grow. It is measured only when it could have become too large. */
export class Room {
  private taken = 0;

  constructor(private readonly state: object) {}

  /** To be asked before storing what came from outside in so many signs. */
  take(length: number) {
    const needed = (length + FRAME) * GROWTH;
    if (this.taken + needed > MOST) this.taken = JSON.stringify(this.state).length;
    if (this.taken + needed > MOST) {
      throw new Refusal(413, 'The local cloud is full: start it with --reset');
    }
    this.taken += needed;
  }
}
