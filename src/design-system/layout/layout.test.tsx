/*
 * Checks in a rendered document what Flex and Stack put on their elements: the classes and
 * variables of a flex item, the priority of inline styles, and the markup of a list.
 */
import { expect, test } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { Flex } from './Flex.tsx';
import { Stack } from './Stack.tsx';

const draw = (content: React.ReactNode) => renderInTest(content).container.firstElementChild as HTMLElement;

test('a flex item carries its values per width; zero is a value, nothing is none', () => {
  const box = draw(
    <Flex as="section" grow={0} basis={{ default: '100%', tablet: '50%' }} alignSelf={undefined} />,
  );
  expect(box.tagName).toBe('SECTION');
  // The first class is left out; the item's own follow in the order in which flexItemProps goes
  // through its options. The undefined alignSelf adds none, whereas grow={0} does.
  expect([...box.classList].slice(1)).toEqual([
    'c-fle__wrapper',
    '--basis-default-',
    '--basis-tablet-',
    '--grow-default-',
  ]);
  expect(box.style.getPropertyValue('--grow-default')).toBe('0');
  expect(box.style.getPropertyValue('--basis-tablet')).toBe('50%');
});

test("a caller's inline style wins over the box's own variable", () => {
  const box = draw(<Flex grow={1} unsafeStyle={{ '--grow-default': 3 }} />);
  expect(box.style.getPropertyValue('--grow-default')).toBe('3');
});

test('a stack is a list of its children, unless another element is asked for', () => {
  // The null stands for a child that is rendered conditionally: it must not leave an empty li.
  const children = [<b key="a">a</b>, null, <b key="c">c</b>];
  expect(draw(<Stack>{children}</Stack>).innerHTML).toBe('<li><b>a</b></li><li><b>c</b></li>');
  expect(draw(<Stack as="div">{children}</Stack>).innerHTML).toBe('<b>a</b><b>c</b>');
});
