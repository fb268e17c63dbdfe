import { mapValues } from './dsl';
import type { ApiRecord, BuildOrders, FunctionRecord } from './types';

/** The definition as it ships with the app: as JSON text, because browsers parse that fastest. */
export interface PackedDefinition {
  /** The cloud's address in `text`. The app replaces it with the address in its build settings. */
  cloud: string;
  text: string;
}

/**
 * Returns the records that the app uses. Each one follows soon after the first mention of its id:
 * ids are random letters, which only compress well if they are repeated close together.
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
  // leaves out the copy of the module, because the app finds the module in its service by these ids
  if (moduleDefinition?.moduleId) {
    const { apiId, moduleId } = moduleDefinition;
    record.moduleDefinition = { apiId, moduleId };
  }
  return [id, record];
};

/** Keeps only the modules that records call. The services list many more. */
function calledModules({ definition, ...api }: ApiRecord, called: Set<string | undefined>) {
  const modulesCategories = mapValues(definition.modulesCategories, ({ modules, ...category }) => ({
    ...category,
    modules: Object.fromEntries(Object.entries(modules).filter(([id]) => called.has(id))),
  }));
  return { ...api, definition: { ...definition, modulesCategories } };
}

/**
 * Escapes all characters beyond Latin-1: a single one would make browsers use two bytes for
 * every character of the text.
 */
const inLatin1 = (json: string) =>
  json.replace(
    /[\u0100-\uffff]/g,
    (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

/**
 * Leaves out what the app never reads, such as names, unused pages and the steps of processes that
 * run in the cloud. This makes the download a quarter smaller.
 */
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
