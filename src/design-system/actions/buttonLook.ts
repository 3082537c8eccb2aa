import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { responsiveStyle } from '#src/design-system/conventions/responsiveStyle.ts';
import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import { mergeStyles, type StyleObject } from '#src/design-system/foundations/css.ts';
import type { ForegroundColor } from '#src/design-system/foundations/tokenNames.ts';
import type { ButtonSize } from './buttonSizes.ts';

type Ground =
  | 'primary'
  | 'base'
  | 'transparent'
  | 'neutralFaded'
  | 'onLoud'
  | 'danger'
  | 'accent'
  | 'accentFaded';

export type ButtonVariant =
  | 'primary'
  | 'secondary'
  | 'tertiary'
  | 'onLoudSecondary'
  | 'destructive'
  | 'primaryFilled'
  | 'tertiaryFilled'
  | 'accentOutlined'
  | 'accentFilled';

/** A background that gets one step stronger on hover and another when pressed. */
const on = (ground: Ground, color: ForegroundColor, border?: 'neutral' | 'accent'): StyleObject => ({
  color: `foreground.${color}`,
  background: `background.${ground}`,
  borderColor: border ? `border.${border}` : 'transparent',
  _hover: {
    background: `background.${ground}Hover`,
    ...(border && { borderColor: `border.${border}Hover` }),
  },
  _active: {
    background: `background.${ground}Active`,
    ...(border && { borderColor: `border.${border}Active` }),
  },
});

const COLORS: Record<ButtonVariant, StyleObject> = {
  primary: on('primary', 'onPrimary'),
  secondary: on('base', 'neutral', 'neutral'),
  tertiary: on('transparent', 'neutral'),
  onLoudSecondary: on('onLoud', 'onLoud'),
  destructive: on('danger', 'onLoud'),
  primaryFilled: mergeStyles(on('primary', 'onPrimary'), { background: 'background.primaryActive' }),
  // Stands out on every background, so it also marks a selected button of a floating bar.
  tertiaryFilled: {
    ...on('transparent', 'neutral'),
    background: 'background.shade-200',
    _hover: { background: 'background.shade-300' },
  },
  // The text darkens with the background, or it would be too faint.
  accentOutlined: mergeStyles(on('accentFaded', 'accent', 'accent'), {
    _hover: { color: 'foreground.accentHover' },
    _active: { color: 'foreground.accentActive' },
  }),
  accentFilled: on('accent', 'onAccent'),
};

/** `small` is the same button in its compact or collapsed form. */
const SIZES = {
  s: { height: '400', small: '300', padding: ['25', '150'], gap: '75', textStyle: 'body.xs.semibold' },
  m: { height: '500', small: '400', padding: ['50', '200'], gap: '100', textStyle: 'body.s.semibold' },
  l: { height: '600', small: '500', padding: ['75', '250'], gap: '100', textStyle: 'body.m.semibold' },
} as const;

export interface ButtonLook {
  size?: ResponsiveValue<ButtonSize>;
  /** "pill" has round ends, "circle" is every other button. */
  shape?: 'pill' | 'circle';
  variant?: ButtonVariant;
  /** The variant of the button while it is selected. */
  selectedVariant?: ButtonVariant;
  isSelected?: boolean;
  isLabelHidden?: boolean;
  /** Takes the full width. */
  isFull?: boolean;
  isDisabled?: boolean;
  /** Less padding; only for buttons without a background. */
  isCompact?: boolean;
  /** Smaller, for a header that has shrunk. */
  isCollapsed?: boolean;
  /** Keeps its size when pressed. */
  disableScaling?: boolean;
}

/** Buttons that look the same share a class, so the options are reduced to those that matter. */
const toRecipe = ({
  size = 'm',
  shape = 'circle',
  variant = 'primary',
  selectedVariant = 'accentOutlined',
  isSelected = false,
  isLabelHidden = false,
  isFull = false,
  isDisabled = false,
  isCompact = false,
  isCollapsed = false,
  disableScaling = false,
}: ButtonLook) => ({
  size,
  isPill: shape === 'pill',
  color: isSelected ? selectedVariant : variant,
  isCompact: isCompact && (variant === 'tertiary' || variant === 'onLoudSecondary'),
  isFull,
  isCollapsed: isCollapsed && !isLabelHidden,
  isIconOnly: isLabelHidden && shape !== 'pill',
  isDisabled,
  isSteady: disableScaling || isFull || isDisabled,
});

type Recipe = ReturnType<typeof toRecipe>;

function sizeStyle(size: ButtonSize, { isIconOnly, isCompact, isCollapsed }: Recipe): StyleObject {
  const { height, small, padding, gap, textStyle } = SIZES[size];
  const [paddingBlock, paddingInline] = padding;
  const minHeight = isCompact || isCollapsed ? small : height;
  return {
    textStyle,
    minHeight,
    gap,
    paddingBlock,
    ...(isIconOnly ? { width: minHeight } : { paddingInline: isCompact ? '100' : paddingInline }),
  };
}

const BASE: StyleObject = {
  position: 'relative',
  display: 'inline-flex',
  alignItems: 'center',
  justifyContent: 'center',
  flexShrink: 0,
  // Long words in other languages wrap inside the button instead of making it overflow.
  maxWidth: 'fullWidth',
  borderWidth: '100',
  borderStyle: 'solid',
  borderRadius: 'm',
  textAlign: 'center',
  userSelect: 'none',
  transitionProperty: 'background-color, border-color, color, scale',
  transitionDuration: 'short.s',
  // Touch targets are at least 40 px.
  '@media (pointer: coarse)': {
    _before: { content: '""', position: 'absolute', inset: '[min(0px, (100% - 40px) / 2)]' },
  },
};

const lookOf = lookFrom((recipe: Recipe) => {
  const { _hover, _active, ...resting } = COLORS[recipe.color];
  return mergeStyles(
    BASE,
    responsiveStyle(recipe.size, (size) => sizeStyle(size, recipe)),
    recipe.isPill && { borderRadius: 'rounded' },
    recipe.isFull && { width: 'fullWidth' },
    resting,
    recipe.isDisabled ? { opacity: 'disabled', cursor: 'default' } : { _hover, _active },
    !recipe.isSteady && { _active: { scale: '0.97' } },
  );
});

/** The class that makes an element look like a button. */
export const buttonLook = (look: ButtonLook) => lookOf(toRecipe(look));
