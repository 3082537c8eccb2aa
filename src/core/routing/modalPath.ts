import { readLayers } from './drawerPath.ts';
import { findPattern, type RouteParams } from './patterns.ts';

/** The page or drawer that contains a modal. In the address, the modal's words follow those of its holder. */
export interface ModalHolder {
  isDrawer: boolean;
  /** The holder's own path; for a drawer, the part after "/drawer". */
  base: string;
}

/** The part of a path that belongs to a holder's modals, with the parts before and after it. */
function locate(path: string, { isDrawer, base }: ModalHolder) {
  const [page, ...drawers] = readLayers(path);
  const layer = (isDrawer ? drawers : [page]).find(({ path: own }) => `${own}/`.startsWith(`${base}/`));
  if (!layer) return null;
  const start = layer.start + base.length;
  return { before: path.slice(0, start), words: path.slice(start, layer.end), after: path.slice(layer.end) };
}

/** Whether an address still shows the page or drawer. */
export const isHolderOpen = (holder: ModalHolder, path: string) =>
  holder.base !== '' && locate(path, holder) !== null;

export interface ModalMatch {
  params: RouteParams;
  /** The path without the modal and what was opened from it. */
  below: string;
  /** Whether nothing was opened from it. */
  isLast: boolean;
}

export function findModal(pattern: string, holder: ModalHolder, path: string): ModalMatch | null {
  const place = locate(path, holder);
  const found = place && findPattern(pattern, place.words);
  if (!found) return null;
  const { before, words, after } = place;
  return {
    params: found.params,
    below: before + words.slice(0, found.start) + after,
    isLast: !words.slice(found.end).replaceAll('/', ''),
  };
}

/** The path with a modal's words after those of its holder. */
export function pathWithModal(words: string, holder: ModalHolder, path: string): string {
  const place = locate(path, holder) ?? { before: path, words: '', after: '' };
  return `${place.before}${place.words}/${words}${place.after}`.replace(/\/{2,}/g, '/');
}
