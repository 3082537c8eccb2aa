/*
 * Shows the packages covered by a selection in a dialog with search and loading on scroll.
 * usePackageTemplates supplies the rows, the search text and the loading state, and the dialog
 * derives from these whether to show rows, a skeleton, an error or the empty state. An empty
 * selection is treated apart, so that it shows no packages at all.
 */
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { SelectableRowsSkeleton } from '#src/catalog/lists/listSkeletons.tsx';
import { PackageThumbnail } from '#src/catalog/shared/PackageThumbnail.tsx';
import { __ } from '#src/catalog/texts.ts';
import { VisibilityTracker } from '#src/core/components/VisibilityTracker.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { type ListedPackage, usePackageTemplates } from './usePackageTemplates.ts';

const row = css({ display: 'flex', alignItems: 'center', gap: '150', paddingBlock: '100' });
/**
 * Without a minimum width of 0 a flex child doesn't shrink below its content, and long names would
 * push the price out instead of being cut off.
 */
const texts = css({ flex: '1', minWidth: '0' });

/**
 * One row of the list. The description is left out when empty and otherwise cut after two lines.
 */
const PackageLine = ({ templateId, name, description, price, theme }: ListedPackage) => (
  <div className={row} data-qa={`applicable-package-${templateId}`}>
    <PackageThumbnail theme={theme} size="2xl" />
    <div className={texts}>
      <Text font="body-s-semibold" overflow="ellipsis" qaType="row-name">
        {name}
      </Text>
      {description && (
        <Text font="body-xs-regular" color="neutralFaded" lineLimit={2} qaType="row-description">
          {description}
        </Text>
      )}
    </div>
    <Price font="body-s-semibold" noWrap price={price} qaType="row-price" />
  </div>
);

interface SelectedPackagesProps {
  /**
   * When allSelected is true the ids are ignored, both for the query and for the count.
   */
  selectedValues: { allSelected: boolean; ids: readonly string[] };
  /**
   * The search field is hidden for selections smaller than this. If left out it is 0, so the field
   * is shown for any size.
   */
  minimumItemsToShowSearchField?: number;
}

function SelectedPackages({
  selectedValues: { allSelected, ids },
  minimumItemsToShowSearchField: minimum = 0,
  closeModal,
}: SelectedPackagesProps & RoutedModalProps) {
  // An undefined templateIds means no restriction to certain packages, while an array limits the
  // list to its ids.
  const list = usePackageTemplates({ templateIds: allSelected ? undefined : ids });
  const { packageTemplates, searchValue, setSearchValue } = list;
  // Guards each part of the body below. With no ids and allSelected false, the empty state shows
  // at once, whatever the hook is loading.
  const hasSelection = allSelected || ids.length > 0;
  // The total may be null while it isn't known, and the search field is shown in that case. With a
  // minimum of 10, a selection of 4 ids hides the field and one of 12 shows it.
  const count = allSelected ? list.totalEntries : ids.length;
  // An empty list means "nothing found" only once loading has ended without an error. The same
  // condition holds back loading of the next page, so a failed request isn't repeated by scrolling
  // but through the retry button.
  const isSettled = !list.loading && !list.error && !list.initialLoading;

  // The visibility tracker at the end of the list is keyed by the number of rows. Each page that
  // adds rows therefore mounts a new one, which can fire again even if the end of the list never
  // left the screen.
  return (
    <Modal
      isOpen
      size="wide"
      mobileHeight="high"
      title={__('Applicable packages')}
      qaType="applicable-packages-modal"
      onClose={closeModal}
    >
      <Modal.Header />
      <Modal.Body>
        {(count === null || count >= minimum) && (
          <Modal.Body.StickySection>
            <SearchField
              label={__('Search packages')}
              isLabelHidden
              placeholder={__('Search package')}
              qaType="search-field"
              value={searchValue}
              onChange={({ target }) => setSearchValue(target.value)}
              onClear={() => setSearchValue('')}
            />
          </Modal.Body.StickySection>
        )}
        <Modal.Body.Section>
          {hasSelection &&
            packageTemplates.map((template) => <PackageLine key={template.templateId} {...template} />)}
          {(!hasSelection || (isSettled && !packageTemplates.length)) && (
            <EmptyState
              about="notFound"
              isWhole
              qaType="empty"
              header={__('No packages found')}
              description={__('Try adjusting your search')}
              action={
                searchValue && {
                  text: __('Clear search'),
                  qaType: 'clear-search',
                  // Offered only while there is a search text, because clearing an empty search
                  // would change nothing.
                  onAction: () => setSearchValue(''),
                }
              }
            />
          )}
          {hasSelection && list.loading && (
            <SelectableRowsSkeleton count={3} hasCheckbox={false} hasDescription />
          )}
          {hasSelection && Boolean(list.error) && (
            <LoadFailure isWhole error={list.error} onRetry={list.refetch} />
          )}
          {hasSelection && isSettled && list.hasMore && (
            <VisibilityTracker key={packageTemplates.length} onShow={list.loadMore} />
          )}
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}
// Sets the name that React's developer tools show for this component.
SelectedPackages.displayName = 'PackagesShared.SelectedPackagesDisplayModal';

/** Shows which packages a selection covers. */
export const SelectedPackagesDisplayModal = createModalRoute<SelectedPackagesProps>(
  SelectedPackages,
  'applicable-packages',
);
