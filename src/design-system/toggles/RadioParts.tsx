/*
 * Draws the visible half of a radio row: a round mark and the texts beside it. The flags are
 * joined into the name of one recipe state, which sets the colours and the border width of a
 * single empty span. Hover and press looks depend on the `group` class from `getWrapperProps`, so
 * a mark outside such a wrapper doesn't follow the pointer.
 */
import { css, cx, recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import type { BorderWidthToken, ColorToken } from '#src/design-system/foundations/tokenNames.ts';
import { followingRow } from './rowStates.ts';
import { type ToggleTextProps, ToggleTexts } from './ToggleTexts.tsx';

interface MarkProps {
  isSelected?: boolean;
  isDisabled?: boolean;
  hasError?: boolean;
  focusRingClasses?: string;
  css?: StyleObject;
}

/**
 * The width is passed as a variable because the recipe's base reads `--border-width-var`. A state
 * can so change the thickness without setting the border again.
 */
const ring = (background: ColorToken, borderColor: ColorToken, width: BorderWidthToken): StyleObject => ({
  background,
  borderColor,
  borderWidthVar: width,
});

/**
 * Hovering changes only the colours, while pressing also thickens the ring, from width token 100
 * to 200.
 */
const open = (border: 'neutral' | 'danger'): StyleObject => ({
  ...ring('background.base', `border.${border}`, '100'),
  ...followingRow(
    ring('background.baseHover', `border.${border}Hover`, '100'),
    ring('background.baseActive', `border.${border}Active`, '200'),
  ),
});

/**
 * There is no element for the dot: it is the `background` seen through the middle of the coloured
 * border. `state` is part of a CSS variable's name, so it must be written as there, with hyphens:
 * `selected-error`, not `selectedError`. The border width is animated, so the dot changes size
 * smoothly.
 */
const chosen = (background: ColorToken, borderColor: ColorToken, state: string): StyleObject => ({
  background,
  borderColor,
  borderWidthVar: `[var(--radio-variant-default-state-${state}-primitive-composition-border-width)]`,
  transitionProperty: 'border-width',
  transitionDuration: 'short.s',
  transitionTimingFunction: 'easeOut',
});

const mark = recipe({
  base: {
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'center',
    flex: 'none',
    width: '300',
    height: '300',
    borderWidth: '[var(--border-width-var)]',
    borderStyle: 'solid',
    borderRadius: 'rounded',
  },
  variants: {
    state: {
      open: open('neutral'),
      openError: open('danger'),
      openDisabled: ring('background.disabled', 'border.disabled', '100'),
      selected: chosen('foreground.onAccent', 'background.accent', 'selected'),
      selectedError: chosen('foreground.onLoud', 'background.danger', 'selected-error'),
      selectedDisabled: chosen('background.disabled', 'foreground.disabled', 'selected-disabled'),
    },
  },
});

const layout = recipe({ variants: { size: { default: { display: 'flex', gap: '150' } } } });

interface WrapperOptions {
  size?: 'default';
  addWrapperClass?: boolean;
  css?: StyleObject;
}

/**
 * `group` is added in any case, as the mark needs it to follow the row. The flex layout comes only
 * with `addWrapperClass`, for callers that don't lay out the row themselves.
 */
function getWrapperProps({ size = 'default', addWrapperClass, css: style }: WrapperOptions = {}) {
  return { className: cx('group', addWrapperClass && layout({ size }), style && css(style)) };
}

function Primitive({ isSelected, isDisabled, hasError, focusRingClasses, css: style }: MarkProps) {
  // Must yield a key of the recipe's `state` variants. Selected with an error gives
  // `selectedError`, but if it is disabled too, `selectedDisabled`, because disabled is tested
  // first. With neither flag the ending is empty, which leaves `open` or `selected`.
  const state =
    `${isSelected ? 'selected' : 'open'}${isDisabled ? 'Disabled' : hasError ? 'Error' : ''}` as const;
  return <span className={cx(mark({ state }), style && css(style), focusRingClasses)} />;
}

/**
 * Hands the mark its props by name rather than spreading them, so a row's `css` can't end up on
 * the mark. An `error` text gives the error look even without `hasError`.
 */
function Content(props: Omit<MarkProps, 'css'> & ToggleTextProps & { id?: string }) {
  const { isSelected, isDisabled, focusRingClasses } = props;
  return (
    <>
      <Primitive
        isSelected={isSelected}
        isDisabled={isDisabled}
        focusRingClasses={focusRingClasses}
        hasError={Boolean(props.hasError || props.error)}
      />
      <ToggleTexts {...props} />
    </>
  );
}

/** The parts for rows with a radio. They contain no input and no state. */
export const RadioParts = { getWrapperProps, Primitive, Content };
