/*
 * Lists the voucher templates that can be sold and adds the clicked one to the order. The
 * templates are read once on mount, stripped of the used ones and handed to the shared
 * VoucherList, which gets its loading and empty states from here.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { linkTag } from '#src/catalog/shared/linkTag.tsx';
import type { VoucherTemplate } from '#src/catalog/shared/prepaidModels.ts';
import { VoucherList } from '#src/catalog/shared/VoucherList.tsx';
import { vouchersApi } from '#src/catalog/shared/vouchersApi.ts';
import { CheckoutErrorPlaceholder } from '#src/checkout/new-sale/CheckoutErrorPlaceholder.tsx';
import { alreadyShown, useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { __, html__ } from '#src/checkout/texts.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { toRow } from '#src/core/store/resourceRows.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { NothingOnSale } from './NothingOnSale.tsx';

async function readVouchers() {
  const { body } = await vouchersApi.readCheckoutVoucherTemplates<JsonApiDocument<JsonApiResource[]>>({});
  // The cast follows toRow, which turns each resource into a flat row; used templates are dropped
  // here, so the zero state below counts only what is left.
  return (body.data.map(toRow) as VoucherTemplate[]).filter(({ isUsed }) => !isUsed);
}

export function VouchersTab() {
  const { data: vouchers, error, retry } = useLoadOnMount(readVouchers);
  const { addItemToOrder } = useCheckoutCartActions();
  const { manageVouchers } = usePermissions();
  if (error) return <CheckoutErrorPlaceholder error={error} reinitialize={retry} />;
  // While loading, zeroState is already true, so isVoucherListLoaded has to tell "not read yet"
  // from "none set up". A rejected addItemToOrder ends in alreadyShown, so the click leaves no
  // unhandled rejection.
  return (
    <VoucherList
      isVoucherListLoaded={Boolean(vouchers)}
      vouchers={vouchers ?? []}
      zeroState={!vouchers?.length}
      topRow={
        <Text as="h3" font="header-xs-semibold" css={{ marginBlockEnd: '100' }}>
          {__('Vouchers')}
        </Text>
      }
      noVouchersPlaceholder={
        <NothingOnSale
          header={__('No vouchers set up')}
          description={
            manageVouchers && html__('<a>Manage vouchers</a>', {}, linkTag(CATALOG_PATHS.VOUCHERS))
          }
        />
      }
      onVoucherClick={({ id, name }) =>
        void addItemToOrder({ itemId: id, itemType: 'VOUCHER' }, name).catch(alreadyShown)
      }
    />
  );
}
