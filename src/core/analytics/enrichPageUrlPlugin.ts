import { type EnrichmentPlugin, PAGE_VIEWED } from './trackingPlan.ts';

/** Gives page views the words of their path, so that they can be counted by area. */
export const enrichPageUrlPlugin = (): EnrichmentPlugin => ({
  execute(event) {
    if (event.event_type !== PAGE_VIEWED) return Promise.resolve(event);
    const segments = location.pathname.split('/').filter(Boolean);
    const numbered = segments.map((segment, index) => [`page_path_segment_${index + 1}`, segment]);
    const properties = { page_path_segments: segments, ...Object.fromEntries(numbered) };
    return Promise.resolve({ ...event, event_properties: { ...event.event_properties, ...properties } });
  },
});
