/*
 * Fills the window with the theme's colour and a slowly drifting picture, and centres the children
 * on top. The picture stands still when the design system has animations disabled.
 */
import type { ReactNode } from 'react';
import type { LockScreenTheme } from '#src/accounts/wire.ts';
import { useDSAnimation } from '#src/design-system/conventions/DSAnimationProvider.tsx';
import { css, keyframes, recipe } from '#src/design-system/foundations/css.ts';
import { LOCK_SCREEN_THEME_COLORS, LOCK_SCREEN_THEMES } from './lockScreenThemes.ts';

export const LOCK_SCREEN_LAYER = 1999;

const layer = css({ position: 'fixed', inset: '0', zIndex: LOCK_SCREEN_LAYER, overflow: 'clip' });
const drift = keyframes({
  from: { transform: 'translate(-14%, 10%)' },
  to: { transform: 'translate(14%, -10%)' },
});
/**
 * The inset makes the picture twice as wide and high as the layer, with a margin of 50% of the
 * layer on each side. A shift of 14% of its own width is 28% of the layer's, so no edge comes into
 * view.
 */
const picture = recipe({
  base: { position: 'absolute', inset: '[-50%]', backgroundSize: '100% 100%' },
  variants: { isMoving: { true: { animation: `${drift} 25s ease-in-out infinite alternate` } } },
});
/**
 * With `safe`, content taller than the window starts at the top instead of overflowing both ways,
 * so all of it can be reached by scrolling.
 */
const centre = css({
  position: 'absolute',
  inset: '0',
  display: 'grid',
  placeItems: 'safe center',
  paddingInline: '200',
  paddingBlock:
    '[calc(16px + var(--env-safe-area-inset-top)) calc(16px + var(--env-safe-area-inset-bottom))]',
  overflowY: 'auto',
});

export function LockScreenBackground({ theme, children }: { theme: LockScreenTheme; children: ReactNode }) {
  const isMoving = !useDSAnimation().disableAnimation();
  return (
    // Both pictures are dark, so the text on them is white in every theme.
    <div data-theme="light" className={layer} style={LOCK_SCREEN_THEME_COLORS[theme]}>
      <div
        className={picture({ isMoving })}
        style={{ backgroundImage: `url("${LOCK_SCREEN_THEMES[theme].backgroundSrc}")` }}
      />
      <div className={centre}>{children}</div>
    </div>
  );
}
