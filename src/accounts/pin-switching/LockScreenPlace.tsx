import { useStore } from 'zustand';
import { useSessionStatus } from '#src/accounts/session/session.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { pinSessionStore } from './pinSession.ts';

const cover = css({ position: 'fixed', inset: '0', zIndex: 1999, background: 'background.page' });

export const LockScreen = loadableWithRetry(() => import('#src/accounts/lock-screen/LockScreen.tsx'), {
  fallback: <div className={cover} />,
});

/** A public page that was opened while locked, such as the sign-in or an email's link, doesn't know the business. */
export function LockScreenPlace({ isPublicPage }: { isPublicPage: boolean }) {
  const isLocked = useStore(pinSessionStore, (session) => session.isLocked);
  const status = useSessionStatus();
  return isLocked && (!isPublicPage || status === 'signed-in') && <LockScreen />;
}
