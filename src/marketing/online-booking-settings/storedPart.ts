import { store } from '#src/core/store/store.ts';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';
import { getOnlineBookingSettings, type OnlineBookingSettings } from './OnlineBookingSettings.ts';
import { readOnlineBookingSettings } from './onlineBookingSettingsApi.ts';

/** All settings of online booking, and whatever belongs to them. */
export const SETTINGS_TABLES = ['onlineBookingSettings'] as const;

/** The part of the settings that a form edits. */
export const storedPart = <Values>(
  toValues: (settings: OnlineBookingSettings) => Values,
): StoredValues<Values> => ({
  async read() {
    await readOnlineBookingSettings();
    return toValues(getOnlineBookingSettings(store.getState())!);
  },
  tables: SETTINGS_TABLES,
});
