/*
 * Turns the server's activity edges into flat rows, and holds the labels and tag colours for their
 * types and statuses. The two tables also supply the options of the activity filters, in the order
 * written here.
 */
import type { settings_eInvoicingActivityQuery } from '#src/core/graphql/types.ts';
import type { TagProps } from '#src/design-system/badges/Tag.tsx';
import { __ } from '#src/settings/texts.ts';
import type { EInvoicingActivityStatus, EInvoicingActivityType } from '#src/settings/wire.ts';

type Edges = settings_eInvoicingActivityQuery['activity']['edges'];

/** A sale or refund that was reported, or something that happened to the connection. */
export interface EInvoicingActivityRow {
  id: string;
  date: string;
  type: EInvoicingActivityType;
  /**
   * A plain string, because it is filled from either saleStatus or integrationType. Check that it
   * is a key of ACTIVITY_STATUSES before looking it up.
   */
  status: string;
  /**
   * This and the two fields below are absent on connection rows.
   */
  billingAddress?: string | null;
  receiptNumber?: string;
  saleId?: string;
}

/**
 * Labels are functions, so the text is looked up when it is shown and not when the module loads.
 */
export const ACTIVITY_TYPE_LABELS: Record<EInvoicingActivityType, () => string> = {
  SALE: () => __('Sale'),
  REFUND: () => __('Refund'),
  CONNECTION: () => __('Connection'),
};

export const ACTIVITY_STATUSES: Record<
  EInvoicingActivityStatus,
  { label: () => string; variant: TagProps['variant'] }
> = {
  PENDING: { label: () => __('Pending'), variant: 'warning' },
  FAILED: { label: () => __('Failed'), variant: 'danger' },
  GENERATED: { label: () => __('Generated'), variant: 'positive' },
  ACTIVATED: { label: () => __('Active'), variant: 'positive' },
  EXPIRED: { label: () => __('Inactive'), variant: 'neutral' },
  UPDATED: { label: () => __('Updated'), variant: 'neutral' },
};

/** Kinds of activity that this version doesn't know are left out. */
export const toEInvoicingActivityRows = (edges: Edges = []): EInvoicingActivityRow[] =>
  edges.flatMap(({ node }): EInvoicingActivityRow[] => {
    if (node?.__typename === 'AccountingDocuments_EInvoiceSaleActivity') {
      const { id, createdDate, saleType, saleStatus, billingAddress, receiptNumber, saleId } = node;
      // Any saleType other than "REFUND" counts as a sale.
      const type = saleType === 'REFUND' ? 'REFUND' : 'SALE';
      return [{ id, date: createdDate, type, status: saleStatus, billingAddress, receiptNumber, saleId }];
    }
    if (node?.__typename === 'AccountingDocuments_EInvoiceIntegrationActivity') {
      const { id, createdDate, integrationType } = node;
      return [{ id, date: createdDate, type: 'CONNECTION', status: integrationType }];
    }
    // An empty array adds nothing under flatMap, so a null node disappears without leaving a gap.
    return [];
  });
