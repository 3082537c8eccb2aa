import { useState } from 'react';
import { withTimeout } from '#src/core/browser/timers.ts';
import { Geolocation } from '#src/core/phone/geolocation.ts';

export interface Coordinates {
  latitude: number;
  longitude: number;
}

/** In milliseconds. A question that nobody answers counts, too: some browsers never say that it was put away. */
const LONGEST_SEARCH = 20_000;

/** Where the device is, as far as the person lets us know. */
export function useCoordinates() {
  const [coords, setCoords] = useState<Coordinates | null>(null);

  async function requestCoords() {
    try {
      const position = Geolocation.getCurrentPosition({ enableHighAccuracy: true, timeout: LONGEST_SEARCH });
      const { latitude, longitude } = (await withTimeout(position, LONGEST_SEARCH)).coords;
      const value = { longitude, latitude };
      setCoords(value);
      return { value, error: null };
    } catch (error) {
      setCoords(null);
      return { value: null, error };
    }
  }

  return { coords, requestCoords, requestPermission: () => Geolocation.checkPermissions() };
}
