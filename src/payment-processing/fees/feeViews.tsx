/*
 * Draws fee statements in two layouts: a flat list with a row for each statement, and a list of
 * months whose heads can export the fees. Both take entries and their loading state from the hooks
 * in merchantStatements.ts, and let YearList decide which entries are shown. Each row ends in
 * StatementRow, which places the amount and the download action. The layouts differ in their
 * wording: describe tells how a month was paid, while describeFees splits the total into its fees.
 */
import { AccountRow, AccountRows } from '#src/accounts/user-account/AccountRows.tsx';
import { FileXlsIcon } from '#src/design-icons/FileXlsIcon.tsx';
import { FileIcon } from '#src/design-icons/FileIcon.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { HeadButton } from '#src/shared-ui/page/PageFrame.tsx';
import { CardHead } from '#src/shared-ui/settings-blocks/CardHead.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { compareAmounts, subtractAmounts } from '#src/localisation/money/money.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { billingDocumentMessage, invoiceMessage } from './billingMessages.ts';
import { FeeActivityExport } from './FeeActivityExport.tsx';
import { InvoiceDownloadAction } from './InvoiceDownloadAction.tsx';
import {
  type useFeeMonths,
  useMerchantFeeMonths,
  useMerchantId,
  useMerchantMonthlyStatements,
} from './merchantStatements.ts';
import type { Statement } from './statements.ts';
import { YearList } from './YearList.tsx';

/**
 * A missing type counts as an invoice, as it does in describeFees.
 */
const kindOf = ({ billingDocumentType }: Statement) =>
  billingDocumentType === 'credit-note' ? __('Credit note') : __('Invoice');

interface StatementRowProps {
  statement: Statement;
  title: string;
  lines: string[];
  /** The merchant whose fees these are; by default the business. */
  merchantId?: string;
  /**
   * Moves the amount from beside the actions to the end of the lines, and is passed on to the
   * download action.
   */
  hasXml?: boolean;
}

function StatementRow({ statement, title, lines, merchantId, hasXml }: StatementRowProps) {
  const { invoiceExists, total, currencyCode } = statement;
  const isMobile = useIsMobile();
  // Becomes false without an invoice, and then neither of the two places below shows an amount.
  const amount = invoiceExists && formatMoney(total, { currencyCode });
  return (
    <AccountRow
      qaType="statement"
      picture={!isMobile && <IconThumbnail size="l" variant="neutral" icon={FileIcon} />}
      title={title}
      // Two downloads leave no room beside them.
      lines={amount && hasXml ? [...lines, amount] : lines}
    >
      {!hasXml && amount && <Text font="body-s-semibold">{amount}</Text>}
      <InvoiceDownloadAction {...statement} merchantId={merchantId} hasXml={hasXml} />
    </AccountRow>
  );
}

interface MonthsViewProps extends ReturnType<typeof useFeeMonths> {
  merchantId?: string;
  /** The business itself may also have an invoice without any card payments. */
  isOwnBusiness?: boolean;
  hasXml?: boolean;
}

/** Each document has a line of its own. */
export function MonthsView({ months, merchantId, isOwnBusiness, hasXml, ...reading }: MonthsViewProps) {
  // Takes the first case that fits, so the order matters: unpaid, paid, merely invoiced, then no
  // invoice. An unpaid month with a total of 100 and 80 due gives three lines: the kind, 80 with
  // "Not paid yet", and 20 as paid at the time of purchase.
  function describe(month: Statement) {
    const { invoiceExists, invoiceDate, isUnpaid, paidBy, isFree, due, total } = month;
    // Without a due amount, or with one equal to the total, there is no part to name; the false
    // that results is filtered out of the joined texts below.
    const isPart = due !== undefined && compareAmounts(due, total) !== 0;
    const part = isPart && formatMoney(due, month);
    // What was given back is taken off the invoice, but has been refunded before.
    const earlier = isPart && compareAmounts(total, due) > 0 && subtractAmounts(total, due);
    // If more is due than the total, say 120 against 100, the part is still named, but earlier is
    // false and this line is left out.
    const before = earlier
      ? [__('Paid at the time of purchase: %{amount}', { amount: formatMoney(earlier, month) })]
      : [];
    // Comes before the check of invoiceExists, so an unpaid statement gets this wording in either
    // case.
    if (isUnpaid) return [kindOf(month), [part, __('Not paid yet')].filter(Boolean).join(' · '), ...before];
    // The amount due is a string, and "0" would be truthy; Number turns it into 0, and a missing
    // one into NaN, so both go on to the next case without a payment method.
    if (invoiceExists && paidBy && Number(due)) {
      const method = [part, paidBy].filter(Boolean).join(' · ');
      return [kindOf(month), __('Paid: %{method}', { method }), ...before];
    }
    if (invoiceExists) return [kindOf(month), ...before];
    // A merchant's month gets either sentence of invoiceMessage. The business's own gets only the
    // one with a date; once invoiceDate is false, it falls through to the line below.
    if (!isOwnBusiness || invoiceDate) return [invoiceMessage(invoiceDate)];
    return [isFree ? __('Your first month was free') : __('Nothing to pay')];
  }
  // What useFeeMonths returns besides the months, namely loading, failure and retry, goes to
  // YearList as it is.
  return (
    <YearList entries={months} {...reading}>
      {(shown) => (
        <AccountRows>
          {shown.map((month) => (
            <StatementRow
              key={month.id}
              statement={month}
              title={month.monthName}
              lines={describe(month)}
              merchantId={merchantId}
              hasXml={hasXml}
            />
          ))}
        </AccountRows>
      )}
    </YearList>
  );
}

/** For the person's own merchant account. */
export const MerchantMonthsView = () => (
  <MonthsView {...useMerchantFeeMonths()} merchantId={useMerchantId()} />
);

/**
 * Names the two fees only once there is an invoice; until then the single line says when the
 * document is expected, or that there is none.
 */
function describeFees(statement: Statement) {
  const { invoiceExists, invoiceDate, billingDocumentType = 'invoice', currencyCode } = statement;
  if (!invoiceExists) return [billingDocumentMessage(billingDocumentType, invoiceDate)];
  return [
    __('Payment fees: %{amount}', { amount: formatMoney(statement.paymentFees, { currencyCode }) }),
    __('New client fees: %{amount}', { amount: formatMoney(statement.newClientFees, { currencyCode }) }),
  ];
}

/** Each month with what its papers are made of. */
export function StatementsView() {
  // These entries are groups from groupByMonth, so one month can hold several statements, such as
  // an invoice and a credit note.
  const { statements: months, ...reading } = useMerchantMonthlyStatements();
  const merchantId = useMerchantId();
  // The export appears in a month's head as soon as one of its statements has an invoice, and asks
  // for the whole month rather than for one document. The name of a month includes its year, as in
  // March 2024, so it can serve as the key.
  return (
    <YearList entries={months} {...reading}>
      {(shown) =>
        shown.map(({ monthName, statements, year, month }) => (
          <div key={monthName}>
            <CardHead
              title={monthName}
              action={
                statements.some(({ invoiceExists }) => invoiceExists) && (
                  <FeeActivityExport year={year} month={month} merchantId={merchantId}>
                    {({ startDownload, isDownloading }) => (
                      <HeadButton
                        variant="secondary"
                        icon={FileXlsIcon}
                        isPending={isDownloading}
                        aria-label={__('Export fees: %{month}', { month: monthName })}
                        onAction={() => startDownload('xlsx')}
                      >
                        {__('Export fees')}
                      </HeadButton>
                    )}
                  </FeeActivityExport>
                )
              }
            />
            <AccountRows>
              {statements.map((one) => (
                <StatementRow
                  key={one.id}
                  statement={one}
                  title={kindOf(one)}
                  lines={describeFees(one)}
                  merchantId={merchantId}
                />
              ))}
            </AccountRows>
          </div>
        ))
      }
    </YearList>
  );
}
