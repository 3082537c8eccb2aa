/*
 * Connects the receipts settings to the API and the store: it saves invoice notes, sequences and
 * receipt details, and offers selectors and loaders for reading. Reads go through providerApi into
 * the store, and the selectors take the records from there. The saves differ in how they fail:
 * updateProviderInvoiceSettings turns an error into a toast and false, while saveInvoiceNote and
 * saveSequence hand their promise to the caller.
 */
import { Location, teamNameOf } from '#src/core/entities/Location.ts';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { settings } from '#src/core/startup/settings.ts';
import { createOrmSelector, wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';
import { handleSettingsError } from '#src/settings/shared/handleSettingsError.ts';
import { __ } from '#src/settings/texts.ts';
import type { ReceiptDetailsValues } from '#src/settings/wire.ts';
import { InvoiceSequence, ReceiptDetails } from './receiptRecords.ts';

const { patchInvoiceNote } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { invoiceNote: { url: 'locations/:id/invoice-note', operations: ['patch'] } },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'invoice-notes-api',
  ),
);

export const saveInvoiceNote = (locationId: string, invoiceNote: string) =>
  patchInvoiceNote(locationId, Location.toApiResource({ invoiceNote }));

/**
 * Replaces the location's id with a copy of the record, named by teamNameOf, or with null when the
 * session has none. Because it is a copy, the location in the store keeps its own name.
 */
function withLocation(session: Session, sequence: InvoiceSequence) {
  const location = session.get(Location, sequence.location);
  return { ...sequence, location: location ? { ...location, name: teamNameOf(location) } : null };
}

export const invoiceSequenceSelectors = wrapSelectors({
  getInvoiceSequenceList: (session) =>
    session.all(InvoiceSequence).map((sequence) => withLocation(session, sequence)),
  getInvoiceSequence(session, id: string | undefined) {
    const sequence = session.get(InvoiceSequence, id);
    return sequence ? withLocation(session, sequence) : null;
  },
});

export const useInvoiceSequenceListLoader = () => useLoadOnMount(() => providerApi.readInvoiceSequenceList());

export interface SequenceValues {
  prefix: string;
  nextValue: string;
}

/**
 * Form fields hold strings, so { prefix: null, nextValue: 42 } becomes { prefix: '', nextValue:
 * '42' }.
 */
export const toSequenceValues = ({ prefix, nextValue }: Pick<InvoiceSequence, 'prefix' | 'nextValue'>) => ({
  prefix: prefix ?? '',
  nextValue: nextValue ? String(nextValue) : '',
});

/** What is left out stays: sales go on while a form is open, and an untouched number must not turn them back. */
export const saveSequence = (id: string, { prefix, nextValue }: Partial<SequenceValues>) =>
  providerApi.patchInvoiceSequence(
    id,
    InvoiceSequence.toApiResource({
      prefix,
      nextValue: nextValue === undefined ? undefined : Number(nextValue),
    }),
  );

export const getReceiptDetails = createOrmSelector((session) => session.first(ReceiptDetails));

/**
 * The read has to finish before the store is asked, or the details could be old. When there is
 * still no record it throws GONE, so a caller gets details or a rejection, never an empty result.
 */
export async function readReceiptDetails() {
  await providerApi.readReceiptDetails();
  const details = getReceiptDetails(store.getState());
  if (!details) throw GONE;
  return details;
}

async function updateProviderInvoiceSettings(attributes: ReceiptDetailsValues) {
  try {
    const type = 'provider-invoice-settings-update-requests';
    // The type is that of an update request, not the model's own 'provider-invoice-settings', so
    // the body is written out here and doesn't come from ReceiptDetails.toApiResource.
    await providerApi.patchProviderInvoiceSettings({ data: { type, id: null, attributes } });
    toastService.addSuccessToast(__('Sales & Receipts updated'));
    return true;
  } catch (error) {
    handleSettingsError(error, __('Something went wrong, couldn’t update sales & receipts settings'));
    return false;
  }
}

/** Returns a function that shows the outcome as a toast and resolves to whether it was saved. It never rejects. */
export const useUpdateProviderInvoiceSettings = () => updateProviderInvoiceSettings;
