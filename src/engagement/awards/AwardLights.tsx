/*
 * Draws a decorative field of small dots whose places and delays are computed from their numbers,
 * so each render gives the same picture. The layer fills its nearest positioned ancestor, takes no
 * clicks and is hidden from screen readers.
 */
import { css, keyframes } from '#src/design-system/foundations/css.ts';

const twinkle = keyframes({ '0%, 100%': { opacity: '[0.2]' }, '50%': { opacity: '[1]' } });

const sky = css({ position: 'absolute', inset: '0', overflow: 'hidden', pointerEvents: 'none' });
const light = css({
  position: 'absolute',
  width: '100',
  height: '100',
  borderRadius: 'rounded',
  background: '[#b7abff]',
  boxShadow: '[0 0 12px 4px rgb(123 105 255 / 0.35)]',
  animation: `${twinkle} 2.4s ease-in-out infinite`,
});

/**
 * Counting starts at 1. Light 1 stands at 37% and 61% with a delay of 170 ms; light 20 at 61% and
 * 11% with 1000 ms, because 3400 wraps at the 2400 ms of one cycle.
 */
const LIGHTS = Array.from({ length: 20 }, (_, index) => index + 1);

/** Twenty lights that twinkle in turn. */
export const AwardLights = () => (
  <div aria-hidden className={sky} data-qa="award-lights">
    {LIGHTS.map((number) => (
      <span
        key={number}
        data-light={number}
        className={light}
        style={{
          insetInlineStart: `${(number * 37) % 97}%`,
          insetBlockStart: `${(number * 61) % 93}%`,
          animationDelay: `${(number * 170) % 2400}ms`,
        }}
      />
    ))}
  </div>
);
