/*
 * Centres loading dots over a button without catching its pointer events.
 */
import { LoadingDots } from '#src/design-system/feedback/LoadingDots.tsx';
import { keyframes, recipe } from '#src/design-system/foundations/css.ts';

/**
 * Has no end state, as the animation lasts 0s: the backwards fill keeps the dots invisible during
 * the 100ms delay, then they appear at once, in step with busyLook.
 */
const appear = keyframes({ from: { opacity: '[0]' } });

const look = recipe({
  base: {
    position: 'absolute',
    inset: '0',
    justifyContent: 'center',
    pointerEvents: 'none',
    animation: `${appear} 0s 100ms backwards`,
  },
});

/** Three dots in the colour of the text they cover. */
export function ButtonLoader() {
  // The data-loader attribute exempts the dots from the rule in busyLook that hides the content.
  return <LoadingDots aria-hidden data-loader size="m" variant="inherit" className={look()} />;
}
ButtonLoader.displayName = 'Quorvel.DesignSystem.ButtonLoader';
