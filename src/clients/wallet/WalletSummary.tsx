import { useSelector } from 'react-redux';
import { useOpenedClient } from '#src/clients/drawer/ClientDrawerContext.ts';
import { Rows, TabSection } from '#src/clients/drawer/drawerBlocks.tsx';
import { ITEM_STATUS_BADGES, StatusTag } from '#src/clients/drawer/statusBadges.tsx';
import { getCustomerPaidPlanEntryList } from '#src/clients/shared/CustomerPaidPlanEntry.ts';
import { nodesOf } from '#src/clients/shared/useClientQuery.ts';
import { __ } from '#src/clients/texts.ts';
import { useDeepMemo } from '#src/core/hooks/useDeepMemo.ts';
import { CLIENT_DRAWER_SUBPATHS } from '#src/core/paths/clientsPaths.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { walletSelectors } from './walletModels.ts';
import {
  useGiftCardPages,
  useMembershipPages,
  usePaymentMethodPages,
  useVoucherPages,
} from './walletPages.ts';
import {
  GiftCardRow,
  MembershipRow,
  PackageRow,
  PaymentMethodRow,
  usePaymentMethods,
  VoucherRow,
} from './walletRows.tsx';

/** A section of the overview, once the client has something that still counts. */
export function WalletSummary() {
  const { client, summary, openTab } = useOpenedClient();
  const membershipIds = useMembershipPages(client.id, 'active,paused').rows?.map(({ id }) => id);
  const memberships = useSelector(getCustomerPaidPlanEntryList).filter(({ id }) =>
    membershipIds?.includes(id),
  );
  const voucherIds = useDeepMemo(useVoucherPages(client.id, 'active').rows?.map(({ id }) => id) ?? []);
  const vouchers = useSelector((state: StoreState) =>
    walletSelectors.getCustomerVouchersByStatus(state, voucherIds),
  );
  const giftCards = useGiftCardPages(client.id).rows?.filter(({ status }) => status === 'active') ?? [];
  const methods = usePaymentMethods(usePaymentMethodPages(client.id).rows);

  const rows = [
    ...memberships.map((entry) => <MembershipRow key={`membership-${entry.id}`} entry={entry} />),
    ...nodesOf(summary.data?.packageInstances).map((instance) => (
      <PackageRow
        key={`package-${instance.id}`}
        instance={instance}
        status={<StatusTag badge={ITEM_STATUS_BADGES.active} />}
      />
    )),
    ...giftCards.map((card) => <GiftCardRow key={`gift-card-${card.id}`} card={card} />),
    ...vouchers.active.map((voucher) => <VoucherRow key={`voucher-${voucher.id}`} voucher={voucher} />),
    ...methods.map((method) => <PaymentMethodRow key={`card-${method.id}`} method={method} isCompact />),
  ];
  if (!rows.length) return null;
  return (
    <TabSection
      title={__('Memberships and vouchers')}
      action={
        <Link
          text={__('View wallet')}
          font="body-s-medium"
          onAction={() => openTab(CLIENT_DRAWER_SUBPATHS.WALLET)}
        />
      }
    >
      <Rows>{rows}</Rows>
    </TabSection>
  );
}
