/*
 * Renders a full-page alert dialog in an overlay portal, and keeps it mounted after `isOpen` turns
 * false until its fade has ended. `useTransitionStatus` turns `isOpen` into a status and reports
 * the end of each phase; that status decides whether the layer and its elements exist, while
 * `isOpen` itself drives the opacity.
 */
import { type ReactNode, useId, useRef } from 'react';
import { useDSAnimation } from '#src/design-system/conventions/DSAnimationProvider.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { keyframes, recipe } from '#src/design-system/foundations/css.ts';
import { useTransitionStatus } from '#src/design-system/motion/useTransitionStatus.ts';
import { OverlayPortal, useLayer } from '#src/design-system/overlay/layers.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * Milliseconds, shared by the CSS and the timeouts below. If the exit timeout were shorter than
 * the transition, the screen would vanish in the middle of its fade.
 */
const FADE = 300;
/**
 * Has no `to` step, so the animation ends at whatever opacity the element itself has.
 */
const fadeIn = keyframes({ from: { opacity: 'transparent' } });

const screen = recipe({
  base: {
    position: 'fixed',
    inset: '0',
    display: 'flex',
    flexDirection: 'column',
    alignItems: 'center',
    justifyContent: 'center',
    gap: '400',
    padding: '300',
    background: 'background.page',
    animation: `${fadeIn} ${FADE}ms`,
    transition: `opacity ${FADE}ms`,
  },
  variants: { isOpen: { false: { opacity: 'transparent' } } },
});

/**
 * The fixed position of `screen` creates a stacking context, so the -1 puts this layer under the
 * icon and header but still above the screen's own background colour.
 */
const behind = recipe({ base: { position: 'absolute', inset: '0', zIndex: -1, overflow: 'hidden' } });

interface SplashScreenOptions {
  /** The `splashProps` of `useSplash`, which include `onEntered`. */
  isOpen: boolean;
  onEntered?: () => void;
  onExited?: () => void;
  header: ReactNode;
  /** Shown in the centre, above the header. */
  icon?: ReactNode;
  background?: ReactNode;
}

/** Covers the page for a moment to say that something has worked. */
export function SplashScreen({
  isOpen,
  onEntered,
  onExited,
  header,
  icon,
  background,
  ...rest
}: Omit<HtmlProps<'div', SplashScreenOptions>, 'children' | 'ref'>) {
  const headerId = useId();
  const panelRef = useRef<HTMLDivElement>(null);
  // Zero timeouts let the status move on without waiting for a fade when animation is disabled.
  const time = useDSAnimation().disableAnimation() ? 0 : FADE;
  const status = useTransitionStatus({
    isOpen,
    appears: true,
    enterTimeout: time,
    exitTimeout: time,
    handleEntered: onEntered,
    handleExited: onExited,
  });
  // Stays true during the exit, when `isOpen` is already false. The layer follows this value, so
  // it lasts as long as the panel does.
  const isShown = status !== 'exited';
  const layer = useLayer({ isOpen: isShown, panelRef });
  // Must stay below the hooks, which React requires to run in the same order on every render.
  if (!isShown) return null;

  // `screen` receives `isOpen` rather than `isShown`: the opacity has to change while the panel is
  // still mounted, or there would be nothing to fade. The `tabIndex` of -1 lets code focus the
  // panel without making it a Tab stop.
  return (
    <OverlayPortal {...layer}>
      <div
        role="alertdialog"
        aria-modal
        aria-labelledby={headerId}
        tabIndex={-1}
        {...getHtmlProps(rest, screen({ isOpen }))}
        ref={panelRef}
      >
        {background && (
          <div aria-hidden className={behind()}>
            {background}
          </div>
        )}
        {icon}
        <Text id={headerId} font="header-l-semibold" align="center">
          {header}
        </Text>
      </div>
    </OverlayPortal>
  );
}
SplashScreen.displayName = 'Quorvel.DesignSystem.SplashScreen';
