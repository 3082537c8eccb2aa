/*
 * Draws the receipts settings page: it loads the receipt details, the locations and the numbering
 * sequences, and shows a skeleton or an error with a retry until they are there. The details and
 * sequences are then read from the store through selectors. Cards and list rows open their modals
 * by navigating, so the matching Route elements have to be rendered on the page as well.
 */
import { useSelector } from 'react-redux';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { withMainGraphqlClient } from '#src/settings/hub/withMainGraphqlClient.tsx';
import { isEInvoicingActive, useEInvoicingStatus } from '#src/settings/shared/eInvoicing.ts';
import { BulkEditButton, SettingsSectionTitle } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { __ } from '#src/settings/texts.ts';
import { InvoiceNoteCard, InvoiceNoteModal } from './InvoiceNoteCard.tsx';
import { ReceiptDetailsCard, ReceiptDetailsEditModal } from './ReceiptDetailsCard.tsx';
import { getReceiptDetails, invoiceSequenceSelectors, useInvoiceSequenceListLoader } from './receipts.ts';
import { ReceiptSequencingBulkEditModal, ReceiptSequencingEditModal } from './sequenceModals.tsx';

function SalesAndReceiptsPage() {
  // The order counts: the error text below looks at index 1 for the sequences. Both entries are
  // hook calls, so they have to stay above the early returns and run on every render.
  const reads = [
    useLoadOnMount(() => Promise.all([providerApi.readReceiptDetails(), readLocationList()])),
    useInvoiceSequenceListLoader(),
  ];
  const eInvoicing = useEInvoicingStatus();
  const details = useSelector(getReceiptDetails);
  const locations = useReachableLocations();

  if (reads.some(({ loading }) => loading)) return <SettingsPageSkeleton.Page variant="article" />;
  // Missing details count as a failure even when no read reported an error, because the card needs
  // the record. A retry repeats both reads.
  if (!details || reads.some(({ error }) => error))
    return (
      <SettingsErrorPlaceholder
        description={reads[1]!.error ? __('Could not fetch receipt sequencing settings') : undefined}
        onRetry={() => reads.forEach(({ retry }) => retry())}
      />
    );

  // While there is no answer, bulk editing stays away, since e-invoicing could still turn out to
  // be active. The button also needs more than one location.
  const canBulkEdit = eInvoicing.hasAnswered && !isEInvoicingActive(eInvoicing.status);
  return (
    <SettingsSubpage
      title={__('Receipts')}
      description={__('What your receipts say, and how they’re numbered')}
    >
      <ReceiptDetailsCard details={details} />
      {locations.length > 0 && (
        <>
          <InvoiceNoteCard locations={locations} />
          <ReceiptNumbering canBulkEdit={canBulkEdit && locations.length > 1} />
        </>
      )}

      {/* The address of a sequence's modal also begins with "edit", so this one has to match exactly. */}
      <ReceiptDetailsEditModal.Route exact details={details} />
      <ReceiptSequencingEditModal.Route />
      {canBulkEdit && <ReceiptSequencingBulkEditModal.Route />}
      <InvoiceNoteModal.Route />
    </SettingsSubpage>
  );
}

function ReceiptNumbering({ canBulkEdit }: { canBulkEdit: boolean }) {
  // A sequence whose location isn't in the store has `location: null` here and gets no row. Prefix
  // 'A-' with next value 42 reads 'A-42', and a null part adds nothing. `bdi` keeps the direction
  // of the surrounding text from reordering it.
  const sequences = useSelector(invoiceSequenceSelectors.getInvoiceSequenceList);
  const bulkEdit = <BulkEditButton onAction={() => ReceiptSequencingBulkEditModal.navigateTo()} />;
  return (
    <>
      <SettingsSectionTitle
        title={__('Receipt numbering')}
        description={__('The next receipt number at each location')}
        action={canBulkEdit && bulkEdit}
      />
      <SettingsList label={__('Receipt numbering')}>
        {sequences.map(
          ({ id, location, prefix, nextValue }) =>
            location && (
              <SettingsList.Item
                key={id}
                title={location.name}
                value={<bdi>{`${prefix ?? ''}${nextValue ?? ''}`}</bdi>}
                onEdit={() => ReceiptSequencingEditModal.navigateTo([id])}
              />
            ),
        )}
      </SettingsList>
    </>
  );
}

export default withMainGraphqlClient(SalesAndReceiptsPage);
