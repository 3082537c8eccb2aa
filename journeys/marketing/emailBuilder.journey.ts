/*
 * Edits the draft of an email in the block builder by mouse and keyboard and checks what the page
 * shows and what it saves. Every test starts from the same draft through openDraft. The order of
 * the blocks is read from their "Select" buttons, while the saved content is taken from the
 * requests that the world has logged. The last test opens the draft in two windows and takes one
 * offline, to see how changes to different blocks and to the same block are brought together.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { boxOf, button, centerOf, field, qa } from '#journeys/locators.ts';

/** A draft that was written with an older version of the builder. */
async function openDraft(page: Page) {
  await page.goto('/marketing/blast-campaigns');
  await page.locator('[data-qa^=campaign-5]', { hasText: 'New: LED facials' }).first().click();
  await expect(qa(page, 'content-tab')).toBeVisible();
}

/** The blocks as the newest save has sent them. */
async function savedBlocks(world: World): Promise<unknown[]> {
  const saves = await world.log('email-composer-templates');
  // Other requests to this address are logged too, so only the last PATCH counts.
  const sent = saves.findLast(({ method }) => method === 'PATCH')?.body as
    | { data: { attributes: { document: string } } }
    | undefined;
  // The document is a JSON text within the JSON body and has to be parsed on its own. Before the
  // first save the list is empty, so callers can poll.
  return sent ? (JSON.parse(sent.data.attributes.document) as { blocks: unknown[] }).blocks : [];
}

const selectors = (page: Page) => page.getByRole('button', { name: /^Select / });
/**
 * The names in the order of the page: "Select Divider" becomes "Divider". It reads what is there
 * at once, without waiting, so after a change it has to be polled.
 */
const order = async (page: Page) =>
  (await selectors(page).allTextContents()).map((name) => name.replace('Select ', ''));
const paragraph = (page: Page) => page.locator('[id^="paragraph-"]').first();

async function drag(page: Page, from: { x: number; y: number }, to: { x: number; y: number }) {
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  // A short first move lets the page notice that a drag has begun. The long way then goes in
  // steps, so that the places passed over hear of it, too.
  await page.mouse.move(from.x + 10, from.y + 10, { steps: 2 });
  await page.mouse.move(to.x, to.y, { steps: 8 });
  // As long as a hand takes to let go.
  await page.waitForTimeout(100);
  await page.mouse.up();
  // A press right after the drop still counts as a part of it.
  await page.waitForTimeout(100);
}

test('blocks land where they are dropped, move by keyboard and leave by the side', async ({ page }) => {
  await openDraft(page);
  const before = await order(page);
  const place = before.indexOf('Paragraph');
  const tile = qa(page, 'block-tile-divider');
  const { x, y } = await boxOf(paragraph(page));

  // Four pixels below the paragraph's upper edge, so the block has to land before it and not
  // after.
  await drag(page, await centerOf(tile), { x: x + 40, y: y + 4 });
  await expect.poll(() => order(page)).toEqual(before.toSpliced(place, 0, 'Divider'));
  await expect(button(page, 'Select Divider')).toHaveAttribute('aria-pressed', 'true');

  await qa(page, 'block-toolbar-move-down').press('Enter');
  // One place further down, just behind the paragraph. toSpliced returns a new list, so before
  // stays as it was for the later checks.
  await expect.poll(() => order(page)).toEqual(before.toSpliced(place + 1, 0, 'Divider'));
  await expect(qa(page, 'block-toolbar-move-down')).toBeFocused();
  // Spoken positions count from one: with the paragraph at index 2 at first, the divider is now at
  // index 3 and is called position 4.
  await expect(qa(page, 'said-polite')).toContainText(`Divider is at position ${place + 2} of`);
  await qa(page, 'block-toolbar-move-up').focus();
  // From index place + 1 it takes as many presses to reach index 0. The keys go to whatever has
  // the focus, so this works only if the button keeps it after every move.
  for (let index = place + 1; index > 0; index--) await page.keyboard.press('Enter');
  await expect.poll(() => order(page)).toEqual(['Divider', ...before]);
  await expect(qa(page, 'block-toolbar-move-up')).toBeFocused();

  // Dropping a block on the panel at the side takes it out of the mail.
  await drag(page, await centerOf(qa(page, 'divider-line')), await centerOf(button(page, 'Back').last()));
  await expect.poll(() => order(page)).toEqual(before);
  // A new tile let go over another tile never reaches the mail, so nothing may be added.
  await drag(page, await centerOf(tile), await centerOf(qa(page, 'block-tile-deal')));
  expect(await order(page)).toEqual(before);
  expect(await violations(page)).toEqual([]);
});

test('what is typed is kept, and what nobody here knows stays as it was', async ({ page, world }) => {
  await openDraft(page);
  const count = await selectors(page).count();
  const typed = 'quickly '.repeat(25).trim();
  await paragraph(page).click();
  const words = field(page, 'Paragraph');
  // The keys below go to the element with the focus, so typing before this would be lost.
  await expect(words).toBeFocused();
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.type(typed);
  // Opened right after typing, without waiting for a save: the preview has to show the newest text
  // anyway.
  await qa(page, 'preview-tab').click();
  await expect(page.frameLocator('iframe').getByText(typed)).toBeVisible();

  await expect.poll(async () => JSON.stringify(await savedBlocks(world))).toContain(typed);
  // The first two blocks must come back with the fields they had. An empty object matches any
  // block, so the others only have to be there: with 5 blocks, three of them follow.
  expect(await savedBlocks(world)).toMatchObject([
    { id: 'title-of-old', version: '1.0.0', letterSpacing: '1px' },
    { id: 'film-of-old', type: 'video', videoUrl: 'https://video.example/tour', autoplay: false },
    ...Array.from({ length: count - 2 }, () => ({})),
  ]);
  await page.reload();
  await expect(paragraph(page)).toContainText(typed);
});

test('a link that would run something, and a theme that the footer follows', async ({ page }) => {
  await openDraft(page);
  await page.locator('[id^="button-"]').first().click();
  await page.getByRole('combobox', { name: 'Link' }).selectOption('Custom URL');
  await expect(page.getByText('Enter a link')).toBeVisible();
  await field(page, 'Custom URL').fill('javascript:alert(1)');
  await expect(page.getByText('Enter an address that starts with https://')).toBeVisible();
  // Going on is refused while the link is wrong, so its field has to stay in sight.
  await button(page, 'Continue').press('Enter');
  await expect(field(page, 'Custom URL')).toBeVisible();

  await qa(page, 'themes-tab').click();
  await field(page, 'Template background').fill('#000000');
  await qa(page, 'preview-tab').click();
  const footer = page.frameLocator('iframe').getByText(/unsubscribe/i);
  // White letters, as the footer has to stay readable on the black background chosen above.
  await expect(footer).toHaveCSS('color', 'rgb(255, 255, 255)');
});

test.describe('on a line that fails', () => {
  test.use({ isFirstVisit: true });

  test('two people write one mail: both texts stand, and who changes the same later is asked', async ({
    page,
    world,
    openAs,
  }) => {
    world.expectFailure('409 PATCH /api/email-composer-templates/:id');
    const theirs = await openAs('owner');
    // Finds the last block of the kind by its id, which starts with the name in small letters, as
    // in "title-". It waits for the focus, because write() sends its keys to the whole window.
    async function select(window: Page, name: 'Title' | 'Paragraph') {
      const block = window.locator(`[id^="${name.toLowerCase()}-"]`).last();
      await block.click();
      await expect(field(block, name)).toBeFocused();
    }
    async function write(window: Page, name: 'Title' | 'Paragraph', text: string) {
      await select(window, name);
      await window.keyboard.press('ControlOrMeta+A');
      await window.keyboard.type(text);
    }
    // Twenty seconds, since a save that failed offline has to be tried again first.
    const saved = (window: Page) =>
      expect(qa(window, 'editor-status-badge')).toHaveText('Saved', { timeout: 20_000 });

    for (const window of [page, theirs]) {
      await openDraft(window);
      // The text editor loads with the first text block.
      await select(window, 'Paragraph');
    }

    await theirs.context().setOffline(true);
    await write(page, 'Title', 'Light for your skin');
    // The first save has to be through before the other window is back, so that the second one
    // meets a changed document.
    await saved(page);
    await write(theirs, 'Paragraph', 'From the first of May.');
    await expect(qa(theirs, 'editor-status-badge')).toContainText('Not saved yet: you’re offline');
    await theirs.context().setOffline(false);
    // The two changed different blocks, so both texts have to stand without a question.
    await saved(theirs);
    for (const window of [page, theirs]) {
      await expect(window.getByText('Light for your skin')).toBeVisible();
      await expect(window.getByText('From the first of May.')).toBeVisible();
    }

    await theirs.context().setOffline(true);
    // Now both change the same paragraph, which can't be merged, so whoever saves later has to
    // choose.
    await write(page, 'Paragraph', 'From June on.');
    await saved(page);
    await write(theirs, 'Paragraph', 'From July on.');
    await theirs.context().setOffline(false);
    const question = theirs.getByRole('dialog', { name: 'Someone else has changed this, too' });
    await expect(question).toContainText('From June on.');
    // Seen from the second window, "their" text is that of the first: June stays and July is given
    // up.
    await question.getByRole('radio', { name: 'Their change' }).check();
    await button(question, 'Save').click();
    await saved(theirs);
    await expect(theirs.getByText('From June on.').first()).toBeVisible();
  });
});
