import { currentHistory } from './history.ts';
import { findModal, pathWithModal } from './modalPath.ts';
import { holderOf, type ModalWords, wordsOf } from './modalPlaces.ts';
import { fillPattern } from './patterns.ts';

function readModal(modal: ModalWords) {
  const { pathname, search } = currentHistory().location;
  const holder = holderOf(modal, pathname);
  const below = findModal(modal.pattern, holder, pathname)?.below;
  return { holder, path: below ?? pathname, search, isOpen: below !== undefined };
}

export const isModalOpen = (modal: ModalWords | string) => readModal(wordsOf(modal)).isOpen;

/** The current address without a modal: where closing it leads. */
export function modalRoutePath(modal: ModalWords | string): string {
  const { path, search } = readModal(wordsOf(modal));
  return path + search;
}

/** `getModalRouteUrl('edit/:segmentId')({ segmentId })`: the address of a modal over the current page or drawer. */
export function getModalRouteUrl(modal: ModalWords | string) {
  const words = wordsOf(modal);
  return (values?: Parameters<typeof fillPattern>[1]): string => {
    const { holder, path, search } = readModal(words);
    return pathWithModal(fillPattern(words.pattern, values), holder, path) + search;
  };
}
