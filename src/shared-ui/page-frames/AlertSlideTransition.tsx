/*
 * The content first renders one full width off to the end side, and a timer after mounting removes
 * that offset, so CSS slides it into place. Children given as a function receive
 * `navigateBackTransition`, which puts the offset back and calls the caller's callback a little
 * later. With animations disabled, the offset is left out and the callback waits only for a timer
 * of 0 ms.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { useDSAnimation } from '#src/design-system/conventions/DSAnimationProvider.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';

export interface SlideTransition {
  /** Slides the content out, and runs the callback at the same time. */
  navigateBackTransition: (callback: () => void) => void;
}

interface AlertSlideTransitionProps {
  duration?: number;
  durationOut?: number;
  children: ReactNode | ((transition: SlideTransition) => ReactNode);
}

const stage = css({ flexGrow: 1, overflowX: 'clip' });
const sheet = css({ transitionProperty: '[translate, opacity]', transitionTimingFunction: '[ease-in-out]' });
const away = css({ translate: '100% 0', opacity: 'transparent', _rtl: { translate: '-100% 0' } });

/** Slides its content in from the end side. */
export function AlertSlideTransition({
  duration = 250,
  durationOut = 100,
  children,
}: AlertSlideTransitionProps) {
  const isStill = useDSAnimation().disableAnimation();
  const [isIn, setIn] = useState(false);
  // The offset has to be rendered once before it is removed, because a CSS transition needs a
  // starting value to move from.
  useEffect(() => {
    const timer = setTimeout(() => setIn(true));
    return () => clearTimeout(timer);
  }, []);

  function navigateBackTransition(callback: () => void) {
    setIn(false);
    // With the defaults, the callback runs 100 ms into a slide of 250 ms.
    setTimeout(callback, isStill ? 0 : durationOut);
  }
  return (
    <div className={stage}>
      <div className={cx(sheet, !isIn && !isStill && away)} style={{ transitionDuration: `${duration}ms` }}>
        {typeof children === 'function' ? children({ navigateBackTransition }) : children}
      </div>
    </div>
  );
}
