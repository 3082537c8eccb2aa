/*
 * Shows the dialog for canceling an appointment. It hands EndingModal what is particular to
 * canceling: the texts, the name of the fee switch, a sentence about the money, the mutation
 * without a charge and the extra fields. EndingModal keeps the form and the order of steps, and
 * calls endWithoutCharge only if the fee is switched off.
 */
import { use } from 'react';
import type { AppointmentModalProps } from '#src/appointments/actions/AppointmentModalProps.ts';
import { __ } from '#src/appointments/texts.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { cancelAppointmentWithNoCharge } from './ending.graphql.ts';
import {
  CANCEL_APPOINTMENT_FORM_FIELDS,
  CancelCompanionsField,
  CancelFutureBookingsField,
  CancellationNotificationField,
  CancellationReasonField,
} from './endingFields.tsx';
import { EndingModal, type InTurnProps, type Situation } from './EndingModal.tsx';
import { CancelAppointmentModalSkeleton } from './EndingWaiting.tsx';

/**
 * The fee comes first, so a deposit isn't mentioned as refunded while a fee is to be charged.
 * Without a deposit there is no sentence. Every type other than 'prepayment', also a missing one,
 * gets the text about deposits.
 */
function describe({ isFeeApplicable, activeDepositAmount, prepaymentType }: Situation) {
  if (isFeeApplicable) return <Text>{__('This is a late cancellation, so you can charge a fee.')}</Text>;
  if (!activeDepositAmount) return null;
  return (
    <Text>
      {prepaymentType === 'prepayment'
        ? __('The prepayment will be refunded.')
        : __('Collected deposits will be refunded.')}
    </Text>
  );
}

export default function CancelAppointmentModal({
  appointment,
  closeModal,
  headerSuffix,
  onEnded,
}: AppointmentModalProps & InTurnProps) {
  const { appointmentId, customer } = appointment;
  // Closing the drawer is only the default ending. A dialog that is one of several brings its own
  // onEnded, which takes its place.
  const { closeDrawer } = use(DrawerContext);
  return (
    <EndingModal
      appointment={appointment}
      closeModal={closeModal}
      describe={describe}
      headerSuffix={headerSuffix}
      feeType="CANCELLATION"
      feeField={CANCEL_APPOINTMENT_FORM_FIELDS.cancellationFeeEnabled}
      texts={{
        title: __('Cancel appointment'),
        chargeFee: __('Charge cancellation fee'),
        done: __('Appointment canceled'),
      }}
      skeleton={<CancelAppointmentModalSkeleton />}
      endWithoutCharge={(input) =>
        mainGraphqlClient
          .mutation(cancelAppointmentWithNoCharge, { input: { appointmentId, ...input } })
          .toPromise()
      }
      onEnded={onEnded ?? (() => closeDrawer())}
    >
      {(situation) => (
        <>
          <CancellationReasonField />
          {customer && <CancellationNotificationField {...situation} />}
          {situation.futureBookingsCount > 0 && (
            <CancelFutureBookingsField futureBookingsCount={situation.futureBookingsCount} />
          )}
          {situation.companionsCount > 0 && (
            <CancelCompanionsField companionsCount={situation.companionsCount} />
          )}
        </>
      )}
    </EndingModal>
  );
}
