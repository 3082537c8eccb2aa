import { useSelector } from 'react-redux';
import { LockScreenPlace } from '#src/accounts/pin-switching/LockScreenPlace.tsx';
import type { StoreState } from '#src/core/store/store.ts';
import { usePage } from './pages/findPage.ts';
import { MaintenancePage } from './pages/MaintenancePage.tsx';
import { Page } from './pages/Page.tsx';
import { SignedInApp } from './start/SignedInApp.tsx';

/** Chooses between the public pages and those for signed-in people. */
export function App() {
  const isDown = useSelector(({ maintenance }: StoreState) => maintenance);
  const page = usePage();
  const isPublic = Boolean(page?.route.isPublic);

  if (isDown) return <MaintenancePage />;
  return (
    <>
      {page && isPublic ? <Page page={page} /> : <SignedInApp />}
      <LockScreenPlace isPublicPage={isPublic} />
    </>
  );
}
