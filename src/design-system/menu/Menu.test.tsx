/*
 * Renders real menus and reads the resulting DOM, so that size inheritance, the pressable element
 * and its accessible name are checked through all the layers from Menu down to the row.
 */
import { expect, test } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { Menu } from './Menu.tsx';

test('an item takes its size from itself, else from its list, else from the menu', () => {
  const { container } = renderInTest(
    <Menu size="l">
      <Menu.List>
        <Menu.Item label="menu" />
      </Menu.List>
      <Menu.List itemSize="m">
        <Menu.Item label="list" />
        <Menu.Item label="own" size="l" />
      </Menu.List>
    </Menu>,
  );
  // A list is an `li` itself, so only an `li` inside another one is a row.
  const items = [...container.querySelectorAll('li li')];
  const sizes = items.map((item) => [item.textContent, /--size-(\w)/.exec(item.className)?.[1]]);
  expect(sizes).toEqual([
    ['menu', 'l'],
    ['list', 'm'],
    ['own', 'l'],
  ]);
});

test('only a row with an action can be pressed, and its name is the caller’s or what it says', () => {
  const { container } = renderInTest(
    <Menu>
      <Menu.ItemSlot aria-label="Plain">Text</Menu.ItemSlot>
      <Menu.ItemSlot id="pick" data-checked onAction={() => {}}>
        Chosen
      </Menu.ItemSlot>
      <Menu.Item label="Rename" aria-label="Rename the service" onAction={() => {}} />
    </Menu>,
  );
  const [plain, slot, item] = container.querySelectorAll('li');
  expect(plain!.querySelector('button')).toBeNull();
  expect(plain!.getAttribute('aria-label')).toBe('Plain');
  expect(slot!.dataset.checked).toBe('true');
  // The caller's id is on the button, not on the row. The name is found by following the
  // reference, so the test does not depend on how the row's own id is built.
  const name = slot!.querySelector('button#pick')!.getAttribute('aria-labelledby')!;
  expect(document.getElementById(name)?.textContent).toBe('Chosen');
  expect(item!.querySelector('button')!.getAttribute('aria-label')).toBe('Rename the service');
});
