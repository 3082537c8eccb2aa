/*
 * Runs the storyline's carousel on Embla and shares its state with the slides' surroundings
 * through StorylineContext. Embla's events flow into React state: each selection updates the
 * pagination, loads nearby pictures and restarts the timer for automatic advance. Scroll progress
 * skips React and goes to a CSS variable on the frame. The children are sorted into slides, static
 * content and the rest, and only slides enter the moving track.
 */
import useEmblaCarousel from 'embla-carousel-react';
import { Children, isValidElement, type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { useDirection } from '#src/design-system/hooks/useDirection.ts';
import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { StorylineContext, useStorylineState } from './StorylineContext.ts';
import { Slide, StaticContent } from './storylineParts.tsx';

const frame = classOf({
  position: 'relative',
  isolation: 'isolate',
  display: 'flex',
  flexDirection: 'column',
  overflow: 'hidden',
});
const asRow = classOf({ tablet: { flexDirection: 'row', alignItems: 'center' } });
const stories = classOf({ flexGrow: 1, minWidth: '0' });
const viewport = classOf({ overflow: 'hidden', cursor: 'grab', userSelect: 'none' });
/**
 * Leaves vertical scrolling and zooming to the browser, while horizontal drags go to the carousel.
 */
const track = classOf({ display: 'flex', touchAction: 'pan-y pinch-zoom' });

export interface StorylineProps {
  loop?: boolean;
  slidesPerGroup?: number;
  /** In milliseconds: the next slide then appears automatically. */
  storyDuration?: number;
  /** Places the static content beside the slides. */
  parentAsRow?: boolean;
  className?: string;
  qaType?: string;
  /** The slides, with any content before and after them. */
  children?: ReactNode;
}

/**
 * Compares component identity, so a Slide inside a fragment or another component doesn't match.
 */
const isOf = (type: unknown) => (child: ReactNode) => isValidElement(child) && child.type === type;

/** Loads the pictures of a slide and its neighbours, whose addresses were held back. */
function loadPicturesAround(slides: HTMLElement[], index: number) {
  // Wraps at both ends: of 5 slides, index 4 covers 3, 4 and 0, and index 0 covers -1, 0 and 1,
  // where at(-1) is the last slide.
  for (const near of [index - 1, index, (index + 1) % slides.length]) {
    for (const picture of slides.at(near)?.querySelectorAll<HTMLImageElement>('img[data-src]:not([src])') ??
      []) {
      // With src set, the picture no longer matches the selector, so it isn't assigned again on
      // later visits.
      picture.src = picture.dataset.src!;
    }
  }
}

export default function StorylineRoot({
  loop = false,
  slidesPerGroup = 1,
  storyDuration = 0,
  parentAsRow,
  children,
  ...rest
}: StorylineProps) {
  const frameRef = useRef<HTMLDivElement>(null);
  const { direction } = useDirection({ elementRef: frameRef });
  const [viewportRef, carousel] = useEmblaCarousel({ loop, direction, slidesToScroll: slidesPerGroup });
  const { swiper, setSwiper, pagination, setPagination } = useStorylineState();
  // True while the pointer is over the slides, which pauses automatic advance.
  const [isHeld, setIsHeld] = useState(false);
  const wantsCalm = useMediaQuery('(prefers-reduced-motion: reduce)');

  useEffect(() => {
    // Embla returns no carousel until the viewport element is mounted.
    if (!carousel) return undefined;
    const report = () => {
      const index = carousel.selectedScrollSnap();
      setSwiper({
        params: { slidesPerGroup, loop },
        // Undoes the multiplication in useStorylineSlideTo: with 2 slides per group, index 3
        // arrives as position 6 and becomes snap 3 again.
        slideTo: (position) => carousel.scrollTo(Math.floor(position / slidesPerGroup)),
      });
      // Counts snap positions, which are fewer than the slides when slides move in groups.
      setPagination({ current: index + 1, total: carousel.scrollSnapList().length });
      loadPicturesAround(carousel.slideNodes(), index * slidesPerGroup);
    };
    // Writes the style directly, because scroll events come too often to render for each one.
    const shift = () =>
      frameRef.current?.style.setProperty('--story-progress', String(carousel.scrollProgress()));
    // Reports once by hand, as the select event comes only with a later change; this also loads
    // the first pictures.
    report();
    carousel.on('select', report).on('reInit', report).on('scroll', shift);
    return () => void carousel.off('select', report).off('reInit', report).off('scroll', shift);
  }, [carousel, loop, slidesPerGroup, setSwiper, setPagination]);

  useEffect(() => {
    // Each report creates a new pagination object, so a move by hand also restarts the full wait.
    // Without loop, advance ends at the last slide, where scrollNext selects nothing new. Users
    // who prefer reduced motion get no automatic advance.
    if (!storyDuration || !pagination.current || isHeld || wantsCalm) return undefined;
    const timer = setTimeout(() => carousel?.scrollNext(), storyDuration);
    return () => clearTimeout(timer);
  }, [carousel, storyDuration, pagination, isHeld, wantsCalm]);

  const value = useMemo(
    () => ({ swiper, pagination, storyDuration, parentAsRow }),
    [swiper, pagination, storyDuration, parentAsRow],
  );
  const all = Children.toArray(children);
  const [isSlide, isStatic] = [isOf(Slide), isOf(StaticContent)];
  // Is -1 when there are no slides; the two slices below then split before the last child and
  // still show everything in order.
  const firstSlide = all.findIndex(isSlide);
  // Content placed between slides ends up after the carousel, since only what comes before the
  // first slide is rendered above it.
  const others = (part: ReactNode[]) => part.filter((child) => !isSlide(child) && !isStatic(child));

  return (
    <StorylineContext value={value}>
      <div ref={frameRef} {...getHtmlProps(rest, frame, parentAsRow && asRow)}>
        <div className={stories}>
          {others(all.slice(0, firstSlide))}
          <div
            ref={viewportRef}
            className={viewport}
            onPointerEnter={() => setIsHeld(true)}
            onPointerLeave={() => setIsHeld(false)}
          >
            <div className={track}>{all.filter(isSlide)}</div>
          </div>
          {others(all.slice(firstSlide))}
        </div>
        {all.filter(isStatic)}
      </div>
    </StorylineContext>
  );
}
