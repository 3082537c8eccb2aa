/*
 * Keeps a signed-in session up to date around its children. `LiveSession` derives a session key
 * for the calendar socket from the account and the provider, and passes the person to the flags.
 * `MonitoringFlagSync` copies three flags to local storage, where they outlast the visit.
 * `useNewDay` repeats the open reads when the date changes.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useToday } from '#src/core/entities/today.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { FlagContextUpdater } from '#src/core/flags/FlagContextUpdater.ts';
import { getFlagPerson } from '#src/core/flags/flagPerson.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useFlagRefreshOnNavigation } from '#src/core/flags/useFlagRefresh.ts';
import { LiveCalendarSocketProvider, repeatOpenReads } from '#src/core/graphql/LiveCalendarSocketContext.tsx';
import { useIdentityHandOver } from '#src/core/session/useIdentityHandOver.ts';
import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';

function useStoredFlag(flag: string, key: string) {
  const isOn = useFlag(flag);
  // Stored as text, so off is 'false' and not a missing key. `void` keeps the result from being
  // taken for the effect's cleanup.
  useEffect(() => void safeLocalStorage.set(key, String(isOn)), [key, isOn]);
}

/** Monitoring starts before the flags are known, so it uses those of the last visit. */
function MonitoringFlagSync() {
  useStoredFlag('RUM_ALWAYS_ENABLED', STORAGE_KEYS.rumAlwaysEnabled);
  useStoredFlag('DD_LOGS_MAX_SAMPLE_RATE', STORAGE_KEYS.ddLogsMaxSampleRate);
  useStoredFlag('DD_LOGS_ENABLED', STORAGE_KEYS.ddLogsEnabled);
  return null;
}

/** On a page that stays open overnight, "today" is another day in the morning. */
function useNewDay() {
  const today = useToday().toString();
  // Holds the day of the last run. The first run finds both equal and repeats nothing; from Monday
  // to Tuesday they differ once.
  const shown = useRef(today);
  useEffect(() => {
    if (shown.current !== today) repeatOpenReads();
    shown.current = today;
  }, [today]);
}

/** Updates flags, monitoring and the live connection when the person or workspace changes. */
export function LiveSession({ children }: { children: ReactNode }) {
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  const provider = useSelector(providerSelectors.getProvider);
  useIdentityHandOver();
  useNewDay();
  useFlagRefreshOnNavigation();
  // The session is null until both account and provider are known. Account 5 in provider 8 gives
  // `5:8`, so a change of either makes another session.
  return (
    <LiveCalendarSocketProvider session={account && provider ? `${account.id}:${provider.id}` : null}>
      <FlagContextUpdater {...useSelector(getFlagPerson, shallowEqual)} />
      <MonitoringFlagSync />
      {children}
    </LiveCalendarSocketProvider>
  );
}
