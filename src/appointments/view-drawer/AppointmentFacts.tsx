/*
 * Shows up to two facts about how an appointment relates to others: how its series repeats and
 * ends, and which group it is part of. The component works out the texts from the appointment,
 * taking the organizer's name from the Redux store if that is somebody other than its own client.
 * `Fact` lays out either one, with room for a button at the end.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import type {
  AppointmentRecurrence,
  AppointmentSummary,
} from '#src/appointments/shared/AppointmentSummary.ts';
import { repeatSummary } from '#src/appointments/shared/repeatSummary.ts';
import { __, n__ } from '#src/appointments/texts.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { RepeatIcon } from '#src/design-icons/RepeatIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

const facts = css({ display: 'flex', flexDirection: 'column', gap: '150' });
const fact = css({ display: 'flex', alignItems: 'center', gap: '150' });
/**
 * Takes the space between icon and button, and may shrink below the width of its text so that long
 * descriptions break.
 */
const words = css({ flex: '1', minWidth: '0' });

/**
 * Three cases: no condition means an open end, a date is formatted, and whatever other type
 * remains is read as a number of occurrences. A further kind of end condition would need its own
 * branch here.
 */
function describeEnd({ endCondition: end }: AppointmentRecurrence): string {
  if (!end) return __('No end date');
  return end.__typename === 'AppointmentsManager_RecurrenceEndByDate'
    ? __('Ends on %{date}', { date: formatDate(end.endsAt) })
    : n__('Ends after %{count} appointment', 'Ends after %{count} appointments', end.occurrences);
}

/** The series or group that the appointment belongs to. */
export function AppointmentFacts({ appointment }: { appointment: AppointmentSummary }) {
  const {
    recurrenceInfo,
    appointmentGroupId,
    appointmentGroupOwnerId: ownerId,
    customer,
    summary,
  } = appointment;
  // The organizer can be another client than the one on this appointment, whose name the summary
  // doesn't carry. The hook runs even when there is no group, since hooks can't be called
  // conditionally.
  const outsider = useSelector((state: StoreState) => customerV2Selectors.getCustomerV2(state, ownerId));
  // The appointment's own client needs no lookup. If the store doesn't hold the other organizer,
  // the name stays undefined and the text below does without it.
  const name = ownerId === customer?.id ? customer?.fullName : outsider?.name;
  // A missing size counts as one, which gives "1 appointment".
  const size = summary.groupSize ?? 1;
  // With a size of 3 and a known name this reads "3 appointments, organized by" and that name; the
  // size also selects the plural form.
  const company = name
    ? n__('%{count} appointment, organized by %{name}', '%{count} appointments, organized by %{name}', size, {
        name,
      })
    : n__('%{count} appointment', '%{count} appointments', size);
  // The two facts are independent: an appointment can show both, or leave this container empty.
  return (
    <div className={facts}>
      {recurrenceInfo && (
        <Fact
          icon={RepeatIcon}
          title={repeatSummary(recurrenceInfo)}
          description={describeEnd(recurrenceInfo)}
        />
      )}
      {appointmentGroupId && (
        <Fact icon={UsersIcon} title={__('Group appointment')} description={company}>
          <Button
            variant="secondary"
            size="s"
            qaType="view-group"
            onAction={() =>
              navigateTo(APPOINTMENT_DRAWER_PATHS.groupUrl(window.location, appointmentGroupId))
            }
          >
            {__('View group')}
          </Button>
        </Fact>
      )}
    </div>
  );
}

interface FactProps {
  icon: DesignIconComponent;
  title: string;
  description: string;
  /**
   * Placed after the words, at the end of the row; the series has none, the group passes its
   * button.
   */
  children?: ReactNode;
}

const Fact = ({ icon: ItsIcon, title, description, children }: FactProps) => (
  <div className={fact}>
    <ItsIcon />
    <div className={words}>
      <Text font="body-s-medium">{title}</Text>
      <Text font="body-xs-regular" color="neutralFaded" overflow="break">
        {description}
      </Text>
    </div>
    {children}
  </div>
);
