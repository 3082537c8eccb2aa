/*
 * Builds the nested value trees of single components, such as layout, logo and radio. Small
 * helpers turn token names into pairs of alias and value through designToken.ts, while sizes
 * without a token stay plain strings such as '296px'. At the end the trees are merged with a
 * shallow spread, so two trees with the same top-level key would not combine: the later one would
 * win. themeVariables.ts walks the merged tree, skips the pairs and writes a CSS variable for each
 * plain value, named after its path of keys.
 */
import type { BorderWidthToken, ColorToken } from '#src/design-system/foundations/tokenNames.ts';
import { borderWidthToken, colorToken, fontToken, radiusToken, spacingToken } from './designToken.ts';
import { MAP_PIN_TOKENS } from './mapPinTokens.ts';
import { THUMBNAIL_TOKENS } from './thumbnailTokens.ts';

const itemSpacing = (step: string) => ({ itemSpacing: spacingToken(step) });

/**
 * The three widths are plain values, so their keys become variable names: m gives
 * "--layout-sub-sidebar-structure-widths-m-width: 296px". Renaming a key on that path renames the
 * variable. The paddings and gaps are tokens and add no variable.
 */
export const LAYOUT_TOKENS = {
  layout: {
    sub: {
      sidebar: {
        structure: {
          widths: { m: { width: '296px' }, ml: { width: '360px' }, l: { width: '444px' } },
          offset: { paddingTop: spacingToken('450') },
        },
      },
    },
    structure: {
      container: {
        columnGap: { none: itemSpacing('0'), m: itemSpacing('400'), xl: itemSpacing('1200') },
        rowGap: { none: itemSpacing('0'), s: itemSpacing('300'), m: itemSpacing('400') },
      },
    },
  },
};

/**
 * Both arguments are spacing steps: dots('75', '50') gives dots of 6px with 4px between them.
 */
const dots = (sizing: string, spacing: string) => ({
  composition: { sizing: spacingToken(sizing), spacing: spacingToken(spacing) },
});
const dot = (color: ColorToken) => ({ dot: { backgroundColor: colorToken(color) } });

export const LOADING_DOTS_TOKENS = {
  loadingDots: {
    size: { m: dots('75', '50'), l: dots('100', '75') },
    variant: {
      default: dot('foreground.neutral'),
      onPrimary: dot('foreground.onPrimary'),
      onLoud: dot('foreground.onLoud'),
      onAccent: dot('foreground.onAccent'),
    },
  },
};

const height = (step: string) => ({ composition: { height: spacingToken(step) } });

export const LOGO_TOKENS = {
  logo: {
    size: {
      horizontal: {
        xl: height('400'),
        l: height('350'),
        m: height('300'),
        s: height('250'),
        xs: height('200'),
      },
    },
  },
};

/**
 * Both variants share the same track colour, and the argument changes just the filled part.
 */
const progress = (bar: ColorToken) => ({
  container: { backgroundColor: colorToken('background.neutralFaded') },
  bar: { backgroundColor: colorToken(bar) },
});
/**
 * Used for the track and for the bar inside it, so that both stay 4px high with the same round
 * ends.
 */
const barShape = { height: spacingToken('50'), borderRadius: radiusToken('rounded') };

export const PROGRESS_BAR_MULTISTEP_TOKENS = {
  progressBarMultistep: {
    structure: { default: { layout: { ...itemSpacing('100'), ...barShape }, bar: barShape } },
    variant: { neutral: progress('foreground.neutral'), accent: progress('foreground.accent') },
  },
};

export const TEXT_HIGHLIGHT_TOKENS = {
  textHighlight: {
    color: { faded: { background: colorToken('background.accentFaded') } },
    structure: { box: { layout: { borderRadius: radiusToken('xs') } } },
  },
};

/**
 * "7px" is not a border width token, so it is kept as a plain string and gets a variable of its
 * own, while "100" becomes the token for 1px. Without a label or description colour the key is
 * left out altogether, because spreading undefined adds nothing. Hover and active therefore have
 * no label entry, and error has a label but no description.
 */
const radio = (
  background: ColorToken,
  border: ColorToken,
  width: BorderWidthToken | '7px',
  label?: ColorToken,
  description?: ColorToken,
) => ({
  primitive: {
    background: colorToken(background),
    border: colorToken(border),
    composition: { borderWidth: width === '7px' ? width : borderWidthToken(width) },
  },
  ...(label && { label: { textColor: colorToken(label) } }),
  ...(description && { description: { textColor: colorToken(description) } }),
});
/**
 * Without "as const" these would widen to string and no longer fit the ColorToken parameters of
 * radio.
 */
const [INK, FADED, PALE] = ['foreground.neutral', 'foreground.neutralFaded', 'foreground.disabled'] as const;

export const RADIO_TOKENS = {
  radio: {
    size: {
      default: {
        contentWrapper: { composition: { verticalPadding: spacingToken('25') } },
        container: { composition: itemSpacing('150') },
        labelWrapper: { composition: { typography: fontToken('body.s.regular') } },
        primitive: { composition: { sizing: spacingToken('300'), borderRadius: radiusToken('rounded') } },
        description: { composition: { typography: fontToken('body.xs.regular') } },
      },
    },
    variant: {
      default: {
        // A selected radio is drawn by its border: 7 px of colour around a white centre.
        state: {
          enabled: radio('background.base', 'border.neutral', '100', INK, FADED),
          hover: radio('background.baseHover', 'border.neutralHover', '100'),
          active: radio('background.baseActive', 'border.neutralActive', '200'),
          disabled: radio('background.disabled', 'border.disabled', '100', PALE, PALE),
          error: radio('background.base', 'border.danger', '100', INK),
          errorHover: radio('background.baseHover', 'border.dangerHover', '100'),
          errorActive: radio('background.baseActive', 'border.dangerActive', '200'),
          selected: radio('foreground.onAccent', 'background.accent', '7px', INK, FADED),
          selectedDisabled: radio('background.disabled', 'border.disabled', '7px', PALE, PALE),
          selectedError: radio('foreground.onLoud', 'background.danger', '7px', INK, FADED),
        },
      },
    },
  },
};

/** The token trees with values of their own, which the token stylesheet provides as variables. */
export const COMPONENT_TOKENS = {
  ...LAYOUT_TOKENS,
  ...LOADING_DOTS_TOKENS,
  ...LOGO_TOKENS,
  ...MAP_PIN_TOKENS,
  ...THUMBNAIL_TOKENS,
  ...PROGRESS_BAR_MULTISTEP_TOKENS,
  ...TEXT_HIGHLIGHT_TOKENS,
  ...RADIO_TOKENS,
};
