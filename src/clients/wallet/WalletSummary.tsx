/*
 * Gathers what a client can still use, and their cards, into one compact section with a link to
 * the full wallet. Four paged lists and the drawer's own summary, which supplies the packages,
 * load independently, and each contributes rows as soon as it has them. Lists of memberships,
 * vouchers and cards serve as sets of ids for reading the store, while gift cards and packages are
 * drawn straight from the answers. Failures are merged into a single notice whose retry repeats
 * each failed request.
 */
import { useSelector } from 'react-redux';
import { useOpenedClient } from '#src/clients/drawer/ClientDrawerContext.ts';
import { MissingPart, Rows, TabSection } from '#src/clients/drawer/drawerBlocks.tsx';
import { ITEM_STATUS_BADGES, StatusTag } from '#src/clients/drawer/statusBadges.tsx';
import { CLIENT_DRAWER_SUBPATHS } from '#src/clients/paths.ts';
import { getCustomerPaidPlanEntryList } from '#src/clients/shared/CustomerPaidPlanEntry.ts';
import { __ } from '#src/clients/texts.ts';
import { nodesOf } from '#src/core/graphql/answers.ts';
import { useDeepMemo } from '#src/core/hooks/useDeepMemo.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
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

/** A section of the overview, hidden if the client has nothing valid. */
export function WalletSummary() {
  const { client, summary, openTab } = useOpenedClient();
  // The gift card service takes no status, so those are filtered further down. The hooks sit in an
  // object literal, which still calls them in the same order on each render.
  const lists = {
    memberships: useMembershipPages(client.id, 'active,paused'),
    vouchers: useVoucherPages(client.id, 'active'),
    giftCards: useGiftCardPages(client.id),
    methods: usePaymentMethodPages(client.id),
  };
  // A refused request is left out, so no retry is offered for it. The summary reports failure by a
  // flag instead of an error, hence the separate case.
  const retries = [
    ...Object.values(lists).filter(({ error }) => error && !refusalOf(error)),
    ...(summary.hasFailed ? [summary] : []),
  ].map(({ retry }) => retry);

  // Once a list has rows, loading it again doesn't bring the skeleton back.
  const isAwaited =
    Object.values(lists).some(({ rows, loading }) => !rows && loading) ||
    !(summary.data || summary.hasFailed);

  // Undefined until the first answer, in which case the filter below keeps nothing, even if the
  // store already has entries.
  const membershipIds = lists.memberships.rows?.map(({ id }) => id);
  const memberships = useSelector(getCustomerPaidPlanEntryList).filter(({ id }) =>
    membershipIds?.includes(id),
  );
  // Mapping makes a new array on each render; the memo is there to give the selector the same one
  // while the ids are equal.
  const voucherIds = useDeepMemo(lists.vouchers.rows?.map(({ id }) => id) ?? []);
  const vouchers = useSelector((state: StoreState) =>
    walletSelectors.getCustomerVouchersByStatus(state, voucherIds),
  );
  const giftCards = lists.giftCards.rows?.filter(({ status }) => status === 'active') ?? [];
  const methods = usePaymentMethods(lists.methods.rows);

  // The kinds share one list, so their keys carry a prefix: a membership and a gift card with the
  // id 7 become `membership-7` and `gift-card-7`.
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
  // This has to stay below the hooks, since React needs them to run on every render.
  if (!rows.length && !retries.length && !isAwaited) return null;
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
      {retries.length > 0 && <MissingPart onRetry={() => retries.forEach((retry) => retry())} />}
      {rows.length > 0 && <Rows>{rows}</Rows>}
      {isAwaited && <Skeleton height={64} qaType="wallet-skeleton" />}
    </TabSection>
  );
}
