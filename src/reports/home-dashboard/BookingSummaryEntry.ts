import { ApiModel } from '#src/core/store/ApiModel.ts';
import { orm } from '#src/core/store/orm.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';

/** A booking in a few words. */
export interface BookingSummaryEntry {
  id: string;
  /** With its time zone offset. */
  start: string;
  /** Null for a walk-in. */
  customerName: string | null;
  /** For people who may not see the whole name. */
  obfuscatedCustomerName?: string | null;
  serviceName: string;
  employeeName: string;
}

export const BookingSummaryEntry = new ApiModel<BookingSummaryEntry>({
  modelName: 'BookingSummaryEntry',
  jsonApiType: 'booking-summary-entries',
});
orm.register(BookingSummaryEntry);

export const bookingSummarySelectors = wrapSelectors({
  getBookingSummaryEntryDict: (session): Readonly<Record<string, BookingSummaryEntry>> =>
    Object.fromEntries(
      session.all(BookingSummaryEntry).map((entry) => {
        const customerName = entry.obfuscatedCustomerName ?? entry.customerName;
        return [entry.id, { ...entry, customerName }];
      }),
    ),
});
