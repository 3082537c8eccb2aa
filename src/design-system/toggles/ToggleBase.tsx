/*
 * Builds the row shared by checkbox, radio and switch: a child function draws the visible part,
 * and a native input is laid over it. One `id` ties the two together, since the ids of the texts
 * are derived from it and the input refers to them. The checked state is held by the caller: a
 * press only calls `onChange`, and the row changes when new props arrive.
 */
import { type ChangeEventHandler, type FocusEventHandler, type ReactNode, type Ref, useId } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import type { StyleObject } from '#src/design-system/foundations/css.ts';
import { focusRingCss } from './rowStates.ts';
import { TOGGLE_ROW_CLASS, ToggleInput } from './ToggleInput.tsx';
import { namedByTexts, type ToggleTextProps } from './ToggleTexts.tsx';

interface ToggleOptions extends ToggleTextProps {
  name?: string;
  value?: string;
  isDisabled?: boolean;
  /**
   * Drops `onChange` but doesn't disable the input, so it can still get focus.
   */
  isReadOnly?: boolean;
  /**
   * Sets `aria-required` only, so the browser doesn't hold back a form because of it.
   */
  isRequired?: boolean;
  /** Shows the error look without a text. */
  hasError?: boolean;
  /** `event.target.checked` is the requested state. It takes effect only when the caller passes it back. */
  onChange?: ChangeEventHandler<HTMLInputElement>;
  onFocus?: FocusEventHandler<HTMLInputElement>;
  onBlur?: FocusEventHandler<HTMLInputElement>;
  inputQaType?: string;
  ref?: Ref<HTMLInputElement>;
}

/** `id`, `ref`, `tabIndex` and the names for assistive technology go to the input, the rest to the row. */
export type ToggleProps = Omit<HtmlProps<'div', ToggleOptions>, 'children'>;

interface ToggleBaseProps extends ToggleProps {
  type?: 'checkbox' | 'switch' | 'radio';
  isChecked?: boolean;
  isIndeterminate?: boolean;
  /**
   * The child must use this `id` for its texts, or the input's name and description point to
   * nothing. The ring is a style for the mark, as the input with the focus is invisible.
   */
  children: (drawing: { id: string; focusRingCss: StyleObject }) => ReactNode;
}

/** A row with a native input; its child renders the visible part. */
export function ToggleBase({
  type = 'checkbox',
  id: givenId,
  name,
  value,
  label: _label,
  isLabelHidden: _isLabelHidden,
  description,
  error,
  hasError,
  isChecked = false,
  isIndeterminate,
  isDisabled,
  isReadOnly,
  isRequired,
  tabIndex,
  'aria-label': ariaLabel,
  'aria-labelledby': labelledBy,
  'aria-controls': controls,
  onChange,
  onFocus,
  onBlur,
  inputQaType,
  ref,
  children,
  ...rest
}: ToggleBaseProps) {
  // Called even when an `id` is given, because hooks must run in the same order at each render.
  const ownId = useId();
  const id = givenId ?? ownId;
  // True for a switch as well, which is a native checkbox with the role `switch`. It also decides
  // on the invalid, required and read-only attributes, which ARIA defines for a radio group but
  // not for a single radio.
  const isCheckbox = type !== 'radio';

  // `label` and `isLabelHidden` were taken out of `rest` so that they don't land on the `div`; the
  // child gets them from its own caller. A given `aria-labelledby` is spread after `namedByTexts`
  // and so replaces the label's id. `|| undefined` leaves an attribute out instead of writing
  // "false".
  return (
    <div aria-disabled={isDisabled || undefined} {...getHtmlProps(rest, TOGGLE_ROW_CLASS)}>
      {children({ id, focusRingCss })}
      <ToggleInput
        id={id}
        name={name}
        value={value}
        tabIndex={tabIndex}
        ref={ref}
        onFocus={onFocus}
        onBlur={onBlur}
        isIndeterminate={isIndeterminate}
        {...namedByTexts(id, { description, error, 'aria-label': ariaLabel })}
        {...(labelledBy && { 'aria-labelledby': labelledBy })}
        type={isCheckbox ? 'checkbox' : 'radio'}
        role={type === 'switch' ? type : undefined}
        data-qa={inputQaType}
        aria-controls={controls}
        aria-invalid={(isCheckbox && Boolean(error || hasError)) || undefined}
        aria-required={(isCheckbox && isRequired) || undefined}
        aria-readonly={(isCheckbox && isReadOnly) || undefined}
        checked={isChecked}
        disabled={isDisabled}
        onChange={isReadOnly || isDisabled ? undefined : onChange}
      />
    </div>
  );
}
