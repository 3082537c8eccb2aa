/**
 * The shapes that the analytics client and its plugins share; a plugin resolves to the event that
 * goes on.
 */
export type EventProperties = Record<string, unknown>;

export const PAGE_VIEWED = '[Amplitude] Page Viewed';

export interface AnalyticsEvent {
  event_type: string;
  event_properties?: EventProperties;
}

export interface EnrichmentPlugin {
  execute: (event: AnalyticsEvent) => Promise<AnalyticsEvent>;
}
