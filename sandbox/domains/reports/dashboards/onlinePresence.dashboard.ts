/*
 * Defines the dashboard on how clients book and what they say in reviews. Visits are split by
 * channel twice, once for the pie and once for the share that was booked online, and reviews are
 * split by their stars. Where there were no visits, the channel and booking widgets are sent
 * without a value instead of a zero. The board supplies the parts and totals, and the functions
 * here only arrange them or add them up.
 */
import { appointments } from '#sandbox/domains/reports/figures/appointments.ts';
import { reviews } from '#sandbox/domains/reports/figures/reviews.ts';
import { type ChartColorName, NOT_BOOKED_ONLINE } from '#src/reports/wire.ts';
import { type Board, figure } from './Board.ts';
import type { Dashboard } from './Dashboard.ts';

const VISITS = { of: appointments, measure: 'visits' };
/**
 * Keyed by the channel's key, not by its label. A channel that isn't listed becomes grey in the
 * pie.
 */
const COLORS: Record<string, ChartColorName> = {
  quorvel_marketplace: 'COLOR1',
  book_now_link: 'COLOR2',
  social: 'COLOR3',
  marketing: 'COLOR4',
  walk_in: 'COLOR5',
  offline: 'GREY',
};

function channels(board: Board) {
  // Without parts the widget stays empty. The total's `now!` below is read only where there are
  // parts, and so visits to count.
  const parts = board.partsOf(VISITS, 'channel');
  return board.widget(
    {
      id: 'channels',
      title: 'Appointments by channel',
      tooltip: 'How clients booked, for example online or at the salon',
      interlink: board.reportLink('appointments', { groupBy: 'channel' }),
    },
    parts.length
      ? {
          mainValue: { value: board.total(VISITS).now!, comparison: null },
          chart: board.pieOf(
            parts,
            parts.map(({ key }) => COLORS[key] ?? 'GREY'),
          ),
          breakdown: parts.map(({ label, mainValue, share }) =>
            board.entry({ label, mainValue, supportingValue: share }),
          ),
        }
      : {},
  );
}

/** The visits that clients booked online, as a share of all. */
function bookedOnline(board: Board) {
  const parts = board.partsOf(VISITS, 'channel');
  // The figures carry their values as text, so they have to become numbers before they are added;
  // otherwise `+` would join them.
  const countOf = (some: typeof parts) => some.reduce((sum, part) => sum + Number(part.mainValue?.value), 0);
  // Online is whatever isn't listed as booked otherwise, so a new channel counts as online until
  // it is added to that list.
  const online = countOf(parts.filter(({ key }) => !NOT_BOOKED_ONLINE.includes(key)));
  const all = countOf(parts);
  // Both widgets depend on the number of all visits. With 40 visits and none online they show 0,
  // but with no visits at all they show nothing.
  const found = (id: string, title: string, value: ReturnType<typeof figure>) =>
    board.widget({ id, title }, all ? { mainValue: { value, comparison: null } } : {});
  // With 30 of 40 visits online the share is 75. The test for zero is needed here too, because the
  // figure is worked out before `found` decides whether to show it.
  return [
    found('booked_online', 'Booked online', figure(online, 'NUMBER')),
    found('online_share', 'Share booked online', figure(all ? (online / all) * 100 : 0, 'PERCENTAGE')),
  ];
}

function ratings(board: Board) {
  // Sorted by number with the best rating first, in a copy. The label has to be a whole number as
  // well, since it says how often the star is repeated: "4" becomes four stars.
  const parts = board.partsOf({ of: reviews, measure: 'reviews' }, 'stars');
  return board.widget(
    { id: 'ratings', title: 'Reviews by rating' },
    {
      breakdown: parts
        .toSorted((a, b) => Number(b.key) - Number(a.key))
        .map(({ label, mainValue, share }) =>
          board.entry({ label: '★'.repeat(Number(label)), mainValue, supportingValue: share }),
        ),
    },
  );
}

/** How a business does where clients look for it. */
export default {
  id: 'online_presence',
  title: 'Online presence',
  description: 'How clients find and book you, and what they say about you',
  filters: ['location_id'],
  sections: [
    {
      id: 'all',
      title: 'Online presence',
      desktop: ['0,0,0', '1,2,3', '4,5,5'],
      tablet: ['0,0', '1,2', '3,4', '5,5'],
      // `bookedOnline` gives two widgets, which take the places 1 and 2. The six places therefore
      // end with the ratings at 5, twice as wide as the average on a desktop.
      widgets: (board) => [
        channels(board),
        ...bookedOnline(board),
        board.stat({ id: 'reviews', title: 'New reviews' }, { of: reviews, measure: 'reviews' }),
        board.stat(
          { id: 'rating', title: 'Average rating' },
          { of: reviews, measure: 'rating', format: 'RATING' },
        ),
        ratings(board),
      ],
    },
  ],
} satisfies Dashboard;
