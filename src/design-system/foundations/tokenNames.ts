/**
 * Lists the token names that style objects accept, so that a misspelt token fails the type check.
 * These are types only: css.ts picks a token group by property, and tokenValues.ts turns the name
 * into a variable or a length. Dots and capitals become hyphens on the way, so
 * "border.neutralFaded" reads --color-border-neutral-faded, and each name needs a variable of that
 * form.
 */
type Digits = `${number}`;
/**
 * Adds the interactive states: 'accentFaded' also allows 'accentFadedHover' and
 * 'accentFadedActive'.
 */
type States<Name extends string> = Name | `${Name}Hover` | `${Name}Active`;
type Shade = '100' | '200' | '300' | '400' | '500' | '600';
type Role = 'positive' | 'danger' | 'warning' | 'accent';
type HueWithForegrounds = 'blue' | 'green' | 'neutral' | 'orange' | 'pink' | 'purple' | 'turquoise';

export type CustomHue =
  | 'blue'
  | 'darkBlue'
  | 'jordyBlue'
  | 'indigo'
  | 'lavender'
  | 'purple'
  | 'wisteria'
  | 'pink'
  | 'coral'
  | 'red'
  | 'bloodOrange'
  | 'orange'
  | 'amber'
  | 'yellow'
  | 'lime'
  | 'green'
  | 'teal'
  | 'cyan'
  | 'lightGrey'
  | 'darkGrey';

export type Treasure =
  | 'gold'
  | 'silver'
  | 'bronze'
  | 'amethyst'
  | 'diamond'
  | 'ruby'
  | 'emerald'
  | 'sapphire'
  | 'rhodonite';

export type ForegroundColor =
  | States<'accent' | 'danger'>
  | 'neutral'
  | 'neutralFaded'
  | 'positive'
  | 'warning'
  | 'disabled'
  | 'ghost'
  | 'onLoud'
  | 'onAccent'
  | 'onPrimary'
  | 'info'
  | 'transparent';

type BackgroundColor =
  | States<
      | 'neutral'
      | 'neutralFaded'
      | Role
      | `${Role}Faded`
      | 'page'
      | 'pageFaded'
      | 'base'
      | 'elevated'
      | 'primary'
      | 'transparent'
      | 'onLoud'
    >
  | 'disabled'
  | 'info'
  | 'infoFaded'
  | 'overlay'
  | 'overlayOnImage'
  | 'overlayInPage'
  | 'glass'
  | `shade-${Shade}`
  | `shade-on-primary-${Shade}`;

type BorderColor =
  | States<'neutral' | 'neutralFaded' | 'danger' | 'warning' | 'accent' | `${Role}Faded`>
  | 'positive'
  | 'disabled'
  | 'primary'
  | 'info'
  | 'infoFaded'
  | 'transparent'
  | 'glass';

/**
 * Every name contains a dot, by which tokenValues.ts tells a token from a plain colour such as
 * "transparent".
 */
export type ColorToken =
  | `foreground.${ForegroundColor}`
  | `background.${BackgroundColor}`
  | `border.${BorderColor}`
  | 'static.black'
  | `${HueWithForegrounds}.${'rich' | 'soft' | 'deep'}.foreground`
  | `custom.${CustomHue}.${'50' | '100' | '700' | 'default' | 'punch'}`
  | `treasure.${Treasure}.${'background' | 'foreground' | 'gradient-shade' | 'gradient-tint'}`;

/** A whole number as a length, where 100 means 8 px: "150" is 12px, "-100" is -8px. */
export type SpacingToken = Digits;

type Weight = 'regular' | 'medium' | 'semibold';
type TextSize = 'l' | 'ml' | 'm' | 's' | 'xs' | '2xs';
/**
 * The first word matters beyond the variable name: css.ts gives header and display type a tighter
 * letter spacing.
 */
export type FontToken =
  | `display.${'xl' | 'l' | 'm' | 's'}.bold`
  | `header.${'4xl' | '3xl' | '2xl' | 'xl'}.bold`
  | `header.${'lm' | 'l' | 'm' | 's' | 'xs'}.semibold`
  | `body.${TextSize}.${Weight}`
  | `link.${TextSize}.medium`;

/**
 * Here 'none' is a token and becomes var(--border-radius-none), whereas in other groups it is the
 * CSS keyword.
 */
export type RadiusToken = 'none' | 'xs' | 's' | 'sm' | 'm' | 'l' | 'xl' | 'rounded';
/**
 * Unlike spacing, these are not computed: '100' becomes var(--border-width-100).
 */
export type BorderWidthToken = '0' | '100' | '200' | '300' | '400';
export type ElevationToken =
  | 'base'
  | 'elevated'
  | 'clipping'
  | 'clipping-bottom'
  | 'drawer'
  | 'card'
  | 'on-map'
  | 'glass';
export type DurationToken = `${'short' | 'medium' | 'long'}.${'s' | 'm' | 'l'}`;
/**
 * A new easing must also be added to the pattern in tokenValues.ts, or its name is written out
 * unresolved.
 */
export type EasingToken = 'linear' | 'easeIn' | 'easeOut' | 'easeInOut' | 'gentle';
export type OpacityToken = 'transparent' | 'hover' | 'active' | 'subtle' | 'tint' | 'disabled' | 'visible';
export type AspectRatioToken =
  | '16x9'
  | '16x10'
  | '3x2'
  | '4x3'
  | '5x4'
  | '7x5'
  | '8x3'
  | '1x1'
  | '9x16'
  | '10x16'
  | '2x3'
  | '3x4'
  | '4x5';
