/*
 * Checks that injecting replaces top-level values without merging nested objects, accepts a call
 * without an argument, and keeps the two registries apart.
 */
import { expect, test } from 'vitest';
import { hostDependencies, injectHostDependencies, privateHostRegistry } from './hostDependencies.ts';

test('merges replace whole values in the one record, and never reach the other registry', () => {
  injectHostDependencies({ x: 1, ui: { a: 1 } });
  injectHostDependencies({ ui: { b: 2 } });
  injectHostDependencies();
  privateHostRegistry.injectHostDependencies({ x: 3 });
  expect(hostDependencies).toEqual({ x: 1, ui: { b: 2 } });
});
