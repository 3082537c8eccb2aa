/*
 * Lets the user search and choose services in a modal, and reports the choice when it is applied.
 * Mounting starts the loading; the offers themselves arrive through props and are turned into
 * groups for `ServiceList`. Changes stay in local state until `apply` submits them, so closing the
 * modal otherwise drops them.
 */
import { type ReactNode, useMemo, useState } from 'react';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { ListSearch } from '#src/shared-ui/pickers/ListSearch.tsx';
import { __, p__ } from '#src/shared-ui/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { holdsAll, valuesOf } from './groupedSelectOptions.ts';
import { groupServiceOptions, type OfferFilter, type OfferRow } from './groupServiceOptions.ts';
import { ServiceList, ServiceListSkeleton } from './ServiceList.tsx';

/**
 * A basis of 0 makes the two footer buttons equally wide, whatever the length of their labels.
 */
const SHARING = { flex: '1 1 0' } as const;

export interface SelectServicesModalProps<Row extends OfferRow> {
  /** The loaded offers, and the function that refreshes them. */
  offers: readonly Row[];
  loadOffers: () => Promise<unknown>;
  filters?: readonly OfferFilter<Row>[];
  /** Shows one row for a service instead of one for each of its pricing levels. */
  groupSplInServices?: boolean;
  initialSelected: { services?: readonly string[]; selectedAll?: boolean };
  allowNoServiceSelected?: boolean;
  maxItemsSelected?: number;
  headerCaption?: ReactNode;
  qaType?: string;
  /**
   * Runs before `onClose` and `closeModal`.
   */
  onSubmit?: (choice: { selectedServices: string[]; selectedAll: boolean }) => void;
  onOpen?: () => void;
  onClose?: () => void;
  /**
   * Has to unmount this component, because the modal is rendered with `isOpen` fixed to true.
   */
  closeModal: () => void;
}

export function SelectServicesModal<Row extends OfferRow>({
  offers,
  loadOffers,
  filters,
  groupSplInServices,
  initialSelected,
  allowNoServiceSelected = false,
  maxItemsSelected,
  headerCaption,
  qaType = 'select-services-modal',
  onSubmit,
  onOpen,
  onClose,
  closeModal,
}: SelectServicesModalProps<Row>) {
  const isPhone = useIsMobile();
  const { loading, error } = useLoadOnMount(loadOffers, __('Oops, something went wrong'));
  const [search, setSearch] = useState('');
  // Stays undefined until the user changes something. Clearing the list gives an empty array,
  // which still counts as a change and doesn't bring the initial selection back.
  const [changed, setChanged] = useState<string[]>();

  // The dependencies are compared by identity, so a `filters` array created anew on each render
  // repeats the grouping each time.
  const groups = useMemo(
    () => groupServiceOptions(offers, filters, groupSplInServices),
    [offers, filters, groupSplInServices],
  );
  const all = valuesOf(groups);
  // Until the first change, `selectedAll` follows the offers: if 10 more arrive, they are selected
  // too.
  const selected = changed ?? (initialSelected.selectedAll ? all : [...(initialSelected.services ?? [])]);
  // Nothing can be applied while the offers are unknown. With `selectedAll` and no offers, the
  // choice would otherwise be submitted as an empty one. If loading fails but earlier offers are
  // there, the modal stays usable.
  const isBlind = loading || (Boolean(error) && all.length === 0);

  // Shared by Cancel, the modal's own closing and `apply`, so `onClose` also runs after a
  // submission and doesn't mean that the user cancelled.
  function close() {
    onClose?.();
    closeModal();
  }

  function apply() {
    // Submits the whole selection, including services that the current search hides. `selectedAll`
    // is true once every offer is in it, even if it also holds ids that no offer has.
    onSubmit?.({ selectedServices: selected, selectedAll: holdsAll(selected, all) });
    close();
  }

  return (
    <Modal
      isOpen
      title={__('Select services')}
      size="wide"
      mobileHeight="full"
      compactHeader={!isPhone}
      dialogContainerUnsafeStyle={isPhone ? undefined : { height: 680 }}
      qaType={qaType}
      onOpen={onOpen}
      onClose={close}
    >
      <Modal.Header description={headerCaption} qaType={`${qaType}-header`} />
      <Modal.Body>
        <Modal.Body.StickySection>
          <ListSearch
            qaType="search-services"
            label={__('Search services')}
            value={search}
            onChange={setSearch}
          />
        </Modal.Body.StickySection>
        <Modal.Body.Section>
          {loading ? (
            <ServiceListSkeleton />
          ) : (
            <ServiceList
              groups={groups}
              search={search}
              selected={selected}
              maxItemsSelected={maxItemsSelected}
              onChange={setChanged}
            />
          )}
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        {!isPhone && (
          <Button variant="secondary" size="l" isFull css={SHARING} onAction={close}>
            {p__('Cancel and close modal', 'Cancel')}
          </Button>
        )}
        <Button
          size="l"
          isFull
          css={SHARING}
          qaType="select-services-save-button"
          isDisabled={isBlind || (selected.length === 0 && !allowNoServiceSelected)}
          onAction={apply}
        >
          {__('Apply')}
        </Button>
      </Modal.Footer>
    </Modal>
  );
}
