import type { CustomHue } from '#src/design-system/foundations/tokenNames.ts';

const HUES: readonly CustomHue[] = [
  'lime',
  'purple',
  'teal',
  'orange',
  'lavender',
  'indigo',
  'coral',
  'blue',
  'pink',
];

/** A client or a tag has the same colour wherever it shows. */
export const hueOf = (id: string) =>
  HUES[[...id].reduce((sum, letter) => (sum * 10 + letter.charCodeAt(0)) % HUES.length, 0)]!;
