import { withCredentials } from '@/definition/credentials';
import type { PackedDefinition } from '@/definition/packing';
import type { BuildOrders } from '@/definition/types';

import { buildSettings } from './buildSettings';

const { appId, projectId, customFontName, cloud } = buildSettings;

// An import would have every tool read a megabyte of text.
const packed = require('../../generated/packed.json') as PackedDefinition;

/** By the ids of records, the lines that wrote them. */
const sourceLines = __DEV__
  ? (require('../../generated/sourceLines.json') as Record<string, string>)
  : {};

/** The definition with the addresses of this cloud. The key of each record is its id. */
function readDefinition() {
  const definition = JSON.parse(packed.text.replaceAll(packed.cloud, cloud)) as BuildOrders;
  for (const [id, record] of Object.entries(definition.functions ?? {})) {
    record.id = id;
    if (__DEV__) record.source = sourceLines[id];
  }
  return definition;
}

/** What the build brings along: its ids and the app itself. */
export const initialAppState = {
  appId,
  projectId,
  customFontName: customFontName || undefined,
  buildOrders: withCredentials(readDefinition()),
};
