/*
 * Checks parts that mostly show something, such as avatars, ratings, payment marks, map pins,
 * cards and closing screens, by what the browser draws, requests and exposes to assistive
 * technology. Each test opens its own gallery page and waits for a visible sign before it reads a
 * box or a list once. The final loop scans a list of entries for accessibility violations and
 * drops those that match a rule in `INTENDED`.
 */
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { boxOf } from '#journeys/locators.ts';

test('faces overlap and tell their names', async ({ page }) => {
  await page.goto('/dev/gallery/avatar-group?bare=1&state=Many people');
  const [helen, elif] = [
    page.getByRole('img', { name: 'Helen Marsh' }),
    page.getByRole('img', { name: 'Elif Kaya' }),
  ];
  await expect(page.getByText('+99')).toBeVisible();
  const [first, second] = [await boxOf(helen), await boxOf(elif)];
  // With a first face 48 px wide at x = 100 the second has to start at 128: 100 + 48 - 128 = 20.
  // There is no tolerance, so a fraction of a pixel fails.
  expect(first.x + first.width - second.x).toBe(20);
  await page.mouse.move(600, 400);
  // The two faces share the first 20 px of this one, so the pointer is put just past that strip,
  // where Helen's face can't catch it.
  await elif.hover({ position: { x: 20, y: 24 } });
  await expect(page.getByRole('tooltip')).toHaveText('Elif Kaya');
});

test('a rating is read as a sentence, mirrors its half star and is chosen by arrow keys', async ({
  page,
}) => {
  await page.goto('/dev/gallery/rating?bare=1');
  await expect(page.getByText('Rated 4.6 out of 5 based on 1,280 reviews')).toBeAttached();
  await expect(page.getByLabel('None yet')).toContainText('No ratings yet');

  const visit = page.getByRole('radiogroup', { name: 'Your visit' });
  // `press` focuses the radio first, so the arrow moves on from 3 whichever value was chosen
  // before.
  await visit.getByRole('radio', { name: '3 Okay' }).press('ArrowRight');
  await expect(visit.getByRole('radio', { name: '4 Good' })).toBeChecked();

  // A locator is looked up anew at each use, so this one also serves for the page opened from
  // right to left below.
  const mirrored = page.getByLabel('Five stars').locator('[data-star=half] .rtl-icon');
  await expect(mirrored).toBeHidden();
  await page.goto('/dev/gallery/rating?bare=1&dir=rtl');
  await expect(mirrored).toBeVisible();
});

test('only the marks that are shown are asked for, and they follow the theme', async ({ page }) => {
  const asked: string[] = [];
  // Has to be listening before the page is opened, or the first requests are missed. The pattern
  // keeps only the file name, `visa-light.svg` for instance, and other addresses add nothing.
  page.on('request', (request) =>
    asked.push(...(/(?<=\/payment-brands\/).+\.svg$/.exec(request.url()) ?? [])),
  );
  await page.goto('/dev/gallery/payment-brands?state=Two known brands');
  const marks = page.getByRole('img', { name: 'payment brand' });
  await expect(marks).toHaveCount(2);
  await expect(marks.first()).toHaveAccessibleName('Visa payment brand');
  await expect(marks.last()).toHaveAccessibleName('Apple pay payment brand');
  // Sorted because requests come in no fixed order. Duplicates are kept, so a mark that was asked
  // for twice doesn't match.
  await expect.poll(() => asked.toSorted()).toEqual(['apple-pay-light.svg', 'visa-light.svg']);

  await page.getByLabel('theme').selectOption('dark');
  await expect(marks.first()).toHaveAttribute('src', '/payment-brands/visa-dark.svg');
});

test('map pins grow, collapse and answer the focus', async ({ page }) => {
  await page.goto('/dev/gallery/map-pin?bare=1');
  // `hasText` matches part of the text, so the given string should occur in one pin of this group
  // only.
  const pin = (hasText: string) => page.getByLabel('Medium').locator('.c-mp__wrapper', { hasText });
  await expect(pin('–').locator('.c-mp__collapsed-indicator')).toBeVisible();
  await expect(pin('12').locator('.c-mp__collapsed-indicator')).toHaveCount(0);
  // `toBeCloseTo` checks two decimals by default, so the one pin has to be a third wider than the
  // other, as 64 px is to 48.
  expect((await boxOf(pin('4.9'))).width / (await boxOf(pin('4.8'))).width).toBeCloseTo(1.33);

  await page.getByRole('button', { name: 'Marylebone' }).focus();
  await expect(page.getByRole('status').filter({ hasText: 'Marylebone' })).toBeVisible();
  await page.getByRole('button', { name: 'Marylebone' }).blur();
  await expect(page.getByText('Nowhere')).toBeVisible();
});

test("a dotted border follows its card's size", async ({ page }) => {
  await page.goto('/dev/gallery/card?bare=1');
  const card = page.locator('.mi-car__wrapper', { hasText: 'Add a photo' });
  const border = card.locator('svg');
  await expect(border).toHaveAttribute('width', '199');
  await expect(border).toHaveAttribute('height', '99');
  // Only the style is changed, from outside the component, so the border has to notice the new
  // size by itself. It stays one pixel smaller than the card: 260 gives 259.
  await card.evaluate(({ style }) => style.setProperty('width', '260px'));
  await expect(border).toHaveAttribute('width', '259');
});

for (const reducedMotion of ['no-preference', 'reduce'] as const) {
  test(`sequence, final step and splash reach their end with motion set to ${reducedMotion}`, async ({
    page,
  }) => {
    await page.emulateMedia({ reducedMotion });
    await page.goto('/dev/gallery/appear-sequence?bare=1');
    await expect(page.getByText('Complete')).toBeVisible();
    // Once the sequence is complete, no item may be left in its animated wrapper, with or without
    // motion.
    await expect(page.locator('.c-aseq__animated-item')).toHaveCount(0);

    await page.goto('/dev/gallery/final-step?bare=1&state=Starting');
    await expect(page.locator('.mi-fin__icon')).toHaveCSS('width', '200px');
    await expect(page.getByRole('button', { name: 'Done' })).toBeHidden();
    await page.getByRole('button', { name: 'Expand' }).click();
    await expect(page.locator('.mi-fin__icon')).toHaveCSS('width', '120px');
    await expect(page.getByRole('button', { name: 'Done' })).toBeVisible();

    await page.goto('/dev/gallery/splash?bare=1');
    await page.getByRole('button', { name: 'Complete the sale' }).click();
    await expect(page.getByRole('alertdialog', { name: 'Sale completed' })).toBeVisible();
    // Nothing is clicked here: the splash has to go away on its own and then give the focus back
    // to the button that opened it.
    await expect(page.getByRole('alertdialog')).toBeHidden();
    await expect(page.getByText('Left: 1')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Complete the sale' })).toBeFocused();
  });
}

/**
 * Each rule is tested against the text of a whole violation. `[^<]*$` allows no further tag after
 * the first, so a text that names a second element is still reported.
 */
const INTENDED = [
  // A selected cart line has `aria-selected` although its role doesn't allow it.
  /^aria-allowed-attr: <div aria-selected[^<]*$/,
];

const ENTRIES = [
  'price',
  'cart-item',
  'checkout-cart-item',
  'checkout-item',
  'avatar-group',
  'rating',
  'payment-brands',
  'map-pin',
  'loading-dots',
  'logo',
  'date-tile',
  'description-list',
  'summary-list',
  'final-step',
  'splash',
  'backgrounds',
  'status-screen',
  'thumbnail',
  'card',
  'callout',
];

for (const entry of ENTRIES) {
  test(`nothing in ${entry} stands in the way of assistive technology`, async ({ page }) => {
    await page.goto(`/dev/gallery/${entry}?bare=1`);
    await expect(page.locator('main > section').first()).toBeVisible();
    // A violation is dropped as soon as one rule matches; whatever remains shows up in the failure
    // message.
    const found = (await violations(page)).filter((one) => !INTENDED.some((rule) => rule.test(one)));
    expect(found).toEqual([]);
  });
}
