import { useEffect, useState } from 'react';

type StatusBarStyle = 'LIGHT' | 'DEFAULT';

// This version of the phone app always keeps its own style.
const requestStyle = (_style: StatusBarStyle) => {};

function createToggle() {
  let isOpen = false;
  let isLocked = false;
  const request = () => requestStyle(isLocked || isOpen ? 'DEFAULT' : 'LIGHT');
  return {
    onToggle(next: boolean) {
      isOpen = next;
      if (!isLocked) request();
    },
    forceAndLockDefaultMode() {
      isLocked = true;
      request();
    },
    releaseLockAndRestoreMode() {
      isLocked = false;
      request();
    },
  };
}

/** For screens with a dark top: light text in the phone's status bar, except while a light layer is open on top. */
export function useStatusBarStyleToggle() {
  const [toggle] = useState(createToggle);
  useEffect(() => {
    requestStyle('LIGHT');
    return () => requestStyle('DEFAULT');
  }, []);
  return toggle;
}
