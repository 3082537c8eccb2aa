import { useEffect, useState } from 'react';
import { useDSAnimation } from '#src/design-system/conventions/DSAnimationProvider.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { FadeAnimation } from '#src/design-system/motion/FadeAnimation.tsx';
import { ConnectLogo } from './ConnectLogo.tsx';

const surface = css({ display: 'grid', placeContent: 'center', backgroundSize: 'cover' });
// Presses go through it, so that nobody has to wait for its end.
const over = css({ position: 'absolute', inset: '0', zIndex: 2, pointerEvents: 'none' });

interface ConnectSurfaceProps {
  backgroundImageSrc: string;
  isVisible: boolean;
  className?: string;
}

/** A product's colours with its name on them. */
export const ConnectSurface = ({ backgroundImageSrc, isVisible, className }: ConnectSurfaceProps) => (
  <FadeAnimation isVisible={isVisible}>
    {({ ref, passedProps }) => (
      <div
        ref={ref}
        aria-hidden
        className={cx(surface, className, passedProps.className)}
        style={{ backgroundImage: `url("${backgroundImageSrc}")` }}
      >
        <ConnectLogo size="m" />
      </div>
    )}
  </FadeAnimation>
);

let hasOpened = false;

/** Shown when somebody opens the messages for the first time since the page was loaded. */
export function ConnectEntrance({ backgroundImageSrc }: Pick<ConnectSurfaceProps, 'backgroundImageSrc'>) {
  const { disableAnimation } = useDSAnimation();
  const [isVisible, setVisible] = useState(() => !hasOpened && !disableAnimation());
  useEffect(() => {
    hasOpened = true;
    const timer = setTimeout(() => setVisible(false), FadeAnimation.variables.timeout);
    return () => clearTimeout(timer);
  }, []);
  return <ConnectSurface className={over} backgroundImageSrc={backgroundImageSrc} isVisible={isVisible} />;
}
