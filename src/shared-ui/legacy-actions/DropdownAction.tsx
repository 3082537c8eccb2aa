/*
 * Draws one row of a menu and makes it pressable. `withInteractiveState` supplies the flags and
 * the handlers, and `Row` turns them into the look of a `MenuStructureItem`. Hovering is shown as
 * the item's focus.
 */
import { Children, createContext, type ElementType, type ReactNode } from 'react';
import type { CommonProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { MenuStructureItem } from '#src/design-system/menu/MenuStructureItem.tsx';
import { stripInteractiveStateProps } from '#src/shared-ui/interactive-state/stripInteractiveStateProps.ts';
import {
  type InteractiveState,
  withInteractiveState,
} from '#src/shared-ui/interactive-state/withInteractiveState.tsx';

export const DropdownContext = createContext<null>(null);

interface DropdownActionProps extends InteractiveState, Pick<CommonProps, 'className' | 'qaType'> {
  as?: ElementType;
  danger?: boolean;
  children?: ReactNode;
}

/**
 * The flags are stripped before the rest is spread, so `isDisabled` has to be passed again by
 * itself. A disabled row doesn't get the danger text colour. Two children, such as a text and an
 * icon, move to opposite ends; a lone child doesn't, and null or false isn't counted.
 */
function Row({ as = 'div', danger, ...rest }: DropdownActionProps) {
  return (
    <MenuStructureItem
      as={as}
      color={danger ? 'danger' : undefined}
      css={{
        color: danger && !rest.isDisabled ? 'foreground.danger' : undefined,
        justifyContent: Children.toArray(rest.children).length > 1 ? 'space-between' : undefined,
      }}
      {...stripInteractiveStateProps(rest)}
      isDisabled={rest.isDisabled}
      isFocused={rest.isHover}
    />
  );
}
Row.displayName = 'Quorvel.DropdownAction';

/** A menu row. A `LegacyDropdown` reads its properties and renders it itself, so it must be a direct child there. */
export const DropdownAction = withInteractiveState(Row);
