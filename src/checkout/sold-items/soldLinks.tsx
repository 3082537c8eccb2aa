/*
 * Draws receipt numbers and client names as links for people who may open the target, and as the
 * same plain text for everyone else. Both components build the text first and then decide whether
 * to wrap it, so a list looks alike with or without permission.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { invoiceUrlBuilder } from '#src/checkout/paths.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { getSalesInterlinkUrl, ifOffered } from '#src/reports/shared/getSalesInterlinkUrl.ts';

/** A receipt number that opens its sale. */
export function SaleLink({
  saleId,
  receiptNumber,
  qaType,
}: {
  saleId: string;
  receiptNumber: string;
  qaType?: string;
}) {
  const { invoices } = usePermissions();
  // Isolates the text direction, so the number sign and digits keep their order inside
  // right-to-left text.
  const text = <bdi>#{receiptNumber}</bdi>;
  return invoices ? <Link text={text} linkTo={invoiceUrlBuilder(saleId)} qaType={qaType} /> : text;
}

/** A name that opens its client. */
export function ClientLink({ id, name, qaType }: { id: string; name: string; qaType?: string }) {
  const { canSeeCustomerDetails } = usePermissions();
  // Can come back empty, so the link needs both a URL and the permission.
  const url = ifOffered(getSalesInterlinkUrl({ interlink: { id, target: 'CUSTOMER_DRAWER' } }).url);
  const text = <bdi>{name}</bdi>;
  return url && canSeeCustomerDetails ? <Link text={text} linkTo={url} qaType={qaType} /> : text;
}
