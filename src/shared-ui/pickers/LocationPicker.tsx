// The lists from which people choose locations, by the names that the team uses for them.
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { __, n__ } from '#src/shared-ui/texts.ts';
import { PickerOptions } from './PickerOptions.tsx';
import { PickerBox, type PickerBoxLook } from './PickerBox.tsx';
import { PickerChecklist, type PickerChecklistProps } from './PickerChecklist.tsx';
import { PickerSelect } from './PickerSelect.tsx';
import type { PickerEntry } from './usePickerSearch.ts';

interface PlaceOptions {
  /** Which ones can be chosen; by default all that exist. Those of another business need their names. */
  locations?: readonly { id: string; name?: string }[];
  /** Shown below a name instead of the address. */
  describe?: (locationId: string) => string | undefined;
}

/** Locations with the team's names for them, in the business's order. */
export function useLocationEntries({ locations, describe }: PlaceOptions): PickerEntry[] {
  const all = useSelector(locationSelectors.getLocationList);
  return useMemo(() => {
    const offered = locations && new Set(locations.map(({ id }) => id));
    const own = all.filter(({ id, deletedAt }) => (offered ? offered.has(id) : !deletedAt));
    const others = locations?.filter(({ id }) => !own.some((place) => place.id === id)) ?? [];
    return [
      ...own.map((place) => ({
        id: place.id,
        name: teamNameOf(place),
        publicName: place.name,
        title: describe ? describe(place.id) : place.address,
      })),
      ...others.map(({ id, name = '' }) => ({ id, name, title: describe?.(id) })),
    ];
  }, [all, locations, describe]);
}

interface LocationSelectProps extends PickerBoxLook, PlaceOptions {
  /** The id, or nothing. */
  value: string | null | undefined;
  /** The first entry, which stands for no id: "All locations". */
  allLabel?: string;
  onChange: (id: string) => void;
}

/** A field for one location. */
export function LocationSelect({ locations, describe, value, ...select }: LocationSelectProps) {
  const former = useSelector(locationSelectors.getLocationList).find(({ id }) => id === value);
  return (
    <PickerSelect
      placeholder={__('Select a location')}
      {...select}
      entries={useLocationEntries({ locations, describe })}
      formerName={former && teamNameOf(former)}
      value={value ?? ''}
    />
  );
}

interface LocationOptionsProps extends PlaceOptions {
  label: string;
  value: string;
  onChoose: (id: string) => void;
}

/** The list alone, for a popover that a button opens. */
export const LocationOptions = ({ locations, describe, ...list }: LocationOptionsProps) => (
  <PickerOptions {...list} entries={useLocationEntries({ locations, describe })} />
);

type ChecklistProps = Omit<PickerChecklistProps, 'entries' | 'allLabel'> & { allLabel?: string };

/** Any number of locations, ticked in the page itself. */
export function LocationChecklist({
  locations,
  describe,
  allLabel = __('All locations'),
  ...checklist
}: ChecklistProps & PlaceOptions) {
  const entries = useLocationEntries({ locations, describe });
  return <PickerChecklist {...checklist} entries={entries} allLabel={allLabel} />;
}

interface LocationsSelectProps extends PickerBoxLook, PlaceOptions {
  value: readonly string[];
  onChange: (ids: string[]) => void;
}

/** A field for any number of locations, ticked in a list that opens. */
export function LocationsSelect({ locations, describe, value, onChange, ...look }: LocationsSelectProps) {
  const entries = useLocationEntries({ locations, describe });
  const names = entries.filter(({ id }) => value.includes(id)).map(({ name }) => name);
  const all = names.length === entries.length ? __('All locations') : undefined;
  const shown =
    value.length > 1 ? (all ?? n__('%{count} location', '%{count} locations', value.length)) : names[0];
  return (
    <PickerBox placeholder={__('Select locations')} {...look} shown={shown}>
      {() => (
        <PickerChecklist
          label={look.label}
          isLabelHidden
          entries={entries}
          allLabel={__('All locations')}
          value={value}
          onChange={onChange}
        />
      )}
    </PickerBox>
  );
}
