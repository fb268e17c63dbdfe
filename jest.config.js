const web = require('jest-expo/web/jest-preset');

const sources = { '^@/(.*)$': '<rootDir>/src/$1' };

/** These packages come as modern modules only, beside those that the preset knows. */
const withModern = ({ transformIgnorePatterns: [packages, ...others] }, ...modern) => [
  packages.replace('(?!(', `(?!(${modern.join('|')}|`),
  ...others,
];

/** The app as it runs on a phone, with stand-ins for what only a phone has. */
const phone = (system) => ({
  preset: `jest-expo/${system}`,
  displayName: system,
  // Firebase's modern form names a file that has an older twin.
  moduleNameMapper: { ...sources, '^(.*/postinstall)\\.mjs$': '$1.js' },
  testEnvironment: './phone/environment.js',
  setupFiles: ['./phone/kits.tsx'],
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
  testTimeout: 30_000, // a cold cache on a busy machine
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
