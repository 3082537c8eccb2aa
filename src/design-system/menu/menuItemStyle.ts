/*
 * Holds the look of menu rows in two tables, one by size and one by colour, and turns lookups in
 * them into props for text and icons. The size and colour types are derived from the tables' keys,
 * so a new entry becomes a valid prop value at once.
 */
import type { IconColor, IconSize } from '#src/design-system/icon/Icon.tsx';
import type { FontName } from '#src/design-system/text/textLook.ts';
import type { ForegroundColor } from '#src/design-system/foundations/tokenNames.ts';

/** Values that depend on the screen: for phones and tablets, then from laptops up. */
type Responsive<Value> = readonly [Value, Value];

interface SizeStyle {
  label: Responsive<FontName>;
  description: Responsive<FontName>;
  icon: Responsive<IconSize>;
}

/**
 * `satisfies` checks each entry but keeps the keys m and l for MenuItemSize. A Record annotation
 * would widen that type to plain strings.
 */
const SIZES = {
  m: {
    label: ['body-m-regular', 'body-s-regular'],
    description: ['body-s-regular', 'body-xs-regular'],
    icon: ['l', 'm'],
  },
  l: {
    label: ['body-m-semibold', 'body-s-semibold'],
    description: ['body-s-regular', 'body-s-regular'],
    icon: ['xl', 'l'],
  },
} satisfies Record<string, SizeStyle>;

const COLORS = {
  default: { label: 'neutral', description: 'neutralFaded', icon: 'neutral' },
  accent: { label: 'accent', description: 'neutralFaded', icon: 'accent' },
  danger: { label: 'danger', description: 'neutralFaded', icon: 'danger' },
} satisfies Record<string, { label: ForegroundColor; description: ForegroundColor; icon: IconColor }>;

export type MenuItemSize = keyof typeof SIZES;
export type MenuItemColor = keyof typeof COLORS;

/**
 * The order within a pair matters: the label of size m becomes body-m-regular as `default` and
 * body-s-regular as `laptop`.
 */
const byScreen = <Value>([value, laptop]: Responsive<Value>) => ({ default: value, laptop });

/** Type style, colours and icon of a menu item by its size and colour. */
export const menuItemStyle = {
  labelFont: (size: MenuItemSize) => byScreen<FontName>(SIZES[size].label),
  descriptionFont: (size: MenuItemSize) => byScreen<FontName>(SIZES[size].description),
  iconSize: (size: MenuItemSize) => byScreen<IconSize>(SIZES[size].icon),
  labelColor: (color: MenuItemColor) => COLORS[color].label,
  descriptionColor: (color: MenuItemColor) => COLORS[color].description,
  iconColor: (color: MenuItemColor) => COLORS[color].icon,
};
