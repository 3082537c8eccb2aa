/*
 * Checks with real DOM events that CellEventShield stops Enter and Space at the cell, while Escape
 * reaches a handler further up.
 */
import { expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { CellEventShield } from './CellEventShield.tsx';

test('of the keys pressed in a cell only Escape gets out, to close the menu that was opened there', () => {
  const heard = vi.fn<(key: string) => void>();
  const { container } = renderInTest(
    <div role="presentation" onKeyDown={({ key }) => heard(key)}>
      <CellEventShield>
        <button type="button">Actions</button>
      </CellEventShield>
    </div>,
  );
  // The events must bubble, because React listens at its root: otherwise not even Escape would be
  // heard.
  for (const key of ['Enter', 'Escape', ' '])
    container.querySelector('button')!.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
  expect(heard.mock.calls).toEqual([['Escape']]);
});
