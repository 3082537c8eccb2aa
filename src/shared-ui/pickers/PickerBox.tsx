/*
 * Draws a field in the look of a select, with a real button that takes the clicks, keys and focus,
 * and opens a popover below it. The text in the box is hidden from screen readers because the
 * button repeats it. What the popover holds comes from the caller's children function. The width
 * measured on opening is the only state: it marks the popover as open and sizes it. The choice
 * itself stays with the caller, who passes it in as words.
 */
import { type KeyboardEvent, type ReactNode, type Ref, useId, useRef, useState } from 'react';
import { useObjectRef } from 'react-aria/useObjectRef';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { FieldFrame } from '#src/design-system/fields/FieldFrame.tsx';
import { fieldLabelId } from '#src/design-system/fields/fieldIds.ts';
import type { InputSize } from '#src/design-system/fields/inputLook.ts';
import { type FieldOptions, useField } from '#src/design-system/fields/useField.ts';
import { inputId } from '#src/design-system/foundations/elementIds.ts';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import { coveringControl, SelectStructure } from '#src/design-system/select/SelectStructure.tsx';

export interface PickerBoxLook extends FieldOptions {
  label: string;
  /** Shown after the label, such as a price. */
  labelDetail?: ReactNode;
  name?: string;
  /** Shown while nothing is chosen. */
  placeholder?: string;
  prefix?: ReactNode;
  size?: InputSize;
  isRounded?: boolean;
  disabled?: boolean;
  onBlur?: () => void;
  ref?: Ref<HTMLButtonElement>;
}

interface PickerBoxProps extends PickerBoxLook {
  /** What is chosen, in words. */
  shown?: string;
  /**
   * Receives the function that closes the popover, so a list for a single choice can close after
   * it; a list of checkboxes can ignore it and stay open.
   */
  children: (close: () => void) => ReactNode;
}

/** Looks like a select, and opens a list that can be searched. On a phone, the list is a sheet. */
export function PickerBox({
  shown,
  labelDetail,
  placeholder,
  prefix,
  size,
  isRounded,
  disabled,
  onBlur,
  ref,
  children,
  ...rest
}: PickerBoxProps) {
  const listId = useId();
  const triggerRef = useObjectRef(ref);
  const boxRef = useRef<HTMLDivElement>(null);
  // Null while closed; any number, 0 included, means open.
  const [width, setWidth] = useState<number | null>(null);
  const isOpen = width !== null;
  const { frame, control } = useField(rest);
  const { id, qaType, isError, isSuccess } = control;
  // The detail belongs to the visible label only. The popover's aria-label has to be plain text,
  // so it uses the label without it.
  const label = labelDetail ? (
    <>
      {rest.label} {labelDetail}
    </>
  ) : (
    rest.label
  );
  // As a plain button, it couldn't be marked invalid, nor would its value be separate from its name.
  const asCombobox = {
    role: 'combobox',
    'aria-haspopup': 'dialog',
    'aria-invalid': isError || undefined,
    'aria-required': control['aria-required'],
  } as const;

  // The button that calls this sits inside the box, so the ref is set by then. Measuring at each
  // opening takes in a changed layout. The popover is never narrower than 280: a box of 200 gives
  // 280, a box of 360 gives 360.
  function open() {
    setWidth(boxRef.current!.offsetWidth);
  }
  // The button has no blur handler of its own. Leaving the field is reported here, once the list
  // closes, so moving the focus into the list doesn't count as leaving.
  function close() {
    setWidth(null);
    onBlur?.();
  }
  // Enter and Space already click a button, so only the arrows need handling. Their default would
  // scroll the page.
  function openByKey(event: KeyboardEvent) {
    if (event.key !== 'ArrowDown' && event.key !== 'ArrowUp') return;
    event.preventDefault();
    open();
  }

  return (
    <FieldFrame {...frame} label={label}>
      <SelectStructure
        ref={boxRef}
        size={size}
        isRounded={isRounded}
        isError={isError}
        isSuccess={isSuccess}
        isDisabled={disabled}
        isPlaceholder={!shown}
      >
        {prefix}
        <SelectStructure.Value aria-hidden>{shown ?? placeholder}</SelectStructure.Value>
        <button
          {...getQaProps(qaType)}
          ref={triggerRef}
          type="button"
          id={inputId(id)}
          aria-expanded={isOpen}
          aria-controls={isOpen ? listId : undefined}
          aria-labelledby={fieldLabelId(id)}
          aria-describedby={control['aria-describedby']}
          {...asCombobox}
          disabled={disabled}
          className={coveringControl()}
          onClick={open}
          onKeyDown={openByKey}
        >
          {shown ?? placeholder}
        </button>
        <SelectStructure.Chevron />
      </SelectStructure>
      <Popover
        id={listId}
        shape="sheetResponsive"
        placement="bottom start"
        aria-label={rest.label}
        state={{ isOpen, close }}
        triggerRef={boxRef}
        width={width === null ? undefined : Math.max(width, 280)}
        maxHeight={400}
      >
        {children(close)}
      </Popover>
    </FieldFrame>
  );
}
