import {
  Children,
  cloneElement,
  type ComponentType,
  createElement,
  Fragment,
  isValidElement,
  type ReactElement,
  type ReactNode,
} from 'react';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import type { DropdownItemProps } from '#src/design-system/dropdown/dropdownCollection.ts';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

interface LegacyDropdownItemProps extends DropdownItemProps {
  onAction?: () => unknown;
  iconComponent?: DesignIconComponent;
  disabled?: boolean;
  danger?: boolean;
}

export interface LegacyDropdownProps {
  /** The trigger. It receives `ref`, `onAction` and its attributes for assistive technology. */
  as: ReactElement | ComponentType<never>;
  /** Passes the trigger `selfRef` instead of `ref`, and `menuOpen`. */
  forwardState?: boolean;
  /** The direction in which the menu opens. */
  align?: 'left' | 'right';
  openClassName?: string;
  popupOffset?: number;
  /** On a phone, the last row of the menu, which is a sheet there. */
  closeActionText?: string;
  disabled?: boolean;
  className?: string;
  qaType?: string;
  /** `LegacyDropdown.Item`s or `DropdownAction`s, also in lists and fragments, but not wrapped in components. */
  children?: ReactNode;
}

const rowsOf = (children: ReactNode): LegacyDropdownItemProps[] =>
  Children.toArray(children)
    .filter((child) => isValidElement<LegacyDropdownItemProps>(child))
    .flatMap(({ type, props }) => (type === Fragment ? rowsOf(props.children) : [props]));

/** An element after a row's text, such as an icon, moves to the row's end. */
function spread(content: ReactNode) {
  const parts = Children.toArray(content);
  const suffix = parts.length > 1 && isValidElement(parts.at(-1)) ? parts.pop() : undefined;
  return { title: parts, suffix };
}

export function LegacyDropdown({
  as: trigger,
  forwardState,
  align = 'right',
  openClassName,
  popupOffset,
  closeActionText,
  disabled,
  children,
  ...rest
}: LegacyDropdownProps) {
  const isSheet = useIsMobile();
  const rows = [...rowsOf(children), ...(isSheet && closeActionText ? [{ children: closeActionText }] : [])];
  const element = (
    isValidElement(trigger) ? trigger : createElement(trigger as ComponentType)
  ) as ReactElement<Record<string, unknown>>;

  return (
    <Dropdown
      {...rest}
      placement={align === 'left' ? 'bottom end' : 'bottom start'}
      offset={popupOffset}
      onAction={(key) => rows[Number(key)]?.onAction?.()}
      triggerComponent={(ref, { isPending, ...behaviour }, isOpen) =>
        cloneElement(element, {
          ...behaviour,
          ...(forwardState ? { selfRef: ref, menuOpen: isOpen } : { ref }),
          ...(isPending && { isPending }),
          ...(disabled && { isDisabled: true }),
          ...(isOpen &&
            openClassName && { className: `${String(element.props.className ?? '')} ${openClassName}` }),
        })
      }
    >
      {rows.map(
        ({ onAction: _run, iconComponent, disabled: isOff, danger, children: title, ...row }, index) => (
          <Dropdown.Item
            key={index}
            textValue={typeof title === 'string' ? title : ' '}
            isDisabled={isOff}
            color={danger ? 'danger' : undefined}
            {...row}
          >
            <DropdownItems.Inline {...spread(title)} prefixIcon={iconComponent} />
          </Dropdown.Item>
        ),
      )}
    </Dropdown>
  );
}

/** Describes a row; the dropdown renders it. */
LegacyDropdown.Item = (_row: LegacyDropdownItemProps) => null;
