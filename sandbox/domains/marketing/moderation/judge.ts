// What the platform lets no salon publish. The sandbox can't see what a picture shows, so it goes by the file's name.
import type { StoredFile } from '#sandbox/model/files.ts';
import { readWebPicture } from '#sandbox/storage/pictures.ts';
import { PORTFOLIO_MIN_DIMENSION } from '#src/marketing/wire.ts';

export const REFUSED_WORDS = ['miracle cure', 'casino', 'free money', 'escort'];

const REFUSED = new RegExp(`\\b(?:${REFUSED_WORDS.join('|')})\\b`, 'gi');

/** The refused passages as they are in the text, each once. */
export const refusedPassages = (text: string) => [...new Set(text.match(REFUSED) ?? [])];

export function isPictureAllowed({ name, bytes }: Pick<StoredFile, 'name' | 'bytes'>) {
  const picture = bytes && readWebPicture(bytes);
  return (
    Boolean(picture) &&
    Math.min(picture!.width, picture!.height) >= PORTFOLIO_MIN_DIMENSION &&
    refusedPassages(name.replaceAll(/[-_.]+/g, ' ')).length === 0
  );
}
