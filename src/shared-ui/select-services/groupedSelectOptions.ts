import { matcherOf } from '#src/core/values/foldText.ts';

export interface GroupedOption {
  /** The stored form of a selection. */
  value: string;
  name: string;
  data?: { name?: string };
}

export interface OptionGroup<Option extends GroupedOption = GroupedOption> {
  label: string;
  values: readonly Option[];
  /** Some of its options are hidden, so it can't be selected as a whole. */
  unselectableGroup?: boolean;
}

export const valuesOf = (groups: readonly OptionGroup[]) =>
  groups.flatMap(({ values }) => values.map(({ value }) => value));

/** An empty selection of an empty list isn't "all". */
export const holdsAll = (selected: readonly string[], all: readonly string[]) =>
  all.length > 0 && all.every((value) => selected.includes(value));

/** The search results: a group whose label matches stays complete, others keep only the matching options. */
export function groupedSelectOptions<Option extends GroupedOption>(
  groups: readonly OptionGroup<Option>[],
  search: string,
): OptionGroup<Option>[] {
  const matches = matcherOf(search);
  return groups.flatMap((group) => {
    if (matches(group.label)) return [group];
    const values = group.values.filter(({ data, name }) => matches(data?.name ?? name));
    return values.length
      ? [{ ...group, values, unselectableGroup: values.length < group.values.length }]
      : [];
  });
}
