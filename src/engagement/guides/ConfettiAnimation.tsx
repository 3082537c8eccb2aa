/*
 * Lets 60 coloured pieces fall over the whole window and then tells the parent to hide them.
 * Place, colour, duration and turn are computed once from each piece's index, and the shared
 * keyframes read the last two as CSS variables.
 */
import { css, keyframes } from '#src/design-system/foundations/css.ts';

const fall = keyframes({
  from: { transform: 'translateY(-10vh) rotate(0)' },
  to: { transform: 'translateY(110vh) rotate(var(--turn))' },
});

const sky = css({ position: 'fixed', inset: '0', overflow: 'hidden', pointerEvents: 'none' });
const piece = css({
  position: 'absolute',
  top: '0',
  width: '[8px]',
  height: '[14px]',
  borderRadius: '[2px]',
  animation: `${fall} var(--length) ease-in both`,
});

const COLORS = ['#6950f3', '#ffbf3f', '#00c2a8', '#ff6f91', '#3ea6ff'];
/**
 * Both the number of pieces and the modulus of their durations. As 53 and 60 share no factor, each
 * piece gets its own duration, from 1600 to 2780 ms.
 */
const LONGEST = 60;

/** Spread evenly, and the same each time: it needs no chance to look like it. */
const PIECES = Array.from({ length: LONGEST }, (_, at) => ({
  insetInlineStart: `${(at * 37) % 100}%`,
  background: COLORS[at % COLORS.length],
  '--length': `${1600 + ((at * 53) % LONGEST) * 20}ms`,
  '--turn': `${360 + ((at * 97) % 720)}deg`,
}));
/**
 * The index of the slowest piece, whose end is the end of the whole fall: 43, as 43 * 53 % 60 is
 * 59, which gives 2780 ms.
 */
const LAST = PIECES.reduce(
  (last, { '--length': length }, at) =>
    Number.parseInt(length, 10) > Number.parseInt(PIECES[last]!['--length'], 10) ? at : last,
  0,
);

/** Falls once. */
export default function ConfettiAnimation({
  setIsConfettiVisible,
}: {
  setIsConfettiVisible: (isVisible: boolean) => void;
}) {
  return (
    <div aria-hidden className={sky}>
      {PIECES.map((style, at) => (
        <span
          key={style.insetInlineStart + style['--turn']}
          className={piece}
          style={style as React.CSSProperties}
          onAnimationEnd={at === LAST ? () => setIsConfettiVisible(false) : undefined}
        />
      ))}
    </div>
  );
}
