/*
 * Renders one row of a multi-select list: a menu item with a checkbox and either a title and
 * subtitle or custom content. It stores no ticked state; a press reports the value to the caller,
 * who passes `isChecked` back. The context then says whether that press also closes the popover.
 */
import { createContext, type ReactNode, use } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Menu } from '#src/design-system/menu/Menu.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { CheckboxParts } from '#src/design-system/toggles/CheckboxParts.tsx';

/**
 * With these defaults, an item outside a popover still works: a press just calls `onAction`.
 */
export const MultiSelectPopoverContext = createContext({
  closeOnSelect: false,
  closePopover: () => {},
  isOpen: false,
});

/**
 * Joins `item-` and `size` into `multi-select-dropdown-item-size`. Without a `qaType` there is no
 * result, rather than a bare prefix.
 */
export const dropdownQaType = (part: string, qaType?: string) =>
  qaType && `multi-select-dropdown-${part}${qaType}`;

interface MultiSelectPopoverItemProps<Value> {
  value: Value;
  title?: ReactNode;
  subtitle?: ReactNode;
  /** Shown instead of title and subtitle. */
  content?: ReactNode;
  prefix?: ReactNode;
  suffix?: ReactNode;
  isChecked?: boolean;
  /**
   * Wins over `isChecked` in `aria-pressed`, but `data-checked` still follows `isChecked`.
   */
  isIndeterminate?: boolean;
  isDisabled?: boolean;
  /** Only makes the checkbox look disabled; it can still be pressed. */
  isDisabledVisually?: boolean;
  onAction?: (value: Value) => void;
  qaType?: string;
}

/**
 * Lets presses on the checkbox and texts land on the menu item itself. A prefix or suffix inherits
 * this, so a control in there can't be pressed unless it sets its own `pointerEvents`.
 */
const row = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  flex: 1,
  minWidth: '0',
  pointerEvents: 'none',
});
const texts = css({
  display: 'grid',
  flex: 1,
  minWidth: '0',
  justifyItems: 'start',
  '& > *': { maxWidth: 'fullWidth' },
});

export function MultiSelectPopoverItem<Value>({
  value,
  title,
  subtitle,
  content,
  prefix,
  suffix,
  isChecked = false,
  isIndeterminate,
  isDisabled,
  isDisabledVisually,
  onAction,
  qaType,
}: MultiSelectPopoverItemProps<Value>) {
  const { closeOnSelect, closePopover } = use(MultiSelectPopoverContext);

  // Reports the value before closing, so `onAction` is called before `onClose`. A promise from
  // `onAction` isn't awaited.
  function press() {
    onAction?.(value);
    if (closeOnSelect) closePopover();
  }

  return (
    <Menu.ItemSlot
      isDisabled={isDisabled}
      aria-pressed={isIndeterminate ? 'mixed' : isChecked}
      data-checked={isChecked}
      qaType={dropdownQaType('item-', qaType)}
      onAction={press}
    >
      <div className={row}>
        <CheckboxParts.Primitive
          isChecked={isChecked}
          isIndeterminate={isIndeterminate}
          isDisabled={isDisabled || isDisabledVisually}
        />
        {prefix}
        {content ?? (
          <div className={texts}>
            <Text
              dir="auto"
              font="body-s-medium"
              overflow="ellipsis"
              qaType={dropdownQaType('item-title-', qaType)}
            >
              {title}
            </Text>
            {subtitle && (
              <Text
                dir="auto"
                font="body-xs-regular"
                color="neutralFaded"
                qaType={dropdownQaType('item-subtitle-', qaType)}
              >
                {subtitle}
              </Text>
            )}
          </div>
        )}
        {suffix}
      </div>
    </Menu.ItemSlot>
  );
}
