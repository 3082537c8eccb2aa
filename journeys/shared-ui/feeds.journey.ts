/*
 * Drives the gallery pages of the feed drawer, the file pickers, banners, the scroll wheel and the
 * map in a browser. The feed tests attach files through a file chooser or through made-up drag
 * events, then compare what the drawer shows with what was sent. Network answers are held or
 * replaced before a page opens, so that loading and failing states can be seen. The wheel tests
 * steer the page's clock, since speed and pauses decide where the wheel ends. The last loop scans
 * six gallery pages for faults of accessibility.
 */
import type { Locator, Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';
import { button, qa } from '#journeys/locators.ts';
import { fingerOf } from '#journeys/finger.ts';

const PAGE = '/dev/gallery/feed-drawer';
const DRAWER = `${PAGE}/drawer/demo-feed/notes`;
const PIXEL =
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8DwHwAFBQIAX8jx0gAAAABJRU5ErkJggg==';

/**
 * The MIME type and the bytes are the same for whatever name is given. When "tool.exe" is refused
 * below while "first.png" is taken, the name alone makes the difference.
 */
const file = (name: string) => ({ name, mimeType: 'image/png', buffer: Buffer.from(PIXEL, 'base64') });
const note = (page: Page) => page.getByRole('textbox', { name: 'Write a note' });

/** Without names it is text that is dragged. */
async function drag(target: Locator, type: string, names: string[] = []) {
  // The DataTransfer is built inside the page, because File objects can't be passed there from
  // Node. Only a handle to it comes back, which dispatchEvent then accepts as part of the event.
  const dataTransfer = await target.page().evaluateHandle(
    ([pixel, ...all]) => {
      const data = new DataTransfer();
      const bytes = Uint8Array.from(atob(pixel!), (letter) => letter.charCodeAt(0));
      for (const name of all) data.items.add(new File([bytes], name, { type: 'image/png' }));
      if (!all.length) data.setData('text/plain', 'words');
      return data;
    },
    [PIXEL, ...names],
  );
  // Just this one event is raised. A test that needs the sequence of a real drag has to send each
  // enter, leave and drop itself.
  await target.dispatchEvent(type, { dataTransfer });
}

test('an entry with two lines, a picture and a PDF is sent once and stands in the feed', async ({
  page,
  world,
}) => {
  // The hold has to stand before the page is opened; the three skeletons then stay countable until
  // release() lets the entries through.
  const release = await world.hold({ method: 'GET', address: '/gallery-entries' });
  await page.goto(DRAWER);
  await expect(qa(page, 'entry-skeleton')).toHaveCount(3);
  await release();
  await expect(qa(page, 'points-value')).toHaveText('1,234');

  await page.getByLabel('Answers').selectOption('slow');
  await note(page).fill('One\nTwo');
  await drag(note(page), 'drop', ['photo.png', 'scan.pdf']);
  await expect(qa(page, 'preview').getByRole('progressbar')).toHaveCount(2);
  // With slow answers the uploads are still running here, and a running upload offers no remove
  // button. The order of these two counts matters: the second waits until both files can be
  // removed, so sending starts with finished uploads.
  await expect(button(page, /^Remove/)).toHaveCount(0);
  await expect(button(page, /^Remove/)).toHaveCount(2);
  expect(await violations(page, '[role=dialog]')).toEqual([]);

  // A double click and Control+Enter make three attempts to send. The log at the end of the test
  // must hold one POST all the same.
  await button(page, 'Send').dblclick();
  await note(page).press('Control+Enter');
  await expect(qa(page, 'entry')).toHaveCount(4);
  const entry = qa(page, 'entry').first();
  // innerText is read directly because toHaveText folds white space, so a lost line break between
  // the two lines would go unnoticed.
  expect(await qa(entry, 'feed-item-text').innerText()).toBe('One\nTwo');
  await expect(button(entry, 'View image').locator('img')).toHaveAttribute('src', /\/storage\//);
  // A picture that fails to load has a natural width of 0, so this shows that the stored file
  // really arrives and not only that the address was set.
  await expect(button(entry, 'View image').locator('img')).toHaveJSProperty('naturalWidth', 1);
  await expect(qa(entry, 'feed-file-item-title')).toHaveText('scan.pdf');
  await expect(note(page)).toHaveValue('');
  expect((await world.log('/gallery-entries')).filter(({ method }) => method === 'POST')).toHaveLength(1);
});

test('failures are told, and the text and the other files are kept', async ({ page }) => {
  await page.goto(DRAWER);
  await note(page).fill('Likes tea');
  await page.getByLabel('Attach files').setInputFiles([file('first.png'), file('tool.exe')]);
  await expect(page.getByText('tool.exe is no JPG')).toBeVisible();
  await expect(button(page, 'Remove first.png')).toBeVisible();

  // The answers are switched only after "first.png" has its remove button, so the failure hits the
  // second upload and the sending, not the first file.
  await page.getByLabel('Answers').selectOption('failing');
  await page.getByLabel('Attach files').setInputFiles(file('second.png'));
  await expect(page.getByText('second.png couldn’t be uploaded.')).toBeVisible();
  await button(page, 'Send').click();
  await expect(page.getByText('This couldn’t be sent.')).toBeVisible();
  await expect(note(page)).toHaveValue('Likes tea');
  // The one preview left is that of "first.png": the refused and the failed file leave none
  // behind, and the failed sending doesn't clear the accepted one.
  await expect(qa(page, 'preview')).toHaveCount(1);
});

/** Text that occurs only in the gallery library's code. */
const TURNS_PICTURES = 'slidesInView';

test('of five pictures two show and a counter opens the third; long names are cut', async ({ page }) => {
  const scripts: string[] = [];
  // Both recorders start before the page is opened, otherwise the requests of the first load would
  // be missed. The list takes in requests of every kind; the filter below picks out those for
  // maps.
  page.on('request', (request) => scripts.push(request.url()));
  const loadedCode = followLoadedCode(page);
  await page.goto(`${DRAWER}?lang=de-DE`);
  await expect(qa(page, 'points-value')).toHaveText('1.234');
  const [five, three] = [qa(page, 'entry').nth(0), qa(page, 'entry').nth(1)];
  // Five pictures show as two with a counter of 5 − 2 = 3, while an entry with three shows them
  // all and has no counter.
  await expect(five.locator('[data-qa^=feed-item-image]')).toHaveCount(2);
  await expect(three.locator('[data-qa^=feed-item-image]')).toHaveCount(3);
  await expect(three.getByText(/^\+/)).toHaveCount(0);
  await expect(page.getByText('consultation-f...h-26.pdf')).toBeVisible();
  expect(scripts.filter((url) => url.includes('/maps/'))).toEqual([]);
  // The code that turns pictures must be absent until a picture is opened. The same check after
  // the click shows that the mark is really found once the library has loaded.
  expect(await loadedCode()).not.toContain(TURNS_PICTURES);

  await five.getByText('+3').click();
  await expect(page.getByRole('img', { name: 'neutralRich.png' })).toBeInViewport({ ratio: 0.5 });
  expect(await loadedCode()).toContain(TURNS_PICTURES);
});

test('files held over the drawer mark the drop place, text does not', async ({ page }) => {
  await page.goto(DRAWER);
  const mark = page.getByText('Drop files here');
  await drag(note(page), 'dragenter');
  // This leave follows an enter that carried text, so no file drag was counted before it. A plain
  // counter would drop to −1 here, and enter, enter, leave below would bring it to 0, hiding the
  // mark just when it is expected.
  await drag(note(page), 'dragleave', ['a.png']);
  await expect(mark).toHaveCount(0);
  await drag(qa(page, 'feed'), 'dragenter', ['a.png']);
  // Browsers report entering the inner element before leaving the outer one. The leave of the feed
  // therefore arrives while the files are still over the drawer and must not remove the mark.
  await drag(note(page), 'dragenter', ['a.png']);
  await drag(qa(page, 'feed'), 'dragleave', ['a.png']);
  await expect(mark).toBeVisible();
  await drag(note(page), 'dragleave', ['a.png']);
  await expect(mark).toHaveCount(0);
});

test('each label opens its own input, and the same file is reported twice', async ({ page }) => {
  await page.goto('/dev/gallery/drawer-blocks?bare&state=Pickers');
  for (const label of ['After', 'After', 'Hidden']) {
    // The wait is started before the key or click and awaited afterwards, since the chooser's
    // event could otherwise pass unheard.
    const chooser = page.waitForEvent('filechooser');
    if (label === 'Hidden') await page.getByLabel(label).press('Enter');
    else await page.locator('label', { hasText: label }).click();
    await (await chooser).setFiles('public/gradients/blueRich-light.svg');
  }
  await expect(page.locator('output')).toHaveText(/^After: .+, After: .+, Hidden: .+$/);
});

test("the feed's header follows its own section", async ({ page }) => {
  await page.goto(DRAWER);
  await expect(note(page)).toBeVisible();
  // The header turns on above 40 px and, once on, stays on at 20 px until the feed is back at the
  // top. The order of the steps is part of the check: 20 gives true only because 41 came before
  // it.
  for (const [top, isScrolled] of [
    [40, false],
    [41, true],
    [20, true],
    [0, false],
  ] as const) {
    await qa(page, 'feed').evaluate(
      (feed, to) =>
        new Promise((heard) => {
          // The listener is in place before the scroll, and the promise ends one animation frame
          // after the event. Each step must differ from the position before it, because a scroll
          // that moves nothing raises no event and the promise would stay open.
          feed.addEventListener('scroll', () => requestAnimationFrame(heard), { once: true });
          feed.scrollTo(0, to);
        }),
      top,
    );
    await expect(page.locator('[data-qa=feed-header][data-scrolled]')).toHaveCount(Number(isScrolled));
  }
});

test('menus, files and banners by keyboard alone', async ({ page }) => {
  await page.goto(DRAWER);
  const chooser = page.waitForEvent('filechooser');
  // One Tab from the note has to reach the control that attaches files, as Enter on it must open
  // the chooser awaited above.
  await note(page).press('Tab');
  await page.keyboard.press('Enter');
  await (await chooser).setFiles(file('photo.png'));
  await button(page, 'Remove photo.png').press('Enter');
  await expect(qa(page, 'preview')).toHaveCount(0);

  await button(qa(page, 'entry').first(), 'Options').press('Enter');
  await expect(page.getByRole('menuitem', { name: 'Copy text' })).toBeFocused();
  // The menu opens with "Copy text" focused, so one step down selects the next item, whose action
  // removes the entry and leaves two.
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(qa(page, 'entry')).toHaveCount(2);
  await button(page, /^Files/).press('Enter');
  await expect(qa(page, 'feed-header')).toContainText('Files');

  await page.goto('/dev/gallery/banner-upsell?bare&state=Colours');
  await button(page, 'Close').first().press('Enter');
  await expect(qa(page, 'banner-upsell')).toHaveCount(9);
});

test.describe('in a narrow window', () => {
  test.use({ viewport: { width: 360, height: 740 } });

  test("a header's action stays in place; the drawer shows one section, its previews in a strip", async ({
    page,
  }) => {
    await page.goto(PAGE);
    await expect(qa(page, 'in-place').getByText('Show files')).toBeVisible();
    await page.getByText('Open the drawer').click();
    await expect(qa(page, 'points-value')).toHaveText('1,234');
    // The narrow drawer draws one section at a time, so the feed is absent from the document until
    // "Notes" is chosen.
    await expect(qa(page, 'feed')).toHaveCount(0);
    await button(page, /^Notes/).click();
    await drag(note(page), 'drop', ['a.png', 'b.png', 'c.pdf', 'd.pdf']);
    await expect(button(page, /^Remove/)).toHaveCount(4);
    // The strip only reaches 50 if its contents are at least 50 px wider than itself. Together
    // with the height limit below, this shows that four previews scroll sideways and don't wrap.
    expect(await qa(page, 'previews').evaluate((strip) => (strip.scrollTo(50, 0), strip.scrollLeft))).toBe(
      50,
    );
    expect((await qa(page, 'previews').boundingBox())!.height).toBeLessThan(90);
  });
});

test.describe('on a phone', () => {
  test.use({
    viewport: { width: 390, height: 500 },
    contextOptions: {
      hasTouch: true,
      userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) Mobile/15E148',
    },
  });

  test("a page's action stands in the header's slot", async ({ page }) => {
    await page.goto(PAGE);
    await expect(page.getByRole('link', { name: 'Files', exact: true })).toBeVisible();
    await expect(qa(page, 'in-place')).toBeEmpty();
  });

  test('a flick turns the wheel to its end and leaves the page where it is', async ({ page }) => {
    await page.goto('/dev/gallery/scroll-wheel-picker?bare');
    const { y } = (await page.getByRole('listbox', { name: 'Length' }).boundingBox())!;
    const finger = await fingerOf(page);
    // The clock is stopped a minute ahead because pauseAt can't go back, and the page's time moves
    // on while the call is under way.
    await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 60_000);
    for (const step of [0, 1, 2, 3]) {
      // The finger goes down at y + 200 and moves to 170, 140 and 110, that is 30 px in each 10
      // ms. The speed at release, more than the 90 px covered, has to carry the wheel to its last
      // value.
      await finger[step ? 'move' : 'down']({ x: 100, y: y + 200 - step * 30 });
      await page.clock.runFor(10);
    }
    await finger.up();
    await page.clock.runFor(10);
    // The remaining movement runs on ordinary time again, and the output is awaited until the
    // wheel has come to rest.
    await page.clock.resume();
    await expect(page.locator('output')).toHaveText('Reported: 90');
    expect(await page.evaluate(() => window.scrollY)).toBe(0);
  });
});

test('the wheel rests on the nearest row, wherever the button is released, and follows the keys', async ({
  page,
}) => {
  await page.goto('/dev/gallery/scroll-wheel-picker?bare&state=Lengths');
  const wheel = page.getByRole('listbox');
  const { y } = (await wheel.boundingBox())!;
  async function dragAndHold(distance: number, releaseX: number) {
    await page.mouse.move(100, y + 200);
    await page.mouse.down();
    await page.mouse.move(releaseX, y + 200 - distance);
    // Holding still for 200 ms before the release sets this drag apart from the flick above, so
    // the wheel settles by distance.
    await page.clock.runFor(200);
    await page.mouse.up();
  }

  // A row is 56 px high, so 130 px is about 2.3 rows and settles at two, which is the 112 px
  // checked below. The release at x = 700 lies far from the start at x = 100 and must still end
  // the drag.
  await dragAndHold(130, 700);
  await expect(page.locator('output')).toHaveText('Reported: 45');
  // Moving the mouse with the button up must not pull the wheel along any more.
  await page.mouse.move(100, y + 20);
  await expect(page.getByRole('option').first().locator('..')).toHaveCSS('transform', /, -112\)$/);
  await dragAndHold(56, 100);
  await expect(page.locator('output')).toHaveText('Reported: 45, 60');
  await wheel.press('ArrowUp');
  await expect(page.getByRole('option', { selected: true })).toHaveText('45 min');
});

test('the map has controls once it has loaded, and zooms', async ({ page, world }) => {
  const release = await world.hold({ method: 'GET', address: '/maps/script' });
  // Waiting only for the commit keeps the held script from blocking the navigation, so that the
  // page can be looked at before the map has loaded.
  await page.goto('/dev/gallery/map-view?bare&state=With a pin', { waitUntil: 'commit' });
  await expect(page.getByText('Marylebone')).toBeVisible();
  await expect(button(page, 'Zoom in')).toHaveCount(0);
  await release();
  await button(page, 'Zoom in').click();
  await button(page, 'Zoom in').click();
  await expect(page.getByText('zoom 17')).toBeVisible();
});

test.describe('when the maps script fails', () => {
  test("the map's place says so", async ({ page, world }) => {
    await world.rule({ method: 'GET', address: '/maps/script', status: 500 });
    await page.goto('/dev/gallery/map-view?bare');
    await expect(page.getByText('The map isn’t available.')).toHaveCount(3);
  });
});

for (const entry of [
  'banner-upsell',
  'drawer-blocks',
  'legacy-header',
  'message-preview',
  'scroll-wheel-picker',
  'map-view',
]) {
  test(`${entry} has no fault of accessibility`, async ({ page }) => {
    await page.goto(`/dev/gallery/${entry}?bare`);
    // A scan of a page that has not drawn its sections yet would have nothing to find, so the
    // first one is awaited.
    await expect(page.locator('main section').first()).toBeVisible();
    expect(await violations(page)).toEqual([]);
  });
}
