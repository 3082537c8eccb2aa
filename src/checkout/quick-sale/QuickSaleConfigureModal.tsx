/*
 * Lets the user choose and order the quick sale items of the current location. Edits stay in local
 * state until Save hands the opened and the edited list to quickSaleStore. The body has two views:
 * the sortable list while the search is blank, and the candidates as soon as something is typed.
 * Adding goes through the same change function as removing, which enforces the limit and returns
 * to the list. Closing with unsaved changes leads through UnsavedChangesModal.
 */
import { type ReactNode, useRef, useState } from 'react';
import { SearchErrorState, SearchNoResultsState } from '#src/checkout/items/searchStates.tsx';
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { __ } from '#src/checkout/texts.ts';
import { MOST_QUICK_SALE_ITEMS } from '#src/checkout/wire.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { SortableArea } from '#src/design-system/sortable/SortableArea.tsx';
import { DragHandle, SortableItem } from '#src/design-system/sortable/SortableItem.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { UnsavedChangesModal } from '#src/shared-ui/unsaved-changes/UnsavedChangesModal.tsx';
import { describeKind } from './quickSaleKinds.ts';
import { keyOf, quickSaleStore } from './quickSaleStore.ts';
import { type Candidate, useQuickSaleCandidates } from './useQuickSaleCandidates.ts';

const column = css({ display: 'flex', flexDirection: 'column', gap: '200' });
const row = css({ display: 'flex', alignItems: 'center', gap: '100', paddingBlock: '75' });
const words = css({ flex: '1', display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)' });

interface RowProps {
  item: Candidate;
  /**
   * Set for chosen items, which can be dragged; candidates have none.
   */
  handle?: ReactNode;
  icon: DesignIconComponent;
  label: string;
  onAction: () => void;
}

/**
 * Calls the hook usePriceFormatter in its markup, so it has to be rendered as an element and not
 * called as a plain function.
 */
const Row = ({ item, handle, icon, label, onAction }: RowProps) => (
  <div className={row}>
    {handle}
    <div className={words}>
      <Text font="body-s-semibold" overflow="ellipsis">
        {item.name}
      </Text>
      <Text font="body-xs-regular" color="neutralFaded">
        {describeKind(item) +
          DotCharacter +
          usePriceFormatter().formatPrice({ price: item.salePrice, priceType: item.priceType })}
      </Text>
    </div>
    <Button variant="tertiary" isLabelHidden icon={icon} onAction={onAction}>
      {label}
    </Button>
  </div>
);

function QuickSaleConfigure({
  initialQuickSaleItems,
  closeModal,
}: { initialQuickSaleItems: readonly Candidate[] } & RoutedModalProps) {
  const { locationId } = useCheckoutOrderContext();
  // Keeps the list as it was when the modal mounted. The tab builds a new array on each render, so
  // the prop itself would be no stable base for isDirty or for saving.
  const [opened] = useState(initialQuickSaleItems);
  const [items, setItems] = useState(opened);
  const [typed, setTyped] = useState('');
  const field = useRef<HTMLInputElement>(null);
  // Runs parallel to items: the key at an index belongs to the item at that index, which byKey
  // depends on.
  const keys = items.map(keyOf);
  // The assertion holds for keys taken from the current list, which is what SortableArea is given
  // as ids.
  const byKey = (key: string) => items[keys.indexOf(key)]!;
  // Order counts: "a,b" turned into "b,a" is dirty, while adding an item at the end and removing
  // it again is not.
  const isDirty = keys.join() !== opened.map(keyOf).join();

  // Keeps the focus in the field, so the next item can be typed at once.
  function clear() {
    setTyped('');
    field.current?.focus();
  }
  // Exactly MOST_QUICK_SALE_ITEMS is still accepted; one more leaves the list as it was and shows
  // the toast.
  function change(changed: readonly Candidate[]) {
    if (changed.length <= MOST_QUICK_SALE_ITEMS) setItems(changed);
    else
      toastService.addInfoToast(
        __('You can have up to %{count} items. Remove one first.', { count: MOST_QUICK_SALE_ITEMS }),
      );
    // Also runs after a refusal, because the blank search brings back the list, where an item can
    // be removed.
    clear();
  }
  // The store gets both lists, the one opened and the one edited. The modal closes only on
  // success; after a failure it stays open with the edits intact, so Save can be pressed again. As
  // the error handler is the second argument of then, it covers the save and not closeModal.
  const save = () =>
    quickSaleStore.save(locationId, opened, items).then(
      () => closeModal(),
      (error: unknown) =>
        reportAndToastError(error, __('The quick sale items couldn’t be saved. Please try again.')),
    );

  // onClose asks first when there are changes, and discarding them there calls closeModal
  // directly. A search of spaces only counts as blank, so the sortable list stays. Reordering
  // calls setItems without the limit check, as it can't change the number of items.
  return (
    <Modal
      isOpen
      title={__('Quick sale items')}
      onClose={() => (isDirty ? UnsavedChangesModal.navigateTo() : closeModal())}
    >
      <Modal.Header
        description={__('Choose the items this location sells most. They’ll appear in this order.')}
      />
      <Modal.Body>
        <Modal.Body.Section>
          <div className={column}>
            <SearchField
              ref={field}
              name="quickSaleSearch"
              placeholder={__('Search for an item to add')}
              value={typed}
              onChange={({ target }) => setTyped(target.value)}
              onClear={clear}
            />
            {typed.trim() ? (
              <Candidates
                search={{ text: typed.trim(), clear }}
                takenKeys={keys}
                onAdd={(item) => change([...items, item])}
              />
            ) : (
              <SortableArea
                layout="list"
                ids={keys}
                getLabel={(key) => byKey(key).name}
                onReorder={(order) => setItems(order.map(byKey))}
              >
                <div>
                  {items.map((item) => (
                    <SortableItem key={keyOf(item)} id={keyOf(item)}>
                      <Row
                        item={item}
                        handle={<DragHandle name={item.name} />}
                        icon={TrashIcon}
                        label={__('Remove %{name}', { name: item.name })}
                        onAction={() => change(items.filter((other) => other !== item))}
                      />
                    </SortableItem>
                  ))}
                </div>
              </SortableArea>
            )}
          </div>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button size="l" onAction={save}>
          {__('Save')}
        </Button>
      </Modal.Footer>
      <UnsavedChangesModal.Route onDiscard={closeModal} />
    </Modal>
  );
}

interface CandidatesProps {
  search: { text: string; clear: () => void };
  /**
   * Keys of the items already chosen, in the form that keyOf gives.
   */
  takenKeys: readonly string[];
  onAdd: (item: Candidate) => void;
}

function Candidates({ search, takenKeys, onAdd }: CandidatesProps) {
  const { without, isLoading, failed } = useQuickSaleCandidates(search.text);
  // Chosen items are left out, so none can be added twice; duplicate keys would make byKey and the
  // React keys ambiguous.
  const found = without((candidate) => takenKeys.includes(keyOf(candidate)));
  // Rows, skeleton and error aren't exclusive: what has been found stays visible while more is
  // loading or after a failure. "No results" needs all three to be absent.
  return (
    <div>
      {found.map((item) => (
        <Row
          key={keyOf(item)}
          item={item}
          icon={PlusIcon}
          label={__('Add %{name}', { name: item.name })}
          onAction={() => onAdd(item)}
        />
      ))}
      {isLoading && <Skeleton height={52} />}
      {failed && <SearchErrorState search={search} onRetry={failed.retry} />}
      {!found.length && !isLoading && !failed && <SearchNoResultsState search={search} />}
    </div>
  );
}

/**
 * Gives the modal its own route, so QuickSaleTab can open it by navigating and pass the initial
 * items through Route.
 */
export const QuickSaleConfigureModal = createModalRoute(QuickSaleConfigure, 'configure-quick-sale');
