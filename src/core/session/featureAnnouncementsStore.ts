import { createResettableStore } from '#src/core/store/createResettableStore.ts';

interface State {
  names: readonly string[] | undefined;
}

/** Announcements that the signed-in person hasn't seen yet, most important first. */
export const featureAnnouncementsStore = createResettableStore(
  (): State => ({ names: undefined }),
  ({ get, set }) => ({
    getFeatureAnnouncements: () => get().names,
    setFeatureAnnouncements: (names: readonly string[]) => set({ names }),
  }),
);
