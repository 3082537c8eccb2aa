import type { Locator } from '@playwright/test';
import { expect } from './harness.ts';

const MOST_STOPS = 80;

/** Tabs on until the focus is there, as somebody without a mouse does; then presses a key, if one is named. */
export async function tabTo(target: Locator, key?: string) {
  const { keyboard } = target.page();
  await expect(target).toBeAttached();
  for (let stop = 0; stop < MOST_STOPS; stop++) {
    if (await target.evaluate((element) => element === document.activeElement)) break;
    await keyboard.press('Tab');
  }
  await expect(target).toBeFocused();
  if (key) await keyboard.press(key);
}
