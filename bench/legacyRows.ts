/*
 * Times how long 500 rows of each kind take to appear on one gallery page, then scrolls the older
 * kind's list and counts the 'row-drawn' events that this causes.
 */
import type { Measurement } from '../scripts/bench.ts';
import { countEvents, openStage, sideBySide } from '../scripts/stage.ts';

// What the older kit's rows cost over the design system's, which draw them.

export default async function legacyRows(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page, time } = await stage.visit();
  await page.goto('/dev/gallery/legacy-long-list?bare');
  await page.getByText('500 rows').waitFor();

  const show = (kind: string) =>
    page.evaluate((name) => document.querySelector<HTMLElement>(`[data-qa=${name}]`)!.click(), kind);
  // Empties the list first and drops that time, so each measured click draws its rows from
  // nothing.
  const appear = (kind: string) => async () => {
    await time(() => show('Nothing'));
    return time(() => show(kind));
  };
  const appearing = await sideBySide(appear('Item'), appear('ListItem'));

  const countDrawn = await countEvents(page, 'row-drawn');
  await appear('Item')();
  const atFirst = await countDrawn();
  // Without this check, a page that sends no events would pass the limit of 0 redrawn rows.
  if (!atFirst) throw new Error('The rows are not counted.');
  for (const top of [20, 400, 12_000, 0]) {
    await time(() => page.locator('[data-qa=list]').evaluate((list, to) => list.scrollTo(0, to), top));
  }
  // The rows drawn on appearing are taken off, which leaves those drawn by scrolling down to
  // 12,000 and back.
  const redrawn = (await countDrawn()) - atFirst;

  return [
    { what: '500 rows of the older kit appear', unit: 'ms', ...appearing, limit: 1.5 },
    { what: 'Rows drawn again by scrolling', unit: 'rows', value: redrawn, limit: 0 },
  ];
}
