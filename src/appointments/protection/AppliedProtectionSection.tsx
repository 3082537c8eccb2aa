/*
 * Shows the payment policy that an existing appointment already has, as a card with the actions
 * that fit its state. The section reads the policy and the deposits, then picks one of three
 * views: the full card, a notice with a retry button, or a plain card for refunded deposits
 * without a policy. The full card derives a few flags from the booking's status, the policy's
 * status and the deposits, and builds its menu from them. Reminders and removal are sent to the
 * server by two hooks that report back with toasts, while editing, collecting and refunding open
 * other views.
 */
import { useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { permittedAction } from '#src/accounts/access/permittedAction.ts';
import { RefundUpfrontPaymentsModal } from '#src/appointments/actions/modalRoutes.ts';
import { NoPermissionsModal } from '#src/appointments/actions/NoPermissionsModal.tsx';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { afterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { Section } from '#src/appointments/view-drawer/Section.tsx';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { POINT_OF_SALE_PATHS } from '#src/checkout/paths.ts';
import { getGraphqlErrorToastMessage } from '#src/core/graphql/getGraphqlErrorToastMessage.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { PROTECTION_STRATEGY_ICONS } from '#src/payment-processing/shared/policyOptions.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import {
  type AppliedAppointmentProtection,
  type AppointmentDeposit,
  isActiveDeposit,
  isRefundedDeposit,
  useAppliedAppointmentProtection,
  useAppointmentDeposits,
  useFormatProtectionMoment,
  usePrepaymentType,
  useProtectionConfirmedAtText,
} from './appliedProtection.ts';
import { ClientPolicy } from './ClientPolicy.tsx';
import { useProtectionDescriptionMap } from './policyLines.tsx';
import { RefundedDeposit } from './RefundedDeposit.tsx';
import { removeAppointmentProtection, sendAppointmentProtectionReminder } from './protection.graphql.ts';
import {
  PROTECTION_CARD_ACTIONS as ACTIONS,
  ProtectionCard,
  ProtectionFailure,
  ProtectionLine,
} from './ProtectionCard.tsx';

/**
 * The order of the checks matters. A refunded policy is handled first, because the next check
 * would otherwise call it waiting. Prepayment is then tested before the strategy: a confirmed
 * DEPOSIT with hasPrepayment reads 'Paid in advance', and without it 'Deposit paid'.
 */
export function titleOfProtection({ strategy, status, hasPrepayment }: AppliedAppointmentProtection): string {
  if (status === 'REFUNDED') return hasPrepayment ? __('Prepayment refunded') : __('Deposit refunded');
  // Any status other than CONFIRMED or REFUNDED ends up here and reads as waiting. A caller that
  // knows the booking is over has to choose another title itself, as the card below does with 'Not
  // confirmed'.
  if (status !== 'CONFIRMED')
    return strategy === 'DEPOSIT' ? __('Waiting for deposit') : __('Waiting for card details');
  if (hasPrepayment) return __('Paid in advance');
  return strategy === 'DEPOSIT' ? __('Deposit paid') : __('Confirmed with card');
}

/**
 * Returns the function that sends the reminder. The idempotency key travels in the mutation's
 * input next to the appointment, so that a repeated request can be recognised as the same one.
 */
function useSendReminder(appointmentId: string) {
  const withKey = useIdempotencyKey<string>(() => false);
  return async () => {
    const { error } = await withKey(appointmentId, (idempotencyKey) =>
      mainGraphqlClient
        .mutation(sendAppointmentProtectionReminder, { input: { appointmentId, idempotencyKey } })
        .toPromise(),
    );
    if (!error) return toastService.addSuccessToast(__('Reminder sent'));
    // An unreachable client gets a message of their own, because trying again wouldn't help. Other
    // errors can fall back to the general text, which does suggest another try.
    const codeMessages = {
      CLIENT_UNREACHABLE: __(
        'This client has no email address or phone number, or has turned off notifications.',
      ),
    };
    return toastService.addErrorToast(
      getGraphqlErrorToastMessage({
        error,
        codeMessages,
        fallbackMessage: __('The reminder couldn’t be sent. Please try again.'),
      }).toastMessage,
    );
  };
}

/**
 * The returned function just opens the confirmation. The mutation is sent from onConfirm, so
 * dismissing the dialog leaves the policy as it is.
 */
function useConfirmRemoval(appointmentId: string) {
  async function onConfirm() {
    const { error } = await mainGraphqlClient
      .mutation(removeAppointmentProtection, { input: { appointmentId } })
      .toPromise();
    // Runs before the error is looked at, so it follows a failed removal as well as a successful
    // one. The toast appears once this has finished.
    await afterAppointmentChange(appointmentId);
    if (error) toastService.addErrorToast(__('The policy couldn’t be removed. Please try again.'));
    else toastService.addSuccessToast(__('Policy removed'));
  }
  return () =>
    void confirm({
      title: __('Remove the payment policy?'),
      content: __('You won’t be able to charge a fee for this appointment.'),
      ctaLabel: __('Remove policy'),
      variant: 'destructive',
      onConfirm,
    });
}

/** What the client was asked for, and whether they have answered. Hidden if there is nothing. */
export function AppliedProtectionSection({ appointment }: { appointment: AppointmentSummary }) {
  // A policy that could be read wins over an error: the card is drawn whenever there is one, and
  // the retry notice needs both a failure and no policy.
  const {
    appliedAppointmentProtection: protection,
    error,
    retry,
  } = useAppliedAppointmentProtection(appointment);
  const { deposits } = useAppointmentDeposits(appointment);
  // A refusal doesn't count as a failure, so somebody who isn't allowed to read the policy isn't
  // offered a retry that would be refused again.
  const hasFailed = Boolean(error) && !refusalOf(error);
  // A deposit taken at the counter has no policy.
  const isRefunded = deposits.some(isRefundedDeposit);
  return (
    (protection || hasFailed || isRefunded) && (
      <Section title={__('Payment policy')}>
        {protection && <AppliedProtectionCard appointment={appointment} protection={protection} />}
        {hasFailed && !protection && (
          <ProtectionFailure text={__('This appointment’s policy couldn’t be loaded.')} onRetry={retry} />
        )}
        {isRefunded && !protection && !hasFailed && (
          <ProtectionCard icon={<PROTECTION_STRATEGY_ICONS.DEPOSIT />} title={__('Deposit refunded')}>
            <RefundedDeposits deposits={deposits} />
          </ProtectionCard>
        )}
      </Section>
    )
  );
}

/**
 * Filters the list itself, so callers can pass all deposits. If none was refunded, the result is
 * an empty array and nothing is drawn.
 */
const RefundedDeposits = ({ deposits }: { deposits: readonly AppointmentDeposit[] }) =>
  deposits.filter(isRefundedDeposit).map(({ id, collectedAmount, payerName }) => (
    <ProtectionLine key={id}>
      <RefundedDeposit amount={collectedAmount} name={payerName} />
    </ProtectionLine>
  ));

function AppliedProtectionCard({
  appointment,
  protection,
}: {
  appointment: AppointmentSummary;
  protection: AppliedAppointmentProtection;
}) {
  const { appointmentId, primaryBooking, location, purchaseOrderId, salesOrderId } = appointment;
  const { canBookAppointments, canRefundSales, canCheckoutSales } = usePermissions();
  // The section reads deposits too, but the card also needs loading and error: an empty list
  // proves that no money is held only once the read has succeeded.
  const { deposits, loading, error } = useAppointmentDeposits({ appointmentId });
  const isPrepayment = usePrepaymentType(protection, deposits) === 'prepayment';
  const { getDescriptionMap } = useProtectionDescriptionMap();
  const confirmedAt = useProtectionConfirmedAtText(appointmentId);
  const formatMoment = useFormatProtectionMoment();
  const sendReminder = useSendReminder(appointmentId);
  const confirmRemoval = useConfirmRemoval(appointmentId);
  const [isPolicyOpen, setPolicyOpen] = useState(false);

  // Wraps the actions that change the booking. Their menu entries don't depend on the permission;
  // permittedAction receives the flag together with the action and settles what choosing the entry
  // does.
  const guarded = (action: () => unknown) => permittedAction(canBookAppointments, action);
  const editPolicy = () => navigateTo(APPOINTMENT_DRAWER_PATHS.policyUrl(window.location, primaryBooking.id));
  // The entry stays in the menu without the refund permission, and then opens the modal about
  // missing permissions instead.
  const refund = () => (canRefundSales ? RefundUpfrontPaymentsModal : NoPermissionsModal).navigateTo();
  // Decides between refunding and removing. While a deposit is active the menu offers the refund,
  // and removal comes back when none is active, so the two never appear together.
  const holdsMoney = deposits.some(isActiveDeposit);
  const isOpen = !isFinalBookingStatus(primaryBooking.status);
  // A policy can still be PENDING when the booking has reached a final status. It no longer counts
  // as waiting then, so the reminder, edit and collect entries and the cancellation warning
  // disappear, and the title becomes 'Not confirmed'.
  const isWaiting = isOpen && protection.status === 'PENDING';
  // Holds the purchase order's id if all conditions are met, otherwise a falsy value. An
  // appointment that already has a sales order gets no collect entry, even if its deposit is
  // pending.
  const orderId = isWaiting && protection.strategy === 'DEPOSIT' && !salesOrderId && purchaseOrderId;
  const collect = orderId && (() => navigateTo(drawerUrl(POINT_OF_SALE_PATHS.UPFRONT_PAYMENTS, { orderId })));
  // JSX can't take an indexed expression as a tag, so the component first goes into a capitalised
  // variable.
  const ItsIcon = PROTECTION_STRATEGY_ICONS[protection.strategy];
  // Entries whose condition fails become false and are dropped by ProtectionCard, which is why
  // collect is turned into a boolean first. Removal also waits for the deposits to load without an
  // error; otherwise it would be offered for a moment, or after a failed read, on an appointment
  // that holds money.
  return (
    <ProtectionCard
      icon={<ItsIcon />}
      title={protection.status === 'PENDING' && !isOpen ? __('Not confirmed') : titleOfProtection(protection)}
      description={getDescriptionMap(protection)[protection.strategy]}
      actions={[
        { ...ACTIONS.SHOW_POLICY, onAction: () => setPolicyOpen(true) },
        canCheckoutSales && !!collect && { ...ACTIONS.COLLECT_DEPOSIT, onAction: collect },
        isWaiting && { ...ACTIONS.SEND_REMINDER, onAction: guarded(sendReminder) },
        isWaiting && { ...ACTIONS.EDIT_POLICY, onAction: guarded(editPolicy) },
        holdsMoney && {
          ...(isPrepayment ? ACTIONS.REFUND_PREPAYMENT : ACTIONS.REFUND_DEPOSIT),
          onAction: refund,
        },
        isOpen &&
          !holdsMoney &&
          !loading &&
          !error && { ...ACTIONS.REMOVE_POLICY, onAction: guarded(confirmRemoval) },
      ]}
    >
      <RefundedDeposits deposits={deposits} />
      {confirmedAt && (
        <ProtectionLine color="positive">{__('Confirmed on %{date}', { date: confirmedAt })}</ProtectionLine>
      )}
      {isWaiting && protection.autoCancelAt && (
        <ProtectionLine color="warning">
          {__('Will be canceled on %{date} unless confirmed', {
            date: formatMoment(protection.autoCancelAt),
          })}
        </ProtectionLine>
      )}
      <ConfirmationModal
        isOpen={isPolicyOpen}
        title={__('Payment policy')}
        confirmButtonText={__('Done')}
        cancelButtonText={null}
        onConfirm={() => setPolicyOpen(false)}
        onClose={() => setPolicyOpen(false)}
      >
        <ClientPolicy protection={protection} locationName={location.name} />
      </ConfirmationModal>
    </ProtectionCard>
  );
}
