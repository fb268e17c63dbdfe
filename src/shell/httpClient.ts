import type { AxiosError, AxiosInstance } from 'axios';

import { LONGEST_REQUEST, unanswered } from './async';
import { buildSettings } from './buildSettings';

/** The library comes with the first request: shoppers reach the home page without one. */
const request: AxiosInstance['request'] = async (config) => {
  try {
    const { default: client } = await import('axios');
    return await client.request({
      baseURL: buildSettings.cloud,
      timeout: LONGEST_REQUEST,
      ...config,
    });
  } catch (error) {
    if ((error as AxiosError).response) throw error;
    throw unanswered(error);
  }
};
const get: AxiosInstance['get'] = (url, config) => request({ ...config, url });
const post: AxiosInstance['post'] = (url, data, config) =>
  request({ ...config, method: 'post', url, data });

/** The one client for outside services. Addresses that begin with "/" lie on the local cloud. */
export const httpClient = Object.assign(request, { request, get, post });
