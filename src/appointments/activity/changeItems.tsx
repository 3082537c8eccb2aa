// The entries about changes to an appointment's content. The person's name appears beside their time.
import type { ReactNode } from 'react';
import { __, html__ } from '#src/appointments/texts.ts';
import type { AppointmentActivityType } from '#src/appointments/wire.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { ArrowLeftRightIcon } from '#src/design-icons/ArrowLeftRightIcon.tsx';
import { CalendarAddIcon } from '#src/design-icons/CalendarAddIcon.tsx';
import { CalendarClockIcon } from '#src/design-icons/CalendarClockIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { NotepadIcon } from '#src/design-icons/NotepadIcon.tsx';
import { ReceiptIcon } from '#src/design-icons/ReceiptIcon.tsx';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { UserIcon } from '#src/design-icons/UserIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { type ActivityClock, type ActivityFeedItem, formatMoment } from './AppointmentActivityEntry.ts';
import { firstNameIn, type Sources } from './statusItems.ts';

/**
 * Puts a link to the help page after the content, provided that HELP_CENTER_LINKS has one for this
 * subject. Otherwise the content is shown without it.
 */
export const withDynamicReassignmentLearnMore = (content: ReactNode) => (
  <>
    {content}{' '}
    {HELP_CENTER_LINKS.DYNAMIC_REASSIGNMENT && (
      <span>
        <Link
          isExternal
          text={__('Learn more')}
          linkTo={HELP_CENTER_LINKS.DYNAMIC_REASSIGNMENT}
          qaType="dynamic-reassignment-learn-more"
        />
      </span>
    )}
  </>
);

const fromTo = (from: string, to: string) => __('From %{from} to %{to}', { from, to });

/**
 * Builds the note for both kinds of reassignment, by hand and automatic, from the service's name
 * and the two employees.
 */
function describeReassignment({ activityEntry: { details = {} }, employees }: Sources) {
  const { serviceName, previousEmployeeId, newEmployeeId } = details;
  // A missing id reads 'no one', while an id that isn't among the employees gives undefined. With
  // '7' known as Priya and no new id, the pair is 'Priya' and 'no one'.
  const [from, to] = [previousEmployeeId, newEmployeeId].map((id) =>
    id ? firstNameIn(employees, id) : __('no one'),
  );
  // The names appear only as a pair, so an employee who can't be found never shows as 'undefined'.
  // For the service 'Cut' and the pair above, the note is 'Cut' and 'From Priya to no one' with
  // the dot between them; if one name is unknown, it is 'Cut' alone.
  return [serviceName, from && to && fromTo(from, to)].filter(Boolean).join(DotCharacter);
}

function describeServices({ activityEntry: { details } }: Sources) {
  // An empty list joins to an empty string and is dropped below just like a missing one. If
  // nothing was added and 'Cut' was removed, the note is 'Removed: Cut' without a separator.
  const [added, removed] = [details?.addedServices?.join(comma()), details?.removedServices?.join(comma())];
  return [
    added && __('Added: %{services}', { services: added }),
    removed && __('Removed: %{services}', { services: removed }),
  ]
    .filter(Boolean)
    .join(DotCharacter);
}

/**
 * The clock is part of the sources because `rescheduled` formats two moments for its note.
 */
type Builder = (sources: Sources & ActivityClock) => ActivityFeedItem;

/**
 * Builders by type of entry. They return neither triggeredBy nor the name of the person who acted:
 * buildActivityItem adds both for every type listed here, so a builder that put that name in its
 * content would show it twice. A type that is missing here is looked up in TOLD_WHOLE next.
 */
export const CHANGE_ITEMS: Partial<Record<AppointmentActivityType, Builder>> = {
  created: ({ activityEntry }) => ({
    icon: CalendarAddIcon,
    iconColor: 'positive',
    content:
      activityEntry.triggeredBy === 'CUSTOMER' ? __('Appointment booked online') : __('Appointment created'),
  }),
  changed: (sources) => ({
    icon: EditIcon,
    content: __('Services changed'),
    note: describeServices(sources),
  }),
  note_changed: () => ({ icon: NotepadIcon, content: __('Note changed') }),
  client_changed: ({ activityEntry: { customer } }) => {
    // No customer at all means a walk-in, while a customer without a first name is an unnamed
    // client. `||` is needed because the name can also be an empty string.
    const name = customer ? customer.firstName || __('Unnamed client') : __('Walk-In');
    return { icon: UserIcon, content: html__('Client changed to %{name}', { name }) };
  },
  // The rest pattern gathers the remaining sources in `clock`, from which formatMoment takes the
  // time zone and the time format. If the start is the same before and after, a text with two
  // equal times would say nothing, so the note names the location instead. Two missing starts
  // count as equal too.
  rescheduled: ({ activityEntry: { details, location }, ...clock }) => ({
    icon: CalendarClockIcon,
    content: __('Appointment rescheduled'),
    note:
      details?.previousStart === details?.start
        ? location?.name
        : fromTo(formatMoment(details?.previousStart, clock), formatMoment(details?.start, clock)),
  }),
  reassigned: (sources) => ({
    icon: ArrowLeftRightIcon,
    content: __('Team member changed'),
    note: describeReassignment(sources),
  }),
  // Has the same note as `reassigned`; the text differs and is followed by the link that explains
  // why nobody had to make the change.
  dynamically_reassigned: (sources) => ({
    icon: ArrowLeftRightIcon,
    content: withDynamicReassignmentLearnMore(__('Team member changed automatically.')),
    note: describeReassignment(sources),
  }),
  // The status name goes in as a value of the text, and a missing one becomes an empty string.
  status_changed: ({ activityEntry: { details } }) => ({
    icon: TagIcon,
    content: html__('Status changed to %{status}', { status: details?.statusName ?? '' }),
  }),
  sale_voided: () => ({ icon: ReceiptIcon, iconColor: 'warning', content: __('Sale voided') }),
  added_to_group: () => ({ icon: UsersIcon, content: __('Added to a group appointment') }),
  removed_from_group: () => ({ icon: UsersIcon, content: __('Removed from a group appointment') }),
};
