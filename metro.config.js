const path = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
config.resolver.assetExts.push('wasm');

// Only the project's own folders: many packages keep their code in a "dist" of theirs.
const notInTheApp = ['cloud', 'e2e', 'bench', 'dist'].map((name) => path.join(__dirname, name));
const escaped = notInTheApp.map((folder) => folder.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'));
config.resolver.blockList = [new RegExp(`^(${escaped.join('|')})[/\\\\]`)].concat(
  config.resolver.blockList ?? [],
);

module.exports = config;
