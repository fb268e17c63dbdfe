import type { AxiosError, AxiosInstance } from 'axios';

import { buildSettings } from './buildSettings';

const LONGEST_WAIT = 30_000;

/** The library comes with the first request: shoppers reach the home page without one. */
const request: AxiosInstance['request'] = async (config) => {
  try {
    const { default: client } = await import('axios');
    return await client.request({
      baseURL: buildSettings.cloud,
      timeout: LONGEST_WAIT,
      ...config,
    });
  } catch (error) {
    if ((error as AxiosError).response) throw error;
    // Flows show it to shoppers.
    throw new Error('Revisa tu conexión a internet', { cause: error });
  }
};
const get: AxiosInstance['get'] = (url, config) => request({ ...config, url });
const post: AxiosInstance['post'] = (url, data, config) =>
  request({ ...config, method: 'post', url, data });

/** The one client for outside services. Addresses that begin with "/" lie on the local cloud. */
export const httpClient = Object.assign(request, { request, get, post });
