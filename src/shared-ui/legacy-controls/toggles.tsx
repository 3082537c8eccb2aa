/*
 * Builds a family of toggle buttons from one factory, which puts the design system's button behind
 * the older `checked` and `size` props. A variant supplies its name, the grid it wants to be laid
 * out in and, if needed, a function that derives more button props from the item's own. The items
 * hold no state: `checked` comes from outside, and a press is reported through `onAction`.
 */
import type { ReactNode, Ref } from 'react';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import type { StyleObject } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

export interface ToggleItemProps extends Pick<
  ButtonProps,
  'onAction' | 'isDisabled' | 'className' | 'qaType' | 'aria-label'
> {
  checked?: boolean;
  value?: string;
  size?: 'small' | 'default' | 'large';
  icon?: DesignIconComponent;
  selectionHighlightLabel?: ReactNode;
  ref?: Ref<HTMLElement>;
  children?: ReactNode;
}

/** How a group arranges its items. "max" makes them as wide as their content; a length is a column's minimum width. */
export interface ToggleGridProps {
  columnGap: number;
  rowGap: number;
  columnSize: string;
  /** The number of columns of equal width; the items' size is then "default". */
  columnCount?: number;
}

/**
 * From the older size names to the button's, so "large" becomes "l".
 */
const SIZES = { small: 's', default: 'm', large: 'l' } as const;

/**
 * Returns a component that also carries its `gridProps`, so a group can read the layout from the
 * component without rendering an item.
 */
function toggleItem(
  name: string,
  gridProps: ToggleGridProps,
  lookOf: (props: ToggleItemProps) => Partial<ButtonProps> = () => ({}),
) {
  function Item(props: ToggleItemProps) {
    // `selectionHighlightLabel` is taken out here so that it doesn't reach the button. `lookOf`
    // gets the untouched `props`, in which `checked` may still be undefined, and its result is
    // spread last, so it wins over what the caller passed.
    const { checked = false, size = 'default', selectionHighlightLabel: _unused, ...rest } = props;
    return (
      <Button
        variant="secondary"
        size={SIZES[size]}
        isSelected={checked}
        aria-pressed={checked}
        {...rest}
        {...lookOf(props)}
      />
    );
  }
  return Object.assign(Item, { displayName: `Quorvel.${name}`, gridProps });
}

const CIRCLE: StyleObject = { minWidth: '500', paddingInline: '100' };
const TILE: StyleObject = { minHeight: '[88px]', borderRadius: 'l', '& > *': { flexDirection: 'column' } };
const ROW: StyleObject = { minHeight: '700', borderRadius: 'l', '& > *': { justifyContent: 'flex-start' } };

export const Toggle = toggleItem('Toggle', { columnGap: 0, rowGap: 0, columnSize: 'max' });

export const ToggleCircle = toggleItem(
  'ToggleCircle',
  { columnGap: 8, rowGap: 0, columnSize: 'max' },
  () => ({
    shape: 'pill',
    css: CIRCLE,
  }),
);

/**
 * A checked item shows the check mark in place of its own icon; unchecked, it shows the icon it
 * was given, if there is one.
 */
export const CheckmarkToggle = toggleItem(
  'CheckmarkToggle',
  { columnGap: 8, rowGap: 8, columnSize: 'max' },
  ({ checked, icon }) => ({
    shape: 'pill',
    icon: checked ? CheckIcon : icon,
  }),
);

export const TileToggle = toggleItem(
  'TileToggle',
  { columnGap: 12, rowGap: 12, columnSize: '136px' },
  () => ({
    isFull: true,
    css: TILE,
  }),
);

/**
 * With a minimum column width of 100% there is room for one column, so the rows stand below each
 * other.
 */
export const IconRowTile = toggleItem(
  'IconRowTile',
  { columnGap: 12, rowGap: 12, columnSize: '100%' },
  () => ({
    isFull: true,
    css: ROW,
  }),
);
