/*
 * Loads the carousel in a separate chunk and shows a placeholder until it arrives. The slide and
 * image helpers are part of this module, so callers can build the children without loading the
 * carousel's code.
 */
import type { ComponentProps } from 'react';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { ProductPlaceholder } from '#src/shared-ui/page-frames/ProductPlaceholder.tsx';

const Carousel = loadableWithRetry(() => import('./ImageCarousel.tsx'), {
  fallback: <ProductPlaceholder size={248} />,
});

/** Pictures to swipe through. Its code loads when it is first rendered. */
export const LazyImageCarousel = (props: ComponentProps<typeof Carousel>) => <Carousel {...props} />;

/**
 * Each slide takes the full width of the view and may not shrink; without `minWidth` wide content
 * could stretch it.
 */
const slide = classOf({ flex: '0 0 100%', minWidth: '0' });

LazyImageCarousel.Slide = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, slide)} />;
// The props come last, so a caller can replace each of these defaults.
LazyImageCarousel.LazyImage = (props: ComponentProps<typeof Image>) => (
  <Image width="full" ratio="1x1" loading="lazy" hasLoadingStyles disableImageDragging {...props} />
);
