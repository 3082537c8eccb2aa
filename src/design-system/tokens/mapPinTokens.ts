/*
 * Describes map pins and their collapsed form by state and by size. Colours and type styles are
 * tokens, while sizes between the spacing steps are plain strings that end up as CSS variables.
 */
import type { ColorToken } from '#src/design-system/foundations/tokenNames.ts';
import { borderWidthToken, colorToken, fontToken, spacingToken } from './designToken.ts';

/**
 * Because it has an "alias" key, the variable writer treats the shadow as a named token and does
 * not descend into x, y and blur.
 */
const dropShadow = {
  alias: 'onMap',
  value: { x: '0', y: '1px', blur: '3px', spread: '0', color: '#1313133d', type: 'dropShadow' },
};

/**
 * Border and shadow are the same in each state; the selected pin adds a plain scale of 1.33 on
 * top.
 */
const state = (background: ColorToken, text: ColorToken) => ({
  backgroundColor: colorToken(background),
  color: colorToken(text),
  borderColor: colorToken('background.shade-400'),
  dropShadow,
});

const small = fontToken('body.xs.semibold');
const large = fontToken('body.s.semibold');

/**
 * 42px would be spacing step 525, which the scale lacks, so it is written out. The large cluster
 * is 1.2 times the medium one: 48px becomes 57.6px and the inner 24px becomes 28.8px.
 */
export const MAP_PIN_TOKENS = {
  collapsedIndicator: {
    state: { default: { borderColor: colorToken('foreground.onPrimary') } },
    size: {
      m: { width: spacingToken('100'), height: spacingToken('100'), borderWidth: borderWidthToken('200') },
      l: { width: spacingToken('250'), height: spacingToken('150') },
    },
  },
  mapPin: {
    state: {
      default: state('background.primary', 'foreground.onPrimary'),
      visited: state('background.neutralFadedHover', 'foreground.neutral'),
      selected: { ...state('background.primary', 'foreground.onPrimary'), scale: 1.33 },
    },
    size: {
      m: {
        variant: {
          default: {
            typography: small,
            width: spacingToken('450'),
            height: '30.1px',
            iconSize: spacingToken('200'),
          },
          cluster: {
            typography: small,
            width: spacingToken('600'),
            height: spacingToken('600'),
            innerSizing: spacingToken('300'),
          },
        },
      },
      l: {
        variant: {
          default: { typography: large, width: '42px', height: spacingToken('450'), iconSize: '18px' },
          cluster: { typography: large, width: '57.6px', height: '57.6px', innerSizing: '28.8px' },
        },
      },
    },
  },
};
