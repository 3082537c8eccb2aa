/*
 * Sends a single change event to `useStepperField` and checks every text it reports. The value is
 * never fed back, so this covers reporting, not what the field shows next.
 */
import { act, type ChangeEvent } from 'react';
import { expect, test, vi } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { type StepperOptions, useStepperField } from './useStepperField.ts';

// A refused text reports the current value again: "12.5" without decimals gives "12", and "-3"
// gives "4" because a minimum above zero rules out the minus sign. An emptied field that may stay
// empty reports nothing yet.
test.each<[string, StepperOptions, string[]]>([
  ['12.5', { value: '12' }, ['12']],
  ['5,000', {}, ['5000']],
  ['007', {}, ['7']],
  ['0', { min: 1 }, ['1']],
  ['-3', { min: '2', value: 4 }, ['4']],
  ['', { min: 1 }, ['1']],
  ['', { min: 0 }, ['']],
  ['', { allowEmpty: true, value: '3' }, []],
  ['-', { min: -5 }, ['-5']],
])('typing "%s" with %o reports %o', (value, options, reports) => {
  const onChange = vi.fn<(text: string) => void>();
  const { result } = callHook(() => useStepperField({ ...options, onChange }));
  const target = Object.assign(document.createElement('input'), { value });
  act(() => result.current.handleChange({ target } as ChangeEvent<HTMLInputElement>));
  expect(onChange.mock.calls.flat()).toEqual(reports);
});
