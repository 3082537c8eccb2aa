/*
 * Frames its children in a centred box that doesn't shrink. Colour, shape, size and border are
 * each looked up as a class and joined on one `Core` element.
 */
import type { ReactNode } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { classOf, classTable, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { borderClassNames, groundClassNames } from './legacyTokens.ts';

const types = classTable({ circle: { borderRadius: 'rounded' }, 'round-square-16': { borderRadius: 'xl' } });
const sizes = classTable({
  64: { width: '800', height: '800' },
  full: { width: 'fullWidth', height: 'fullHeight' },
});
/**
 * Keyed by the same names as the ground, so the hover colour belongs to the chosen one: "white" is
 * `background.base` and turns to `background.baseHover`. A colour without an entry here gets no
 * hover style, even with `withHover`.
 */
const hovers = classTable({
  white: { _hover: { background: 'background.baseHover' } },
  'grey-light-200': { _hover: { background: 'background.neutralFadedHover' } },
  'blue-100': { _hover: { background: 'background.accentFadedHover' } },
});
/**
 * Cuts a picture off at the rounded corners.
 */
const frame = classOf({ overflow: 'hidden' });

interface ShapeProps {
  color?: string;
  type?: string;
  size?: string;
  border?: string;
  withHover?: boolean;
  children?: ReactNode;
}

/** A coloured frame for an icon or a picture. */
export const Shape = ({ color, type, size, border, withHover = false, children }: ShapeProps) => (
  <Core
    flex="row"
    alignItems="center"
    justifyContent="center"
    shrink={false}
    className={cx(
      frame,
      entryFor(groundClassNames, color),
      entryFor(types, type),
      entryFor(sizes, size),
      entryFor(borderClassNames, border),
      withHover && entryFor(hovers, color),
    )}
  >
    {children}
  </Core>
);
Shape.displayName = 'Quorvel.Shape';
