/*
 * Asks the user to confirm a refund of an appointment's active deposits, then carries it out. The
 * deposits are read anew when the modal opens, and the active ones are frozen in state, so the
 * list on screen and the ids sent stay the same across retries. Until that list and the draft
 * sale's payments are both there, a waiting view takes the place of the confirmation. Confirming
 * cancels the draft sale first, then sends the refund under an idempotency key, then reports the
 * change to the appointment; the modal closes only after an answer without an error.
 */
import { useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import type { AppointmentModalProps } from '#src/appointments/actions/AppointmentModalProps.ts';
import { modalFields } from '#src/appointments/actions/FormModal.tsx';
import { NoPermissions } from '#src/appointments/actions/NoPermissionsModal.tsx';
import { EndingWaiting } from '#src/appointments/ending/EndingWaiting.tsx';
import { afterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import { __ } from '#src/appointments/texts.ts';
import { deposits_refundDeposits } from '#src/checkout/shared/deposits.graphql.ts';
import { DraftRefunds, useDraftPayments } from '#src/checkout/shared/DraftRefunds.tsx';
import { useCancelDraftOrder } from '#src/checkout/shared/useCancelDraftOrder.tsx';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { usePaymentInstrumentDisplay } from '#src/settings/shared/usePaymentInstrumentDisplay.tsx';
import {
  type AppointmentDeposit,
  isActiveDeposit,
  useAppliedAppointmentProtection,
  useAppointmentDeposits,
  usePrepaymentType,
} from './appliedProtection.ts';

function DepositRow({ collectedAmount, currencyCode, payment, paymentInstrument }: AppointmentDeposit) {
  // The hook has to run on each render, so a deposit without an instrument passes an empty object
  // instead of skipping the call.
  const { displayIcon, displayHint } = usePaymentInstrumentDisplay(paymentInstrument ?? {});
  return (
    <Flex gap="150" alignItems="center">
      {paymentInstrument && displayIcon}
      <Text css={{ flex: 1 }}>{displayHint || payment?.description}</Text>
      <Price font="body-s-semibold" price={collectedAmount} currencyCode={currencyCode} />
    </Flex>
  );
}

export default function RefundUpfrontPaymentsModal({ appointment, closeModal }: AppointmentModalProps) {
  const { appointmentId, salesOrderId, saleId } = appointment;
  const { canRefundSales } = usePermissions();
  // A cached answer can be up to a minute old and could still list a deposit that has been
  // refunded since.
  const { deposits, error, loading, retry } = useAppointmentDeposits({ appointmentId, skipCache: true });
  const protection = useAppliedAppointmentProtection({ appointmentId }).appliedAppointmentProtection;
  // The type is undefined until protection and deposits have loaded, and the texts then speak of a
  // deposit.
  const isPrepayment = usePrepaymentType(protection, deposits) === 'prepayment';
  const { cancelOrder } = useCancelDraftOrder();
  const withKey = useIdempotencyKey<string[]>(() => false);
  // The same deposits stay in the list, so that a retry after a lost answer asks for the same ones.
  const [offered, setOffered] = useState<AppointmentDeposit[]>();
  // State is set during render, so the guard on offered is what ends the loop. An empty array is
  // truthy, so a list with nothing active also counts as settled.
  if (!offered && !loading && !error) setOffered(deposits.filter(isActiveDeposit));

  // Once the appointment has a sale, its order is no longer treated as a draft: nothing is
  // announced as canceled and null goes to cancelOrder.
  const draftId = saleId ? null : salesOrderId;
  const draft = useDraftPayments(draftId);
  const title = isPrepayment ? __('Refund prepayment') : __('Refund deposit');

  async function refund(depositIds: string[]) {
    // A falsy result ends the attempt before any refund is requested, and the modal stays open.
    if (!(await cancelOrder(draftId))) return;
    const result = await withKey(depositIds, (idempotencyKey) =>
      mainGraphqlClient
        .mutation(deposits_refundDeposits, { input: { depositIds, idempotencyKey } })
        .toPromise(),
    );
    // This comes before the error check because a failed answer doesn't prove that no money moved;
    // the appointment may have changed either way.
    await afterAppointmentChange(appointmentId);
    if (result.error) {
      toastService.addErrorToast(__('The refund couldn’t be confirmed. Please try again.'));
      return;
    }
    toastService.addSuccessToast(isPrepayment ? __('Prepayment refunded') : __('Deposit refunded'));
    closeModal();
  }

  // The permission check stands below all the hooks, since returning earlier would change the
  // number of hooks between renders.
  if (!canRefundSales) return <NoPermissions closeModal={closeModal} />;
  if (!offered?.length || !draft.payments) {
    const failure = (error ?? draft.error) ? __('Something went wrong. Please try again.') : undefined;
    // If both reads failed, the first press repeats the deposits and a later one the draft.
    const readAgain = () => (error ? retry() : draft.retry());
    return (
      <EndingWaiting title={title} failure={failure} onRetry={readAgain} onClose={closeModal}>
        {offered && !offered.length ? (
          <Text>{__('There’s nothing left to refund.')}</Text>
        ) : (
          <Skeleton height={72} />
        )}
      </EndingWaiting>
    );
  }
  // With three deposits, one of them returned in cash, both sentences show. With none in cash only
  // the second does, and with all three only the first.
  const inCash = offered.filter(({ isReturnedInCash }) => isReturnedInCash);
  return (
    <ConfirmationModal
      isOpen
      qaType="refund-upfront-payments-modal"
      title={title}
      description={
        <>
          {inCash.length > 0 &&
            __('The gift card or voucher can’t be used anymore, so give the client that money in cash.')}{' '}
          {inCash.length < offered.length && __('The money will be refunded to the original payment method.')}
        </>
      }
      confirmButtonText={__('Refund')}
      confirmButtonVariant="destructive"
      onConfirm={() => refund(offered.map(({ id }) => id))}
      onClose={() => closeModal()}
    >
      <div className={modalFields}>
        {offered.map((deposit) => (
          <DepositRow key={deposit.id} {...deposit} />
        ))}
        {draftId && (
          <Callout
            variant="warning"
            description={
              <>
                {__('This appointment’s draft sale will be canceled first.')}{' '}
                <DraftRefunds payments={draft.payments} />
              </>
            }
          />
        )}
      </div>
    </ConfirmationModal>
  );
}
