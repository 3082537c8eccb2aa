/*
 * Carries the current picture's index, its setter and the title's props to the gallery's parts.
 * Without a provider, the index is 0 and the setter does nothing.
 */
import { createContext, type HTMLAttributes } from 'react';

export type GallerySize = 'default';
export type GalleryVariant = 'default';

/** The state that the gallery's header and pictures share. */
export const GalleryContext = createContext({
  titleProps: {} as HTMLAttributes<HTMLElement>,
  size: 'default' as GallerySize,
  variant: 'default' as GalleryVariant,
  currentImageIndex: 0,
  setCurrentImageIndex: (() => {}) as (index: number) => void,
});
GalleryContext.displayName = 'Quorvel.DesignSystem.GalleryFullscreen.Context';
