import type { KeyboardEvent } from 'react';

/** For the drawer's root element. Escape closes it and doesn't reach the page behind. */
export const getDrawerDialogProps = (onClose?: () => unknown) => ({
  role: 'dialog',
  tabIndex: -1,
  onKeyDown: (event: KeyboardEvent) => {
    if (event.key !== 'Escape') return;
    event.stopPropagation();
    event.preventDefault();
    void onClose?.();
  },
});
