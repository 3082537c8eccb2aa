import { formatDate } from '#src/core/dates/formatDate.ts';
import type { NamedFormat } from '#src/localisation/dates/namedFormats.ts';
import type { BillingDocumentType } from '#src/payment-processing/wire.ts';

export interface StatementResource {
  id: string;
  attributes: {
    /** 1 to 12. */
    month: number;
    year: number;
    invoiceExists: boolean;
    billingDocumentType?: BillingDocumentType;
    currencyCode: string;
    paymentFees: string;
    newClientFees: string;
    total: string;
    /** These five only for the business's own invoices. */
    /** The total without what was paid before, such as a card terminal. */
    due?: string;
    isUnpaid?: boolean;
    /** The month has been settled, and there will be no invoice for it. */
    hasNothingToPay?: boolean;
    paidBy?: string | null;
    /** The month in which the business signed up. */
    isFree?: boolean;
  };
}

export type Statement = StatementResource['attributes'] & {
  id: string;
  monthName: string;
  adyenSummary: never[];
  feeExists: true;
  /** Only without an invoice: when it is expected, or false once none is. */
  invoiceDate?: string | false;
};

export interface StatementMonth extends Pick<Statement, 'month' | 'year' | 'monthName'> {
  statements: Statement[];
}

export function enrichStatement(
  { id, attributes }: StatementResource,
  today: Temporal.PlainDate,
  format?: NamedFormat,
): Statement {
  const firstDay = new Temporal.PlainDate(attributes.year, attributes.month, 1);
  const expected = firstDay.add({ months: 1, days: 2 });
  const isExpected = !attributes.hasNothingToPay && Temporal.PlainDate.compare(today, expected) <= 0;
  return {
    ...attributes,
    id,
    monthName: formatDate(firstDay, { format: 'monthYearDate' }),
    adyenSummary: [],
    feeExists: true,
    ...(!attributes.invoiceExists && {
      invoiceDate: isExpected && formatDate(expected, { format }),
    }),
  };
}

/** The months keep their order; within one, the later statement stands first. */
export const groupByMonth = (statements: readonly Statement[]): StatementMonth[] =>
  [...Map.groupBy(statements, ({ year, month }) => `${year}-${month}`).values()].map((group) => {
    const { month, year, monthName } = group[0]!;
    return { month, year, monthName, statements: group.toReversed() };
  });
