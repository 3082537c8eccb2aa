// The way back from a no-show that was a mistake, and from a refund of a visit that is still to come.
import { changeBookingStatus } from '#src/appointments/actions/changeBookingStatus.ts';
import { describeVisit } from '#src/appointments/data/describeVisit.ts';
import { afterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import { __ } from '#src/appointments/texts.ts';
import { invoiceUrlBuilder } from '#src/checkout/paths.ts';
import { NotifyOfMistake } from '#src/checkout/shared/NotifyOfMistake.tsx';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { appointmentReopeningQuery } from '#src/core/graphql/types.ts';
import { reportAndToastError, withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { createPriceFormatter } from '#src/localisation/money/formatPrice.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { appointmentReopening } from './ending.graphql.ts';

const details = css({ display: 'grid', gap: '200' });

/** After a refund. Those who refund a sale may not be allowed to change its appointment. */
export const offerToReopen = async (id: string) =>
  ask((await queryAnew(appointmentReopening, { id })).data?.appointment);

/**
 * Acts on a fresh query, not on what the menu last showed. A failed load is reported here, while
 * offerToReopen stays silent in that case because ask returns at once without an appointment. An
 * answer without an appointment, or without its reopening, only leads to a refresh.
 */
export async function askToReopen(id: string) {
  const { data, error } = await queryAnew(appointmentReopening, { id });
  if (!data) reportAndToastError(error, __('The appointment couldn’t be loaded.'), { area: 'appointments' });
  else if (data.appointment?.reopening) ask(data.appointment);
  // Another desk was faster.
  else await afterAppointmentChange(id);
}

/**
 * The confirm button only leads to the sale. The no-show itself stays as it is, so the user has to
 * ask for the undo again once the fee is refunded.
 */
const leadToFee = (saleId: string) =>
  void confirm({
    title: __('Undo no-show?'),
    content: __('Refund the no-show fee before you undo the no-show.'),
    ctaLabel: __('Open sale'),
    onConfirm: () => redirectTo(invoiceUrlBuilder(saleId)),
  });

const askForRefundOfFee = () =>
  toastService.addErrorToast(
    __(
      'The no-show fee has to be refunded before the no-show can be undone. Ask someone who can refund sales.',
    ),
  );

/** Says what happens with the visit and its deposit, and asks whether to tell the client. */
function ask(appointment: appointmentReopeningQuery['appointment'] | undefined) {
  // Callers may pass a failed or empty answer straight in; without reopening no dialog opens.
  if (!appointment?.reopening) return;
  const { isFeeCharged, feeSaleId, returnedDeposit, toldClient } = appointment.reopening;
  // A charged fee ends the function before the reopening dialog is built. With a feeSaleId the
  // user is led to that sale; without one there is nothing to open, so only a toast explains what
  // has to happen first.
  if (isFeeCharged) return feeSaleId ? leadToFee(feeSaleId) : askForRefundOfFee();

  const isNoShow = appointment.status === BOOKING_STATUS.NO_SHOW;
  const money = createPriceFormatter(appointment.pricing?.currencyCode);
  // For a no-show without a returned deposit this holds no text, so the dialog shows just the
  // visit and, where it applies, the choice about the client.
  const consequence = isNoShow
    ? returnedDeposit &&
      __(
        'The no-show fee will be voided, and the deposit of %{amount} will count toward the appointment again.',
        {
          amount: money({ price: returnedDeposit }),
        },
      )
    : __(
        'If the visit hasn’t happened yet, reopen the appointment so you can reschedule it or check out later.',
      );
  // A plain variable is enough, because nothing has to be drawn again when it changes:
  // NotifyOfMistake writes it and reopen reads it on confirming. It starts as true when toldClient
  // is set. Without toldClient, undefined is sent instead of a choice that the user was never
  // shown.
  let shouldNotify = Boolean(toldClient);
  // The refresh hangs on finally, so it also runs when the status change fails, and the outcome is
  // reported only after it has settled.
  const reopen = () =>
    withOutcome(
      changeBookingStatus(
        appointment.primaryBookingId,
        BOOKING_STATUS.CONFIRMED,
        undefined,
        toldClient ? shouldNotify : undefined,
      ).finally(() => afterAppointmentChange(appointment.id)),
      {
        done: isNoShow ? __('No-show undone') : __('Appointment reopened'),
        failed: __('The status couldn’t be changed. Please try again.'),
      },
    );
  void confirm({
    title: isNoShow ? __('Undo no-show?') : __('Reopen appointment?'),
    content: describeVisit(appointment),
    details: (
      <div className={details}>
        {consequence}
        {toldClient && (
          <NotifyOfMistake name={toldClient} onChange={(isWanted) => void (shouldNotify = isWanted)} />
        )}
      </div>
    ),
    ctaLabel: isNoShow ? __('Undo no-show') : __('Reopen'),
    onConfirm: reopen,
  });
}
