/*
 * Checks pressing through a small view that prints the names of the state flags that are on. The
 * text of the element therefore shows what the wrapper passes down at each stage of an action.
 */
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { type InteractiveState, withInteractiveState } from './withInteractiveState.tsx';

const Row = withInteractiveState(
  ({ isHover, isActive, isDisabled, isPending, isComplete, hasAction, ...rest }: InteractiveState) => {
    const states = { isHover, isActive, isDisabled, isPending, isComplete, hasAction };
    // Keeps the order of `states`, so the expected texts list `isPending` or `isComplete` before
    // `hasAction`.
    const on = Object.entries(states).filter(([, isOn]) => isOn);
    return <div {...rest}>{on.map(([name]) => name).join(' ')}</div>;
  },
);

test('one press runs one action, by mouse or by key, and the view follows', async () => {
  // Resolved by hand below, which keeps the action pending while the second press arrives.
  const work = Promise.withResolvers<void>();
  const onAction = vi.fn(() => work.promise);
  const { container } = renderInTest(<Row onAction={onAction} />);
  const row = container.querySelector<HTMLElement>('[role=button]')!;
  expect(row.textContent).toBe('hasAction');

  // Enter doesn't click a `div` by itself: `pressByKey` has to do it.
  await act(async () => row.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true })));
  await act(async () => row.click());
  expect(onAction).toHaveBeenCalledTimes(1);
  expect(row.textContent).toBe('isPending hasAction');

  await act(async () => work.resolve());
  expect(row.textContent).toBe('isComplete hasAction');
});

test('a disabled one does nothing and is no stop for the keyboard', async () => {
  const onAction = vi.fn();
  const { container } = renderInTest(<Row isDisabled onAction={onAction} />);
  const row = container.querySelector<HTMLElement>('[aria-disabled]')!;
  await act(async () => row.click());
  expect(onAction).not.toHaveBeenCalled();
  // `tabIndex` comes in one object with the role and the handlers.
  expect(row.hasAttribute('tabindex')).toBe(false);
});
