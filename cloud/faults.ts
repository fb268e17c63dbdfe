import { isBelow, segments } from './databaseTree';
import type { Path } from './databaseTree';

/** A failure that a test or a demonstration orders. Without `times` it lasts until it is ended. */
export type Fault =
  | { service: string; answer: number | 'silence'; times?: number }
  | { path: string; reads?: boolean; times?: number }
  /** The writing is done, but its answer is lost. */
  | { path: string; answer: 'silence'; times?: number };

export class Faults {
  private active: Fault[] = [];

  order(fault: Fault) {
    this.active.push({ ...fault });
  }

  end() {
    this.active = [];
  }

  /** What the service does instead of its work, if anything. */
  ofService(name: string) {
    const fault = this.take((one) => 'service' in one && one.service === name);
    return fault && 'service' in fault ? fault.answer : undefined;
  }

  /** Whether this reading or writing, however many paths it has, has been ordered to fail. */
  refuses(paths: readonly Path[], reading: boolean) {
    return !!this.take(
      (one) =>
        'path' in one &&
        !('answer' in one) &&
        !!one.reads === reading &&
        paths.some((path) => isBelow(path, segments(one.path))),
    );
  }

  losesAnswer(paths: readonly Path[]) {
    return !!this.take(
      (one) =>
        'path' in one && 'answer' in one && paths.some((path) => isBelow(path, segments(one.path))),
    );
  }

  private take(fits: (fault: Fault) => boolean) {
    const fault = this.active.find(fits);
    if (fault?.times !== undefined && --fault.times <= 0) {
      this.active = this.active.filter((one) => one !== fault);
    }
    return fault;
  }
}
