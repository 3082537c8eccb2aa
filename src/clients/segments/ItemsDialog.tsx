/*
 * Shows the dialog for choosing services, products, memberships or clients and hands the choice
 * back as one kind of selection: either a list of ids or "all". Three of the kinds are panes
 * inside a shared modal that closes after applying. Memberships bring a modal of their own and so
 * are handled apart. Each picker keeps its draft to itself until it is applied, so closing the
 * dialog changes nothing for the caller. The panes convert between the selection and whatever
 * their own list works with.
 */
import { useState } from 'react';
import { ListSearch } from '#src/shared-ui/pickers/ListSearch.tsx';
import type { ProductSelection } from '#src/catalog/shared/productSelection.ts';
import { ProductsPane } from '#src/catalog/shared/ProductsPane.tsx';
import { ServicesPane } from '#src/catalog/shared/ServicePickerField.tsx';
import { useServiceOptionGroups } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { Waiting } from '#src/clients/loading/Waiting.tsx';
import { useCustomerSearch } from '#src/clients/picker/useCustomerSearch.ts';
import { ClientLine } from '#src/clients/shared/ClientLine.tsx';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { __ } from '#src/clients/texts.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { useDebouncedValue } from '#src/core/hooks/useDebouncedValue.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FilterOptionsModal } from '#src/shared-ui/option-pickers/FilterOptionsModal.tsx';
import { InfiniteScrollList } from '#src/shared-ui/scrolling/InfiniteScrollList.tsx';
import { CheckboxRow } from '#src/shared-ui/select-services/GroupedCheckboxList.tsx';
import { metricOf, offeredMetrics, toggled } from './ruleGroups.ts';
import { countLabel } from './ruleWords.ts';
import { SegmentMetricGroupsQuery } from './segments.graphql.ts';

/**
 * Delays the client search behind the typing.
 */
const TYPING_PAUSE = 300;

export interface ItemsDialogProps {
  kind: 'service' | 'product' | 'membership' | 'customer';
  label: string;
  /**
   * With allSelected, ids doesn't list what is chosen: for memberships it holds the exceptions,
   * and Services returns it empty.
   */
  selection: ProductSelection;
  /** Offers "all", which includes items added later. */
  offersAll?: boolean;
  onApply: (selection: ProductSelection & { selectedProductsCount?: number }) => void;
  onClose: () => void;
}

/**
 * The menu's keys are a service id with an "s" in front, so id "12" goes in as "s12" and comes
 * back with the first character cut off. "All" is a single word for the pane and becomes
 * allSelected with no ids.
 */
function Services({ selection, offersAll, onApply }: ItemsDialogProps) {
  const menu = useServiceOptionGroups({ wholeServices: true });
  return (
    <ServicesPane
      menu={menu}
      includeSelectAll={offersAll}
      initial={selection.allSelected ? 'all' : selection.ids.map((id) => `s${id}`)}
      onApply={(keys) =>
        onApply(
          keys === 'all'
            ? { allSelected: true, ids: [] }
            : { allSelected: false, ids: keys.map((key) => key.slice(1)) },
        )
      }
    />
  );
}

/**
 * Without offersAll the "select all" choice is hidden. The pane already works with a selection, so
 * it is passed on unchanged.
 */
const Products = ({ selection, offersAll, onApply }: ItemsDialogProps) => (
  <ProductsPane initialSelected={selection} hideSelectAll={!offersAll} onSubmit={onApply} />
);

/**
 * Picks clients from a paged search and always returns plain ids, never "all". After a failed
 * fetch, the retry is simply another loadMore. The "No clients found" message waits until loading
 * has ended without a failure, so it doesn't flash up during a search.
 */
function Clients({ selection, onApply }: ItemsDialogProps) {
  const [search, setSearch] = useState('');
  // Kept apart from the search results, so clients ticked earlier stay chosen when a new search no
  // longer lists them. The count in the footer includes them.
  const [ids, setIds] = useState(selection.ids);
  // Trimmed before the delay, so adding a space at the end doesn't start another search.
  const { customers, isLoading, hasMore, fetchFailed, loadMore } = useCustomerSearch(
    useDebouncedValue(search.trim(), TYPING_PAUSE),
  );
  return (
    <>
      <Modal.Body css={{ height: '[560px]' }}>
        <Modal.Body.StickySection>
          <ListSearch label={__('Search clients')} value={search} onChange={setSearch} />
        </Modal.Body.StickySection>
        <Modal.Body.Section>
          <InfiniteScrollList hasMore={hasMore} isLoadingMore={isLoading} loadMore={loadMore}>
            {customers.map((client) => (
              <CheckboxRow
                key={client.id}
                label={clientName(client)}
                isChecked={ids.includes(client.id)}
                onChange={() => setIds(toggled(ids, client.id))}
              >
                <ClientLine client={client} />
              </CheckboxRow>
            ))}
          </InfiniteScrollList>
          {fetchFailed && <Waiting error retry={loadMore} />}
          {!isLoading && !fetchFailed && !customers.length && (
            <EmptyState about="notFound" isWhole header={__('No clients found')} />
          )}
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer css={{ alignItems: 'center' }}>
        <Text as="output">{countLabel(ids.length)}</Text>
        <Button size="l" onAction={() => onApply({ allSelected: false, ids })}>
          {__('Apply')}
        </Button>
      </Modal.Footer>
    </>
  );
}

function MembershipsDialog({ label, selection, onApply, onClose }: ItemsDialogProps) {
  const { data, error, retry } = useNewestQuery(SegmentMetricGroupsQuery, {});
  // FilterOptionsModal needs its options at once, so a modal with the same title stands in until
  // the data is there. An error that comes along with data doesn't block the choice.
  if (!data)
    return (
      <Modal isOpen size="wide" compactHeader title={label} onClose={onClose}>
        <Modal.Header />
        <Modal.Body>
          <Modal.Body.Section>
            <Waiting error={error} retry={retry} />
          </Modal.Body.Section>
        </Modal.Body>
      </Modal>
    );

  // If the metric isn't offered, the list is empty and the dialog still opens.
  const options = metricOf(offeredMetrics(data.metricGroups), 'PURCHASED_MEMBERSHIP')?.options ?? [];
  // Gives the other side of a choice: with options a, b and c, allBut(['b']) is a and c. Used in
  // both directions, to show stored exceptions as ticks and to turn ticks back into exceptions.
  const allBut = (ids: readonly string[]) => options.map(({ id }) => id).filter((id) => !ids.includes(id));
  function apply(ids: string[]) {
    // Once "all" was chosen it stays so while anything is ticked: unticking b of a, b and c gives
    // allSelected with b as the exception. Starting from a plain list, only ticking each option
    // turns it into "all", with no exceptions. Nothing ticked always means an empty list, even
    // when there are no options and allBut would be empty too.
    const allSelected = ids.length > 0 && (selection.allSelected || !allBut(ids).length);
    onApply({ allSelected, ids: allSelected ? allBut(ids) : ids });
  }
  return (
    <FilterOptionsModal
      title={label}
      allOptionLabel={__('All memberships')}
      options={options.map(({ id, name }) => ({ id, label: name }))}
      selectedValues={selection.allSelected ? allBut(selection.ids) : selection.ids}
      onApply={apply}
      onClose={onClose}
    />
  );
}

const PANES = { service: Services, product: Products, customer: Clients };

export default function ItemsDialog(props: ItemsDialogProps) {
  const { kind, label, onApply, onClose } = props;
  // Must come before the lookup, since PANES has no entry for memberships.
  if (kind === 'membership') return <MembershipsDialog {...props} />;
  const Pane = PANES[kind];
  // Replaces the caller's onApply in the pane, because it comes after the spread props. The
  // selection is handed over first and the dialog closed afterwards, so the panes needn't close it
  // themselves.
  const apply: typeof onApply = (selection) => {
    onApply(selection);
    onClose();
  };
  return (
    <Modal isOpen size="wide" mobileHeight="full" compactHeader title={label} onClose={onClose}>
      <Modal.Header />
      <Pane {...props} onApply={apply} />
    </Modal>
  );
}
