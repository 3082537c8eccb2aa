import amiri from '@fontsource/amiri/files/amiri-arabic-400-normal.woff2?url';
import didot from '@fontsource/gfs-didot/files/gfs-didot-greek-400-normal.woff2?url';
import didotExt from '@fontsource/gfs-didot/files/gfs-didot-greek-ext-400-normal.woff2?url';
import vibes from '@fontsource/great-vibes/files/great-vibes-cyrillic-400-normal.woff2?url';
import vibesExt from '@fontsource/great-vibes/files/great-vibes-cyrillic-ext-400-normal.woff2?url';
import vibesLatin from '@fontsource/great-vibes/files/great-vibes-latin-400-normal.woff2?url';
import vibesLatinExt from '@fontsource/great-vibes/files/great-vibes-latin-ext-400-normal.woff2?url';
import vibesVietnamese from '@fontsource/great-vibes/files/great-vibes-vietnamese-400-normal.woff2?url';
import parisienne from '@fontsource/parisienne/files/parisienne-latin-400-normal.woff2?url';
import parisienneExt from '@fontsource/parisienne/files/parisienne-latin-ext-400-normal.woff2?url';

/** A font consists of several files; `url` is the one with the characters needed to recognise it. */
export const SIGNATURE_FONTS = {
  Parisienne: { name: 'Parisienne', url: parisienne, moreUrls: [parisienneExt] },
  'Great Vibes': {
    name: 'Great Vibes',
    url: vibes,
    moreUrls: [vibesLatin, vibesLatinExt, vibesExt, vibesVietnamese],
  },
  Amiri: { name: 'Amiri', url: amiri, moreUrls: [] },
  'GFS Didot': { name: 'GFS Didot', url: didot, moreUrls: [didotExt] },
};

type SignatureFontName = keyof typeof SIGNATURE_FONTS;

const SCRIPTS: readonly [RegExp, SignatureFontName][] = [
  [/^[\u0401\u0451\u0410-\u044F]/, 'Great Vibes'],
  [/^[\u0041-\u024F]/, 'Parisienne'],
  [/^[\u0600-\u06FF\u0750-\u077F\uFB50-\uFC3F\uFE70-\uFEFC]/, 'Amiri'],
  [/^[\u0374-\u03FF]/, 'GFS Didot'],
];

export const signatureFontFor = (text: string) =>
  SCRIPTS.find(([first]) => first.test(text))?.[1] ?? 'Parisienne';

/** The chosen font for a text comes first; the others supply characters that it lacks. */
export const fontsFor = (text: string) => [
  ...new Set([SIGNATURE_FONTS[signatureFontFor(text)], ...Object.values(SIGNATURE_FONTS)]),
];

/** Registers the fonts with the page. The browser loads a file only when one of its characters is needed. */
export function offerSignatureFonts() {
  const faces = Object.values(SIGNATURE_FONTS).flatMap(({ name, url, moreUrls }) =>
    [...moreUrls, url].map((file) => new FontFace(name, `url("${file}")`)),
  );
  for (const face of faces) document.fonts.add(face);
  return () => faces.forEach((face) => document.fonts.delete(face));
}
