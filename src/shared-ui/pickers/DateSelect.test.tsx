/*
 * Checks that onBlur is called when the closed field loses focus, but not once the month is open.
 */
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { DateSelect } from './DateSelect.tsx';

test('whoever opens the month hasn’t left the field', async () => {
  const onBlur = vi.fn();
  const { container } = renderInTest(<DateSelect label="Day" value="" onChange={vi.fn()} onBlur={onBlur} />);
  const input = container.querySelector('input')!;
  act(() => input.focus());
  act(() => input.blur());
  expect(onBlur).toHaveBeenCalledOnce();
  // The month's code comes from an import(), so act is awaited to let pending promises settle.
  await act(async () => input.click());
  act(() => input.blur());
  expect(onBlur).toHaveBeenCalledOnce();
});
