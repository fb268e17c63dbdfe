import type { AxiosError, AxiosInstance } from 'axios';

import { noResponseError, REQUEST_TIMEOUT } from './async';
import { buildSettings } from './buildSettings';
import { lazyModule } from './lazyModules';

/** Loads Axios in the background after the first page, so that the first search does not wait. */
const loadClient = lazyModule(async () => (await import('axios')).default);

const request: AxiosInstance['request'] = async (config) => {
  try {
    const client = await loadClient();
    return await client.request({
      baseURL: buildSettings.cloud,
      timeout: REQUEST_TIMEOUT,
      ...config,
    });
  } catch (error) {
    if ((error as AxiosError).response) throw error;
    throw noResponseError(error);
  }
};
const get: AxiosInstance['get'] = (url, config) => request({ ...config, url });
const post: AxiosInstance['post'] = (url, data, config) =>
  request({ ...config, method: 'post', url, data });

/** HTTP client for all outside services. URLs that begin with "/" go to the local cloud. */
export const httpClient = Object.assign(request, { request, get, post });
