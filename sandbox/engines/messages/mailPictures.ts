// The pictures at the head of mails: icons for everybody, and what a business has cut out of its own.
import { readFileSync } from 'node:fs';
import type { Answer } from '#sandbox/http/answers.ts';
import { drawing, readPicture } from '#sandbox/storage/pictures.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { ImageCrop } from '#sandbox/model/gallery.ts';
import type { StoredPicture } from '#sandbox/model/automatedMessages.ts';

const ICON_SIZE = 96;

/** By id: the application's icon of that name, its ground and its ink. */
const ICONS: Record<string, [name: string, ground: string, ink: string]> = {
  calendar: ['CalendarCheck', '#ebe7ff', '#5a41dc'],
  clock: ['CalendarClock', '#e0f0ff', '#0f5fb5'],
  bell: ['Bell', '#fff1d6', '#9a5b00'],
  heart: ['Heart', '#ffe5ea', '#c02a4c'],
  cake: ['CakeBirthday', '#ffe8f5', '#b02a86'],
  gift: ['Gift', '#fde9e0', '#b8481a'],
  sparkle: ['Sparkle', '#fff6cf', '#8a6a00'],
  star: ['Star', '#fff1d6', '#9a5b00'],
  deal: ['SealPercent', '#ddf6e6', '#1a7a43'],
  dryer: ['HairDryer', '#ebe7ff', '#5a41dc'],
  lotus: ['FlowerLotus', '#ddf6e6', '#1a7a43'],
  sun: ['Sun', '#e0f0ff', '#0f5fb5'],
};

export const MAIL_ICON_IDS = Object.keys(ICONS);
export const isMailIcon = (id: unknown): id is string => typeof id === 'string' && id in ICONS;

const ROOT = '/mail-pictures';

/** A path on the sandbox's own address. */
export function pictureIn({ iconId, imageId }: StoredPicture) {
  const size = iconId ? ICON_SIZE : null;
  return { path: `${ROOT}/${iconId ? `icons/${iconId}` : `crops/${imageId}`}`, width: size, height: size };
}

export function drawIcon(id: string): Answer {
  const [name, ground, ink] = ICONS[id]!;
  const source = readFileSync(new URL(`../../../src/design-icons/${name}Icon.tsx`, import.meta.url), 'utf8');
  const [outlines = ''] = /<svg.*<\/svg>/.exec(source) ?? [];
  const glyph = outlines
    .replace('<svg', '<svg x="24" y="24" width="48" height="48"')
    .replaceAll('fillRule', 'fill-rule')
    .replaceAll('clipRule', 'clip-rule');
  const middle = ICON_SIZE / 2;
  return drawing(
    [0, 0, ICON_SIZE, ICON_SIZE],
    `<circle cx="${middle}" cy="${middle}" r="${middle}" fill="${ground}"/><g color="${ink}">${glyph}</g>`,
  );
}

/** The sandbox has no picture service: a drawing frames the part that was chosen. */
export function drawCrop(tables: Tables, { fileId, cropX, cropY, cropWidth, cropHeight }: ImageCrop): Answer {
  const bytes = tables.files.need(fileId).bytes!;
  const { type } = readPicture(bytes)!;
  return drawing(
    [cropX, cropY, cropWidth, cropHeight],
    `<image href="data:${type};base64,${bytes.toString('base64')}"/>`,
  );
}
