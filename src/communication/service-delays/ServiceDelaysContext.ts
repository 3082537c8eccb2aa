import { createContext, use } from 'react';
import { createStore, useStore } from 'zustand';
import { type DelayUnit, FIRST_SERVICE_DELAY, type ServiceDelayFields } from '#src/communication/wire.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { joinChanges } from '#src/core/values/joinChanges.ts';
import { pick } from '#src/core/values/records.ts';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';

/** Null while a time is being retyped. */
export type ServiceDelay = Omit<ServiceDelayFields, 'delayValue'> & { delayValue: number | null };
export type ServiceDelays = Readonly<Record<string, ServiceDelay>>;

interface State {
  /** By the services' ids. */
  delays: ServiceDelays;
  saved: ServiceDelays;
  selected: readonly string[];
}

/** The page's times until it saves them, and which services are selected. A row reads only its own. */
export function createServiceDelays(saved: ServiceDelays) {
  const store = createStore<State>(() => ({ saved, delays: saved, selected: [] }));
  const sent: ServiceDelays[] = [];
  const { getState, setState } = store;
  const change = (ids: readonly string[], changeOne: (delay: ServiceDelay) => ServiceDelay) =>
    setState(({ delays }) => ({
      delays: { ...delays, ...Object.fromEntries(ids.map((id) => [id, changeOne(delays[id]!)])) },
    }));
  return {
    store,
    getItemDelay: (id: string): ServiceDelay | undefined => getState().delays[id],
    getItemDefaultValue: () => FIRST_SERVICE_DELAY.delayValue,
    getItemDefaultUnit: () => FIRST_SERVICE_DELAY.delayUnit,
    setItemsDelay: (ids: readonly string[], delayValue: number | null, delayUnit: DelayUnit) =>
      change(ids, () => ({ enabled: true, delayValue, delayUnit })),
    /** The time stays for switching them on again. */
    removeItemsDelay: (ids: readonly string[]) => change(ids, (delay) => ({ ...delay, enabled: false })),
    select: (ids: readonly string[], isSelected: boolean) =>
      setState(({ selected }) => {
        const others = selected.filter((id) => !ids.includes(id));
        return { selected: isSelected ? [...others, ...ids] : others };
      }),
    clearAll: () => setState({ selected: [] }),
    /** Takes over what somebody else has saved. Times that both have changed are asked about when saving. */
    follow(stored: ServiceDelays) {
      const { saved: before, delays: mine } = getState();
      const { joined, clashes } = joinChanges({ before, sent, mine, stored });
      const open = clashes.map(({ name }) => name.split('.')[0]!);
      setState({ delays: joined, saved: { ...stored, ...(pick(before, open) as ServiceDelays) } });
    },
    /** Applies the page's changes to what is stored now. False if the person would rather look again. */
    async join(stored: ServiceDelays, describe: StoredValues<ServiceDelays>['describe']) {
      const { saved: before, delays: mine } = getState();
      const { joinStored } = await import('#src/shared-ui/forms/joinStored.tsx');
      const joined = await joinStored({ before, sent, mine, stored }, new Map(), describe);
      if (!joined) return false;
      sent.push(joined);
      setState({ delays: joined, saved: stored });
      return true;
    },
    changedIds() {
      const state = getState();
      return Object.keys(state.delays).filter((id) => !deepEqual(state.delays[id], state.saved[id]));
    },
  };
}

export const ServiceDelaysContext = createContext<ReturnType<typeof createServiceDelays> | null>(null);

export function useServiceDelaysContext() {
  const context = use(ServiceDelaysContext);
  if (!context) throw new Error('useServiceDelaysContext must be used under ServiceDelaysContext');
  return context;
}

export const useServiceDelays = <Slice>(read: (state: State) => Slice) =>
  useStore(useServiceDelaysContext().store, read);
