const fs = require('fs');
const path = require('path');

const { getDefaultConfig } = require('expo/metro-config');

const writeDefinition = require('./scripts/writeDefinition');

writeDefinition();

const config = getDefaultConfig(__dirname);
// Builds carry their settings: without this, one finds those of the last build in the cache.
config.cacheVersion = process.env.EXPO_PUBLIC_SETTINGS ?? '';
config.resolver.assetExts.push('wasm', 'woff2');
// The definition is packed as a text full of double quotes: none of them needs a backslash so.
config.transformer.minifierConfig.output.quote_style = 0;

// The calendar brings endless lists of days; we draw its single month.
const UNUSED = 'recyclerlistview';
config.resolver.resolveRequest = (context, name, platform) =>
  name.startsWith(UNUSED) ? { type: 'empty' } : context.resolveRequest(context, name, platform);

// The cloud and the tests run in Node: Metro need not watch them.
const own = (folder) => new RegExp(`^${path.join(__dirname, folder).replace(/[/\\.]/g, '\\$&')}/`);
config.resolver.blockList = ['cloud', 'e2e', 'dist']
  .map(own)
  .concat(config.resolver.blockList ?? []);

// Scripts can only be put into a page of the app's own address: the card page lies beside it.
const CARD_PAGE = path.join(__dirname, 'cloud/services/tokenisingPage.html');
config.server = {
  ...config.server,
  enhanceMiddleware: (others) => (request, response, next) => {
    if (request.url.split(/[?#]/)[0] !== '/conekta') return others(request, response, next);
    response.setHeader('Content-Type', 'text/html; charset=utf-8');
    return response.end(fs.readFileSync(CARD_PAGE));
  },
};

module.exports = config;
