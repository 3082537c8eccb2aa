/*
 * Shows one appointment in a drawer, from the ids in the address to the footer with totals and
 * actions. The outer component finds the appointment and shows a waiting or error view until there
 * is one; the inner component can then rely on a complete summary. That summary is handed down to
 * nearly every part, while prices, reviews and colours come from hooks of their own. Parts that
 * change something don't edit the summary here: they navigate to another address, or have the data
 * read again.
 */
import { use, useEffect } from 'react';
import { appointmentQueryStore } from '#src/appointments/data/appointmentQueryStore.ts';
import { ActionModals } from '#src/appointments/actions/ActionModals.tsx';
import { useMenuItems } from '#src/appointments/actions/menuItems.ts';
import { activityListView } from '#src/appointments/actions/modalRoutes.ts';
import { AddServiceAction } from '#src/appointments/booking-items/AddServiceAction.tsx';
import { isBelowEntryLimit } from '#src/appointments/booking-items/bookingItems.ts';
import { useCanEditAppointment } from '#src/appointments/edit-drawer/useCanEditAppointment.ts';
import { CancellationNotice } from '#src/appointments/ending/CancellationNotice.tsx';
import { AppointmentGroupDrawerProvider } from '#src/appointments/groups/AppointmentGroupDrawerProvider.tsx';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { useBookedPrices } from '#src/appointments/prices/useBookedPrices.ts';
import { AppliedProtectionSection } from '#src/appointments/protection/AppliedProtectionSection.tsx';
import { QuickPayConfigProvider } from '#src/appointments/quick-pay/QuickPayConfig.tsx';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { useAppointmentSummary } from '#src/appointments/shared/useAppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { ReviewCard } from '#src/clients/shared/ReviewCard.tsx';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { noop } from '#src/core/values/checks.ts';
import { NotepadIcon } from '#src/design-icons/NotepadIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { tokenValue } from '#src/design-system/foundations/tokenValues.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useFetchAppointmentStatusLabelsOnce } from '#src/settings/shared/statusLabels.ts';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { AppointmentClient } from './AppointmentClient.tsx';
import { APPOINTMENT_DRAWER_WIDTH, appointmentDrawerWidthStore } from './appointmentDrawerWidthStore.ts';
import { AppointmentFacts } from './AppointmentFacts.tsx';
import { AppointmentForms } from './AppointmentForms.tsx';
import { AppointmentTitle } from './AppointmentTitle.tsx';
import { AppointmentTotals } from './AppointmentTotals.tsx';
import { BookedServices } from './BookedServices.tsx';
import { FooterActions } from './FooterActions.tsx';
import { OptionsMenu } from './OptionsMenu.tsx';
import { PreviewV2ErrorBanner } from './PreviewV2ErrorBanner.tsx';
import { Section } from './Section.tsx';
import { StatusMenu } from './StatusMenu.tsx';
import { TextMessagesNotice } from './TextMessagesNotice.tsx';
import { EmailToConfirmNotice, NumberToConfirmNotice, TypedEmailNotice } from './TypedEmailNotice.tsx';
import { useAppointmentReviews } from './useAppointmentReviews.ts';
import { useAppointmentTitleColors } from './useAppointmentTitleColors.ts';
import { loadForms, useLoadAppointmentDrawerData } from './useLoadAppointmentDrawerData.ts';

/** The ids in the open drawer's address. */
function useAppointmentRouteIds() {
  const { bookingId, appointmentId } = useRouteParams();
  // The flag decides which id identifies the appointment. While it is off, an `appointmentId` in
  // the address is ignored and only `bookingId` counts.
  const goesByAppointment = useFlag('MURVEX_APPOINTMENT_QUERY_FE_ENABLED');
  return { bookingId, appointmentId: goesByAppointment ? appointmentId : undefined };
}

export default function ViewAppointmentDrawer() {
  // `retry` goes to the waiting view, so a failed read can be repeated without closing the drawer.
  const { appointmentSummary, error, retry } = useAppointmentSummary(useAppointmentRouteIds());
  // Loaded at the same time as the appointment, so that the title has its colour from the start.
  useFetchAppointmentStatusLabelsOnce();
  // Mounting sets the width to 480, which also makes `isOpen` true in the store. Unmounting sets
  // it to 0 and so `isOpen` to false; without that cleanup, other views would go on leaving room
  // for a closed drawer. This runs while the appointment is still loading too.
  useEffect(() => {
    appointmentDrawerWidthStore.setDrawerWidth(APPOINTMENT_DRAWER_WIDTH);
    return () => appointmentDrawerWidthStore.setDrawerWidth(0);
  }, []);

  // A summary that is there wins over an error, so a failed later read doesn't replace an
  // appointment that can still be shown.
  if (appointmentSummary)
    return (
      <QuickPayConfigProvider appointmentSummary={appointmentSummary}>
        <AppointmentGroupDrawerProvider>
          <AppointmentView appointment={appointmentSummary} />
        </AppointmentGroupDrawerProvider>
      </QuickPayConfigProvider>
    );
  // Only these two kinds of error get a header from here, as they need words about appointments.
  const headers = {
    gone: __('This appointment couldn’t be found'),
    forbidden: __('You can’t see this appointment'),
  };
  return <DrawerWaiting error={error} onRetry={retry} headers={headers} />;
}

/**
 * Separate from the component above because its hooks need a loaded appointment, and hooks can't
 * be called after a condition.
 */
function AppointmentView({ appointment }: { appointment: AppointmentSummary }) {
  const { appointmentId, primaryBooking, consultationForms, recurrenceInfo, appointmentGroupId } =
    appointment;
  const { closeDrawer } = use(DrawerContext);
  // The colour is either the word "elevated", which the drawer takes as it is, or the background
  // of a status label, which has to go through `tokenValue` first.
  const { titleBackgroundColor: color, titleVariant } = useAppointmentTitleColors({ appointmentId });
  const { reviews } = useAppointmentReviews(appointmentId);
  // Passes no `loadNewAppointmentData`, so from here only the forms and, where it differs from the
  // client, the owner of the group are loaded.
  useLoadAppointmentDrawerData({ isEnabled: true, appointmentSummary: appointment });
  // The right to edit depends on the booking's status as well. Without it, the services get no
  // `onEdit` and the action for adding a service is left out.
  const { canEditAppointment } = useCanEditAppointment({ bookingStatus: primaryBooking.status });
  // One result serves several places: `lines` for the services, `order` for the price notices and
  // the totals, and `retry` for the error banner. Calculating them separately could let the lines
  // and the total disagree.
  const prices = useBookedPrices(appointment);
  const menuItems = useMenuItems(appointment);
  // Takes the id of the pressed booking, as an appointment can hold several. The new address is
  // built from the current one at the moment of the press, not from the one at rendering.
  const editItem = (bookingId: string) =>
    navigateTo(APPOINTMENT_DRAWER_PATHS.editItemUrl(window.location, bookingId));
  // Runs after a notice has saved an email or a number. The cache has to be skipped, because an
  // earlier answer could still hold the unconfirmed address and keep the notice on screen.
  const readAnew = () => appointmentQueryStore.fetchByIds({ appointmentId }, { skipCache: true });
  // Adding starts from the primary booking, whichever service was looked at last. The action
  // disappears once the appointment has reached the limit of entries.
  const addService = () =>
    navigateTo(APPOINTMENT_DRAWER_PATHS.addServiceUrl(window.location, primaryBooking.id));

  // The notices about contact details need a client with an id to save to, so none of them appears
  // for an appointment without one. A typed email and an email to confirm can both be there.
  // `isClaimed` then counts only for the typed one: with `isClaimed` true and a typed email, the
  // second notice gets false and says that its address must be confirmed first. Otherwise both
  // would claim to receive the messages. After a form is deleted, the list is loaded again, and a
  // failure there leaves the old list standing.
  return (
    <Drawer isOpen onClose={closeDrawer}>
      <Drawer.View.Primary
        titleBackgroundColor={color === 'elevated' ? color : tokenValue('colors', color)}
        variant={titleVariant}
      >
        <Drawer.HeaderFlow
          content={<AppointmentTitle appointment={appointment} />}
          suffix={
            <>
              <StatusMenu appointment={appointment} />
              <OptionsMenu items={menuItems} />
              <Drawer.HeaderFlow.Close />
            </>
          }
        />
        <Drawer.Body isPadded>
          <PreviewV2ErrorBanner onRetry={prices.retry} />
          {appointment.cancellation && (
            <CancellationNotice {...appointment.cancellation} timeZone={appointment.provider.timeZone} />
          )}
          <AppointmentClient customer={appointment.customer} isNew={appointment.summary.isNewCustomer} />
          {appointment.customer && appointment.typedEmail && (
            <TypedEmailNotice
              customerId={appointment.customer.id}
              email={appointment.typedEmail}
              onSaved={readAnew}
              isClaimed={appointment.isClaimed}
            />
          )}
          {appointment.customer && appointment.emailToConfirm && (
            <EmailToConfirmNotice
              customerId={appointment.customer.id}
              email={appointment.emailToConfirm}
              isClaimed={appointment.isClaimed && !appointment.typedEmail}
              onSaved={readAnew}
            />
          )}
          {appointment.customer && appointment.numberToConfirm && (
            <NumberToConfirmNotice
              customerId={appointment.customer.id}
              number={appointment.numberToConfirm}
              onSaved={readAnew}
            />
          )}
          {appointment.needsTextMessages && <TextMessagesNotice />}
          {(recurrenceInfo || appointmentGroupId) && <AppointmentFacts appointment={appointment} />}
          <Section title={__('Services')}>
            <BookedServices
              appointment={appointment}
              lines={prices.lines}
              onEdit={canEditAppointment ? editItem : undefined}
            />
            {canEditAppointment && isBelowEntryLimit(appointment.bookings) && (
              <AddServiceAction onAction={addService} />
            )}
            {prices.order?.priceNotices.map((notice) => (
              <Callout key={notice} variant="warning" description={notice} />
            ))}
          </Section>
          <AppliedProtectionSection appointment={appointment} />
          {primaryBooking.notes && (
            <Section title={__('Note')}>
              <Callout
                variant="accentFaded"
                icon={NotepadIcon}
                description={
                  <Text as="span" preWrap overflow="break" dir="auto">
                    {primaryBooking.notes}
                  </Text>
                }
              />
            </Section>
          )}
          {consultationForms.length > 0 && (
            <Section title={__('Forms')}>
              <AppointmentForms
                forms={consultationForms}
                onDeleted={() => void loadForms(appointmentId).catch(noop)}
              />
            </Section>
          )}
          {reviews.length > 0 && (
            <Section title={__('Review')}>
              {reviews.map((review) => (
                <ReviewCard key={review.id} review={review} />
              ))}
            </Section>
          )}
        </Drawer.Body>
        <Drawer.Footer>
          {appointment.isRefunded && (
            <Tag variant="danger" css={{ alignSelf: 'start' }}>
              {__('Refunded')}
            </Tag>
          )}
          <AppointmentTotals appointment={appointment} order={prices.order} />
          <FooterActions appointment={appointment} />
        </Drawer.Footer>
        <activityListView.Route appointment={appointment} />
      </Drawer.View.Primary>
      <ActionModals appointment={appointment} />
    </Drawer>
  );
}
