/*
 * Builds the two options for filling a group, each of which sends the person to the calendar with
 * the group's id in the path; `place` matters only when they start from another page.
 */
import { NEW_GROUP_ID } from '#src/appointments/paths.ts';
import { __ } from '#src/appointments/texts.ts';
import { CALENDAR_ACTION } from '#src/calendar/wire.ts';
import { CalendarAddIcon } from '#src/design-icons/CalendarAddIcon.tsx';
import { CalendarCheckIcon } from '#src/design-icons/CalendarCheckIcon.tsx';
import { type CalendarPlace, pickOnCalendar } from './groupNavigation.ts';

const { NEW_APPOINTMENT_FOR_GROUP, CREATE_APPOINTMENT_GROUP, ADD_TO_APPOINTMENT_GROUP } = CALENDAR_ACTION;

/** The ways to add an appointment to a group, including the first one. */
export const waysToAdd = (groupId: string, place?: CalendarPlace) => [
  {
    qaType: 'group-new-appointment',
    title: __('Book a new appointment'),
    icon: CalendarAddIcon,
    onAction: () => pickOnCalendar(NEW_APPOINTMENT_FOR_GROUP, groupId, place),
  },
  {
    qaType: 'group-existing-appointment',
    title: __('Select an existing appointment'),
    icon: CalendarCheckIcon,
    // A group that doesn't exist yet has to be created from the chosen appointment, so the
    // placeholder id selects a different calendar action than a real one.
    onAction: () =>
      pickOnCalendar(
        groupId === NEW_GROUP_ID ? CREATE_APPOINTMENT_GROUP : ADD_TO_APPOINTMENT_GROUP,
        groupId,
        place,
      ),
  },
];
