/*
 * Passes each event through the added plugins, stamps it with the key, user, device and time, and
 * hands it to `postAnalytics`. It starts opted out, so events tracked before `init` or `setOptOut`
 * allows them are dropped, not kept for later.
 */
import { currentIdentity } from '#src/core/session/identity.ts';
import { getVisitorId } from '#src/core/session/visitorId.ts';
import { postAnalytics } from './analyticsApi.ts';
import type { AnalyticsEvent, EnrichmentPlugin, EventProperties } from './trackingPlan.ts';

export interface ClientConfiguration {
  optOut?: boolean;
}

/** Posts events as they happen, without a queue: nothing is left to send once somebody withdraws consent. */
export class AnalyticsClient {
  #apiKey = '';
  #isOptedOut = true;
  readonly #plugins: EnrichmentPlugin[] = [];

  init(apiKey: string, { optOut = true }: ClientConfiguration) {
    this.#apiKey = apiKey;
    this.#isOptedOut = optOut;
    return Promise.resolve();
  }

  add(plugin: EnrichmentPlugin) {
    this.#plugins.push(plugin);
  }

  setOptOut(isOptedOut: boolean) {
    this.#isOptedOut = isOptedOut;
  }

  async track(type: string, properties: EventProperties = {}) {
    if (this.#isOptedOut) return;
    let event: AnalyticsEvent = { event_type: type, event_properties: properties };
    // Plugins run one after another in the order they were added, each on the result of the one
    // before. If one rejects, nothing is posted and `track` rejects.
    for (const plugin of this.#plugins) event = await plugin.execute(event);
    // Consent may have been withdrawn while a plugin was awaited.
    if (this.#isOptedOut) return;
    postAnalytics({
      ...event,
      api_key: this.#apiKey,
      user_id: currentIdentity().userId,
      device_id: getVisitorId(),
      time: Date.now(),
    });
  }
}
