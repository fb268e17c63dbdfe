import { create as createClient } from 'axios';

import { buildSettings } from './buildSettings';

const LONGEST_WAIT = 30_000;

/** The one client for outside services. Addresses that begin with "/" lie on the local cloud. */
export const httpClient = createClient({ baseURL: buildSettings.cloud, timeout: LONGEST_WAIT });
