/*
 * Styles a round control that shows a plus until it is checked and a check mark afterwards.
 * `getPrimitiveProps` merges the fixed circle with colours chosen from the checked and disabled
 * flags, and `Primitive` lays both icons over each other inside it. The caller must give the same
 * `isChecked` to both, or the circle and its icon disagree.
 */
import { CheckBoldIcon } from '#src/design-icons/CheckBoldIcon.tsx';
import { CompCheckboxPlusIcon } from '#src/design-icons/CompCheckboxPlusIcon.tsx';
import { css, mergeStyles, type StyleObject } from '#src/design-system/foundations/css.ts';
import { followingRow } from './rowStates.ts';

const CIRCLE: StyleObject = {
  position: 'relative',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  flexShrink: 0,
  width: '450',
  height: '450',
  borderWidth: '100',
  borderStyle: 'solid',
  borderRadius: 'rounded',
  transitionProperty: 'background-color, color',
  transitionDuration: 'short.m',
  transitionTimingFunction: 'easeInOut',
};

/**
 * The ending of a token name. `plain('')` gives `background.base` and `plain('Hover')` gives
 * `background.baseHover`.
 */
type Step = '' | 'Hover' | 'Active';
const plain = (step: Step): StyleObject => ({
  background: `background.base${step}`,
  borderColor: `border.neutralFaded${step}`,
});
/**
 * The border takes the token of the ground, so a checked circle looks like one solid disc without
 * changing its size.
 */
const accent = (step: Step): StyleObject => ({
  background: `background.accent${step}`,
  borderColor: `background.accent${step}`,
});

// In a row, the input covers the circle, so the circle also reacts to its row.
const pressable = (colors: typeof plain): StyleObject => ({
  ...colors(''),
  _hover: colors('Hover'),
  _hoverActive: colors('Active'),
  ...followingRow(colors('Hover'), colors('Active')),
});

function stateStyle(isChecked?: boolean, isDisabled?: boolean): StyleObject {
  const boxShadow = isChecked ? 'none' : 'base';
  // Returns before `pressable` is applied, so a disabled circle has no looks for hover or press.
  // `background` stands after the spread because it must replace the one from `plain('')` when the
  // circle is checked.
  if (isDisabled) {
    const background = isChecked ? 'background.disabled' : 'background.base';
    return { ...plain(''), background, boxShadow, color: 'foreground.disabled', pointerEvents: 'none' };
  }
  return {
    ...pressable(isChecked ? accent : plain),
    boxShadow,
    color: isChecked ? 'foreground.onAccent' : 'foreground.neutral',
  };
}

const getWrapperProps = ({ css: style }: { css?: StyleObject } = {}) => ({
  className: css({ cursor: 'pointer' }, style),
});

/**
 * `className` includes the caller's `css`, but the returned `css` is only the circle's own style,
 * for use where a style object is needed instead of a class.
 */
function getPrimitiveProps(control: { isChecked?: boolean; isDisabled?: boolean; css?: StyleObject }) {
  const own = mergeStyles(CIRCLE, stateStyle(control.isChecked, control.isDisabled));
  return { className: css(own, control.css), css: own };
}

/**
 * The absolute position takes both icons out of the flow, so they share one spot. `CIRCLE` is
 * `relative` to be the box they are placed in.
 */
const FADING: StyleObject = {
  position: 'absolute',
  transitionProperty: 'opacity',
  transitionDuration: 'short.m',
  transitionTimingFunction: 'linear',
};
const shown = css(FADING, { opacity: 'visible' });
const hidden = css(FADING, { opacity: 'transparent' });

/**
 * Both icons stay mounted and swap their opacity. Rendering only the current one would leave
 * nothing to fade out.
 */
const Primitive = ({ isChecked }: { isChecked?: boolean }) => (
  <>
    <CheckBoldIcon size="s" className={isChecked ? shown : hidden} />
    <CompCheckboxPlusIcon size="s" className={isChecked ? hidden : shown} />
  </>
);

/** The circle whose plus fades into a check mark. `Primitive` is its inside; the caller provides the circle itself. */
export const CumulativeParts = { getWrapperProps, getPrimitiveProps, Primitive };
