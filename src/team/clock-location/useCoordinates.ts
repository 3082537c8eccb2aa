import { useState } from 'react';
import { withTimeout } from '#src/core/browser/timers.ts';
import { Geolocation } from '#src/core/phone/geolocation.ts';

export interface Coordinates {
  latitude: number;
  longitude: number;
}

/**
 * In milliseconds. Includes the time for the person's answer, because some browsers never report that the question was
 * dismissed.
 */
const LONGEST_SEARCH = 20_000;

/** The position of the device, if the person allows it. */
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
