/*
 * Mounts the payment dialogs of the checkout as routes and hands each of them the same order.
 * Other screens open a dialog by moving to its address, so a dialog has to be mounted here to be
 * reachable. Card entry has its own route component and stands beside the list.
 */
import {
  RedeemCreditModal,
  RedeemGiftCardModal,
  RedeemVoucherModal,
} from '#src/checkout/redemption/redemptionModals.tsx';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import {
  CardOnFilePaymentModal,
  OtherPaymentModal,
  PayByLinkPaymentModal,
  PayByQrPaymentModal,
  TapToPayPaymentModal,
  TerminalPaymentModal,
} from './amountModals.tsx';
import { CashPaymentModal } from './CashPaymentModal.tsx';
import { CheckoutCardEntryRoute } from './CheckoutCardEntryRoute.tsx';
import { SelfCheckoutClientModal } from './SelfCheckoutClientModal.tsx';
import { SplitPaymentSelectModal } from './SplitPaymentSelectModal.tsx';

/**
 * The urlPartial of each entry serves as its React key below, so no two entries may share one.
 */
const MODALS = [
  CashPaymentModal,
  SplitPaymentSelectModal,
  TerminalPaymentModal,
  OtherPaymentModal,
  PayByLinkPaymentModal,
  SelfCheckoutClientModal,
  PayByQrPaymentModal,
  CardOnFilePaymentModal,
  TapToPayPaymentModal,
  RedeemGiftCardModal,
  RedeemVoucherModal,
  RedeemCreditModal,
];

export const PaymentMethodRoutes = ({ order }: { order: CheckoutOrder }) => (
  <>
    {MODALS.map(({ Route, urlPartial }) => (
      <Route key={urlPartial} order={order} />
    ))}
    <CheckoutCardEntryRoute order={order} />
  </>
);
