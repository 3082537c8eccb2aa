import type { LoadableView } from './loadableWithRetry.tsx';

interface UserMenuExtra {
  View: LoadableView<{
    /** Call it before opening a drawer: it closes the menu. */
    onDrawerOpen?: () => void;
  }>;
  /** In px: the space is reserved while the view loads, so that nothing moves under the pointer. */
  height: number;
  /** Whether the signed-in person gets it. */
  isOffered: () => boolean;
}

/** Views that areas add at the top of the person's own menu, under the avatar and on a phone's menu page. */
export const userMenuExtras: UserMenuExtra[] = [];
