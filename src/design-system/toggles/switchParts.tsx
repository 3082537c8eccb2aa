/*
 * Draws the visible half of a switch row: the texts, then a track whose knob is a pseudo-element.
 * The texts come first in the document for each position, and flex direction alone decides on
 * which side the track appears. The track's colours follow the row through its `group` class,
 * unless the switch is disabled.
 */
import { css, cx, mergeStyles, recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { followingRow } from './rowStates.ts';
import { type ToggleTextProps, ToggleTexts } from './ToggleTexts.tsx';

/** "responsive" is after its label on a phone and before it from tablets up. */
export type SwitchPosition = 'responsive' | 'left' | 'right';

/**
 * The track comes second in the document, so a plain row puts it after the texts, and
 * `space-between` pushes it to the far edge.
 */
const AFTER: StyleObject = { flexDirection: 'row', justifyContent: 'space-between' };
/**
 * Reversing the row puts the track first without changing the reading order. In a reversed row
 * `flex-end` is the side where a line of text begins, so both parts sit together there.
 */
const BEFORE: StyleObject = { flexDirection: 'row-reverse', justifyContent: 'flex-end' };
/**
 * The tablet style has to set both properties that `AFTER` sets, or half of the phone layout would
 * remain.
 */
const POSITIONS = { right: AFTER, left: BEFORE, responsive: { ...AFTER, tablet: BEFORE } };

/**
 * The style is returned apart from the class, so that the caller can merge its own into it. When
 * disabled, the row ignores the pointer altogether.
 */
export const getSwitchWrapperProps = ({
  switchPosition = 'responsive',
  isDisabled,
}: {
  switchPosition?: SwitchPosition;
  isDisabled?: boolean;
}) => ({
  className: 'group',
  css: mergeStyles(
    { display: 'flex', gap: '150' },
    POSITIONS[switchPosition],
    isDisabled && { cursor: 'default', pointerEvents: 'none' },
  ),
});

/**
 * The knob has no height of its own: its upper and lower borders of 10px make it 20px tall. It
 * slides because selecting gives it a start margin, and the margin is animated. The colours for
 * hover and press require `isDisabled: false`, so a disabled track doesn't react; the defaults
 * make a missing flag count as false there.
 */
const track = recipe({
  base: {
    display: 'block',
    flex: 'none',
    width: '500',
    height: '300',
    // The transparent borders are visible with forced colours.
    border: '2px solid transparent',
    borderRadius: 'rounded',
    transitionProperty: 'background-color',
    transitionDuration: 'short.m',
    _after: {
      content: '""',
      display: 'block',
      border: '10px solid white',
      width: '250',
      borderRadius: 'rounded',
      boxShadow: 'on-map',
      transitionProperty: 'margin',
      transitionDuration: 'short.m',
      transitionTimingFunction: 'easeOut',
    },
  },
  variants: {
    isSelected: {
      true: { background: 'background.accent', _after: { marginInlineStart: '200' } },
      false: { background: 'border.neutralActive' },
    },
    isDisabled: { true: { opacity: 'disabled' }, false: {} },
  },
  compoundVariants: [
    {
      isSelected: true,
      isDisabled: false,
      css: followingRow({ background: 'background.accentHover' }, { background: 'background.accentActive' }),
    },
    {
      isSelected: false,
      isDisabled: false,
      css: followingRow({ background: 'foreground.neutralFaded' }, { background: 'foreground.neutralFaded' }),
    },
  ],
  defaultVariants: { isSelected: false, isDisabled: false },
});

interface KnobProps {
  isSelected?: boolean;
  isDisabled?: boolean;
  focusRingCss?: StyleObject;
}

const Primitive = ({ isSelected, isDisabled, focusRingCss }: KnobProps) => (
  <span className={cx(track({ isSelected, isDisabled }), css(focusRingCss))} />
);

/**
 * The order matters: `AFTER` and `BEFORE` are written for texts first and track second.
 */
const Content = (props: KnobProps & ToggleTextProps & { id?: string }) => (
  <>
    <ToggleTexts {...props} />
    <Primitive {...props} />
  </>
);

export const switchParts = { getWrapperProps: getSwitchWrapperProps, Content, Primitive };
