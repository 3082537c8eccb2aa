/*
 * Shows a client's activity as a paged list, where a line can open the sale or appointment behind
 * it. `ActivityTab` puts the filter bar and the feed under one provider, so a change in the bar
 * reaches the feed's next request. The rewards tab gives the same `Feed` a fixed set of filters
 * instead. `Feed` turns the filters into request parameters, loads pages and looks up the authors
 * of the loaded rows.
 */
import { invoiceUrlBuilder } from '#src/checkout/paths.ts';
import { legacyCustomersApi } from '#src/clients/shared/legacyCustomersApi.ts';
import { __ } from '#src/clients/texts.ts';
import type { ClientActivity, ClientActivityEvent } from '#src/clients/wire.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { truncateText } from '#src/core/values/truncate.ts';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { FileIcon } from '#src/design-icons/FileIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { NotepadIcon } from '#src/design-icons/NotepadIcon.tsx';
import { ReceiptIcon } from '#src/design-icons/ReceiptIcon.tsx';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { ActivityFilterBar } from './ActivityFilterBar.tsx';
import {
  DRAWER_FEED_DEFAULTS,
  type DrawerFeedFilters,
  DrawerFeedFiltersProvider,
  useDrawerFeedFilters,
} from './activityFilters.tsx';
import { openAppointment } from './AppointmentRow.tsx';
import { useOpenedClient } from './ClientDrawerContext.ts';
import { joinDetails, Row, Rows } from './drawerBlocks.tsx';
import { PagedList } from './PagedList.tsx';
import { useAuthorNames } from './useEmployeesForItems.ts';
import { readByOffset, usePages } from './usePages.ts';

/**
 * Looked up by a line's `topic`. A topic without an entry would leave `Icon` undefined, which
 * React can't render.
 */
const ICONS = {
  appointments: CalendarIcon,
  sales: ReceiptIcon,
  notes: NotepadIcon,
  forms: FileIcon,
  reviews: StarIcon,
  rewards: GiftIcon,
};

/**
 * The `Record` type makes the compiler demand a title for each event. The titles are functions so
 * that they are translated when a row renders.
 */
const TITLES: Record<ClientActivityEvent, () => string> = {
  appointment_booked: () => __('Appointment booked'),
  appointment_completed: () => __('Appointment completed'),
  appointment_cancelled: () => __('Appointment canceled'),
  appointment_no_show: () => __('Appointment missed'),
  sale_made: () => __('Sale'),
  sale_refunded: () => __('Refund'),
  sale_voided: () => __('Sale voided'),
  form_sent: () => __('Form sent'),
  form_completed: () => __('Form completed'),
  reward_granted: () => __('Reward earned'),
  reward_used: () => __('Reward used'),
  note_added: () => __('Note added'),
  review_left: () => __('Review received'),
};

export const ActivityTab = () => (
  <DrawerFeedFiltersProvider>
    <ActivityFilterBar />
    <FilteredFeed />
  </DrawerFeedFiltersProvider>
);

/**
 * A component of its own because the hook has to run below the provider that `ActivityTab`
 * renders.
 */
const FilteredFeed = () => <Feed filters={useDrawerFeedFilters().filterValues} />;

/**
 * Only `topics` differs from the defaults, and no filter bar is shown to change them.
 */
export const RewardsActivityTab = () => <Feed filters={{ ...DRAWER_FEED_DEFAULTS, topics: ['rewards'] }} />;

/**
 * A line with both ids opens the sale. With neither, the result is undefined and the row gets no
 * action.
 */
function opening({ saleId, bookingId }: ClientActivity) {
  if (saleId) return () => navigateTo(invoiceUrlBuilder(saleId));
  return bookingId ? () => openAppointment(bookingId) : undefined;
}

function Feed({ filters }: { filters: DrawerFeedFilters }) {
  const customerId = useOpenedClient().client.id;
  const { dayAndTime } = useBusinessFormats();
  // The lists become comma-separated text: ['sales', 'notes'] is sent as 'sales,notes'. An empty
  // list joins to an empty string, which is turned into undefined.
  const asked = {
    ...filters,
    topics: filters.topics.join(',') || undefined,
    triggeredBy: filters.triggeredBy.join(',') || undefined,
  };
  // The first page comes without `after` and starts at the filters' own offset, so 0 becomes '0'.
  // `page` is spread after `asked`, so its values win over fields of the same name in the filters.
  const pages = usePages(
    (after = `${filters.offset}`) =>
      readByOffset(
        after,
        (page) => legacyCustomersApi.readCustomerActivity(customerId, { ...asked, ...page }),
        filters.limit,
      ),
    [customerId, asked],
  );
  // Takes all the rows loaded so far, so one lookup serves the whole list instead of one for each
  // row.
  const nameOf = useAuthorNames(pages.rows);

  return (
    <PagedList pages={pages} empty={<EmptyState about="activity" isWhole header={__('No activity')} />}>
      {(lines) => (
        <Rows label={__('Activity')}>
          {lines.map((line) => {
            const Icon = ICONS[line.topic];
            return (
              <Row
                key={line.id}
                qaType="activity-item"
                prefix={<Icon />}
                title={TITLES[line.event]()}
                description={joinDetails(
                  truncateText(line.subject, 80),
                  dayAndTime(line.at),
                  nameOf(line.employeeId),
                )}
                end={line.amount && <Price font="body-s-semibold" noWrap price={line.amount} />}
                onAction={opening(line)}
              />
            );
          })}
        </Rows>
      )}
    </PagedList>
  );
}
