/*
 * Offers a list of locations and passes the id of the pressed one to `onChoose`. The locations and
 * their optional descriptions become picker entries, which `usePickerSearch` narrows. The menu
 * draws only what that search found, and the search fields appear above it only while `isSearched`
 * is set.
 */
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { Menu } from '#src/design-system/menu/Menu.tsx';
import { useLocationEntries } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { PickerSearchFields } from '#src/shared-ui/pickers/PickerSearchFields.tsx';
import { usePickerSearch } from '#src/shared-ui/pickers/usePickerSearch.ts';

interface LocationChoiceProps {
  locations: readonly { id: string }[];
  describe?: (locationId: string) => string | undefined;
  onChoose: (locationId: string) => void;
}

/** A step in which pressing a location leads on. */
export function LocationChoice({ locations, describe, onChoose }: LocationChoiceProps) {
  // Draw from `search.found`, not from `locations`, or typing in the search fields would leave the
  // menu unchanged.
  const search = usePickerSearch(useLocationEntries({ locations, describe }));
  return (
    <>
      {search.isSearched && <PickerSearchFields search={search} />}
      <Menu>
        {search.found.map(({ id, name, title }) => (
          <Menu.Item
            key={id}
            size="l"
            isNavigable
            prefixIcon={StorefrontIcon}
            label={name}
            description={title || undefined}
            onAction={() => onChoose(id)}
          />
        ))}
      </Menu>
    </>
  );
}
