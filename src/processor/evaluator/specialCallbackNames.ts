/**
 * Names of functions that exist only during a run. A filter's predicate answers with `TRUE` or
 * `FALSE`. An app process runs its caller's callbacks by their names with `PREFIX` in front.
 */
export const SPECIAL_CALLBACK_NAMES = { PREFIX: 'd2ece', TRUE: 'd2ecea', FALSE: 'd2eceb' } as const;
