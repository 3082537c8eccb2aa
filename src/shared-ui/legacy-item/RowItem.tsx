/*
 * Offers a second set of row parts on top of `Item`, with the side paddings given separately and
 * other defaults for spacing and alignment. `RowItem` looks up classes for its two sides and
 * renders `Item.Row`; the parts hang on it as properties. `ActionRowItem` feeds interactive state
 * through `toRowAction` into the same `RowItem`.
 */
import type { ReactNode } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import {
  type InteractiveState,
  withInteractiveState,
} from '#src/shared-ui/interactive-state/withInteractiveState.tsx';
import { LegacyAvatar, type LegacyAvatarProps } from '#src/shared-ui/legacy-basics/LegacyAvatar.tsx';
import { LegacyIcon, type LegacyIconProps } from '#src/shared-ui/legacy-basics/LegacyIcon.tsx';
import { DIVIDING_LINE } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { classOf, classTable, entryFor, pixelTable } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core, type CoreProps } from '#src/shared-ui/legacy-layout/Core.tsx';
import { Item } from './Item.tsx';
import { edgeToEdge, type ItemRowProps, toRowAction } from './ItemRow.tsx';

/**
 * Paddings outside these steps get no class: `16` gives 16 pixels, `10` gives nothing.
 */
const STEPS = [0, 8, 12, 16, 20, 24, 32];
const startPaddings = pixelTable(STEPS, (paddingInlineStart) => ({ paddingInlineStart }));
const endPaddings = pixelTable(STEPS, (paddingInlineEnd) => ({ paddingInlineEnd }));

interface RowItemProps extends Omit<ItemRowProps, 'padding'> {
  leftPadding?: string;
  rightPadding?: string;
}

export function RowItem({ leftPadding, rightPadding, className, ...rest }: RowItemProps) {
  // Empty when neither side finds a class, and then `edgeToEdge` is left out below. A side of `0`
  // does find one, so it counts as set.
  const sides = cx(entryFor(startPaddings, leftPadding), entryFor(endPaddings, rightPadding));
  return <Item.Row space="12" {...rest} className={cx(sides, sides && edgeToEdge, className)} />;
}

const Avatar = (props: LegacyAvatarProps) => <LegacyAvatar shape="round-square" size="56" {...props} />;

const Chevron = () => <Item.Chevron />;

/**
 * `rest` comes last here and in `ContentRow`, so a caller's `justifyContent` wins over the align
 * property.
 */
const Content = ({ verticalAlign = 'space-evenly', ...rest }: CoreProps<{ verticalAlign?: string }>) => (
  <Item.Content qaType="row-item-content" alignSelf="stretch" justifyContent={verticalAlign} {...rest} />
);

const ContentRow = ({
  horizontalAlign = 'space-between',
  ...rest
}: CoreProps<{ horizontalAlign?: string }>) => (
  <Item.ContentRow
    qaType="row-item-content-row"
    alignItems="center"
    space="8"
    justifyContent={horizontalAlign}
    {...rest}
  />
);

const dividerVariants = classTable({
  line: { borderInlineStart: DIVIDING_LINE },
  accent: { background: 'foreground.accent', borderRadius: 'rounded' },
});
/**
 * A minimum width, so content wider than the step can still widen the divider.
 */
const dividerSizes = pixelTable([4, 8, 12, 16, 24], (minWidth) => ({ minWidth }));

/** Goes between two columns of a row. */
const Divider = ({
  variant,
  size,
  valign = 'center',
  className,
  ...rest
}: CoreProps<{ variant?: string; size?: string; valign?: string }>) => (
  <Core
    flex="column"
    alignSelf="stretch"
    shrink={false}
    justifyContent={valign}
    {...rest}
    className={cx(entryFor(dividerVariants, variant), entryFor(dividerSizes, size), className)}
  />
);

/**
 * A flex item doesn't shrink below its content by default; `minWidth` of 0 allows that, so a long
 * text beside the icon can be cut off.
 */
const withIcon = classOf({ display: 'flex', alignItems: 'center', gap: '50', minWidth: '0' });

const WithIcon = ({
  size = '16',
  className,
  children,
  ...icon
}: LegacyIconProps & { children?: ReactNode }) => (
  <div className={cx(withIcon, className)}>
    {children}
    <LegacyIcon {...icon} size={size} />
  </div>
);

const Suffix = (props: CoreProps) => <Item.Suffix padding="0-0-0-0" {...props} />;

// These assignments let callers write `<RowItem.Avatar>`. The same parts also go inside
// `ActionRowItem`.
RowItem.Avatar = Avatar;
RowItem.Chevron = Chevron;
RowItem.Content = Content;
RowItem.ContentRow = ContentRow;
RowItem.Divider = Divider;
RowItem.WithIcon = WithIcon;
RowItem.Suffix = Suffix;

/**
 * `highlight` stands after the spread, so hover and active state alone decide it in this variant.
 */
const ActionRowItemView = (props: Omit<RowItemProps, 'onAction'> & InteractiveState) => (
  <RowItem {...toRowAction(props)} highlight={props.isActive || props.isHover} />
);
ActionRowItemView.displayName = 'Quorvel.ActionRowItem';

export const ActionRowItem = withInteractiveState(ActionRowItemView);
