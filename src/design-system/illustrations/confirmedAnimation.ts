const THICKNESS = 2.5;
const ROUND = 0.5523; // The length of a Bézier handle that gives a quarter of a circle

type Point = [x: number, y: number];

/** A bar with round ends, centred on its origin, as one closed path. */
function bar(length: number, isUpright: boolean) {
  const radius = THICKNESS / 2;
  const end = length / 2;
  const side = end - radius;
  const reach = radius * ROUND;
  const turn = (points: Point[]) => (isUpright ? points.map(([x, y]): Point => [-y, x]) : points);
  return {
    v: turn([
      [-side, -radius],
      [side, -radius],
      [end, 0],
      [side, radius],
      [-side, radius],
      [-end, 0],
    ]),
    i: turn([
      [-reach, 0],
      [0, 0],
      [0, -reach],
      [reach, 0],
      [0, 0],
      [0, reach],
    ]),
    o: turn([
      [0, 0],
      [reach, 0],
      [0, reach],
      [0, 0],
      [-reach, 0],
      [0, -reach],
    ]),
    c: true,
  };
}

const LINEAR = { o: { x: 0, y: 0 }, i: { x: 1, y: 1 } };
const EASE_OUT = { o: { x: 0, y: 0.55 }, i: { x: 0.45, y: 1 } };
const still = (value: number | number[]) => ({ a: 0, k: value });

/** One stroke of the check mark: its path and its position, each as a list of keyframes. */
const stroke = (index: number, name: string, path: object[], position: object[]) => ({
  ddd: 0,
  ind: index,
  ty: 4,
  nm: name,
  sr: 1,
  ks: {
    o: still(100),
    r: still(-45),
    p: { a: 1, k: position },
    a: still([0, 0, 0]),
    s: still([100, 100, 100]),
  },
  ao: 0,
  shapes: [
    {
      ty: 'gr',
      it: [
        { ty: 'sh', ks: { a: 1, k: path } },
        { ty: 'fl', c: still([0.412, 0.314, 0.953, 1]), o: still(100), r: 1 },
        { ty: 'tr', p: still([0, 0]), a: still([0, 0]), s: still([100, 100]), r: still(0), o: still(100) },
      ],
    },
  ],
  ip: 0,
  op: 36.12,
  st: 0,
  bm: 0,
});

/** A check mark that draws itself in 0.6 s, in the Lottie format. */
export const CONFIRMED_ANIMATION = {
  v: '5.7.0',
  nm: 'ill-anim-confirmed-accent',
  fr: 60,
  ip: 0,
  op: 36.12,
  w: 40,
  h: 40,
  ddd: 0,
  assets: [],
  layers: [
    stroke(
      1,
      'vector-02',
      [
        { t: 0, s: [bar(THICKNESS, false)], ...LINEAR },
        { t: 12, s: [bar(THICKNESS, false)], ...EASE_OUT },
        { t: 36, s: [bar(30.63, false)] },
      ],
      [
        { t: 0, s: [6.14, 22.39, 0], ...LINEAR },
        { t: 12, s: [14.99, 31.23, 0], ...EASE_OUT },
        { t: 36, s: [24.93, 21.29, 0] },
      ],
    ),
    stroke(
      2,
      'vector-01',
      [
        { t: 0, s: [bar(THICKNESS, true)], ...LINEAR },
        { t: 12, s: [bar(15, true)] },
      ],
      [
        { t: 0, s: [6.14, 22.39, 0], ...LINEAR },
        { t: 12, s: [10.56, 26.81, 0] },
      ],
    ),
  ],
};
