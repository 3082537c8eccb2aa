/*
 * Lists the members of a group as rows in a card, with a menu below for adding more. Loading has
 * two levels: the whole list can be unknown, or single members can still be on their way while
 * others are already shown. The caller passes in the appointments and the organizer, while the add
 * menu reads the group from the drawer context.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { ServiceCard } from '#src/appointments/booking-items/ServiceLine.tsx';
import { __ } from '#src/appointments/texts.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { AppointmentGroup, GroupMember } from './AppointmentGroup.ts';
import { useAppointmentGroupDrawerContext } from './AppointmentGroupDrawerContext.ts';
import { GroupAppointmentRow } from './GroupAppointmentRow.tsx';
import { placesOfGroup } from './groupPlaces.ts';
import { waysToAdd } from './waysToAdd.ts';

/**
 * The line is drawn above each row but the first, so it separates rows without doubling the edge
 * of the card.
 */
const skeleton = css({
  display: 'grid',
  gap: '75',
  padding: '[14px 19px]',
  '&:not(:first-child)': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' },
});

const SkeletonRow = () => (
  <div className={skeleton} data-qa="group-appointment-skeleton">
    <Skeleton width="45%" height={18} />
    <Skeleton width="70%" height={14} />
  </div>
);

function AddAppointmentRow({ groupId }: { groupId: string }) {
  const { appointmentGroup } = useAppointmentGroupDrawerContext();
  // The group's first place, if there is one, is passed on as the starting point for adding. While
  // the group isn't loaded, the ways are built from what placesOfGroup makes of undefined.
  const ways = waysToAdd(groupId, placesOfGroup(appointmentGroup)[0]);
  // The dropdown reports just the key of the chosen item, so the way is looked up again by its
  // qaType. The values therefore have to be unique within the list: with two alike, the first one
  // would run for both.
  return (
    <Dropdown
      popoverHeader={__('Add to group')}
      onAction={(chosen) => ways.find(({ qaType }) => qaType === chosen)?.onAction()}
      triggerComponent={(ref, props) => (
        <Button
          ref={ref}
          {...props}
          variant="secondary"
          shape="pill"
          icon={PlusIcon}
          iconPosition="left"
          css={{ alignSelf: 'start' }}
        >
          {__('Add to group')}
        </Button>
      )}
    >
      {ways.map(({ qaType, title, icon: ItsIcon }) => (
        <Dropdown.Item key={qaType} qaType={qaType} textValue={title}>
          <DropdownItems.Inline title={title} prefix={<ItsIcon />} />
        </Dropdown.Item>
      ))}
    </Dropdown>
  );
}

/** An appointment that is still loading has only its id. */
export type ListedAppointment = (GroupMember & { isPending?: false }) | { id: string; isPending: true };

/**
 * While isLoading is true, appointments is ignored.
 */
interface GroupAppointmentListProps {
  appointments: readonly ListedAppointment[];
  organizedBy: AppointmentGroup['organizedBy'] | undefined;
  isLoading: boolean;
  groupId: string;
}

export function GroupAppointmentList({
  appointments,
  organizedBy,
  isLoading,
  groupId,
}: GroupAppointmentListProps) {
  // Affects only the add menu; the list itself is shown without this permission too.
  const { canBookAppointments } = usePermissions();
  // How many members there will be isn't known yet, so two placeholder rows stand in, and the add
  // menu is held back. Later, a pending member gets its own placeholder under its id, next to the
  // finished rows.
  if (isLoading)
    return (
      <ServiceCard>
        <SkeletonRow />
        <SkeletonRow />
      </ServiceCard>
    );
  return (
    <>
      <ServiceCard>
        {appointments.map((appointment) =>
          appointment.isPending ? (
            <SkeletonRow key={appointment.id} />
          ) : (
            <GroupAppointmentRow key={appointment.id} appointment={appointment} organizedBy={organizedBy} />
          ),
        )}
      </ServiceCard>
      {canBookAppointments && <AddAppointmentRow groupId={groupId} />}
    </>
  );
}
