/*
 * Describes the page on automated messages as a dashboard: three single figures and a breakdown by
 * channel. The Board passed to `widgets` works out the numbers from the sources in figures.ts, and
 * the helpers here reshape two of its results. One replaces missing days in the chart by 0, the
 * other fills in channels that have no row.
 */
import { type Board, figure } from '#sandbox/domains/reports/dashboards/Board.ts';
import type { Dashboard } from '#sandbox/domains/reports/dashboards/Dashboard.ts';
import { type BreakdownEntry, DASHBOARD_ID, type WidgetChart } from '#src/reports/wire.ts';
import { CHANNELS, messages, salesThatFollowed, visitsThatFollowed } from './figures.ts';

/**
 * Shared by the figure, its chart and the breakdown. The board remembers an opened source by its
 * `of` function, so passing the same function lets all three use the same rows.
 */
const SENT = { of: messages, measure: 'messages' };

/** Only this period. On a day without a message there were none, not an unknown number. */
const sentPerDay = ({ series, columns, ...chart }: WidgetChart): WidgetChart => ({
  ...chart,
  series: series.slice(-1),
  columns: columns.map((column) => ({
    ...column,
    values: column.values.slice(-1).map((value) => ({ ...value, value: value.value ?? figure(0, 'NUMBER') })),
  })),
});

/** Includes unused channels, so that there is something to see from the first day. */
function byChannel(board: Board): BreakdownEntry[] {
  // A channel that had no messages may have no row here, so the list below is built from CHANNELS
  // instead. With 3 emails and 1 text message, the shares are 75 and 25 per cent, and a channel
  // without a row shows 0 and no share.
  const parts = board.partsOf(SENT, 'channel');
  return Object.entries(CHANNELS).map(([key, name]) => {
    const part = parts.find((one) => one.key === key);
    return board.entry({
      label: board.visit.words.say(name),
      mainValue: part?.mainValue ?? figure(0, 'NUMBER'),
      supportingValue: part?.share ?? null,
    });
  });
}

/** What automated messages earn, for the top of their page. */
export default {
  id: DASHBOARD_ID.AUTOMATION_PERFORMANCE,
  title: 'Performance',
  description: 'Results of your automated messages',
  rights: ['NOTIFICATIONS'],
  isEmbedded: true,
  filters: [],
  sections: [
    {
      id: 'all',
      title: 'Performance',
      desktop: ['0,0,1', '0,0,2', '0,0,3'],
      tablet: ['0,0', '1,2', '3,3'],
      // The chart has to come after the spread, because stat returns a widget whose chart is null.
      widgets: (board) => [
        {
          ...board.stat({ id: 'messages', title: 'Messages sent' }, SENT),
          chart: sentPerDay(board.overTime(SENT)),
        },
        board.stat(
          {
            id: 'visits',
            title: 'Resulting appointments',
            tooltip: 'Booked within 30 days of a message',
          },
          { of: visitsThatFollowed, measure: 'visits' },
        ),
        board.stat(
          {
            id: 'sales',
            title: 'Resulting sales',
            tooltip: 'Sales from those appointments',
          },
          { of: salesThatFollowed, measure: 'total' },
        ),
        board.widget(
          { id: 'channels', title: 'Messages by channel' },
          {
            breakdown: byChannel(board),
          },
        ),
      ],
    },
  ],
} satisfies Dashboard;
