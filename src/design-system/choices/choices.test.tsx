/*
 * Checks in the DOM that checkbox and radio lists are controlled: a press reports the change, but
 * what is shown follows the properties. Each case renders a list, clicks a real input and compares
 * both the calls and the `checked` flags.
 */
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { ChoiceListCheckbox } from './ChoiceListCheckbox.tsx';
import { ChoiceListRadio } from './ChoiceListRadio.tsx';

/**
 * In document order, so index 0 is the item "a".
 */
const inputsIn = (container: HTMLElement) => [...container.querySelectorAll('input')];

test.each([
  ['adds at the end', 0, [['b', 'a'], 'a']],
  ['takes away', 1, [[], 'b']],
])('a press on a checkbox %s and names what changed', (_, pressed, reported) => {
  // The list's value is only `['b']`. "b" has `isChecked={false}` and "c" has `isChecked`, which
  // tests how an item's own flag combines with that value.
  const onChange = vi.fn<() => void>();
  const { container } = renderInTest(
    <ChoiceListCheckbox label="Letters" value={['b']} onChange={onChange}>
      <ChoiceListCheckbox.Item value="a" label="A" />
      <ChoiceListCheckbox.Item value="b" label="B" isChecked={false} />
      <ChoiceListCheckbox.Item value="c" label="C" isChecked />
    </ChoiceListCheckbox>,
  );
  act(() => inputsIn(container)[pressed]!.click());
  expect(onChange.mock.calls).toEqual([reported]);
  // The same result in both cases, since `value` never changes: "b" stays on despite its `false`,
  // and "c" is on without being in the reported values.
  expect(inputsIn(container).map(({ checked }) => checked)).toEqual([false, true, true]);
});

test.each([
  ['without a value only reports', {}, [['a']]],
  ['that is read-only reports nothing', { isReadOnly: true }, []],
  ['that is disabled reports nothing', { isDisabled: true }, []],
])('a radio list %s', (_, props, reported) => {
  const onChange = vi.fn<() => void>();
  const { container } = renderInTest(
    <ChoiceListRadio label="Letters" onChange={onChange} {...props}>
      <ChoiceListRadio.Item value="a" label="A" />
    </ChoiceListRadio>,
  );
  act(() => inputsIn(container)[0]!.click());
  expect(onChange.mock.calls).toEqual(reported);
  expect(inputsIn(container)[0]!.checked).toBe(false);
  // Without a description, no element may refer to one.
  expect(container.querySelector('[aria-describedby]')).toBeNull();
});
