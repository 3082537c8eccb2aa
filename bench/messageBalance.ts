/*
 * Opens two salons, one with many services and message top-ups and one with few, and repeats the
 * same actions in both. The rebooking times come first and the balance second, because opening the
 * activity leaves the page that changeTime works on. Rows present and rows redrawn are counted in
 * the large salon only.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage, sideBySide } from '../scripts/stage.ts';

// Rebooking times of 2,000 services beside 60, and a balance with 5,000 entries beside one with a few.

const DELAYS = '/marketing/automated-messages/configure/reminder-to-rebook/service-delays';
const BALANCE = '/setup/billing/communication-balance';

export default async function messageBalance(): Promise<Measurement[]> {
  await using stage = await openStage();

  async function salonWith(counts: Record<string, number>) {
    const { page, time } = await stage.visit({ salon: 'main', counts });
    const rows = page.locator('[data-qa=service-delay]');
    // The price inside an entry has a data-qa with the same beginning, so it is excluded to count
    // an entry once.
    const entries = page.locator('[data-qa^=activity-modal-list-item-]:not([data-qa$=price])');
    let value = 1;
    const openDelays = () => page.goto(DELAYS).then(() => rows.first().waitFor());

    /** Which rows are drawn again while a time changes. */
    async function countRedrawn() {
      // The set stays in the page and the handle points to it, so its size can be read after the
      // change. A row touched by several mutations counts once.
      const drawn = await page.evaluateHandle(() => {
        const touched = new Set<Element>();
        const note = ({ target }: MutationRecord) => {
          // A change of text has a text node as its target, which has no closest(), so the search
          // starts at its parent.
          const element = target instanceof Element ? target : target.parentElement;
          const row = element?.closest('[data-qa=service-delay]');
          if (row) touched.add(row);
        };
        new MutationObserver((changes) => changes.forEach(note)).observe(document.body, {
          subtree: true,
          childList: true,
          characterData: true,
          attributes: true,
        });
        return touched;
      });
      await changeTime();
      return drawn.evaluate(({ size }) => size);
    }
    // The values go round from 1 to 9: the first call enters 2, the eighth 9, the ninth 1. Two
    // calls in a row therefore differ, and Enter has something to apply. Typing the value is not
    // timed.
    async function changeTime() {
      const field = rows.first().getByRole('textbox');
      await field.fill(String((value++ % 9) + 1));
      return time(() => field.press('Enter'));
    }
    // Loads the page anew in every round, outside the clock, so the activity starts closed each
    // time.
    async function openActivity() {
      await page.goto(BALANCE);
      return time(async () => {
        await page.getByRole('button', { name: 'Activity' }).click();
        await entries.first().waitFor();
      });
    }
    return { rows, entries, openDelays, countRedrawn, changeTime, openActivity };
  }

  const many = await salonWith({ services: 2000, messageTopUps: 5000 });
  const few = await salonWith({ services: 60, messageTopUps: 20 });
  for (const salon of [many, few]) await salon.openDelays();
  const measurements: Measurement[] = [
    { what: 'Of 2,000 services, in the page', unit: 'rows', value: await many.rows.count(), limit: 100 },
    { what: 'Drawn again by a changed time', unit: 'rows', value: await many.countRedrawn(), limit: 1 },
    {
      what: 'A changed time, 2,000 services beside 60',
      unit: 'ms',
      limit: 1.5,
      ...(await sideBySide(many.changeTime, few.changeTime, 15)),
    },
    {
      what: 'Opening the activity, 5,000 entries beside 20',
      unit: 'ms',
      limit: 1.5,
      ...(await sideBySide(many.openActivity, few.openActivity, 9)),
    },
  ];
  // Counted while the large salon still shows the activity from its last round.
  return [
    ...measurements,
    { what: 'Of 5,000 entries, read at once', unit: 'rows', value: await many.entries.count(), limit: 20 },
  ];
}
