/*
 * Opens and closes a region by animating a grid row between 0fr and 1fr, which needs no measured
 * height. The caller owns the open state; a transition status derived from it decides when
 * overflow is clipped and how long the children stay mounted after closing. The trigger sits
 * outside the region, so it stays usable while the content is inert.
 */
import type { ReactNode } from 'react';
import { useDSAnimation } from '#src/design-system/conventions/DSAnimationProvider.tsx';
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import type { EasingToken } from '#src/design-system/foundations/tokenNames.ts';
import { useTransitionStatus } from '#src/design-system/motion/useTransitionStatus.ts';

/**
 * Milliseconds that the children stay mounted once closing starts. It must not be shorter than the
 * row transition in `region`, or the content would vanish before the row has closed.
 */
const DURATION = 300;

const region = recipe({
  base: { display: 'grid', transitionProperty: 'grid-template-rows', transitionDuration: 'short.l' },
  variants: {
    isOpen: { true: { gridTemplateRows: '1fr' }, false: { gridTemplateRows: '0fr' } },
    easing: {
      linear: { transitionTimingFunction: 'linear' },
      easeIn: { transitionTimingFunction: 'easeIn' },
      easeOut: { transitionTimingFunction: 'easeOut' },
      easeInOut: { transitionTimingFunction: 'easeInOut' },
      gentle: { transitionTimingFunction: 'gentle' },
    },
  },
});
/**
 * By default a grid item doesn't shrink below its content, so without the `minHeight` of 0 the 0fr
 * row would stay open.
 */
const content = recipe({
  base: { minHeight: '0', minWidth: '0' },
  // At rest, nothing is cut off, so that focus rings and shadows are fully visible.
  variants: { isMoving: { true: { overflow: 'clip' } } },
});

export type CollapsibleProps = AnyElementProps<{
  isExpanded: boolean;
  /** The element that opens and closes the region, such as a button with `aria-expanded`. */
  triggerComponent?: ReactNode;
  triggerComponentPosition?: 'beforeContent' | 'afterContent';
  easing?: EasingToken;
}>;

/** A trigger with a region that expands; `css` styles the region. */
export function Collapsible({
  as: Element = 'div',
  isExpanded,
  triggerComponent,
  triggerComponentPosition = 'beforeContent',
  easing = 'easeInOut',
  css: regionStyle,
  children,
  ...rest
}: CollapsibleProps) {
  const exitTimeout = useDSAnimation().disableAnimation() ? 0 : DURATION;
  const status = useTransitionStatus({ isOpen: isExpanded, enterTimeout: exitTimeout, exitTimeout });
  // On opening, the children are there in the same render; on closing, they stay until the status
  // is `exited`, so that there is something to slide away.
  const isShown = isExpanded || status !== 'exited';

  return (
    <Element {...getHtmlProps(rest)}>
      {triggerComponentPosition === 'beforeContent' && triggerComponent}
      <div className={region({ isOpen: isExpanded, easing })}>
        <div className={content({ isMoving: status !== 'entered' })} inert={!isExpanded}>
          {isShown && <div className={regionStyle && css(regionStyle)}>{children}</div>}
        </div>
      </div>
      {triggerComponentPosition === 'afterContent' && triggerComponent}
    </Element>
  );
}
Collapsible.displayName = 'Quorvel.DesignSystem.Collapsible';
