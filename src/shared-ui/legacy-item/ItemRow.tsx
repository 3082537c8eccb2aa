/*
 * Draws a list row as a design-system `ListItem` driven by the older layout properties, either
 * plain or reacting to hover and presses. `ItemRow` turns its properties into classes through
 * `useCoreProps` and hands the action to `ListItem`. The interactive variant receives its state
 * through `withInteractiveState`, has `toRowAction` convert it into what `ItemRow` takes, and
 * passes the resulting highlight to its children.
 */
import type { ReactNode } from 'react';
import { cx, keyframes } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { ListItem, type ListItemProps } from '#src/design-system/list/ListItem.tsx';
import { stripInteractiveStateProps } from '#src/shared-ui/interactive-state/stripInteractiveStateProps.ts';
import {
  type InteractiveState,
  withInteractiveState,
} from '#src/shared-ui/interactive-state/withInteractiveState.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { type CoreProps, useCoreProps } from '#src/shared-ui/legacy-layout/Core.tsx';

export type Highlightable = ReactNode | ((state: { isHighlighted: boolean }) => ReactNode);

export const renderHighlightable = (children: Highlightable, isHighlighted: boolean) =>
  typeof children === 'function' ? children({ isHighlighted }) : children;

export type ItemRowProps = CoreProps<
  Pick<ListItemProps, 'onAction' | 'isDisabled'> & {
    /** "none" removes the line below it. */
    border?: 'default' | 'none';
    highlight?: boolean;
  }
>;

const highlighted = classOf({ '--list-item-ground': '[{colors.background.baseHover}]', ...tintedGround });
/**
 * Passes unless the second and fourth parts of the padding are both 0. `12-0-12-0` fails because
 * `0-12-0` follows its first part; `16-16-16-16` and `0-0-0-16` pass. A string without leading
 * digits fails too.
 */
const WITH_SIDE_PADDING = /^\d+-(?!0-\d+-0$)/;

/** A row that reaches the edges of its card has no space around it for a background and focus ring. */
export const edgeToEdge = classOf({
  _before: { inset: '0', borderRadius: 'none' },
  '& > button:first-child:focus-visible': { outlineOffset: '-2px' },
});

export function ItemRow({
  as,
  padding = '12-0-12-0',
  flex = 'row',
  border,
  highlight,
  onAction,
  isDisabled,
  className,
  ...rest
}: ItemRowProps) {
  // `alignItems` stands before `rest` so that a caller's value replaces it. `padding` and `flex`
  // stand after it with their defaults filled in, so the test below sees the same string that sets
  // the padding.
  const props = useCoreProps({
    alignItems: flex === 'column' ? 'stretch' : undefined,
    ...rest,
    padding,
    flex,
    className: cx(highlight && highlighted, WITH_SIDE_PADDING.test(padding) && edgeToEdge, className),
  });
  return (
    <ListItem
      {...props}
      as={as}
      onAction={onAction}
      isDisabled={isDisabled}
      variant="lower"
      noBorder={border === 'none'}
    />
  );
}

/**
 * The row itself isn't a button, because it may contain some: `ListItem` puts one below the content. The row still
 * handles clicks on elements above that button, such as an avatar.
 */
export function toRowAction<
  Props extends InteractiveState & Pick<ItemRowProps, 'role' | 'tabIndex' | 'onClick'>,
>(props: Props) {
  const { hasAction, isDisabled, onClick } = props;
  // Without an action this is false, so the spread adds nothing. With one, role and tabIndex are
  // cleared, because the button inside the row carries the action.
  const action = hasAction && { role: undefined, tabIndex: undefined, onAction: onClick };
  return { ...stripInteractiveStateProps(props), ...action, isDisabled };
}

/**
 * With no end keyframe, the colour fades to the background the element has by itself.
 */
const flash = keyframes({ from: { background: 'background.accentFaded' } });
const flashing = classOf({ _before: { animation: `${flash} 1.2s ease-out` } });
const pointer = classOf({ cursor: 'pointer' });

interface ActionRowProps
  extends Omit<ItemRowProps, 'children' | 'isDisabled' | 'onAction'>, InteractiveState {
  /** Flashes once when it appears. */
  animatedEntry?: boolean;
  cursorPointer?: boolean;
  children?: Highlightable;
}

function ActionRowView({
  highlight = false,
  animatedEntry,
  cursorPointer,
  className,
  children,
  ...rest
}: ActionRowProps) {
  // Computed once, so the row's ground and a function passed as children agree on the state.
  const isHighlighted = highlight || rest.isActive || rest.isHover;
  return (
    <ItemRow
      {...toRowAction(rest)}
      highlight={isHighlighted}
      className={cx(animatedEntry && flashing, cursorPointer && pointer, className)}
    >
      {renderHighlightable(children, isHighlighted)}
    </ItemRow>
  );
}
ActionRowView.displayName = 'Quorvel.Item.ActionRow';

export const ItemActionRow = withInteractiveState(ActionRowView);
