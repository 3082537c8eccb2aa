/*
 * Builds a select from a box, an invisible button over it, and a popover with the list.
 * `useSelectState` reads the children as a collection and holds the open state; `useSelect` turns
 * that into props for the button and the list, and `useButton` makes the button's props usable on
 * a plain element. The selection is controlled: a choice leaves through `onSelectionChange` and
 * shows in the box only once it comes back as `value`.
 */
import {
  type FocusEvent,
  type KeyboardEvent,
  type ReactElement,
  type ReactNode,
  type Ref,
  useRef,
  useState,
} from 'react';
import { useButton } from 'react-aria/useButton';
import { useObjectRef } from 'react-aria/useObjectRef';
import { useSelect } from 'react-aria/useSelect';
import { Item } from 'react-stately/Item';
import { Section } from 'react-stately/Section';
import type { ListProps } from 'react-stately/useListState';
import { useSelectState } from 'react-stately/useSelectState';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { FieldFrame } from '#src/design-system/fields/FieldFrame.tsx';
import { fieldLabelId } from '#src/design-system/fields/fieldIds.ts';
import { useField } from '#src/design-system/fields/useField.ts';
import { inputId } from '#src/design-system/foundations/elementIds.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import type { ListSectionProps } from '#src/design-system/list-box/ListBox.tsx';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import { type SelectionIndicator, SelectItemContext } from './SelectContext.ts';
import { SelectCustomListBox, type SelectItemProps } from './SelectCustomListBox.tsx';
import type { SelectOptions } from './SelectNative.tsx';
import { coveringControl, SelectStructure } from './SelectStructure.tsx';

export interface SelectCustomProps extends SelectOptions {
  /** The `key` of the chosen item. */
  value: string | number | null | undefined;
  /**
   * Gets a string even if `value` is a number: with `value={20}`, choosing that item's neighbour
   * with the key 30 reports "30". A cleared selection isn't reported.
   */
  onSelectionChange: (key: string) => void;
  /**
   * With a name, a hidden input carries the value for form submission, as the button itself
   * submits none.
   */
  name?: string;
  disabled?: boolean;
  /**
   * Keys of items that are listed but can't be chosen.
   */
  disabledKeys?: string[];
  selectionIndicator?: SelectionIndicator;
  /** The list is exactly as wide as the box; otherwise at least as wide. */
  popoverWidthAsInput?: boolean;
  onFocus?: (event: FocusEvent) => void;
  onBlur?: (event: FocusEvent) => void;
  'aria-label'?: string;
  /**
   * Refers to the button that opens the list, not to the box around it.
   */
  ref?: Ref<HTMLButtonElement>;
  /** Items, or lists of them. */
  children: ReactNode;
}

/** A select whose options can contain more than text. On a phone, its list is a sheet. */
export function SelectCustom({
  ref,
  value,
  onSelectionChange,
  placeholder,
  prefix,
  size,
  isRounded,
  disabled: isDisabled,
  disabledKeys,
  selectionIndicator,
  popoverWidthAsInput,
  onFocus,
  onBlur,
  children,
  ...rest
}: SelectCustomProps) {
  // The hooks below need an object ref; this one also fills the caller's ref, of whichever kind it
  // is.
  const triggerRef = useObjectRef(ref);
  const boxRef = useRef<HTMLDivElement>(null);
  const [boxWidth, setBoxWidth] = useState<number>();
  const isSheet = !useIsAboveBreakpoint('smalltablet');
  const { frame, control } = useField(rest);
  const { id, qaType, isError, isSuccess, name, ...aria } = control;
  // The button and the list get the same names. `aria-labelledby` is set only if there is a
  // visible label, as it would otherwise point to a missing element.
  const names = {
    'aria-label': rest['aria-label'],
    'aria-labelledby': frame.label ? fieldLabelId(id) : undefined,
  };

  // An empty value has to be `null`: with `undefined`, the state would count as uncontrolled and
  // keep a selection of its own. `String` is needed because React keys are strings, so the number
  // 20 has to become "20" to match its item.
  const state = useSelectState<object>({
    value: value === undefined || value === null ? null : String(value),
    onChange: (key) => key !== null && onSelectionChange(String(key)),
    // Measured at every opening and closing, so the list follows a box whose width has changed
    // since the last time.
    onOpenChange: () => setBoxWidth(boxRef.current?.offsetWidth),
    disabledKeys,
    children: children as ListProps<object>['children'],
  });
  const { triggerProps, menuProps } = useSelect({ ...names, isDisabled, onFocus, onBlur }, state, triggerRef);
  const { buttonProps } = useButton(triggerProps, triggerRef);
  // Only one item can be selected, so the first is the whole selection; with none, `chosen` is
  // undefined and the placeholder appears.
  const [chosen] = state.selectedItems;
  const chosenProps = chosen?.props as SelectItemProps | undefined;
  // As a plain button, it couldn't be marked invalid, nor would its value be separate from its name.
  const asCombobox = { role: 'combobox', 'aria-invalid': isError || undefined };

  // While the list is open, Tab only closes it: the default is prevented so that the same key
  // press doesn't move the focus as well. Other keys pass through untouched.
  function closeWithTab(event: KeyboardEvent) {
    if (event.key !== 'Tab') return;
    event.preventDefault();
    state.close();
  }

  // The choice is rendered twice: `Value` shows the item's title and is hidden from assistive
  // technology, while the transparent button contains the plain `textValue`. A `prefix` of the
  // select replaces that of the chosen item. On the button, `asCombobox` is spread after
  // `buttonProps` so that its role wins. The hidden input turns an empty value into an empty
  // string, and is disabled with the select, which excludes it from submission.
  return (
    <FieldFrame {...frame}>
      <SelectStructure
        ref={boxRef}
        size={size}
        isRounded={isRounded}
        isError={isError}
        isSuccess={isSuccess}
        isDisabled={isDisabled}
        isPlaceholder={!chosen}
      >
        {prefix ??
          (chosenProps?.prefix && (
            <SelectStructure.Prefix aria-hidden>{chosenProps.prefix}</SelectStructure.Prefix>
          ))}
        <SelectStructure.Value aria-hidden>
          {chosen ? (chosenProps?.title ?? chosen.textValue) : placeholder}
        </SelectStructure.Value>
        <button
          {...buttonProps}
          {...aria}
          {...names}
          {...getQaProps(qaType)}
          ref={triggerRef}
          id={inputId(id)}
          {...asCombobox}
          className={coveringControl()}
        >
          {chosen ? chosen.textValue : placeholder}
        </button>
        <SelectStructure.Chevron />
      </SelectStructure>
      {name && <input type="hidden" name={name} value={value ?? ''} disabled={isDisabled} />}
      <Popover
        shape="sheetResponsive"
        placement="bottom start"
        state={state}
        triggerRef={boxRef}
        minWidth={boxWidth}
        width={popoverWidthAsInput ? boxWidth : undefined}
        maxHeight={400}
        onKeyDown={closeWithTab}
      >
        <SelectCustomListBox
          {...menuProps}
          {...names}
          // The sheet opens under the pointer: releasing the button that opened it must not choose anything.
          shouldFocusOnHover={!isSheet}
          state={state}
          selectionIndicator={selectionIndicator}
        />
      </Popover>
    </FieldFrame>
  );
}
SelectCustom.displayName = 'Quorvel.DesignSystem.SelectCustom';
// These components render nothing themselves: the select reads them as a description of its list.
SelectCustom.Item = Item as (props: SelectItemProps) => ReactElement;
// The cast only changes the type, so that a list accepts the props of this design system's
// sections.
SelectCustom.List = Section as unknown as (props: ListSectionProps) => ReactElement;
SelectCustom.ItemContext = SelectItemContext;
