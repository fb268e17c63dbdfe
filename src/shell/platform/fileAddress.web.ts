/** Changes nothing: in browsers an address that begins with "/" is on the app's own host. */
export const fileAddress = (address: string) => address;
