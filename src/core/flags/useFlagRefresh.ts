import { useEffect } from 'react';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { getFlagAge, updateToggles, type FlagToggle } from './flagClient.ts';
import { useFlagToggle } from './useFlag.ts';

const TTL_FLAG = 'refetch_flag_ttl';
const DEFAULT_TTL = 600_000;

let refreshPromise: Promise<void> | null = null;

/** Failed refreshes count too, so a service in trouble is left alone for a while. */
export function refreshFlags(ttl: number): Promise<void> | null {
  if (getFlagAge() < ttl) return null;
  refreshPromise ??= updateToggles()
    .catch((error: unknown) =>
      reportError(error, { message: 'The toggles could not be updated' }, { area: 'flags' }),
    )
    .finally(() => {
      refreshPromise = null;
    });
  return refreshPromise;
}

/** Refreshes the flags when `trigger` changes, unless that happened less than `ttl` milliseconds ago. */
export function useFlagRefresh(ttl: number, trigger: unknown) {
  useEffect(() => void refreshFlags(ttl), [ttl, trigger]);
}

/** The flag service can change how often it is asked. */
export function flagTtlFromToggle(toggle: FlagToggle | null | undefined, defaultTtl: number): number {
  if (!toggle?.enabled || toggle.name !== TTL_FLAG) return defaultTtl;
  const ttl = Number.parseInt(toggle.variant?.payload?.value ?? '', 10);
  return ttl > 0 ? ttl : defaultTtl;
}

/** For the shell: refreshes the flags from time to time as the person moves between pages. */
export function useFlagRefreshOnNavigation() {
  const path = useLocationValue(({ pathname }) => pathname);
  useFlagRefresh(flagTtlFromToggle(useFlagToggle(TTL_FLAG), DEFAULT_TTL), path);
}
