/*
 * Shows the history of a sale by month, with a field for adding notes and the means to edit or
 * delete them. One query feeds both views of the data: the month groups become sections, and the
 * lookup by id supplies the edit dialog. Changes to notes aren't patched into that data; each path
 * ends in a refetch that brings the list up to date.
 */
import { useSelector } from 'react-redux';
import { RefundErrorPlaceholder } from '#src/checkout/refund/refundPlaceholders.tsx';
import {
  buildSaleActivityNoteCreateBody,
  pointOfSalesApi,
} from '#src/checkout/sale-drawer/pointOfSalesApi.ts';
import { type DrawerSale, useFollowSale } from '#src/checkout/sale-drawer/useSale.ts';
import { __ } from '#src/checkout/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { FeedInput } from '#src/shared-ui/feeds/FeedInput.tsx';
import { EditNoteModal, useEditNoteModal } from './EditNoteModal.tsx';
import { useSaleActivity } from './saleActivities.ts';
import { SaleActivitySection, SaleActivitySkeleton } from './SaleActivitySection.tsx';

export function SaleActivity({ sale }: { sale: DrawerSale }) {
  const providerMoment = useSelector(providerSelectors.providerMoment);
  const providerId = useSelector(providerSelectors.getProvider)?.id ?? '';
  const { data, error, isLoading, fetchSaleActivity } = useSaleActivity({ saleId: sale.id, providerMoment });
  // The selected note isn't needed here, since the dialog finds its note by the id in the route.
  const { goToEditNoteModal } = useEditNoteModal();
  const withKey = useIdempotencyKey<string>(() => false);
  const months = data.groupedByCreatedAt;
  useFollowSale(sale.id, fetchSaleActivity);

  async function addNote(text: string) {
    const body = buildSaleActivityNoteCreateBody({ saleId: sale.id, providerId, text });
    // A failure rejects out of `addNote` to the input, which has its own failure text, and skips
    // the refetch below.
    await withKey(text, (idempotencyKey) =>
      pointOfSalesApi.createSaleActivityNote({ ...body, idempotencyKey }),
    );
    fetchSaleActivity();
  }

  const deleteNote = ({ id }: { id: string }) =>
    void confirm({
      title: __('Delete this note?'),
      content: __('This can’t be undone.'),
      ctaLabel: __('Delete'),
      variant: 'destructive',
      // The refetch runs after a failure too, so the list shows what is really stored, for example
      // when the note was already gone.
      onConfirm: () =>
        withOutcome(pointOfSalesApi.deleteSaleActivityNote(id), {
          done: __('Note deleted'),
          failed: __('The note couldn’t be deleted. Please try again.'),
        }).finally(fetchSaleActivity),
    });

  // The error placeholder and the skeleton appear only while no months are listed. A refetch that
  // fails later leaves the listed activities in place, and a retry swaps the placeholder for the
  // skeleton while it loads.
  return (
    <>
      <FeedInput
        placeholder={__('Add a note')}
        submitText={__('Add note')}
        failedText={__('The note couldn’t be saved. Please try again.')}
        onSubmit={addNote}
      />
      {!months.length &&
        (error && !isLoading ? (
          <RefundErrorPlaceholder refetch={fetchSaleActivity} />
        ) : (
          <SaleActivitySkeleton length={2} />
        ))}
      {months.map((activities) => {
        // Groups are made from existing activities and so are never empty. As a group covers one
        // calendar month, its first activity is enough to name it, and the title is unique enough
        // to be the key.
        const title = formatDate(providerMoment(activities[0]!.originalCreatedAt), {
          format: 'monthYearDate',
        });
        return (
          <SaleActivitySection
            key={title}
            title={title}
            activities={activities}
            goToEditNoteModal={goToEditNoteModal}
            deleteNote={deleteNote}
            originalSale={sale.linkedSales.find(({ id }) => id === sale.originalSaleId)}
          />
        );
      })}
      <EditNoteModal.Route notes={data.groupedById} onSaved={fetchSaleActivity} />
    </>
  );
}
