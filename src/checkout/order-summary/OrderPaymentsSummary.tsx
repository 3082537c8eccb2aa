/*
 * Lists the amounts that count towards an order as rows in a fixed order, whichever of the three
 * lists are given. Each entry becomes a row with a negative amount, and only the planned payments
 * can carry a suffix.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { PaymentSummaryRow } from './PaymentSummaryRow.tsx';
import { ensureNegative, type SummaryEntry } from './summaryValues.ts';

const lines = css({ display: 'flex', flexDirection: 'column', gap: '100' });

/**
 * Generic so that the suffix function receives the caller's own entry type with all its fields.
 */
interface OrderPaymentsSummaryProps<Intended extends SummaryEntry> {
  deposits?: readonly SummaryEntry[];
  completedTransactions?: readonly SummaryEntry[];
  intendedTransactions?: readonly Intended[];
  intendedTransactionSuffix?: (transaction: Intended) => ReactNode;
}

/**
 * The three lists end up in one array, so the key includes the kind: a deposit and a transaction
 * that both have id 7 become deposit-7 and transaction-7.
 */
const rowOf = (qaType: string, entry: SummaryEntry, suffix?: ReactNode) => (
  <PaymentSummaryRow
    key={`${qaType}-${entry.id}`}
    qaType={qaType}
    label={entry.description}
    amount={ensureNegative(entry)}
    suffix={suffix}
  />
);

/** Everything paid towards an order so far: deposits, completed payments and planned ones. */
export function OrderPaymentsSummary<Intended extends SummaryEntry>({
  deposits = [],
  completedTransactions = [],
  intendedTransactions = [],
  intendedTransactionSuffix,
}: OrderPaymentsSummaryProps<Intended>) {
  const rows = [
    ...deposits.map((entry) => rowOf('deposit', entry)),
    ...completedTransactions.map((entry) => rowOf('transaction', entry)),
    ...intendedTransactions.map((entry) =>
      rowOf('intended-transaction', entry, intendedTransactionSuffix?.(entry)),
    ),
  ];
  // Without rows this gives false, which React renders as nothing, so no empty box is left in the
  // layout.
  return rows.length > 0 && <div className={lines}>{rows}</div>;
}
