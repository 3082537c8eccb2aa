/*
 * Shows linked sales as a stack of cards with title, moment and grand total, each opening the
 * drawer of its own sale.
 */
import { useInvoiceDrawerNavigation } from '#src/checkout/shared/useInvoiceDrawerNavigation.ts';
import type { LinkedSaleFragment } from '#src/core/graphql/types.ts';
import { Card } from '#src/design-system/card/Card.tsx';
import { getSaleGrandTotal, getSaleTitle } from './saleFacts.ts';
import { SaleLine } from './SaleLine.tsx';
import { SaleStatusTag } from './SaleStatusTag.tsx';
import { useSaleMoment } from './useSale.ts';

/**
 * The hooks run once for the whole list, as they can't be called inside the `map` callback. A null
 * entry falls through `&&` and renders nothing, so callers needn't filter the list first. The
 * status tag is kept for voided sales.
 */
export function RefundSalesList({ sales }: { sales: readonly (LinkedSaleFragment | null)[] }) {
  const { navigateToInvoiceDrawer } = useInvoiceDrawerNavigation();
  const describeMoment = useSaleMoment();
  return sales.map(
    (sale) =>
      sale && (
        <Card
          key={sale.id}
          qaType="linked-sale"
          aria-label={getSaleTitle(sale)}
          onAction={() => navigateToInvoiceDrawer(sale.id)}
        >
          <Card.Section>
            <SaleLine
              name={getSaleTitle(sale)}
              facts={[describeMoment(sale.invoiceDate)]}
              amount={getSaleGrandTotal(sale)}
            >
              {sale.voided && <SaleStatusTag sale={sale} />}
            </SaleLine>
          </Card.Section>
        </Card>
      ),
  );
}
