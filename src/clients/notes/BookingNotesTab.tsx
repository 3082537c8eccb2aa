/*
 * Lists the notes that were written on a client's appointments, with a menu to open the
 * appointment or delete the note. The paged request decides which notes appear and in what order,
 * while their contents come from the store by id. A deletion therefore has to update both.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { openAppointment } from '#src/clients/drawer/AppointmentRow.tsx';
import { useOpenedClient } from '#src/clients/drawer/ClientDrawerContext.ts';
import { PagedList } from '#src/clients/drawer/PagedList.tsx';
import { readByOffset, usePages } from '#src/clients/drawer/usePages.ts';
import { legacyCustomersApi } from '#src/clients/shared/legacyCustomersApi.ts';
import { __ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { FeedItem } from '#src/shared-ui/feeds/FeedItem.tsx';
import { NoteFrame } from './NoteCard.tsx';
import { deleteBookingNote, noteSelectors } from './noteModels.ts';

export function BookingNotesTab() {
  const customerId = useOpenedClient().client.id;
  const { canBookAppointments } = usePermissions();
  const { day } = useBusinessFormats();
  const known = useSelector(noteSelectors.getBookingNoteDict);
  // The service counts pages from 1, the list counts rows from 0. With a limit of 20, offset 40
  // becomes 40 / 20 + 1, page 3. The offset has to be a multiple of the limit, or the page would
  // be a fraction.
  const pages = usePages(
    (after) =>
      readByOffset(after, ({ offset, limit }) =>
        legacyCustomersApi.readCustomerBookingNotes(customerId, { page: offset / limit + 1, perPage: limit }),
      ),
    [customerId],
  );

  const remove = (id: string) =>
    confirmDeletion({
      title: __('Delete this note?'),
      content: __('It will also be removed from the appointment.'),
      // The service comes first, so a refused deletion leaves the note on screen. Removing it from
      // the store then hides its row at once, because ids without a stored note are skipped below.
      // The reload is still needed, since the later rows have moved up by one.
      async onDelete() {
        await legacyCustomersApi.deleteBookingNote(id);
        deleteBookingNote(id);
        pages.reload();
      },
      done: __('Note deleted'),
      failed: __('The note couldn’t be deleted. Please try again.'),
    });

  return (
    <PagedList pages={pages} empty={<EmptyState about="documents" isWhole header={__('No notes')} />}>
      {(rows) =>
        rows
          .flatMap(({ id }) => known[id] ?? [])
          .map(({ id, body, bookingId, date }) => {
            const title = __('Appointment on %{date}', { date: day(date) });
            // A note without a booking gets no menu at all, so it can't be deleted here either.
            // With a booking, viewing is always offered and deleting only to people who can book
            // appointments.
            const actions = bookingId && [
              { label: __('View appointment'), onAction: () => openAppointment(bookingId) },
              ...(canBookAppointments
                ? [{ label: __('Delete'), onAction: () => remove(id), isDestructive: true }]
                : []),
            ];
            return (
              <NoteFrame
                key={id}
                title={title}
                menu={actions && <ActionsMenu label={title} actions={actions} />}
              >
                <FeedItem.Note>{body}</FeedItem.Note>
              </NoteFrame>
            );
          })
      }
    </PagedList>
  );
}
