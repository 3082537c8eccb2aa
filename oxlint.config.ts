/*
 * Sets up oxlint for the whole repository. Correctness rules count as errors, the named rules are
 * added or switched off on top of them, and the overrides then adjust the result for certain
 * paths.
 */
import { join } from 'node:path';
import { borderOverrides } from './scripts/borders.ts';

/**
 * The plugin path starts from this file's directory, so the linter can be started anywhere. Later
 * overrides win over earlier ones, which is why the exemption for scripts follows the spread.
 */
export default {
  plugins: ['import', 'typescript', 'react', 'jsx-a11y'],
  jsPlugins: [join(import.meta.dirname, 'scripts/lintRules.ts')],
  ignorePatterns: ['dist', '**/*.graphql.ts', 'src/core/graphql/{types,schemaShape}.ts'],
  categories: { correctness: 'error' },
  rules: {
    'import/no-cycle': ['error', { ignoreTypes: false }],
    'quorvel/plain-properties': 'error',
    'quorvel/certain-await': 'error',
    'quorvel/failed-list': 'error',
    'quorvel/named-types': 'error',
    'jsx-a11y/no-autofocus': ['error', { ignoreNonDOM: true }],
    'typescript/no-floating-promises': 'error',
    // Stores, clients and contexts are records of functions that nobody calls with "this".
    'typescript/unbound-method': 'off',
    // Dates and times write themselves as texts.
    'typescript/restrict-template-expressions': 'off',
    'typescript/no-base-to-string': 'off',
    'typescript/no-misused-spread': 'off',
    'react/rules-of-hooks': 'error',
    'react/exhaustive-deps': 'error',
    'no-console': ['error', { allow: ['error', 'warn', 'info'] }],
  },
  overrides: [
    ...borderOverrides,
    { files: ['scripts/**', 'sandbox/**', 'journeys/**', 'bench/**'], rules: { 'no-console': 'off' } },
  ],
};
