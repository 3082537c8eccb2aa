import { useSelector } from 'react-redux';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { __ } from '#src/settings/texts.ts';

/** Chooses whose setting is shown. With a single location there is nothing to choose, and nothing is drawn. */
export function SettingsLocationSelect({
  value,
  onChange,
}: {
  value: string;
  onChange: (id: string) => void;
}) {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  if (locations.length < 2) return null;
  return (
    <Select
      label={__('Location')}
      isLabelHidden
      size="small"
      css={{ tablet: { maxWidth: '[280px]' } }}
      value={value}
      onChange={({ target }) => onChange(target.value)}
    >
      {locations.map((location) => (
        <Select.Option key={location.id} value={location.id}>
          {teamNameOf(location)}
        </Select.Option>
      ))}
    </Select>
  );
}
