import * as v from 'valibot';
import { createStore } from 'zustand/vanilla';
import { getFetchDefaults } from '#src/core/startup/http.ts';
import { safeLocalStorage } from '#src/core/startup/localStorage.ts';
import { settings } from '#src/core/startup/settings.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';

export interface FlagVariant {
  name: string;
  payload?: { type?: string; value?: string };
}

export interface FlagToggle {
  name: string;
  enabled: boolean;
  variant?: FlagVariant;
}

/** The person and business for which the flag service decides. */
export interface FlagContext {
  userId?: string;
  properties: Record<string, string | undefined>;
}

// Without settings, every request fails immediately and the flags stay as they are.
const ADDRESS = settings.UNLEASH_PROXY_URL || 'https://feature-flags-are-not-configured.invalid';
const CLIENT_KEY = settings.UNLEASH_PROXY_CLIENT_KEY || 'feature flags are not configured';

// The flags of the last visit are used until the service has answered.
const REMEMBERED = 'featureFlags';

const leftOutIfNull = <Shape extends v.GenericSchema>(shape: Shape) =>
  v.optional(
    v.pipe(
      v.nullable(shape),
      v.transform((value) => value ?? undefined),
    ),
  );

const PAYLOAD = v.object({ type: leftOutIfNull(v.string()), value: leftOutIfNull(v.string()) });
const VARIANT = v.looseObject({ name: v.string(), payload: leftOutIfNull(PAYLOAD) });
const TOGGLES = v.array(
  v.object({ name: v.string(), enabled: v.boolean(), variant: leftOutIfNull(VARIANT) }),
);

export const flagStore = createStore<{ toggles: FlagToggle[]; isReady: boolean }>(() => ({
  toggles: readStoredJson(REMEMBERED, TOGGLES) ?? [],
  isReady: false,
}));

let context: FlagContext = { properties: { namespace: settings.UNLEASH_NAMESPACE } };

async function requestToggles({ userId, properties }: FlagContext): Promise<FlagToggle[]> {
  const url = new URL(ADDRESS);
  url.searchParams.set('appName', 'partners-spa');
  if (userId) url.searchParams.set('userId', userId);
  for (const [name, value] of Object.entries(properties)) {
    if (value) url.searchParams.set(`properties[${name}]`, value);
  }
  const options = getFetchDefaults();
  options.headers.set('Authorization', CLIENT_KEY);
  const response = await fetch(url, options);
  if (!response.ok) throw new Error(`The flag service answered with ${response.status}`);
  return v.parse(v.object({ toggles: TOGGLES }), await response.json()).toggles;
}

let settledAt = Number.NEGATIVE_INFINITY;

/** How long ago the service has answered or failed, in milliseconds. */
export const getFlagAge = () => Date.now() - settledAt;

async function bringToggles(askedFor: FlagContext): Promise<void> {
  try {
    const toggles = await requestToggles(askedFor);
    // A late answer for the business before must not replace the flags of this one.
    if (askedFor !== context) return;
    flagStore.setState({ toggles });
    safeLocalStorage.set(REMEMBERED, JSON.stringify(toggles));
  } finally {
    if (askedFor === context) {
      underWay = undefined;
      settledAt = Date.now();
      flagStore.setState({ isReady: true });
    }
  }
}

/** The pending request for the current context, if any. */
let underWay: Promise<void> | undefined;

/** Asks the service again for the same context. */
export const updateToggles = (): Promise<void> => (underWay ??= bringToggles(context));

/** The promise settles when the flags for the new context have arrived. */
export function updateFlagContext(next: FlagContext): Promise<void> {
  context = next;
  underWay = undefined;
  return updateToggles();
}
