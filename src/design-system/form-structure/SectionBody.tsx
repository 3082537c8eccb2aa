/*
 * Renders the fields of a form section in one of three ways: plainly, in a wrapper whose height
 * follows them, or in a collapsible that also fades. The wish for a following height is tested
 * first and so takes precedence over the collapsible. FollowingHeight measures an inner element
 * and writes the result on an outer one, whose CSS transition does the animating.
 */
import { type ReactElement, useEffect, useRef, useState } from 'react';
import { Collapsible } from '#src/design-system/collapsible/Collapsible.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, cx, type StyleObject } from '#src/design-system/foundations/css.ts';

const WRAPPER = 's-for__section-animate-height-wrapper';
const TIMING: StyleObject = { transitionDuration: 'short.l', transitionTimingFunction: 'easeIn' };

/**
 * The starting style gives a newly inserted body a value to fade from; without it there would be
 * no transition on its first appearance.
 */
const fade = (isCollapsed: boolean): StyleObject => ({
  ...TIMING,
  transitionProperty: 'opacity',
  opacity: isCollapsed ? 'transparent' : 'visible',
  '@starting-style': { opacity: 'transparent' },
});

// The margin keeps focus rings from being cut off.
const following = css(TIMING, { transitionProperty: 'height', overflow: 'clip', overflowClipMargin: '4px' });
/**
 * A flow root contains the margins of its children. Otherwise they could collapse through its
 * edges and be missing from the measured height.
 */
const measured = css({ display: 'flow-root' });

function FollowingHeight({ className, children }: { className?: string; children: ReactElement }) {
  const ref = useRef<HTMLDivElement>(null);
  // Undefined until the first measurement, which leaves the height automatic. The first number is
  // then applied without animation, as CSS doesn't by default make a transition from auto to a
  // length.
  const [height, setHeight] = useState<number>();
  useEffect(() => {
    const content = ref.current!;
    // The observer also reports once when it starts, which provides the first measurement. It
    // watches the inner element because the outer one lags behind during the transition.
    const observer = new ResizeObserver(() => setHeight(content.clientHeight));
    observer.observe(content);
    return () => observer.disconnect();
  }, []);
  return (
    <div className={cx(following, className)} style={{ height }}>
      <div ref={ref} className={measured}>
        {children}
      </div>
    </div>
  );
}

interface SectionBodyOptions {
  /** If set, the body can be collapsed and expanded. */
  isCollapsed?: boolean;
  /** Animates the height when fields appear or disappear. */
  animateContentHeight?: boolean;
  hasContainer?: boolean;
}

export function SectionBody({
  isCollapsed,
  animateContentHeight,
  hasContainer,
  ...rest
}: HtmlProps<'div', SectionBodyOptions>) {
  const content = <div {...getHtmlProps(rest, 's-for__section-body', hasContainer && '--has-container')} />;
  if (animateContentHeight) {
    return <FollowingHeight className={isCollapsed ? undefined : WRAPPER}>{content}</FollowingHeight>;
  }
  // Undefined and false are different here: false gives an expanded collapsible, undefined no
  // collapsible at all. Switching between undefined and a boolean changes the wrapper, so React
  // mounts the fields anew and their state is lost.
  if (isCollapsed === undefined) return content;
  return (
    <Collapsible className={WRAPPER} isExpanded={!isCollapsed} easing="easeIn" css={fade(isCollapsed)}>
      {content}
    </Collapsible>
  );
}
SectionBody.displayName = 'Quorvel.DesignSystem.FormStructure.Section.Body';
