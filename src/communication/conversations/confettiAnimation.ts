/**
 * Builds a Lottie animation of 40 paper pieces on a 400 by 400 canvas as plain data, once, when
 * the module loads. A piece derives its path, start, turn and colour from its index alone, and its
 * keyframes are counted in frames.
 */
const COLORS = [
  [0.412, 0.314, 0.953],
  [0.039, 0.478, 0.263],
  [1, 0.753, 0.039],
  [0.831, 0.086, 0.227],
  [0.043, 0.384, 0.769],
];
const COUNT = 40;
const LENGTH = 120;
const SIZE = 400;

const still = (value: number | number[]) => ({ a: 0, k: value });
const EASE_OUT = { o: { x: 0.2, y: 0.6 }, i: { x: 0.7, y: 1 } };

/** Spreads the pieces without randomness, so that each run looks the same. */
const spread = (index: number, step: number) => ((index * step) % COUNT) / COUNT;

/** One piece of paper: it flies up from the middle, turns, falls and fades. */
function piece(_: unknown, index: number) {
  // The steps 17, 7, 11 and 13 share no factor with 40, so each gives the 40 pieces 40 different
  // fractions. Piece 3 gets 51 % 40 = 11, and 11 / 40 of 400 puts its landing at 110.
  const x = SIZE * spread(index, 17);
  // Lies between 40 and 176.5, which is above the starting height of 180 because y grows
  // downwards.
  const top = SIZE * (0.1 + 0.35 * spread(index, 7));
  // At most 10, so the middle keyframe comes by frame 45, well before the last one at 120.
  const start = Math.round(10 * spread(index, 11));
  const moves = [
    { t: start, s: [SIZE / 2, SIZE * 0.45, 0], ...EASE_OUT },
    { t: start + 35, s: [(x + SIZE / 2) / 2, top, 0], o: { x: 0.3, y: 0 }, i: { x: 0.8, y: 0.9 } },
    { t: LENGTH, s: [x, SIZE, 0] },
  ];
  // Between one full turn and just under two, with odd and even pieces turning in opposite
  // directions.
  const turn = 360 * (index % 2 ? 1 : -1) * (1 + spread(index, 13));
  return {
    ddd: 0,
    ind: index + 1,
    ty: 4,
    nm: `piece-${index}`,
    sr: 1,
    ks: {
      o: {
        a: 1,
        k: [
          { t: 90, s: [100], ...EASE_OUT },
          { t: LENGTH - 1, s: [0] },
        ],
      },
      r: {
        a: 1,
        k: [
          { t: start, s: [0], ...EASE_OUT },
          { t: LENGTH, s: [turn] },
        ],
      },
      p: { a: 1, k: moves },
      a: still([0, 0, 0]),
      s: still([100, 100, 100]),
    },
    ao: 0,
    shapes: [
      {
        ty: 'gr',
        it: [
          { ty: 'rc', d: 1, s: still([6, 10]), p: still([0, 0]), r: still(1) },
          { ty: 'fl', c: still([...COLORS[index % COLORS.length]!, 1]), o: still(100), r: 1 },
          { ty: 'tr', p: still([0, 0]), a: still([0, 0]), s: still([100, 100]), r: still(0), o: still(100) },
        ],
      },
    ],
    ip: start,
    op: LENGTH,
    st: 0,
    bm: 0,
  };
}

/** Two seconds of paper, in the Lottie format. */
export const CONFETTI_ANIMATION = {
  v: '5.7.0',
  nm: 'confetti',
  fr: 60,
  ip: 0,
  op: LENGTH,
  w: SIZE,
  h: SIZE,
  ddd: 0,
  assets: [],
  layers: Array.from({ length: COUNT }, piece),
};
