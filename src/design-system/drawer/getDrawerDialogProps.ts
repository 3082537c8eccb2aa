import type { KeyboardEvent } from 'react';

/** Of the element that is the drawer. Escape closes it and is not heard by the page behind. */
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
