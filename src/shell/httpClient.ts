import type { AxiosInstance } from 'axios';

import { buildSettings } from './buildSettings';

const LONGEST_WAIT = 30_000;

/** The library comes with the first request: shoppers reach the home page without one. */
const request: AxiosInstance['request'] = async (config) => {
  const { default: client } = await import('axios');
  return client.request({ baseURL: buildSettings.cloud, timeout: LONGEST_WAIT, ...config });
};
const get: AxiosInstance['get'] = (url, config) => request({ ...config, url });
const post: AxiosInstance['post'] = (url, data, config) =>
  request({ ...config, method: 'post', url, data });

/** The one client for outside services. Addresses that begin with "/" lie on the local cloud. */
export const httpClient = Object.assign(request, { request, get, post });
