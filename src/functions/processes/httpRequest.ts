import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import {
  getValueByPathFromUnknown,
  valueIsBoolean,
  valueIsNumber,
  valueIsObjectOfAssertion,
  valueIsOneOfAssertions,
  valueIsRecord,
  valueIsString,
  valueIsUndefined,
  valueIsUndefinedOr,
} from '@/shell/values';

export interface HttpRequest {
  url: string;
  method?: string;
  params?: unknown;
  data?: unknown;
  headers?: Record<string, string | number | boolean>;
}

/** Rejects if the status is not 200 to 299. The error then contains the `response`. */
export type HttpClient = (request: HttpRequest) => Promise<{ data?: unknown }>;

const METHODS = new Map<unknown, string>([
  [KEYS.GET, 'get'],
  [KEYS.POST, 'post'],
  [KEYS.HEAD, 'head'],
  [KEYS.PUT, 'put'],
  [KEYS.PATCH, 'patch'],
  [KEYS.DELETE, 'delete'],
  [KEYS.PURGE, 'purge'],
  [KEYS.LINK, 'link'],
  [KEYS.UNLINK, 'unlink'],
]);

const isRecordOrNone = valueIsUndefinedOr(valueIsRecord);
const isBodyOrNone = valueIsOneOfAssertions([valueIsUndefined, valueIsRecord, valueIsString]);
const areHeadersOrNone = valueIsUndefinedOr(
  valueIsObjectOfAssertion(valueIsOneOfAssertions([valueIsString, valueIsNumber, valueIsBoolean])),
);

function findFault(entryVars: CallableArgs['entryVars']) {
  const method = entryVars[KEYS.METHOD];
  if (!valueIsString(entryVars[KEYS.URL])) return 'Ulr is not a string';
  if (!METHODS.has(method)) return `Method is invalid: ${textOf(method)}`;
  if (!isRecordOrNone(entryVars[KEYS.QUERY_PARAMS])) return 'Query params is not a record';
  if (!isBodyOrNone(entryVars[KEYS.DATA])) return 'Data is not a record or an string';
  if (!areHeadersOrNone(entryVars[KEYS.HEADERS])) {
    return 'Headers is not a record of string, number or boolean';
  }
  return undefined;
}

/** Excludes relative URLs. They would go to the app's own host, which responds with its page. */
const IS_ADDRESS = /^https?:\/\//i;

/** Sends one HTTP request to a URL that the flow has computed. */
export const buildCallableHttpRequest =
  (httpClient: HttpClient) =>
  async ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const fault = findFault(entryVars);
    if (fault) {
      void executeProcesses(functionId, callbacks[KEYS.CATCH], `Validation: ${fault}`);
      return;
    }
    const url = entryVars[KEYS.URL] as string;
    try {
      if (!IS_ADDRESS.test(url)) throw new Error(`"${url}" is no address`);
      const answer = await httpClient({
        url,
        method: METHODS.get(entryVars[KEYS.METHOD]),
        params: entryVars[KEYS.QUERY_PARAMS],
        data: entryVars[KEYS.DATA],
        headers: entryVars[KEYS.HEADERS] as HttpRequest['headers'],
      });
      void executeProcesses(functionId, callbacks[KEYS.THEN], answer);
    } catch (error) {
      const answer = getValueByPathFromUnknown(error, ['response']);
      void executeProcesses(functionId, callbacks[KEYS.CATCH], answer);
    }
  };
