import type { LoadableView } from './loadableWithRetry.tsx';

interface UserMenuExtra {
  View: LoadableView<{
    /** Before a drawer opens: the menu closes. */
    onDrawerOpen?: () => void;
  }>;
  /** In px: it has its room before it is there, so that nothing moves under the pointer. */
  height: number;
  /** Whether the signed-in person has it. */
  isOffered: () => boolean;
}

/** What areas show at the top of the person's own menu, under the avatar and on a phone's menu page. */
export const userMenuExtras: UserMenuExtra[] = [];
