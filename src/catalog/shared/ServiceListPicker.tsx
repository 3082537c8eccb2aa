/*
 * Lists whole services by category and reports the one that is pressed. An optional function
 * narrows the list: it gets a simplified copy of the menu, and the ids it returns decide which of
 * the menu's own entries remain. The search text is passed on to `ServiceList`.
 */
import { useMemo, useState } from 'react';
import { ServiceList } from '#src/catalog/service-picker/ServiceRows.tsx';
import { __ } from '#src/catalog/texts.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ListSearch } from '#src/shared-ui/pickers/ListSearch.tsx';
import { useServiceOptionGroups } from './useServiceOptionGroups.ts';

/** The id is the service's, with the prefix "s". */
interface ServiceItem {
  id: string;
  name: string;
}

interface Category {
  name: string;
  items: ServiceItem[];
}

interface ServiceListPickerProps {
  onSubmit: (service: ServiceItem) => void;
  /** Chooses which services are listed. The function must be stable. */
  filterFunction?: (categories: Category[]) => readonly { items: readonly { id: string }[] }[];
}

/** The services by category, with a search. */
export function ServiceListPicker({ onSubmit, filterFunction }: ServiceListPickerProps) {
  const menu = useServiceOptionGroups({ wholeServices: true });
  const [search, setSearch] = useState('');

  // Depends on the identity of `filterFunction`, so an inline function would run the filter again
  // at each render.
  const groups = useMemo(() => {
    if (!filterFunction) return menu.groups;
    const categories = menu.groups.map(({ label, values }) => ({
      name: label,
      items: values.map(({ service }) => ({ id: service.value, name: service.data.name })),
    }));
    // Only the ids of the result matter: its order and grouping are ignored. A service that is
    // kept in one category stays in each group that has it, and groups left empty disappear.
    const kept = new Set(filterFunction(categories).flatMap(({ items }) => items.map(({ id }) => id)));
    return menu.groups
      .map((group) => ({ ...group, values: group.values.filter(({ service }) => kept.has(service.value)) }))
      .filter(({ values }) => values.length);
  }, [menu.groups, filterFunction]);

  return (
    <Flex direction="vertical" gap="150">
      <ListSearch label={__('Search services')} value={search} onChange={setSearch} />
      <div>
        <ServiceList
          menu={{ ...menu, groups }}
          search={search}
          onPick={({ value, data }) => onSubmit({ id: value, name: data.name })}
        />
      </div>
    </Flex>
  );
}
