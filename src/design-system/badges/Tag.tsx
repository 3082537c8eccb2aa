/*
 * Draws a short status as a small inline label. The variant is resolved to a pair of colours and
 * the size to a set of measures, and `lookOf` merges both onto the shared layout. The same tables
 * feed `tagStyle`, which hands out the icon size, colour and font of a tag without drawing one, so
 * a change to a table reaches both.
 */
import type { ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { mergeStyles, type StyleObject } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import type { CustomHue } from '#src/design-system/foundations/tokenNames.ts';
import type { DesignIconComponent, IconProps, IconSize } from '#src/design-system/icon/Icon.tsx';
import { keepOrder } from '#src/design-system/text/keepOrder.tsx';
import type { FontName } from '#src/design-system/text/textLook.ts';

/**
 * The keys define which statuses exist: the `Status` type is derived from them, and `colorsOf`
 * looks names up here. Every `color` needs the form "foreground.name", because `contentColor`
 * keeps only the part after the point.
 */
const STATUS_COLORS = {
  neutral: { background: 'background.neutralFaded', color: 'foreground.neutral' },
  positive: { background: 'background.positiveFaded', color: 'foreground.positive' },
  warning: { background: 'background.warningFaded', color: 'foreground.warning' },
  danger: { background: 'background.dangerFaded', color: 'foreground.danger' },
  info: { background: 'background.infoFaded', color: 'foreground.info' },
  accent: { background: 'background.accentFaded', color: 'foreground.accent' },
  disabled: { ...tintedGround, background: 'background.neutralFaded', color: 'foreground.neutralFaded' },
} satisfies Record<string, StyleObject>;

type Status = keyof typeof STATUS_COLORS;
type StatusVariant = Status | `${Status}Loud`;

const SIZES = {
  s: { textStyle: 'body.2xs.medium', minHeight: '250', paddingInline: '75' },
  m: { textStyle: 'body.xs.medium', minHeight: '300', paddingInline: '100' },
  l: { textStyle: 'body.s.medium', minHeight: '400', paddingInline: '150' },
} satisfies Record<string, StyleObject>;

interface TagLook {
  /** A meaning, or one of the colours that services and clients can have. Loud ones are also shown as a tint. */
  variant?: StatusVariant | CustomHue;
  size?: keyof typeof SIZES;
}

/**
 * "positiveLoud" becomes "positive". A hue comes back unchanged in spite of the cast, so
 * `colorsOf` has to check the result against the table.
 */
const statusOf = (variant: string) => variant.replace(/Loud$/, '') as Status;

/**
 * A name that is not in the status table is taken as a hue: "teal" gives the background
 * "custom.teal.100" and the colour "custom.teal.700".
 */
const colorsOf = (variant: StatusVariant | CustomHue): StyleObject =>
  statusOf(variant) in STATUS_COLORS
    ? STATUS_COLORS[statusOf(variant)]
    : { background: `custom.${variant as CustomHue}.100`, color: `custom.${variant as CustomHue}.700` };

const lookOf = lookFrom(({ variant = 'neutral', size = 'm' }: TagLook) =>
  mergeStyles(
    {
      display: 'inline-flex',
      alignItems: 'center',
      gap: '50',
      flexShrink: 0,
      maxWidth: 'fullWidth',
      borderRadius: 'sm',
    },
    SIZES[size],
    colorsOf(variant),
  ),
);

type TagSize = keyof typeof SIZES;
const ICON_SIZES: Record<TagSize, IconSize> = { s: 'xs', m: 's', l: 's' };
const contentColor = (variant: StatusVariant = 'neutral') =>
  STATUS_COLORS[statusOf(variant)].color.split('.')[1];

/** For callers that draw something in the style of a tag. */
export const tagStyle = {
  iconSize: (size: TagSize = 'm') => ICON_SIZES[size],
  iconColor: contentColor,
  // Turns the name of a text style into that of a font: "body.xs.medium" becomes "body-xs-medium".
  // The cast is unchecked, so a new text style in `SIZES` needs a font of the matching name.
  textFont: (size: TagSize = 'm') => SIZES[size].textStyle.replaceAll('.', '-') as FontName,
  textColor: contentColor,
};

function TagIcon({
  icon: ItsIcon,
  size,
  ...rest
}: Omit<IconProps, 'size'> & { icon: DesignIconComponent; size?: TagSize }) {
  return <ItsIcon {...rest} size={tagStyle.iconSize(size)} />;
}
TagIcon.displayName = 'Quorvel.DesignSystem.Tag.Icon';

export type TagProps = HtmlProps<'span', TagLook & { icon?: DesignIconComponent; children?: ReactNode }>;

/** Shows a status in a word. An icon alone needs an `aria-label`. */
export function Tag({ variant, size, icon, children, ...rest }: TagProps) {
  // `size` can be undefined here. `lookOf` and `tagStyle.iconSize` each fill in "m" on their own,
  // so the two defaults must stay the same for the icon to fit the text.
  return (
    <span role={rest['aria-label'] ? 'img' : undefined} {...getHtmlProps(rest, lookOf({ variant, size }))}>
      {icon && <TagIcon icon={icon} size={size} />}
      {keepOrder(children)}
    </span>
  );
}
Tag.displayName = 'Quorvel.DesignSystem.Tag';
Tag.Icon = TagIcon;
