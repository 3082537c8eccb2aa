/*
 * Renders dated entries as timelines with one heading per group, leaving the card of each entry to
 * the caller's render function. The month variant only forms the groups and hands them to the
 * general one, which prepares the description, person and last-line flag for each card. Entries
 * are neither sorted nor filtered here, so their order is the caller's choice.
 */
import { Fragment, type ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Timeline } from '#src/design-system/timeline/Timeline.tsx';
import type { CommonCardProps } from './activityCards.tsx';

interface Entry {
  id: string;
  createdAt: string;
  employeeId?: string | null;
}

interface TimelineProps<One> {
  groups: readonly { label: string; activities: readonly One[] }[];
  /** Renders an `ActivityCard`. `card` has the time and person, and whether the line ends there. */
  children: (entry: One, card: CommonCardProps) => ReactNode;
}

/** The story of something that was sold, under headings. */
export function GroupedTimeline<One extends Entry>({ groups, children }: TimelineProps<One>) {
  const { dayAndTime } = useBusinessFormats();
  const employees = useSelector(employeeSelectors.getEmployeeDict);
  // Filtering drops the name when the entry has no employee or the employee isn't in the
  // dictionary, so no separator is left hanging after the time.
  const describe = ({ createdAt, employeeId }: One) =>
    [dayAndTime(createdAt), employees[employeeId ?? '']?.name].filter(Boolean).join(DotCharacter);

  // A group must have at least one activity, because the first one's id serves as the key.
  return groups.map(({ label, activities }) => (
    <Timeline key={activities[0]!.id} itemsAlignment="card" itemsStructure="badge">
      <Timeline.Section
        header={
          <Timeline.Section.Header isFirst as="h3">
            {label}
          </Timeline.Section.Header>
        }
      >
        {activities.map((entry) => (
          <Fragment key={entry.id}>
            {children(entry, {
              description: describe(entry),
              employeeId: entry.employeeId,
              isLast: entry === activities.at(-1),
            })}
          </Fragment>
        ))}
      </Timeline.Section>
    </Timeline>
  ));
}

/** The same, grouped by months in the business's time zone, in the order of the entries. */
export function MonthTimeline<One extends Entry>({
  entries,
  children,
}: Pick<TimelineProps<One>, 'children'> & { entries: readonly One[] }) {
  const momentOf = useSelector(providerSelectors.providerMoment);
  // The month label is itself the key, so it must include the year to keep the same month of two
  // years apart. A Map keeps keys in order of first appearance: entries from May, April and May
  // again give May with two entries, then April.
  const months = Map.groupBy(entries, ({ createdAt }) =>
    formatDate(momentOf(createdAt), { format: 'monthYearDate' }),
  );
  return (
    <GroupedTimeline groups={[...months].map(([label, activities]) => ({ label, activities }))}>
      {children}
    </GroupedTimeline>
  );
}
