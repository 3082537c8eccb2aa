/*
 * A tab needs a title to show: `hideRouteTab: false` alone isn't enough.
 */
import { expect, test } from 'vitest';
import { isRouteTabVisible } from './isRouteTabVisible.ts';

test.each([
  [{ title: 'Team' }, true],
  [{ title: 'Team', hideRouteTab: true }, false],
  [{ hideRouteTab: false }, false],
])('%j shows: %s', (tab, isVisible) => expect(isRouteTabVisible(tab)).toBe(isVisible));
