/*
 * Checks the order of the source elements and the recovery after a failed load, both through the
 * rendered Image.
 */
import { act } from 'react';
import { expect, test } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { Image } from './Image.tsx';

/**
 * The keys run from narrow to wide, so the expected order can't come from the object itself. The
 * empty laptop entry must add no source.
 */
const sources = {
  default: { dp1x: 's.png' },
  tablet: { avif1x: 'a.avif', avif2x: 'b.avif', avif3x: 'c.avif' },
  laptop: {},
};

test('sources stand widest first, the dense ones before the plain one', () => {
  const { container } = renderInTest(<Image src="s.png" alt="" sources={sources} />);
  expect(
    [...container.querySelectorAll('source')].map(({ media, type, srcset }) => [media, type, srcset]),
  ).toEqual([
    ['(min-width: 768px)', 'image/avif', ' b.avif 2x, c.avif 3x,'],
    ['(min-width: 768px)', 'image/avif', 'a.avif'],
    ['(min-width: 0px)', '', 's.png'],
  ]);
});

test('a failed picture is given up with its sources, and another address is tried again', () => {
  const { container, render } = renderInTest(<Image src="s.png" alt="" sources={sources} />);
  const image = container.querySelector('img')!;
  // The test sends the error event itself, and act applies the state update before the markup is
  // read.
  act(() => void image.dispatchEvent(new Event('error')));
  expect(container.innerHTML).not.toMatch(/s\.png|avif/);
  // The img must be the same element as before: only the new address ends the broken state, not a
  // remount.
  render(<Image src="other.png" alt="" sources={sources} />);
  expect(image.getAttribute('src')).toBe('other.png');
});
