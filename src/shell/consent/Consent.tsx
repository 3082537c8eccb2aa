/*
 * Turns the consent cookie, the session and the person's place into one of three outcomes:
 * tracking with certain preferences, no tracking, or a banner that asks. For a signed-in person,
 * the cookie is first reconciled with the back end. After that a cookie decides, and the place
 * matters only without one.
 */
import { useEffect, useLayoutEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { CLIENT_MODE_PATH } from '#src/accounts/paths.ts';
import { useSessionStatus } from '#src/accounts/session/session.ts';
import { whenIdle } from '#src/core/browser/timers.ts';
import { isConsentRequired } from '#src/core/consent/consentPlaces.ts';
import { ALL_ACCEPTED, parseConsentPreferences } from '#src/core/consent/consentPreferences.ts';
import { cookieStore } from '#src/core/consent/cookieStore.ts';
import { useGeolocation } from '#src/core/consent/useGeolocation.ts';
import { useThirdPartyConsent } from '#src/core/consent/useThirdPartyConsent.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { loadPersistedConsent, useConsentCookie } from './cookieConsent.ts';

const ConsentBanner = loadableWithRetry(() => import('./ConsentBanner.tsx'));

async function reconcile(userId: string) {
  // Nothing is sent until this is done, so the page can load first.
  await whenIdle();
  const { reconcileConsent } = await loadPersistedConsent();
  return reconcileConsent(userId);
}

/** Whether the cookie is the choice of the person at the screen. */
function useIsCookieCurrent() {
  const status = useSessionStatus();
  const userId = useSelector(userAccountSelectors.getUserAccountProfile)?.id;
  const [reconciled, setReconciled] = useState<string>();
  // Compares ids instead of keeping a flag, so a switch from one account to another makes the
  // check due again.
  const isDue = status === 'signed-in' && reconciled !== userId;
  // If the back end didn't answer, the id isn't recorded, the check stays due and tracking stays
  // paused.
  useEffect(() => {
    if (isDue && userId)
      reconcile(userId)
        .then((isDone) => isDone && setReconciled(userId))
        .catch(reportError);
  }, [isDue, userId]);
  // Makes the next sign-in check again, even for the same person. The test of reconciled keeps
  // this update during rendering from looping.
  if (status === 'signed-out' && reconciled) setReconciled(undefined);
  // Any other status counts as undecided.
  return status === 'signed-out' || (status === 'signed-in' && !isDue);
}

const CLIENTS_PAGE = CLIENT_MODE_PATH.replace(':id', '');

/**
 * Asks everybody whose consent is required, and allows no tracking until the answer is known. A salon's client, who
 * fills in a form, is never tracked.
 */
export function Consent() {
  const cookie = useConsentCookie();
  // Matches by prefix, so a form with any id counts.
  const isClient = useLocationValue(({ pathname }) => pathname.startsWith(CLIENTS_PAGE));
  const isCurrent = useIsCookieCurrent() && !isClient;
  // The place is looked up only when no cookie can answer.
  const { data: place, error } = useGeolocation({ disabled: !isCurrent || Boolean(cookie) });
  const isFree = place !== null && !isConsentRequired(place);
  const { updateThirdPartyConsent, pauseTracking } = useThirdPartyConsent();

  // The cookie comes before the place, so a refusal also holds where consent isn't required. A
  // layout effect applies this before the browser paints.
  useLayoutEffect(() => {
    if (isCurrent && cookie) updateThirdPartyConsent(parseConsentPreferences({ cookie }));
    else if (isCurrent && isFree) updateThirdPartyConsent(ALL_ACCEPTED);
    else pauseTracking();
  }, [isCurrent, cookie, isFree, updateThirdPartyConsent, pauseTracking]);

  // A choice made in another window applies here, too.
  useEffect(() => {
    // A changed cookie raises no storage event itself, so focus catches what that event misses.
    window.addEventListener('storage', cookieStore.syncCookies);
    window.addEventListener('focus', cookieStore.syncCookies);
    return () => {
      window.removeEventListener('storage', cookieStore.syncCookies);
      window.removeEventListener('focus', cookieStore.syncCookies);
    };
  }, []);

  // Waits until the lookup has given a place or an error, so the banner doesn't flash up before
  // that.
  const isAsked = isCurrent && !cookie && !isFree && Boolean(place ?? error);
  return (
    isAsked && (
      <AsideBoundary>
        <ConsentBanner />
      </AsideBoundary>
    )
  );
}
