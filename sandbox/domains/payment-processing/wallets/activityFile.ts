/*
 * Writes the filtered wallet activity as a PDF, Excel or CSV file. The entries from activityFor
 * become a single sheet with one row each and a line of totals, and the writer for the chosen
 * format turns it into bytes. All formats share that sheet, so a change to its columns or rows
 * shows in each of them. The file is only returned here; storing it is left to the caller.
 */
import { textOnPaper } from '#sandbox/documents/textOnPaper.ts';
import { writeExcel } from '#sandbox/documents/writeExcel.ts';
import { writeSheetPdf } from '#sandbox/documents/writeSheetPdf.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { netOf } from '#sandbox/engines/wallets/wallets.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { csvStyleOf } from '#src/core/files/csv.ts';
import { type Sheet, type SheetKind, sheetsAsCsv } from '#src/core/files/sheet.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { roundAmount } from '#src/localisation/money/money.ts';
import { WALLET_EXPORT_FORMATS, type WalletEntryType } from '#src/payment-processing/wallet/wire.ts';
import { activityFor } from './activity.ts';
import { nameOfWallet } from './walletOnWire.ts';

const MEDIA_TYPES = {
  [WALLET_EXPORT_FORMATS.PDF]: 'application/pdf',
  [WALLET_EXPORT_FORMATS.XLSX]: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  [WALLET_EXPORT_FORMATS.CSV]: 'text/csv',
};

/**
 * English titles, put into the reader's language by words.say when a row is built. The Record type
 * demands a title for each entry type, so a new one doesn't compile until it is named here.
 */
const NAMES: Record<WalletEntryType, string> = {
  card_payment: 'Card payment',
  deposit: 'Deposit',
  refund: 'Refund',
  deposit_refund: 'Deposit refunded',
  quorvel_credit_deposit_collection: 'Deposit with Quorvel gift card',
  quorvel_credit_redemption_successful: 'Payment with Quorvel gift card',
  quorvel_credit_refund_successful: 'Refund to a Quorvel gift card',
  quorvel_credit_deposit_refund: 'Deposit refunded to a Quorvel gift card',
  transfer_sent: 'Transfer sent',
  transfer_received: 'Transfer received',
  payout: 'Payout',
  top_up: 'Top-up',
  purchase: 'Purchase',
  purchase_refund: 'Purchase refunded',
  loan: 'Business loan',
  loan_repayment: 'Loan repayment',
  referral_reward: 'Referral reward',
};

/** Exactly the entries that the same filters show. */
export async function activityFile(visit: Visit, sentFormat: unknown) {
  const { tables, words } = visit;
  const { business, entries } = activityFor(visit);
  // The format comes unchecked from the request. Looking it up among the known values also narrows
  // its type, so that it can pick from MEDIA_TYPES and from the writers below.
  const format = Object.values(WALLET_EXPORT_FORMATS).find((known) => known === sentFormat);
  if (!format) throw new Refusal(422, 'You can export activity as PDF, Excel or CSV.');
  const places = placesOf(business.currencyCode);
  const money = (amount: string) => roundAmount(amount, places);
  // Gives the business's local time, cut to the minute and with a space instead of the T: a time
  // of 09:07:42 is written as 09:07.
  const onClock = (at: string) =>
    Temporal.Instant.from(at)
      .toZonedDateTimeISO(business.timeZone)
      .toPlainDateTime()
      .toString({ smallestUnit: 'minute' })
      .replace('T', ' ');

  // The columns, the rows and the totals must keep the same order of seven cells. In the totals,
  // the word stands under the date and the three nulls fill wallet, type and details. The sums are
  // made from the entries' own values, not from the rounded ones in the rows.
  const sheet: Sheet = {
    title: words.say('Wallet activity'),
    currencyCode: business.currencyCode,
    columns: (
      [
        ['Date', 'moment'],
        ['Wallet', 'text'],
        ['Type', 'text'],
        ['Details', 'text'],
        ['Amount', 'money'],
        ['Fee', 'money'],
        ['Total', 'money'],
      ] as [string, SheetKind][]
    ).map(([title, kind]) => ({ title: words.say(title), kind })),
    rows: entries.map((entry) => [
      onClock(entry.at),
      nameOfWallet(tables, tables.wallets.need(entry.walletId)),
      words.say(NAMES[entry.type]),
      words.say(words.payment(entry.party)),
      money(entry.amount),
      money(entry.fee),
      money(netOf(entry)),
    ]),
    totals: [
      words.say('Total'),
      ...[null, null, null],
      sumOf(
        entries.map(({ amount }) => amount),
        places,
      ),
      sumOf(
        entries.map(({ fee }) => fee),
        places,
      ),
      sumOf(entries.map(netOf), places),
    ],
  };
  // These are functions so that only the chosen format is written. Their keys have to match the
  // values of WALLET_EXPORT_FORMATS, as the format itself picks one of them.
  const write = {
    csv: () => Buffer.from(sheetsAsCsv([sheet], csvStyleOf(words.language))),
    xlsx: () => writeExcel([sheet]),
    pdf: () =>
      writeSheetPdf({
        title: sheet.title,
        language: words.language,
        description: [business.name],
        sheets: [sheet],
        textOf: textOnPaper(words, business),
      }),
  };
  return {
    // The owner's id, so that nobody else may download the file.
    businessId: visit.person.id,
    name: `wallet-activity.${format}`,
    type: MEDIA_TYPES[format],
    bytes: await write[format](),
  };
}
