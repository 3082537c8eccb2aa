/*
 * Ends an appointment, as a cancellation or a no-show, with or without charging a fee. EndingModal
 * opens the enforcement and shows a waiting view until its facts are there and no payment is
 * running, then EndingForm takes over. On submit the form either charges and waits for the outcome
 * of the payment, or ends the appointment without a charge. Both ways then share the same steps:
 * catch up with the change, show the toast, call onEnded. A failure stays in the form, which can
 * be sent again.
 */
import type { ReactNode } from 'react';
import type { CombinedError } from 'urql';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import type { AppointmentModalProps } from '#src/appointments/actions/AppointmentModalProps.ts';
import { FormModal } from '#src/appointments/actions/FormModal.tsx';
import { NoPermissions } from '#src/appointments/actions/NoPermissionsModal.tsx';
import { describeVisit } from '#src/appointments/data/describeVisit.ts';
import {
  useAppliedAppointmentProtection,
  usePrepaymentType,
} from '#src/appointments/protection/appliedProtection.ts';
import { ClientPolicy } from '#src/appointments/protection/ClientPolicy.tsx';
import { paidDraftIn } from '#src/appointments/shared/paidDraft.ts';
import { afterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import { __ } from '#src/appointments/texts.ts';
import { orderDrawerUrl } from '#src/checkout/paths.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useIsMountedRef } from '#src/core/hooks/useIsMountedRef.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { addAmounts } from '#src/localisation/money/money.ts';
import { toNumberOrZero, useFormatAmount } from '#src/payment-processing/shared/feeValues.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { awaitFee, hasAnyStatus, RUNNING_STATUSES } from './awaitFee.ts';
import { chargeForAppointmentProtectionEnforcement } from './ending.graphql.ts';
import { describeEndingError } from './endingErrors.ts';
import type { EndingValues, NotificationFacts } from './endingFields.tsx';
import { EndingWaiting } from './EndingWaiting.tsx';
import {
  type EndingFacts,
  type FeeType,
  getChargeButtonState,
  type OpenedEnforcement,
  useEnforcement,
  useOpenEnforcement,
} from './enforcement.ts';
import { FeeFields } from './FeeFields.tsx';

const Fields = FormBinding.of<EndingValues>();

export type Situation = EndingFacts & NotificationFacts & { prepaymentType?: string };

/**
 * The names of the form's switches are translated into those of the input here, for both ways of
 * ending. If no reason was chosen, null is sent.
 */
const toEndingInput = (values: EndingValues) => ({
  sendNotification: values.sendNotificationEnabled,
  cancelFutureBookings: values.cancelFutureBookingsEnabled,
  cancelCompanions: values.cancelCompanionsEnabled,
  cancellationReasonId: values.cancellationReason || null,
});

/** For a dialog that is one of several in a row. */
export interface InTurnProps {
  /** Shown below the title, before whose appointment it is. */
  headerSuffix?: string;
  /**
   * Called after the appointment has ended. If it returns a promise, submit waits for it.
   */
  onEnded?: () => unknown;
}

/** The differences between canceling and a no-show. */
interface EndingProps extends Omit<AppointmentModalProps, 'match'>, InTurnProps {
  feeType: FeeType;
  /**
   * The switch that decides between charging and waiving. It has to fit feeType, since the
   * enforcement is opened for the one and the form goes by the other.
   */
  feeField: 'cancellationFeeEnabled' | 'noShowFeeEnabled';
  texts: Record<'title' | 'chargeFee' | 'done', string>;
  skeleton: ReactNode;
  describe: (situation: Situation) => ReactNode;
  /**
   * Has to resolve with the error instead of rejecting, because waive reads the failure from the
   * answer.
   */
  endWithoutCharge: (input: ReturnType<typeof toEndingInput>) => PromiseLike<{ error?: CombinedError }>;
  onEnded: () => unknown;
  children: (situation: Situation) => ReactNode;
}

/**
 * Missing parts are filtered out, so that no separator stands alone.
 */
const describeHead = ({ headerSuffix, appointment }: Pick<EndingProps, 'headerSuffix' | 'appointment'>) =>
  [headerSuffix, describeVisit(appointment)].filter(Boolean).join(DotCharacter);

export function EndingModal(props: EndingProps) {
  const { appointment, feeType, texts, skeleton, closeModal } = props;
  const { canBookAppointments } = usePermissions();
  const { opened, facts, error, retry } = useOpenEnforcement(appointment.appointmentId, feeType);
  // While an earlier payment is running, the form stays closed, so that no second charge can be
  // started from it.
  const isCharging =
    opened && hasAnyStatus(opened.appointmentProtectionEnforcement.payments, RUNNING_STATUSES);

  // Stands below the hooks, which have to run in the same order in every drawing.
  if (!canBookAppointments) return <NoPermissions closeModal={closeModal} />;
  if (opened && facts && !isCharging) return <EndingForm {...props} opened={opened} facts={facts} />;
  // A running payment is named even if there is an error as well.
  const failure = isCharging
    ? __('A fee is being charged for this appointment. Please try again in a moment.')
    : error && describeEndingError(error);
  const draftId = paidDraftIn(error);
  return (
    <EndingWaiting
      title={texts.title}
      description={describeHead(props)}
      failure={failure}
      nextStep={
        draftId && (
          <Button onAction={() => redirectTo(orderDrawerUrl(draftId))}>{__('Open draft sale')}</Button>
        )
      }
      onRetry={retry}
      onClose={closeModal}
    >
      {skeleton}
    </EndingWaiting>
  );
}

/**
 * Mounted only with the enforcement and the facts at hand, so the initial values can be taken from
 * them directly. The props that aren't picked out here remain in steps.
 */
function EndingForm({
  appointment,
  opened,
  facts,
  feeField,
  texts,
  ...steps
}: EndingProps & { opened: OpenedEnforcement; facts: EndingFacts }) {
  const { appointmentId, location } = appointment;
  const { canCheckoutSales, canRefundSales } = usePermissions();
  const enforcement = useEnforcement(opened);
  const protection = useAppliedAppointmentProtection({ appointmentId }).appliedAppointmentProtection;
  const prepaymentType = usePrepaymentType(protection, opened.deposits);
  // Nothing is looked up here after a lost answer, because charge asks awaitFee for the outcome
  // itself.
  const withKey = useIdempotencyKey<object>(() => false);
  const isMounted = useIsMountedRef();
  const format = useFormatAmount();

  const {
    id: enforcementId,
    revision,
    agreedAmount,
    feeAmount,
  } = enforcement.appointmentProtectionEnforcement;
  // Goes by the agreed fee, not by what is left to pay, so the switch is also offered if a deposit
  // covers the whole fee.
  const hasFee = toNumberOrZero(agreedAmount) > 0;
  const activeDepositAmount = Number(
    addAmounts(...opened.deposits.map(({ collectedAmount }) => collectedAmount)),
  );

  // Deposits that have to be given back by hand. If all of them are of this kind and the fee is
  // off, the sentence from describe is left out, since the warning says the opposite. If it is one
  // of two, both texts are shown.
  const handedBack = opened.deposits.filter(({ isHandedBack }) => isHandedBack);
  /** Returns the error, if any. Whatever the answer says, the order shows whether money was taken. */
  async function charge(values: EndingValues) {
    // The revision and the amount are those of the drawing in which the person pressed the button.
    const input = { enforcementId, revision, leftToPay: enforcement.leftToPay, ...toEndingInput(values) };
    const { error } = await withKey(input, (idempotencyKey) =>
      mainGraphqlClient
        .mutation(chargeForAppointmentProtectionEnforcement, { input: { ...input, idempotencyKey } })
        .toPromise(),
    );
    const outcome = await awaitFee(enforcementId, () => isMounted.current);
    // A paid fee counts as success even if the mutation answered with an error. That error is used
    // only for the text further down.
    if (outcome === 'paid') return undefined;
    if (outcome === 'unknown')
      return __('We don’t know yet whether the fee was paid. Try again: the client won’t be charged twice.');
    // Reached only if the outcome is neither paid nor unknown. After an unknown outcome the
    // function has already returned and leaves the enforcement as it is.
    enforcement.sendAgain();
    return error
      ? describeEndingError(error)
      : __('The card was declined. Nothing was charged, and the appointment hasn’t changed.');
  }

  async function waive(values: EndingValues) {
    const { error } = await steps.endWithoutCharge(toEndingInput(values));
    return error && describeEndingError(error);
  }

  async function submit(values: EndingValues, { setErrors }: FormHelpers<EndingValues>) {
    // Both ways give a text if they failed and undefined if they succeeded, so the steps below
    // needn't know which one was taken.
    const failure = await (values[feeField] ? charge(values) : waive(values));
    if (failure) return setErrors({ _error: failure });
    // Awaited before onEnded, which may close the drawer or go on to the next dialog.
    await afterAppointmentChange(appointmentId);
    toastService.addSuccessToast(texts.done);
    // The toast also appears if the dialog has been closed in the meantime. onEnded is skipped
    // then, so that it doesn't act on whatever the person has opened since.
    if (isMounted.current) await steps.onEnded();
  }

  // The computed key has to follow the two fixed ones, or false would overwrite it. For a no-show
  // with a fee, noShowFeeEnabled starts as true and cancellationFeeEnabled stays false. Without
  // the right to check out sales the fee starts switched off, and the disabled switch keeps it so.
  const initialValues: EndingValues = {
    cancellationFeeEnabled: false,
    noShowFeeEnabled: false,
    [feeField]: hasFee && Boolean(canCheckoutSales),
    customFeeAmount: feeAmount,
    sendNotificationEnabled: facts.clientNotificationEnabled,
    cancelFutureBookingsEnabled: false,
    cancelCompanionsEnabled: facts.companionsCount > 0,
    cancellationReason: '',
  };
  return (
    <FormBinding initialValues={initialValues} onSubmit={submit}>
      {({ values, isSubmitting }) => {
        const isFeeApplicable = values[feeField];
        // isFeeApplicable follows the switch, so the sentence about the money and the fields from
        // the caller change as soon as it is turned.
        const situation = { ...facts, isFeeApplicable, activeDepositAmount, prepaymentType };
        // With an agreed fee of 50 and a deposit of 50, nothing is left to pay. The switch can be
        // on, yet the button keeps the plain title, and no waiting text appears.
        const isCharged = isFeeApplicable && toNumberOrZero(enforcement.leftToPay) > 0;
        const footer = (
          // Deposits are already subtracted from what is left to pay.
          <FormSubmitButton
            variant="destructive"
            isDisabled={isFeeApplicable && getChargeButtonState(enforcement, true).isDisabled}
          >
            {isCharged ? __('Charge %{amount}', { amount: format(enforcement.leftToPay) }) : texts.title}
          </FormSubmitButton>
        );
        // The appointment was picked out of the props above, so it is put back for the heading,
        // while headerSuffix is still in steps.
        return (
          <FormModal
            title={texts.title}
            description={describeHead({ ...steps, appointment })}
            onClose={steps.closeModal}
            footer={footer}
          >
            {(isFeeApplicable || handedBack.length < opened.deposits.length || !handedBack.length) &&
              steps.describe(situation)}
            {handedBack.length > 0 && !isFeeApplicable && (
              <Callout
                variant="warning"
                title={__('%{amount} won’t be refunded automatically', {
                  amount: format(addAmounts(...handedBack.map(({ collectedAmount }) => collectedAmount))),
                })}
                description={
                  canRefundSales
                    ? __(
                        'It was paid in cash or outside Quorvel. Give it back, then record the refund in the appointment.',
                      )
                    : __('It was paid in cash or outside Quorvel. Ask someone with permission to refund it.')
                }
              />
            )}
            {opened.deposits.some(({ isReturnedInCash }) => isReturnedInCash) && !isFeeApplicable && (
              <Callout
                variant="warning"
                description={__(
                  'The gift card or voucher that paid for this can’t be used anymore. Refund that money in cash afterward.',
                )}
              />
            )}
            {protection?.status === 'CONFIRMED' && (
              <Callout
                hasIcon={false}
                title={__('What the client agreed to')}
                description={<ClientPolicy protection={protection} locationName={location.name} />}
              />
            )}
            {hasFee && (
              <Fields.SwitchField
                name={feeField}
                label={texts.chargeFee}
                description={canCheckoutSales ? undefined : __('You don’t have permission to charge fees.')}
                isDisabled={isSubmitting || !canCheckoutSales}
              />
            )}
            {isFeeApplicable && <FeeFields enforcement={enforcement} />}
            {steps.children(situation)}
            {isCharged && isSubmitting && (
              <Text as="output" color="neutralFaded">
                {__('Waiting for the payment…')}
              </Text>
            )}
          </FormModal>
        );
      }}
    </FormBinding>
  );
}
