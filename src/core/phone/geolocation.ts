/*
 * Offers the position and the state of the permission in one form, from the native plugin or from
 * the browser's own interfaces.
 */
import { registerPlugin } from '@capacitor/core';

type Permission = 'granted' | 'denied' | 'prompt' | 'prompt-with-rationale';

interface GeolocationPlugin {
  /** Asks the person for permission if necessary. */
  getCurrentPosition(options?: {
    enableHighAccuracy?: boolean;
    /** Milliseconds. */
    timeout?: number;
  }): Promise<{ coords: { latitude: number; longitude: number; accuracy: number } }>;
  checkPermissions(): Promise<{ location: Permission }>;
}

/** Where the device is. */
export const Geolocation = registerPlugin<GeolocationPlugin>('Geolocation', {
  web: {
    // The browser reports through callbacks, so they settle a promise here; a refusal or a timeout
    // rejects it.
    getCurrentPosition: (options) =>
      new Promise((resolve, reject) => navigator.geolocation.getCurrentPosition(resolve, reject, options)),
    async checkPermissions() {
      // Only looks up the state and doesn't prompt the person.
      const { state } = await navigator.permissions.query({ name: 'geolocation' });
      return { location: state };
    },
  } satisfies GeolocationPlugin,
});
