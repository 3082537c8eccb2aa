/*
 * Shows its children as slides in an Embla carousel, with arrows and a position text below when
 * there is more than one. Embla owns the position: the arrows only ask it to scroll, and its
 * events then update `index`, which feeds the text and the next arrow press. Swipes take the same
 * path, so the text stays right however the slide was changed.
 */
import useEmblaCarousel from 'embla-carousel-react';
import { Children, useEffect, useState } from 'react';
import { useLocale } from 'react-aria';
import { ChevronLeftIcon } from '#src/design-icons/ChevronLeftIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { __ } from '#src/shared-ui/texts.ts';

const view = classOf({ overflow: 'hidden', borderRadius: 'l' });
/**
 * Vertical scrolling and zooming stay with the browser, while horizontal drags are left to the
 * carousel.
 */
const track = classOf({ display: 'flex', touchAction: 'pan-y pinch-zoom' });
const ARROW = { variant: 'tertiary', isLabelHidden: true } as const;

export default function ImageCarousel({
  initialSlide = 0,
  children,
  ...rest
}: HtmlProps<'div', { initialSlide?: number }>) {
  // Kept from the first render. Embla starts again when its options change, so passing on a
  // changing `initialSlide` would make the carousel jump.
  const [startIndex] = useState(initialSlide);
  const [index, setIndex] = useState(initialSlide);
  const [viewRef, carousel] = useEmblaCarousel({ startIndex, direction: useLocale().direction });
  // `toArray` drops null, undefined and booleans, so a slide left out by a condition isn't
  // counted.
  const count = Children.toArray(children).length;

  // `carousel` is undefined until Embla has the element. 'reInit' is heard as well, because the
  // selected slide can differ after a restart.
  useEffect(() => {
    if (!carousel) return undefined;
    const report = () => setIndex(carousel.selectedScrollSnap());
    carousel.on('select', report).on('reInit', report);
    return () => void carousel.off('select', report).off('reInit', report);
  }, [carousel]);

  // The arrows wrap around. With 5 slides, back from index 0 gives (0 + 5 - 1) % 5 = 4, and
  // forward from 4 gives 5 % 5 = 0. Adding `count` first keeps the remainder from being negative.
  return (
    <div {...getHtmlProps(rest)}>
      <div ref={viewRef} className={view}>
        <div className={track}>{children}</div>
      </div>
      {count > 1 && (
        <Core flex="row" alignItems="center" justifyContent="space-between" padding="8-0-0-0">
          <Button
            {...ARROW}
            icon={ChevronLeftIcon}
            onAction={() => carousel?.scrollTo((index + count - 1) % count)}
          >
            {__('Previous image')}
          </Button>
          <Text font="body-xs-regular" color="neutralFaded" aria-live="polite">
            {__('%{position} of %{count}', { position: index + 1, count })}
          </Text>
          <Button {...ARROW} icon={ChevronRightIcon} onAction={() => carousel?.scrollTo((index + 1) % count)}>
            {__('Next image')}
          </Button>
        </Core>
      )}
    </div>
  );
}
