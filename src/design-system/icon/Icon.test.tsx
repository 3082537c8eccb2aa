/*
 * Renders a real design icon into a detached element and checks that a caller's children can't
 * replace its drawing.
 */
import { createRef } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { expect, test } from 'vitest';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import type { IconProps } from './Icon.tsx';

function draw(props: object): HTMLElement {
  const root = document.createElement('div');
  const ref = createRef<HTMLElement>();
  // flushSync makes React commit at once; otherwise the ref would still be null below. The cast
  // lets a test pass props that IconProps excludes, such as children.
  flushSync(() => createRoot(root).render(<CheckIcon {...(props as IconProps)} ref={ref} />));
  expect(ref.current).toBe(root.firstElementChild);
  return ref.current!;
}

test('an icon always shows its own drawing and is hidden from assistive technology', () => {
  const icon = draw({ children: 'text' });
  expect(icon.textContent).toBe('');
  expect(icon.querySelectorAll('svg path')).toHaveLength(1);
  expect(icon.getAttribute('aria-hidden')).toBe('true');
});
