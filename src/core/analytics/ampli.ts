/*
 * Builds an object with one method for each entry of the tracking plan, all feeding a single
 * analytics client. `load` has to come first, since it creates or takes over that client; until
 * then events vanish without an error. Two switches can hold events back: `disabled` here, and the
 * opt-out inside the client.
 */
import { reportError } from '#src/core/monitoring/reportError.ts';
import { AnalyticsClient, type ClientConfiguration } from './AnalyticsClient.ts';
import type { EventProperties } from './trackingPlan.ts';
import { TRACKING_PLAN } from './trackedEvents.ts';

/** These keys only tell the projects apart at the receiving end. They aren't secret. */
const API_KEYS: Record<string, string> = {
  production: 'partners-production',
  staging: 'partners-staging',
  development: 'partners-development',
};
const DEFAULT_CONFIGURATION: ClientConfiguration = { optOut: true };

interface LoadOptions {
  disabled?: boolean;
  environment?: string;
  client?: { apiKey?: string; configuration?: ClientConfiguration; instance?: AnalyticsClient };
}

class Wrapper {
  disabled = false;
  client: AnalyticsClient | undefined;

  load({ disabled = false, environment = '', client }: LoadOptions = {}): Promise<void> {
    // Set ahead of the branches, so that a repeated load still changes it. Leaving `disabled` out
    // of a later call switches sending on again.
    this.disabled = disabled;
    const apiKey = client?.apiKey ?? API_KEYS[environment];
    if (this.client) {
      console.warn(
        'WARNING: Ampli is already intialized. Ampli.load() should be called once at application startup.',
      );
    } else if (client?.instance) {
      // Taken as it is: `init` isn't called, and a key or configuration given beside it has no
      // effect.
      this.client = client.instance;
    } else if (apiKey) {
      this.client = new AnalyticsClient();
      // The caller's configuration is spread last, so `optOut: false` there overrides the default.
      return this.client.init(apiKey, { ...DEFAULT_CONFIGURATION, ...client?.configuration });
    } else {
      console.error("ERROR: ampli.load() requires 'environment', 'client.apiKey', or 'client.instance'");
    }
    return Promise.resolve();
  }

  track(type: string, properties?: EventProperties) {
    // Without a client the optional chain skips the `catch` as well. With one, a plugin's failure
    // is reported and never reaches the view.
    if (!this.disabled) this.client?.track(type, properties).catch(reportError);
  }
}

export type Ampli = Wrapper & Record<keyof typeof TRACKING_PLAN, (properties?: EventProperties) => void>;

export function createAmpli() {
  const wrapper = new Wrapper();
  // The pair `kycStarted` and "KYC Started" becomes a method that tracks "KYC Started". It holds
  // the wrapper itself, so it also works when detached from the object.
  const events = Object.entries(TRACKING_PLAN).map(([method, type]) => [
    method,
    (properties?: EventProperties) => wrapper.track(type, properties),
  ]);
  // The plan's methods are laid over the wrapper, so an event named `load`, `track`, `client` or
  // `disabled` would hide the member of that name.
  return Object.assign(wrapper, Object.fromEntries(events)) as Ampli;
}

/** One method for each event of the tracking plan. Views get it from `useProductAnalytics`. */
export const ampli = createAmpli();
