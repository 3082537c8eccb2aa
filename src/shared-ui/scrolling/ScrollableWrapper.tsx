/*
 * Provides thin wrappers that pass the caller's props to an element through `getHtmlProps`.
 * `ScrollableWrapper` adds classes for scrolling, for the height limit and, on some conditions,
 * for hiding the bar; they are built once when the module loads, so a render merely picks among
 * them.
 */
import {
  type AnyElementProps,
  getHtmlProps,
  type HtmlProps,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { classOf, classTable, entryFor, pixelTable } from '#src/shared-ui/legacy-layout/classTable.ts';
import { styledBox } from '#src/shared-ui/legacy-layout/styledBox.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

const scrolls = classOf({ overflowY: 'auto' });
const withoutBar = classOf({ scrollbarWidth: 'none' });
/**
 * `maxHeight` is a key of this table, such as `300` or `full`, not a free CSS length.
 */
const heights = {
  ...pixelTable([200, 300, 400], (maxHeight) => ({ maxHeight })),
  ...classTable({ full: { maxHeight: 'fullHeight' } }),
};

/** Scrolls its children once they are taller than `maxHeight`. */
export function ScrollableWrapper({
  maxHeight = '300',
  hideScrollbar,
  ...rest
}: HtmlProps<'div', { maxHeight?: string; hideScrollbar?: boolean }>) {
  // Decides about the bar only if `hideScrollbar` is undefined or null. An explicit `false` keeps
  // the bar on a phone too, because `??` doesn't replace it.
  const isMobile = useIsMobile();
  return (
    <div
      {...getHtmlProps(
        rest,
        scrolls,
        entryFor(heights, maxHeight),
        (hideScrollbar ?? isMobile) && withoutBar,
      )}
    />
  );
}

export const PlainBlockWrapper = styledBox('PlainBlockWrapper', { minWidth: '0' });

/** Marks a layer in which only elements with `data-allow-to-scroll-in-touch-boundary` should scroll by touch. */
export function TouchScrollBoundary({ as: Element = 'div', ...rest }: AnyElementProps) {
  return <Element {...getHtmlProps(rest)} />;
}
TouchScrollBoundary.displayName = 'Quorvel.TouchScrollBoundary';
