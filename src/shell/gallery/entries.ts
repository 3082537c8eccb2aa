/*
 * Builds the list of gallery entries from the files that match the glob, sorted by room and then
 * by name. The glob is lazy, so a module is imported only when its entry's load is called.
 */
import type { ComponentType } from 'react';

type States = Record<string, ComponentType>;

const files = import.meta.glob<{ default: States }>('/src/**/*.gallery.tsx');

/**
 * "PhoneNavigation.gallery.tsx" becomes "phone-navigation": a hyphen goes between a small letter
 * or digit and a capital.
 */
const nameOf = (file: string) =>
  file
    .split('/')
    .at(-1)!
    .replace('.gallery.tsx', '')
    .replace(/[a-z\d](?=[A-Z])/g, '$&-')
    .toLowerCase();

export interface GalleryEntry {
  name: string;
  room: string;
  load: () => Promise<States>;
}

/** Every `*.gallery.tsx` of the application is an entry, found automatically. */
export const galleryEntries: GalleryEntry[] = Object.entries(files)
  .map(([file, load]) => ({
    name: nameOf(file),
    room: file.split('/')[2]!,
    load: async () => (await load()).default,
  }))
  .toSorted((a, b) => a.room.localeCompare(b.room) || a.name.localeCompare(b.name));
