import type { ReactNode } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { FlagContextUpdater } from '#src/core/flags/FlagContextUpdater.ts';
import { getFlagPerson } from '#src/core/flags/flagPerson.ts';
import { useFlagRefreshOnNavigation } from '#src/core/flags/useFlagRefresh.ts';
import { useIdentityHandOver } from '#src/core/session/useIdentityHandOver.ts';
import { LiveCalendarSocketProvider } from '#src/core/graphql/LiveCalendarSocketContext.tsx';
import { MonitoringFlagSync } from './MonitoringFlagSync.tsx';

/** Updates flags, monitoring and the live connection when the person or workspace changes. */
export function LiveSession({ children }: { children: ReactNode }) {
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  const provider = useSelector(providerSelectors.getProvider);
  useIdentityHandOver();
  useFlagRefreshOnNavigation();
  return (
    <LiveCalendarSocketProvider session={account && provider ? `${account.id}:${provider.id}` : null}>
      <FlagContextUpdater {...useSelector(getFlagPerson, shallowEqual)} />
      <MonitoringFlagSync />
      {children}
    </LiveCalendarSocketProvider>
  );
}
