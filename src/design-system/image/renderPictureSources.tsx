/*
 * Turns a map of picture files into the source elements of a picture. Breakpoints form the outer
 * loop and formats the inner one, so a plain file for a wide screen still comes before an AVIF
 * file for a narrower one.
 */
import { Fragment } from 'react';
import { type Breakpoint, BREAKPOINTS } from '#src/design-system/foundations/breakpoints.ts';

/** "dp" is the picture's plain format, whatever that is. */
type PictureFormat = 'dp' | 'avif' | 'webp';
/**
 * Keys join format and density, such as "avif2x".
 */
type SourceMap = { [key in `${PictureFormat}${1 | 2 | 3}x`]?: string };
export type PictureSources = { [breakpoint in Breakpoint]?: SourceMap };

// The browser uses the first source that fits, so the widest screens and smallest formats come first.
const WIDEST_FIRST = ['desktop', 'laptop', 'tablet', 'smalltablet', 'default'] as const;
const FORMATS = ['avif', 'webp', 'dp'] as const;

/**
 * Gives null without sources, as for a breakpoint that the caller left out.
 */
export function renderPictureSources(breakpoint: Breakpoint, sources?: SourceMap, format?: PictureFormat) {
  if (!sources || !format) return null;
  const media = `(min-width: ${BREAKPOINTS[breakpoint]}px)`;
  const type = format === 'dp' ? '' : `image/${format}`;
  // With avif2x: 'b.avif' and avif3x: 'c.avif' this gives " b.avif 2x, c.avif 3x,". Entries
  // without an address are dropped, and the order is that of the object's keys.
  const dense = Object.entries(sources)
    .filter(([key, address]) => address && (key === `${format}2x` || key === `${format}3x`))
    .map(([key, address]) => ` ${address} ${key.slice(-2)},`)
    .join('');
  const plain = sources[`${format}1x`];
  return (
    <Fragment key={`${breakpoint}-${format}`}>
      {dense && <source media={media} type={type} srcSet={dense} />}
      {plain && <source media={media} type={type} srcSet={plain} />}
    </Fragment>
  );
}

export const renderAllPictureSources = (sources: PictureSources) =>
  WIDEST_FIRST.flatMap((breakpoint) =>
    FORMATS.map((format) => renderPictureSources(breakpoint, sources[breakpoint], format)),
  );
