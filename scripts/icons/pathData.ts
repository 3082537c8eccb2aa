// Path data as a list of segments with absolute points, so that drawings can be scaled, mirrored and taken apart.

export type Point = readonly [x: number, y: number];

/**
 * The last point is where the segment ends; those before it are handles. Z has none, so its end
 * has to come from the outline's start.
 */
export type Segment =
  | { verb: 'M' | 'L'; points: [Point] }
  | { verb: 'Q'; points: [Point, Point] }
  | { verb: 'C'; points: [Point, Point, Point] }
  | { verb: 'A'; radii: Point; large: boolean; clockwise: boolean; points: [Point] }
  | { verb: 'Z'; points: [] };

/** One closed outline; a drawing is a list of them. */
export type Outline = Segment[];

const NUMBERS_PER_VERB: Record<string, number> = { M: 2, L: 2, H: 1, V: 1, C: 6, S: 4, Q: 4, A: 7, Z: 0 };

/**
 * Yields one command per group of numbers, so "M1,2,3,4" gives M with 1, 2 and then L with 3, 4.
 */
function* commandsOf(data: string): Generator<[letter: string, numbers: number[]]> {
  for (const [, letter = '', text = ''] of data.matchAll(/([a-z])([^a-z]*)/gi)) {
    const numbers = (text.match(/-?(\d+\.?\d*|\.\d+)/g) ?? []).map(Number);
    const count = NUMBERS_PER_VERB[letter.toUpperCase()];
    // Refuses an unknown letter, an incomplete group and numbers after Z. Numbers in exponent form
    // fail as well, because their "e" is taken for a command.
    if (count === undefined || (count ? numbers.length % count : numbers.length))
      throw new Error(`Can't read "${letter}${text}".`);
    if (!count) yield [letter, []];
    for (let i = 0; i < numbers.length; i += count || 1) {
      // Further points after a move are lines.
      const next = i && letter === 'M' ? 'L' : i && letter === 'm' ? 'l' : letter;
      yield [next, numbers.slice(i, i + count)];
    }
  }
}

/**
 * Turns every command into absolute points. H and V become lines and S becomes a full curve, so
 * later steps meet just the verbs of Segment.
 */
export function readOutlines(data: string): Outline[] {
  const outlines: Outline[] = [];
  let start: Point = [0, 0];
  let at: Point = [0, 0];
  let lastHandle: Point | undefined;

  for (const [letter, numbers] of commandsOf(data)) {
    const verb = letter.toUpperCase();
    // A small letter means relative: its numbers are added to the current point.
    const [fromX, fromY] = letter === verb ? [0, 0] : at;
    const point = (index: number): Point => [numbers[index]! + fromX, numbers[index + 1]! + fromY];
    const handle = lastHandle;
    // Cleared for each command, so that S mirrors a handle just when a C or S came directly before
    // it.
    lastHandle = undefined;

    if (verb === 'M') outlines.push([]);
    // The data has to begin with a move; before one there is no outline to add to.
    const outline = outlines.at(-1)!;
    if (verb === 'Z') outline.push({ verb, points: [] });
    else if (verb === 'M' || verb === 'L') outline.push({ verb, points: [point(0)] });
    else if (verb === 'H') outline.push({ verb: 'L', points: [[numbers[0]! + fromX, at[1]]] });
    else if (verb === 'V') outline.push({ verb: 'L', points: [[at[0], numbers[0]! + fromY]] });
    else if (verb === 'Q') outline.push({ verb, points: [point(0), point(2)] });
    else if (verb === 'A') {
      const [rx, ry, , large, clockwise] = numbers as [number, number, number, number, number];
      outline.push({ verb, radii: [rx, ry], large: !!large, clockwise: !!clockwise, points: [point(5)] });
    } else {
      // The handle is mirrored through the current point: 1,2 seen from 2,2 gives 3,2. Without
      // one, the current point itself serves.
      const first: Point =
        verb === 'C' ? point(0) : handle ? [2 * at[0] - handle[0], 2 * at[1] - handle[1]] : at;
      lastHandle = point(verb === 'C' ? 2 : 0);
      outline.push({ verb: 'C', points: [first, lastHandle, point(verb === 'C' ? 4 : 2)] });
    }

    // Z has no points, so the pen returns to the outline's start, from which a relative move after
    // it counts.
    at = outline.at(-1)!.points.at(-1) ?? start;
    if (verb === 'M') start = at;
  }
  return outlines;
}

/** Maps every point to (x * scaleX + moveX, y * scaleY + moveY); a negative scale mirrors. */
export function transformed(
  outlines: Outline[],
  scaleX: number,
  scaleY = scaleX,
  moveX = 0,
  moveY = 0,
): Outline[] {
  const map = ([x, y]: Point): Point => [x * scaleX + moveX, y * scaleY + moveY];
  const change = (segment: Segment): Segment => {
    const moved = { ...segment, points: segment.points.map(map) } as Segment;
    if (moved.verb === 'A') {
      moved.radii = [moved.radii[0] * Math.abs(scaleX), moved.radii[1] * Math.abs(scaleY)];
      // Mirroring along one axis reverses the turn of an arc; along both, the two reversals cancel
      // out.
      if (scaleX * scaleY < 0) moved.clockwise = !moved.clockwise;
    }
    return moved;
  };
  return outlines.map((outline) => outline.map(change));
}

const round = (value: number) => Math.round(value * 1000) / 1000 + 0;

/**
 * Writes 0.5, 0.5, -0.25 as ".5.5-.25". A blank before a point goes just where the number before
 * it has a point of its own, since "1 .5" would otherwise read as 1.5.
 */
const join = (numbers: number[]) =>
  numbers
    .map((value) => String(round(value)).replace(/^(-?)0\./, '$1.'))
    .join(' ')
    .replaceAll(' -', '-')
    .replace(/(\.\d+) (?=\.)/g, '$1');

const shorter = (one: string, other: string) => (other.length < one.length ? other : one);

/**
 * Builds the absolute and the relative form and takes the shorter, the absolute one on a tie. From
 * 1,0 to 10,5 that is "l9 5" instead of "L10 5".
 */
function write(segment: Segment, [atX, atY]: Point): string {
  if (segment.verb === 'Z') return 'Z';
  const { verb, points } = segment;
  const [endX, endY] = points.at(-1)!;
  if (verb === 'L' && round(endY) === atY) return shorter(`H${join([endX])}`, `h${join([endX - atX])}`);
  if (verb === 'L' && round(endX) === atX) return shorter(`V${join([endY])}`, `v${join([endY - atY])}`);
  const arc = verb === 'A' ? [...segment.radii, 0, Number(segment.large), Number(segment.clockwise)] : [];
  // Differences are taken between rounded points, so rounding errors don't add up along a path.
  const relative = points.flatMap(([x, y]) => [round(x) - atX, round(y) - atY]);
  return shorter(verb + join([...arc, ...points.flat()]), verb.toLowerCase() + join([...arc, ...relative]));
}

export function writeOutlines(outlines: Outline[]): string {
  let at: Point = [0, 0];
  let start: Point = [0, 0];
  let text = '';
  for (const segment of outlines.flat()) {
    text += write(segment, at);
    const end = segment.points.at(-1);
    // Keeps the rounded position, which is where a reader of the text will be, and not the exact
    // one.
    at = end ? [round(end[0]), round(end[1])] : start;
    if (segment.verb === 'M') start = at;
  }
  return text;
}
