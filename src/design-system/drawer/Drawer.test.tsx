/*
 * Replaces one drawer by another 120 ms into its slide, and checks that the panel and the veil of
 * the second both start at 120.
 */
import { expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { Drawer } from './Drawer.tsx';
import { DrawerAnimationProvider } from './DrawerAnimationContext.tsx';

test('a drawer that takes the place of another goes on from where that one has got to', () => {
  vi.stubGlobal('matchMedia', () => ({ matches: true, addEventListener() {}, removeEventListener() {} }));
  // Comes before the first render, because the provider reads the clock when it mounts.
  vi.useFakeTimers();
  const slides: Record<string, { currentTime: number }> = {};
  HTMLElement.prototype.getAnimations = function getAnimations() {
    const slide = { currentTime: 0 };
    slides[this.getAttribute('aria-label') ?? 'veil'] = slide;
    return [slide as unknown as Animation];
  };
  // The changed key makes React mount a new drawer, while the provider around it stays and keeps
  // its start time.
  const place = (name: string) => (
    <DrawerAnimationProvider>
      <Drawer key={name} isOpen layout="menu" aria-label={name} />
    </DrawerAnimationProvider>
  );
  const { render, unmount } = renderInTest(place('Client'));
  vi.advanceTimersByTime(120);
  render(place('Visit'));
  expect(slides).toEqual({ Visit: { currentTime: 120 }, veil: { currentTime: 120 } });
  unmount();
  vi.useRealTimers();
});
