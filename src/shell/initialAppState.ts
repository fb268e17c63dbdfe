import { withCredentials } from '@/definition/credentials';
import type { PackedDefinition } from '@/definition/packing';
import type { BuildOrders } from '@/definition/types';

import { buildSettings } from './buildSettings';

const { appId, projectId, customFontName, cloud } = buildSettings;

// Uses `require`: with an `import`, every tool would parse a megabyte of text.
const packed = require('../../generated/packed.json') as PackedDefinition;

/** The source lines of function records by id, for error messages in development. */
const sourceLines = __DEV__
  ? (require('../../generated/sourceLines.json') as Record<string, string>)
  : {};

/** Fills in the cloud's address and the ids of function records. The file only has ids as keys. */
function readDefinition() {
  const definition = JSON.parse(packed.text.replaceAll(packed.cloud, cloud)) as BuildOrders;
  for (const [id, record] of Object.entries(definition.functions ?? {})) {
    record.id = id;
    if (__DEV__) record.source = sourceLines[id];
  }
  return definition;
}

/** The ids and the definition that are part of the build. */
export const initialAppState = {
  appId,
  projectId,
  customFontName: customFontName || undefined,
  buildOrders: withCredentials(readDefinition()),
};
