import { useSelector } from 'react-redux';
import { LockScreenPlace } from '#src/accounts/pin-switching/LockScreenPlace.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { matchPage } from '#src/core/routing/matchRoute.ts';
import { usePathWithoutModals } from '#src/core/routing/modalPlaces.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { MaintenancePage } from './pages/MaintenancePage.tsx';
import { Page } from './pages/Page.tsx';
import { SignedInApp } from './start/SignedInApp.tsx';

/** Chooses between the pages that everybody may open and those of a signed-in person. */
export function App() {
  const isDown = useSelector(({ maintenance }: StoreState) => maintenance);
  const pathname = usePathWithoutModals(deriveLocationRoutePath);
  const pages = moduleRegistry
    .getFeatures()
    .flatMap(({ ROOT_URL, RootView, isPublic }) =>
      ROOT_URL && RootView ? [{ path: ROOT_URL, View: RootView, isPublic }] : [],
    );
  const page = matchPage(pages, pathname);

  if (isDown) return <MaintenancePage />;
  return (
    <>
      {page?.route.isPublic ? <Page page={page} /> : <SignedInApp page={page} />}
      <LockScreenPlace isPublicPage={Boolean(page?.route.isPublic)} />
    </>
  );
}
