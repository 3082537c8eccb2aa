/*
 * Shows the packages tab, which is either the list by category or the details of one package, as
 * the pathname says. A tile doesn't set state to open the details: it moves the checkout to a
 * place that matches PACKAGE_DETAILS_PATTERN, and PackagesTab reads the ids back from there. The
 * modal route is rendered next to both views, so a custom package can be opened from either.
 */
import { PACKAGE_MODAL_MODES } from '#src/catalog/shared/packageModalModes.ts';
import { describeValidity } from '#src/catalog/shared/validityPeriods.ts';
import { ItemTile } from '#src/checkout/items/ItemTile.tsx';
import { type ItemSearch, SearchErrorState } from '#src/checkout/items/searchStates.tsx';
import { ResultSection, SkeletonList, TileGrid } from '#src/checkout/items/TileGrid.tsx';
import { moveInCheckout } from '#src/checkout/new-sale/checkoutPlace.ts';
import { __ } from '#src/checkout/texts.ts';
import { findPattern } from '#src/core/routing/patterns.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { NothingOnSale } from './NothingOnSale.tsx';
import { PackageDetails } from './PackageDetails.tsx';
import { getPackageThemeColor } from './packageLooks.ts';
import { openPackageModal, PackageModalRoute, useCanCustomizePackages } from './PackageModalRoute.tsx';
import { PACKAGE_DETAILS_PATTERN, packageDetailsPlace } from './packagePlaces.ts';
import type { OfferedPackage, useFoundPackages } from './prepaidOffers.ts';

interface PackageTileListProps {
  items: readonly OfferedPackage[];
  /** Set in search results, which have to close when a package's details open. */
  onChosen?: () => void;
}

export const PackageTileList = ({ items, onChosen }: PackageTileListProps) => (
  <TileGrid items={items}>
    {({ templateId, name, price, theme, expirationUnit, expirationValue }) => (
      <ItemTile
        key={templateId}
        name={name}
        price={price}
        color={getPackageThemeColor(theme)}
        detail={describeValidity(`${expirationUnit}_${expirationValue}`)}
        onAction={() => {
          // Runs before the move, so search results are told to close before the details are
          // entered.
          onChosen?.();
          moveInCheckout(packageDetailsPlace('add-package', templateId));
        }}
      />
    )}
  </TileGrid>
);

export const CustomPackageTile = ({ withColorBar = false }: { withColorBar?: boolean }) => (
  <ItemTile
    name={__('Custom Package')}
    detail={__('Create a package for this client')}
    color={withColorBar ? getPackageThemeColor() : undefined}
    suffix={<PlusIcon color="neutralFaded" />}
    onAction={() => openPackageModal(PACKAGE_MODAL_MODES.ADD_CUSTOM, 'new', 'none')}
  />
);

interface PackagesTabProps {
  search: ItemSearch;
  packages: ReturnType<typeof useFoundPackages>;
}

export function PackagesTab(props: PackagesTabProps) {
  const pathname = useLocationValue((location) => location.pathname);
  // Outside the details pattern the empty object leaves all three undefined, and the categories
  // are shown.
  const { action, templateId, originalTemplateId } =
    findPattern(PACKAGE_DETAILS_PATTERN, pathname)?.params ?? {};
  // Any action other than add-package counts as custom. The key remounts the details when the
  // template changes, so no state of the previous package carries over.
  return (
    <>
      {templateId && originalTemplateId ? (
        <PackageDetails
          key={templateId}
          isCustom={action !== 'add-package'}
          templateId={templateId}
          originalTemplateId={originalTemplateId}
        />
      ) : (
        <PackageCategories {...props} />
      )}
      <PackageModalRoute />
    </>
  );
}

function PackageCategories({
  search,
  packages: { items, count, categories, error, retry },
}: PackagesTabProps) {
  const canCustomize = useCanCustomizePackages();
  // The error comes first, as a missing count would otherwise show the skeleton instead of the
  // retry.
  if (error) return <SearchErrorState search={search} onRetry={retry} />;
  if (count === undefined) return <SkeletonList length={4} />;
  // Whoever may customize doesn't get this empty state, since the custom tile can still be used
  // with zero packages.
  if (!count && !canCustomize) return <NothingOnSale header={__('No packages set up')} />;
  // Sections follow the order of categories, not of the packages; a package needs its categoryId
  // among them to appear.
  const byCategory = Map.groupBy(items, ({ categoryId }) => categoryId);
  return (
    <>
      {canCustomize && <TileGrid items={['custom']}>{(key) => <CustomPackageTile key={key} />}</TileGrid>}
      {categories.flatMap(({ id, name }) => {
        // A category without packages, for example after a search, has no entry in the map, and
        // flatMap drops its empty array.
        const own = byCategory.get(id);
        return own ? (
          <ResultSection key={id} title={name} count={own.length}>
            <PackageTileList items={own} />
          </ResultSection>
        ) : (
          []
        );
      })}
    </>
  );
}
