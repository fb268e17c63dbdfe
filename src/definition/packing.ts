import { mapValues } from './author';
import type { ApiRecord, BuildOrders, FunctionRecord } from './types';

/** The definition as the app packs it: a text, as browsers read that fastest. */
export interface PackedDefinition {
  /** The address that stands for the cloud in the text. */
  cloud: string;
  text: string;
}

/**
 * The records that something names, each next to the first that does. Ids are random letters: only
 * near repetitions of one let the app's script shrink on its way to the phone.
 */
function namedRecords({ functions = {}, ...others }: BuildOrders) {
  const named = new Map<string, FunctionRecord>();
  const follow = (value: unknown): void => {
    if (typeof value === 'string') {
      const record = Object.hasOwn(functions, value) ? functions[value] : undefined;
      if (!record || named.has(value)) return;
      named.set(value, record);
      follow(record);
    } else if (value && typeof value === 'object') {
      Object.values(value).forEach(follow);
    }
  };
  follow(others);
  return [...named.values()];
}

const withoutTexts = ({ id, name, customName, ...record }: FunctionRecord) => {
  const { appProcessDetails, moduleDefinition } = record;
  if (appProcessDetails) record.appProcessDetails = { id: appProcessDetails.id };
  // a module that its service lists is read there, not from the record's copy
  if (moduleDefinition?.moduleId) {
    const { apiId, moduleId } = moduleDefinition;
    record.moduleDefinition = { apiId, moduleId };
  }
  return [id, record];
};

/** Only the modules that a record calls; the services list many more. */
function calledModules({ definition, ...api }: ApiRecord, called: Set<string | undefined>) {
  const modulesCategories = mapValues(definition.modulesCategories, ({ modules, ...category }) => ({
    ...category,
    modules: Object.fromEntries(Object.entries(modules).filter(([id]) => called.has(id))),
  }));
  return { ...api, definition: { ...definition, modulesCategories } };
}

/** One character beyond Latin-1 makes browsers hold the whole text at twice its size. */
const inLatin1 = (json: string) =>
  json.replace(
    /[\u0100-\uffff]/g,
    (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

/** Leaves out what only people, the checks and the cloud read: a quarter of what would be loaded. */
export function packDefinition(definition: BuildOrders): PackedDefinition {
  const opened = Object.entries(definition.pages ?? {}).filter(([, { unused }]) => !unused);
  const processes = Object.entries(definition.appProcesses ?? {}).map(
    ([id, { functions, runingOnCloud, shopperOnly }]) => [
      id,
      runingOnCloud ? { runingOnCloud, shopperOnly } : { functions, shopperOnly },
    ],
  );
  const needed: BuildOrders = {
    ...definition,
    pages: Object.fromEntries(opened),
    appProcesses: Object.fromEntries(processes),
  };
  const records = namedRecords(needed);
  const called = new Set(records.map(({ moduleDefinition }) => moduleDefinition?.moduleId));
  const packed = {
    ...needed,
    apis: mapValues(definition.apis ?? {}, (api) => calledModules(api, called)),
    functions: Object.fromEntries(records.map(withoutTexts)),
  };
  return { cloud: String(definition.cloud), text: inLatin1(JSON.stringify(packed)) };
}
