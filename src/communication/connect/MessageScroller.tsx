import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import { __ } from '#src/communication/texts.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css, type StyleObject } from '#src/design-system/foundations/css.ts';
import { innerFocusRing } from '#src/design-system/foundations/innerFocusRing.ts';
import { ScrollArea } from '#src/design-system/layout/ScrollArea.tsx';
import { ScrollMark } from '#src/design-system/overlay/ScrollMark.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';

const frame = css({
  position: 'relative',
  flexGrow: 1,
  display: 'flex',
  flexDirection: 'column',
  minHeight: '0',
});
// The scroll position starts at the end: the latest message stays in view, and older ones are added at the top.
const scroller: StyleObject = {
  flexGrow: 1,
  flexDirection: 'column-reverse',
  paddingInline: '200',
  ...innerFocusRing,
};
const content = css({ display: 'flex', flexDirection: 'column' });
const top = css({
  display: 'grid',
  justifyItems: 'center',
  minHeight: '300',
  // Older messages are inserted below it in the document. If it kept its place, they would push away the text in view.
  overflowAnchor: 'none',
});

/** Shown until the messages are there, with a skeleton for each. */
export const MessagesLoading = ({ children }: { children: ReactNode }) => (
  <div className={frame} aria-label={__('Loading')} aria-busy>
    <ScrollArea css={scroller}>{children}</ScrollArea>
  </div>
);

/** Scrolls to the latest message, also while `sendingId` is on its way: people want to see what they have sent. */
export function useScrollToEnd(sendingId: string | undefined) {
  const scrollerRef = useRef<HTMLElement>(null);
  const goToEnd = () => scrollerRef.current?.scrollTo({ top: 0 });
  useEffect(() => {
    if (sendingId) goToEnd();
  }, [sendingId]);
  return { scrollerRef, goToEnd };
}

interface MessageScrollerProps {
  /** From `useScrollToEnd`. */
  scrollerRef: RefObject<HTMLElement | null>;
  /** From `useLoadMoreSentinel`: older messages are loaded when it comes near. */
  topRef: RefObject<HTMLDivElement | null>;
  label: string;
  qaType: string;
  isLoadingOlder: boolean;
  /** Shown if a page of messages couldn't be loaded. */
  retry: ReactNode;
  onEndChange: (isAtEnd: boolean) => void;
  /** The button that leads to the latest message. */
  toEnd: ReactNode;
  children: ReactNode;
}

/** The messages of a conversation, the latest at the bottom. */
export const MessageScroller = ({
  scrollerRef,
  topRef,
  label,
  qaType,
  isLoadingOlder,
  retry,
  onEndChange,
  toEnd,
  children,
}: MessageScrollerProps) => (
  <div className={frame}>
    <ScrollArea
      as="section"
      ref={scrollerRef}
      overscroll="contain"
      css={scroller}
      aria-label={label}
      tabIndex={0}
      data-scroller
      qaType={qaType}
    >
      <div className={content}>
        <div ref={topRef} className={top}>
          {isLoadingOlder && <Skeleton width={160} height={16} />}
          {retry}
        </div>
        {children}
        <ScrollMark onChange={onEndChange} />
      </div>
    </ScrollArea>
    {toEnd}
  </div>
);

/**
 * Reads out what others write while the messages are open, and nothing that was there before. It also has to be there
 * while there are no messages, or the first one isn't read out.
 */
export function NewMessageReader({ latest }: { latest: { id: string; text: string } | undefined }) {
  const [firstId] = useState(latest?.id);
  return <VisuallyHidden aria-live="polite">{latest && latest.id !== firstId && latest.text}</VisuallyHidden>;
}
