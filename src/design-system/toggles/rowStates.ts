import { css, type StyleObject } from '#src/design-system/foundations/css.ts';

export const FOCUS_RING: StyleObject = {
  outline: '2px solid var(--color-foreground-neutral)',
  outlineOffset: '2px',
};

/** For a checkbox or radio mark: shows the ring while the hidden input of its row has keyboard focus. */
export const focusRingCss: StyleObject = { '.group:has(> input:focus-visible) &': FOCUS_RING };
export const focusRingClasses = css(focusRingCss);

/** For a chip or a row without a mark, which shows the ring itself. */
export const ownFocusRingCss: StyleObject = { '&:has(> input:focus-visible)': FOCUS_RING };

/** The looks of a mark while its row, the surrounding "group", is hovered or pressed. */
export const followingRow = (hovered: StyleObject, pressed: StyleObject): StyleObject => ({
  _supportHover: { '.group:is(:hover, [data-hover]) &': hovered },
  '.group:is(:hover, [data-hover]):is(:active, [data-active]) &': pressed,
});
