import type { Tables } from '#sandbox/world/tables.ts';
import type { ReceiptDetailsValues } from '#src/settings/wire.ts';

export const USUAL_TITLE = 'Receipt';
const USUAL_DETAILS: ReceiptDetailsValues = {
  title: USUAL_TITLE,
  customLine1: '',
  customLine2: '',
  footer: '',
  showClientContact: true,
  showClientAddress: false,
};

export const detailsOf = (tables: Tables, id: string) => ({
  ...USUAL_DETAILS,
  ...tables.sellingSettings.need(id).receiptDetails,
});

/** What the salon calls its receipts, if it has chosen a word of its own. */
export const ownReceiptTitle = (tables: Tables, id: string) =>
  [detailsOf(tables, id).title].find((title) => title !== USUAL_TITLE);
