/*
 * Opens the service menu of two salons and runs the same actions in both, so that the small one
 * gives the baseline. The pages move on together through three screens: the menu, the order screen
 * and the editor for a new service. Each action relies on the screen that was opened just before
 * it, so the order of the measurements can't be changed freely.
 */
import { openStage, sideBySide } from '../scripts/stage.ts';

// The service menu with 2,000 services beside one with 300, and the editor with 20 variants beside one.

const ROWS = '[data-qa="record-row"]';

export default async function menu() {
  await using stage = await openStage();

  async function open(services: number) {
    const { page, world, time } = await stage.visit({ salon: 'main', counts: { services } });
    const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last().click();
    const openService = () =>
      page
        .getByRole('link', { name: /^Cut and finish/ })
        .last()
        .click();
    const field = (name: string) => page.getByRole('textbox', { name, exact: true }).last();
    async function visit(path = '') {
      await page.goto(`/catalogue/services${path}`);
      await page.locator(ROWS).first().waitFor();
    }
    await visit();
    // Shared by save and dragStep, so it goes on counting from one to the other.
    let steps = 0;
    return {
      page,
      press,
      field,
      visit,
      requests: (await world.log('graphql')).length,
      rows: (within = 'body') => page.locator(`${within} ${ROWS}`).count(),
      // Clears the box and waits until the address has no query left; otherwise the wait for
      // 'search=o' could end at once on the address of the round before.
      async search() {
        const box = page.getByLabel('Search by service name');
        await time(() => box.fill('').then(() => page.waitForURL((url) => !url.search)));
        return time(() => box.press('o').then(() => page.waitForURL(/search=o/)));
      },
      // The price grows with each round, 51, then 52, so there is a change to save. Opening the
      // service and filling in the price are not part of the time.
      async save() {
        await time(() => openService().then(() => field('Price').fill(String(50 + ++steps))));
        return time(() => press('Save').then(() => page.getByRole('dialog').waitFor({ state: 'detached' })));
      },
      // Alternates between down and up, so the row stays near its place however many rounds there
      // are.
      dragStep: () => time(() => page.keyboard.press(steps++ % 2 ? 'ArrowUp' : 'ArrowDown')),
      type: () => time(() => field('Service name').press('a')),
    };
  }

  const [large, small] = [await open(2000), await open(300)];
  // The actions are passed on without their object, which works because they use closures and not
  // 'this'.
  const compare = async (what: string, run: 'search' | 'save' | 'dragStep' | 'type') => ({
    what,
    ...(await sideBySide(large[run], small[run], 15)),
    limit: 1.5,
    unit: 'ms',
  });
  const count = (what: string, value: number) => ({ what, value, limit: 100, unit: 'rows' });

  const measurements = [
    count('rows of the menu in the page', await large.rows()),
    {
      what: 'requests on opening',
      value: large.requests,
      baseline: small.requests,
      limit: 1,
      unit: 'requests',
    },
    await compare('saving one service', 'save'),
    await compare('a keystroke in the search', 'search'),
  ];

  // Space picks the row up with the keyboard; without it the arrow keys of dragStep would move
  // nothing.
  for (const { visit, page } of [large, small]) {
    await visit('/menu-order');
    await page.getByRole('button', { name: 'Reorder Restyle' }).press('Space');
  }
  measurements.push(
    count('rows of the order screen in the page', await large.rows('[role=dialog]')),
    await compare('a step of a drag', 'dragStep'),
  );

  for (const { visit } of [large, small]) await visit('/service/add/new');
  // Adds 19 variants to the one that a new service starts with, in the large salon alone.
  for (let variants = 1; variants < 20; variants++) {
    await large.press('Add variant');
    await large.page
      .getByRole('dialog', { name: 'Add variant' })
      .getByRole('textbox', { name: 'Price', exact: true })
      .fill('30');
    await large.press('Apply');
  }
  return [...measurements, await compare('a keystroke in the editor, 20 variants beside 1', 'type')];
}
