// The history entry tells the next drawer what to do after a checkout. The instruction is removed before it is carried
// out, so that a reload or Back doesn't repeat it.
import { useEffect, useEffectEvent, useState } from 'react';
import { PIN_SWITCHING_FLAGS } from '#src/accounts/pin-switching/pinSwitchingFlags.ts';
import { usePinSwitching } from '#src/accounts/pin-switching/usePinSwitching.ts';
import { newSaleUrl } from '#src/checkout/paths.ts';
import { __ } from '#src/checkout/texts.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';

export interface AfterCheckout {
  shouldOpenPrintModal?: boolean;
  shouldLockTheScreen?: boolean;
}

export const afterCheckoutNavigationOptions = (
  shouldOpenPrintModal = false,
  shouldLockTheScreen = false,
) => ({
  userState: { shouldOpenPrintModal, shouldLockTheScreen },
  keepQueryParams: true,
});

const asked = () => Object(currentHistory().location.state) as AfterCheckout;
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
  const printOnce = useEffectEvent(() => {
    if (!saleId || !isPrintReceipts || !canPrintInvoice || !asked().shouldOpenPrintModal) return;
    clear();
    print(saleId);
  });
  useEffect(() => printOnce(), [saleId, isPrintReceipts, canPrintInvoice]);
}

export function useLockScreenAfterCheckout(isReady: boolean, willPrint: boolean) {
  const [wasPrintAsked] = useState(() => Boolean(asked().shouldOpenPrintModal));
  const { onAfterCheckout } = usePinSwitching();
  const hasPins = useFlag(PIN_SWITCHING_FLAGS.FANTROS_PIN_SWITCHING_ENABLED);
  const locksAfterCheckout = useFlag(PIN_SWITCHING_FLAGS.FANTROS_LOCK_SCREEN_AFTER_CHECKOUT_ENABLED);
  const isDue = hasPins && locksAfterCheckout && isReady && !(wasPrintAsked && willPrint);
  const lockOnce = useEffectEvent(() => {
    if (!isDue || !asked().shouldLockTheScreen) return;
    clear();
    onAfterCheckout();
  });
  useEffect(() => lockOnce(), [isDue]);
}

/** For locations that start the next sale right after the payment. Decided when the sale is first shown. */
export function useNextSaleAfterCheckout(
  isReady: boolean,
  isWanted: boolean,
  locationId: string | undefined,
) {
  const [wasSoldHere] = useState(() => Boolean(asked().shouldLockTheScreen));
  const goOnce = useEffectEvent(() => {
    if (!isReady || !wasSoldHere || !isWanted) return;
    toastService.addSuccessToast(__('The sale is paid.'));
    redirectTo(newSaleUrl({ locationId }));
  });
  useEffect(() => goOnce(), [isReady]);
}
