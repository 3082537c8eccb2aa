import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';

/** The menu has to know before it opens whether the award takes a place in it. */
export const awardMenuStore = createResettableStore(
  () => ({ isOffered: false }),
  ({ set }) => ({ offerAward: (isOffered: boolean) => set({ isOffered }) }),
);

/** Its code is loaded before the menu offers it. */
export const AwardInMenu = loadableWithRetry(() => import('./AwardWinnerMenuItem.tsx'));
