/*
 * Presses one key in a long form and counts the controls that report being drawn, with the counter
 * started only after the field has focus.
 */
import type { Measurement } from '../scripts/bench.ts';
import { countEvents, openStage } from '../scripts/stage.ts';

export default async function forms(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page, time } = await stage.visit();
  await page.goto('/dev/gallery/long-form?bare');
  await time(() => page.getByLabel('Field 30').focus());
  const countDrawn = await countEvents(page, 'control-drawn');
  await time(() => page.keyboard.press('a'));
  const value = await countDrawn();
  // The field that took the letter is drawn itself, so 0 means a broken counter.
  if (!value) throw new Error('The controls are not counted.');
  return [{ what: 'Controls drawn again by a key, of 60', unit: 'controls', value, limit: 1 }];
}
