/*
 * Holds the styles of the upload zone, from its outer column down to the file input and the
 * actions. The zone and its inner area both have a state: the zone answers with its border, the
 * inner area with its background. The input is stretched invisibly over its positioned ancestor,
 * so clicks and drops reach the native control, and the actions have to be positioned to lie above
 * it.
 */
import { css, recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { FOCUS_RING } from '#src/design-system/toggles/rowStates.ts';

export const FILE_UPLOADER_ICON_TOKENS = {
  size: { xl: 'structure-2xl', m: 'structure-2xl' },
  color: 'foreground-neutral',
};

export const rootLook = recipe({
  base: { display: 'flex', flexDirection: 'column', gap: '100' },
  variants: { isDisabled: { true: { pointerEvents: 'none', opacity: 'disabled' } } },
});

/**
 * The inset shadow has the width and colour of the border, so the line looks twice as thick while
 * the box keeps its size and nothing inside it shifts.
 */
const FIRM: StyleObject = {
  borderColor: 'border.neutralActive',
  boxShadow: '[inset 0 0 0 {borderWidths.100} {colors.border.neutralActive}]',
};

/**
 * At rest the border is transparent rather than absent, so colouring it moves nothing. The zone
 * draws the focus ring on behalf of the input, which has the focus but can't be seen.
 */
export const zoneLook = recipe({
  base: {
    position: 'relative',
    isolation: 'isolate',
    display: 'flex',
    flexDirection: 'column',
    borderWidth: '100',
    borderStyle: 'solid',
    borderColor: 'transparent',
    borderRadius: 'l',
    cursor: 'pointer',
    transitionProperty: 'border-color, background-color, box-shadow',
    transitionDuration: 'short.s',
    transitionTimingFunction: 'easeInOut',
    '&:has(input[type=file]:focus-visible)': FOCUS_RING,
  },
  variants: {
    state: {
      resting: { _hoverActive: FIRM },
      draggedOver: FIRM,
      failed: { borderColor: 'border.danger' },
      loading: {},
    },
  },
});

/**
 * The resting backgrounds follow the hover and press of the surrounding group-wrapper, so pointing
 * at its edge counts too. The states are not the same set as the zone's: "awaiting" exists only
 * here and "failed" only there, so a caller has to choose each one separately.
 */
export const innerLook = recipe({
  base: {
    ...tintedGround,
    display: 'flex',
    flexDirection: 'column',
    justifyContent: 'center',
    flexGrow: 1,
    margin: '100',
    padding: '200',
    borderRadius: 'm',
    background: 'background.pageFaded',
  },
  variants: {
    size: { xl: { gap: '300' }, m: { gap: '200' } },
    state: {
      resting: {
        _supportHover: { '.group-wrapper:hover &': { background: 'background.transparentHover' } },
        '.group-wrapper:hover:active &': { background: 'background.transparentActive' },
      },
      awaiting: { background: 'background.transparentHover' },
      draggedOver: { background: 'background.transparentActive' },
      loading: {},
    },
  },
});

export const contentLook = recipe({
  base: { display: 'flex', alignItems: 'center', gap: '300' },
  variants: {
    size: {
      xl: { flexDirection: 'column', justifyContent: 'center' },
      m: { justifyContent: 'space-between' },
    },
  },
});

/**
 * The doubled && raises the specificity, so that start alignment beats the centring which the
 * title and description set themselves. The zero minimum width lets the column become narrower
 * than its content in a flex row.
 */
export const textsLook = recipe({
  base: { display: 'flex', flexDirection: 'column', minWidth: '0' },
  variants: {
    // Centred text that wraps would no longer start at the column's edge.
    size: {
      xl: { alignItems: 'center', gap: '150' },
      m: { alignItems: 'flex-start', '&& > *': { textAlign: 'start' } },
    },
  },
});

/**
 * The button inside a file input has a cursor of its own, so it must inherit as well for the
 * pointer to look the same over the whole area.
 */
export const inputLook = css({
  position: 'absolute',
  inset: '0',
  display: 'block',
  width: 'fullWidth',
  height: 'fullHeight',
  opacity: 'transparent',
  cursor: 'inherit',
  '&::file-selector-button': { cursor: 'inherit' },
});

/** Above the input, but without intercepting a drop. */
export const actionLook = recipe({
  base: { position: 'relative', display: 'flex', flexShrink: 0 },
  variants: { isDraggedOver: { true: { pointerEvents: 'none' } } },
});
