/*
 * Renders a choice list as cards in a grid, for one or several choices. Tiles come from `options`,
 * from children or from both, with those of `options` first. Each `Item` asks `useChoiceListItem`
 * for its state and input, then hands the state to a `SelectableCard` and places the input inside
 * it. `IconItem` fills such a tile with an icon and a label, and is the default for `options`.
 */
import type { ComponentType, ReactNode } from 'react';
import { SelectableCard, type SelectableCardProps } from '#src/design-system/card/SelectableCard.tsx';
import { css, cx, recipe } from '#src/design-system/foundations/css.ts';
import { labelId } from '#src/design-system/foundations/elementIds.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Grid, type GridProps } from '#src/design-system/layout/Grid.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ToggleInput } from '#src/design-system/toggles/ToggleInput.tsx';
import { ChoiceListWrapper, type ChoiceListWrapperProps } from './ChoiceListWrapper.tsx';
import { type ChoiceItemOptions, useChoiceListItem } from './useChoiceListItem.ts';

interface TileOption extends ChoiceItemOptions {
  icon: DesignIconComponent;
  /** A tile with an icon alone needs an `aria-label`. */
  label?: ReactNode;
}

interface TileLayout extends Pick<
  GridProps,
  'columnCount' | 'columnSize' | 'columnGap' | 'rowGap' | 'justifyContent'
> {
  /** Instead of children: one tile with an icon for each entry. */
  options?: readonly TileOption[];
  /**
   * Used for the entries of `options` only, each spread as its properties; children are rendered
   * as they are.
   */
  itemComponent?: ComponentType<TileOption>;
}

/**
 * Columns are at least 136px wide and share what is left. At 600px with gaps of 12px, four fit (4
 * × 136 + 3 × 12 = 580) and each grows to 141px. The inner `min` lets a single column shrink in a
 * container narrower than 136px, where it would otherwise overflow.
 */
const asManyAsFit = css({ gridTemplateColumns: 'repeat(auto-fill, minmax(min(100%, 136px), 1fr))' });

/** Cards to choose from, in columns. */
export function ChoiceListTile<Value extends string = string>({
  options,
  itemComponent: Option = IconItem,
  columnCount,
  columnSize,
  columnGap = 12,
  rowGap = columnGap,
  justifyContent,
  children,
  ...rest
}: ChoiceListWrapperProps<Value> & TileLayout) {
  // `headerSize` precedes the spread, so a caller can change it. `rowGap` follows `columnGap`
  // unless it is given: a `columnGap` of 20 alone sets both to 20. The automatic columns apply
  // only without a `columnCount`.
  return (
    <ChoiceListWrapper headerSize="s" {...rest}>
      <Grid
        columnCount={columnCount}
        columnSize={columnSize}
        columnGap={columnGap}
        rowGap={rowGap}
        justifyContent={justifyContent}
        className={cx(!columnCount && asManyAsFit)}
      >
        {options?.map((option) => (
          <Option key={option.value} {...option} />
        ))}
        {children}
      </Grid>
    </ChoiceListWrapper>
  );
}
ChoiceListTile.displayName = 'Quorvel.DesignSystem.ChoiceListTile';

/**
 * `minWidth` of 0 lets a tile become narrower than its content, so one long word can't widen its
 * column. The error variant changes only the two border variables.
 */
const tile = recipe({
  base: {
    display: 'inline-flex',
    flexDirection: 'column',
    alignItems: 'center',
    justifyContent: 'center',
    gap: '100',
    minWidth: '0',
    paddingBlock: '150',
    paddingInline: '200',
    textAlign: 'center',
    ...tintedGround,
  },
  variants: {
    hasError: {
      true: {
        '--card-border': '[{colors.border.danger}]',
        '--card-border-hover': '[{colors.border.dangerHover}]',
      },
    },
  },
});
/** On the upper edge: inside a narrow tile, a word would touch the icon. */
const edge = css({
  zIndex: 1,
  position: 'absolute',
  top: '0',
  insetInlineEnd: '150',
  translate: '0 -50%',
  display: 'flex',
});
/**
 * The edge label is shifted up by half its height and so lies partly outside the card, where a
 * hidden overflow would cut it off.
 */
const hasEdge = css({ overflow: 'visible' });

export interface ChoiceListTileItemProps
  extends ChoiceItemOptions, Omit<SelectableCardProps, 'onAction' | 'linkTo'> {
  /** Shown on the upper edge, such as the tile's position in the order of selection. */
  selectedLabel?: ReactNode;
}

function Item({
  value,
  id,
  isSelected,
  isDisabled,
  'aria-label': ariaLabel,
  selectedVariant = 'accentOutlined',
  borderRadius = 'l',
  selectedLabel,
  className,
  children,
  ...rest
}: ChoiceListTileItemProps) {
  // No `inputType` is passed, so the surrounding list decides between radio and checkbox. No error
  // is passed either, so `item.error` is the group's.
  const item = useChoiceListItem({ value, id, isSelected, isDisabled, 'aria-label': ariaLabel });
  // A disabled tile keeps its normal border even when the group has an error.
  const look = tile({ hasError: Boolean(item.error) && !item.isDisabled });
  // The item's state follows `rest`, so a caller can't set it apart from the input's. The card
  // gets the label id derived from the input's id, because the plain id belongs to the input. The
  // caller's `className` is joined with the others and doesn't replace them.
  return (
    <SelectableCard
      {...rest}
      {...item.wrapperProps}
      selectedVariant={selectedVariant}
      borderRadius={borderRadius}
      id={labelId(item.id)}
      isSelected={item.isSelected}
      isDisabled={item.isDisabled}
      isInteractive
      hasPressAnimation
      className={cx(item.wrapperProps.className, look, Boolean(selectedLabel) && hasEdge, className)}
    >
      {selectedLabel && <div className={edge}>{selectedLabel}</div>}
      {children}
      {/* This class makes the input the card's action, with its press effect and focus ring. */}
      <ToggleInput {...item.inputProps} className="mi-car__interaction" />
    </SelectableCard>
  );
}
Item.displayName = 'Quorvel.DesignSystem.ChoiceListTile.Item';
ChoiceListTile.Item = Item;

/**
 * An `aria-label` stays in `rest` and reaches the input through `Item`. Long labels may break,
 * with automatic hyphens only in words of at least ten characters.
 */
function IconItem({ icon: ItsIcon, label, ...rest }: TileOption & Omit<ChoiceListTileItemProps, 'children'>) {
  return (
    <Item {...rest}>
      <ItsIcon size="l" />
      {label && (
        <Text font="body-s-medium" overflow="break" css={{ hyphens: 'auto', hyphenateLimitChars: '10' }}>
          {label}
        </Text>
      )}
    </Item>
  );
}
IconItem.displayName = 'Quorvel.DesignSystem.ChoiceListTile.IconItem';
ChoiceListTile.IconItem = IconItem;
