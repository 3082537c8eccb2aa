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
  /** The last context that the service has answered for. */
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

/** Settles when the flags for this person are there, or can't be had. Two who ask for the same share the answer. */
export function bringFlags(person: FlagPerson): Promise<void> {
  const context = toFlagContext(person);
  const question = JSON.stringify(context);
  if (newest?.question !== question) newest = { question, answer: ask(context, question) };
  return newest.answer;
}

/** Keeps the flags in step with who is signed in and where. */
export function FlagContextUpdater({ providerId, userId, countryCode, financeAccountId }: FlagPerson) {
  useEffect(
    () => void bringFlags({ providerId, userId, countryCode, financeAccountId }),
    [providerId, userId, countryCode, financeAccountId],
  );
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
