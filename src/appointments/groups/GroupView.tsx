/*
 * Loads one group into the shared drawer context and renders it from there, together with a menu
 * of group actions and the modals they open. Automatic reading is suspended while a pick, an
 * ungrouping or an addition is under way, and catches up afterwards. A pick on the calendar leads
 * to the add request and then to a fresh reading, with a pending row standing in for the new
 * appointment until it arrives. A failure either replaces the whole drawer or leaves the loaded
 * group on view, depending on its kind and on whether a group has loaded.
 */
import { useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { TotalRow } from '#src/appointments/prices/footerRows.tsx';
import { __, n__ } from '#src/appointments/texts.ts';
import { AppointmentClient } from '#src/appointments/view-drawer/AppointmentClient.tsx';
import { OptionsMenu } from '#src/appointments/view-drawer/OptionsMenu.tsx';
import { Section } from '#src/appointments/view-drawer/Section.tsx';
import { CALENDAR_ACTION } from '#src/calendar/wire.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { useNow } from '#src/core/hooks/useNow.ts';
import { GONE, refusalOf } from '#src/core/rest/refusalOf.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { type AppointmentGroup, totalOfGroup } from './AppointmentGroup.ts';
import { useAppointmentGroupDrawerContext } from './AppointmentGroupDrawerContext.ts';
import { GroupAppointmentList, type ListedAppointment } from './GroupAppointmentList.tsx';
import { dayOfMember } from './GroupAppointmentRow.tsx';
import { CancelGroupModal, groupMenuItems, NoShowGroupModal } from './groupMenu.ts';
import { stopPicking, useIsPicking } from './groupNavigation.ts';
import { useTurnCalendarToGroup } from './groupPlaces.ts';
import { isGroupGone } from './groupRequests.ts';
import { PickingDrawer } from './PickingDrawer.tsx';
import { useGroupPick } from './useGroupPick.ts';
import { useGroupReading } from './useGroupReading.ts';

/**
 * Needs at least one listed appointment, because the first one supplies the day. The count comes
 * from `size`, which includes appointments the person can't see: with 2 listed and a size of 3, it
 * says 3.
 */
const describe = (group: AppointmentGroup) =>
  [
    dayOfMember(group, group.appointments[0]!, 'long'),
    n__('%{count} appointment', '%{count} appointments', group.size),
  ].join(DotCharacter);

/** The group's organizer, its appointments and their total price. */
export function GroupView({ groupId }: { groupId: string }) {
  const { canBookAppointments } = usePermissions();
  const { appointmentGroup: group, ...drawer } = useAppointmentGroupDrawerContext();
  const [pendingId, setPendingId] = useState<string>();
  const [isUngrouping, setIsUngrouping] = useState(false);
  const isPicking = useIsPicking();
  const now = useNow(60_000);
  // The pause only holds back reading triggered by changes; calling `read` directly, as after an
  // addition, still sends a request.
  const { error, setError, read } = useGroupReading(groupId, isPicking || isUngrouping || Boolean(pendingId));
  useTurnCalendarToGroup(group);

  useGroupPick(CALENDAR_ACTION.ADD_TO_APPOINTMENT_GROUP, async ({ appointmentId, appointmentGroupId }) => {
    // Returning here leaves the pick running, so another appointment can be chosen straight away.
    if (appointmentGroupId === groupId)
      return toastService.addWarningToast(__('This appointment is already in the group.'));
    // Set before the pick ends, so that there is no gap in which neither state pauses reading.
    setPendingId(appointmentId);
    stopPicking();
    // If the group is gone, the error is stored without asking for it again; after any other
    // outcome the group is reloaded. `read` stores its own failures, so the line that clears the
    // pending id is still reached.
    await drawer
      .addAppointmentToGroup(appointmentId, groupId)
      .then(read, (failure: unknown) => (isGroupGone(failure) ? setError(failure) : read()));
    return setPendingId(undefined);
  });

  // After success the flag stays set, which keeps a deleted group from being requested again. Only
  // a failure resumes reading, and it is thrown on so that the confirmation learns of it.
  function ungroup() {
    setIsUngrouping(true);
    return drawer.deleteGroup().catch((failure: unknown) => {
      setIsUngrouping(false);
      throw failure;
    });
  }

  // Unwraps the client's original error, which the request functions attach as `cause`, so that
  // `refusalOf` judges that one and not the wrapper. With no error stored, this is false.
  const failure = isGroupGone(error) ? GONE : error instanceof Error && (error.cause ?? error);
  // Once a group has loaded, a failed reload doesn't hide it, unless `refusalOf` recognises the
  // failure as a refusal.
  if (failure && (!group || refusalOf(failure))) {
    const headers = {
      gone: __('This group appointment couldn’t be found'),
      forbidden: __('You can’t see this group appointment'),
    };
    return <DrawerWaiting error={failure} onRetry={read} headers={headers} />;
  }

  const members = group?.appointments ?? [];
  // The reloaded group can contain the new appointment before the pending id is cleared; this
  // check prevents a second row with the same id.
  const isAwaited = pendingId && !members.some(({ id }) => id === pendingId);
  const listed: ListedAppointment[] = isAwaited ? [...members, { id: pendingId, isPending: true }] : members;
  // With a size of 5 and 3 listed members, 2 are reported as unseen.
  const unseen = group ? group.size - members.length : 0;
  const menuItems = group && canBookAppointments ? groupMenuItems(group, ungroup, now) : [];
  const heading = { title: __('Group appointment'), description: group && describe(group) };
  const total = drawer.isPurchaseOrderPricesLoading ? {} : totalOfGroup(members, drawer.purchaseOrderPrices);
  return (
    <PickingDrawer label={heading.title} description={heading.description}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={<Drawer.Title.Content {...heading} />}
          suffix={
            <Flex gap="50">
              {menuItems.length > 0 && <OptionsMenu items={menuItems} />}
              <Drawer.HeaderFlow.Close />
            </Flex>
          }
        />
        <Drawer.Body isPadded aria-busy={!group}>
          {group?.organizedBy && (
            <Section title={__('Organizer')}>
              <AppointmentClient customer={group.organizedBy} />
            </Section>
          )}
          <Section title={__('Appointments')}>
            <GroupAppointmentList
              appointments={listed}
              organizedBy={group?.organizedBy}
              isLoading={!group}
              groupId={groupId}
            />
            {unseen > 0 && (
              <Text font="body-xs-regular" color="neutralFaded">
                {n__(
                  '%{count} more appointment is on a calendar you can’t see and isn’t included in the total.',
                  '%{count} more appointments are on calendars you can’t see and aren’t included in the total.',
                  unseen,
                )}
              </Text>
            )}
          </Section>
        </Drawer.Body>
        <Drawer.Footer qaType="group-total">
          <TotalRow {...total} />
        </Drawer.Footer>
      </Drawer.View.Primary>
      {group && (
        <>
          <CancelGroupModal.Route ending="cancel" appointments={members} onEnded={read} />
          <NoShowGroupModal.Route ending="no-show" appointments={members} onEnded={read} />
        </>
      )}
    </PickingDrawer>
  );
}
