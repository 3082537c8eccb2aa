import { createContext, use, useLayoutEffect, useMemo, useSyncExternalStore } from 'react';
import { hasDrawerPath } from './drawerPath.ts';
import { currentHistory } from './history.ts';
import { findModal, type ModalHolder, type ModalMatch } from './modalPath.ts';
import { SeenLocationContext } from './useRouterLocation.ts';

export const ModalHolderContext = createContext<ModalHolder>({ isDrawer: false, base: '' });

export interface ModalWords {
  /** What stands in the address, parameters included: "/edit/:segmentId". Several modals may share it. */
  pattern: string;
}

export const wordsOf = (modal: ModalWords | string): ModalWords =>
  typeof modal === 'string' ? { pattern: `/${modal.replace(/^\//, '')}` } : modal;

interface ModalPlace {
  modal: ModalWords;
  holder: ModalHolder;
}

// Where modals could open now, the latest last.
let places: readonly ModalPlace[] = [];
const listeners = new Set<() => void>();
/** By path. A drawer that opens names its modals one after the other, and all that follow the address ask after each. */
const shortened = new Map<string, string>();

function setPlaces(next: readonly ModalPlace[]) {
  places = next;
  shortened.clear();
  for (const listener of listeners) listener();
}

/** Says that a modal may open here, and whether it does. */
export function useModalMatch(words: ModalWords | string): ModalMatch | null {
  const modal = useMemo(() => wordsOf(words), [words]);
  const holder = use(ModalHolderContext);
  useLayoutEffect(() => {
    const place = { modal, holder };
    setPlaces([...places, place]);
    return () => setPlaces(places.filter((other) => other !== place));
  }, [modal, holder]);

  const pathname = useSyncExternalStore(subscribe, () => currentHistory().location.pathname);
  return findModal(modal.pattern, holder, pathname);
}

/** Who holds a modal; while nobody does, whatever lies on top. */
export function holderOf(modal: ModalWords, path: string): ModalHolder {
  const place =
    places.findLast((candidate) => candidate.modal === modal) ??
    places.findLast((candidate) => candidate.modal.pattern === modal.pattern);
  return place?.holder ?? { isDrawer: hasDrawerPath(path), base: '' };
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  const stopListening = currentHistory().listen(listener);
  return () => {
    listeners.delete(listener);
    stopListening();
  };
}

export function withoutModals(pathname: string): string {
  let path = shortened.get(pathname);
  if (path === undefined) {
    path = places.reduce(
      (rest, { modal, holder }) => findModal(modal.pattern, holder, rest)?.below ?? rest,
      pathname,
    );
    shortened.set(pathname, path);
  }
  return path;
}

const wholePath = (path: string) => path;

/**
 * The path without its modals: what pages and drawers are matched on. Otherwise "/clients/7/client-tags" would open
 * the tab "client-tags" of a client. Whoever names a part of it stays still while the rest changes.
 */
export function usePathWithoutModals(partOf: (path: string) => string = wholePath): string {
  const seen = use(SeenLocationContext);
  return useSyncExternalStore(subscribe, () =>
    partOf(withoutModals((seen ?? currentHistory().location).pathname)),
  );
}
