/*
 * Places decorative shapes behind content. `Background` stacks an optional gradient, a layer for
 * the shapes and the children in one positioned block. `BackgroundShape` is positioned absolutely,
 * so inside that layer its offsets count from the layer's edges.
 */
import type { CSSProperties, ReactNode } from 'react';
import { getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { groundClassNames } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import {
  type ClassKey,
  classOf,
  classTable,
  entryFor,
  pixelTable,
} from '#src/shared-ui/legacy-layout/classTable.ts';

/**
 * `isolation` gives the block its own stacking context. Without it, the layers' negative `zIndex`
 * could put them behind the background of an ancestor.
 */
const block = classOf({ position: 'relative', isolation: 'isolate' });
/**
 * Applied to the block and to the children's wrapper, so the content can grow to the block's full
 * height.
 */
const column = classOf({ display: 'flex', flexDirection: 'column', flexGrow: 1 });
const parentSize = classOf({ width: 'fullWidth', height: 'fullHeight' });
/**
 * Shapes are cut off at its edges and don't catch clicks.
 */
const layer = classOf({
  position: 'absolute',
  inset: '0',
  zIndex: -1,
  overflow: 'hidden',
  pointerEvents: 'none',
});
/**
 * The negative margins stretch the layer past the block: with a top inset of 47px, it starts 47px
 * higher.
 */
const overSafeArea = classOf({
  marginBlock: '[calc(-1 * var(--env-safe-area-inset-top)) calc(-1 * var(--env-safe-area-inset-bottom))]',
});
/**
 * Rendered before the shapes at the same `zIndex`, so the shapes are painted over it.
 */
const gradients = classTable({
  default: { background: '[linear-gradient({colors.background.accentFaded}, transparent)]' },
  neutral: { background: '[linear-gradient({colors.background.neutralFaded}, transparent)]' },
});

interface BackgroundProps {
  shapes?: ReactNode;
  contentDisplayFlex?: boolean;
  coverSafeArea?: boolean;
  inheritParentSize?: boolean;
  backdropGradientVariant?: string;
  className?: string;
  qaType?: string;
  children?: ReactNode;
}

/** Places shapes behind its children. */
export const Background = ({
  shapes,
  contentDisplayFlex,
  coverSafeArea,
  inheritParentSize,
  backdropGradientVariant,
  children,
  ...rest
}: BackgroundProps) => (
  <div {...getHtmlProps(rest, block, contentDisplayFlex && column, inheritParentSize && parentSize)}>
    {backdropGradientVariant && <div className={cx(layer, entryFor(gradients, backdropGradientVariant))} />}
    <div className={cx(layer, coverSafeArea && overSafeArea)}>{shapes}</div>
    {children && <div className={contentDisplayFlex ? column : undefined}>{children}</div>}
  </div>
);
Background.displayName = 'Quorvel.Background';

const placed = classOf({ position: 'absolute', aspectRatio: '1x1' });
const types = classTable({
  circle: { borderRadius: 'rounded' },
  square: { borderRadius: '[20%]' },
  'half-circle': { borderRadius: 'rounded', clipPath: 'inset(0 0 50%)' },
  triangle: { clipPath: 'polygon(50% 0, 100% 100%, 0 100%)' },
});
/**
 * The width is enough, as `aspectRatio` in `placed` makes the height equal.
 */
const sizes = pixelTable([40, 80, 120, 160, 240, 320, 480, 640], (width) => ({ width }));

interface BackgroundShapeProps {
  type?: string;
  color?: string;
  size?: ClassKey;
  /** Only with `left` or `right`, which mean start and end. */
  position?: Pick<CSSProperties, 'left' | 'right' | 'top' | 'bottom'>;
  /** With its unit: "20deg". */
  rotation?: string;
  className?: string;
  qaType?: string;
}

export function BackgroundShape({
  type,
  color,
  size,
  position: { left, right, ...others } = {},
  rotation,
  ...rest
}: BackgroundShapeProps) {
  // A `position` of `{ right: 10, top: 20 }` sets the inline end and the top. Without `left` and
  // `right`, this is false, and `top` and `bottom` are dropped, too.
  const insets = (left ?? right) !== undefined && {
    insetInlineStart: left,
    insetInlineEnd: right,
    ...others,
  };
  const style = { ...insets, transform: rotation && `rotate(${rotation})` };
  return (
    <div
      {...getHtmlProps(
        { ...rest, style },
        placed,
        entryFor(types, type),
        entryFor(groundClassNames, color),
        entryFor(sizes, size),
      )}
    />
  );
}
BackgroundShape.displayName = 'Quorvel.BackgroundShape';
