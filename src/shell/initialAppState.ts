import { withCredentials } from '@/definition/credentials';
import type { BuildOrders } from '@/definition/types';

import { buildSettings } from './buildSettings';

const { appId, projectId, customFontName } = buildSettings;

// An import would have the compiler work out the type of megabytes of data.
const definition = require('../definition/buildOrders.json') as BuildOrders;

/** What the build brings along: its ids and the app itself. */
export const initialAppState = {
  appId,
  projectId,
  customFontName: customFontName || undefined,
  buildOrders: withCredentials(definition),
};
