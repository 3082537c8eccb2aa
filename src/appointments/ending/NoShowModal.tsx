/*
 * Builds the no-show dialog by giving EndingModal the texts, placeholders, fee type and mutation
 * that belong to a no-show. EndingModal hands a situation to the render functions, which pass it
 * on to the fee description and the notification field. The new client fee is read on its own,
 * apart from that situation, and only when its note is rendered.
 */
import type { AppointmentModalProps } from '#src/appointments/actions/AppointmentModalProps.ts';
import { __ } from '#src/appointments/texts.ts';
import { partnersRestActions } from '#src/core/entities/providerApi.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { toNumberOrZero, useFormatAmount } from '#src/payment-processing/shared/feeValues.ts';
import { noShowAppointmentWithNoCharge } from './ending.graphql.ts';
import { NO_SHOW_FORM_FIELDS, NoShowFeeDescription, NoShowNotificationField } from './endingFields.tsx';
import { EndingModal, type InTurnProps } from './EndingModal.tsx';
import { NoShowModalSkeleton } from './EndingWaiting.tsx';

/** The platform's fee for a client who found the business through it. If it can't be loaded, it is left out. */
function useNewClientFee(id: string) {
  const { data: newClientFee, isLoading } = useNewestRead(id, async () => {
    const { body } = await partnersRestActions.readMarketplaceCustomerFeeValue(id);
    // The note hides on 0 just as it does on undefined, so it never names a fee of zero.
    return toNumberOrZero(body.data.attributes.calculatedFeeValue);
  });
  return { newClientFee, isLoading };
}

/**
 * As a component of its own it requests the fee only when rendered, which is for an online booking
 * with a customer. Calling the hook in NoShowModal would request it for every no-show dialog.
 */
function NewClientFeeNote({ customerId }: { customerId: string }) {
  const { newClientFee } = useNewClientFee(customerId);
  const format = useFormatAmount();
  if (!newClientFee) return null;
  return (
    <Text font="body-xs-regular" color="neutralFaded">
      {__('You’ll only pay the %{amount} new client fee after this client’s first visit.', {
        amount: format(newClientFee),
      })}
    </Text>
  );
}

export default function NoShowModal({
  appointment,
  closeModal,
  headerSuffix,
  onEnded,
}: AppointmentModalProps & InTurnProps) {
  // Without a customer there is nobody to notify, so a plain sentence replaces the fields. If the
  // caller gives no onEnded, closeModal takes its place.
  const { appointmentId, customer } = appointment;
  return (
    <EndingModal
      appointment={appointment}
      closeModal={closeModal}
      headerSuffix={headerSuffix}
      feeType="NO_SHOW"
      feeField={NO_SHOW_FORM_FIELDS.noShowFeeEnabled}
      texts={{
        title: __('Mark as no-show'),
        chargeFee: __('Charge no-show fee'),
        done: __('Marked as no-show'),
      }}
      skeleton={<NoShowModalSkeleton />}
      describe={(situation) => <NoShowFeeDescription {...situation} />}
      endWithoutCharge={({ sendNotification }) =>
        mainGraphqlClient
          .mutation(noShowAppointmentWithNoCharge, { input: { appointmentId, sendNotification } })
          .toPromise()
      }
      onEnded={onEnded ?? closeModal}
    >
      {(situation) =>
        customer ? (
          <>
            <NoShowNotificationField {...situation} />
            {situation.bookedOnline && <NewClientFeeNote customerId={customer.id} />}
          </>
        ) : (
          <Text>{__('This time will become available again. You can undo the no-show later.')}</Text>
        )
      }
    </EndingModal>
  );
}
