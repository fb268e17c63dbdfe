/**
 * Names of functions that exist only while certain steps run. The steps of a filter's predicate
 * call `TRUE` to keep an element and `FALSE` to drop it. The steps of an app process can run a
 * callback of the caller: the function's name is `PREFIX` followed by the name of the callback.
 */
export const SPECIAL_CALLBACK_NAMES = { PREFIX: 'd2ece', TRUE: 'd2ecea', FALSE: 'd2eceb' } as const;
