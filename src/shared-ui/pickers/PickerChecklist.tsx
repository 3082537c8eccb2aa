/*
 * Lists entries as checkboxes, with a search where needed and a first row that ticks all of them,
 * and turns each click into a new list of ids for the caller, who owns the selection. The row for
 * all covers just the entries that the search finds and the person may change; other chosen ids
 * pass through untouched. Its marker is added to the value for display and never reaches onChange.
 */
import type { ReactNode } from 'react';
import { ChoiceListCheckbox } from '#src/design-system/choices/ChoiceListCheckbox.tsx';
import type { ChoiceGroupTexts } from '#src/design-system/choices/ChoiceGroupHeader.tsx';
import { choiceRows } from '#src/design-system/choices/NestedChoices.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { OneTabStop } from '#src/shared-ui/scrolling/OneTabStop.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { PickerSearchFields } from './PickerSearchFields.tsx';
import { type PickerEntry, usePickerSearch } from './usePickerSearch.ts';

// Ids are numbers or made of digits and hyphens.
const ALL = 'all';

export interface PickerChecklistProps extends ChoiceGroupTexts {
  entries: readonly PickerEntry[];
  /**
   * Used while the row covers the whole list. When a search narrows it or a listed entry is fixed,
   * the row says how many it selects instead.
   */
  allLabel: string;
  /** The chosen ids. Those that no entry has are kept. */
  value: readonly string[];
  error?: ReactNode;
  isDisabled?: boolean;
  /** Those that this person may not change. */
  fixedIds?: readonly string[];
  /**
   * Gets the complete new selection, not only the difference.
   */
  onChange: (ids: string[]) => void;
}

/** People or locations to tick: one by one, all of them, or all that the search finds. */
export function PickerChecklist({
  entries,
  allLabel,
  value,
  fixedIds = [],
  onChange,
  ...group
}: PickerChecklistProps) {
  const search = usePickerSearch(entries);
  const { found, isNarrowed } = search;
  const chosen = new Set(value);
  const open = found.filter(({ id }) => !fixedIds.includes(id));
  const count = open.filter(({ id }) => chosen.has(id)).length;
  // Without the length check, an empty result would count as fully ticked, since 0 equals 0.
  const areAll = open.length > 0 && count === open.length;
  const isPart = isNarrowed || open.length < found.length;

  function change(ids: string[], changed: string) {
    // When everything was ticked, the group's ids include the marker. Unticking "2" of "1" and "2"
    // gives "all" and "1", and only "1" may go out.
    if (changed !== ALL) return onChange(ids.filter((id) => id !== ALL));
    const shown = new Set(open.map(({ id }) => id));
    // With "1" and "9" chosen and a search that finds "1" and "2", "9" is set aside and the result
    // is "9", "1", "2". A second click finds all ticked and leaves "9".
    const others = value.filter((id) => !shown.has(id));
    onChange(areAll ? others : [...others, ...shown]);
  }

  return (
    <ChoiceListCheckbox {...group} value={areAll ? [ALL, ...value] : value} onChange={change}>
      {search.isSearched && <PickerSearchFields search={search} />}
      <OneTabStop>
        <div className={choiceRows}>
          {open.length > 1 && (
            <ChoiceListCheckbox.Item
              value={ALL}
              label={isPart ? __('Select all %{count}', { count: formatNumber(open.length) }) : allLabel}
              isIndeterminate={count > 0 && !areAll}
            />
          )}
          {found.map(({ id, name, title }) => (
            <ChoiceListCheckbox.Item
              key={id}
              value={id}
              label={name}
              description={title}
              isDisabled={fixedIds.includes(id)}
            />
          ))}
        </div>
      </OneTabStop>
      {!found.length && entries.length > 0 && (
        <EmptyState about="notFound" isWhole header={__('Nothing found')} />
      )}
    </ChoiceListCheckbox>
  );
}
