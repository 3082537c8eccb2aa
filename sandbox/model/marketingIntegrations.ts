import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { TrackingProvider } from '#src/settings/marketing-integrations/wire.ts';

/** Counts the visitors of a business's public pages. */
export interface TrackingCode {
  id: string;
  businessId: string;
  trackingProvider: TrackingProvider;
  /** Null while it is switched off. */
  trackingId: string | null;
}

/** What a business lets Google and Meta do for it. Its id is the business's. */
export interface MarketingIntegrations {
  id: string;
  /** Google no longer links to its online booking. */
  optedOutFromGoogle: boolean;
  /** The page at Meta whose visitors can book. */
  metaPageName: string | null;
  googleRatingBoost: { isEnabled: boolean; minRating: number };
}

/** Valid for a single return from Meta's authorisation page. */
export interface MetaGrant {
  id: string;
  businessId: string;
  pageName: string;
  redirectUri: string;
  expiresAt: number;
}

export function createTables() {
  const trackingCodes = new Table<TrackingCode>('trackingCodes');
  return {
    trackingCodes,
    trackingCodesOf: trackingCodes.by(ofBusiness),
    marketingIntegrations: new Table<MarketingIntegrations>('marketingIntegrations'),
    metaGrants: new Table<MetaGrant>('metaGrants'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
