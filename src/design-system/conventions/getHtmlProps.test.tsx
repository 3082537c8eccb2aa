/*
 * Checks how shared properties become attributes of a root element: the order of classes, which
 * style wins, when `data-qa` appears and which names count as DOM attributes. The first and last
 * tests call the helpers directly; the middle one goes through a rendered `Flex`.
 */
import { expect, test } from 'vitest';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { getDomProps, getHtmlProps } from './getHtmlProps.ts';
import { renderInTest } from './renderInTest.tsx';

test('own classes, className and unsafeClassName stand in this order; unsafeStyle wins', () => {
  const props = {
    className: 'y',
    unsafeClassName: 'x',
    style: { width: 20, height: 5 },
    unsafeStyle: { width: 10 },
  };
  // `false` is what a class with an unmet condition yields, and it leaves no trace. Width 10
  // replaces 20, while height 5, set only in `style`, survives.
  expect(getHtmlProps({ ...props, role: 'list' }, 'own', false, 'two')).toEqual({
    role: 'list',
    className: 'own two y x',
    style: { width: 10, height: 5 },
  });
});

test('without qaType there is no data-qa', () => {
  const { container } = renderInTest([<Flex key="plain" />, <Flex key="marked" qaType="cart" />]);
  const [plain, marked] = container.children;
  expect(plain!.hasAttribute('data-qa')).toBe(false);
  expect(marked!.getAttribute('data-qa')).toBe('cart');
});

test('DOM attributes are told from other properties', () => {
  const attributes = {
    id: 'a',
    'aria-label': 'b',
    'data-x': 1,
    onClick: () => {},
    onKeyDownCapture: () => {},
  };
  // `onAction` shows that starting with "on" isn't enough: the name must belong to a DOM event.
  expect(getDomProps({ ...attributes, onAction: () => {}, isFull: true, size: 'm' })).toEqual(attributes);
});
