const PhoneEnvironment = require('@react-native/jest-preset/jest/react-native-env');
const WebSocket = require('ws');

const { fetch, Headers, Request, Response, AbortController, Blob, FormData, URL } = globalThis;

/** Saves Node's network APIs: the preset replaces them with a phone's, which do not work here. */
module.exports = class extends PhoneEnvironment {
  constructor(...given) {
    super(...given);
    const ofNode = { fetch, Headers, Request, Response, AbortController, Blob, FormData, URL };
    this.global.network = { ...ofNode, WebSocket };
  }
};
