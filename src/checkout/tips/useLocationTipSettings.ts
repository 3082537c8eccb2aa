/*
 * Reads the tip settings of a location on request and keeps the latest result, loading flag and
 * error in one state object. Nothing is loaded until the returned function is called.
 */
import { useState } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { locationTipSettingsApi } from '#src/checkout/tipping/tipSettingsApi.ts';
import { toastService } from '#src/core/notices/toastService.ts';

interface Reading {
  data?: { enabledInPointOfSale: boolean };
  isFetching: boolean;
  error?: Error;
}

/** Loads another location's tip settings, also into the tables. */
export function useLocationTipSettings() {
  const [reading, setReading] = useState<Reading>({ isFetching: false });

  async function readLocationTipSettings(locationId: string, knownLocationId?: string | number | null) {
    // Skips the read when no location is known yet or when it is the requested one. The known id
    // may be a number, so 12 and '12' count as the same.
    if (!knownLocationId || String(knownLocationId) === locationId) return;
    // Earlier data stays visible during a new read, while an earlier error is dropped.
    setReading(({ data }) => ({ data, isFetching: true }));
    try {
      const { data } = (await locationTipSettingsApi.readLocationTipSettings(locationId)).body;
      const { enabledInPointOfSale } = (data as unknown as { attributes: NonNullable<Reading['data']> })
        .attributes;
      setReading({ data: { enabledInPointOfSale }, isFetching: false });
    } catch (failure) {
      toastService.addErrorToast(__('Failed to load tip settings.'));
      // Anything can be thrown, so other values are wrapped to keep the error field an Error.
      const error = failure instanceof Error ? failure : new Error(String(failure));
      setReading(({ data }) => ({ data, isFetching: false, error }));
    }
  }
  return { readLocationTipSettings, ...reading };
}
