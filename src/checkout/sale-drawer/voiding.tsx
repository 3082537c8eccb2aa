/*
 * Voids a sale or a refund: checks with the server, asks the person, sends the deletion and
 * reports the result. `useVoidSale` ties this together: `checkVoidance` must succeed before `ask`
 * fetches the amounts and opens the dialog, and confirming calls `deleteSale`. If the server
 * answers that the money has changed, `ask` runs again with fresh amounts. Refusal codes from both
 * the check and the deletion are turned into text through one message table.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { moneyDetails } from '#src/checkout/shared/moneyDetails.tsx';
import { NotifyOfMistake } from '#src/checkout/shared/NotifyOfMistake.tsx';
import { __ } from '#src/checkout/texts.ts';
import type { VoidanceWarningType, VoidCheckCode } from '#src/checkout/wire.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { saleVoidingQuery } from '#src/core/graphql/types.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import type { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { store } from '#src/core/store/store.ts';
import { createPriceFormatter } from '#src/localisation/money/formatPrice.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { pointOfSalesApi } from './pointOfSalesApi.ts';
import { saleVoiding } from './sale.graphql.ts';
import { saleOrmActions, saleSelectors } from './saleSelectors.ts';
import { type DrawerSale, useAfterSaleChange } from './useSale.ts';

type Voiding = NonNullable<saleVoidingQuery['sale']>['voiding'];

/**
 * The messages are functions so that each is translated when it is shown, not when the module
 * loads.
 */
const VOID_CHECK_ERROR_MESSAGES: Record<VoidCheckCode | 'default', () => string> = {
  'already-voided': () => __('This sale has already been voided.'),
  'has-refunds': () => __('This sale can’t be voided because it has been refunded.'),
  'card-payment': () => __('A sale that was paid by card can’t be voided. Refund it instead.'),
  'fiscal-lock': () => __('Tax rules don’t allow voiding this sale. Refund it instead.'),
  'prepaid-used': () =>
    __('This sale can’t be voided because its gift card, voucher, membership or package has been used.'),
  'sold-again': () => __('This refund can’t be voided because the returned items have been sold again.'),
  reopened: () => __('This refund can’t be voided because its appointment has been reopened.'),
  'money-changed': () =>
    __('What the client gets back has changed. Check the new amounts, then confirm again.'),
  default: () => __('We couldn’t check whether this sale can be voided. Please try again.'),
};

/**
 * Reads the code of the first error in the response. Failures without a response body, such as a
 * lost connection, give undefined.
 */
function codeOf(error: unknown) {
  const body = (error as ApiRequestError).response?.body as
    | { errors?: { code?: VoidCheckCode }[] }
    | undefined;
  return body?.errors?.[0]?.code;
}

/** Why the server refuses to void it. */
const refusalOf = (error: unknown) => VOID_CHECK_ERROR_MESSAGES[codeOf(error) ?? 'default']?.();

const FINISHED_MONTH: VoidanceWarningType = 'finished_month';

/** What to know before a sale of a month that is over is voided. */
function warningFor({ id, originalSaleId }: DrawerSale) {
  // The state is read directly at the moment the question is built, because this runs after
  // awaited requests and not during rendering.
  const state = store.getState();
  // The type may be absent from the grouped warnings, hence the fallback. Just the first warning
  // is used, so one month is named.
  const [finished] = saleSelectors.getSaleVoidanceWarnings(state, id)[FINISHED_MONTH] ?? [];
  if (!finished) return [];
  const day = providerSelectors.providerMoment(state)(finished.date);
  const month = formatDate(day, { format: 'monthYearDate' });
  // A sale with an original is itself a refund or exchange, so the advice to refund it instead is
  // left out.
  const description = originalSaleId
    ? __('This will change your reports and accounts for %{month}.', { month })
    : __(
        'This will change your reports and accounts for %{month}. To avoid that, refund the sale today instead.',
        { month },
      );
  return [{ description }];
}

/**
 * `checkVoidance` resolves when voiding is allowed. Otherwise it shows the reason and rejects, so
 * callers can stop without showing a second error.
 */
export function useCheckSaleVoidance(saleId: string) {
  const [isLoading, setIsLoading] = useState(false);
  async function checkVoidance() {
    setIsLoading(true);
    try {
      await pointOfSalesApi.readSaleCheckVoidance(saleId);
    } catch (error) {
      // A code missing from the table gives no text, and the default message takes over.
      toastService.addErrorToast(refusalOf(error) ?? VOID_CHECK_ERROR_MESSAGES.default());
      throw error;
    } finally {
      setIsLoading(false);
    }
  }
  return { checkVoidance, isLoading };
}

/**
 * What the person settled in the dialog, plus what to do if the amounts are out of date by then.
 */
interface Answers {
  notifyClients?: boolean;
  /** What the question has named. */
  seenMoves?: readonly string[];
  /** Asks again. Without it, the person is only told. */
  onMoneyChanged?: () => unknown;
}

/** `deleteSale` never rejects: it shows an error if it fails, and resolves with whether the sale was voided. */
export function useDeleteSale(saleId?: string) {
  const [state, setState] = useState({ isLoading: false, isSuccess: null as boolean | null });
  async function deleteSale(id = saleId, { notifyClients = false, seenMoves, onMoneyChanged }: Answers = {}) {
    setState({ isLoading: true, isSuccess: null });
    let refusal: string | undefined;
    let asksAgain = false;
    // Both outcomes of the request are mapped to a boolean, which keeps `deleteSale` from
    // rejecting when the request fails. Without an id no request is sent and the result is false.
    const isSuccess = id
      ? await pointOfSalesApi.deleteSale(id, { notifyClients, seenMoves: seenMoves?.join() }).then(
          () => true,
          (error) => {
            // It may have been refunded since the check.
            if ((error as ApiRequestError).response?.status === 422) refusal = refusalOf(error);
            // Asking again needs both the server's code and a caller that passed a handler.
            // Otherwise the refusal is shown as a toast.
            asksAgain = Boolean(onMoneyChanged) && codeOf(error) === 'money-changed';
            return false;
          },
        )
      : false;
    // Loading ends before a repeated question is opened, so the hook is not left busy while the
    // person reads it.
    setState({ isLoading: false, isSuccess });
    if (isSuccess) saleOrmActions.postDeleteSale(id!);
    else if (asksAgain) await onMoneyChanged!();
    else toastService.addErrorToast(refusal);
    return isSuccess;
  }
  return { deleteSale, ...state };
}

/** What the client gets back, and what happens with the deposit that paid for the sale, in whole or in part. */
function describeMoney(
  { returnedDeposit, refundedDeposit, cash, goesBackOnto }: Voiding,
  currencyCode?: string | null,
) {
  const formatPrice = createPriceFormatter(currencyCode);
  const money = (price: string) => formatPrice({ price });
  // Lists payment methods first, then the refunded deposit, then the kept one. Cash is not in this
  // list, as it becomes a note below.
  const amounts: [label: string, amount: string][] = goesBackOnto.map(({ amount, method }) => [
    __('Refund to %{method}', { method }),
    money(amount),
  ]);
  if (refundedDeposit) amounts.push([__('Refund of the deposit'), money(refundedDeposit)]);
  if (returnedDeposit) amounts.push([__('Deposit kept for the appointment'), money(returnedDeposit)]);
  // A deposit that is kept for the appointment doesn't count as a refund. With only a kept deposit
  // of 20, `amounts` has one row and `isNothingRefunded` is still true.
  return {
    isNothingRefunded: !cash && !refundedDeposit && !goesBackOnto.length,
    amounts,
    notes: cash
      ? [
          {
            title: __('Give the client %{amount} in cash', { amount: money(cash) }),
            description: __('What had paid for this sale can’t be used any more.'),
          },
        ]
      : [],
  };
}

/** Checks with the server whether the sale can be voided, then asks the person. */
export function useVoidSale(sale: DrawerSale) {
  const { checkVoidance, isLoading } = useCheckSaleVoidance(sale.id);
  const { deleteSale } = useDeleteSale(sale.id);
  const afterChange = useAfterSaleChange(sale);
  const currencyCode = useSelector(providerSelectors.getProvider)?.currencyCode;
  const isRefund = Boolean(sale.originalSaleId);

  // Queries the amounts each time it runs, so a repeated question shows the current ones.
  // `hasChanged` adds the line saying that they differ from before.
  async function ask(hasChanged = false) {
    const { data, error } = await queryAnew(saleVoiding, { id: sale.id });
    const voiding = data?.sale?.voiding;
    // Without voiding details no dialog opens, since the person could not be told what the void
    // would do.
    if (!voiding) return reportAndToastError(error, VOID_CHECK_ERROR_MESSAGES.default());
    const clients = voiding.toldClients.join(comma());
    // Starts as true when there are clients to tell. The switch in the dialog changes this
    // variable, and `onConfirm` reads its latest value.
    let notifyClients = voiding.toldClients.length > 0;
    const { isNothingRefunded, amounts, notes } = describeMoney(voiding, currencyCode);
    // The dialog is not awaited, so `ask` resolves once it has been opened, not once it has been
    // answered. A `deleteSale` that asks again can therefore finish while the new question is
    // still open.
    void confirm({
      title: isRefund ? __('Void this refund?') : __('Void this sale?'),
      content: isRefund
        ? __(
            'The sale will count as paid again, and its returned products will be taken out of stock. No money will change hands. This can’t be undone.',
          )
        : [
            __('The sale will no longer count in your reports, and its products will go back into stock.'),
            ...(isNothingRefunded ? [__('Nothing will be refunded.')] : []),
            __('This can’t be undone.'),
          ].join(' '),
      details: moneyDetails({
        change: hasChanged ? VOID_CHECK_ERROR_MESSAGES['money-changed']() : undefined,
        amounts: isRefund ? [] : amounts,
        notes: [...warningFor(sale), ...(isRefund ? [] : notes)],
        children: clients && (
          <NotifyOfMistake name={clients} onChange={(isWanted) => void (notifyClients = isWanted)} />
        ),
      }),
      ctaLabel: isRefund ? __('Void refund') : __('Void sale'),
      variant: 'destructive',
      async onConfirm() {
        // Sends along the moves this very question was built from, so the server can compare them
        // with the current ones and answer `money-changed`.
        const isVoided = await deleteSale(sale.id, {
          notifyClients,
          seenMoves: voiding.moves,
          onMoneyChanged: () => ask(true),
        });
        if (isVoided) toastService.addSuccessToast(isRefund ? __('Refund voided') : __('Sale voided'));
        // The sale may have been voided although no answer came.
        afterChange();
      },
    });
  }
  // A click during a running check does nothing. The empty handler swallows the rejection of
  // `checkVoidance`, which has already shown its error. It does not cover failures inside `ask`.
  return () =>
    isLoading ||
    checkVoidance().then(
      () => ask(),
      () => {},
    );
}
