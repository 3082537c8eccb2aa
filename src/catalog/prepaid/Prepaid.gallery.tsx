/*
 * Puts prepaid catalogue parts on show, one example per key of the default export. Some examples
 * work on live data: they request it, read the shared store and keep only small local state such
 * as the open row. Others use fixed sample values. Parts that need business data stand inside
 * `WithBusiness`, and the voucher list also needs `VoucherFiltersProvider`, because it reads its
 * filters from there.
 */
import { useCallback, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { WithBusiness } from '#src/catalog/frame/WithBusiness.tsx';
import {
  getGiftCardConfig,
  useCreateGiftCardConfig,
  useLoadGiftCardConfig,
} from '#src/catalog/gift-cards/giftCardConfig.ts';
import { paidPlanSelectors } from '#src/catalog/memberships/paidPlanSelectors.ts';
import { useMembershipTemplateSearch } from '#src/catalog/memberships/useMembershipTemplateSearch.ts';
import { SelectedPackagesDisplayModal } from '#src/catalog/package-list/SelectedPackagesDisplayModal.tsx';
import { readOfferCatalog } from '#src/catalog/services/readOfferCatalog.ts';
import { ListSearch } from '#src/shared-ui/pickers/ListSearch.tsx';
import { VoucherTemplateListWithSearch } from '#src/catalog/shared/VoucherList.tsx';
import { loadVoucherTemplateServices, vouchersApi } from '#src/catalog/shared/vouchersApi.ts';
import { voucherTemplateSelectors } from '#src/catalog/shared/voucherSelectors.ts';
import { RedeemableServicesModal } from '#src/catalog/vouchers/RedeemableServicesModal.tsx';
import { NoActiveVouchersPlaceholder } from '#src/catalog/vouchers/voucherCampaigns.tsx';
import { useVoucherFilters, VoucherFiltersProvider } from '#src/catalog/vouchers/voucherFilters.tsx';
import { VoucherTemplatePreview } from '#src/catalog/vouchers/VoucherTemplatePreview.tsx';
import { VoucherVertical } from '#src/catalog/vouchers/VoucherVertical.tsx';
import { appErrorHandler } from '#src/core/notices/reportAndToastError.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ActionBanner } from '#src/shared-ui/banners/ActionBanner.tsx';
import { offerItemFilters } from '#src/catalog/shared/offerItemFilters.ts';

/**
 * The search yields ids and the store holds the plans, so each row joins the two. An id whose plan
 * isn't in the store gives an empty row. A failure appears below the rows already found, and the
 * button for more only while there are more.
 */
function Memberships() {
  const search = useMembershipTemplateSearch();
  const plans = useSelector(paidPlanSelectors.getPaidPlanDict);
  return (
    <>
      <ListSearch label="Search memberships" value={search.searchValue} onChange={search.setSearchValue} />
      <ul>
        {search.queriedMembershipIds.map((id) => (
          <li key={id}>{plans[id]?.name}</li>
        ))}
      </ul>
      {search.hasError && <LoadFailure onRetry={search.retry} />}
      {search.hasMore && <Button onAction={search.loadMore}>Load more</Button>}
    </>
  );
}

/**
 * Shows the services for which one voucher template can be redeemed. The modal runs the requests
 * it is given, and the filter then narrows the offer to the template's own items.
 */
function Redeemable({ id, onExit }: { id: string; onExit: () => void }) {
  const template = useSelector((state: StoreState) => voucherTemplateSelectors.getVoucherTemplate(state, id));
  // Both requests are needed: one brings the whole offer, the other the items of this template.
  // The callback stays the same until `id` changes, so an effect in the modal that depends on it
  // isn't restarted by each render.
  const load = useCallback(() => Promise.all([readOfferCatalog(), loadVoucherTemplateServices(id)]), [id]);
  // Until the template has its items the list is empty, and the filter is built from no ids. When
  // the store changes, this component renders again and passes a new filter.
  const filters = [offerItemFilters.includeOnlySplsFromList(template?.offerCatalogItemsId ?? [])];
  return <RedeemableServicesModal makeApiCalls={load} filters={filters} onExit={onExit} />;
}

/**
 * Lists voucher templates by the current filters and opens the redeemable services of the one
 * clicked. The page of results supplies the ids and the total, the store supplies the templates.
 */
function Vouchers() {
  const { search: query, limit, offset } = useVoucherFilters().filterValues;
  const templates = useSelector(voucherTemplateSelectors.getVoucherTemplatesList);
  // Undefined until the first answer, which the list takes as not loaded. It isn't reset on a new
  // search, so the earlier rows stay until the next answer replaces them.
  const [page, setPage] = useState<{ data: { id: string }[]; meta: { totalCount: number } }>();
  const [openId, setOpenId] = useState<string>();
  // Runs again when the query, the limit or the offset changes. These are single values taken out
  // of `filterValues`, so a new object with the same content starts no request.
  useEffect(() => {
    vouchersApi
      .readCheckoutVoucherTemplates<typeof page>({ query, limit, offset })
      .then(({ body }) => setPage(body), appErrorHandler());
  }, [query, limit, offset]);
  // A template is shown if it is in the store and its id is on the current page, in the order of
  // the store. `dirty` tells the list that a search text is set, so an empty result can be told
  // from having no vouchers.
  return (
    <>
      <VoucherTemplateListWithSearch
        isVoucherListLoaded={Boolean(page)}
        voucherTemplates={templates.filter(({ id }) => page?.data.some((row) => row.id === id))}
        totalCount={page?.meta.totalCount ?? 0}
        dirty={query !== ''}
        onVoucherClick={({ id }) => setOpenId(id)}
      />
      {openId && <Redeemable id={openId} onExit={() => setOpenId(undefined)} />}
    </>
  );
}

/**
 * Loads the gift card settings and shows them in one line. Loading is tested first, then failure;
 * after that a missing config reads 'Not set up'. The shown values come from the store and not
 * from the result of the button's call.
 */
function GiftCardSettings() {
  const { loading, error } = useLoadGiftCardConfig();
  const { createGiftCardConfig } = useCreateGiftCardConfig();
  const config = useSelector(getGiftCardConfig);
  return (
    <>
      <Text as="output">
        {loading ? '…' : error ? 'Failed' : (config?.values.join(', ') ?? 'Not set up')}
      </Text>{' '}
      <Button variant="secondary" onAction={() => createGiftCardConfig({ values: ['30.00', '60.00'] })}>
        Offer 30 and 60
      </Button>
    </>
  );
}

/**
 * The route must be rendered for `navigateTo` to have something to open. All packages count as
 * selected here, with no exceptions in `ids`.
 */
const ApplicablePackages = () => (
  <WithBusiness>
    <Button variant="secondary" onAction={() => SelectedPackagesDisplayModal.navigateTo()}>
      Applicable packages
    </Button>
    <SelectedPackagesDisplayModal.Route selectedValues={{ allSelected: true, ids: [] }} />
  </WithBusiness>
);

/**
 * Sample values shared by the two voucher previews, so they differ only in what each adds.
 */
const SOLD = { color: 'green', value: '50', servicesCount: 3, expirationDate: '2026-09-19' };

/**
 * Shows voucher cards in several states side by side: with a recipient and code, as a print
 * preview, and used up, with £0.00 left of £50.00. The link for services on the used card opens
 * the modal whose route `ApplicablePackages` renders. The banner's `onClose` does nothing, so it
 * stays in view.
 */
const VoucherCards = () => (
  <WithBusiness>
    <Flex gap="300" wrap="wrap">
      <VoucherTemplatePreview
        voucherValues={SOLD}
        recipientName="Amelia"
        voucherCode={['7KQ2', '', 'M4XD']}
      />
      <VoucherTemplatePreview voucherValues={{ ...SOLD, bookNowButtonEnabled: true }} printPreview />
      <VoucherVertical
        isUsed
        locationName="A used one"
        voucherValueText="Voucher value"
        voucherValueBig="£0.00"
        voucherValueSmall="£50.00"
        voucherPrefix="Voucher code"
        voucherCode="7KQ2"
        redeemText="Redeem on"
        redeemServicesText="3 services"
        redeemOnAction={() => SelectedPackagesDisplayModal.navigateTo()}
      />
      <NoActiveVouchersPlaceholder />
      <ActionBanner
        rounded
        text="A banner"
        buttonText="Memberships"
        linkTo="/catalogue/memberships"
        onClose={() => {}}
      />
    </Flex>
  </WithBusiness>
);

/**
 * The keys serve as the names of the examples, which is why some are quoted texts with spaces.
 */
export default {
  Packages: ApplicablePackages,
  'Voucher cards': VoucherCards,
  // The provider has to be outside `Vouchers`, since that component calls `useVoucherFilters` in
  // its own body and couldn't read a provider that it rendered itself.
  Vouchers: () => (
    <WithBusiness>
      <VoucherFiltersProvider>
        <Vouchers />
      </VoucherFiltersProvider>
    </WithBusiness>
  ),
  Memberships,
  'Gift card settings': GiftCardSettings,
};
