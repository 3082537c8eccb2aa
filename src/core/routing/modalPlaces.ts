import { createContext, use, useLayoutEffect, useMemo, useSyncExternalStore } from 'react';
import { hasDrawerPath } from './drawerPath.ts';
import { currentHistory } from './history.ts';
import { findModal, type ModalHolder, type ModalMatch } from './modalPath.ts';
import { SeenLocationContext } from './useRouterLocation.ts';

export const ModalHolderContext = createContext<ModalHolder>({ isDrawer: false, base: '' });

export interface ModalWords {
  /** The modal's pattern in the address, parameters included: "/edit/:segmentId". Several modals may share it. */
  pattern: string;
}

export const wordsOf = (modal: ModalWords | string): ModalWords =>
  typeof modal === 'string' ? { pattern: `/${modal.replace(/^\//, '')}` } : modal;

interface ModalPlace {
  modal: ModalWords;
  holder: ModalHolder;
}

// The places where modals could open now, the newest last.
let places: readonly ModalPlace[] = [];
const listeners = new Set<() => void>();
/** Results by path, because everything that follows the address checks again after each modal that registers. */
const shortened = new Map<string, string>();

function setPlaces(next: readonly ModalPlace[]) {
  places = next;
  shortened.clear();
  for (const listener of listeners) listener();
}

/** Registers a place where a modal may open, and returns whether it does. */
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

/** The holder of a modal; until one has registered, the topmost page or drawer. */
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
 * The path without its modals, for matching pages and drawers. Otherwise "/clients/7/client-tags" would open the tab
 * "client-tags" of a client. A view that selects a part of it renders only when that part changes.
 */
export function usePathWithoutModals(partOf: (path: string) => string = wholePath): string {
  const seen = use(SeenLocationContext);
  return useSyncExternalStore(subscribe, () =>
    partOf(withoutModals((seen ?? currentHistory().location).pathname)),
  );
}
