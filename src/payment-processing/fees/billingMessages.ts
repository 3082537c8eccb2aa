/*
 * Words the line for a month that has no billing document: a sentence with the date while one is
 * still expected, and otherwise one about missing activity.
 */
import { __ } from '#src/payment-processing/texts.ts';
import type { BillingDocumentType } from '#src/payment-processing/wire.ts';
import type { Statement } from './statements.ts';
import { nameBillingDocument } from './useBillingDocumentDownload.ts';

export function billingDocumentMessage(type: BillingDocumentType, invoiceDate: Statement['invoiceDate']) {
  const billingDocumentTypeText = nameBillingDocument(type);
  return invoiceDate
    ? __('Your next %{billingDocumentTypeText} will be available on %{invoiceDate}', {
        billingDocumentTypeText,
        invoiceDate,
      })
    : __('No %{billingDocumentTypeText} created due to no Quorvel Payments activity', {
        billingDocumentTypeText,
      });
}

/**
 * Fixes the word invoice within the sentence; false and undefined both lead to the second text.
 */
export const invoiceMessage = (invoiceDate: Statement['invoiceDate']) =>
  invoiceDate
    ? __('Your next invoice will be available on %{invoiceDate}', { invoiceDate })
    : __('No invoice created due to no Quorvel Payments activity');
