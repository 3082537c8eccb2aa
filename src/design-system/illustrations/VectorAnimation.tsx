/*
 * Loads the Lottie player on demand and runs it inside a div that React leaves empty. An effect
 * starts the import, creates the player and hands it to the caller through playerRef, and its
 * cleanup destroys the player and clears that ref. New data, looping or ref means a new player,
 * while the callback and the motion setting are only read when needed.
 */
import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { AnimationItem } from 'lottie-web';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { useDSAnimation } from '#src/design-system/conventions/DSAnimationProvider.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';

export type VectorAnimationProps = HtmlProps<
  'div',
  {
    /** In the Lottie format. */
    data: { op: number };
    isLooping?: boolean;
    /** Receives the player, for `useAnimationSegments` and `useAnimationPause`. */
    playerRef?: RefObject<AnimationItem | null>;
    onComplete?: () => void;
  }
>;

/** Plays a vector animation. With reduced motion, it shows only the last picture. The caller sets the size. */
export function VectorAnimation({
  data,
  isLooping = false,
  playerRef,
  onComplete,
  ...rest
}: VectorAnimationProps) {
  const box = useRef<HTMLDivElement>(null);
  const { disableAnimation } = useDSAnimation();
  // As effect events, these two read the latest values without being dependencies, so an inline
  // onComplete doesn't restart the animation on each render.
  const isStill = useEffectEvent(disableAnimation);
  const complete = useEffectEvent(() => onComplete?.());

  useEffect(() => {
    let player: AnimationItem | undefined;
    let isGone = false;

    async function start() {
      const { default: lottie } = await import('lottie-web/build/player/lottie_light');
      // The import can finish after the cleanup has run; a player created then would never be
      // destroyed.
      if (isGone || !box.current) return;
      const showsLastPicture = isStill();
      player = lottie.loadAnimation({
        container: box.current,
        animationData: structuredClone(data), // the player writes into it
        loop: isLooping,
        autoplay: !showsLastPicture,
      });
      if (playerRef) playerRef.current = player;
      player.addEventListener('complete', complete);
      if (!showsLastPicture) return;
      // Frames count from 0 and "true" means frames, not milliseconds: an op of 36.12 stops at
      // 35.12. Nothing plays to an end here, so completion is reported by hand.
      player.goToAndStop(data.op - 1, true);
      complete();
    }
    start().catch((error: unknown) => reportError(error));

    return () => {
      isGone = true;
      player?.destroy();
      if (playerRef) playerRef.current = null;
    };
  }, [data, isLooping, playerRef]);

  return <div aria-hidden={!rest['aria-label']} {...getHtmlProps(rest)} ref={box} />;
}
VectorAnimation.displayName = 'Quorvel.DesignSystem.VectorAnimation';
