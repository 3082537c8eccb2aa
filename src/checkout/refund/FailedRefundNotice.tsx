import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { SaleWarningMessage } from '#src/checkout/sale-drawer/saleFormParts.tsx';
import { type DrawerSale, useAfterSaleChange } from '#src/checkout/sale-drawer/useSale.ts';
import { __ } from '#src/checkout/texts.ts';
import { useGatewayMutation } from '#src/core/graphql/gatewayHooks.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { retryFailedRefundPayments } from './refund.graphql.ts';

export function FailedRefundNotice({ sale }: { sale: DrawerSale }) {
  const { canRefundSales } = usePermissions();
  const [, send] = useGatewayMutation(retryFailedRefundPayments);
  const afterChange = useAfterSaleChange(sale);

  async function retry() {
    const { error } = await send({ input: { refundSaleId: sale.id } });
    if (error) toastService.addErrorToast(__("The refund didn't go through. Please try again later."));
    else toastService.addSuccessToast(__('Refund sent'));
    afterChange();
  }

  return (
    <SaleWarningMessage
      title={__('The refund failed')}
      description={__("The money hasn't reached the client yet.")}
    >
      {canRefundSales && (
        <Button variant="secondary" size="s" onAction={retry}>
          {__('Try again')}
        </Button>
      )}
    </SaleWarningMessage>
  );
}
