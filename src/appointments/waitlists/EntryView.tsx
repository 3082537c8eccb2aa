/*
 * Shows one waitlist entry in a subdrawer, with its free times, services, wishes and note, and
 * lets it be refreshed, deleted, edited or booked. The route takes the id from the address and
 * mounts Entry, which reads the data and owns the actions; EntryDetails draws what was read. After
 * a save in the nested edit view the entry is read again and onChanged tells the parent. Whether
 * an entry is deleted, booked or still open decides which actions and notices appear.
 */
import { use, useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { formatDay, useClock } from '#src/appointments/booking-flow/useClock.ts';
import { nameOfClient } from '#src/appointments/data/nameOfClient.ts';
import { StepHeader } from '#src/appointments/edit-drawer/StepHeader.tsx';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { availableTimeSlotsStore } from '#src/appointments/shared/availableTimeSlotsStore.ts';
import { __ } from '#src/appointments/texts.ts';
import { OptionsMenu } from '#src/appointments/view-drawer/OptionsMenu.tsx';
import { Section } from '#src/appointments/view-drawer/Section.tsx';
import { WishEmailNotice } from '#src/appointments/view-drawer/TypedEmailNotice.tsx';
import { ClientLink } from '#src/clients/shared/ClientLink.tsx';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { RefreshIcon } from '#src/design-icons/RefreshIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { AvailableToBookSection, useBookSlot } from './AvailableToBookSection.tsx';
import {
  BODY_UNDER_TITLE,
  EntryStatus,
  PreferredTimesList,
  RequestedItemCard,
  spread,
  WaitingClientLine,
} from './entryParts.tsx';
import { EditEntryView } from './EntryWizard.tsx';
import { ReadFailure, WaitlistListSkeleton } from './listPlaceholders.tsx';
import { byDay } from './preferredTimes.ts';
import { toRequestedItem } from './requestedItems.ts';
import { WAITLIST_TABLES } from './useWaitlistList.ts';
import { deleteWaitlistEntry, useWaitlistEntry } from './waitlistEntries.ts';
import { getDeletedOfferItemsState, requestedItemsOf, type WaitlistEntry } from './WaitlistEntry.ts';
import { WaitlistSubdrawer } from './WaitlistSubdrawer.tsx';

interface EntryProps {
  waitlistEntryId: string;
  /**
   * Called after a deletion and after a saved edit, so that the parent can bring its own data up
   * to date.
   */
  onChanged: () => unknown;
  onClose: () => void;
}

function Entry({ waitlistEntryId: id, onChanged, onClose }: EntryProps) {
  const { data: entry, isLoading, fetch, refreshEntry } = useWaitlistEntry();
  // Tells "not asked yet" from "asked, but nothing came". Without it the failure notice could show
  // on the first render, before the read has begun.
  const [hasAsked, setHasAsked] = useState(false);
  const read = () => fetch(id).then(() => setHasAsked(true));
  // Lets the mount effect call read without listing it as a dependency. read is a new function on
  // each render, so as a dependency it would start a fetch every time.
  const readFirst = useEffectEvent(read);
  // Runs once for each mount. That is enough for a change of id too, since EntryOfAddress mounts a
  // new Entry for it.
  useEffect(() => void readFirst(), []);
  // A change in the tables reads the entry again only if it is already there. Until then the first
  // read or the retry button is in charge.
  useTableChanges(WAITLIST_TABLES, () => entry && read());
  const at = useSelector(providerSelectors.providerMoment);
  const { drawerPrefixPath: pathname, registerDrawerBackText } = use(DrawerContext);
  registerDrawerBackText(__('Back to waitlist'));

  async function refresh() {
    // The cached times are cleared before the entry is refreshed, so the order matters. The notice
    // appears only if refreshEntry gives a truthy result.
    availableTimeSlotsStore.clearCache();
    if (await refreshEntry(id)) toastService.addSuccessToast(__('Available times updated'));
  }

  async function remove() {
    // A rejected deletion is turned into null and handled like a falsy answer: the drawer stays
    // open, and neither the success notice nor onChanged follows.
    if (!(await deleteWaitlistEntry({ waitlistEntryId: id }).catch(() => null))) return;
    toastService.addSuccessToast(__('Waitlist entry deleted'));
    // The parent is told before the drawer closes, while this view is still mounted. The result
    // isn't awaited, so a slow reload doesn't hold up the closing.
    onChanged();
    onClose();
  }

  // Nothing is deleted here. The removal is handed over as onConfirm, and the result of confirm
  // itself isn't used.
  const askToRemove = () =>
    void confirm({
      variant: 'destructive',
      title: __('Delete waitlist entry?'),
      content: __('The client will no longer be offered open times for this request.'),
      ctaLabel: __('Delete'),
      onConfirm: remove,
    });

  // Neither deleted nor booked. An entry in this state can be refreshed and keeps its footer even
  // without a booking.
  const isOpen = entry && !entry.deletedAt && entry.status !== 'BOOKED';
  // Deleting is offered for booked entries as well, refreshing only for open ones. A deleted entry
  // has no menu at all, because the header leaves the actions out.
  const options = [
    ...(isOpen ? [{ key: 'refresh', title: __('Refresh'), prefixIcon: RefreshIcon, onAction: refresh }] : []),
    { key: 'delete', title: __('Delete'), prefixIcon: TrashIcon, onAction: askToRemove },
  ];
  // Stays undefined until the entry is there, which also leaves the header without its
  // description. The time of day is dropped before formatting.
  const added = entry && formatDay(at(entry.createdAt).toPlainDate().toString(), 'short');
  const showAppointment = (bookingId: string) =>
    navigateTo(APPOINTMENT_DRAWER_PATHS.viewUrl({ pathname, search: window.location.search }, bookingId));

  // The body shows exactly one of three things: the entry if there is one, even while it is being
  // read again; the skeleton while loading or before the first answer; otherwise the failure with
  // a retry. The footer button leads to the appointment if the entry has a bookingId, and to the
  // edit view if not. A booked entry without a bookingId has no footer, and neither has a deleted
  // one.
  return (
    <WaitlistSubdrawer onClose={onClose} qaType="waitlist-entry">
      <StepHeader
        title={__('Waitlist entry')}
        description={added && __('Added on %{date}', { date: added })}
        onBack={onClose}
        actions={entry && !entry.deletedAt && <OptionsMenu items={options} />}
      />
      <Drawer.Body isPadded css={BODY_UNDER_TITLE}>
        {entry && <EntryDetails entry={entry} onSaved={read} />}
        {!entry && (isLoading || !hasAsked) && <WaitlistListSkeleton />}
        {!entry && !isLoading && hasAsked && (
          <ReadFailure header={__('This entry couldn’t be loaded')} onRetry={read} />
        )}
      </Drawer.Body>
      {entry && !entry.deletedAt && (isOpen || entry.bookingId) && (
        <Drawer.Footer>
          <div className={spread}>
            <Text font="header-xs-semibold">{__('Estimated total')}</Text>
            <Price font="header-xs-semibold" price={Number(entry.estimatedValue)} />
          </div>
          <Button
            size="l"
            variant="secondary"
            onAction={() => (entry.bookingId ? showAppointment(entry.bookingId) : EditEntryView.navigateTo())}
          >
            {entry.bookingId ? __('View appointment') : __('Edit')}
          </Button>
        </Drawer.Footer>
      )}
      {entry && <EditEntryView.Route entry={entry} onChanged={() => Promise.all([read(), onChanged()])} />}
    </WaitlistSubdrawer>
  );
}

/**
 * Draws an entry that has been read and fetches nothing itself. onSaved goes to the notice about
 * the typed email, so that saving there reads the entry again.
 */
function EntryDetails({ entry, onSaved }: { entry: WaitlistEntry; onSaved: () => unknown }) {
  const { customer, note } = entry;
  const { is24Hours } = useClock();
  const book = useBookSlot(entry);
  const items = requestedItemsOf(entry);
  const { areAllRequestedOfferItemsDeleted, areSomeOfferItemsDeleted } = getDeletedOfferItemsState(items);
  // Without a customer there is nobody to book for, so no times are offered even if the entry
  // still has some.
  const cards = customer ? byDay(entry.availableTimeSlots) : [];
  // Limits the notice about unavailable times to entries that still wait. It also gives way when
  // every requested service is deleted, since the warning above it then says what has to be done.
  const isWaiting = entry.status === 'REQUESTED' && !entry.deletedAt;
  return (
    <>
      <div className={spread}>
        {customer ? (
          <WaitingClientLine
            client={customer}
            name={<ClientLink customerId={customer.id}>{nameOfClient(customer)}</ClientLink>}
          />
        ) : (
          <Text color="neutralFaded">{__('The client has been deleted')}</Text>
        )}
        <EntryStatus entry={entry} />
      </div>
      {customer && entry.typedEmail && (
        <WishEmailNotice customerId={customer.id} email={entry.typedEmail} onSaved={onSaved} />
      )}
      {areSomeOfferItemsDeleted && entry.status !== 'BOOKED' && (
        <Callout
          variant="warning"
          description={
            areAllRequestedOfferItemsDeleted
              ? __('The requested services have been deleted. Edit the entry to choose others.')
              : __('Some requested services have been deleted. Only the others will be booked.')
          }
        />
      )}
      {cards.length > 0 && (
        <AvailableToBookSection
          availableToBookCardsData={cards}
          isTimeFormat24h={is24Hours}
          handleSlotSelection={book}
        />
      )}
      {isWaiting && !cards.length && !areAllRequestedOfferItemsDeleted && (
        <Callout
          description={__(
            'None of the preferred times are available yet. When one opens up, it will appear here.',
          )}
        />
      )}
      <Section title={__('Services')}>
        {items.map(toRequestedItem).map((item) => (
          <RequestedItemCard key={item.key} item={item} />
        ))}
      </Section>
      <Section title={__('Preferred dates and times')}>
        <PreferredTimesList times={entry.preferredTimes} />
      </Section>
      {note && (
        <Section title={__('Notes')}>
          <Text preWrap overflow="break" dir="auto">
            {note}
          </Text>
        </Section>
      )}
    </>
  );
}

type RouteProps = Pick<EntryProps, 'onChanged'>;

/**
 * Connects the address with the view: the id comes from the matched path, and closing the route
 * closes the drawer.
 */
function EntryOfAddress({ match, closeModal, onChanged }: RoutedModalProps & RouteProps) {
  const id = match.params.waitlistEntryId!;
  // The key ties all state to the id. Moving from one entry to another mounts a new Entry, so
  // hasAsked starts at false and the first read runs again.
  return <Entry key={id} waitlistEntryId={id} onChanged={onChanged} onClose={() => closeModal()} />;
}

/**
 * The parameter name has to stay the same as the one EntryOfAddress reads from match.params, or
 * the id would be undefined there.
 */
export const EntryView = createModalRoute<RouteProps>(EntryOfAddress, 'entry', 'waitlistEntryId');
