/** Functions that exist only during a run: the callbacks of app processes and filter predicates. */
export const SPECIAL_CALLBACK_NAMES = { PREFIX: 'd2ece', TRUE: 'd2ecea', FALSE: 'd2eceb' } as const;
