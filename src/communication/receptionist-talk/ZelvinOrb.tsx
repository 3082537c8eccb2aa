/*
 * Draws a sphere with slowly turning lights that grows with the loudness of a voice. The turning
 * is plain CSS, while the size is written straight to the element in each animation frame, so
 * React doesn't have to render for every change in volume.
 */
import { useEffect, useRef } from 'react';
import { css, keyframes } from '#src/design-system/foundations/css.ts';

const drift = keyframes({ to: { rotate: '1turn' } });

const sphere = css({
  position: 'relative',
  borderRadius: 'rounded',
  overflow: 'clip',
  transitionProperty: 'scale',
  transitionDuration: '[120ms]',
});
/**
 * Reaches a quarter of the diameter beyond each side: 384 px for an orb of 256 px. Its edges
 * therefore stay outside the clipped circle at every angle.
 */
const layer = css({
  position: 'absolute',
  inset: '[-25%]',
  animation: `${drift} 14s linear infinite`,
  _reducedMotion: { animation: 'none' },
});
const LIGHTS = [
  'radial-gradient(circle at 30% 30%, rgb(255 255 255 / 70%), transparent 45%)',
  'radial-gradient(circle at 70% 60%, rgb(105 80 243 / 55%), transparent 50%)',
  'radial-gradient(circle at 40% 75%, rgb(88 208 216 / 55%), transparent 45%)',
].join();

export interface ZelvinOrbProps {
  /** In px. */
  diameter: number;
  background: string;
  /** How loud somebody speaks, from 0 to 1. It is asked for with each frame. */
  getLevel?: () => number;
}

/** Breathes with the voice. */
export default function ZelvinOrb({ diameter, background, getLevel }: ZelvinOrbProps) {
  const orb = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!getLevel) return undefined;
    let frame = 0;
    const draw = () => {
      // A level of 0.1 gives a scale of 1.05. From 0.24 upwards it stays at 1.12, so a loud voice
      // can't blow the orb up further.
      orb.current?.style.setProperty('scale', String(1 + Math.min(0.12, getLevel() * 0.5)));
      frame = requestAnimationFrame(draw);
    };
    draw();
    return () => cancelAnimationFrame(frame);
  }, [getLevel]);
  return (
    <div ref={orb} className={sphere} style={{ width: diameter, height: diameter, background }} aria-hidden>
      <div className={layer} style={{ background: LIGHTS }} />
    </div>
  );
}
