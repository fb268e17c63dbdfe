const preset = require('jest-expo/web/jest-preset');

// Packages that come as modern modules only.
const modern = ['uuid', '@noble'];
const [packages, ...others] = preset.transformIgnorePatterns;

module.exports = {
  preset: 'jest-expo/web',
  moduleNameMapper: { '^react-native$': 'react-native-web', '^@/(.*)$': '<rootDir>/src/$1' },
  globalSetup: './scripts/writeDefinition.js',
  setupFiles: ['./test/iconFonts.ts'],
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  transformIgnorePatterns: [packages.replace('(?!(', `(?!(${modern.join('|')}|`), ...others],
};
