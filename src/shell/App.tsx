/*
 * Picks what fills the screen, in a fixed order: maintenance, then the form that the pin session
 * is tied to, then the page for the address.
 */
import { useSelector } from 'react-redux';
import { useStore } from 'zustand';
import { CLIENT_MODE_PATH } from '#src/accounts/paths.ts';
import { LockScreenPlace } from '#src/accounts/pin-switching/LockScreenPlace.tsx';
import { pinSessionStore } from '#src/accounts/pin-switching/pinSession.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import type { StoreState } from '#src/core/store/store.ts';
import { usePage } from './pages/findPage.ts';
import { MaintenancePage } from './pages/MaintenancePage.tsx';
import { Page } from './pages/Page.tsx';
import { SignedInApp } from './start/SignedInApp.tsx';

/** Chooses between the public pages and those for signed-in people. */
export function App() {
  const isDown = useSelector(({ maintenance }: StoreState) => maintenance);
  const page = usePage();
  // Without a page this is false, so SignedInApp deals with an unknown address.
  const isPublic = Boolean(page?.route.isPublic);
  const formId = useStore(pinSessionStore, ({ state }) => state?.formId);
  // Stops the redirect below from repeating once the form is open. The id has to match, so another
  // client's form redirects, too.
  const isAtForm = page?.route.path === CLIENT_MODE_PATH && page.params.id === formId;

  if (isDown) return <MaintenancePage />;
  if (formId && !isAtForm) return <Redirect to={fillPattern(CLIENT_MODE_PATH, { id: formId })} />;
  return (
    <>
      {page && isPublic ? <Page page={page} /> : <SignedInApp />}
      <LockScreenPlace isPublicPage={isPublic} />
    </>
  );
}
