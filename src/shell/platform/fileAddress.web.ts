/** What begins with "/" lies beside the page. */
export const fileAddress = (address: string) => address;
