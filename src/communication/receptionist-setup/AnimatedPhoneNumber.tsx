/*
 * Draws a phone number whose digits come in one after another, 60 ms apart. The grouped number is
 * split into characters, and each digit's delay follows from its place among the digits, while a
 * hidden copy carries the number for screen readers.
 */
import { groupPhoneDigits } from '#src/communication/receptionist/agentRules.ts';
import { css, keyframes } from '#src/design-system/foundations/css.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';

const EN_SPACE = '\u2002';
const appear = keyframes({ from: { opacity: 'transparent', translate: '0 0.5em' } });
const look = css({
  textStyle: 'header.l.semibold',
  fontVariantNumeric: 'tabular-nums',
  whiteSpace: 'nowrap',
});
/**
 * `backwards` holds a waiting digit in the first keyframe until its delay is over; without it the
 * digit would show, then jump. Transforms such as `translate` have no effect on inline boxes,
 * hence `inline-block`.
 */
const digit = css({
  display: 'inline-block',
  animation: `${appear} 300ms ease-out backwards`,
  _reducedMotion: { animation: 'none' },
});

const AnimatedDigit = ({ value, position }: { value: string; position: number }) => (
  <span className={digit} style={{ animationDelay: `${position * 60}ms` }}>
    {value}
  </span>
);

/** A new number, digit by digit. Screen readers hear it whole. */
export function AnimatedPhoneNumber({ number }: { number: string }) {
  const letters = [...groupPhoneDigits(number)];
  return (
    <p className={look} dir="ltr">
      <VisuallyHidden>{number}</VisuallyHidden>
      <span aria-hidden>
        +
        {letters.map((letter, index) => {
          // Spaces don't count, so the digit after one continues the sequence.
          const position = letters.slice(0, index).filter((other) => other !== ' ').length;
          // For "12 34" the positions are 0, 1, 2 and 3, so the 3 starts after 120 ms, and no two
          // digits share a key.
          return letter === ' ' ? (
            EN_SPACE
          ) : (
            <AnimatedDigit key={position} value={letter} position={position} />
          );
        })}
      </span>
    </p>
  );
}
