/** This build has nothing to keep the phone awake for. */
export function avoidSuspension() {}
