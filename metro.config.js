const fs = require('fs');
const path = require('path');

const { getDefaultConfig } = require('expo/metro-config');

const writeDefinition = require('./scripts/writeDefinition');

writeDefinition();

const config = getDefaultConfig(__dirname);
// Settings are compiled into the code, so builds with different settings must not share a cache.
config.cacheVersion = process.env.EXPO_PUBLIC_SETTINGS ?? '';
config.resolver.assetExts.push('wasm', 'woff2');
// Lets Terser put the packed definition in single quotes, because it contains many double quotes.
config.transformer.minifierConfig.output.quote_style = 0;

// Leaves out code for features that the app does not use: infinite lists of react-native-calendars,
// and blurred placeholders of expo-image.
const UNUSED = /^recyclerlistview|\/thumbhash$/;
config.resolver.resolveRequest = (context, name, platform) =>
  UNUSED.test(name) ? { type: 'empty' } : context.resolveRequest(context, name, platform);

// Makes Metro ignore folders whose files the app never imports.
const own = (folder) => new RegExp(`^${path.join(__dirname, folder).replace(/[/\\.]/g, '\\$&')}/`);
config.resolver.blockList = ['cloud', 'e2e', 'dist']
  .map(own)
  .concat(config.resolver.blockList ?? []);

// Serves the card page from the app's own origin, because browsers do not let the app run scripts
// in pages of other origins.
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
