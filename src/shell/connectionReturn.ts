import { buildListeners } from './listeners';

const { listen, notify } = buildListeners();

/** Calls the listener each time the connection to the cloud is back. */
export const onConnectionReturn = listen;
export const reportConnectionReturn = notify;
