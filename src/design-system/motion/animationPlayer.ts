/*
 * Two hooks that steer a vector animation's player, held in a ref, by boolean flags. Each
 * remembers the flag from its last effect run, so restarting, pausing and resuming follow a change
 * of the flag and do not happen on mount.
 */
import { type RefObject, useEffect, useRef } from 'react';

type Segment = [from: number, to: number];

/** The methods of a vector animation's player that these hooks need. */
interface AnimationItem {
  isPaused: boolean;
  stop: () => void;
  play: () => void;
  pause: () => void;
  togglePause: () => void;
  resetSegments: (isForced: boolean) => void;
  playSegments: (segments: Segment | Segment[], isForced: boolean) => void;
}

interface PlayedAnimation {
  animationItem: RefObject<AnimationItem | null | undefined>;
}

/** Stops the animation, and restarts it when `isStopped` ends: with its segments, or from the beginning. */
export function useAnimationSegments({
  segments,
  isStopped,
  animationItem,
}: PlayedAnimation & { segments?: Segment | Segment[]; isStopped: boolean }) {
  const latestSegments = useRef(segments);
  const wasStopped = useRef(isStopped);

  // New segments alone do not restart the animation; they wait in the ref for the next restart.
  // This effect stands before the one that reads the ref, because effects run in the order they
  // are written.
  useEffect(() => {
    latestSegments.current = segments;
  }, [segments]);

  useEffect(() => {
    const player = animationItem.current;
    const startsOver = wasStopped.current && !isStopped;
    wasStopped.current = isStopped;
    if (isStopped) player?.stop();
    if (!player || !startsOver) return;
    player.resetSegments(true);
    // An empty list of segments counts as none.
    if (latestSegments.current?.length) player.playSegments(latestSegments.current, true);
    else player.play();
  }, [isStopped, animationItem]);
}

/** Pauses and resumes the animation. */
export function useAnimationPause({ isPaused, animationItem }: PlayedAnimation & { isPaused: boolean }) {
  const wasPaused = useRef(isPaused);
  useEffect(() => {
    const player = animationItem.current;
    const hasChanged = wasPaused.current !== isPaused;
    wasPaused.current = isPaused;
    if (!player || !hasChanged) return;
    // `togglePause` would pause a running player, so it is called only when the player reports
    // that it is paused.
    if (isPaused) player.pause();
    else if (player.isPaused) player.togglePause();
  }, [isPaused, animationItem]);
}
