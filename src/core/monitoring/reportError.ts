/*
 * Sends failures and information to the monitoring address as JSON. `reportError` first turns
 * whatever was thrown into text, `logInfo` takes a text as it is, and both end in `send`, which
 * adds the page and the version. Whether it also adds the identity depends on one flag that the
 * whole module shares.
 */
import { currentIdentity } from '#src/core/session/identity.ts';
import { getAppVersion, settings } from '#src/core/startup/settings.ts';

export type ErrorExtra = Record<string, unknown>;
export type ErrorTags = Record<string, string | boolean | undefined>;

interface Entry {
  level: 'info' | 'error';
  message: string;
  stack?: string;
  extra?: ErrorExtra;
  tags?: ErrorTags;
}

const textOf = (error: unknown): string => {
  if (error instanceof Error) return `${error.name}: ${error.message}`;
  if (error instanceof Response) return `Response ${error.status} ${new URL(error.url).pathname}`;
  // `JSON.stringify` returns undefined for undefined and for functions, hence `String`. For a
  // circular object it throws, which `reportError` catches.
  return typeof error === 'string' ? error : (JSON.stringify(error) ?? String(error));
};

/**
 * Stays off until `setTrackingConsent` is called with "granted".
 */
let namesPerson = false;

/** Entries name the person only with their consent. */
export const setTrackingConsent = (consent: 'granted' | 'not-granted') =>
  void (namesPerson = consent === 'granted');

// Monitoring is where all other failures are reported, so its own are ignored.
function send(entry: Entry) {
  if (!settings.MONITORING_URL) return;
  try {
    const body = JSON.stringify({
      ...entry,
      ...(namesPerson && currentIdentity()),
      page: location.pathname,
      version: getAppVersion(),
    });
    // A beacon is still delivered when the page is being left.
    navigator.sendBeacon(settings.MONITORING_URL, body);
  } catch {
    // If an entry can't be serialised, it is dropped without a second error.
  }
}

export function reportError(error: unknown, extra: ErrorExtra = {}, tags: ErrorTags = {}) {
  try {
    const stack = error instanceof Error ? error.stack : undefined;
    send({ level: 'error', message: textOf(error), stack, extra, tags });
  } catch {
    // Leaves out `extra` and the stack, and needs nothing from the error that just failed to give
    // a text.
    send({ level: 'error', message: 'An error that has no text', tags });
  }
}

export const logInfo = (message: string, context?: ErrorExtra) =>
  send({ level: 'info', message, extra: context });

export const logError = (error: unknown, context?: ErrorExtra) => reportError(error, context);
