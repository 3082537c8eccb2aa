/*
 * Places round buttons at a fixed position over the page and fades them in and out. The panel only
 * positions its children, while each button looks after its own hiding in two steps: first it
 * turns inert and transparent, later it leaves the page.
 */
import type { ReactNode } from 'react';
import { createPortal } from 'react-dom';
import { useDebouncedValue } from '#src/core/hooks/useDebouncedValue.ts';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { css, keyframes } from '#src/design-system/foundations/css.ts';

type Distance = number | 'auto';

/**
 * In milliseconds. It must stay longer than the 200ms opacity transition below, or a button would
 * be removed in the middle of its fade.
 */
const FADES_FOR = 500;

/**
 * Only the start is given: the browser animates towards the element's own styles.
 */
const enter = keyframes({ from: { opacity: 'transparent', scale: '0.8' } });
const panel = css({ position: 'fixed', zIndex: 100, display: 'flex', flexDirection: 'column', gap: '100' });
const holder = css({
  display: 'grid',
  borderRadius: 'rounded',
  boxShadow: 'elevated',
  animation: `${enter} 200ms ease-out`,
  transition: '[opacity 200ms]',
  '&[inert]': { opacity: 'transparent' },
});

/** Buttons within reach of the thumb, above the phone's navigation bar. */
export function FloatingActionPanel({
  children,
  position: [top, insetInlineEnd, bottom, insetInlineStart] = ['auto', 20, 86, 'auto'],
}: {
  children: ReactNode;
  /**
   * Clockwise as in CSS, but with logical sides: top, inline end, bottom, inline start.
   */
  position?: readonly [Distance, Distance, Distance, Distance];
}) {
  return createPortal(
    <div className={panel} style={{ top, insetInlineEnd, bottom, insetInlineStart }}>
      {children}
    </div>,
    document.body,
  );
}

/** Appears and disappears with a delay, so that it doesn't flicker while paging through days. */
export function FloatingActionButton({ isHidden = false, ...button }: ButtonProps & { isHidden?: boolean }) {
  // Follows isHidden half a second late. If isHidden flips back sooner, the button fades in again
  // without having been removed.
  const isGone = useDebouncedValue(isHidden, FADES_FOR);
  return (
    !isGone && (
      <div className={holder} inert={isHidden}>
        <Button variant="secondary" size="l" css={{ borderRadius: 'rounded' }} isLabelHidden {...button} />
      </div>
    )
  );
}
