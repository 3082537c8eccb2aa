import { createRequire } from 'node:module';
import { writeOutlines, type Outline, type Point, type Segment } from './pathData.ts';

interface Path {
  stroke(options: { width: number; cap: unknown; join: unknown }): Path;
  transform(...matrix: number[]): Path;
  op(other: Path, operation: unknown): Path;
  simplify(): Path;
  setFillType(type: unknown): void;
  toCmds(): [verb: number, ...numbers: number[]][];
}

interface PathKit {
  FromSVGString(data: string): Path;
  FillType: Record<'EVENODD', unknown>;
  PathOp: Record<'UNION' | 'DIFFERENCE', unknown>;
  StrokeCap: Record<'ROUND', unknown>;
  StrokeJoin: Record<'ROUND' | 'MITER', unknown>;
}

async function loadPathKit(): Promise<PathKit> {
  const require = createRequire(import.meta.url);
  // The loader takes Node for a browser as soon as it finds "fetch".
  const { fetch } = globalThis;
  Reflect.deleteProperty(globalThis, 'fetch');
  const start = require('pathkit-wasm/bin/pathkit.js') as (options: object) => Promise<PathKit>;
  const kit = await start({ locateFile: (file: string) => require.resolve(`pathkit-wasm/bin/${file}`) });
  globalThis.fetch = fetch;
  return kit;
}

const kit = await loadPathKit();

/** What a drawing is made of: path data, or outlines that are ready. */
type Shape = string | Outline[];

function toPath(shape: Shape): Path {
  if (typeof shape === 'string') return kit.FromSVGString(shape);
  const path = kit.FromSVGString(writeOutlines(shape));
  // The holes of a result may run in either direction, so the fill rule has to be even-odd.
  path.setFillType(kit.FillType.EVENODD);
  return path;
}

// The kit's numbers for what a command does; its conics are always parts of circles here.
const VERBS = ['M', 'L', 'Q', 'A', 'C', 'Z'] as const;

/** "weight" is the cosine of half the angle that the arc covers, "corner" the point where its tangents meet. */
function arc([atX, atY]: Point, [corner, end]: Point[], weight: number): Segment {
  const [toCornerX, toCornerY] = [corner![0] - atX, corner![1] - atY];
  const radius = (Math.hypot(toCornerX, toCornerY) * weight) / Math.sqrt(1 - weight ** 2);
  const clockwise = toCornerX * (end![1] - corner![1]) > toCornerY * (end![0] - corner![0]);
  return { verb: 'A', radii: [radius, radius], large: false, clockwise, points: [end!] };
}

function toOutlines(path: Path): Outline[] {
  const outlines: Outline[] = [];
  let at: Point = [0, 0];
  for (const [code, ...numbers] of path.toCmds()) {
    const verb = VERBS[code]!;
    const weight = verb === 'A' ? numbers.pop()! : 1;
    const points = numbers.flatMap((x, index): Point[] => (index % 2 ? [] : [[x, numbers[index + 1]!]]));
    if (verb === 'M') outlines.push([]);
    outlines.at(-1)!.push(verb === 'A' ? arc(at, points, weight) : ({ verb, points } as Segment));
    at = points.at(-1) ?? at;
  }
  return outlines;
}

/** The outline of a line with round ends. It is drawn enlarged, which keeps its curves exact. */
export function line(data: string, width = 2, join: 'ROUND' | 'MITER' = 'ROUND'): Outline[] {
  const scale = 16;
  const stroke = { width: width * scale, cap: kit.StrokeCap.ROUND, join: kit.StrokeJoin[join] };
  const path = toPath(data).transform(scale, 0, 0, 0, scale, 0, 0, 0, 1).stroke(stroke).simplify();
  return toOutlines(path.transform(1 / scale, 0, 0, 0, 1 / scale, 0, 0, 0, 1));
}

export const joined = (...shapes: Shape[]): Outline[] =>
  toOutlines(shapes.map(toPath).reduce((all, next) => all.op(next, kit.PathOp.UNION)));

export const without = (shape: Shape, ...holes: Shape[]): Outline[] =>
  toOutlines(holes.map(toPath).reduce((rest, hole) => rest.op(hole, kit.PathOp.DIFFERENCE), toPath(shape)));

export const circle = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 1 ${2 * radius} 0a${radius} ${radius} 0 1 1 ${-2 * radius} 0Z`;

export function box(x: number, y: number, width: number, height: number, radius = 1): string {
  const corner = (dx: number, dy: number) => `a${radius} ${radius} 0 0 1 ${dx * radius} ${dy * radius}`;
  const across = width - 2 * radius;
  const down = height - 2 * radius;
  return `M${x + radius} ${y}h${across}${corner(1, 1)}v${down}${corner(-1, 1)}h${-across}${corner(-1, -1)}v${-down}${corner(1, -1)}Z`;
}

/** The drawing with across and down exchanged. */
export const turned = (shape: Shape) => toOutlines(toPath(shape).transform(0, 1, 0, 1, 0, 0, 0, 0, 1));
