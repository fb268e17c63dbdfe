/** Kinds that only a run knows: answers of an app process, and of the object filter. */
export const SPECIAL_CALLBACK_NAMES = { PREFIX: 'd2ece', TRUE: 'd2ecea', FALSE: 'd2eceb' } as const;
