import { useDeferredValue, useEffect } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { getAppVersion, settings } from '#src/core/startup/settings.ts';
import { updateFlagContext, type FlagContext } from './flagClient.ts';

export interface FlagPerson {
  providerId?: string | null;
  userId?: string | null;
  countryCode?: string | null;
  financeAccountId?: string | null;
}

interface FlagContextState {
  /** The last context for which the service has answered. */
  context: FlagContext | null;
}

const flagContextStore = createStore<FlagContextState>(() => ({ context: null }));

function toFlagContext({ userId, ...person }: FlagPerson): FlagContext {
  const known = { ...person, appVersion: getAppVersion(), platform: 'android' };
  const given = Object.entries(known).flatMap(([name, value]) => (value ? [[name, value]] : []));
  return {
    ...(userId && { userId }),
    properties: { namespace: settings.UNLEASH_NAMESPACE, ...Object.fromEntries(given) },
  };
}

let newest: { question: string; answer: Promise<void> } | undefined;

async function ask(context: FlagContext, question: string) {
  try {
    await updateFlagContext(context);
    if (newest?.question === question) flagContextStore.setState({ context });
  } catch (error) {
    if (newest?.question === question) newest = undefined;
    reportError(error, {}, { area: 'flags' });
  }
}

/** Settles once the flags for this person have loaded or failed. Calls for the same person share one request. */
export function bringFlags(person: FlagPerson): Promise<void> {
  const context = toFlagContext(person);
  const question = JSON.stringify(context);
  if (newest?.question !== question) newest = { question, answer: ask(context, question) };
  return newest.answer;
}

/** Updates the flags when the signed-in person or their workspace changes. */
export function FlagContextUpdater({ providerId, userId, countryCode, financeAccountId }: FlagPerson) {
  useEffect(
    () => void bringFlags({ providerId, userId, countryCode, financeAccountId }),
    [providerId, userId, countryCode, financeAccountId],
  );
  return null;
}

export const useFlagContext = <Value>(select: (state: FlagContextState) => Value): Value =>
  useStore(flagContextStore, select);

/** True one render after the context has a business: by then, every view has rendered with that business's flags. */
export const useFlagContextHasProvider = (): boolean =>
  useDeferredValue(
    useFlagContext(({ context }) => Boolean(context?.properties.providerId)),
    false,
  );
