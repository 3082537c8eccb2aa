/*
 * Draws a field with a button that opens a popover of menu items. It holds only whether the
 * popover is open and how wide the field is; the items come as children, and the caller puts the
 * selection into words. Opening and closing both go through `setOpen`, and a context gives the
 * items a way to close the popover. The footer's button has a path of its own, which waits for the
 * caller's action and skips `onClose`.
 */
import { type ReactNode, useId, useRef, useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { FieldStructure } from '#src/design-system/fields/FieldStructure.tsx';
import type { BoxLook } from '#src/design-system/fields/inputLook.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Menu } from '#src/design-system/menu/Menu.tsx';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import type { PopoverPlacement } from '#src/design-system/popover/usePopoverPosition.ts';
import { coveringControl, SelectStructure } from '#src/design-system/select/SelectStructure.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { ListSearch } from '#src/shared-ui/pickers/ListSearch.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import {
  dropdownQaType,
  MultiSelectPopoverContext,
  MultiSelectPopoverItem,
} from './MultiSelectPopoverItem.tsx';

const POPOVER_ID = 'select-popover';

interface MultiSelectPopoverProps extends Pick<BoxLook, 'size'> {
  label: string;
  isLabelHidden?: boolean;
  placeholder?: string;
  /**
   * Describes the selection. While it is empty, the placeholder takes its place and the box is
   * styled accordingly.
   */
  selectedText?: string;
  error?: ReactNode;
  isDisabled?: boolean;
  /**
   * Closes after a press on an item, in the same way as a dismissal, so `onClose` runs too.
   */
  closeOnSelect?: boolean;
  showFooterButton?: boolean;
  footerButtonText?: string;
  /** The popover closes once this has succeeded. */
  onFooterButtonClick?: () => unknown;
  /** Called when it is closed in any way other than by the footer's button. */
  onClose?: () => void;
  /**
   * Called on opening and on closing, including a closing by the footer's button.
   */
  onOpenChange?: (isOpen: boolean) => void;
  /**
   * By default, as wide as the field was when last measured.
   */
  popoverWidth?: number | string;
  popoverPlacement?: PopoverPlacement;
  popoverMaxHeight?: number;
  contentMinHeight?: number | string;
  /** Shown above the list. Closing the list clears the search. */
  search?: { value: string; onChange: (text: string) => void };
  qaType?: string;
  children?: ReactNode;
}

/**
 * Keeps the search in place while the list scrolls; the background and the layer order stop rows
 * from showing through it.
 */
const searching = css({
  position: 'sticky',
  insetBlockStart: '0',
  zIndex: 1,
  padding: '100',
  background: 'background.elevated',
});

/** A field that opens a list with checkboxes. The caller stores the selection. */
export function MultiSelectPopover({
  label,
  isLabelHidden,
  placeholder,
  selectedText,
  error,
  size,
  isDisabled,
  closeOnSelect = false,
  showFooterButton,
  footerButtonText,
  onFooterButtonClick,
  onClose,
  onOpenChange,
  popoverWidth,
  popoverPlacement = 'bottom start',
  popoverMaxHeight,
  contentMinHeight,
  search,
  qaType,
  children,
}: MultiSelectPopoverProps) {
  const id = useId();
  const boxRef = useRef<HTMLDivElement>(null);
  const [boxWidth, setBoxWidth] = useState<number>();
  const [isOpen, setIsOpen] = useState(false);
  // `||` lets an empty selection fall through to the placeholder, while `??` keeps a placeholder
  // that is deliberately empty.
  const shownText = selectedText || (placeholder ?? __('Select...'));

  // The one place that changes `isOpen`. It measures the field each time, because its width may
  // have changed since the popover last opened.
  function setOpen(next: boolean) {
    setBoxWidth(boxRef.current?.offsetWidth);
    setIsOpen(next);
    // Skipped when there is no text, so the caller doesn't get a change that changes nothing.
    if (search?.value) search.onChange('');
    onOpenChange?.(next);
  }
  // Serves the field's button, the popover's own closing and `closeOnSelect`. The caller hears
  // `onOpenChange(false)` first, then `onClose`.
  function closePopover() {
    setOpen(false);
    onClose?.();
  }
  // If the action rejects, the line after the `await` never runs and the popover stays open. An
  // action that returns no promise, or no action at all, simply leads to closing.
  async function confirm() {
    await onFooterButtonClick?.();
    setOpen(false);
  }

  // A hidden label gets no `htmlFor`; the button is named through `aria-labelledby` in both cases.
  const Label = isLabelHidden ? VisuallyHidden : FieldStructure.Label;
  const footer = showFooterButton && (
    <Button size="l" isFull qaType={dropdownQaType('footer-button-', qaType)} onAction={confirm}>
      {footerButtonText}
    </Button>
  );

  // The shown text occurs twice: the visible one is hidden from screen readers, and the copy
  // inside the button follows the label in its accessible name, as in "Size, 2 selected".
  return (
    <FieldStructure qaType={dropdownQaType('', qaType)}>
      {error && <FieldStructure.ErrorAnchor />}
      <Label id={`${id}-label`} {...(!isLabelHidden && { htmlFor: id })}>
        {label}
      </Label>
      <SelectStructure
        ref={boxRef}
        size={size}
        isDisabled={isDisabled}
        isError={Boolean(error)}
        isPlaceholder={!selectedText}
      >
        <SelectStructure.Value aria-hidden>{shownText}</SelectStructure.Value>
        <button
          id={id}
          type="button"
          className={coveringControl()}
          data-qa={dropdownQaType('trigger-', qaType)}
          disabled={isDisabled}
          aria-labelledby={`${id}-label ${id}-value`}
          aria-describedby={error ? `${id}-status-message` : undefined}
          aria-haspopup="listbox"
          aria-expanded={isOpen}
          aria-controls={isOpen ? POPOVER_ID : undefined}
          onClick={() => (isOpen ? closePopover() : setOpen(true))}
        >
          <span id={`${id}-value`}>{shownText}</span>
        </button>
        <SelectStructure.Chevron />
      </SelectStructure>
      <FieldStructure.StatusMessage
        id={`${id}-status-message`}
        error={error}
        qaType={dropdownQaType('error-', qaType)}
      />
      <Popover
        id={POPOVER_ID}
        qaType={dropdownQaType('popover-', qaType)}
        shape="sheetResponsive"
        placement={popoverPlacement}
        offset={8}
        header={label}
        footer={footer || undefined}
        width={popoverWidth ?? boxWidth}
        maxHeight={popoverMaxHeight}
        triggerRef={boxRef}
        state={{ isOpen, close: closePopover }}
      >
        <MultiSelectPopoverContext value={{ closeOnSelect, closePopover, isOpen }}>
          {search && (
            <div className={searching}>
              <ListSearch label={__('Search')} value={search.value} onChange={search.onChange} />
            </div>
          )}
          <Menu aria-label={label} style={{ minHeight: contentMinHeight }}>
            <Menu.List hasDivider={false}>{children}</Menu.List>
          </Menu>
        </MultiSelectPopoverContext>
      </Popover>
    </FieldStructure>
  );
}
MultiSelectPopover.Item = MultiSelectPopoverItem;
