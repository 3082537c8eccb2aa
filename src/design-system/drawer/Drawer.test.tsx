import { expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { Drawer } from './Drawer.tsx';
import { DrawerAnimationProvider } from './DrawerAnimationContext.tsx';

test('a drawer takes the place of another at once, but leaves like any other', () => {
  vi.stubGlobal('matchMedia', () => ({ matches: true, addEventListener() {}, removeEventListener() {} }));
  const place = (name: string, isOpen = true) => (
    <DrawerAnimationProvider>
      <Drawer key={name} isOpen={isOpen} aria-label={name} />
    </DrawerAnimationProvider>
  );
  const { render, unmount } = renderInTest(place('Client'));
  const isStill = (name: string) =>
    document.querySelector(`[aria-label="${name}"]`)!.classList.contains('is-still');

  expect(isStill('Client')).toBe(false);
  render(place('Visit'));
  expect(isStill('Visit')).toBe(true);
  render(place('Visit', false));
  expect(isStill('Visit')).toBe(false);
  unmount();
});
