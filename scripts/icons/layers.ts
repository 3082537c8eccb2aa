import { transformed, type Outline } from './pathData.ts';
import { source, sourceTint } from './source.ts';

/** One path of an icon. */
export interface Layer {
  outlines: Outline[];
  isEvenOdd: boolean;
  /** At a fifth of the strength; as a path of its own or as a group around one. */
  tint?: 'path' | 'group';
}

export interface Drawing {
  grid: 24 | 32 | 48;
  layers: Layer[];
  /** Present where the drawing depends on the text direction. */
  rtlLayers?: Layer[];
}

/** Outlines that are ready, or the name of a drawing in the source set. */
type Subject = string | Outline[];

function layer(subject: Subject, parts: number[], isEvenOdd: boolean): Layer {
  const outlines = typeof subject === 'string' ? source(subject) : subject;
  return { outlines: parts.length ? parts.map((part) => outlines[part]!) : outlines, isEvenOdd };
}

/** A path that takes the plain fill rule; "parts" chooses among its outlines. */
export const plain = (subject: Subject, ...parts: number[]) => layer(subject, parts, false);
export const evenOdd = (subject: Subject, ...parts: number[]) => layer(subject, parts, true);

export const tint = (subject: Subject, as: 'path' | 'group' = 'path'): Layer => ({
  ...plain(typeof subject === 'string' ? sourceTint(subject) : subject),
  tint: as,
});

/** A drawing that is mirrored in languages written from right to left. */
export function mirrored(...layers: Layer[]): Drawing {
  const rtlLayers = layers.map((one) => ({ ...one, outlines: transformed(one.outlines, -1, 1, 32) }));
  return { grid: 32, layers, rtlLayers };
}
