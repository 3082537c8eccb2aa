// The ways to pay that the checkout can draw. A method of the order without an entry here is not offered.
import type { ReactNode } from 'react';
import { runningPaymentOf } from '#src/checkout/new-sale/paymentOutcome.ts';
import { orderPaymentUrl } from '#src/checkout/paths.ts';
import {
  RedeemCreditModal,
  RedeemGiftCardModal,
  RedeemVoucherModal,
} from '#src/checkout/redemption/redemptionModals.tsx';
import {
  creditOf,
  giftCardsOf,
  paysSomething,
  vouchersOf,
} from '#src/checkout/redemption/redemptionRules.ts';
import { type CheckoutOrder, hasSaleError } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import type { OrderPaymentMethodType } from '#src/checkout/wire.ts';
import { CardIcon } from '#src/design-icons/CardIcon.tsx';
import { CashIcon } from '#src/design-icons/CashIcon.tsx';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { ContactlessPaymentIcon } from '#src/design-icons/ContactlessPaymentIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { PhoneMobileIcon } from '#src/design-icons/PhoneMobileIcon.tsx';
import { QrCodeIcon } from '#src/design-icons/QrCodeIcon.tsx';
import { TerminalPaymentIcon } from '#src/design-icons/TerminalPaymentIcon.tsx';
import { TicketIcon } from '#src/design-icons/TicketIcon.tsx';
import { WalletIcon } from '#src/design-icons/WalletIcon.tsx';
import { canEnterCards } from '#src/payment-processing/shared/canEnterCards.ts';
import { PaymentMethodIcon } from '#src/payment-processing/shared/PaymentMethodIcon.tsx';
import {
  CardOnFilePaymentModal,
  cardsOf,
  OtherPaymentModal,
  PayByLinkPaymentModal,
  PayByQrPaymentModal,
  PAYMENTS,
  TapToPayPaymentModal,
  TerminalPaymentModal,
} from './amountModals.tsx';
import { CashPaymentModal } from './CashPaymentModal.tsx';
import { ManualCardEntryModal } from './manualCardEntryModal.tsx';
import type { PaymentKeys } from './paymentAmounts.ts';
import type { WantedPayment } from './useCheckoutPayments.tsx';

/**
 * Derived from the order's own list, so a change to the order's shape shows up here as a type
 * error.
 */
type Method = CheckoutOrder['paymentMethods'][number];

/** One payment tile. */
interface Choice {
  /**
   * For methods of type `OTHER` this is the name the order gives, as it stands. The remaining
   * entries use a translated text.
   */
  name: string;
  /**
   * A second line that explains the tile's state. `usePaymentChoices` replaces it with the sum of
   * `balances` if there are any.
   */
  description?: string;
  icon: ReactNode;
  /**
   * This is the tile's own reason, such as an expired card. `getPaymentChoices` combines it with
   * the `disabled` of the method, so an entry doesn't have to repeat that one.
   */
  isDisabled?: boolean;
  /** The client's balances that can pay for this sale; the tile shows their sum. */
  balances?: readonly string[];
  /** Identifies this tile's planned payment if the type alone isn't enough. */
  keys?: PaymentKeys;
  /** Set if pressing the tile pays the whole amount. Otherwise it always asks for the amount. */
  payment?: Omit<WantedPayment, 'amount'>;
  /** The address of the tile's amount screen, over the current one. */
  amountUrl: () => string;
}

/**
 * What the checkout knows about one type of method. `runsOn` and `payLabel` are left out where the
 * type has no such screen or label, so readers must expect undefined.
 */
interface MethodEntry {
  section: 'card' | 'other';
  /** The screen that shows the running payment. */
  runsOn?: Parameters<typeof orderPaymentUrl>[1];
  /** The label of the final button. */
  payLabel?: () => string;
  /**
   * One method can give several tiles, as with terminals and cards, or none at all. An empty list
   * is how an entry says that it can't be used here.
   */
  choices: (method: Method, device: Device) => Choice[];
}

/**
 * What the tiles need to know about the phone or computer in use. It is passed in rather than read
 * here, so `getPaymentChoices` can run outside a component.
 */
interface Device {
  canTapToPay: boolean;
  /** Where a device that could take cards is set up for the order's location. */
  tapToPaySetupUrl?: string;
}

/**
 * Shortens a month or a year to two digits: 3 becomes "03", and 2031 becomes "31" because of the
 * remainder by 100.
 */
const twoDigits = (number: number) => String(number % 100).padStart(2, '0');

/**
 * The record is partial, so a lookup can give undefined and both readers below handle that. Names
 * and labels sit inside functions, so their texts are looked up when the tiles are built and not
 * when the module loads.
 */
export const PAYMENT_METHOD_TABLE: Partial<Record<OrderPaymentMethodType, MethodEntry>> = {
  CASH: {
    section: 'other',
    // `disabled` only chooses the explanation here. The tile itself is switched off in
    // `getPaymentChoices`.
    choices: ({ disabled }) => [
      {
        name: __('Cash'),
        description: disabled ? __('No permission') : undefined,
        icon: <CashIcon size="xl" />,
        amountUrl: CashPaymentModal.getUrl,
      },
    ],
  },
  OTHER: {
    section: 'other',
    // An order can hold several methods of this type, so `type` can't tell their planned payments
    // apart. The method's id in `keys` does that.
    choices: (method) => [
      {
        name: method.name,
        icon: <CoinIcon size="xl" />,
        keys: { paymentMethodId: method.id },
        payment: PAYMENTS.other(method),
        // `amountUrl` is called without arguments, so the id has to be bound here. Modals that
        // need no id pass their `getUrl` directly.
        amountUrl: () => OtherPaymentModal.getUrl([method.id]),
      },
    ],
  },
  GIFT_CARD: {
    section: 'other',
    // There is no `payment`, so pressing the tile leads to the redemption screen, where a card is
    // chosen. The same goes for vouchers and credit below.
    choices: (method) => [
      {
        name: __('Gift card'),
        icon: <GiftIcon size="xl" />,
        balances: giftCardsOf(method).map(({ remainingValue }) => remainingValue),
        amountUrl: RedeemGiftCardModal.getUrl,
      },
    ],
  },
  VOUCHER: {
    section: 'other',
    // Vouchers that `paysSomething` rejects are left out of the balances, so the sum on the tile
    // doesn't promise them. The tile stays even if no voucher is left.
    choices: (method) => [
      {
        name: __('Voucher'),
        icon: <TicketIcon size="xl" />,
        balances: vouchersOf(method)
          .filter(paysSomething)
          .map(({ remainingValue }) => remainingValue),
        amountUrl: RedeemVoucherModal.getUrl,
      },
    ],
  },
  QUORVEL_CREDIT: {
    section: 'other',
    // `creditOf` already returns the amounts, so nothing has to be picked out of them as with gift
    // cards and vouchers.
    choices: (method) => [
      {
        name: __('Quorvel gift card'),
        icon: <WalletIcon size="xl" />,
        balances: creditOf(method),
        amountUrl: RedeemCreditModal.getUrl,
      },
    ],
  },
  TERMINAL: {
    section: 'card',
    runsOn: 'terminal',
    payLabel: () => __('Pay on terminal'),
    // `metadata` can be null or belong to another type of method, so the list is read only after
    // the `in` check. Each active terminal gets its own tile. One that is offline stays visible
    // but can't be pressed, and its description says why.
    choices: ({ metadata }) =>
      (metadata && 'terminals' in metadata ? metadata.terminals : [])
        .filter(({ stage }) => stage === 'ACTIVE')
        .map(({ id, label, online }) => ({
          name: __('Terminal'),
          description: online ? label : __('%{name} is offline', { name: label }),
          icon: <TerminalPaymentIcon size="xl" />,
          isDisabled: !online,
          keys: { terminalId: id },
          payment: PAYMENTS.terminal(id),
          // Binds the terminal, so that the amount screen is for the tile that was pressed.
          amountUrl: () => TerminalPaymentModal.getUrl([id]),
        })),
  },
  PAY_BY_LINK: {
    section: 'card',
    runsOn: 'text-message',
    payLabel: () => __('Send payment link'),
    choices: () => [
      {
        name: __('Self checkout'),
        icon: <PhoneMobileIcon size="xl" />,
        payment: PAYMENTS.payByLink(),
        amountUrl: PayByLinkPaymentModal.getUrl,
      },
    ],
  },
  PAY_BY_QR: {
    section: 'card',
    runsOn: 'qr',
    payLabel: () => __('Show QR code'),
    choices: () => [
      {
        name: __('QR code'),
        icon: <QrCodeIcon size="xl" />,
        payment: PAYMENTS.payByQr(),
        amountUrl: PayByQrPaymentModal.getUrl,
      },
    ],
  },
  QUORVEL_PAY: {
    section: 'card',
    runsOn: 'card-on-file',
    payLabel: () => __('Charge card'),
    // One tile for each saved card. Expired cards stay in the list, disabled, so it is clear why
    // they can't be charged. For the others, month 3 and year 2031 read "03/31".
    choices: (method) =>
      cardsOf(method).map((card) => ({
        name: __('Card ending in %{last4}', { last4: card.last4 }),
        description: card.hasExpired
          ? __('Expired')
          : __('Expires %{date}', { date: `${twoDigits(card.expMonth)}/${twoDigits(card.expYear)}` }),
        icon: (
          <PaymentMethodIcon
            brand={card.brand}
            isApplePay={card.cardTokenizedThrough === 'APPLE'}
            imageSize="28px"
          />
        ),
        isDisabled: card.hasExpired,
        keys: { last4: card.last4 },
        payment: PAYMENTS.cardOnFile(card),
        // The address uses the card's id, while `keys` uses its last four digits. Keep the two
        // apart when changing either.
        amountUrl: () => CardOnFilePaymentModal.getUrl([card.id]),
      })),
  },
  MANUAL_CARD_ENTRY: {
    section: 'card',
    runsOn: 'card-on-file',
    payLabel: () => __('Charge card'),
    // `canEnterCards` is asked each time the tiles are built, so its current answer counts.
    choices: () =>
      canEnterCards()
        ? [
            {
              name: __('Manual card entry'),
              icon: <CardIcon size="xl" />,
              amountUrl: ManualCardEntryModal.getUrl,
            },
          ]
        : [],
  },
  TAP_TO_PAY: {
    section: 'card',
    runsOn: 'tap-to-pay',
    // Has three results: a tile that pays, a tile that leads to the setup, or no tile.
    // `canTapToPay` is checked first because a device that is ready can have a setup address too.
    choices(_, { canTapToPay, tapToPaySetupUrl }) {
      const tile = { name: __('Tap to Pay'), icon: <ContactlessPaymentIcon size="xl" /> };
      if (canTapToPay)
        return [{ ...tile, payment: PAYMENTS.tapToPay(), amountUrl: TapToPayPaymentModal.getUrl }];
      // Without `payment`, pressing the tile opens its address, which here is the setup and not an
      // amount screen.
      return tapToPaySetupUrl
        ? [{ ...tile, description: __('Set up this phone'), amountUrl: () => tapToPaySetupUrl }]
        : [];
    },
  },
};

/**
 * A tile together with what it takes from its method and entry, so that a reader of the flat list
 * needs neither of them.
 */
export type PaymentChoice = Choice & {
  key: string;
  type: OrderPaymentMethodType;
  section: MethodEntry['section'];
};

/** The tiles for an order's methods, in the order's own order. */
export const getPaymentChoices = (methods: readonly Method[], device: Device) =>
  methods.flatMap((method): PaymentChoice[] => {
    // A type without an entry adds nothing to the list, and `flatMap` closes the gap.
    const entry = PAYMENT_METHOD_TABLE[method.type];
    if (!entry) return [];
    // The index keeps keys unique when a method has several tiles, as in "TERMINAL-7-0" and
    // "TERMINAL-7-1". `isDisabled` is set after the spread, since otherwise the tile's own value
    // would hide that of the method.
    return entry.choices(method, device).map((choice, index) => ({
      ...choice,
      key: `${method.type}-${method.id}-${index}`,
      type: method.type,
      section: entry.section,
      isDisabled: method.disabled || choice.isDisabled,
    }));
  });

/** The address of the screen for the order's running payment, or for one that hasn't led to a sale. */
export function runningPaymentUrl(order: CheckoutOrder) {
  // After a sale error the last transaction is the one to show, whatever `runningPaymentOf` would
  // say. Without transactions, `at(-1)` gives undefined.
  const running = hasSaleError(order) ? order.transactions.at(-1) : runningPaymentOf(order);
  // Stays undefined if no payment is running, or if its type has no `runsOn`, as with cash.
  const screen = running && PAYMENT_METHOD_TABLE[running.paymentMethodType]?.runsOn;
  // Callers must handle undefined, which means that there is no screen to go to.
  return screen && orderPaymentUrl(order.id, screen);
}
