/*
 * Plays bursts of sticker-shaped confetti on a canvas laid over its container. Once the canvas is
 * mounted and the screen is wide enough, an effect loads the confetti library and starts a timer,
 * and each tick sends one burst in from the right edge. The effect's cleanup stops the timers,
 * also when the library arrives only after the component has gone. The canvas itself is rendered
 * on small screens too, but stays empty there.
 */
import { useEffect, useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';

/** Drawn around 350, 288; the matrix moves them to the centre of a particle. */
const STICKERS = [
  // A star, a heart, a rosette, a sparkle, a speech bubble.
  ['#7B69FF', 'M350 8 L419 193 L616 201 L462 324 L515 515 L350 406 L185 515 L238 324 L84 201 L281 193 Z'],
  [
    '#FF6DFD',
    'M350 560 C40 330 60 40 230 40 C300 40 350 90 350 130 C350 90 400 40 470 40 C640 40 660 330 350 560 Z',
  ],
  [
    '#7B69FF',
    'M350 12 L411 60 L488 49 L517 121 L589 150 L578 227 L626 288 L578 349 L589 426 L517 455 L488 527 L411 516 L350 564 L289 516 L212 527 L183 455 L111 426 L122 349 L74 288 L122 227 L111 150 L183 121 L212 49 L289 60 Z',
  ],
  [
    '#FF6DFD',
    'M350 8 C370 210 430 268 630 288 C430 308 370 366 350 568 C330 366 270 308 70 288 C270 268 330 210 350 8 Z',
  ],
  [
    '#7B69FF',
    'M130 40 H570 Q640 40 640 110 V330 Q640 400 570 400 H330 L200 540 V400 H130 Q60 400 60 330 V110 Q60 40 130 40 Z',
  ],
] as const;
// The library wants plain numbers, whatever its types say.
const matrix = [
  0.020491803278688523, 0, 0, 0.020491803278688523, -7.172131147540983, -5.9016393442622945,
] as unknown as DOMMatrix;

/**
 * All in milliseconds. A burst lasts about 500 with a round every 50, so it has roughly ten rounds
 * of one particle per sticker.
 */
const BURST = 500;
const STEP = 50;
/**
 * The range is 2001 because Math.random stays below 1: rounding down gives 0 to 2000, and so a
 * pause of 500 to 2500.
 */
const PAUSE = { shortest: 500, range: 2001 };

const sky = css({
  position: 'absolute',
  inset: '0',
  width: 'fullWidth',
  height: 'fullHeight',
  pointerEvents: 'none',
});

/** Fires until it is stopped. Errors are ignored, because this is only decoration. */
function fireStickers(canvas: HTMLCanvasElement) {
  // Shared with the cleanup below. Both stay undefined until the library is loaded, and clearing
  // an undefined timer does nothing.
  let step: ReturnType<typeof setTimeout> | undefined;
  let timer: ReturnType<typeof setInterval> | undefined;
  let isOver = false;

  async function start() {
    const { default: library } = await import('canvas-confetti');
    // The import can't be cancelled. Without this check a component that has already gone would
    // start an interval that nobody clears.
    if (isOver) return;
    // Bound to this canvas instead of the library's own full-page one. The matrix shrinks the
    // drawings and moves 350, 288 to the origin: 350 × 0.02049 is about 7.17, which its fifth
    // number takes off again.
    const fire = library.create(canvas, { resize: true });
    const shapes = STICKERS.map(([color, path]) => [color, library.shapeFromPath({ path, matrix })] as const);

    // One round, which then plans the next until the end time is reached. The end and the height
    // are passed along, so a whole burst comes from the same spot.
    function burst(end: number, y: number) {
      // Each sticker is fired by itself to keep its own colour; a single call with all shapes and
      // colours would mix them.
      for (const [color, shape] of shapes)
        void fire({
          particleCount: 1,
          spread: 180,
          angle: 180,
          scalar: 2,
          gravity: 0.5,
          startVelocity: 40,
          origin: { x: 1, y },
          colors: [color],
          shapes: [shape],
        })?.catch(() => {});
      if (Date.now() < end) step = setTimeout(burst, STEP, end, y);
    }
    // The pause is drawn once and then holds for every burst of this run, while the height is
    // drawn anew each time. It is rounded to two digits, 0.4567 to 0.46, and runs from 0 at the
    // top to 1 at the bottom. The first burst comes after the first pause.
    timer = setInterval(
      () => burst(Date.now() + BURST, Number(Math.random().toPrecision(2))),
      PAUSE.shortest + Math.floor(Math.random() * PAUSE.range),
    );
  }
  start().catch(() => {});

  return () => {
    isOver = true;
    clearTimeout(step);
    clearInterval(timer);
  };
}

/** Stickers that fly in from the right. A small screen does without. */
export function StickerConfetti() {
  // State rather than a ref, so that mounting the canvas causes a render and the effect gets to
  // see it.
  const [canvas, setCanvas] = useState<HTMLCanvasElement | null>(null);
  const isWide = useIsAboveBreakpoint('laptop');
  // Falling below the breakpoint runs the cleanup, and growing past it again starts a new run.
  useEffect(() => (canvas && isWide ? fireStickers(canvas) : undefined), [canvas, isWide]);
  return <canvas ref={setCanvas} aria-hidden className={sky} />;
}
