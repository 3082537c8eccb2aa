import { useDeferredValue, useEffect } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { getAppVersion, settings } from '#src/core/startup/settings.ts';
import { updateFlagContext, type FlagContext } from './flagClient.ts';

interface Person {
  providerId?: string | null;
  userId?: string | null;
  countryCode?: string | null;
  financeAccountId?: string | null;
}

interface FlagContextState {
  /** The last context that the service has answered for. */
  context: FlagContext | null;
}

const flagContextStore = createStore<FlagContextState>(() => ({ context: null }));

function toFlagContext({ userId, ...person }: Person): FlagContext {
  const known = { ...person, appVersion: getAppVersion(), platform: 'android' };
  const given = Object.entries(known).flatMap(([name, value]) => (value ? [[name, value]] : []));
  return {
    ...(userId && { userId }),
    properties: { namespace: settings.UNLEASH_NAMESPACE, ...Object.fromEntries(given) },
  };
}

/** Keeps the flags in step with who is signed in and where. */
export function FlagContextUpdater({ providerId, userId, countryCode, financeAccountId }: Person) {
  useEffect(() => {
    const context = toFlagContext({ providerId, userId, countryCode, financeAccountId });
    let isLatest = true;
    updateFlagContext(context).then(
      () => isLatest && flagContextStore.setState({ context }),
      (error) => reportError(error, {}, { area: 'flags' }),
    );
    return () => {
      isLatest = false;
    };
  }, [providerId, userId, countryCode, financeAccountId]);
  return null;
}

export const useFlagContext = <Value>(select: (state: FlagContextState) => Value): Value =>
  useStore(flagContextStore, select);

/** True one render after the context has a business, when everybody has drawn with that business's flags. */
export const useFlagContextHasProvider = (): boolean =>
  useDeferredValue(
    useFlagContext(({ context }) => Boolean(context?.properties.providerId)),
    false,
  );
