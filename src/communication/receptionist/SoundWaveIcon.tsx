/*
 * Draws five bars that rise and fall while isPlaying is true and otherwise rest at fixed heights.
 */
import { useEffect, useRef } from 'react';

const BOX = 32;
const WIDTH = 2;
/** For each bar: its position, its height at rest, how long one round takes, and the delay before the first. */
const BARS = [
  { x: 6, rest: 0.25, duration: 1200, delay: 0 },
  { x: 10, rest: 0.75, duration: 900, delay: 300 },
  { x: 15, rest: 0.5, duration: 1100, delay: 150 },
  { x: 20, rest: 0.25, duration: 950, delay: 450 },
  { x: 25, rest: 0.375, duration: 1050, delay: 200 },
] as const;
/**
 * In units of the 32-unit box, as are the resting heights: a rest of 0.25 is 8.
 */
const [HIGHEST, LOWEST] = [27.2, 4.8];

/**
 * Moves y along with the height to keep a bar centred: a height of 8 gets y = 12, leaving 12 above
 * and below.
 */
const heightAt = (height: number) => ({ height: `${height}px`, y: `${(BOX - height) / 2}px` });

interface SoundWaveIconProps {
  isPlaying: boolean;
  color?: string;
  size?: number;
}

/** Moves while somebody speaks. */
export function SoundWaveIcon({ isPlaying, color = 'currentColor', size = 20 }: SoundWaveIconProps) {
  const icon = useRef<SVGSVGElement>(null);
  useEffect(() => {
    // Read when playing starts; a later change of the setting counts from the next start.
    if (!isPlaying || matchMedia('(prefers-reduced-motion: reduce)').matches) return undefined;
    // Children and BARS pair up by index, so the svg may hold nothing but the bars.
    const animations = [...(icon.current?.children ?? [])].map((bar, index) => {
      const { rest, duration, delay } = BARS[index]!;
      // Ends where it begins, so the endless loop doesn't jump.
      const heights = [rest * BOX, HIGHEST, LOWEST, rest * BOX];
      return bar.animate(heights.map(heightAt), {
        duration,
        delay,
        easing: 'ease-in-out',
        iterations: Infinity,
      });
    });
    // Cancelling returns the bars to their drawn heights.
    return () => {
      for (const animation of animations) animation.cancel();
    };
  }, [isPlaying]);
  return (
    <svg ref={icon} width={size} height={size} viewBox={`0 0 ${BOX} ${BOX}`} fill={color} aria-hidden>
      {BARS.map(({ x, rest }) => (
        <rect key={x} x={x} width={WIDTH} rx={1} height={rest * BOX} y={(BOX - rest * BOX) / 2} />
      ))}
    </svg>
  );
}
