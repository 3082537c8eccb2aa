/**
 * Builds the Lottie data for the hat from a few small helpers: one for fixed values, one for
 * keyframes and one for coloured shapes. The result is a single layer whose opacity, rotation and
 * position move while its shapes stay the same.
 */
type Point = [x: number, y: number];

const RED = [0.83, 0.09, 0.23, 1];
const FUR = [0.9, 0.9, 0.92, 1];
const EASE_OUT = { o: { x: 0.2, y: 0.6 }, i: { x: 0.4, y: 1 } };

/**
 * Lottie marks a fixed value with `a: 0` and a keyframed one with `a: 1`.
 */
const still = (value: unknown) => ({ a: 0, k: value });
/**
 * Steps must be in order of their frames. At 60 frames a second, frame 48 comes after 0.8 seconds.
 */
const moving = (...steps: [frame: number, value: number[]][]) => ({
  a: 1,
  k: steps.map(([t, s]) => ({ t, s, ...EASE_OUT })),
});

/**
 * The order matters: the fill paints the shape listed before it, and the group's transform comes
 * last.
 */
const filled = (shape: object, color: number[]) => ({
  ty: 'gr',
  it: [
    shape,
    { ty: 'fl', c: still(color), o: still(100), r: 1 },
    { ty: 'tr', p: still([0, 0]), a: still([0, 0]), s: still([100, 100]), r: still(0), o: still(100) },
  ],
});

/**
 * Corners with their incoming and outgoing curve handles, which are relative to the corner. The
 * three lists go together by index, so they must stay equally long.
 */
const cone: Record<'v' | 'i' | 'o', Point[]> = {
  v: [
    [-11, 0],
    [15, -17],
    [11, 0],
  ],
  i: [
    [0, 0],
    [-16, -6],
    [-3, -8],
  ],
  o: [
    [2, -10],
    [-5, 3],
    [0, 0],
  ],
};

/** A hat that drops, bounces once and sits askew, in the Lottie format. */
export const HAT_ANIMATION = {
  v: '5.7.0',
  fr: 60,
  ip: 0,
  op: 50,
  w: 200,
  h: 150,
  assets: [],
  layers: [
    {
      ind: 1,
      ty: 4,
      sr: 1,
      ip: 0,
      op: 50,
      st: 0,
      ks: {
        o: moving([0, [0]], [10, [100]]),
        r: moving([0, [-30]], [22, [26]], [48, [16]]),
        p: moving([0, [92, 20, 0]], [22, [104, 66, 0]], [32, [105, 60, 0]], [48, [105, 65, 0]]),
        a: still([0, 0, 0]),
        s: still([100, 100, 100]),
      },
      shapes: [
        filled({ ty: 'el', d: 1, p: still([16, -16]), s: still([8, 8]) }, FUR),
        filled({ ty: 'rc', d: 1, p: still([0, 0]), s: still([27, 7]), r: still(4) }, FUR),
        filled({ ty: 'sh', ks: still({ ...cone, c: true }) }, RED),
      ],
    },
  ],
};
