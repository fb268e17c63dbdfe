const PhoneEnvironment = require('@react-native/jest-preset/jest/react-native-env');
const WebSocket = require('ws');

const { fetch, Headers, Request, Response, AbortController, Blob, FormData, URL } = globalThis;

/** Keeps Node's ways to a server: the presets lay a phone's own over them, which lead nowhere here. */
module.exports = class extends PhoneEnvironment {
  constructor(...given) {
    super(...given);
    const line = { fetch, Headers, Request, Response, AbortController, Blob, FormData, URL };
    this.global.network = { ...line, WebSocket };
  }
};
