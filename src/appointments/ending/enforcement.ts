// While the dialog is open, its fee is an order on the server. This file keeps the two in step.
import { useEffect, useEffectEvent, useState } from 'react';
import type { CombinedError } from 'urql';
import { toNumberOrZero } from '#src/payment-processing/shared/feeValues.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type {
  appointmentEndingQuery,
  EnforcedFeeFragment,
  initializeAppointmentProtectionEnforcementMutation as Initialized,
  updateAppointmentProtectionEnforcementMutationVariables as UpdateVariables,
} from '#src/core/graphql/types.ts';
import {
  appointmentEnding,
  initializeAppointmentProtectionEnforcement,
  updateAppointmentProtectionEnforcement,
} from './ending.graphql.ts';

/**
 * Milliseconds without typing before an amount is sent. Typing 1, 15 and 150 in quick succession
 * sends one update, for 150.
 */
const TYPING_PAUSE = 300;

export type FeeType = 'CANCELLATION' | 'NO_SHOW';
export type OpenedEnforcement = Initialized['initializeAppointmentProtectionEnforcement'];
export type EndingFacts = NonNullable<appointmentEndingQuery['appointment']>;
export type PaymentChoice = NonNullable<UpdateVariables['input']['paymentMethod']>;

/**
 * Empty until the first attempt has ended. Facts and error can both be set, as one request may
 * succeed while the other fails.
 */
interface Opening {
  opened?: OpenedEnforcement;
  facts?: EndingFacts | null;
  error?: CombinedError;
}

export function useOpenEnforcement(appointmentId: string, feeType: FeeType) {
  const [opening, setOpening] = useState<Opening>({});
  // Both requests run at once and land in a single state update, so facts and opened come from the
  // same attempt. If both fail, the mutation's error is the one reported. A retry leaves the
  // earlier result in place until the new one arrives.
  const open = () =>
    Promise.all([
      queryAnew(appointmentEnding, { id: appointmentId }),
      mainGraphqlClient
        .mutation(initializeAppointmentProtectionEnforcement, { input: { appointmentId, feeType } })
        .toPromise(),
    ]).then(([read, begun]) =>
      setOpening({
        facts: read.data?.appointment,
        opened: begun.data?.initializeAppointmentProtectionEnforcement,
        error: begun.error ?? read.error,
      }),
    );
  // Keeps open out of the effect's dependencies. It is a new function on each render, so as a
  // dependency it would start the mutation again and again.
  const openOnce = useEffectEvent(open);
  useEffect(() => void openOnce(), [appointmentId, feeType]);
  return { ...opening, retry: open };
}

function choiceOf({ intendedTransaction: intended }: EnforcedFeeFragment): PaymentChoice | null {
  if (!intended?.paymentMethodId) return null;
  return {
    paymentMethodId: intended.paymentMethodId,
    type: intended.paymentMethodType,
    cardId: intended.instrumentId,
  };
}

/** Every change has a number. Only the answer to the last one counts, here and on the server. */
export function useEnforcement(opened: OpenedEnforcement) {
  // The state below is seeded from the first opened object only. Another enforcement needs a fresh
  // mount, or the old amount and revision stay.
  const {
    id: enforcementId,
    revision: first,
    feeAmount: firstAmount,
    agreedAmount,
  } = opened.appointmentProtectionEnforcement;
  // What the user wants, which may run ahead of the server.
  const [wanted, setWanted] = useState({
    revision: first,
    feeAmount: firstAmount,
    paymentMethod: choiceOf(opened),
    pause: 0,
  });
  // The last answer that counted. It starts at the same revision as wanted, so nothing is seen as
  // updating at first.
  const [answered, setAnswered] = useState<{
    revision: number;
    fee: EnforcedFeeFragment;
    error?: CombinedError;
  }>({ revision: first, fee: opened });
  // The revision comes last so that changes can't override it, while they may override the pause.
  // From revision 3, typing 20 gives revision 4 with a pause of 300; choosing a card then gives
  // revision 5 with no pause, still with the 20.
  const change = (changes: Partial<typeof wanted>) =>
    setWanted((last) => ({ ...last, pause: 0, ...changes, revision: last.revision + 1 }));
  // The agreed amount itself is allowed, zero isn't: with 50 agreed, 50 passes and 50.01 fails.
  const isAllowed = (amount: string) =>
    toNumberOrZero(amount) > 0 && toNumberOrZero(amount) <= Number(agreedAmount);
  // False on opening, so nothing is sent before the first change. A change to a forbidden amount
  // isn't sent either, and updatingFee then stays true until an allowed one is answered.
  const isSendable = wanted.revision > first && isAllowed(wanted.feeAmount);

  useEffect(() => {
    if (!isSendable) return undefined;
    const { revision, feeAmount, paymentMethod, pause } = wanted;
    let isLast = true;
    const timer = setTimeout(async () => {
      const input = { enforcementId, revision, feeAmount: String(Number(feeAmount)), paymentMethod };
      // A failure keeps the old fee and revision and adds the error, so updatingFee stays true. A
      // success builds a new object without the error, which clears the message.
      const { data, error } = await mainGraphqlClient
        .mutation(updateAppointmentProtectionEnforcement, { input })
        .toPromise();
      if (isLast)
        setAnswered((last) =>
          data ? { revision, fee: data.updateAppointmentProtectionEnforcement } : { ...last, error },
        );
    }, pause);
    // A newer change stops the timer of the one before. If that request has already left, isLast
    // makes its late answer be ignored.
    return () => {
      isLast = false;
      clearTimeout(timer);
    };
  }, [enforcementId, wanted, isSendable]);

  // The answered fee is spread after opened so that newer values win. The payment method comes
  // from wanted, so a tile looks selected at once.
  return {
    ...opened,
    ...answered.fee,
    paymentMethod: wanted.paymentMethod,
    updatingFee: answered.revision !== wanted.revision,
    updateError: answered.error,
    isAllowed,
    // When the field loses focus, "15" becomes "15.00". This must not disable the button that is being pressed.
    setAmount: (feeAmount: string) =>
      Number(feeAmount) !== Number(wanted.feeAmount) && change({ feeAmount, pause: TYPING_PAUSE }),
    choose: (paymentMethod: PaymentChoice) => change({ paymentMethod }),
    // Raising the revision is enough to run the effect again with the same amount and method.
    sendAgain: () => change({}),
  };
}

export type Enforcement = ReturnType<typeof useEnforcement>;

export function getChargeButtonState(
  { updatingFee, leftToPay, intendedTransaction, deposits }: Enforcement,
  excludeDeposits: boolean,
) {
  // With 30 left to pay and no intended transaction, a deposit keeps the button enabled, unless
  // excludeDeposits is true.
  const hasDeposits = !excludeDeposits && deposits.length > 0;
  return {
    isDisabled: updatingFee || (toNumberOrZero(leftToPay) > 0 && !intendedTransaction && !hasDeposits),
  };
}
