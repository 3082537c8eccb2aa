/*
 * Shows a business its online store and leads to the editors that change it. Categories, shop and
 * product filters are read together; the categories come back as the result of the read, while
 * shop and filters are picked from the Redux store by selectors. From these the page derives the
 * product selection, the number of products for sale and the public address. Products, details and
 * sort order are edited in modals that have routes of their own. The chosen category of the
 * preview is kept in the address, not in component state.
 */
import { useSelector } from 'react-redux';
import { readProductCategories } from '#src/catalog/shared/productCategories.ts';
import type { PannockBackofficeShop } from '#src/checkout/shared/storeModels.ts';
import { getPannockShopDetails } from '#src/checkout/shared/storeSelectors.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { buildStorefrontUrl } from '#src/core/paths/publicLinks.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { ArrowDownUpIcon } from '#src/design-icons/ArrowDownUpIcon.tsx';
import { BagIcon } from '#src/design-icons/BagIcon.tsx';
import { OpenInNewIcon } from '#src/design-icons/OpenInNewIcon.tsx';
import { PackageIcon } from '#src/design-icons/PackageIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { __, n__ } from '#src/marketing/texts.ts';
import { STORE_STATE } from '#src/marketing/wire.ts';
import { SettingsSectionTitle } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { HeadButton, PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { CategorySortingEditor } from './CategorySortingEditor.tsx';
import { countSelectedProducts, toProductSelection } from './productSelection.ts';
import { ProductSelectionEditor } from './ProductSelectionEditor.tsx';
import { StoreDetailsEditor } from './StoreDetailsEditor.tsx';
import { getPannockBackofficeProductSelectionFilters, readOnlineStore } from './storeApi.ts';
import { Storefront, StorePreviewFrame } from './Storefront.tsx';

/**
 * `navigateTo()` and `Route` belong to the same object, so a branch of the page that offers a
 * button for a modal also has to render that modal's `Route`.
 */
const ProductsModal = createModalRoute(ProductSelectionEditor, 'products');
const DetailsModal = createModalRoute(StoreDetailsEditor, 'details');
const SortingModal = createModalRoute(CategorySortingEditor, 'sorting');

/**
 * Any state other than `PUBLISHED` counts as offline, so a state added later shows the danger
 * badge until it gets a case of its own.
 */
export const StoreStatusBadge = ({ storeState }: { storeState: string }) =>
  storeState === STORE_STATE.PUBLISHED ? (
    <Tag variant="positive" qaType="store-status">
      {__('Online')}
    </Tag>
  ) : (
    <Tag variant="danger" qaType="store-status">
      {__('Offline')}
    </Tag>
  );

/** Where orders are picked up, and from where they are sent. */
function StoreDetails({ shop }: { shop: NonNullable<ReturnType<typeof getPannockShopDetails>> }) {
  const locations = useSelector(locationSelectors.getLocationList);
  // Names follow the order of the location list, not that of `ids`, and an id without a match in
  // the list is left out. With locations a, b, c and the ids c, a the result names a first, then
  // c. Without a match the text is empty.
  const namesOf = (ids: readonly string[]) =>
    locations
      .filter(({ id }) => ids.includes(id))
      .map(({ name }) => name)
      .join(comma());
  // Pairs of title and value. A missing `publishedAt` or an empty text is falsy, and the rendering
  // below then leaves out the whole row. `slice(0, 10)` keeps the length of a YYYY-MM-DD date, so
  // the time of day plays no part in what is formatted.
  const facts = [
    [__('Online since'), shop.publishedAt && formatDate(shop.publishedAt.slice(0, 10))],
    [__('In-store pickup'), namesOf(shop.clickAndCollectLocationIds)],
    [__('Ships from'), namesOf(shop.onlineShippingLocationIds)],
    [__('Delivery'), shop.shippingMethods.map(({ name }) => name).join(comma())],
  ];
  return (
    <Card>
      <Card.Section>
        <DescriptionList rowGap={24}>
          {facts.map(
            ([title, value]) =>
              value && (
                <DescriptionList.Item
                  key={title}
                  colspan={{ default: 12, tablet: 6 }}
                  title={title}
                  description={value}
                />
              ),
          )}
        </DescriptionList>
      </Card.Section>
    </Card>
  );
}

/**
 * Both reads start at once, and a failure of either fails the whole. What `readOnlineStore`
 * resolves to is dropped, because the component takes shop and filters from the Redux store.
 */
async function readPage() {
  const [categories] = await Promise.all([readProductCategories(), readOnlineStore()]);
  return categories;
}

const isOnline = ({ state }: Pick<PannockBackofficeShop, 'state'>) => state === STORE_STATE.PUBLISHED;

/** What clients can buy online, and how it looks to them. */
export default function StorePage() {
  // `retry` serves the failure that leaves nothing to show, `reload` the one that happens while
  // categories are already there.
  const { data: categories, error, reload, retry } = useNewestRead({}, readPage);
  const shop = useSelector(getPannockShopDetails);
  const filters = useSelector(getPannockBackofficeProductSelectionFilters);
  const provider = useSelector(providerSelectors.getProvider);
  // Written by the category buttons of the storefront below, so a choice in the preview comes back
  // to this page through the address.
  const categorySlug = useAddressParam('category');
  // The list can still hold deleted locations, marked by `deletedAt`. They don't count towards
  // opening a store.
  const hasLocation = useSelector(locationSelectors.getLocationList).some(({ deletedAt }) => !deletedAt);

  // Undefined until the categories are there. Missing filters select each category in full,
  // whereas an empty list of filters selects nothing.
  const selection = categories && toProductSelection(filters?.filters, categories);
  // Falsy while there is no shop, the shop is offline or the provider is missing; the button in
  // the head is then left out.
  const address = shop && isOnline(shop) && provider && buildStorefrontUrl(provider.slug, provider.id);
  // With categories of 3 and 2 products and one product excluded from the first, this is (3 - 1) +
  // 2 = 4.
  const count = selection && countSelectedProducts(selection, categories);

  function content() {
    // An error takes over the body only while there are no categories. Once they are there, it
    // becomes a notice above the content.
    if (!categories)
      return error ? (
        <LoadFailure error={error} onRetry={retry} />
      ) : (
        <Skeleton height={320} css={{ borderRadius: 'l' }} />
      );
    // Has to come after the check of the categories: these arrive when the read of the store has
    // finished too, so a missing shop now means that there is none. Checked earlier, the empty
    // state could show while the shop is still loading. The editor gets `shop={null}` and takes
    // the business id from the provider, as there is no `shop.id` yet.
    if (!shop)
      return (
        <>
          <EmptyState
            about="products"
            header={__('No online store yet')}
            description={
              hasLocation
                ? __('Sell your products online. Clients pick them up or have them delivered.')
                : __('To sell your products online, add a location first.')
            }
          >
            {hasLocation && (
              <Button onAction={() => DetailsModal.navigateTo()}>{__('Open your store')}</Button>
            )}
          </EmptyState>
          {provider && <DetailsModal.Route shop={null} businessId={provider.id} />}
          <CutUnknownWords />
        </>
      );
    // `shop.updatedAt` goes to the preview as its version, so that saving a change to the shop
    // leads to a fresh read there. `selection` is set whenever the categories are, so its check
    // just narrows the type for the modal.
    return (
      <>
        {Boolean(error) && <ReloadFailure onRetry={reload} />}
        <StoreDetails shop={shop} />
        <SettingsList label={__('What clients see')}>
          <SettingsList.Item
            prefix={<IconThumbnail size="l" variant="neutral" icon={PackageIcon} />}
            title={__('Store details')}
            description={__('Pickup, delivery, and whether clients can order')}
            onOpen={() => DetailsModal.navigateTo()}
          />
          <SettingsList.Item
            prefix={<IconThumbnail size="l" variant="neutral" icon={BagIcon} />}
            title={__('Products')}
            description={n__('%{count} product for sale', '%{count} products for sale', count ?? 0)}
            onOpen={() => ProductsModal.navigateTo()}
          />
          <SettingsList.Item
            prefix={<IconThumbnail size="l" variant="neutral" icon={ArrowDownUpIcon} />}
            title={__('Sort order')}
            description={__('The order of categories and products')}
            onOpen={() => SortingModal.navigateTo()}
          />
        </SettingsList>
        <SettingsSectionTitle title={__('Preview')} />
        <StorePreviewFrame>
          <Storefront.Home isPreview categorySlug={categorySlug} version={shop.updatedAt} />
        </StorePreviewFrame>
        {selection && <ProductsModal.Route shop={shop} categories={categories} stored={selection} />}
        <DetailsModal.Route shop={shop} businessId={shop.id} />
        <SortingModal.Route shop={shop} categories={categories} />
        <CutUnknownWords />
      </>
    );
  }

  // The head stays in place while the body loads or fails, and its badge depends on the shop
  // alone, not on the categories.
  return (
    <PageFrame>
      <PageHead title={__('Online store')} status={shop && <StoreStatusBadge storeState={shop.state} />}>
        {address && (
          <HeadButton variant="secondary" icon={OpenInNewIcon} linkTo={address} isExternal>
            {__('Open store')}
          </HeadButton>
        )}
      </PageHead>
      {content()}
    </PageFrame>
  );
}
