/** Stored inputs of external services, such as tokens. They override those in the definition. */
export type ApiBaseInputs = Record<string, unknown>;

const keyOf = (appId: string) => `customBaseInputs:${appId}`;

export const getApiBaseInputs =
  (readText: (key: string) => Promise<string | null>) =>
  async (appId: string): Promise<ApiBaseInputs> =>
    JSON.parse((await readText(keyOf(appId))) ?? '{}');

export const setApiBaseInputs =
  (writeText: (key: string, text: string) => Promise<unknown>) =>
  (appId: string, inputs: ApiBaseInputs) =>
    writeText(keyOf(appId), JSON.stringify(inputs) ?? '{}');
