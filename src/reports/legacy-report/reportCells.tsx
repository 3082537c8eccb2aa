// One cell for each kind of value in the older reports.
import type { ReactNode } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { storeOrderDrawerUrl } from '#src/catalog/paths.ts';
import { giftCardDrawerUrl, orderDrawerUrl } from '#src/checkout/paths.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { CutText } from '#src/design-system/text/CutText.tsx';
import { getSalesInterlinkUrl, ifOffered } from '#src/reports/shared/getSalesInterlinkUrl.ts';
import { __ } from '#src/reports/texts.ts';
import type { ReportCell } from '#src/reports/wire.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { VoucherServicesModal } from './VoucherServicesModal.ts';

/**
 * Derived from the hook, so that it follows any change to the rights there.
 */
export type Permissions = ReturnType<typeof usePermissions>;

/**
 * Three targets need a right, and for `INVOICE_DRAWER` either of two is enough. Any other target
 * passes, as does a cell without an interlink: whether it leads anywhere is decided by its
 * address.
 */
function mayOpen({ interlink }: ReportCell, may: Permissions) {
  if (interlink?.target === 'CUSTOMER_DRAWER') return may.canSeeCustomerDetails;
  if (interlink?.target === 'INVOICE_DRAWER') return may.invoices || may.accessOwnSalesInvoices;
  return interlink?.target !== 'TEAM_MEMBER_DRAWER' || may.employees;
}

/**
 * The keys are values of a cell's `type`. Vouchers have no entry, so `getReportLink` must rule
 * them out before it looks here.
 */
const RECORD_DRAWERS = {
  gift_card: giftCardDrawerUrl,
  draft_sale: orderDrawerUrl,
  store_order: storeOrderDrawerUrl,
};

/** Where a cell leads; undefined if the drawer doesn't exist or this person may not open it. */
export function getReportLink(cell: ReportCell | undefined, may: Permissions) {
  if (!cell || !mayOpen(cell, may)) return undefined;
  // The record itself goes before the interlink: a `gift_card` with a `recordId` opens its own
  // drawer. A voucher, or a cell without a `type` or `recordId`, takes the address of its
  // interlink.
  const { type, recordId } = cell;
  return ifOffered(
    type && type !== 'voucher' && recordId ? RECORD_DRAWERS[type](recordId) : getSalesInterlinkUrl(cell).url,
  );
}

const faded = css({ color: 'foreground.neutralFaded' });

/** The value as a link where it leads somewhere, else as it is. */
export function ReportValueCell({ cell, children = cell.value }: { cell: ReportCell; children?: ReactNode }) {
  const may = usePermissions();
  const url = getReportLink(cell, may);
  // For example "gift_card:12" or "CUSTOMER_DRAWER:7", and "text:" for a cell with none of these.
  const qaType = `${cell.type ?? cell.interlink?.target ?? 'text'}:${cell.recordId ?? cell.interlink?.id ?? ''}`;
  const text = <CutText>{children}</CutText>;
  if (!url) return <span data-qa={qaType}>{text}</span>;
  return <Link text={text} linkTo={url} qaType={qaType} />;
}

export const NothingCell = ({ children = '–' }: { children?: string }) => (
  <span className={faded}>{children}</span>
);
export const WalkInCell = () => <NothingCell>{__('Walk-In')}</NothingCell>;
export const NoTeamMemberCell = () => <NothingCell>{__('No team member')}</NothingCell>;

export function DateTimeCell({ value }: { value: string }) {
  const { dayCommaTime } = useBusinessFormats();
  // A phone's row has no room for what goes without saying.
  return dayCommaTime(value, useIsMobile() ? 'auto' : true);
}

/**
 * The format comes from a hook, so columns must render this as an element and not call it.
 */
export const DayCell = ({ value }: { value: string }) => useBusinessFormats().day(value);

/**
 * A `struck` amount takes the place of the value. "25.00" is faded and crossed out; "0.00" counts
 * as zero and is drawn plainly.
 */
export function MoneyCell({ value, struck }: Pick<ReportCell, 'value' | 'struck'>) {
  const { money } = useBusinessFormats();
  // `bdi` keeps the sign and the digits in order within right-to-left text.
  const amount = <bdi>{money(struck ?? String(value))}</bdi>;
  return struck && Number(struck) ? <s className={faded}>{amount}</s> : amount;
}

/**
 * Links by the id, not by the code; without an id the code stays plain text.
 */
export function VoucherCodeCell({ value, voucherId }: { value: string; voucherId?: string }) {
  const code = <bdi>{value}</bdi>;
  return voucherId ? <Link text={code} linkTo={VoucherServicesModal.getUrl([voucherId])} /> : code;
}
