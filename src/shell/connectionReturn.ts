import { buildListeners } from './listeners';

const { listen, tell } = buildListeners();

/** Calls back each time that the cloud is within reach again. */
export const onConnectionReturn = listen;
export const reportConnectionReturn = tell;
