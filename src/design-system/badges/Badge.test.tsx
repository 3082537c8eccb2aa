/*
 * Tests what a badge shows for a given set of props: the text of counts and statuses, the fallback
 * to an icon or a dot, and the inline style that carries the picture of a gradient.
 */
import type { ComponentProps } from 'react';
import { expect, test } from 'vitest';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { Badge } from './Badge.tsx';

test.each<[string, ComponentProps<typeof Badge>, string]>([
  ['a count', { value: 12 }, '12'],
  ['nothing counted yet is a number, too', { value: 0 }, '0'],
  ['a count above the highest', { value: 1200, maxCount: 99 }, '99+'],
  ['a dot holds no number', { value: 3, emphasis: 'compact' }, ''],
  ['a status', { variant: 'positive', value: 'Paid' }, 'Paid'],
])('%s', (_, props, text) => expect(renderInTest(<Badge {...props} />).container.textContent).toBe(text));

// Neither badge asks for an emphasis, so it is derived: "icon" for the first and "compact" for the
// second.
test('without a value a badge shows its icon, and without that a dot', () => {
  const { container } = renderInTest([<Badge key="icon" icon={CheckIcon} />, <Badge key="dot" />]);
  const [withIcon, dot] = container.children;
  expect(withIcon!.querySelector('svg')).not.toBeNull();
  expect(dot!.childElementCount).toBe(0);
});

// The picture travels as a custom property in the style attribute, so a badge without one has no
// such attribute.
test('only a gradient with a picture is painted', () => {
  const { container } = renderInTest([
    <Badge key="painted" color="gradient" gradientImage="/gradients/a.svg" value={1} />,
    <Badge key="plain" color="gradient" value={1} />,
  ]);
  const [painted, plain] = container.children;
  expect(painted!.getAttribute('style')).toContain('/gradients/a.svg');
  expect(plain!.getAttribute('style')).toBeNull();
});
