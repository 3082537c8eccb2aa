import { __ } from '#src/appointments/texts.ts';
import { BOOKING_STATUS, type BookingStatus } from '#src/core/wire.ts';

export function getOrderTotalLabel({ hasSaleIds, orderType }: { hasSaleIds: boolean; orderType: string }) {
  if (hasSaleIds) return __('Sale total');
  return orderType === 'PURCHASE_ORDER' ? __('Total') : __('Cart total');
}

interface InvoiceFacts {
  canViewInvoicePermission: boolean;
  canSeeInvoicesWithoutInvoicesPermission: boolean;
  isSalePaid: boolean;
}

/** Where the link to the sale appears: as a button once the sale is paid, until then in the menu. */
export function getInvoiceControlPlacement(facts: InvoiceFacts): 'button' | 'dropdown' | null {
  if (!facts.canViewInvoicePermission && !facts.canSeeInvoicesWithoutInvoicesPermission) return null;
  return facts.isSalePaid ? 'button' : 'dropdown';
}

/** The first method, unless that is a "tap to pay" which isn't allowed and there is another one. */
export function pickDefaultQuickPayMethod<Method extends { type: string }>(
  methods: readonly Method[] | null | undefined,
  isTapToPayAllowed: boolean,
): Method | null | undefined {
  if (!methods) return null;
  const [first, second] = methods;
  return second && first?.type === 'TAP_TO_PAY' && !isTapToPayAllowed ? second : first;
}

interface Protected {
  status: BookingStatus;
  appliedProtection?: {
    __typename: string;
    cancellationFeeAmount?: string | null;
    currencyCode?: string | null;
  } | null;
}

/** The deposit that secures a confirmed appointment. */
export function getConfirmedDepositAmount(
  appointment: Protected | null | undefined,
  fallbackCurrencyCode?: string,
) {
  const protection = appointment?.status === BOOKING_STATUS.CONFIRMED ? appointment.appliedProtection : null;
  if (protection?.__typename !== 'AppointmentProtection_AppliedProtectionForDeposit') return null;
  const { cancellationFeeAmount: depositAmount, currencyCode } = protection;
  return depositAmount ? { depositAmount, currencyCode: currencyCode ?? fallbackCurrencyCode ?? '' } : null;
}
