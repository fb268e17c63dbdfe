const { defineConfig } = require('eslint/config');
const expo = require('eslint-config-expo/flat');
const prettier = require('eslint-config-prettier');

const ownLayers = 'does nothing in a browser: use the layer in src/shell/platform';
const ownWrites = 'waits for ever without a connection: use src/processor/database/writes';

module.exports = defineConfig([
  { ignores: ['dist/**', 'android/**', 'ios/**', '.expo/**', 'src/assets/**'] },
  ...expo,
  prettier,
  {
    rules: {
      'import/no-cycle': 'error',
      'import/order': [
        'error',
        {
          groups: ['builtin', 'external', 'internal', 'parent', 'sibling', 'index'],
          pathGroups: [{ pattern: '@/**', group: 'internal' }],
          'newlines-between': 'always',
          alphabetize: { order: 'asc' },
        },
      ],
      'no-console': ['error', { allow: ['warn', 'error'] }],
    },
  },
  { files: ['scripts/**', 'cloud/**', 'e2e/**', 'bench/**'], rules: { 'no-console': 'off' } },
  {
    files: ['src/**'],
    ignores: ['src/shell/platform/**'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          paths: [
            { name: 'react-native', importNames: ['Alert', 'BackHandler'], message: ownLayers },
          ],
        },
      ],
    },
  },
  {
    files: ['src/functions/**', 'src/processor/**'],
    ignores: ['**/*.test.*'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [{ group: ['react', 'react-native*', 'expo*'], message: ownLayers }],
          paths: [
            {
              name: 'firebase/database',
              importNames: ['set', 'setWithPriority', 'update', 'remove', 'push'],
              message: ownWrites,
            },
          ],
        },
      ],
    },
  },
]);
