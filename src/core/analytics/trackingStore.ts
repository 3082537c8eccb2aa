import { createStore } from 'zustand/vanilla';
import { settings } from '#src/core/startup/settings.ts';

interface Tracking {
  /** From the person's choice or, until they have made one, from where they are. */
  isAllowed: boolean;
  /** A developer's override of product analytics, until the person next chooses. */
  override?: boolean;
}

export const trackingStore = createStore<Tracking>(() => ({ isAllowed: false }));

export const allowTracking = (isAllowed: boolean) => trackingStore.setState({ isAllowed }, true);

export const sendsProductEvents = ({ isAllowed, override }: Tracking) =>
  override ?? (isAllowed && settings.AMPLITUDE_ENV === 'production');
