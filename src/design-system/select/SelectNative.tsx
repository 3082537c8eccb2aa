/*
 * Lays a transparent browser select over a styled box that shows the text of the selected option.
 * That text can't be derived from the props, so it is read from the element after each render and
 * kept in state, which then fills the visible `Value`. The select works with a `value` from the
 * caller or without one; only in the second case does a change have to be read directly in the
 * event handler.
 */
import { type ReactNode, useLayoutEffect, useState } from 'react';
import { useObjectRef } from 'react-aria/useObjectRef';
import { getHtmlProps, getQaProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { FieldFrame } from '#src/design-system/fields/FieldFrame.tsx';
import type { InputSize } from '#src/design-system/fields/inputLook.ts';
import { type FieldOptions, useField } from '#src/design-system/fields/useField.ts';
import { inputId } from '#src/design-system/foundations/elementIds.ts';
import { coveringControl, SelectStructure } from './SelectStructure.tsx';

export interface SelectOptions extends FieldOptions {
  /** Shown while nothing is selected. */
  placeholder?: string;
  prefix?: ReactNode;
  size?: InputSize;
  isRounded?: boolean;
}

export type SelectNativeProps = HtmlProps<'select', SelectOptions>;

/** A select with the browser's own list. */
export function SelectNative({
  ref,
  placeholder,
  prefix,
  size,
  isRounded,
  children,
  onChange,
  ...rest
}: SelectNativeProps) {
  // `readChoice` needs an object ref to the element, while the caller may pass any kind of ref.
  const selectRef = useObjectRef(ref);
  const { frame, control } = useField(rest);
  const { id, qaType, isError, isSuccess, ...select } = control;
  const [selectedLabel, setSelectedLabel] = useState('');
  const [isPlaceholder, setIsPlaceholder] = useState(false);

  // Options may come from any component, so only the element knows the text of the selected one.
  function readChoice() {
    // Never null here: both the layout effect and the change handler run while the select is
    // mounted.
    const element = selectRef.current!;
    // True if the caller's value matches no option; `null` counts as an empty string. With
    // `value="20"` and only the options "0" and "10", the element reports another value, so its
    // selection is cleared and the placeholder appears.
    const isUnknown = select.value !== undefined && element.value !== String(select.value ?? '');
    // Otherwise the browser would preselect the first option, which then couldn't be chosen.
    if (isUnknown) element.selectedIndex = -1;
    setSelectedLabel(element.selectedOptions[0]?.text ?? '');
    // An empty value alone doesn't mean that nothing is chosen: without a placeholder, an option
    // whose value is empty is a real choice and isn't faded.
    setIsPlaceholder(element.value === '' && (isUnknown || placeholder !== undefined));
  }
  // Has no dependency list because the options can change without any prop of this component
  // changing its value. Setting an equal string or boolean again causes no endless rendering, and
  // a layout effect corrects the text before the browser paints.
  useLayoutEffect(readChoice);

  return (
    <FieldFrame {...frame}>
      <SelectStructure
        size={size}
        isRounded={isRounded}
        isError={isError}
        isSuccess={isSuccess}
        isPlaceholder={isPlaceholder}
        isDisabled={select.disabled}
      >
        {prefix}
        <SelectStructure.Value aria-hidden>{selectedLabel || placeholder}</SelectStructure.Value>
        <select
          aria-invalid={isError || undefined}
          {...select}
          {...getQaProps(qaType)}
          ref={selectRef}
          id={inputId(id)}
          className={coveringControl()}
          onChange={(event) => {
            onChange?.(event);
            // Without a `value`, a change needn't cause a render, so the effect might not run.
            // With one, the caller's new value causes the render after which the effect reads the
            // choice.
            if (select.value === undefined) readChoice();
          }}
        >
          {placeholder !== undefined && (
            <option value="" hidden>
              {placeholder}
            </option>
          )}
          {children}
        </select>
        <SelectStructure.Chevron />
      </SelectStructure>
    </FieldFrame>
  );
}
SelectNative.displayName = 'Quorvel.DesignSystem.SelectNative';

export const SelectNativeOption = (props: HtmlProps<'option'>) => <option {...getHtmlProps(props)} />;
SelectNativeOption.displayName = 'Quorvel.DesignSystem.SelectNative.Option';
