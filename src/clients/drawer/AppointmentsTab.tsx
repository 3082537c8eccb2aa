/*
 * Lists the client's appointments page by page under chips that filter them by status. The chosen
 * key is kept in state, and `filterFor` turns it into the order and filter of the query. The
 * client and the key are also passed to `usePages` as the values the pages depend on.
 */
import { useState } from 'react';
import { __ } from '#src/clients/texts.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { AppointmentRow } from './AppointmentRow.tsx';
import { useBookClient } from './ClientActions.tsx';
import { CustomerAppointments } from './clientDrawer.graphql.ts';
import { useOpenedClient } from './ClientDrawerContext.ts';
import { FilterChips, Rows } from './drawerBlocks.tsx';
import { PagedList } from './PagedList.tsx';
import { PAGE_SIZE, pageOfConnection, usePages } from './usePages.ts';

/**
 * `as const` keeps the keys as literal types, from which `Choice` is derived. The keys in capitals
 * go into the query unchanged as statuses, so they can't be renamed freely.
 */
const choices = () =>
  [
    { key: 'all', title: __('All') },
    { key: 'upcoming', title: __('Upcoming') },
    { key: 'COMPLETED', title: __('Completed') },
    { key: 'CANCELLED', title: __('Canceled') },
    { key: 'NO_SHOW', title: __('No-shows') },
  ] as const;
type Choice = ReturnType<typeof choices>[number]['key'];

/**
 * Upcoming visits run in ascending order, so the nearest comes first; the other choices start with
 * the latest. 'NO_SHOW', for example, gives 'DESC' with the status 'NO_SHOW'.
 */
function filterFor(choice: Choice) {
  if (choice === 'all') return { direction: 'DESC' } as const;
  if (choice === 'upcoming') return { direction: 'ASC', onlyFuture: true } as const;
  return { direction: 'DESC', statusLabel: { status: choice, statusLabelFilterType: 'STATUS' } } as const;
}

export function AppointmentsTab() {
  const customerId = useOpenedClient().client.id;
  // Undefined for a deleted client, which leaves the empty state without its button.
  const book = useBookClient();
  const [choice, setChoice] = useState<Choice>('all');
  const pages = usePages(
    async (after) => {
      const asked = { customerId, first: PAGE_SIZE, after, ...filterFor(choice) };
      return pageOfConnection((await readOrThrow(CustomerAppointments, asked)).appointments);
    },
    [customerId, choice],
  );
  return (
    <>
      <FilterChips
        label={__('Status')}
        options={choices()}
        isChosen={(key) => key === choice}
        onChoose={setChoice}
      />
      <PagedList
        pages={pages}
        failureText={__('Failed to load appointments')}
        empty={
          <EmptyState
            about="calendar"
            isWhole
            header={__('No appointments')}
            action={book && { text: __('Book now'), onAction: book }}
          />
        }
      >
        {(appointments) => (
          <Rows label={__('Appointments')}>
            {appointments.map((appointment) => (
              <AppointmentRow key={appointment.id} appointment={appointment} />
            ))}
          </Rows>
        )}
      </PagedList>
    </>
  );
}
