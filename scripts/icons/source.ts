import { readFileSync } from 'node:fs';
import { readOutlines, transformed, type Outline } from './pathData.ts';

const FOLDER = 'node_modules/@phosphor-icons/core/assets';

/** A drawing of the source set on our grid; its weight is the last part of its name, as in "tag-fill". */
function layersOf(name: string, grid: number) {
  const weight = /-(bold|fill|duotone)$/.exec(name)?.[1] ?? 'regular';
  const svg = readFileSync(`${FOLDER}/${weight}/${name}.svg`, 'utf8');
  return [...svg.matchAll(/<path d="([^"]+)"( opacity="0\.2")?/g)].map(([, data = '', isTint]) => ({
    outlines: transformed(readOutlines(data), grid / 256),
    isTint: !!isTint,
  }));
}

const outlinesOf = (name: string, grid: number, isTint: boolean): Outline[] =>
  layersOf(name, grid)
    .filter((layer) => layer.isTint === isTint)
    .flatMap((layer) => layer.outlines);

export const source = (name: string, grid = 32) => outlinesOf(name, grid, false);
export const sourceTint = (name: string) => outlinesOf(name, 32, true);
