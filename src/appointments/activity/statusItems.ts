// The entries about changes of an appointment's status. Names are passed to the texts as values, never as markup.
import type { ReactNode } from 'react';
import { __, html__ } from '#src/appointments/texts.ts';
import { ArrowUndoIcon } from '#src/design-icons/ArrowUndoIcon.tsx';
import { CalendarCheckIcon } from '#src/design-icons/CalendarCheckIcon.tsx';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { EyeSlashIcon } from '#src/design-icons/EyeSlashIcon.tsx';
import { MapPinIcon } from '#src/design-icons/MapPinIcon.tsx';
import { PlayFilledIcon } from '#src/design-icons/PlayFilledIcon.tsx';
import type {
  ActivityEmployee,
  ActivityFeedItem,
  AppointmentActivityEntry,
} from './AppointmentActivityEntry.ts';

export interface Sources {
  activityEntry: AppointmentActivityEntry;
  /**
   * Used to find the first name when an entry gives an employee's id but no name.
   */
  employees: readonly ActivityEmployee[];
}

/**
 * Gives undefined for an id that is null, undefined or not in the list, so callers have a single
 * case for an unknown name.
 */
export const firstNameIn = (employees: Sources['employees'], id: string | null | undefined) =>
  employees.find((employee) => employee.id === id)?.firstName;

/**
 * The name that came with the entry wins. `||` also passes over an empty string, so the list is
 * asked for null and empty names alike: { id: '7', firstName: null } gives 'Priya' if she is in
 * the list under '7', and an id that isn't listed gives undefined.
 */
export const actorName = ({ activityEntry: { employee }, employees }: Sources) =>
  employee?.firstName || firstNameIn(employees, employee?.id);

/**
 * Sets triggeredBy after the spread, so it replaces one that the item may already have. The type
 * comes from the entry as it is, and the id is the employee's, or undefined when the entry has no
 * employee.
 */
export const toItem = (
  { triggeredBy: type, employee }: AppointmentActivityEntry,
  item: ActivityFeedItem,
): ActivityFeedItem => ({ ...item, triggeredBy: { type, id: employee?.id } });

/** Builds an entry for something that a team member did; `word` gets their first name if it is known. */
const done =
  (
    look: Pick<ActivityFeedItem, 'icon' | 'iconColor'>,
    word: (name: string | undefined, entry: AppointmentActivityEntry) => ReactNode,
  ) =>
  (sources: Sources) =>
    toItem(sources.activityEntry, { ...look, content: word(actorName(sources), sources.activityEntry) });

/**
 * Shared by the builders for a status that was taken back. It sets no iconColor, which leaves the
 * colour to whatever draws the item.
 */
const UNDONE = { icon: ArrowUndoIcon };

/**
 * Doesn't go through `done`, because the text names the client and not the team member. That is
 * also why the list of employees isn't needed here; buildActivityItem adds the team member's name
 * beside the time.
 */
export function buildArrivedActivityItem({ activityEntry }: Pick<Sources, 'activityEntry'>) {
  const customerFirstName = activityEntry.customer?.firstName;
  // An empty first name takes the general text, just like a missing one.
  return toItem(activityEntry, {
    icon: MapPinIcon,
    iconColor: 'accent',
    content: customerFirstName
      ? html__('%{customerFirstName} arrived for the appointment', { customerFirstName })
      : __('Client arrived for the appointment'),
  });
}

/**
 * The name is undefined when neither the entry nor the list has it, and the sentence without a
 * name is used. With Priya under '7' the text is 'Appointment started by Priya'; for an unlisted
 * '8' it is 'Appointment started'. The builders below follow the same pattern.
 */
export const buildStartedActivityItem = done(
  { icon: PlayFilledIcon, iconColor: 'accent' },
  (employeeFirstName) =>
    employeeFirstName
      ? html__('Appointment started by %{employeeFirstName}', { employeeFirstName })
      : __('Appointment started'),
);

export const buildConfirmedActivityItem = done(
  { icon: CalendarCheckIcon, iconColor: 'accent' },
  (employeeFirstName, { triggeredBy }) => {
    // A known employee comes first, even if triggeredBy says CUSTOMER.
    if (employeeFirstName)
      return html__('Appointment confirmed by %{employeeFirstName}', { employeeFirstName });
    // Without a name, the trigger decides whether the client is mentioned. An entry that came from
    // an employee whose name isn't known gets the neutral text.
    return triggeredBy === 'CUSTOMER'
      ? __('Appointment confirmed by the client')
      : __('Appointment confirmed');
  },
);

export const buildConfirmationUndoneActivityItem = done(UNDONE, (employeeFirstName) =>
  employeeFirstName
    ? html__('Appointment confirmation undone by %{employeeFirstName}', { employeeFirstName })
    : __('Appointment confirmation undone'),
);

export const buildArrivalUndoneActivityItem = done(UNDONE, (employeeFirstName) =>
  employeeFirstName
    ? html__('“Arrived” status removed by %{employeeFirstName}', { employeeFirstName })
    : __('“Arrived” status removed'),
);

export const buildStartUndoneActivityItem = done(UNDONE, (employeeFirstName) =>
  employeeFirstName
    ? html__('“Started” status removed by %{employeeFirstName}', { employeeFirstName })
    : __('“Started” status removed'),
);

export const buildCompletedActivityItem = done(
  { icon: CheckIcon, iconColor: 'positive' },
  (employeeFirstName) =>
    employeeFirstName
      ? html__('Appointment completed by %{employeeFirstName}', { employeeFirstName })
      : __('Appointment completed'),
);

export const buildNoShowActivityItem = done(
  { icon: EyeSlashIcon, iconColor: 'danger' },
  (employeeFirstName) =>
    employeeFirstName
      ? html__('Marked as no-show by %{employeeFirstName}', { employeeFirstName })
      : __('Marked as no-show'),
);

export const buildNoShowUndoneActivityItem = done(UNDONE, (employeeName) =>
  employeeName ? html__('No-show undone by %{employeeName}', { employeeName }) : __('No-show undone'),
);

/**
 * `done` makes items from a look and a text only, so the reason for the cancellation is added by
 * the exported builder below.
 */
const cancelled = done({ icon: CloseIcon, iconColor: 'danger' }, (employeeFirstName) =>
  employeeFirstName
    ? html__('Appointment canceled by %{employeeFirstName}', { employeeFirstName })
    : __('Appointment canceled'),
);

/**
 * A reason of null becomes undefined, because the note's type doesn't allow null.
 */
export const buildCancelledActivityItem = (sources: Sources) => ({
  ...cancelled(sources),
  note: sources.activityEntry.details?.reason ?? undefined,
});
