import { shallowEqual, useSelector } from 'react-redux';
import { useAllFlags } from '#src/core/flags/useFlag.ts';
import { getSettingsPages, type SettingsSection } from '#src/settings/shared/settingsPages.ts';

/** Asks each page anew whether the business has it whenever the tables or the flags change. */
export function useSettingsPages(section?: SettingsSection) {
  useAllFlags();
  return useSelector(() => getSettingsPages(section), shallowEqual);
}
