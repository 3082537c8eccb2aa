/*
 * Draws the grey picture that stands in for a missing one. Its address is kept as a root and a
 * rest, because the routes are declared below the root.
 */
import { drawing } from '#sandbox/storage/pictures.ts';

export const PICTURES_ROOT = '/mail-pictures';
const PLACEHOLDER = '/email-composer-presets/content/image-placeholder.png';
export const PLACEHOLDER_PATH = PICTURES_ROOT + PLACEHOLDER;

/** In a mail until somebody chooses a picture. */
export const drawPlaceholder = () =>
  drawing(
    [0, 0, 480, 240],
    '<rect width="480" height="240" fill="#ececf1"/><path d="M180 160l40-48 28 32 20-22 32 38z" fill="#b9b9c6"/><circle cx="290" cy="92" r="12" fill="#b9b9c6"/>',
  );
