import { createStore } from 'zustand/vanilla';
import { settings } from '#src/core/startup/settings.ts';

interface Tracking {
  /** By the person's choice, or by their place while they have made none. */
  isAllowed: boolean;
  /** What a developer's switch says about product analytics, until the next choice. */
  override?: boolean;
}

export const trackingStore = createStore<Tracking>(() => ({ isAllowed: false }));

export const allowTracking = (isAllowed: boolean) => trackingStore.setState({ isAllowed }, true);

export const sendsProductEvents = ({ isAllowed, override }: Tracking) =>
  override ?? (isAllowed && settings.AMPLITUDE_ENV === 'production');
