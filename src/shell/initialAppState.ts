import { withCredentials } from '@/definition/credentials';
import type { PackedDefinition } from '@/definition/packing';
import type { BuildOrders } from '@/definition/types';

import { buildSettings } from './buildSettings';

const { appId, projectId, customFontName, cloud } = buildSettings;

// Uses `require`, because with an `import` tools such as TypeScript would parse a megabyte of text.
const packed = require('../../generated/packed.json') as PackedDefinition;

/** The source lines of function records by id, for error messages in development. */
const sourceLines = __DEV__
  ? (require('../../generated/sourceLines.json') as Record<string, string>)
  : {};

/**
 * Reads the app definition. Fills in the cloud's address, and adds each function record's id, which
 * the file only contains as the record's key.
 */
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
