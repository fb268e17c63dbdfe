/** Browsers have no developer options of the system's. */
export const corvaneCheckDeveloperMode = {
  checkIfDeveloperModeIsEnabled: async (): Promise<number> => 0,
};
