/*
 * Defines the values a banner's options can take and the styles that belong to them. The option
 * types are derived from `BANNER_OPTIONS`, and `BANNER_GROUNDS` is keyed by the colour type, so a
 * colour added to the options doesn't compile until it has a ground. `bannerLooks` has classes for
 * the frame and its parts, and tables keyed by the other option values. Its selectors depend on
 * the banner's markup: the picture must be a direct child with `data-picture`, and the title and
 * description are found by the endings of their `data-qa`.
 */
import type { StyleObject } from '#src/design-system/foundations/css.ts';
import type { GradientName } from '#src/design-system/illustrations/gradients.ts';
import { DIVIDING_LINE, groundClassNames } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { classOf, classTable } from '#src/shared-ui/legacy-layout/classTable.ts';

/**
 * `as const` keeps each value as a literal type. Without it they would widen to `string`, and the
 * records keyed by `BannerOption` would no longer be checked for missing entries.
 */
export const BANNER_OPTIONS = {
  COLOR_VARIANT: {
    DARK: 'dark',
    GREY_LIGHT_100: 'grey-light-100',
    BLUE: 'blue',
    YELLOW: 'yellow',
    BLUE_GRADIENT: 'bluegradient',
    BLUE_PURPLE_GRADIENT: 'blue-purple-gradient',
    BLUE_GREEN_GRADIENT: 'blue-green-gradient',
    BLUE_GREEN_WHITE_GRADIENT: 'blue-green-white-gradient',
    BLUE_GRADIENT_BOTTOM: 'bluegradientbottom',
    WHITE: 'white',
  },
  VERTICAL_MARGIN: { NONE: 'none', DEFAULT: 'default', LARGE: 'large' },
  HORIZONTAL_MARGIN: { NONE: 'none', AUTO: 'auto' },
  IMAGE_VARIANT: {
    FULL_HEIGHT: 'full-height',
    SINGLE_PHONE: 'single-phone',
    SINGLE_PHONE_WIZARD: 'single-phone-wizard',
    TOP_IMAGE: 'top-image',
    BOTTOM_IMAGE: 'bottom-image',
    QUORVEL_PAY: 'quorvel-pay',
    COINS: 'coins',
    PHONE_PREVIEW: 'phone-preview',
    NONE: '',
  },
  ACTION_STYLE: { DEFAULT: 'default', LINK: 'link' },
  ACTION_COLOR_VARIANT: { LIGHT: 'light', DARK: 'dark' },
  BANNER_STYLE: { DEFAULT: 'default', INTEGRATED: 'integrated', COMPACT_DESKTOP: 'compact-desktop' },
} as const;

type Options = typeof BANNER_OPTIONS;
/**
 * The union of one set's values, not of its keys: `BannerOption<'ACTION_STYLE'>` is `'default' |
 * 'link'`.
 */
export type BannerOption<Set extends keyof Options> = Options[Set][keyof Options[Set]];

/** A plain background follows the theme, and so does its text. The coloured ones have white text in every theme. */
export const BANNER_GROUNDS: Record<
  BannerOption<'COLOR_VARIANT'>,
  { isLoud?: true; gradient?: GradientName; className?: string }
> = {
  dark: {
    isLoud: true,
    className: classOf({
      background: 'background.primary',
      boxShadow: '[inset 0 0 0 1px rgb(255 255 255 / 0.16)]',
    }),
  },
  'grey-light-100': { className: groundClassNames['grey-light-100'] },
  blue: { className: groundClassNames.blue },
  yellow: { className: groundClassNames.yellow },
  white: { className: groundClassNames.white },
  bluegradient: { isLoud: true, gradient: 'blueRich' },
  'blue-purple-gradient': { isLoud: true, gradient: 'purpleRich' },
  'blue-green-gradient': { isLoud: true, gradient: 'oceanGarden' },
  'blue-green-white-gradient': { isLoud: true, gradient: 'turquoiseRich' },
  bluegradientbottom: { isLoud: true, gradient: 'blueDeep' },
};

/**
 * Matches direct children only, so a picture nested deeper in the banner's content keeps its own
 * layout.
 */
const PICTURE = '& > [data-picture]';

/** On a wide screen, the picture is at the end, clear of the text and the close button. */
const atSide = (width: number, picture: StyleObject): StyleObject => ({
  tablet: {
    '&&:has(> [data-picture])': { paddingInlineEnd: `[calc(min(30%, ${width}px) + 80px)]` },
    [PICTURE]: {
      position: 'absolute',
      insetInlineEnd: '700',
      margin: '0',
      width: `[min(30%, ${width}px)]`,
      maxHeight: 'none',
      ...picture,
    },
  },
});
/**
 * Stands on the banner's bottom edge and leaves 24px free above: in a banner 200px high, the
 * picture is 176px high. What doesn't fit is cropped from the bottom, because `cover` is aligned
 * to the top.
 */
const RISING: StyleObject = {
  bottom: '0',
  height: '[calc(100% - 24px)]',
  objectFit: 'cover',
  objectPosition: 'top',
};
/**
 * Leaves 48px of the height free and doesn't set `objectFit`, so the `contain` of the `picture`
 * class can still show the image whole.
 */
const CENTRED: StyleObject = { top: '300', height: '[calc(100% - 48px)]', objectPosition: 'center' };

/**
 * Repeating `&` raises a rule's specificity, so the order of the stylesheet doesn't decide. `&&&`
 * in `compact-desktop` beats the frame's `&&` padding, but only for the block direction, which
 * leaves the inline space reserved by `atSide` intact. In a 600px wide banner that fills its
 * container, `single-phone` gets min(180px, 160px) = 160px, and the text keeps 240px clear.
 */
export const bannerLooks = {
  frame: classOf({
    '&&': { alignItems: 'flex-start', gap: '50', padding: '300' },
    width: 'fullWidth',
    overflowWrap: 'anywhere',
  }),
  roomForClose: classOf({
    '& > :is([data-qa$=-title], [data-qa$=-description])': { paddingInlineEnd: '400' },
  }),
  border: classOf({ border: DIVIDING_LINE }),
  picture: classOf({
    maxWidth: 'fullWidth',
    maxHeight: '[120px]',
    marginBlockEnd: '150',
    objectFit: 'contain',
  }),
  marginTop: classTable({ default: { marginBlockStart: '300' } }),
  marginBottom: classTable({ default: { marginBlockEnd: '300' } }),
  marginSide: classTable({ auto: { marginInline: 'auto' } }),
  bannerStyle: classTable({
    integrated: { '&&': { borderRadius: 'none' } },
    'compact-desktop': {
      tablet: {
        '&&&': { paddingBlock: '200' },
        '& > [data-qa$=-title]': { textStyle: 'header.xs.semibold' },
      },
    },
  }),
  imageVariant: classTable({
    'full-height': atSide(280, { top: '0', height: 'fullHeight', objectFit: 'cover' }),
    'single-phone': atSide(160, RISING),
    'single-phone-wizard': atSide(200, RISING),
    'phone-preview': atSide(240, RISING),
    'quorvel-pay': atSide(200, CENTRED),
    coins: atSide(120, CENTRED),
    'top-image': { [PICTURE]: { alignSelf: 'center' } },
    'bottom-image': { [PICTURE]: { alignSelf: 'center', marginBlock: '[16px -24px]' } },
  }),
};
