/*
 * Follows one meta tag and the body's class through a closed, an open and an unmounted screen.
 */
import { expect, test } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { useThemeColorMeta } from './useThemeColorMeta.ts';

function Screen({ condition }: { condition?: boolean }) {
  useThemeColorMeta({ color: 'var(--sheet)', condition });
  return null;
}

test('the status bar has the colour of the screen while it is open', () => {
  document.documentElement.style.setProperty('--sheet', '#fafafa');
  document.head.innerHTML = '<meta name="theme-color" content="#ffffff">';
  const look = () => [document.querySelector('meta')?.content, document.body.className];

  const { render, unmount } = renderInTest(<Screen condition={false} />);
  expect(look()).toEqual(['#ffffff', '']);
  // Leaving out condition means true, so this render opens the same mounted screen and runs the
  // effect's full branch.
  render(<Screen />);
  expect(look()).toEqual(['#fafafa', 'bgColorGrey']);
  unmount();
  expect(look()).toEqual(['#ffffff', '']);
});
