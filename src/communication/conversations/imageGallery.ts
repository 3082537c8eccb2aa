/**
 * Chooses the arrangement of a message's pictures from their number and the shape of the first
 * one. The result of getImageOrientation goes into getImageGalleryLayout, where it only matters
 * for two or three pictures.
 */
type Orientation = 'LANDSCAPE' | 'PORTRAIT';

interface Sizes {
  width?: number | null;
  height?: number | null;
}

const isLength = (value: number | null | undefined): value is number =>
  typeof value === 'number' && Number.isFinite(value) && value > 0;

/** The first picture decides for all. */
export function getImageOrientation([first]: readonly Sizes[]): Orientation | undefined {
  // An empty list or an unusable size gives undefined, which the layout treats like landscape.
  if (!isLength(first?.width) || !isLength(first.height)) return undefined;
  return first.width >= first.height ? 'LANDSCAPE' : 'PORTRAIT';
}

/** How the pictures of one message are arranged. */
export function getImageGalleryLayout(orientation: Orientation | undefined, count: number) {
  const isPortrait = orientation === 'PORTRAIT';
  if (count >= 4) return 'gallery';
  if (count === 3) return isPortrait ? 'featuredPortrait3' : 'featuredLandscape3';
  if (count === 2) return isPortrait ? 'rowPortrait2' : 'stackLandscape2';
  return 'single';
}
