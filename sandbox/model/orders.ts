import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { DiscountType } from '#src/appointments/wire.ts';
import type { OrderPaymentMethodType, OrderStatus, TipType } from '#src/checkout/wire.ts';
import type { PriceType } from './catalog.ts';
import type { Benefit, MembershipTemplate, PackageTemplate, VoucherTemplate } from './prepaidTemplates.ts';
import type { ChargedKind } from './sellingRules.ts';

/** A fixed amount or a percentage. */
export interface Portion {
  valueType: 'FIXED' | 'PERCENTAGE';
  value: string;
}

/** As it was when it was chosen: a deal that changes later changes no order. */
export interface Discount extends Portion {
  /** The deal, membership, reward, benefit or bundle; "manual" for one that was typed. */
  id: string;
  type: DiscountType;
  name: string;
  /** On an item: it takes only one of its pieces. */
  isForOnePiece?: boolean;
  /** A deal that each client has once, given to somebody who only says who they are: it counts if the client hasn't had it. */
  isUnchecked?: true;
  /** On an item: it comes with a membership or package that was in the same cart. */
  boughtWith?: Pick<Benefit, 'type' | 'quantity'>;
  /** On the whole: only these items share it. */
  itemIds?: string[];
  includeServiceCharges?: boolean;
}

export interface Tax {
  id: string;
  name: string;
  rate: string;
  /** The rate is for the whole price, itself included: of R$ 100, an ISS of 5% is R$ 5. */
  isOnWholePrice?: true;
}

export type ItemType =
  | 'SERVICE_PRICING_LEVEL'
  | 'SERVICE_ADD_ON'
  | 'PRODUCT'
  | 'MEMBERSHIP'
  | 'PACKAGE'
  | 'VOUCHER'
  | 'GIFT_CARD'
  | 'APPOINTMENT_NO_SHOW'
  | 'APPOINTMENT_CANCELLATION';

/** A gift card as it will be issued. Its price is its item's. */
export interface GiftCardTerms {
  value: string;
  /** "months_3", or "never". */
  validityPeriod: string;
  customCode: string | null;
  claimByBuyer: boolean;
  shouldSendEmailToBuyer: boolean;
}

export interface Item {
  /** In a preview, the `ref` from the request. */
  id: string;
  type: ItemType;
  /** The pricing level, add-on, product or template. */
  catalogId: string;
  name: string;
  description: string;
  color: string | null;
  quantity: number;
  employeeId: string | null;
  merchantId: string | null;
  /** The catalog's price of one piece, for this person and location. */
  listPrice: string;
  priceType: PriceType;
  /** Peak pricing. */
  increase: (Portion & { id: string }) | null;
  /** Takes the place of the list price and its increase. */
  manualPrice: string | null;
  /** Taken one after the other. */
  discounts: Discount[];
  /** Agreed discounts that aren't for the time to which the visit has moved. If it moves back, it has them again. */
  missed?: Discount[];
  /** The memberships and benefits that somebody has decided against. */
  declined?: string[];
  taxes: Tax[];
  /** Whether its price included taxes when it was booked. Otherwise, the cart says so. */
  pricesIncludeTax?: boolean;
  /** An add-on's service, and the kinds of its discounts that the add-on shares while it has none of its own. */
  parent?: { id: string; inherited: DiscountType[] };
  /** `isInstead`: it isn't what was booked, but the client has taken it in its place. */
  booked?: { appointmentId: string; bookingId: string; isInstead?: boolean };
  bundleItemId?: string;
  /** Services of the same bundle share it. */
  bundleKey?: string;
  giftCard?: GiftCardTerms;
  /** What else is paid ahead, with the terms of the moment at which its price was named. Older items lack them. */
  voucher?: VoucherTemplate;
  membership?: MembershipTemplate;
  /** Of a membership or package: the id that it gets when it is sold. Services in the same cart count on it. */
  issuedId?: string;
  /** Of a membership that is paid for on its own page, or by its card: the period that it continues. */
  renewsId?: string;
  package?: PackageTemplate;
}

export interface ServiceCharge {
  id: string;
  templateId: string;
  name: string;
  flatRate: string;
  percentageRate: string;
  appliedToNetPrice: boolean;
  kinds: ChargedKind[] | null;
  taxes: Tax[];
}

export interface Tip {
  id: string;
  amount: string;
  employeeId: string | null;
  channel: TipType;
  /** Somebody has named who gets it. */
  isChosen?: boolean;
}

/** All that a price depends on. An order is one; so is an appointment while it is put together. */
export interface Cart {
  /** The order; nothing in a preview of what isn't stored yet. */
  id: string | null;
  businessId: string;
  locationId: string;
  /** Nobody for a walk-in. */
  clientId: string | null;
  /** An appointment's day. What is sold at the till is for today. */
  visitDate?: string;
  /** The appointment that is being edited. */
  visitId?: string;
  /** A client has put it together on the salon's page. */
  isOnline?: boolean;
  /** The decimals of its money. */
  places: number;
  pricesIncludeTax: boolean;
  items: Item[];
  /** Discounts on the whole cart. */
  discounts: Discount[];
  serviceCharges: ServiceCharge[];
  tips: Tip[];
}

export interface PaymentMethod {
  id: string;
  type: OrderPaymentMethodType;
  name: string;
  metadata: object | null;
}

/** A payment that is lined up, and not yet taken. */
export interface IntendedPayment {
  id: string;
  amount: string;
  description: string;
  employeeId: string | null;
  paymentMethodType: OrderPaymentMethodType;
  paymentMethodId: string;
  /** The card on file or the terminal. */
  instrumentId?: string;
  card?: { brand: string; last4: string };
  /** Whether the client has agreed to it beforehand, as to a fee, so that no code is needed. */
  isAgreed?: boolean;
}

/** What a client buys on the salon's page. */
export interface Purchase {
  /** Of the page on which it was ordered. */
  key: string;
  /** Names all that was sent there: sent twice, it buys nothing twice. */
  formKey: string;
  /** Where all of it is sent, whatever address the client's record has. */
  email: string;
  /** As they call themselves: the client’s record may know more of the name. Earlier orders don’t say. */
  firstName?: string;
  /** The network address from which it was ordered. */
  connection?: string;
  /** For products. Without an address, they are fetched. */
  delivery?: { address: string | null; price: string };
}

export interface Order extends Cart {
  id: string;
  /** A purchase order prices an appointment; a checkout works on a sales order, which starts as its copy. */
  type: 'PURCHASE_ORDER' | 'SALES_ORDER';
  status: OrderStatus;
  /** Who began it. */
  employeeId: string | null;
  note: string;
  intendedPayments: IntendedPayment[];
  openedAt: string;
  /** When it was last saved. Older carts lack it. */
  changedAt?: string;
  saleId: string | null;
  /** What each visit cost when it was put in. Older carts lack it, and those whose visit has been split since. */
  visitPrices?: Record<string, string>;
  /** The visits to come that were paid with it. They have left it, and it may have been for nothing else. */
  paidAheadIds?: string[];
  /** The appointment whose cancellation or no-show it charges for. Its deposits count against the fee. */
  feeForId?: string;
  purchase?: Purchase;
  /** Visits whose services were all taken out. The next service that is added for their client takes their place. */
  swapped?: { appointmentId: string; bookingId: string }[];
  /** A terminal is asking the client for a tip. */
  tipRequest?: { id: string; terminalId: string };
  /** Whether a canceled order had been saved before. */
  wasDraft?: boolean;
  /** It is a draft only for as long as its payment runs: nobody has saved it. */
  isUnsaved?: boolean;
  /** It was saved because nobody came back to it, so its products are still on the shelf. */
  isIdle?: boolean;
  /** Somebody has saved it as unpaid or part-paid: the client owes what is left to pay. */
  isOwed?: boolean;
  /** The appointments that have left this cart because another desk sold or ended them, by their first service. */
  elsewhere?: { appointmentId: string; name: string }[];
  /** The money was taken, and the sale could not be made. */
  saleError?: { code: string; createdAt: string; isRepeatable: boolean };
}

/** Whose something is that was sold. */
export interface Owned {
  /** The merchant account whose money it is, unless it is the business's. */
  ownerId: string | null;
  /** The merchant account that has invoiced it, unless the business has. It stays, whoever gets the money later. */
  issuerId: string | null;
}

/** A part of a payment or deposit, for what one person has sold. */
export interface MoneyShare extends Owned {
  employeeId: string | null;
  amount: string;
  /** It has moved in its owner's wallet. Otherwise the business has it, and pays it to them with their next pay. */
  isInWallet?: true;
  /** When it went to somebody else, after the day on which it was paid. */
  at?: string;
}

/** Money that has moved, or is moving. */
export interface Payment extends IntendedPayment {
  businessId: string;
  /** Where it has moved. Older payments lack it and the next one: `placeOfPayment` and `sharesOf` know them all the same. */
  locationId?: string;
  shares?: MoneyShare[];
  /** Nothing for a deposit that a sale has used. */
  orderId: string | null;
  saleId: string | null;
  /** Its id while it was still planned. */
  intendedId?: string;
  status: 'COMPLETED' | 'FAILED' | 'PROCESSING' | 'PENDING_AUTHORIZATION' | 'CANCELLED';
  /** Why it failed. */
  errorCode?: string;
  /** The phone that was asked for the card and hasn't answered. Its question outlives the payment's cancellation. */
  unansweredPhoneId?: string | null;
  /** Cash that was handed back. `amount` is what stayed; it is negative for a refund. */
  change: string;
  /** When the money moved. Until then, since when it is expected. */
  createdAt: string;
  /** For a refund that goes back the way it came: the payment that it gives back from. */
  refundOfId?: string;
  /** A tip that the client gave after the sale. */
  isPostTip?: boolean;
  /** Whether it became a deposit, which then counts instead of this payment. */
  isDeposit?: boolean;
}

/** Paid before the visit. */
export interface Deposit {
  id: string;
  businessId: string;
  appointmentId: string;
  amount: string;
  description: string;
  isPrepayment: boolean;
  paymentMethodType: OrderPaymentMethodType;
  /** The payment type, card or terminal, and its name then. Deposits taken earlier lack them. */
  paymentMethodId?: string;
  methodName?: string;
  /** When, where and by which client it was paid, and who took it. The visit may move or get another client later. */
  createdAt: string;
  /** Deposits taken earlier lack it and the next two: `placeOfDeposit` and `payerOf` know them all the same. */
  locationId?: string;
  clientId?: string | null;
  employeeId?: string | null;
  shares?: MoneyShare[];
  refundedAt: string | null;
  /** Who gave it back, and where. */
  refundedBy?: { employeeId: string | null; locationId: string };
  /** Where the money has gone, if the gift card or voucher that had paid couldn't be used any more. */
  returnedTo?: Pick<Payment, 'paymentMethodType' | 'paymentMethodId'> & { methodName: string };
  card?: Payment['card'];
  /** The payment that it was taken out of, if that was made for an order. */
  paymentId?: string;
  /** The sale that it went into, and how much. What the sale didn't need has gone back as a deposit of its own. */
  used: { saleId: string; amount: string } | null;
  /** The deposit that it was a part of, until one of its services became a visit of its own. */
  partOfId?: string;
  /** The sale that didn't need it. */
  unneededById?: string;
}

export interface QuickSaleTile {
  id: string;
  businessId: string;
  locationId: string;
  itemType: 'SERVICE_PRICING_LEVEL' | 'SERVICE_PACKAGE' | 'PRODUCT' | 'MEMBERSHIP' | 'PACKAGE';
  itemId: string;
  sortingId: number;
}

export function createTables() {
  const orders = new Table<Order>('orders');
  const payments = new Table<Payment>('payments');
  const deposits = new Table<Deposit>('deposits');
  const quickSaleTiles = new Table<QuickSaleTile>('quickSaleTiles');
  return {
    orders,
    /** One row for each business whose older drafts have been unpacked. Reading it unpacks them. */
    draftBacklogs: new Table<{ id: string }>('draftBacklogs'),
    ordersOf: orders.by(ofBusiness),
    /** Orders that nobody has saved yet. */
    cartsOf: orders.by(({ type, status, businessId }) =>
      type === 'SALES_ORDER' && status === 'INITIALIZED' ? businessId : '',
    ),
    /** Orders that clients have begun to pay online. */
    purchasesBegunAt: orders.by(({ status, purchase, businessId }) =>
      status === 'OPEN' && purchase ? businessId : '',
    ),
    draftsOfClient: orders.by(({ status, clientId }) => (status === 'OPEN' ? (clientId ?? '') : '')),
    /** Holds no rows: it numbers the items, charges, tips and lined-up payments inside orders. */
    orderParts: new Table<{ id: string }>('orderParts'),
    payments,
    paymentsOfOrder: payments.by((payment) => payment.orderId ?? ''),
    paymentsOfSale: payments.by((payment) => payment.saleId ?? ''),
    paymentsTakenBy: payments.by(({ status, businessId }) => (status === 'COMPLETED' ? businessId : '')),
    paymentsByCredit: payments.by(({ paymentMethodType, paymentMethodId }) =>
      paymentMethodType === 'QUORVEL_CREDIT' ? paymentMethodId : '',
    ),
    deposits,
    depositsOf: deposits.by((deposit) => deposit.appointmentId),
    quickSaleTiles,
    quickSaleTilesAt: quickSaleTiles.by((tile) => tile.locationId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
