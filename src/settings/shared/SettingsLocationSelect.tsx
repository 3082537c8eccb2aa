import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { __ } from '#src/settings/texts.ts';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';

/** Chooses whose setting is shown. With a single location there is nothing to choose, and nothing is drawn. */
export function SettingsLocationSelect({
  value,
  onChange,
}: {
  value: string;
  onChange: (id: string) => void;
}) {
  const locations = useReachableLocations();
  if (locations.length < 2) return null;
  return (
    <LocationSelect
      label={__('Location')}
      locations={locations}
      isLabelHidden
      size="small"
      css={{ tablet: { maxWidth: '[280px]' } }}
      value={value}
      onChange={onChange}
    />
  );
}
