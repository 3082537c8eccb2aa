import { shallowEqual, useSelector } from 'react-redux';
import { getSettingsPages, type SettingsSection } from '#src/settings/shared/settingsPages.ts';

/** Asks each page anew whether the business has it whenever the tables change. */
export const useSettingsPages = (section?: SettingsSection) =>
  useSelector(() => getSettingsPages(section), shallowEqual);
