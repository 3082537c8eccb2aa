/*
 * Warns on a sale that its refund failed and lets staff with the permission send it again. A press
 * sends the retry mutation with this sale's id and passes the texts for success and failure to
 * withOutcome. The follow-up for a changed sale comes last.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { SaleWarningMessage } from '#src/checkout/sale-drawer/saleFormParts.tsx';
import { type DrawerSale, useAfterSaleChange } from '#src/checkout/sale-drawer/useSale.ts';
import { __ } from '#src/checkout/texts.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { useGatewayMutation } from '#src/core/graphql/gatewayHooks.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { retryFailedRefundPayments } from './refund.graphql.ts';

export function FailedRefundNotice({ sale }: { sale: DrawerSale }) {
  const { canRefundSales } = usePermissions();
  const [, send] = useGatewayMutation(retryFailedRefundPayments);
  const afterChange = useAfterSaleChange(sale);

  // The follow-up sits in finally, so it runs after a failed retry as well as after a successful
  // one.
  const retry = () =>
    withOutcome(orFail(send({ input: { refundSaleId: sale.id } })), {
      done: __('Refund sent'),
      failed: __('The refund didn’t go through. Please try again later.'),
    }).finally(afterChange);

  // Without canRefundSales the warning still shows, just without the button.
  return (
    <SaleWarningMessage
      title={__('The refund failed')}
      description={__('The money hasn’t reached the client yet.')}
    >
      {canRefundSales && (
        <Button variant="secondary" size="s" onAction={retry}>
          {__('Try again')}
        </Button>
      )}
    </SaleWarningMessage>
  );
}
