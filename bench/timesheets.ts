/*
 * Measures the timesheets list of a busy salon, and how the calendar copes with the same team on
 * shift. The list is opened over 90 days to read its total and the rows in the document;
 * afterwards, sorting it is timed against sorting a single day. The calendar part runs between
 * these in a page of its own, and watches the document while the page's clock moves on by a
 * minute.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage, sideBySide, type Stage } from '../scripts/stage.ts';

// Three months of a team of 40 beside one day, and the same team at work in the calendar.

async function watchClockStates(stage: Stage): Promise<Measurement[]> {
  const { page, world } = await stage.visit({ salon: 'busy' });
  await page.goto('/calendar?view=day&calendar_selected_resources=e-all');
  await page.locator('.timeline-head__clocked-in').first().waitFor();
  await page.waitForTimeout(2000);
  const requests = await world.log('/services/timesheets');
  // A handle rather than a value: the set stays in the page, and the observer goes on filling it
  // after this call has returned.
  const drawn = await page.evaluateHandle(() => {
    const columns = new Set<Element>();
    const note = ({ target }: MutationRecord) => {
      // A changed text is a node without closest(), so the search starts from its parent.
      const element = target instanceof Element ? target : target.parentElement;
      const column = element?.closest('.timeline-column, .timeline-head');
      // Changes outside columns and heads are ignored, and a column that changes repeatedly counts
      // once.
      if (column) columns.add(column);
    };
    new MutationObserver((changes) => changes.forEach(note)).observe(
      document.querySelector('.timeline-view')!,
      {
        subtree: true,
        childList: true,
        characterData: true,
        attributes: true,
      },
    );
    return columns;
  });
  const time = page.locator('.timeline-now-label');
  const before = await time.textContent();
  // Just over a minute, so the label's minute changes from whatever second it starts.
  await page.clock.runFor(61_000);
  // Without this, a clock that didn't move would also give zero redrawn columns and look like a
  // success.
  if ((await time.textContent()) === before) throw new Error('The clock of the calendar stands still.');
  return [
    { what: 'Who of 40 is on shift, in the calendar', unit: 'requests', value: requests.length, limit: 1 },
    {
      what: 'Drawn again within a minute',
      unit: 'columns',
      value: await drawn.evaluate(({ size }) => size),
      limit: 0,
    },
  ];
}

export default async function timesheets(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page, time } = await stage.visit({ salon: 'busy', counts: { bookings: 1, timesheetDays: 60 } });
  const rows = page.getByRole('table', { name: 'Timesheets' }).locator('tbody').getByRole('row');
  const total = page.locator('[data-qa="list-count"]');

  async function open(period: string) {
    await page.goto(`/team/timesheets?timesheets-date-shortcut=${period}`);
    await rows.first().waitFor();
  }
  // Every run loads the address anew, without an order in it, and only the click on the column
  // head is timed.
  const sortBy = (period: string) => async () => {
    await open(period);
    return time(async () => {
      await page.getByRole('columnheader', { name: 'Team member' }).getByRole('button').click();
      await page.waitForURL(/sort-by=teamMember/);
    });
  };

  await open('last_90_days');
  // Keeps just the digits, so that a text like "2,400" becomes 2400.
  const [count, drawn] = [Number((await total.textContent())!.replaceAll(/\D/g, '')), await rows.count()];
  if (count < 2000) throw new Error(`There are only ${count} timesheets.`);
  return [
    ...(await watchClockStates(stage)),
    { what: `Of ${count} timesheets, in the page`, unit: 'rows', value: drawn, limit: 100 },
    {
      what: `Another order of ${count} timesheets, beside one day`,
      unit: 'ms',
      limit: 4,
      ...(await sideBySide(sortBy('last_90_days'), sortBy('today'), 5)),
    },
  ];
}
