/*
 * Shows the pictures of a gallery as full-width slides in a horizontal track that people scroll,
 * swipe or step through with buttons. The scroll position is the source of truth: the buttons only
 * scroll the track, and its scroll handler works out the index and stores it in GalleryContext.
 * That index then decides which buttons are shown. On mounting, the track jumps to the index that
 * the context held at first.
 */
import { use, useEffect, useRef } from 'react';
import { ChevronLeftIcon } from '#src/design-icons/ChevronLeftIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { css, type StyleObject } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { ScrollArea } from '#src/design-system/layout/ScrollArea.tsx';
import { __ } from '#src/design-system/texts.ts';
import { GalleryContext } from './GalleryContext.ts';

const frame = css({ position: 'relative', flex: 1, minHeight: '0' });
const track: StyleObject = { height: 'fullHeight', scrollSnapType: 'x mandatory' };
/**
 * Each slide is exactly as wide as the track and does not shrink; the index calculation in
 * onScroll depends on that. The stop value keeps one fast swipe from passing over several
 * pictures.
 */
const slide = css({
  flex: 'none',
  display: 'grid',
  gridTemplate: '100% / 100%',
  placeItems: 'center',
  width: 'fullWidth',
  height: 'fullHeight',
  scrollSnapAlign: 'center',
  scrollSnapStop: 'always',
});
const picture: StyleObject = { maxWidth: 'fullWidth', maxHeight: 'fullHeight' };

const stepButton: StyleObject = {
  position: 'absolute',
  top: '[calc(50% - 24px)]',
  // Not needed on touchscreens, where people swipe.
  '@media (pointer: coarse)': { display: 'none' },
};
/**
 * The caller's css is taken out of the props and merged after the shared position; left in rest,
 * it would replace that position altogether.
 */
const StepButton = ({ css: side, ...rest }: ButtonProps) => (
  <Button variant="onLoudSecondary" size="l" isLabelHidden css={{ ...stepButton, ...side }} {...rest} />
);

export interface GalleryImage {
  src: string;
  alt: string;
}

/** The pictures side by side; scrolling stops at one at a time. */
export function GalleryImages({ images }: { images: readonly GalleryImage[] }) {
  const { currentImageIndex, setCurrentImageIndex } = use(GalleryContext);
  const trackRef = useRef<HTMLElement>(null);
  // A ref keeps its first value, so this stays the opening index while scrolling changes
  // currentImageIndex.
  const firstIndex = useRef(currentImageIndex);

  // Relies on the track's children being the slides, in order and with nothing between them. An
  // index without a slide does nothing.
  const show = (index: number, behavior: ScrollBehavior) =>
    trackRef.current?.children[index]?.scrollIntoView({ behavior, block: 'nearest', inline: 'center' });

  // Does not set the index itself; the scrolling does. With three pictures, stepTo(2) finds no
  // images[3], so the focus moves to the track instead of getting lost with the button.
  function stepTo(index: number) {
    show(index, 'smooth');
    // At either end, the pressed button disappears; the arrow keys take over.
    if (!images[index - 1] || !images[index + 1]) trackRef.current?.focus({ preventScroll: true });
  }

  // Runs once, after the slides exist, and jumps without animation so that the earlier pictures do
  // not rush past.
  useEffect(() => {
    show(firstIndex.current, 'instant');
    // From here, the arrow keys scroll.
    trackRef.current?.focus({ preventScroll: true });
  }, []);

  // In onScroll, a scrollLeft of 780 in a track 400 wide gives 1.95, so index 2: the index changes
  // halfway between two slides. Math.abs is needed because scrollLeft is negative in right-to-left
  // layouts.
  return (
    <div className={frame}>
      <ScrollArea
        as="section"
        ref={trackRef}
        direction="horizontal"
        hideScrollbar
        css={track}
        aria-label={__('Photos')}
        tabIndex={0}
        onScroll={({ currentTarget: { scrollLeft, clientWidth } }) =>
          setCurrentImageIndex(Math.round(Math.abs(scrollLeft) / clientWidth))
        }
      >
        {images.map(({ src, alt }, index) => (
          <div key={index} className={slide}>
            <Image src={src} alt={alt} fit="contain" css={picture} disableImageDragging />
          </div>
        ))}
      </ScrollArea>
      {currentImageIndex > 0 && (
        <StepButton
          icon={ChevronLeftIcon}
          css={{ insetInlineStart: '200' }}
          onAction={() => stepTo(currentImageIndex - 1)}
        >
          {__('Previous photo')}
        </StepButton>
      )}
      {currentImageIndex < images.length - 1 && (
        <StepButton
          icon={ChevronRightIcon}
          css={{ insetInlineEnd: '200' }}
          onAction={() => stepTo(currentImageIndex + 1)}
        >
          {__('Next photo')}
        </StepButton>
      )}
    </div>
  );
}
GalleryImages.displayName = 'Quorvel.DesignSystem.GalleryFullscreen.Images';
