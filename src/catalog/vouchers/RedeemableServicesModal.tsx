/*
 * Shows a modal with the services that a voucher covers, under category headings and with their
 * prices. The loader runs the caller's requests, but their result is not handed to the list. The
 * list reads the offers from the Redux store instead, so makeApiCalls must have put them there by
 * the time it resolves. Filtering and grouping are done on each render, and the groups are then
 * flattened into rows for the windowed list.
 */
import { useSelector } from 'react-redux';
import type { OfferItem } from '#src/catalog/shared/OfferItem.ts';
import { getAllOffers } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { __ } from '#src/catalog/texts.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { PromiseLoaderWithRetry } from '#src/shared-ui/loading/PromiseLoaderWithRetry.tsx';
import { WindowedRows } from '#src/shared-ui/scrolling/WindowedRows.tsx';
import { groupServiceOptions, type OfferFilter } from '#src/shared-ui/select-services/groupServiceOptions.ts';

/**
 * Kept apart from the modal's own props, because the modal passes everything it doesn't use itself
 * straight to the list.
 */
interface RedeemableListProps {
  filters?: readonly OfferFilter<OfferItem>[];
  filtersBeforeServiceFormatting?: readonly OfferFilter<OfferItem>[];
  groupSplInServices?: boolean;
}

interface RedeemableServicesModalProps extends RedeemableListProps {
  title?: string;
  qaType?: string;
  onExit: () => void;
  /** Called when the modal opens, and again whenever the function changes, so it must be stable. */
  makeApiCalls: () => Promise<unknown>;
}

/** The services that a voucher can be used for. */
export const RedeemableServicesModal = ({
  title = __('Redeemable services'),
  qaType = 'services-modal',
  onExit,
  makeApiCalls,
  ...list
}: RedeemableServicesModalProps) => (
  <Modal isOpen size="wide" title={title} qaType={qaType} onClose={onExit}>
    <Modal.Header />
    <Modal.Body>
      <Modal.Body.Section>
        <PromiseLoaderWithRetry loadPromise={makeApiCalls}>
          <RedeemableList {...list} />
        </PromiseLoaderWithRetry>
      </Modal.Body.Section>
    </Modal.Body>
  </Modal>
);

function RedeemableList({
  filters = [],
  filtersBeforeServiceFormatting = [],
  groupSplInServices,
}: RedeemableListProps) {
  // Subscribes to the store, so the list is rebuilt when the offers change while the modal is
  // open.
  const offers = useSelector(getAllOffers);
  const { formatPrice } = usePriceFormatter();
  // Both sets of filters go in as one array, with filtersBeforeServiceFormatting first.
  const groups = groupServiceOptions(
    offers,
    [...filtersBeforeServiceFormatting, ...filters],
    groupSplInServices,
  );
  // The windowed list needs flat rows, so each row carries what it must know about its group. Hair
  // with Cut and Colour, then Nails with Gel, gives three rows: their headings are Hair, false and
  // Nails, and isLast is false, true and true. A group without values adds no row and so no
  // heading.
  const rows = groups.flatMap(({ label, values }) =>
    values.map((option, index) => ({
      ...option,
      heading: index === 0 && label,
      isLast: index === values.length - 1,
    })),
  );
  // Tests the rows and not the groups, since groups that are all empty would still leave nothing
  // to show.
  if (!rows.length)
    return <EmptyState about="notFound" isWhole qaType="placeholder-icon" header={__('No services found')} />;

  // The option's value is the key across the whole flat list, so it has to be unique over all
  // groups and not just within one. The price shown is the one before any discount.
  return (
    <WindowedRows rows={rows} rowHeight={56} keyOf={({ value }) => value}>
      {({ heading, name, isLast, data: { description, price } }) => (
        <>
          {heading && (
            <Text
              as="h3"
              font="header-xs-semibold"
              qaType="category-header"
              css={{ paddingBlockStart: '200' }}
            >
              {heading}
            </Text>
          )}
          <ListItem variant={isLast ? 'lowest' : 'lower'}>
            <ListItem.Content>
              <ListItem.Content.Label label={name} />
              {description && <ListItem.Content.Description description={description} />}
            </ListItem.Content>
            <ListItem.Suffix
              rightSection={
                <Text noWrap>
                  {formatPrice({
                    price: price.nonDiscountedValue,
                    priceType: price.type,
                    enableFromFree: true,
                  })}
                </Text>
              }
            />
          </ListItem>
        </>
      )}
    </WindowedRows>
  );
}
