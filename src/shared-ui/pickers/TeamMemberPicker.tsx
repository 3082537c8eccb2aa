// The lists from which people choose colleagues. All of them can be searched by name, phone number and location.
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { __, n__ } from '#src/shared-ui/texts.ts';
import { PickerBox, type PickerBoxLook } from './PickerBox.tsx';
import { PickerChecklist, type PickerChecklistProps } from './PickerChecklist.tsx';
import { PickerSelect } from './PickerSelect.tsx';
import type { PickerEntry } from './usePickerSearch.ts';

interface TeamOptions {
  /** Who can be chosen; by default everybody who works here. A title is shown instead of their job. */
  people?: readonly Pick<PickerEntry, 'id' | 'name' | 'title'>[];
}

/** People with what the search finds them by. */
export function useTeamEntries(people?: TeamOptions['people']): PickerEntry[] {
  const team = useSelector(employeeSelectors.getPresentEmployeeList);
  const known = useSelector(employeeSelectors.getEmployeeDict);
  return useMemo(
    () =>
      (people ?? team).map(({ id, name, title = known[id]?.title }) => {
        const { email, mobileNumber, locations = [] } = known[id] ?? {};
        return { id, name, title, email, mobileNumber, locations };
      }),
    [people, team, known],
  );
}

const useNameOf = (id: string) => useSelector(employeeSelectors.getEmployeeDict)[id]?.name;

interface TeamMemberSelectProps extends PickerBoxLook, TeamOptions {
  /** The id, or nothing. */
  value: string | undefined;
  /** The first entry, which stands for no id: "All team members", "Anyone". */
  allLabel?: string;
  onChange: (id: string) => void;
}

/** A field for one person. Somebody who has left stays visible until another person is chosen. */
export const TeamMemberSelect = ({ people, value = '', ...select }: TeamMemberSelectProps) => (
  <PickerSelect
    placeholder={__('Select a team member')}
    {...select}
    entries={useTeamEntries(people)}
    formerName={useNameOf(value)}
    value={value}
  />
);

type ChecklistProps = Omit<PickerChecklistProps, 'entries' | 'allLabel'> & { allLabel?: string };

/** Any number of people, ticked in the page itself. */
export function TeamMemberChecklist({
  people,
  allLabel = __('All team members'),
  ...checklist
}: ChecklistProps & TeamOptions) {
  return <PickerChecklist {...checklist} entries={useTeamEntries(people)} allLabel={allLabel} />;
}

interface TeamMembersSelectProps extends PickerBoxLook, TeamOptions {
  value: readonly string[];
  allLabel?: string;
  onChange: (ids: string[]) => void;
}

/** A field for any number of people, ticked in a list that opens. */
export function TeamMembersSelect({
  people,
  value,
  allLabel = __('All team members'),
  onChange,
  ...look
}: TeamMembersSelectProps) {
  const entries = useTeamEntries(people);
  const formerName = useNameOf(value[0] ?? '');
  const names = entries.filter(({ id }) => value.includes(id)).map(({ name }) => name);

  function describe() {
    if (names.length > 1 && names.length === entries.length) return allLabel;
    if (value.length === 1) return names[0] ?? formerName;
    return value.length ? n__('%{count} team member', '%{count} team members', value.length) : undefined;
  }
  return (
    <PickerBox placeholder={__('Select team members')} {...look} shown={describe()}>
      {() => (
        <PickerChecklist
          label={look.label}
          isLabelHidden
          entries={entries}
          allLabel={allLabel}
          value={value}
          onChange={onChange}
        />
      )}
    </PickerBox>
  );
}
