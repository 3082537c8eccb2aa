/*
 * Defines the store records for receipt numbering and receipt details, together with their
 * JSON:API types.
 */
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { ReceiptDetailsValues } from '#src/settings/wire.ts';

/** How a location numbers its receipts. */
export interface InvoiceSequence {
  id: string;
  prefix: string | null;
  nextValue: number | null;
  /**
   * The id of the location, not the record itself; the selectors in receipts.ts replace it with
   * the record or null.
   */
  location: string | null;
}

export const InvoiceSequence = new ApiModel<InvoiceSequence>({
  modelName: 'InvoiceSequence',
  jsonApiType: 'invoice-sequences',
  fields: { location: relation('locations') },
});

/** There is only one such record. */
export interface ReceiptDetails extends ReceiptDetailsValues {
  id: string;
}

export const ReceiptDetails = new ApiModel<ReceiptDetails>({
  modelName: 'ReceiptDetails',
  jsonApiType: 'provider-invoice-settings',
});
