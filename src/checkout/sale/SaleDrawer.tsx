/*
 * Loads one completed sale by its id and shows it as a receipt in a drawer. The outer component
 * supplies the checkout GraphQL client, and the inner one runs the query, waits or reports
 * failure, and then fills the shared sale layout. Items and totals form the body; the sums paid
 * and given back, with the closing button, form the footer. Nothing here changes the sale.
 */
import { use } from 'react';
import { Provider, useQuery } from 'urql';
import { CartRow } from '#src/checkout/cart/CartRows.tsx';
import { SumRow, totalsColumn, TotalsRow } from '#src/checkout/cart/TotalsRow.tsx';
import { checkoutGraphqlClient } from '#src/checkout/shared/checkoutGraphqlClient.ts';
import { __ } from '#src/checkout/texts.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { addAmounts, multiplyAmount } from '#src/localisation/money/money.ts';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { PlainSaleView } from './PlainSaleView.tsx';
import { checkout_plainSale } from './sale.graphql.ts';

/**
 * The provider has to sit above the component that queries, because `useQuery` takes its client
 * from the nearest provider above the component calling it.
 */
export default function SaleDrawer({ saleId }: { saleId: string }) {
  return (
    <Provider value={checkoutGraphqlClient}>
      <Sale saleId={saleId} />
    </Provider>
  );
}

function Sale({ saleId }: { saleId: string }) {
  const { closeDrawer } = use(DrawerContext);
  const [{ data, error }, retry] = useQuery({ query: checkout_plainSale, variables: { id: saleId } });
  const sale = data?.sale;
  // Three cases end here: a failed request passes its error on, an answer without a sale counts as
  // gone, and while neither has arrived the error stays undefined, which leaves the drawer
  // waiting.
  if (!sale) {
    const headers = { gone: __("This sale couldn't be found"), forbidden: __("You can't see this sale") };
    return <DrawerWaiting error={error ?? (data && GONE)} onRetry={() => retry()} headers={headers} />;
  }

  // Charges are listed net but enter the total gross. With a `totalGross` of 50.00 and one charge
  // of 10.00 net and 12.00 gross, the charge's row says 10.00 and the total 62.00.
  const { payments, appliedServiceCharges: charges } = sale;
  // A payment's `amount` excludes its change. For an amount of 20.00 with change of 5.00, the
  // footer shows 20.00 paid and 5.00 change, while the payment's own row adds them up to 25.00.
  // The change row appears only above zero.
  const change = addAmounts(...payments.map((payment) => payment.change));
  return (
    <PlainSaleView
      title={__('Sale %{receiptNumber}', { receiptNumber: sale.receiptNumber })}
      status={
        <Tag size="l" variant="positive" icon={CheckIcon}>
          {__('Completed')}
        </Tag>
      }
      madeAt={sale.invoiceDate}
      locationName={sale.locationName}
      customerId={sale.customer?.id}
      note={sale.note}
      footer={
        <>
          <SumRow
            qaType="paid"
            label={__('Paid')}
            amount={addAmounts(...payments.map(({ amount }) => amount))}
          />
          {Number(change) > 0 && <SumRow qaType="change" isLoud label={__('Change')} amount={change} />}
          {/* It stands where "Pay now" stood: the second half of a double click is not meant for it. */}
          <Button size="l" onAction={({ detail }) => detail > 1 || closeDrawer()}>
            {__('Done')}
          </Button>
        </>
      }
    >
      <Card>
        {sale.items.map((item) => (
          <CartRow
            key={item.id}
            item={{ ...item, totalPriceBeforeDiscounts: multiplyAmount(item.basePrice, item.quantity) }}
          />
        ))}
      </Card>
      <div className={totalsColumn}>
        {sale.discounts.map(({ id, name, discountedAmount }) => (
          <TotalsRow key={id} isTakenOff label={name} amount={discountedAmount} />
        ))}
        <TotalsRow label={__('Subtotal')} amount={sale.totalNet} />
        {charges.map(({ id, name, valueNet }) => (
          <TotalsRow key={id} label={name} amount={valueNet} />
        ))}
        {Number(sale.totalTaxes) > 0 && <TotalsRow label={__('Tax')} amount={sale.totalTaxes} />}
        <SumRow
          label={__('Total')}
          amount={addAmounts(sale.totalGross, ...charges.map(({ valueGross }) => valueGross))}
        />
        {Number(sale.totalTips) > 0 && <TotalsRow label={__('Tips')} amount={sale.totalTips} />}
        {payments.map((payment) => (
          <TotalsRow
            key={payment.id}
            label={payment.description}
            amount={addAmounts(payment.amount, payment.change)}
          />
        ))}
      </div>
    </PlainSaleView>
  );
}
