import { createContext, use } from 'react';
import type { Ampli } from './ampli.ts';
import type { EventProperties } from './trackingPlan.ts';

export interface ProductAnalytics {
  /** Missing until its code has arrived, and where analytics is off. */
  ampli?: Ampli;
  getBaseEventProps: () => EventProperties;
}

export const AnalyticsContext = createContext<ProductAnalytics>({ getBaseEventProps: () => ({}) });

/** `ampli?.checkoutSaved({ ...getBaseEventProps(), sale_status })`. Consent is the client's concern, not the caller's. */
export const useProductAnalytics = () => use(AnalyticsContext);
