/*
 * Checks which query parts a wizard keeps and which path segment follows a base.
 */
import { expect, test } from 'vitest';
import { firstPathSegment } from '#src/core/routing/firstPathSegment.ts';
import { keepWizardQueryParams } from './keepWizardQueryParams.ts';

// When nothing is kept, the result has no lone question mark.
test.each([
  ['?wz-step=2&foo=1&redirectResult=abc', [], '?wz-step=2&redirectResult=abc'],
  ['?foo=1', [], ''],
  ['?foo=1&bar=2', ['bar'], '?bar=2'],
  ['', ['bar'], ''],
])('of %s with %j the wizard keeps "%s"', (query, extraKeys, kept) =>
  expect(keepWizardQueryParams(query, extraKeys)).toBe(kept),
);

// A path equal to its base gives an empty segment.
test.each([
  ['/settings/team/roles?x=1', '/settings', 'team'],
  ['/settings?x=1', '/settings', ''],
])('behind its base %s begins with %s', (path, base, first) =>
  expect(firstPathSegment(path, base)).toBe(first),
);
