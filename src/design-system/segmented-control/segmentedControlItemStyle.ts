/*
 * Holds the style pieces that the segmented control and its items share, and turns the icon
 * aliases into an icon colour and size. `glassEdge` fills its element with a gradient in `_after`,
 * then masks out the content box, so only the 1px padding remains visible as a ring. An element
 * that uses it has to be positioned, or the ring would attach to some ancestor.
 */
import type { StyleObject } from '#src/design-system/foundations/css.ts';
import type { IconColor, IconSize } from '#src/design-system/icon/Icon.tsx';
import {
  colorNameFromAlias,
  iconSizeFromAlias,
  SEGMENTED_CONTROL_ICON_TOKENS,
} from '#src/design-system/tokens/iconAliases.ts';

const disabled: StyleObject = { opacity: 'disabled', cursor: 'default' };

/** A thin light ring, as on the edge of glass. */
const glassEdge: StyleObject = {
  _after: {
    content: '""',
    position: 'absolute',
    inset: '0',
    padding: '[1px]',
    borderRadius: 'inherit',
    pointerEvents: 'none',
    backgroundImage: 'linear-gradient(175deg, #fffc 20%, transparent 40%, transparent 60%, #fff6 80%)',
    mask: 'linear-gradient(#000 0 0) content-box exclude, linear-gradient(#000 0 0)',
  },
};

export const segmentedControlItemStyle = {
  iconColor: colorNameFromAlias(SEGMENTED_CONTROL_ICON_TOKENS.color) as IconColor,
  // Takes the control's own size, so an item can pass on what it reads from the context.
  iconSize: (size: 'm' | 'l') => iconSizeFromAlias(SEGMENTED_CONTROL_ICON_TOKENS.size[size]) as IconSize,
  disabled,
  glassEdge,
};
