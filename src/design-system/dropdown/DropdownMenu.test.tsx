/*
 * Checks how the menu divides its top level into groups, and that a list's title names its group.
 */
import { expect, test } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { Dropdown } from './Dropdown.tsx';
import { DropdownMenu } from './DropdownMenu.tsx';

const entry = (name: string) => <Dropdown.Item key={name}>{name}</Dropdown.Item>;

// `false` and `null` stand for entries left out by a condition; they must not split a group.
test('loose entries that follow one another form a group, every list is one', () => {
  const { container } = renderInTest(
    <DropdownMenu aria-label="Actions">
      {entry('A')}
      {false}
      {entry('B')}
      <Dropdown.List title="S">
        {entry('D')}
        {null}
        {entry('E')}
      </Dropdown.List>
      {entry('C')}
    </DropdownMenu>,
  );
  // The menu's direct children are the groups, one element each.
  const groups = [...container.querySelectorAll('[role=menu] > *')];
  const entries = groups.map((group) =>
    [...group.querySelectorAll('[role=menuitem]')].map((item) => item.textContent),
  );
  // C doesn't join A and B, since the list between them ended their group.
  expect(entries).toEqual([['A', 'B'], ['D', 'E'], ['C']]);

  // Groups of loose entries have the role "presentation", so this finds the list.
  const heading = container.querySelector('[role=group]')!.getAttribute('aria-labelledby')!;
  expect(document.getElementById(heading)?.textContent).toBe('S');
});
