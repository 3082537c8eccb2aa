/*
 * Opens gallery pages of the `legacy-` parts in a browser and checks their behaviour, measurements
 * and computed styles. Most tests get there through `open`; where the timing of an answer matters,
 * they hold the request with `world` and look at the page before letting it go. `lookOf` and
 * `TWINS` serve the comparison of an older part with its newer twin. The last tests are generated
 * from the gallery files found on disk, so a new file gets its test without a change here.
 */
import { globSync } from 'node:fs';
import { basename } from 'node:path';
import type { Locator, Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';
import { kebabCase } from '#src/core/json-api/keyCase.ts';
import { qa } from '#journeys/locators.ts';

/**
 * `query` is put straight after `?bare`, so it has to begin with `&`: `open(page, 'layout',
 * '&dir=rtl')` goes to `/dev/gallery/legacy-layout?bare&dir=rtl`.
 */
const open = (page: Page, entry: string, query = '') =>
  page.goto(`/dev/gallery/legacy-${entry}?bare${query}`);

test.describe('a load that fails', () => {
  test('says so, and one request follows a double press on Retry', async ({ page, world }) => {
    const reports: string[] = [];
    // Listens before the first navigation, so requests sent during the load are collected too.
    page.on('request', (request) => request.url().includes('/monitoring') && reports.push(request.url()));
    // Held before the page opens, as the rooms may be asked for during the load. The progress bar
    // can then be seen for certain before the failure arrives.
    const releaseFailure = await world.hold({ method: 'GET', address: '/rooms', status: 500 });
    await open(page, 'page');
    await expect(page.getByRole('progressbar')).toBeVisible();
    await releaseFailure();
    await expect(page.getByText('Oops, something went wrong')).toBeVisible();
    await expect(page.getByRole('alert')).toHaveCount(1);

    // A second hold keeps the retry under way, so the second press of the double click can't come
    // after its answer.
    const releaseRooms = await world.hold({ method: 'GET', address: '/rooms' });
    await page.getByRole('button', { name: 'Retry' }).dblclick();
    await expect(page.getByRole('progressbar')).toBeVisible();
    await releaseRooms();
    await expect(page.getByText('Nail desk').first()).toBeVisible();
    // One request is the failed load, the other the retry. A second press that sent its own would
    // make it three.
    expect((await world.log('/rooms')).filter(({ method }) => method === 'GET')).toHaveLength(2);
    expect(reports).toEqual([]);
  });
});

test('what was typed under a loader is still there afterwards', async ({ page }) => {
  await open(page, 'loading', '&state=Over its children');
  await page.getByRole('textbox', { name: 'Note' }).fill('Likes tea');
  await page.getByRole('button', { name: 'Load' }).click();
  await expect(qa(page, 'spinner')).toBeVisible();
  await page.getByRole('button', { name: 'Stop' }).click();
  await expect(qa(page, 'spinner')).toHaveCount(0);
  // A loader that mounted its children anew, instead of lying over them, would show an empty field
  // here.
  await expect(page.getByRole('textbox', { name: 'Note' })).toHaveValue('Likes tea');
});

test('the head snaps beyond 30 px and lets go at the top; the last crumb leads nowhere', async ({ page }) => {
  await open(page, 'page');
  await expect(page.getByText('Nail desk').first()).toBeVisible();
  // Each step scrolls on from the one before, and the output gathers the changes, so the order
  // counts. 30 reports nothing, 31 adds `true`, 10 adds nothing because the head stays snapped,
  // and 0 adds `false`.
  for (const [top, snaps] of [
    [30, ''],
    [31, ' true'],
    [10, ' true'],
    [0, ' true, false'],
  ] as const) {
    await qa(page, 'page').evaluate(
      (frame, to) =>
        new Promise((resolve) => {
          // The listener has to be there before the scrolling starts. Scrolling to the present
          // position fires no event and would leave the promise open, so each `top` must differ
          // from the one before.
          frame.addEventListener('scroll', () => resolve(null), { once: true });
          frame.scrollTo(0, to);
        }),
      top,
    );
    await expect(page.locator('output')).toHaveText(`Snaps:${snaps}`);
    await expect(page.locator('[data-scrolled]')).toHaveCount(snaps === ' true' ? 1 : 0);
  }
  // A list of texts must match the links one for one, so a last crumb that was a link would fail
  // here.
  await expect(page.getByRole('navigation').getByRole('link')).toHaveText(['Gallery']);
});

test('paddings follow the side edge and the direction, boxes the width', async ({ page }) => {
  await open(page, 'layout', '&dir=rtl');
  await expect(page.getByText('The usual side edge')).toHaveCSS('padding', '16px 20px 32px');
  await expect(page.getByText('A side edge of 12')).toHaveCSS('padding', '16px 12px 32px');
  // The direction is right to left, so the start is the right side, which is the second value.
  await expect(page.getByText('Only at the start')).toHaveCSS('padding', '0px 16px 0px 0px');
  await expect(page.getByText('An unknown padding')).toHaveCSS('padding', '0px');
  // 767 and 768 are the two sides of the breakpoint. Below it the box is expected to be absent
  // from the document, not merely hidden.
  await page.setViewportSize({ width: 767, height: 900 });
  await expect(page.getByText('From 768 px')).toHaveCount(0);
  await page.setViewportSize({ width: 768, height: 900 });
  await expect(page.getByText('From 768 px')).toBeVisible();

  // The same button is pressed twice: the first press adds the text (1), the second takes it away
  // (0).
  for (const count of [1, 0]) {
    await page.getByRole('button', { name: 'Add or take away' }).click();
    await expect(page.getByText('Blow-dry')).toHaveCount(count);
  }
});

/**
 * Returns a plain object of computed values, so that two elements can be compared with `toEqual`.
 */
const lookOf = (element: Locator) =>
  element.evaluate(async (it) => {
    // During a transition the computed values lie between start and end, so the running ones are
    // awaited. A cancelled transition rejects `finished`, which `allSettled` puts up with. Other
    // animations are left out, because `finished` of an endless one never settles.
    await Promise.allSettled(
      it
        .getAnimations()
        .filter((one) => one instanceof CSSTransition)
        .map(({ finished }) => finished),
    );
    const { font, color, backgroundColor, borderRadius, outline, outlineOffset, boxShadow } =
      getComputedStyle(it);
    // The design system's card draws its line in a layer of its own.
    const { borderTop } = getComputedStyle(it.querySelector('.mi-car__border') ?? it);
    return { font, color, backgroundColor, borderTop, borderRadius, outline, outlineOffset, boxShadow };
  });

/**
 * Maps the name of a region to the selector of the part within its older or newer side. `> *` is a
 * direct child of that side, and `> * > *` lies one level deeper.
 */
const TWINS = {
  Text: '> *',
  Link: 'a',
  'Icon button': 'button',
  Avatar: '> *',
  Card: '> *',
  Row: 'button',
  Separator: 'hr',
  'Progress bar': '> * > *',
  Spinner: 'svg',
};

for (const theme of ['light', 'dark']) {
  test(`older parts look like their twins in ${theme}`, async ({ page }) => {
    await open(page, 'twins', `&theme=${theme}`);
    const both = (name: string) =>
      ['older', 'newer'].map((side) => qa(page.getByRole('region', { name, exact: true }), side));
    await expect(both('Text')[0]!).toBeVisible();
    // After a key press the browser treats focus set by script as keyboard focus, so
    // `:focus-visible` styles apply and the outlines are compared as well.
    await page.keyboard.press('Tab');

    // Pairs instead of an object, since `Row` comes twice: once for its button and once for the
    // outermost element.
    for (const [name, selector] of [
      ...Object.entries(TWINS),
      ['Row', '> *'],
      ['Tooltip', 'button'],
    ] as const) {
      const looks = [];
      for (const side of both(name)) {
        const part = side.locator(selector).first();
        await part.focus();
        // `getAttribute` waits for the element but not for the attribute, so without this line the
        // id could be read too early. The tooltip is then found by that id and compared in place
        // of its button.
        if (name === 'Tooltip') await expect(part).toHaveAttribute('aria-describedby');
        looks.push(
          await lookOf(
            name === 'Tooltip' ? page.locator(`[id="${await part.getAttribute('aria-describedby')}"]`) : part,
          ),
        );
      }
      // The name is the message of a failure, which would otherwise not tell which part differs.
      expect(looks[0], name).toEqual(looks[1]);
    }
  });
}

test('the tooltip waits for the pointer to rest', async ({ page }) => {
  await open(page, 'twins', '&state=Tooltip');
  const anchor = qa(page, 'older').getByRole('button');
  await expect(anchor).toBeVisible();
  // From here time moves only through `runFor`, so the delay doesn't depend on the speed of the
  // machine.
  await page.clock.pauseAt(new Date('2026-03-19T12:00:00Z'));
  await page.mouse.move(1, 1);
  await anchor.hover();
  // Nothing may show at 399 ms, and the tooltip must be there at 401 ms.
  await page.clock.runFor(399);
  await expect(page.getByRole('tooltip')).toHaveCount(0);
  await page.clock.runFor(2);
  await expect(page.getByRole('tooltip')).toHaveText('Duplicate item');
});

test('row, button, paper and link are one stop each and run only their own action', async ({ page }) => {
  await open(page, 'item', '&state=To press');
  await expect(page.getByText('Helen Marsh')).toBeVisible();
  // Traced: Tab to the row, Enter and Space give `row row`; Tab and Enter give `button`; Tab,
  // Enter and Space give `paper paper`; Tab and Enter give `link`. An extra stop inside a part
  // would shift everything after it.
  for (const key of 'Tab Enter Space Tab Enter Tab Enter Space Tab Enter'.split(' '))
    await page.keyboard.press(key);
  await expect(page.locator('output')).toHaveText('Pressed: row row button paper paper link');
  expect(page.url()).not.toContain('#');

  await page.getByText('HM').click();
  // The pattern is tied to the end, so a click inside the row may add one `row` and nothing after
  // it.
  await expect(page.locator('output')).toHaveText(/link row$/);
});

for (const dir of ['ltr', 'rtl']) {
  test(`a progress bar fills from the start, ${dir}`, async ({ page }) => {
    await open(page, 'card', `&state=Progress&dir=${dir}`);
    // 150 and -20 lie outside the range and must be drawn as a full and an empty bar.
    for (const [value, share] of [
      [40, 0.4],
      [150, 1],
      [-20, 0],
    ] as const) {
      const track = qa(page, `at-${value}`);
      const whole = (await track.boundingBox())!;
      const bar = (await qa(track, 'progress-percentage').boundingBox())!;
      expect(bar.width / whole.width).toBeCloseTo(share);
      // The distance is measured from the left edge. With a track of 200 px and a value of 40 the
      // bar is 80 px wide and begins at 0 from left to right, but at 120 from right to left.
      expect(bar.x - whole.x).toBeCloseTo(dir === 'ltr' ? 0 : whole.width - bar.width);
    }
  });
}

test('the split layout has its picture on a wide screen and the round logo on a phone', async ({ page }) => {
  await open(page, 'split-layout');
  await expect(page.getByAltText('Soft colors')).toBeVisible();
  await expect(qa(page, 'round-logo')).toHaveCount(0);
  await page.setViewportSize({ width: 360, height: 740 });
  await expect(qa(page, 'round-logo')).toBeVisible();
  await expect(page.getByAltText('Soft colors')).toHaveCount(0);
});

test('a storyline moves by swipe and by its dots, and only it loads the carousel', async ({ page }) => {
  const readCode = followLoadedCode(page);
  // The carousel is recognised by a name within its code. The later check for `true` also shows
  // that this name still occurs there, without which `false` would prove nothing.
  const hasCarousel = async () => (await readCode()).includes('scrollSnapList');
  for (const address of ['/not-found', '/calendar']) await page.goto(address, { waitUntil: 'networkidle' });
  expect(await hasCarousel()).toBe(false);

  await open(page, 'storyline', '&state=Three slides');
  const current = page.getByRole('navigation').locator('[aria-current]');
  await expect(current).toHaveAccessibleName('0');
  expect(await hasCarousel()).toBe(true);
  await page.mouse.move(1100, 300);
  await page.mouse.down();
  // The steps send several moves between press and release, as a real drag does, instead of a
  // single jump.
  await page.mouse.move(200, 300, { steps: 8 });
  await page.mouse.up();
  await expect(current).toHaveAccessibleName('1');
  // The dots count from 0, so `2` is the third slide.
  await page.getByRole('button', { name: '2', exact: true }).click();
  await expect(page.getByText('Bring them back')).toBeInViewport({ ratio: 1 });
});

test('a storyline goes on by itself and fetches a picture once its slide is near', async ({ page }) => {
  await open(page, 'storyline', '&state=Pictures that wait for their turn');
  const pictures = page.locator('main img');
  await expect(pictures.nth(1)).toHaveAttribute('src');
  // Checked before the wait for the picture at index 2, because the storyline keeps moving and may
  // soon reach this one too.
  await expect(pictures.nth(3)).not.toHaveAttribute('src');
  await expect(pictures.nth(2)).toHaveAttribute('src');
});

// The search runs while the tests are being collected and starts from the working directory. If
// nothing matches, no test is made and none fails.
for (const file of globSync('src/shared-ui/**/Legacy*.gallery.tsx')) {
  const entry = kebabCase(basename(file, '.gallery.tsx'));
  test(`${entry} is quiet, accessible and keeps its properties off the elements`, async ({ page }) => {
    const warnings: string[] = [];
    page.on('console', (message) => message.type() === 'warning' && warnings.push(message.text()));
    await page.goto(`/dev/gallery/${entry}?bare`, { waitUntil: 'networkidle' });
    await expect(page.locator('main > section').first()).toBeVisible();
    // HTML keeps attribute names in lower case, so `alignItems` would turn up as `alignitems`. A
    // match means that a part handed its own property on to the element.
    await expect(
      page.locator('[padding], [flex], [space], [alignitems], [justifycontent], [qatype], [background]'),
    ).toHaveCount(0);
    expect(await violations(page)).toEqual([]);
    expect(warnings).toEqual([]);
  });
}
