/*
 * Checks the tick list of locations: names given by the caller, the box for all of them, and Enter
 * in the search. A helper puts eight locations into the app's own store, which the tests share,
 * and renders the list with a spy for its changes.
 */
import { act } from 'react';
import { Provider as StoreProvider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { jsonApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import { store } from '#src/core/store/store.ts';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { LocationChecklist } from './LocationPicker.tsx';

/**
 * The ids "1" to "8". The Enter test relies on the search field being there for a list of this
 * length.
 */
const ids = Array.from({ length: 8 }, (_, index) => String(index + 1));

function show(props: Partial<Parameters<typeof LocationChecklist>[0]>) {
  store.dispatch(
    jsonApiOrmUpdate({
      data: ids.map((id) => ({
        type: 'locations',
        id,
        attributes: { name: `Fern ${id}`, internalName: null, sortingId: Number(id), deletedAt: null },
      })),
    }),
  );
  const onChange = vi.fn();
  const { container } = renderInTest(
    <StoreProvider store={store}>
      <LocationChecklist label="Locations" value={[]} onChange={onChange} {...props} />
    </StoreProvider>,
  );
  // In page order, so the box for all locations comes first when there is one.
  const boxes = [...container.querySelectorAll<HTMLInputElement>('input[type=checkbox]')];
  return { container, onChange, boxes };
}

test('locations of another business are offered by the names that came with them', () => {
  const { container, boxes } = show({
    locations: [
      { id: '2', name: 'Fern 2' },
      { id: '91', name: 'Moss Soho' },
    ],
  });
  // The store has no "91", so its name can only come from the prop. The other six stored locations
  // aren't offered.
  expect(boxes.map(({ value }) => value)).toEqual(['all', '2', '91']);
  expect(container.textContent).toContain('Moss Soho');
});

test('all locations: those that a person may not change stay, and so do those that no longer exist', () => {
  const { onChange, boxes } = show({ value: ['1', 'closed'], fixedIds: ['1', '2'] });
  // Six of the eight, "3" to "8", may be changed and none is ticked, so the click adds them behind
  // the two ids that it must not touch.
  act(() => boxes[0]!.click());
  expect(onChange).toHaveBeenCalledWith(['1', 'closed', ...ids.slice(2)]);
});

test('Enter in the search leaves the form open', () => {
  const { container } = show({});
  // It has to bubble to reach React's listener at the root, and be cancelable, or defaultPrevented
  // would stay false.
  const enter = new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true });
  act(() => void container.querySelector('input[type=search]')!.dispatchEvent(enter));
  expect(enter.defaultPrevented).toBe(true);
});
