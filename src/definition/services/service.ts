import { step, type Step, type Steps, type Value } from '../dsl';
import { shortIdOf } from '../ids';
import type {
  ApiInputField,
  ApiModuleDefinition,
  ApiRecord,
  ModuleReference,
  RequestDefinition,
  RequestMapping,
} from '../types';

/** "!" marks a required input. */
type Field = 'string' | 'string!' | 'number' | 'number!' | 'object' | 'object!';
type Fields = Readonly<Record<string, Field>>;
type Part = Omit<RequestMapping, 'path'>;

/** The value of an input, as part of a request. */
export const from = (input: string): Part => ({ type: 'field', value: input });
/** A text, as part of a request. Each `${name}` in it is replaced by the input of that name. */
export const fixed = (value: string): Part => ({ type: 'value', value });

export interface Module {
  name: string;
  id?: string;
  category?: string;
  method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  endPoint?: string;
  /** Further parts of the URL, after `endPoint`. */
  segments?: readonly Part[];
  query?: Readonly<Record<string, Part>>;
  /** Values of the request body, by dotted path. The path "" stands for the whole body. */
  body?: Readonly<Record<string, Part>>;
  inputs?: Fields;
  /** Outputs with their dotted paths in the response. By default only `data`, the response body. */
  outputs?: Readonly<Record<string, string>>;
  omitEmpty?: true;
  asForm?: true;
}

interface Service<M> {
  name: string;
  description: string;
  category: 'productivity' | 'data' | 'connectivity' | 'payments';
  access: 'public' | 'private';
  role?: 'owner' | 'no-relation';
  version: number;
  baseURL: string;
  /** Inputs that every call needs. `credentials.ts` adds API keys when the app starts. */
  settings?: Readonly<Record<string, Partial<ApiInputField> & { value?: string }>>;
  headers?: Readonly<Record<string, Part>>;
  /** The category of all modules that do not name one. */
  moduleCategory: string;
  modules: M;
}

type Call<I> = (
  inputs?: Partial<Record<keyof I & string, Value>>,
  callbacks?: { success?: Steps; error?: Steps },
) => Step;
type Calls<M> = {
  [K in keyof M]: M[K] extends { inputs: infer I } ? Call<I> : Call<Record<never, never>>;
};

const mappings = (parts: Readonly<Record<string, Part>> = {}) =>
  Object.fromEntries(
    Object.entries(parts).map(([path, part]) => [
      path.replaceAll('.', '') || '__',
      { path, ...part },
    ]),
  );

const inputField = (label: string, type: Field): ApiInputField => ({
  label,
  type: type.replace('!', '') as ApiInputField['type'],
  required: type.endsWith('!'),
  defaultValue: '',
  helpText: '',
});

const requestOf = ({ segments, query, body, omitEmpty, asForm }: Module): RequestDefinition => ({
  ...(segments && { concatParams: segments.map((part) => ({ path: '', ...part })) }),
  ...(query && { urlParams: mappings(query) }),
  ...(body && { requestBody: mappings(body) }),
  ...(omitEmpty && { shouldOmitEmptyParameters: true }),
  ...(asForm && { shouldQueryStringRequestBody: true }),
});

const definitionOf = (module: Module): ApiModuleDefinition => ({
  name: module.name,
  description: module.name,
  ...(module.endPoint && { endPoint: module.endPoint }),
  requestType: module.method,
  inputFields: Object.fromEntries(
    Object.entries(module.inputs ?? {}).map(([name, type]) => [name, inputField(name, type)]),
  ),
  outputFields: Object.fromEntries(
    Object.entries(module.outputs ?? { data: 'data' }).map(([name, path]) => [
      name,
      { path, type: 'object' },
    ]),
  ),
  requestDefinition: requestOf(module),
});

const callOf = (moduleDefinition: ModuleReference & ApiModuleDefinition): Call<Fields> => {
  return (inputs = {}, callbacks = {}) =>
    step({
      function: 'apiModule',
      name: moduleDefinition.name,
      inputs,
      callbacks: { ...callbacks },
      fields: { moduleDefinition },
    });
};

/**
 * Returns a function that creates steps for a module which its service does not list. Each of these
 * steps contains the definition of the module.
 */
export const ownModule = <const M extends Module>(apiId: string, apiName: string, module: M) =>
  callOf({ ...definitionOf(module), apiId, apiName }) as Calls<{ it: M }>['it'];

/**
 * Describes an outside service and its modules, which are the requests that it accepts. Returns the
 * service's record as `api`, and for each module a function that creates steps to call the module.
 */
export function service<const M extends Readonly<Record<string, Module>>>(spec: Service<M>) {
  const apiId = shortIdOf(`service/${spec.name}`);
  const idOf = (key: string, module: Module) =>
    module.id ?? 'apim_' + shortIdOf(`service/${spec.name}/${key}`);
  const modules = Object.entries<Module>(spec.modules);
  const calls = Object.fromEntries(
    modules.map(([key, module]) => [
      key,
      callOf({
        ...definitionOf(module),
        apiId,
        apiName: spec.name,
        moduleId: idOf(key, module),
      }),
    ]),
  ) as Calls<M>;
  const categories = [
    ...new Set(modules.map(([, { category }]) => category ?? spec.moduleCategory)),
  ];
  const modulesCategories = Object.fromEntries(
    categories.map((name) => [
      'apic_' + shortIdOf(`service/${spec.name}/${name}`),
      {
        name,
        description: name,
        modules: Object.fromEntries(
          modules
            .filter(([, { category }]) => (category ?? spec.moduleCategory) === name)
            .map(([key, module]) => [idOf(key, module), definitionOf(module)]),
        ),
      },
    ]),
  );
  return { ...calls, api: { id: apiId, record: recordOf(spec, modulesCategories) } };
}

const recordOf = (
  spec: Service<unknown>,
  modulesCategories: ApiRecord['definition']['modulesCategories'],
): ApiRecord => {
  const settings = Object.entries(spec.settings ?? {});
  return {
    ...(settings.length > 0 && {
      baseInputValues: Object.fromEntries(
        settings.flatMap(([name, { value }]) => (value === undefined ? [] : [[name, value]])),
      ),
    }),
    definition: {
      baseDefinition: {
        baseURL: spec.baseURL,
        ...(spec.headers && {
          requestDefinition: {
            httpHeaders: mappings(spec.headers),
            shouldOmitEmptyParameters: false,
          },
        }),
      },
      ...(settings.length > 0 && {
        configInputs: Object.fromEntries(
          settings.map(([name, { value, ...field }]) => [
            name,
            { ...inputField(name, 'string!'), ...field, defaultValue: value ?? '' },
          ]),
        ),
      }),
      modulesCategories,
    },
    generalInformation: {
      name: spec.name,
      description: spec.description,
      category: spec.category,
      access: spec.access,
      role: spec.role ?? 'no-relation',
    },
    versionNumber: spec.version,
  };
};
