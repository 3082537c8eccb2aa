/*
 * Arranges heading, content and footer around one scrolling box. On a wide screen the heading is
 * placed before that box and stays put; on a phone it moves inside. The footer is inside too,
 * after a `ScrollMark` that reports whether the end of the content is in view, and the footer is
 * told the result.
 */
import { type ReactNode, type RefObject, useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { ScrollMark } from '#src/design-system/overlay/ScrollMark.tsx';
import { PopoverHeaderContainer } from './PopoverHeaderContainer.tsx';
import { StickyFooterContainer } from './StickyFooterContainer.tsx';

const head = css({ padding: '[16px 20px 4px]' });
/**
 * `contain` keeps a scroll that reaches the end from going on in the page behind.
 */
const scrolling = css({ minHeight: '0', overflowY: 'auto', overscrollBehavior: 'contain' });
const body = css({ padding: '100' });

interface PopoverContentProps {
  header?: ReactNode;
  /**
   * Set on the element around the heading, so that the dialog's `aria-labelledby` can point to it.
   */
  headerId: string;
  footer?: ReactNode;
  scrollRef?: RefObject<HTMLDivElement | null>;
  children: ReactNode;
}

/** Heading, scrolling content, and a footer that stays within reach. On a phone, the heading scrolls, too. */
export function PopoverContent({ header, headerId, footer, scrollRef, children }: PopoverContentProps) {
  const isWide = useIsAboveBreakpoint('smalltablet');
  // Counts as visible until the mark reports otherwise.
  const [isBottomVisible, setIsBottomVisible] = useState(true);
  // Without a header, the wrapper is left out too, so its padding takes no room.
  const heading = header && (
    <div id={headerId} className={head}>
      <PopoverHeaderContainer header={header} inContent={!isWide} />
    </div>
  );

  return (
    <>
      {isWide && heading}
      <div ref={scrollRef} className={scrolling}>
        <div>
          {!isWide && heading}
          <div className={body}>{children}</div>
          {footer && (
            <>
              <ScrollMark onChange={setIsBottomVisible} />
              <StickyFooterContainer isBottomVisible={isBottomVisible}>{footer}</StickyFooterContainer>
            </>
          )}
        </div>
      </div>
    </>
  );
}
PopoverContent.displayName = 'Quorvel.DesignSystem.Popover.Content';
