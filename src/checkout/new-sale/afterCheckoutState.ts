// The history entry tells the next drawer what to do after a checkout. The instruction is removed before it is carried
// out, so that a reload or Back doesn't repeat it.
import { useEffect, useEffectEvent, useState } from 'react';
import { PIN_SWITCHING_FLAGS } from '#src/accounts/pin-switching/pinSwitchingFlags.ts';
import { usePinSwitching } from '#src/accounts/pin-switching/usePinSwitching.ts';
import { newSaleUrl } from '#src/checkout/paths.ts';
import { __ } from '#src/checkout/texts.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { tellScreenReader } from '#src/core/notices/screenReader.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';

/**
 * What is stored in the history entry. A field left out counts as no.
 */
export interface AfterCheckout {
  shouldOpenPrintModal?: boolean;
  shouldLockTheScreen?: boolean;
}

/**
 * Called without arguments it gives the cleared state, with both requests false.
 */
export const afterCheckoutNavigationOptions = (
  shouldOpenPrintModal = false,
  shouldLockTheScreen = false,
) => ({
  userState: { shouldOpenPrintModal, shouldLockTheScreen },
  keepQueryParams: true,
});

/**
 * Reads the live history entry on each call, so a request cleared by one hook is gone for the
 * next. `Object` turns a null state into an empty object, which keeps the field access from
 * throwing.
 */
const asked = () => Object(currentHistory().location.state) as AfterCheckout;
/**
 * Clears both requests at once. A hook that needs the other one later must have read it before.
 */
const clear = () => redirectTo(currentHistory().location.pathname, afterCheckoutNavigationOptions());

interface Printing {
  saleId: string | undefined;
  print: (saleId: string) => unknown;
  isPrintReceipts: boolean;
  canPrintInvoice: boolean;
}

export function useOpenPrintModalAfterCheckout({
  saleId,
  print,
  isPrintReceipts,
  canPrintInvoice,
}: Printing) {
  // The request stays in the entry until the sale is known and both conditions hold. Once it is
  // cleared, later runs stop at the first line.
  const printOnce = useEffectEvent(() => {
    if (!saleId || !isPrintReceipts || !canPrintInvoice || !asked().shouldOpenPrintModal) return;
    clear();
    print(saleId);
  });
  useEffect(() => printOnce(), [saleId, isPrintReceipts, canPrintInvoice]);
}

export function useLockScreenAfterCheckout(isReady: boolean, willPrint: boolean) {
  // Remembered from the first render, since the entry no longer tells after printing has cleared
  // it.
  const [wasPrintAsked] = useState(() => Boolean(asked().shouldOpenPrintModal));
  const { onAfterCheckout } = usePinSwitching();
  const hasPins = useFlag(PIN_SWITCHING_FLAGS.FANTROS_PIN_SWITCHING_ENABLED);
  const locksAfterCheckout = useFlag(PIN_SWITCHING_FLAGS.FANTROS_LOCK_SCREEN_AFTER_CHECKOUT_ENABLED);
  // A receipt that was asked for and will print rules out the lock here. If it was asked for but
  // won't print, the lock is due as soon as `isReady` and both flags are true.
  const isDue = hasPins && locksAfterCheckout && isReady && !(wasPrintAsked && willPrint);
  const lockOnce = useEffectEvent(() => {
    if (!isDue || !asked().shouldLockTheScreen) return;
    clear();
    onAfterCheckout();
  });
  useEffect(() => lockOnce(), [isDue]);
}

interface PaidSale {
  /** Undefined until the sale is loaded. */
  isPaid: boolean | undefined;
  /** Opens the next sale immediately. */
  startsNext: boolean;
  locationId: string | undefined;
}

/** Announces that a sale is paid, once, when the sale is first loaded. */
export function useTellPaidAfterCheckout({ isPaid, startsNext, locationId }: PaidSale) {
  // The lock request doubles as the sign that the sale was just made here. It is read at the first
  // render because locking or printing may clear it before the sale is loaded.
  const [wasSoldHere] = useState(() => Boolean(asked().shouldLockTheScreen));
  const tellOnce = useEffectEvent(() => {
    if (!isPaid || !wasSoldHere) return;
    const paid = __('The sale has been paid.');
    if (!startsNext) return tellScreenReader(paid);
    toastService.addSuccessToast(paid);
    redirectTo(newSaleUrl({ locationId }));
  });
  const isKnown = isPaid !== undefined;
  // Depends on whether the answer is known, not on what it is: a sale that loads as unpaid and is
  // paid later isn't announced.
  useEffect(() => tellOnce(), [isKnown]);
}
