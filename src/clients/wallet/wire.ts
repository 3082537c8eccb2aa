// A client's payment methods and prepaid items, as the services return them.
import type { ValuableStatus } from '#src/checkout/wire.ts';

declare module '#src/core/wire.ts' {
  interface WireRecords {
    /** A membership as its client's record lists it. */
    'customer-paid-plan-entries': WireRecords['sold-paid-plans'] & { sortingId: number };
    'customer-payment-methods': {
      instrument: string;
      displayBrand: string;
      /** The last digits of a card. */
      hint: string;
      /** 1 to 12. */
      expMonth: number;
      expYear: number;
    };
    'customer-vouchers': {
      status: ValuableStatus;
      title: string;
      value: string;
      remainingValue: string;
      expiresOn: string | null;
      /** Null where the person may not see the sale. */
      saleId: string | null;
    };
  }
}
