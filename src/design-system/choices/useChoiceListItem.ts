/*
 * Combines an item's own options with the state of its list and returns what is needed to render
 * it. The input type selects the radio or the checkbox group; selection, disabled state, error and
 * name are then derived from that group. A change goes to the same group, so the item holds no
 * selection itself.
 */
import { type ReactNode, use, useId, useRef } from 'react';
import { focusRingClasses, focusRingCss } from '#src/design-system/toggles/rowStates.ts';
import { TOGGLE_ROW_CLASS, type ToggleInputProps } from '#src/design-system/toggles/ToggleInput.tsx';
import { namedByTexts } from '#src/design-system/toggles/ToggleTexts.tsx';
import { CheckboxGroupContext } from './CheckboxGroupBehaviour.tsx';
import { ChoiceInputContext, type ChoiceInputType } from './ChoiceListWrapper.tsx';
import { RadioGroupContext } from './RadioGroupBehaviour.tsx';

export interface ChoiceItemOptions {
  value: string;
  /** The id of the input. */
  id?: string;
  isDisabled?: boolean;
  'aria-label'?: string;
}

interface Options extends ChoiceItemOptions {
  /** By default, the surrounding list decides. */
  inputType?: ChoiceInputType;
  /** Selected regardless of the list's value. */
  isSelected?: boolean;
  description?: ReactNode;
  error?: ReactNode;
}

/** Connects an item to its list. `inputProps` are for a `ToggleInput`, the last child inside `wrapperProps`. */
export function useChoiceListItem(item: Options) {
  const { value } = item;
  // All three contexts are read whatever the type; the group that doesn't apply is ignored below.
  const list = use(ChoiceInputContext);
  const radios = use(RadioGroupContext);
  const checkboxes = use(CheckboxGroupContext);
  const inputRef = useRef<HTMLInputElement>(null);
  const ownId = useId();

  const id = item.id ?? ownId;
  const type = item.inputType ?? list.inputType;
  const isRadio = type === 'radio';
  const group = isRadio ? radios : checkboxes;
  // An item's own flag can only add: `isSelected={false}` leaves an item selected if the list's
  // value contains it. `isDisabled` works the same way.
  const isSelected =
    Boolean(item.isSelected) || (isRadio ? radios.selectedValue === value : checkboxes.isSelected(value));
  const isDisabled = Boolean(item.isDisabled) || group.isDisabled;
  // The item's own error takes precedence over the group's.
  const error = item.error || group.error;

  // Radios get no `aria-invalid`, because ARIA supports it on the radio group and not on a single
  // radio. `undefined` omits the attribute.
  const inputProps: ToggleInputProps = {
    ...namedByTexts(id, item),
    id,
    type,
    value,
    name: group.name,
    ref: inputRef,
    checked: isSelected,
    disabled: isDisabled,
    'aria-invalid': (!isRadio && Boolean(error)) || undefined,
    // Only asks the group for a change; `checked` follows once the group's value does.
    onChange: () => (isRadio ? radios.setSelectedValue(value) : checkboxes.toggleValue(value)),
  };
  const wrapperProps = { className: TOGGLE_ROW_CLASS, 'aria-disabled': isDisabled || undefined };

  return {
    id,
    inputRef,
    inputProps,
    wrapperProps,
    isSelected,
    isDisabled,
    error,
    focusRingCss,
    focusRingClasses,
  };
}
