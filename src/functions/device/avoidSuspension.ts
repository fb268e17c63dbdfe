/** Does nothing: the app never has to keep the phone awake. */
export function avoidSuspension() {}
