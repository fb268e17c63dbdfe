const web = require('jest-expo/web/jest-preset');

const sources = { '^@/(.*)$': '<rootDir>/src/$1' };

/** Makes Jest transpile these packages as well, because they are loaded as ES modules. */
const withModern = ({ transformIgnorePatterns: [packages, ...others] }, ...modern) => [
  packages.replace('(?!(', `(?!(${modern.join('|')}|`),
  ...others,
];

/** Tests of the app's Android or iOS code, with mocks for native modules. */
const phone = (system) => ({
  preset: `jest-expo/${system}`,
  displayName: system,
  // Jest cannot load the .mjs file that Firebase imports, so this maps it to the CommonJS version.
  moduleNameMapper: { ...sources, '^(.*/postinstall)\\.mjs$': '$1.js' },
  testEnvironment: './phone/environment.js',
  setupFiles: ['./phone/nativeMocks.ts'],
  testMatch: ['<rootDir>/phone/*.test.*'],
  testPathIgnorePatterns: [system === 'ios' ? '\\.android\\.test' : '\\.ios\\.test'],
  transformIgnorePatterns: withModern(
    require(`jest-expo/${system}/jest-preset`),
    ...['@apollo', '@eabdullazyanov', '@firebase', '@noble', 'colord', 'firebase', 'idb'],
    ...['match-sorter', 'react-redux', 'redux', 'remove-accents', 'rxjs', 'uuid'],
  ),
});

module.exports = {
  globalSetup: './scripts/writeDefinition.js',
  testTimeout: 60_000, // enough for a cold cache on a busy machine
  projects: [
    {
      preset: 'jest-expo/web',
      moduleNameMapper: { '^react-native$': 'react-native-web', ...sources },
      setupFiles: ['./test/iconFonts.ts'],
      testMatch: ['**/*.test.ts', '**/*.test.tsx'],
      testPathIgnorePatterns: ['/node_modules/', '<rootDir>/phone/'],
      transformIgnorePatterns: withModern(web, 'uuid', '@noble'),
    },
    phone('android'),
    phone('ios'),
  ],
};
