import { getAddOns } from '#src/settings/shared/addOns.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** What an add-on lets one set, over any page of the add-ons. */
function SettingsOfAddOn({ match }: RoutedModalProps) {
  const SettingsView = getAddOns().find(({ slug }) => slug === match.params.addOnSlug)?.settingsView;
  return SettingsView && <SettingsView />;
}

export const AddOnSettingsModal = createModalRoute(SettingsOfAddOn, 'settings', 'addOnSlug');
