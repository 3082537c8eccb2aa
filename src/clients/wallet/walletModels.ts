/*
 * Defines the store's models for payment methods and vouchers, and the selectors that read them.
 * Both models are registered with the ORM as the module loads. Selectors that group by status
 * return an active and an inactive list; for vouchers the service's status decides, for cards the
 * expiry date.
 */
import type { ZonedDateTime } from '#src/core/dates/temporal.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { Provider } from '#src/core/entities/Provider.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { byId } from '#src/core/store/byId.ts';
import { orm } from '#src/core/store/orm.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { WireRow } from '#src/core/wire.ts';

export type CustomerPaymentMethod = WireRow<'customer-payment-methods'>;
export const CustomerPaymentMethod = new ApiModel<CustomerPaymentMethod>({
  modelName: 'CustomerPaymentMethod',
  jsonApiType: 'customer-payment-methods',
});

export type CustomerVouchers = WireRow<'customer-vouchers'>;
export const CustomerVouchers = new ApiModel<CustomerVouchers>({
  modelName: 'CustomerVouchers',
  jsonApiType: 'customer-vouchers',
});

orm.register(CustomerPaymentMethod, CustomerVouchers);

/** A card is valid until the end of its month, in the time zone of `now`. */
export const hasExpired = (
  { expMonth, expYear }: Pick<CustomerPaymentMethod, 'expMonth' | 'expYear'>,
  now: ZonedDateTime,
) => now.year * 12 + now.month > expYear * 12 + expMonth;

/**
 * Each row lands in exactly one of the two lists, and both keep the order of the input.
 */
const byStatus = <Row>(rows: readonly Row[], isActive: (row: Row) => boolean) => ({
  active: rows.filter(isActive),
  inactive: rows.filter((row) => !isActive(row)),
});

export const walletSelectors = wrapSelectors({
  getCustomerPaymentMethod: (session) => session.all(CustomerPaymentMethod),
  getCustomerPaymentMethodByStatus: (session, id: string) => {
    // Months are judged in the business's time zone, or in UTC while no provider is stored.
    const now = Temporal.Now.zonedDateTimeISO(session.first(Provider)?.timeZone ?? 'UTC');
    // Months are compared as one number: a card for 12/2025 gives 2025 * 12 + 12 = 24312. December
    // 2025 gives the same, so the card is still active; January 2026 gives 24313, and it is
    // inactive.
    return byStatus(session.many(CustomerPaymentMethod, [id]), (method) => !hasExpired(method, now));
  },
  getCustomerVouchersDict: (session) => byId(session.all(CustomerVouchers)),
  getCustomerVouchersByStatus: (session, ids: readonly string[]) =>
    byStatus(session.many(CustomerVouchers, ids), ({ status }) => status === 'active'),
});
