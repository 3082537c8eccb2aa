/*
 * Checks which views a layout shows, from which window width the offscreen view starts out
 * visible, and that the drawer hook throws without a provider.
 */
import { expect, test, vi } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { DrawerLayoutProvider, useDrawer } from './DrawerLayoutContext.tsx';
import { isDrawerViewShown } from './drawerViews.ts';

// "sidebar" is none of the named layouts and stands for the fallback, where the primary view is
// the hidden one.
test.each([
  ['stack', false, ['primary', 'secondary', 'subdrawer']],
  ['menu', false, ['primary', 'secondary', 'subdrawer']],
  ['wide', false, ['primary', 'subdrawer']],
  ['wide', true, ['primary', 'secondary', 'subdrawer']],
  ['sidebar', false, ['secondary', 'subdrawer']],
])('layout "%s" with the offscreen view shown: %s', (layout, isOffscreenVisible, shown) => {
  const views = ['primary', 'secondary', 'subdrawer'] as const;
  expect(views.filter((view) => isDrawerViewShown(layout, isOffscreenVisible, view))).toEqual(shown);
  // `show` set to false outweighs both the layout and the offscreen state.
  expect(views.filter((view) => isDrawerViewShown(layout, isOffscreenVisible, view, false))).toEqual([]);
});

// The comparison is strict, so 1024 itself is still too narrow.
test.each([
  [1024, false],
  [1025, true],
])('a window %i px wide has room for all views: %s', (width, hasRoom) => {
  // The width must be set before rendering, because the provider reads it once, for its initial
  // state.
  vi.stubGlobal('innerWidth', width);
  const Reader = () => String(useDrawer().isOffscreenVisible);
  const { container } = renderInTest(
    <DrawerLayoutProvider value={{}}>
      <Reader />
    </DrawerLayoutProvider>,
  );
  expect(container.textContent).toBe(String(hasRoom));
});

test('there is no drawer outside of one', () => {
  // React also reports an error thrown during rendering on the console; this keeps the expected
  // one out of the test output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(() => callHook(useDrawer)).toThrow('Can not use drawer hook outside of a Drawer');
});
