/*
 * Covers the controls for choosing: checkboxes, radios, chips, tiles, switches, swatches and split
 * buttons, on their gallery pages. The tests act by keyboard, mouse or touch and compare the value
 * that a region of the page writes out, or the computed style of the marks drawn in place of the
 * inputs. Those marks are reached by their place beside the input, so a change in the markup's
 * order breaks the tests here. The last part runs the accessibility check over a list of entries
 * in both themes.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';

/**
 * exact is needed because names are otherwise matched in part: 'Radios' would also find 'More
 * radios'.
 */
const state = (page: Page, name: string) => page.getByRole('region', { name, exact: true });
const valueIn = (page: Page, name: string) => state(page, name).locator('output');

// The input itself is transparent, so another element in its row must show the focus ring.
const showsRing = (page: Page) =>
  page.evaluate(() => {
    // Inside a .c-toggle the whole row is searched, elsewhere the focused element and what it
    // contains. Pseudo-elements aren't in the document, so each ::before has to be asked for by
    // name.
    const focused = document.activeElement!;
    const row = focused.closest('.c-toggle') ?? focused;
    const seen = [row, ...row.querySelectorAll(':not(input)')];
    return seen.some((element) =>
      [null, '::before'].some((layer) => getComputedStyle(element, layer).outlineStyle === 'solid'),
    );
  });

test('every kind of choice is changed by keyboard alone, with a ring', async ({ page }) => {
  await page.goto('/dev/gallery/choice-list?bare=1');
  await page.getByRole('checkbox', { name: 'Email' }).focus();
  // Focus is set once above and every step goes on from where the last one left it, so steps can't
  // be reordered or taken out alone. An entry gives the keys, the region to read and its value
  // afterwards. That region needn't be the one pressed: the ArrowDown after 'Never' moves among
  // More radios, while Radios must stay at Daily.
  const steps: [keys: string, state: string, value: string][] = [
    ['Space', 'Checkboxes', 'email'],
    ['Tab Space', 'Checkboxes', 'email, calendar'],
    ['Tab Tab ArrowDown', 'Radios', 'Weekly'],
    ['ArrowDown ArrowDown', 'Radios', 'Daily'],
    ['Tab Space', 'More radios', 'Never'],
    ['ArrowDown', 'Radios', 'Daily'],
    ['Tab Space', 'Chips', 'Morning'],
    ['Tab Space', 'Chips', 'Afternoon'],
    ['Space', 'Chips', 'none'],
    ['Tab ArrowRight', 'Tiles', 'dryer'],
    ['Tab Space Tab Space Shift+Tab Space', 'Team tiles', 'Jonas'],
    ['Tab Tab Tab ArrowRight', 'Swatches', 'lavender'],
    ['Tab Space', 'Rows with checkboxes', 'Jonas, Amara'],
    ['Tab Tab Space', 'Switch and segments', 'on, Add'],
    ['Tab Tab Space', 'Switch and segments', 'on, Deduct'],
    ['Tab Tab Space', 'Rows with radios', 'none'],
    ['Tab Space', 'Rows that add up', 'Jonas, Amara'],
    ['Tab Tab Space', 'Rows without a control', 'Jonas, Amara'],
  ];
  for (const [keys, name, value] of steps) {
    for (const key of keys.split(' ')) await page.keyboard.press(key);
    await expect(valueIn(page, name)).toHaveText(`Value: ${value}`);
    expect(await showsRing(page), `the ring in ${name}`).toBe(true);
  }
  await expect(page.getByRole('radio', { name: 'Daily' })).toBeChecked();
  await expect(page.getByRole('radio', { name: 'On a date' })).toBeChecked();
  // Two tiles were chosen and the first was given up again, so Jonas moved up from 2 to 1.
  await expect(state(page, 'Team tiles').getByRole('checkbox', { checked: true })).toHaveAccessibleName(
    /^1 Jonas/,
  );
});

test('marks have their sizes, and an error stands once under its group', async ({ page }) => {
  await page.goto('/dev/gallery/choice-list?bare=1');
  // The first span beside the input, which is the drawn circle.
  const markOf = (name: string) => page.getByRole('radio', { name }).locator('../span[1]');
  await expect(markOf('Daily')).toHaveCSS('width', '24px');
  await expect(markOf('Daily')).toHaveCSS('border-top-width', '1px');
  await expect(state(page, 'Radios').getByRole('radio', { checked: true })).toHaveCount(0);
  await expect(page.getByRole('radio', { name: 'Dryer' })).toHaveCSS('opacity', '0');
  await page.getByRole('radio', { name: 'Daily' }).check();
  await expect(markOf('Daily')).toHaveCSS('border-top-width', '7px');

  const reason = page.getByRole('radiogroup', { name: 'Reason' });
  await expect(reason).toHaveAccessibleDescription('Choose a reason');
  await expect(page.getByRole('group', { name: 'Locations' })).toHaveAccessibleDescription(
    'Choose at least two',
  );
  await expect(reason.locator('.hasError')).toHaveCount(1);
  // y grows downwards, so a greater value means that the message stands below this option.
  expect((await reason.getByRole('alert').boundingBox())!.y).toBeGreaterThan(
    (await markOf('Something else').boundingBox())!.y,
  );
  await expect(markOf('Illness')).toHaveCSS('border-top-color', 'rgb(212, 22, 58)');
  await expect(markOf('Something else')).toHaveCSS('border-top-color', 'rgb(211, 211, 211)');

  const amara = state(page, 'Rows that add up').getByRole('checkbox', { name: 'Amara' });
  const circle = amara.locator('../div[1]/span');
  await expect(circle).toHaveCSS('width', '36px');
  // The circle holds two layers that change places: the first is hidden until the box is checked,
  // the last from then on.
  await expect(circle.locator('> *').first()).toHaveCSS('opacity', '0');
  await amara.check();
  await expect(circle.locator('> *').first()).toHaveCSS('opacity', '1');
  await expect(circle.locator('> *').last()).toHaveCSS('opacity', '0');
});

test('a row reports one press once, a link in it none, and no drag code is loaded', async ({ page }) => {
  // Following starts before goto, or the scripts of the first load would be missed.
  const readCode = followLoadedCode(page);
  await page.goto('/dev/gallery/checkbox?bare=1');
  const consent = page.getByRole('checkbox', { name: 'I accept' });
  await page.getByText('You can withdraw').click({ force: true });
  await expect(consent).toBeChecked();
  // A press on a label makes the browser send a second click to its input; the row must still
  // count one.
  await expect(page.getByText('Presses:')).toHaveText('Presses: 1');
  await page.getByRole('link', { name: 'terms' }).click();
  await expect(page).toHaveURL(/#terms/);
  await expect(consent).toBeChecked();

  const some = page.getByRole('checkbox', { name: 'Some' });
  await some.click();
  await expect(some).toBeChecked({ indeterminate: true });
  expect((await readCode()).includes('DndDescribedBy')).toBe(false);
});

test('a switch changes sides at 768 px, and stays as it is when refused or disabled', async ({ page }) => {
  await page.goto('/dev/gallery/switch?bare=1');
  const label = page.getByText('Online booking');
  const knob = page.getByRole('switch', { name: 'Online booking' }).locator('../span[2]');
  const isAfterLabel = async () => (await knob.boundingBox())!.x > (await label.boundingBox())!.x;
  await page.setViewportSize({ width: 767, height: 800 });
  await expect.poll(isAfterLabel).toBe(true);
  await page.setViewportSize({ width: 768, height: 800 });
  await expect.poll(isAfterLabel).toBe(false);

  const refusing = page.getByRole('switch', { name: 'Refuses' });
  await refusing.click();
  await expect(refusing).toBeChecked();
  const locked = page.getByRole('switch', { name: 'Locked off' });
  // force presses it although it is disabled; Space then tries the keyboard as well.
  await locked.click({ force: true });
  await locked.press('Space');
  await expect(locked).not.toBeChecked();
});

test('each half of a split button runs its own action', async ({ page }) => {
  await page.goto('/dev/gallery/split-button?bare=1');
  await page.getByRole('button', { name: 'More' }).first().click();
  await page.getByRole('button', { name: 'Save' }).first().click();
  await expect(page.getByText('Pressed:')).toHaveText('Pressed: more, save');
  await expect(page.getByRole('button', { name: 'Save' }).first()).toHaveCSS(
    'border-top-right-radius',
    '0px',
  );
});

test.describe('on a phone', () => {
  test.use({ contextOptions: { hasTouch: true, isMobile: true }, viewport: { width: 390, height: 844 } });

  test('a tap anywhere on a row toggles it', async ({ page }) => {
    await page.goto('/dev/gallery/choice-list?bare=1&state=Checkboxes');
    const { y } = (await page.getByText('Text message').boundingBox())!;
    // x is 350 of 390 px, near the right edge, so the tap has to count for the row and not just
    // for the text; 8 px down keeps it on the text's line.
    await page.touchscreen.tap(350, y + 8);
    await expect(valueIn(page, 'Checkboxes')).toHaveText('Value: text');
  });
});

const ENTRIES =
  'choice-list checkbox switch swatch segmented-control split-button grid-layout sortable file-uploader';
for (const theme of ['light', 'dark']) {
  test(`nothing stands in the way of assistive technology, ${theme}`, async ({ page }) => {
    // Nine entries are visited in one test, so it gets three times the usual time.
    test.slow();
    for (const entry of ENTRIES.split(' ')) {
      await page.goto(`/dev/gallery/${entry}?bare=1&theme=${theme}`);
      await expect(page.locator('main > section').first()).toBeVisible();
      // soft lets the remaining entries be checked after a failure, and the name tells which one
      // failed.
      expect.soft(await violations(page), entry).toEqual([]);
    }
  });
}
