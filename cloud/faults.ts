import { isBelow, segments } from './databaseTree';
import type { Path } from './databaseTree';

/** A simulated failure for a test or a demo. Without `times` it lasts until `end` is called. */
export type Fault =
  | { service: string; answer: number | 'silence'; times?: number }
  | { path: string; reads?: boolean; times?: number }
  /** The write succeeds, but its response is lost. */
  | { path: string; answer: 'silence'; times?: number };

export class Faults {
  private active: Fault[] = [];

  add(fault: Fault) {
    this.active.push({ ...fault });
  }

  end() {
    this.active = [];
  }

  /** Returns a service's simulated answer, if any. Each call uses up one of the fault's `times`. */
  ofService(name: string) {
    const fault = this.take((one) => 'service' in one && one.service === name);
    return fault && 'service' in fault ? fault.answer : undefined;
  }

  /**
   * Whether a simulated failure must stop this read or write. A write with several paths counts
   * only once towards the `times` of the failure.
   */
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
