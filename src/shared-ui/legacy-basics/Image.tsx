/*
 * Renders an image with the older options for corners, borders and sizes, on top of the design
 * system's image. The options become classes and inline styles once, and both ways of rendering
 * share them. With `asDataSrc` a plain `img` is used, which has no `src` and so loads nothing
 * until other code sets it.
 */
import type { CSSProperties } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { Image as DesignImage } from '#src/design-system/image/Image.tsx';
import { stripInteractiveStateProps } from '#src/shared-ui/interactive-state/stripInteractiveStateProps.ts';
import type { InteractiveState } from '#src/shared-ui/interactive-state/withInteractiveState.tsx';
import {
  type ClassKey,
  classOf,
  classTable,
  entryFor,
  pixelTable,
} from '#src/shared-ui/legacy-layout/classTable.ts';
import { borderClassNames, DIVIDING_LINE } from './legacyTokens.ts';

interface ImageOptions
  extends Partial<InteractiveState>, Pick<CSSProperties, 'width' | 'height' | 'borderRadius'> {
  rounded?: boolean;
  borderVariant?: string;
  /**
   * Looked up among the sizes below: 40 gives a width and a height of 40.
   */
  squareSize?: ClassKey;
  lazy?: boolean;
  /** Puts the address into `data-src`, for a carousel that loads it later. */
  asDataSrc?: boolean;
}

/**
 * An `img` can't have children.
 */
export type LegacyImageProps = Omit<HtmlProps<'img', ImageOptions>, 'children'>;

const roundedCorners = classOf({ borderRadius: 'm' });
/**
 * `default` is spread last, so it replaces an entry of that name in `borderClassNames`.
 */
const borders = { ...borderClassNames, ...classTable({ default: { border: DIVIDING_LINE } }) };
const squares = pixelTable([24, 32, 40, 48, 56, 64, 80, 88, 128], (side) => ({ width: side, height: side }));

export function Image({
  src,
  alt = '',
  rounded,
  borderVariant,
  squareSize,
  width,
  height,
  borderRadius,
  lazy,
  asDataSrc,
  className,
  style,
  ...rest
}: LegacyImageProps) {
  // The state flags are removed because they aren't attributes of an element. The caller's `style`
  // comes last, so its `width` wins over the `width` property.
  const props = {
    ...stripInteractiveStateProps(rest),
    className: cx(
      rounded && roundedCorners,
      entryFor(borders, borderVariant),
      entryFor(squares, squareSize),
      className,
    ),
    style: { width, height, borderRadius, ...style },
  };
  // The design system's image would replace the missing address with a placeholder, and look loaded.
  if (asDataSrc)
    return <img alt={alt} data-src={src} loading={lazy ? 'lazy' : undefined} {...getHtmlProps(props)} />;
  return <DesignImage alt={alt} src={src} loading={lazy ? 'lazy' : 'eager'} {...props} />;
}
Image.displayName = 'Quorvel.Image';
