/*
 * Draws the visible half of a checkbox row: the wrapper's classes, the box with its mark, and the
 * texts beside it. The props choose one named state of the `box` recipe, and the looks for hover
 * and press follow from the wrapper's `group` class. The wrapper and the box therefore belong
 * together, while the input itself comes from the caller.
 */
import { CheckBoldIcon } from '#src/design-icons/CheckBoldIcon.tsx';
import { css, cx, mergeStyles, recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { followingRow } from './rowStates.ts';
import { type ToggleTextProps, ToggleTexts } from './ToggleTexts.tsx';

interface BoxProps {
  isChecked?: boolean;
  isIndeterminate?: boolean;
  isDisabled?: boolean;
  hasError?: boolean;
  focusRingCss?: StyleObject;
  focusRingClasses?: string;
  css?: StyleObject;
}

/**
 * Colours of a box without a mark. For "danger" the border goes from `border.danger` to
 * `border.dangerHover` and `border.dangerActive`, while the ground stays that of the base.
 */
const empty = (border: 'neutral' | 'danger'): StyleObject => ({
  background: 'background.base',
  borderColor: `border.${border}`,
  ...followingRow(
    { background: 'background.baseHover', borderColor: `border.${border}Hover` },
    { background: 'background.baseActive', borderColor: `border.${border}Active` },
  ),
});

/**
 * `color` matters for the dash, whose border names no colour of its own and so takes the text
 * colour.
 */
const filled = (ground: 'accent' | 'danger'): StyleObject => ({
  background: `background.${ground}`,
  borderColor: 'transparent',
  color: 'foreground.onAccent',
  ...followingRow({ background: `background.${ground}Hover` }, { background: `background.${ground}Active` }),
});

const box = recipe({
  base: {
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'center',
    flex: 'none',
    width: '300',
    height: '300',
    borderWidth: '100',
    borderStyle: 'solid',
    borderRadius: 'sm',
    transitionProperty: 'background-color, border-color',
    transitionDuration: 'short.s',
  },
  variants: {
    state: {
      empty: empty('neutral'),
      emptyError: empty('danger'),
      filled: filled('accent'),
      filledError: filled('danger'),
      disabled: {
        background: 'background.disabled',
        borderColor: 'border.disabled',
        color: 'foreground.disabled',
      },
    },
  },
});

// A border, not a background: it is visible with forced colours, too.
const dash = css({ width: '150', borderBlockStart: '2px solid', borderRadius: 'xs' });

/**
 * The `group` class is what the selectors for hover, press and focus ring look for; without it the
 * box would stay still. `addWrapperClass` adds the flex layout, so a row with its own layout
 * leaves it out. The caller's style comes last and wins.
 */
function getWrapperProps({
  addWrapperClass,
  css: style,
}: { addWrapperClass?: boolean; css?: StyleObject } = {}) {
  return {
    className: cx(
      css({ cursor: 'pointer' }, addWrapperClass && { display: 'flex', gap: '150' }, style),
      'group',
    ),
  };
}

function getPrimitiveProps({ isChecked, isIndeterminate, isDisabled, hasError, ...look }: BoxProps) {
  const fill = isChecked || isIndeterminate ? 'filled' : 'empty';
  // Disabled wins over an error, and there is one disabled look for filled and empty boxes. A
  // ticked box with an error becomes `filledError`; the same box disabled becomes `disabled`.
  const state = isDisabled ? 'disabled' : hasError ? (`${fill}Error` as const) : fill;
  // The focus ring may come as a style object, merged here with `css`, or as ready-made classes,
  // which are just appended.
  return {
    className: cx(box({ state }), css(mergeStyles(look.focusRingCss, look.css)), look.focusRingClasses),
  };
}

/**
 * When both flags are set, the dash wins over the check mark.
 */
function Primitive(props: BoxProps) {
  return (
    <span {...getPrimitiveProps(props)}>
      {props.isIndeterminate ? <span className={dash} /> : props.isChecked && <CheckBoldIcon size="s" />}
    </span>
  );
}

/**
 * An `error` text turns the box red even if `hasError` isn't set. The `id` reaches only the texts'
 * element ids, as the box doesn't use it.
 */
function Content(props: Omit<BoxProps, 'css'> & ToggleTextProps & { id?: string }) {
  // A row passes on all its properties, but its `css` isn't meant for the box.
  return (
    <>
      <Primitive {...props} css={undefined} hasError={Boolean(props.hasError || props.error)} />
      <ToggleTexts {...props} />
    </>
  );
}

/** The parts for rows with a checkbox. They contain no input and no state. */
export const CheckboxParts = { getWrapperProps, getPrimitiveProps, Primitive, Content };
