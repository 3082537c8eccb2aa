import { settings } from '#src/core/startup/settings.ts';

/** The maps vendor's own objects. */
export type GoogleMaps = Record<string, unknown>;

const page = globalThis as { google?: { maps?: GoogleMaps } } & Record<string, unknown>;

let maps: Promise<GoogleMaps> | undefined;

function loadScript(key: string): Promise<GoogleMaps> {
  const callback = `_init_gmaps_${Date.now()}_`;
  const script = document.createElement('script');
  script.async = true;
  script.src = `${settings.MAPS_SCRIPT_URL}?callback=${callback}&libraries=places&key=${key}`;
  // Stops the vendor's script from retrying automatically: by then the callback is gone.
  script.dataset.attempt = '5';

  return new Promise((resolve, reject) => {
    page[callback] = () => {
      delete page[callback];
      resolve(page.google!.maps!);
    };
    script.onerror = () => {
      delete page[callback];
      reject(new Error(`sentry fixes 3 - failed to load script: ${script.src}`));
    };
    document.head.insertBefore(script, document.head.lastChild);
  });
}

async function find(key: string): Promise<GoogleMaps> {
  if (page.google?.maps) return page.google.maps;
  if (!settings.MAPS_SCRIPT_URL) throw new Error('MAPS_SCRIPT_URL is not set: there are no maps.');
  return loadScript(key);
}

/** Loads the maps and their places library once a page. Later callers get the same result, even a failure. */
export const googleMapsLoader = { load: (key: string) => (maps ??= find(key)) };
