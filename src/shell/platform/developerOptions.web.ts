/** Always 0: browsers know nothing of the system's developer options. */
export const corvaneCheckDeveloperMode = {
  checkIfDeveloperModeIsEnabled: async (): Promise<number> => 0,
};
