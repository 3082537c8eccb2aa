import { openStage, sideBySide } from '../scripts/stage.ts';

// A table of 1,000 rows in 8 columns, compared with a plain one that contains all of them.

export default async function table() {
  await using stage = await openStage();
  const { page, time } = await stage.visit();
  await page.goto('/dev/gallery/table?bare=1&state=A thousand rows');
  await page.getByRole('button', { name: 'Open' }).waitFor();

  // Clicks from inside the page: finding the button by role would be measured, too, and costs more in the longer
  // table.
  const press = (name: string) =>
    page.evaluate((text) => {
      [...document.querySelectorAll('button')].find(({ textContent }) => textContent === text)!.click();
    }, name);
  const open = (name: string) => async () => {
    await time(() => press('Close'));
    return time(() => press(name));
  };

  const opening = await sideBySide(open('Open'), open('Plain table'));
  await open('Open')();
  await time(() => page.evaluate(() => window.scrollTo(0, 20_000)));
  const rows = await page.locator('tbody tr').count();

  return [
    { what: 'table: of 1,000 rows, in the page', value: rows, limit: 100, unit: 'rows' },
    { what: 'table: opening 1,000 rows', ...opening, limit: 1, unit: 'ms' },
  ];
}
