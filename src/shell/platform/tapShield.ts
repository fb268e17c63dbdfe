/** Does nothing: on phones, `ApplicationRunner` and `ownPress` ignore touches themselves. */
export const setTapShield = (_isUp: boolean) => {};
