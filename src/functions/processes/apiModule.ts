import type { ApiModuleDefinition, ApiRecord, ModuleReference } from '@/definition/types';
import type { CallableArgs } from '@/processor/types';
import { getValueByPathFromUnknown, objectIsEmpty } from '@/shell/values';

import type { ApiBaseInputs } from './apiBaseInputs';
import type { HttpClient } from './httpRequest';
import { processAPIRequest } from './processAPIRequest';

interface Services {
  httpClient: HttpClient;
  getApiBaseInputs: (appId: string) => Promise<ApiBaseInputs>;
  setApiBaseInputs: (appId: string, inputs: ApiBaseInputs) => Promise<unknown>;
}

/** Returns the module as the service defines it, or the step's own copy if the service lacks it. */
function chooseModule(copy: ModuleReference, { definition }: ApiRecord) {
  const modules = Object.values(definition.modulesCategories ?? {}).map((category) =>
    getValueByPathFromUnknown(category.modules, [String(copy.moduleId)]),
  );
  return (modules.find(Boolean) ?? copy) as ApiModuleDefinition;
}

/** Returns the stored inputs with the new values from the response, such as a renewed token. */
function updatedInputs(
  kept: ApiBaseInputs,
  updater: NonNullable<ApiModuleDefinition['baseInputsUpdater']>,
  answer: unknown,
) {
  const updates = Object.entries(updater)
    .map(([name, { outputValue }]) => [name, getValueByPathFromUnknown(answer, [outputValue])])
    .filter(([, value]) => value);
  return { ...kept, ...Object.fromEntries(updates) };
}

async function callModule(args: CallableArgs, services: Services) {
  const { moduleDefinition, processor, store, entryVars } = args;
  if (!moduleDefinition) throw new Error('No moduleDefinition on an apiModule call');
  const service = processor.root.getAPIInformationById(moduleDefinition.apiId);
  if (!service) throw new Error(`The api with id ${moduleDefinition.apiId} was not found`);
  const module = chooseModule(moduleDefinition, service);
  const { appId } = store.getState();
  const kept = await services.getApiBaseInputs(appId);
  if (!module.requestType) {
    const data = `Request type should be defined on module ${module.name}`;
    throw Object.assign(new Error(data), { response: { data } });
  }
  const { response, rawResponse } = await processAPIRequest({
    httpClient: services.httpClient,
    baseDefinition: service.definition.baseDefinition ?? {},
    baseInputValues: { ...service.baseInputValues, ...kept },
    baseInputFields: service.definition.configInputs,
    endPoint: module.endPoint,
    inputFields: module.inputFields,
    outputFields: module.outputFields,
    inputValues: entryVars,
    requestType: module.requestType,
    requestDefinition: module.requestDefinition,
  });
  if (rawResponse && module.baseInputsUpdater) {
    const inputs = updatedInputs(kept, module.baseInputsUpdater, rawResponse);
    await services.setApiBaseInputs(appId, inputs);
  }
  return objectIsEmpty(response) ? rawResponse : response;
}

/** Calls one module of an external service. On failure, reports the body of the response. */
export const apiModuleBuilder = (services: Services) => async (args: CallableArgs) => {
  const { functionId, callbacks, executeProcesses } = args;
  try {
    const output = await callModule(args, services);
    void executeProcesses(functionId, callbacks.success, output);
  } catch (error) {
    const body = getValueByPathFromUnknown(error, ['response', 'data']);
    void executeProcesses(functionId, callbacks.error, body);
  }
};
