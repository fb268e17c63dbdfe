import type {
  ApiInputField,
  ApiModuleDefinition,
  ApiRecord,
  RequestMapping,
} from '@/definition/types';
import { textOrNothing } from '@/shell/textForms';
import {
  getNumberFromUnknownOrDefault,
  getValueByPathFromUnknown,
  valueIsNullOrUndef,
} from '@/shell/values';

import type { HttpClient, HttpRequest } from './httpRequest';

type Inputs = Record<string, unknown>;
type Fields = Record<string, ApiInputField>;

export interface ApiRequest extends Pick<
  ApiModuleDefinition,
  'endPoint' | 'inputFields' | 'outputFields' | 'requestType' | 'requestDefinition'
> {
  httpClient: HttpClient;
  baseDefinition: Partial<ApiRecord['definition']['baseDefinition']>;
  baseInputValues: Inputs;
  baseInputFields?: Fields;
  inputValues: Inputs;
}

const isEmpty = (value: unknown) => valueIsNullOrUndef(value) || value === '';

/** Returns functions that read the inputs of a request and fill in its placeholders. */
function inputsOf({ inputValues, baseInputValues, inputFields, baseInputFields }: ApiRequest) {
  const fieldOf = (name: string) =>
    (getValueByPathFromUnknown(inputFields, [name]) ??
      getValueByPathFromUnknown(baseInputFields, [name])) as ApiInputField | undefined;
  const valueOf = (name: string) =>
    getValueByPathFromUnknown(inputValues, [name]) ??
    getValueByPathFromUnknown(baseInputValues, [name]);
  // Replaces all placeholders in one pass, so that a "${…}" inside a value is left alone.
  const fill = (text = '') =>
    text.replace(/\$\{([^}]*)\}/g, (_, name: string) => textOrNothing(valueOf(name)));
  const mapped = ({ type, value }: RequestMapping) =>
    type === 'field' ? valueOf(value) : fill(value);
  return { fieldOf, fill, mapped };
}
type InputReader = ReturnType<typeof inputsOf>;

/** Throws if a required path segment is empty: the URL would then name another resource. */
function segmentOf(mapping: RequestMapping, { fieldOf, mapped }: InputReader) {
  const segment = textOrNothing(mapped(mapping));
  const isField = mapping.type === 'field';
  if (isField && !segment && fieldOf(mapping.value)?.required) {
    throw new Error(`The address needs the input ${mapping.value}`);
  }
  if (segment === '.' || segment === '..') {
    throw new Error(`The input ${mapping.value} leads to another address`);
  }
  return isField ? encodeURIComponent(segment) : segment;
}

function addressOf(
  { baseDefinition, endPoint, requestDefinition }: ApiRequest,
  reader: InputReader,
) {
  const segments = requestDefinition?.concatParams ?? [];
  const [start = '', ...parts] = [
    reader.fill(baseDefinition.baseURL),
    reader.fill(endPoint),
    ...segments.map((mapping) => segmentOf(mapping, reader)),
  ].filter((part) => part !== '');
  return parts.reduce(
    (address, part) => `${address.replace(/\/+$/, '')}/${part.replace(/^\/+/, '')}`,
    start,
  );
}

/** Sets a value at a dotted path. Creates missing records, or lists where a number follows. */
function put(body: Inputs, path: string, value: unknown) {
  const steps = path.split('.');
  let place = body;
  steps.slice(0, -1).forEach((step, depth) => {
    place = (place[step] ??= /^\d+$/.test(steps[depth + 1] ?? '') ? [] : {}) as Inputs;
  });
  place[steps.at(-1) ?? ''] = value;
}

function bodyOf(mappings: readonly RequestMapping[], { fieldOf, mapped }: InputReader): unknown {
  const body: Inputs = {};
  for (const mapping of mappings) {
    const value = mapped(mapping);
    const isNumber = mapping.type === 'field' && fieldOf(mapping.value)?.type === 'number';
    const typed = isNumber ? getNumberFromUnknownOrDefault(value, value) : value;
    if (!mapping.path) return typed;
    put(body, mapping.path, typed);
  }
  return body;
}

const formOf = (body: unknown) =>
  new URLSearchParams(
    Object.entries(body as Inputs).map(([name, value]) => [name, textOrNothing(value)]),
  ).toString();

function requestOf(request: ApiRequest): HttpRequest {
  const { baseDefinition, requestDefinition = {}, requestType } = request;
  const reader = inputsOf(request);
  const omitsEmpty =
    requestDefinition.shouldOmitEmptyParameters ??
    baseDefinition.requestDefinition?.shouldOmitEmptyParameters;
  const given = (mappings: Record<string, RequestMapping> = {}, leavesOutEmpty = omitsEmpty) =>
    Object.values(mappings).filter(
      (mapping) => !leavesOutEmpty || !isEmpty(reader.mapped(mapping)),
    );
  const named = (mappings: readonly RequestMapping[]) =>
    Object.fromEntries(mappings.map((mapping) => [mapping.path, reader.mapped(mapping)]));

  const isForm = requestDefinition.shouldQueryStringRequestBody;
  const body =
    requestDefinition.requestBody && bodyOf(given(requestDefinition.requestBody), reader);
  return {
    url: addressOf(request, reader),
    method: requestType,
    params: named(given(requestDefinition.urlParams)),
    data: isForm ? formOf(body) : body,
    headers: {
      ...named(given(baseDefinition.requestDefinition?.httpHeaders, true)),
      ...named(given(requestDefinition.httpHeaders, true)),
      ...(isForm && { 'Content-Type': 'application/x-www-form-urlencoded' }),
    } as HttpRequest['headers'],
  };
}

/** Sends the request that a module defines and reads the declared outputs from the response. */
export async function processAPIRequest(request: ApiRequest) {
  const answer = await request.httpClient(requestOf(request));
  const response = Object.fromEntries(
    Object.entries(request.outputFields ?? {}).map(([name, { path }]) => [
      name,
      getValueByPathFromUnknown(answer, path.split('.')),
    ]),
  );
  return { response, rawResponse: answer.data };
}
