import { createContext, use } from 'react';
import type { Ampli } from './ampli.ts';
import type { EventProperties } from './trackingPlan.ts';

interface ProductAnalytics {
  /** Undefined until the client's code has loaded, and where analytics is off. */
  ampli?: Ampli;
  getBaseEventProps: () => EventProperties;
}

export const AnalyticsContext = createContext<ProductAnalytics>({ getBaseEventProps: () => ({}) });

/** `ampli?.checkoutSaved({ ...getBaseEventProps(), sale_status })`. The client checks the consent, not the caller. */
export const useProductAnalytics = () => use(AnalyticsContext);
