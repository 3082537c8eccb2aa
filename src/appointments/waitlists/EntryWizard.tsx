/*
 * Leads through creating or editing a waitlist entry in four steps: client, services, times and
 * review. The steps share one draft through WaitlistEntryContext, and nothing is stored until the
 * review step calls save. For an existing entry, save first joins the draft with what is stored by
 * then, checks the joined result and only then writes it. NewEntry and EditEntry wrap the same
 * wizard and differ in what happens after saving: one goes on to the new entry, the other returns
 * to the view behind it.
 */
import { useEffect, useRef, useState } from 'react';
import { waitlistEntryDrawerUrl } from '#src/appointments/paths.ts';
import { __ } from '#src/appointments/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { goBackThen, navigateBack, navigateTo } from '#src/core/routing/navigation.ts';
import { useEntryState } from '#src/core/routing/useEntryState.ts';
import { useJoinWithStored } from '#src/shared-ui/clashes/useJoinWithStored.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import type { WaitingClient } from './entryParts.tsx';
import { PreferredTimesStep } from './PreferredTimesStep.tsx';
import { toRequestedItem } from './requestedItems.ts';
import { ReviewStep, type WizardStep } from './ReviewStep.tsx';
import { ServicesStep } from './ServicesStep.tsx';
import { useSaveWaitlistEntry } from './useSaveWaitlistEntry.ts';
import { requestedItemsOf, type WaitlistEntry } from './WaitlistEntry.ts';
import {
  EMPTY_WAITLIST_ENTRY_DETAILS,
  toEntryInput,
  useWaitlistEntryDraft,
  WaitlistEntryContext,
  type WaitlistEntryDetails,
} from './WaitlistEntryContext.ts';
import {
  SELECT_OFFER_CATALOG_ITEM_ROUTE,
  useFetchOffers,
  useFetchServiceAddOns,
} from './WaitlistServicePicker.tsx';
import { fetchWaitlistEntry } from './waitlistEntries.ts';
import { WaitlistSubdrawer } from './WaitlistSubdrawer.tsx';
import { WizardClientStep } from './WizardClientStep.tsx';

/**
 * The order is the path through the wizard. The next step is found by position, a new entry starts
 * at the first and an existing one at the last, so review has to stay at the end.
 */
const STEPS: readonly WizardStep[] = ['client', 'services', 'times', 'review'];

/** The wizard's path when it opened, without the views opened inside it. */
const useInitialPathname = (word: string) =>
  useState(() => window.location.pathname.replace(new RegExp(`(/${word})(/.*)?$`), '$1'))[0];

/**
 * Used for the draft and again for both stored versions in joinWithStored. As all pass through the
 * same conversion, a difference found there comes from the data and not from its shape.
 */
const detailsOf = (entry: WaitlistEntry): WaitlistEntryDetails => ({
  requestedOfferItems: requestedItemsOf(entry).map(toRequestedItem),
  note: entry.note,
  customerId: entry.customerId,
  locationId: entry.locationId,
  preferredTimes: entry.preferredTimes,
});

interface EntryWizardProps {
  /** Missing for a new one. */
  entry?: WaitlistEntry;
  locationId: string;
  /**
   * Awaited by save and expected to take the wizard off the screen, because the save button stays
   * busy from then on.
   */
  onSaved: (id: string) => unknown;
  onClose: () => void;
}

/** A new entry goes through every step. An existing one opens on the summary, where each step can be changed. */
function EntryWizard({ entry, locationId, onSaved, onClose }: EntryWizardProps) {
  const draft = useWaitlistEntryDraft(
    entry ? detailsOf(entry) : { ...EMPTY_WAITLIST_ENTRY_DETAILS, locationId },
  );
  // The entry as it was when the wizard opened. The parent may pass a newer one after a reload,
  // but the join needs the state the person started from.
  const [opened] = useState(entry);
  const saveEntry = useSaveWaitlistEntry(entry?.id);
  // The word must be the one the route is registered with. With "edit", a path ending in /edit/abc
  // is cut to end in /edit, so views opened inside the wizard still count as part of it.
  const basePath = useInitialPathname(entry ? 'edit' : 'new-waitlist');
  useFetchOffers();
  useFetchServiceAddOns();

  // The draft holds just the customerId. The client is kept beside it because the client and
  // review steps need the whole record to show.
  const [client, setClient] = useState<WaitingClient | null>(entry?.customer ?? null);
  const [{ step, isRevision }, goTo] = useEntryState({ step: STEPS.at(entry ? -1 : 0)!, isRevision: false });
  // A ref and not state, so the prompt can see the new value at once, without waiting for another
  // render.
  const isLeaving = useRef(false);
  const revise = (revised: WizardStep) => goTo({ step: revised, isRevision: true });

  // The button that opened this step is gone, so the view takes the focus.
  const view = useRef<HTMLDivElement>(null);
  const hasItems = draft.waitlistEntryDetails.requestedOfferItems.length > 0;
  // Runs when the step changes and when the list of services turns from empty to filled or back.
  // The hidden div marks the place from which the panel is found. Focus moves only if it lies
  // outside the panel, so a field that already has it keeps it.
  useEffect(() => {
    const panel = view.current?.closest('section');
    if (panel && !panel.contains(document.activeElement)) panel.focus({ preventScroll: true });
    view.current?.parentElement?.scrollTo({ top: 0 });
  }, [step, hasItems]);

  // On the first view Back closes the wizard, anywhere else it goes one view back. For a new
  // entry, the client step opened from the summary isn't the first view, which is why isRevision
  // counts here.
  const isFirst = step === (entry ? 'review' : 'client') && !isRevision;
  const onBack = () => (isFirst ? onClose() : navigateBack());
  // A step opened from the summary returns there, since that is the view behind it.
  const onNext = () =>
    isRevision ? onBack() : goTo({ step: STEPS[STEPS.indexOf(step) + 1]!, isRevision: false });
  // From services, at position 1, onNext goes to position 2, times. The review step isn't given
  // these moves, so the position never runs past the end of STEPS.
  const moves = { onNext, onBack };

  // A name may be a path into a field. The part before the first dot picks the label, so
  // "preferredTimes.0" is called "Preferred times".
  const join = useJoinWithStored<ReturnType<typeof toEntryInput>>((name) => ({
    label: {
      customerId: __('Client'),
      requestedOfferItems: __('Services'),
      preferredTimes: __('Preferred times'),
      note: __('Note'),
    }[name.split('.')[0]!],
  }));
  /** Keeps a colleague's changes to other parts of the entry. */
  async function joinWithStored(known: WaitlistEntry, details: WaitlistEntryDetails) {
    const stored = (await fetchWaitlistEntry({ waitlistEntryId: known.id }))?.waitlistEntry;
    // If the entry can't be read any more the result is falsy, and save stops without writing.
    return (
      stored &&
      join({
        before: toEntryInput(detailsOf(known)),
        mine: toEntryInput(details),
        stored: toEntryInput(detailsOf(stored)),
      })
    );
  }

  async function save(details: WaitlistEntryDetails) {
    // A new entry has no stored version, so its draft is used as it is. The checks that follow
    // look at the joined input and not at the draft, because joining may have changed the client
    // or the times.
    const joined = opened ? await joinWithStored(opened, details) : toEntryInput(details);
    if (!joined) return undefined;
    const { customerId, ...input } = joined;
    // The list shows no entry without a client.
    if (!customerId) {
      toastService.addWarningToast(__('Select a client to save the entry'));
      // Opened as a revision, so the next button leads straight back to the summary.
      return revise('client');
    }
    if (!input.preferredTimes.length) return revise('times');
    const id = await saveEntry({ ...input, customerId, locationId: input.locationId! });
    // If the person has moved on in the meantime, they stay where they are.
    if (!id || !view.current) return undefined;
    // Has to be set before onSaved, which navigates away. The draft still differs from its start,
    // and the prompt would otherwise take the move for a loss of changes.
    isLeaving.current = true;
    await onSaved(id);
    // The button stays busy until the view has closed, so that pressing it again doesn't save twice.
    return new Promise(() => {});
  }

  return (
    <WaitlistEntryContext value={draft}>
      <WaitlistSubdrawer onClose={onBack} qaType="waitlist-wizard">
        <div ref={view} hidden />
        {step === 'client' && (
          <WizardClientStep
            {...moves}
            client={client}
            onChoose={(chosen) => {
              // Both have to change together: the first is what the steps show, the second is what
              // gets saved.
              setClient(chosen);
              draft.setCustomerId(chosen.id);
            }}
          />
        )}
        {step === 'services' && <ServicesStep {...moves} isRevision={isRevision} />}
        {step === 'times' && <PreferredTimesStep {...moves} />}
        {step === 'review' && (
          <ReviewStep
            title={entry ? __('Edit waitlist entry') : __('Add to waitlist')}
            client={client}
            onRevise={revise}
            onSave={save}
            onBack={onBack}
          />
        )}
        <SELECT_OFFER_CATALOG_ITEM_ROUTE.Route />
      </WaitlistSubdrawer>
      <UnsavedChangesPrompt
        promptWhen={draft.isDirty}
        basePath={basePath}
        intentionalNavigationRef={isLeaving}
      />
    </WaitlistEntryContext>
  );
}

type NewProps = { locationId: string; onChanged: () => unknown };
type EditProps = { entry: WaitlistEntry; onChanged: () => unknown };

function NewEntry({ locationId, onChanged, closeModal }: RoutedModalProps & NewProps) {
  function show(id: string) {
    // Not awaited, so the new entry opens without waiting for the parent to reload.
    onChanged();
    // Leaves the wizard's steps out of the history, so that Back doesn't return to an entry that has been saved.
    goBackThen(closeModal, () => navigateTo(waitlistEntryDrawerUrl(window.location, id)));
  }
  return <EntryWizard locationId={locationId} onSaved={show} onClose={() => closeModal()} />;
}

function EditEntry({ entry, onChanged, closeModal }: RoutedModalProps & EditProps) {
  async function show() {
    // Awaited before closing, so the entry behind the wizard has been read again by the time it is
    // visible.
    await onChanged();
    closeModal();
  }
  return (
    <EntryWizard entry={entry} locationId={entry.locationId} onSaved={show} onClose={() => closeModal()} />
  );
}

/**
 * This word and the "edit" below are repeated in the useInitialPathname call of EntryWizard and
 * have to change together with it.
 */
export const NewEntryView = createModalRoute<NewProps>(NewEntry, 'new-waitlist');
export const EditEntryView = createModalRoute<EditProps>(EditEntry, 'edit');
