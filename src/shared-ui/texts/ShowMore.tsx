/*
 * Measures a text at its full height, then clamps it if it exceeds the permitted lines. Rendering
 * starts in the measuring state, the effect stores the height once the text comes into view, and
 * that height decides between whole and collapsed. After that, isExpanded switches a long text,
 * unless onAction takes over the link.
 */
import { type ReactNode, useEffect, useId, useRef, useState } from 'react';
import { getQaProps, type InlineStyle } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, cx, recipe } from '#src/design-system/foundations/css.ts';
import { LegacyLink } from '#src/shared-ui/legacy-basics/LegacyLink.tsx';

/**
 * The measuring text is positioned absolutely against this box, so it wraps at the box's real
 * width while taking up no space.
 */
const box = css({ position: 'relative' });
const text = recipe({
  variants: {
    state: {
      measuring: { position: 'absolute', insetInline: '0', opacity: 'transparent' },
      whole: {},
      collapsed: {
        display: '-webkit-box',
        overflow: 'hidden',
        WebkitBoxOrient: 'vertical',
        WebkitLineClamp: 'var(--line-clamp)',
      },
    },
  },
});

interface ShowMoreProps {
  lineClamp: number;
  /** In px. */
  lineHeight: number;
  showMoreText: ReactNode;
  showLessText?: ReactNode;
  /** Called instead of expanding the text. */
  onAction?: () => unknown;
  inheritLinkFontSize?: boolean;
  className?: string;
  qaType?: string;
  children: ReactNode;
}

/** The first lines of a text, with a link to the rest if there is more. */
export function ShowMore({
  lineClamp,
  lineHeight,
  showMoreText,
  showLessText,
  onAction,
  inheritLinkFontSize,
  className,
  qaType,
  children,
}: ShowMoreProps) {
  const id = useId();
  const ref = useRef<HTMLDivElement>(null);
  // Without an IntersectionObserver, the text is shown completely.
  const [height, setHeight] = useState(typeof IntersectionObserver === 'undefined' ? 0 : undefined);
  const [isExpanded, setIsExpanded] = useState(false);
  // A height of 0 counts as measured too. As the fallback, it stays under a positive limit, so the
  // text is shown whole and without a link.
  const isMeasured = height !== undefined;

  // Inside a hidden container, offsetHeight is 0 and a long text would pass for a short one, so
  // measuring waits for an intersection. Storing the height changes isMeasured, and the cleanup
  // then disconnects the observer.
  useEffect(() => {
    if (isMeasured) return undefined;
    const observer = new IntersectionObserver((entries) => {
      if (entries.some(({ isIntersecting }) => isIntersecting)) setHeight(ref.current?.offsetHeight);
    });
    observer.observe(ref.current!);
    return () => observer.disconnect();
  }, [isMeasured]);

  // With 3 lines of 20 px the limit is 60: a height of 60 stays whole, 80 is cut and gets the
  // link.
  const isTooLong = isMeasured && height > lineClamp * lineHeight;
  const isCollapsed = isTooLong && !isExpanded;
  const style: InlineStyle = {
    '--line-clamp': lineClamp,
    height: isCollapsed ? lineClamp * lineHeight : undefined,
  };
  return (
    <div className={cx(box, className)} {...getQaProps(qaType)}>
      <div
        id={id}
        ref={ref}
        style={style}
        className={text({ state: isCollapsed ? 'collapsed' : isMeasured ? 'whole' : 'measuring' })}
      >
        {typeof children === 'string' ? <p>{children}</p> : children}
      </div>
      {isTooLong && (
        <LegacyLink
          inheritFontSize={inheritLinkFontSize}
          aria-controls={id}
          aria-expanded={onAction ? undefined : isExpanded}
          onAction={onAction ?? (() => setIsExpanded(!isExpanded))}
        >
          {isCollapsed ? showMoreText : showLessText}
        </LegacyLink>
      )}
    </div>
  );
}
