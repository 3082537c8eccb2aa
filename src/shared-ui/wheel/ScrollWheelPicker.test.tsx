/*
 * Drives the wheel with DOM events and reads its position from the column's transform. Fake timers
 * let a test decide when the wheel comes to rest. Rows are 56 px high, so `b` rests at -56 px and
 * `c` at -112 px.
 */
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { ScrollWheelPicker } from './ScrollWheelPicker.tsx';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const wheel = (onValueChange: (value: string) => void, disabled = false) => (
  <ScrollWheelPicker selectedValue="b" onValueChange={onValueChange} disabled={disabled}>
    {['a', 'b', 'c'].map((value) => (
      <ScrollWheelPicker.Item key={value} value={value}>
        {value}
      </ScrollWheelPicker.Item>
    ))}
  </ScrollWheelPicker>
);
const surface = () => document.querySelector('[role=listbox]')!;
const place = () => document.querySelector('[role=option]')!.parentElement!.style.transform;
const mouse = (type: string, clientY = 0) =>
  surface().dispatchEvent(new MouseEvent(type, { clientY, bubbles: true }));
/**
 * Ends a pending settling, within `act` because the report may set state.
 */
const rest = () => act(() => void vi.runAllTimers());

test('a controlled wheel stays in the hand while its page is drawn again, and returns if its report is ignored', () => {
  const told = vi.fn();
  const { render, unmount } = renderInTest(wheel(told));
  mouse('mousedown', 100);
  // Up by 100 - 44 = 56 px, from the place of `b` to that of `c`.
  mouse('mousemove', 44);
  render(wheel(told));
  rest();
  expect([place(), told.mock.calls]).toEqual(['translateY(-112px)', []]);

  // `c` is the last row, so the wheel stops there however fast the drag was.
  mouse('mouseup');
  rest();
  expect(told.mock.calls).toEqual([['c']]);
  // The prop is still `b`, so this render turns the wheel back.
  render(wheel(told));
  expect(place()).toBe('translateY(-56px)');
  unmount();
});

test('a disabled wheel does not turn', () => {
  renderInTest(wheel(vi.fn(), true));
  mouse('mousedown', 100);
  mouse('mousemove', 0);
  mouse('mouseup');
  surface().dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown' }));
  // The selected row is put in place even on a disabled wheel.
  expect(place()).toBe('translateY(-56px)');
});
