/*
 * Follows a professional profile through its wizards, preview, public page, Instagram connection,
 * portfolio, services and reviews, with mouse, finger and keyboard. Many steps first run into a
 * fault set by world.rule or world.hold, then check what the page kept, and then repeat the
 * action. What the page asked of the server is read back from the world's log, mostly through
 * sent, while images and shownWidth measure what is displayed. Rules and holds have to be in place
 * before the request they are meant for. The last test looks at the loaded code instead of the
 * page.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test, type World } from '#journeys/harness.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';
import { choose, row } from './accountSteps.ts';
import { expectUsable, pressByKeys, typeByKeys } from './signInSteps.ts';
import { button, field, heading } from '#journeys/locators.ts';
import { fingerOf } from '#journeys/finger.ts';
import { picture } from '#journeys/pictures.ts';

const PROFILE = '/user-account/my-profile';
const START = '/user-account/professional-profile';

const link = (page: Page, name: string) => page.getByRole('link', { name, exact: true });
/**
 * The pattern takes only names such as "Image 3", so the profile picture and the Instagram posts
 * are not counted. Passing a locator limits the count to one part of the page, such as the preview
 * dialog.
 */
const images = (within: Page | Locator) => within.getByRole('img', { name: /^Image \d+$/ });
/**
 * Returns the variables of each logged call in log order, and an empty list when there was none.
 * The filter keeps exact matches of the operation name only.
 */
const sent = async (world: World, operation: string) =>
  (await world.log(operation))
    .filter((entry) => entry.operation === operation)
    .map(({ body }) => (body as { variables: Record<string, unknown> }).variables);

/**
 * Measures the image file itself, not its size on the page. The value is 0 until the image has
 * loaded, which is why callers poll it.
 */
const shownWidth = (image: Locator) => image.evaluate((element: HTMLImageElement) => element.naturalWidth);

/**
 * Hands over all files in one selection, so the page sees a single change however many there are.
 */
async function upload(page: Page, ...files: Awaited<ReturnType<typeof picture>>[]) {
  await page.locator('input[type=file]').setInputFiles(files);
}

test.describe('Amara', () => {
  test.use({ person: 'stylist' });

  test('builds her profile, and preview and public page show it', async ({ page, world }) => {
    test.slow();
    const next = () => button(page, 'Continue').click();
    await page.goto(START);
    await expect(link(page, 'Start: Portfolio')).toBeVisible();
    await expectUsable(page);
    await link(page, 'Start: The basics').click();
    await field(page, 'Headline').fill('Curls & <coils>');
    await field(page, 'About you').fill('Twelve years with textured hair.');
    // Set after the fields are filled, so that the first Continue meets the failure. The page must
    // stay on this step with the text intact, and the second Continue then saves it.
    await world.rule({ operation: 'professionalProfileUpdate', status: 500 });
    await next();
    await expect(page.getByRole('alert')).toContainText('Your changes couldn’t be saved.');
    await expect(page).toHaveURL(`${START}/basics/about`);
    await expect(field(page, 'About you')).toHaveValue('Twelve years with textured hair.');
    await next();

    // Six interests are the limit: once they are chosen, a seventh such as Dogs can't be picked.
    for (const name of ['Music', 'Books', 'Art', 'Yoga', 'Coffee', 'Swimming'])
      await page.getByRole('button', { name }).click();
    await expect(page.getByRole('button', { name: 'Dogs' })).toBeDisabled();
    await next();
    for (const name of ['English', 'French']) await button(page, name).click();
    await next();
    await expect(heading(page, 'Add a profile picture')).toBeVisible();
    await upload(page, await picture(page, 'me.jpg'));
    await expect(button(page, 'Remove picture')).toBeVisible();
    await next();
    await button(page, 'Add social links').click();
    await page.locator('[data-qa=social-network-list-item]').filter({ hasText: 'TikTok' }).click();
    await field(page, 'TikTok').fill('not a name');
    await next();
    await expect(page.getByText('Enter your username or a link to your page.')).toBeVisible();
    // A full link is accepted as well as a username, and is cut down to the name: the "@" and the
    // query go, and "amara.curls" remains.
    await field(page, 'TikTok').fill('https://tiktok.example/@amara.curls?lang=en');
    await next();
    await expect(link(page, 'TikTok: amara.curls')).toBeVisible();
    await button(page, 'Continue to your portfolio').click();

    await expect(page.getByText('Add your images here')).toBeVisible();
    // Both holds come before the upload, because the two progress messages would otherwise pass
    // too quickly to be seen reliably. The first also fails one of the three files, which leaves 3
    // - 1 = 2 to check. They are released in the order in which the page reaches them.
    const releaseUpload = await world.hold({ method: 'POST', address: '/storage', status: 500 });
    const releaseCheck = await world.hold({ operation: 'professionalProfilePortfolioImagesAdd' });
    await upload(
      page,
      ...(await Promise.all(['a.png', 'b.jpg', 'c.png'].map((name) => picture(page, name)))),
    );
    await expect(page.getByText('Uploading...')).toBeVisible();
    await releaseUpload();
    await expect(page.getByText('Checking 2 images...')).toBeVisible();
    await releaseCheck();
    await expect(page.getByRole('alert')).toContainText('Some images couldn’t be uploaded');
    await expect(images(page)).toHaveCount(2);
    // Only the failed file is still to be added, so the count goes from 2 to 3 and the two
    // finished images are not doubled.
    await button(page, 'Try again').click();
    await expect(images(page)).toHaveCount(3);
    // At 200 by 200 the picture is refused, and the message has to name the file. It must not join
    // the portfolio: deleting Image 3 below leaves two.
    await upload(page, await picture(page, 'tiny.png', 200, 200));
    await expect(page.getByRole('alert')).toContainText(/didn’t meet our guidelines.*tiny.png/);
    await expect(page.getByText('Drag and drop your images here')).toBeVisible();

    await choose(page, 'Image 1', 'Crop');
    await expect(button(page, 'Move the image').locator('img')).toBeVisible();
    // End takes the slider to its highest zoom, so the crop is as small as the page allows.
    // Dragging to the window's top left corner then pulls the image as far left as it goes, which
    // puts the crop at the right edge: 700 + 200 = 900, the full width of the picture.
    await page.getByRole('slider', { name: 'Zoom' }).press('End');
    await button(page, 'Move the image').hover();
    await page.mouse.down();
    await page.mouse.move(0, 0, { steps: 4 });
    await page.mouse.up();
    await button(page, 'Save').click();
    // The list must show the cropped file, 200 wide, and not the original. The public page is held
    // to the same width at the end.
    await expect.poll(() => shownWidth(images(page).first())).toBe(200);
    expect(await sent(world, 'professionalProfilePortfolioImageCrop')).toMatchObject([
      { crop: { cropX: 700, cropWidth: 200 } },
    ]);
    await choose(page, 'Image 3', 'Delete');
    await button(page, 'Delete').click();
    await expect(images(page)).toHaveCount(2);
    await next();
    await expect(link(page, 'Public page')).toBeVisible();
    await button(page, 'Done').click();
    await expect(page).toHaveURL(PROFILE);
    await expect(page.getByText('Twelve years with textured hair.')).toBeVisible();

    // Connected before the preview is opened, since the preview and the public page are both
    // expected to show this account.
    await page.getByRole('tab', { name: 'Instagram' }).click();
    await button(page, 'Connect Instagram').click();
    await button(page, 'Allow').click();
    await expect(page.getByText('@amara.osei')).toBeVisible();
    await button(page, 'Show more').click();
    await expect(page.getByRole('img', { name: /^Post/ })).toHaveCount(15);

    await button(page, 'Preview').click();
    const preview = page.getByRole('dialog', { name: 'Preview' });
    // One list serves both the preview and the public page, so the two can't drift apart. The
    // headline's "<coils>" must appear as plain text; read as markup, it would vanish from the
    // page.
    const shown = [
      'Curls & <coils>',
      'Twelve years with',
      'Yoga',
      'English · French',
      'amara.curls',
      '@amara.osei',
    ];
    for (const text of shown) await expect(preview).toContainText(text);
    await expect(images(preview)).toHaveCount(2);
    await expectUsable(page);
    await page.keyboard.press('Escape');

    const address = (await link(page, 'Public page').getAttribute('href'))!;
    await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
    await button(page, 'Copy link').click();
    // Writing to the clipboard is asynchronous, so the value is polled rather than read once.
    await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toBe(address);
    await page.goto(START);
    // Both wizards count as finished, the basics and the portfolio. The exact match keeps longer
    // texts containing "Done" out of the count.
    await expect(page.getByText('Done', { exact: true })).toHaveCount(2);
    await page.goto(address);
    await expect(heading(page, 'Amara Osei')).toBeVisible();
    for (const text of shown) await expect(page.getByRole('main')).toContainText(text);
    await expect(images(page)).toHaveCount(2);
    await expect.poll(() => shownWidth(images(page).first())).toBe(200);
    await expect.poll(() => shownWidth(page.getByRole('img', { name: 'Profile picture' }))).toBe(900);
  });

  test('a return from Instagram counts only where it was started, and once', async ({ page, world }) => {
    const CONNECT = 'ProfessionalProfileConnectWithInstagram';
    await page.goto(`${PROFILE}?tab=instagram`);
    await button(page, 'Connect Instagram').click();
    // Cancelling must leave the way open to start again, which the next click does.
    await button(page, 'Cancel').click();
    await button(page, 'Connect Instagram').click();
    await expect(button(page, 'Allow')).toBeVisible();
    // Kept so that the genuine attempt can be resumed after the planted return below.
    const authorisation = page.url();
    // This return carries a state that the browser was never given. It must be refused without any
    // connect request, and its code and state must be gone from the address.
    await page.goto('/user-account/instagram/return?code=planted&state=guessed');
    await expect(page.getByText('This link is no longer valid')).toBeVisible();
    await expect(page).toHaveURL('/user-account/instagram/return');
    expect(await sent(world, CONNECT)).toEqual([]);

    await page.goto(authorisation);
    // The wait starts before the click, because the request could otherwise be over before anyone
    // listens. Its address is needed to replay the return.
    const returned = page.waitForRequest(/instagram\/return\?code/);
    await button(page, 'Allow').click();
    await expect(page.getByText('@amara.osei')).toBeVisible();
    // Opening the same return a second time is refused, and the log still holds one connect
    // request.
    await page.goto((await returned).url());
    await expect(page.getByText('This link is no longer valid')).toBeVisible();
    expect(await sent(world, CONNECT)).toHaveLength(1);

    await world.rule({ operation: 'ProfessionalProfileDisconnectFromInstagram', status: 500 });
    // The first round meets the rule and stays connected; the second finds it used up and
    // disconnects. Each round starts from the profile, because the outcome is shown on a page of
    // its own.
    for (const outcome of ['Instagram is still connected', 'Instagram is disconnected']) {
      await button(page, 'Back to my profile').click();
      await button(page, 'Disconnect').click();
      // Takes the confirmation in either dialog role, and looks for the button inside it, since
      // the page behind has a Disconnect button too.
      await page
        .getByRole('alertdialog')
        .or(page.getByRole('dialog'))
        .getByRole('button', { name: 'Disconnect' })
        .click();
      await expect(page.getByText(outcome)).toBeVisible();
    }
    await button(page, 'Back to my profile').click();
    await expect(button(page, 'Connect Instagram')).toBeVisible();
  });

  test('a lost answer adds no picture twice, and a long portfolio comes page by page', async ({
    page,
    world,
  }) => {
    await page.goto(`${PROFILE}?tab=portfolio`);
    await expect(page.getByText('Add your images here')).toBeVisible();
    // The answer to the first add goes missing, so the page can't tell whether the images were
    // stored. Try again must end at 30 images, not at 30 plus those already added.
    await world.rule({ operation: 'professionalProfilePortfolioImagesAdd', lost: true });
    const file = await picture(page, 'work.png');
    // The same file 31 times is one more than the portfolio takes. The files being identical must
    // not merge them: 30 still count as 30.
    await upload(page, ...Array.from({ length: 31 }, () => file));
    await expect(page.getByText('Maximum 30 photos uploaded')).toBeVisible();
    await button(page, 'Try again').click();
    // Pages hold 12 images: 12, then 24, then the remaining 6 make 30. The button is clicked only
    // after the count is reached, so no page is asked for early.
    for (const count of [12, 24]) {
      await expect(images(page)).toHaveCount(count);
      await button(page, 'Show more').click();
    }
    await expect(images(page)).toHaveCount(30);
    // Image 12 is the last of the first page, so this deletes at a seam between two pages. Exactly
    // one image may go, leaving 29.
    await choose(page, 'Image 12', 'Delete');
    await button(page, 'Delete').click();
    await expect(images(page)).toHaveCount(29);
  });

  test.describe('on a phone', () => {
    test.use({
      viewport: { width: 360, height: 740 },
      contextOptions: { hasTouch: true, reducedMotion: 'reduce' },
    });

    test('crops with a finger, and keeps the crop when its save fails', async ({ page, world }) => {
      await page.goto(`${START}/portfolio`);
      await upload(page, await picture(page, 'a.png'));
      await choose(page, 'Image 1', 'Crop');
      const frame = button(page, 'Move the image');
      await expect(frame.locator('img')).toBeVisible();
      // Hovering scrolls the frame into view. The box must be measured after that, or the finger
      // would go down at an outdated height.
      await frame.hover();
      const { y } = (await frame.boundingBox())!;
      const finger = await fingerOf(page);
      await finger.down({ x: 300, y: y + 100 });
      // The finger travels 240 pixels to the left, from 300 to 60, inside a window 360 wide.
      // Without zoom the crop is 600 wide and ends up at the right edge: 300 + 600 = 900.
      for (const x of [200, 60]) await finger.move({ x, y: y + 100 });
      await finger.up();
      // Set after the gesture, so the first Save fails while the crop is still open. The second
      // Save is pressed without moving the image again, so a cropX of 300 proves that the position
      // was kept.
      await world.rule({ operation: 'professionalProfilePortfolioImageCrop', status: 500 });
      await button(page, 'Save').click();
      await expect(page.getByRole('alert')).toContainText('The crop couldn’t be saved.');
      await button(page, 'Save').click();
      await expect.poll(() => shownWidth(images(page))).toBe(600);
      expect((await sent(world, 'professionalProfilePortfolioImageCrop')).at(-1)).toMatchObject({
        crop: { cropX: 300 },
      });
    });

    test('walks both wizards, crops and deletes by keyboard', async ({ page, world }) => {
      test.slow();
      // Waits for the heading first, so that expectUsable examines the step that is meant and not
      // the one being left.
      const at = async (title: string) => {
        await expect(heading(page, title)).toBeVisible();
        await expectUsable(page);
      };
      const next = () => pressByKeys(button(page, 'Continue'));
      await page.goto(`${START}/basics`);
      await at('Introduce yourself');
      await typeByKeys(field(page, 'Headline'), 'Curls');
      // Escape with unsaved text must ask before closing. Keep editing returns to the form, where
      // Enter in the field moves on just as Continue does.
      await page.keyboard.press('Escape');
      await pressByKeys(button(page, 'Keep editing'));
      await field(page, 'Headline').press('Enter');
      await at('What are you into?');
      await pressByKeys(page.getByRole('button', { name: 'Swimming' }));
      await next();
      await at('Which languages do you speak?');
      await pressByKeys(button(page, 'Portuguese'));
      await next();
      await at('Add a profile picture');
      await next();
      await pressByKeys(button(page, 'Add social links'));
      await pressByKeys(button(page, 'Instagram'));
      await typeByKeys(field(page, 'Instagram'), '@amara');
      await at('Where else can clients find you?');
      await page.keyboard.press('Enter');
      await at('Looking good');
      await pressByKeys(button(page, 'Continue to your portfolio'));

      await at('Build your portfolio');
      const files = [await picture(page, 'a.png'), await picture(page, 'b.png')];
      // Listening starts before the key press that opens the chooser, or the event could be
      // missed.
      const chooser = page.waitForEvent('filechooser');
      await pressByKeys(page.locator('input[type=file]'));
      await (await chooser).setFiles(files);
      // The menu opens with Crop focused and Delete one step below, so one ArrowDown is enough.
      // Any action other than Delete ends up choosing Crop.
      async function chooseByKeys(name: string, action: string) {
        await pressByKeys(button(page, `Actions for ${name}`));
        await expect(page.getByRole('menuitem', { name: 'Crop' })).toBeFocused();
        if (action === 'Delete') await page.keyboard.press('ArrowDown');
        await page.keyboard.press('Enter');
      }
      await chooseByKeys('Image 1', 'Crop');
      const frame = button(page, 'Move the image');
      await expect(frame.locator('img')).toBeVisible();
      await pressByKeys(frame);
      // The presses push the image right until the crop touches its left edge, at 0 with a width
      // of 600. Tab then reaches the zoom, and one step narrows the crop to 545 around the same
      // middle: (600 - 545) / 2 = 27.5, sent as 28.
      for (let presses = 0; presses < 8; presses++) await page.keyboard.press('ArrowRight');
      await page.keyboard.press('Tab');
      await page.keyboard.press('ArrowRight');
      await at('Crop image');
      await pressByKeys(button(page, 'Save'));
      await expect.poll(() => shownWidth(images(page).first())).toBe(545);
      expect(await sent(world, 'professionalProfilePortfolioImageCrop')).toMatchObject([
        { crop: { cropX: 28 } },
      ]);
      await at('Build your portfolio');
      await chooseByKeys('Image 2', 'Delete');
      await pressByKeys(button(page, 'Delete'));
      await expect(images(page)).toHaveCount(1);
      await next();
      await at('Ready to share');
      // Failing to record that the wizard is finished must not hold her up: Done still leads to
      // the profile, with everything entered earlier on it.
      await world.rule({ operation: 'professionalProfilePortfolioWizardComplete', status: 500 });
      await pressByKeys(button(page, 'Done'));
      await at('About you');
      await expect(page.getByRole('main')).toContainText(/Curls.*Swimming.*Portuguese.*amara/);
    });
  });
});

test("the owner's services come from her workspaces, also when one of them fails", async ({
  page,
  world,
}) => {
  await page.goto(`${PROFILE}?tab=services`);
  await expect(row(page, 'Fern & Fold').first()).toContainText('£');
  await expect(row(page, 'Studio Vltava').first()).toContainText('Kč');
  await expectUsable(page);
  // count does not wait, so it is read only after rows of both workspaces have appeared. It is the
  // yardstick for the reload with one workspace failing.
  const inPrague = await row(page, 'Studio Vltava').count();

  // The address narrows the rule to the request for workspace 5. Its rows disappear, while those
  // of the other workspace must all remain.
  await world.rule({ operation: 'catalogItemsQuery', address: '__pid=5', status: 500 });
  await page.reload();
  await expect(row(page, 'Studio Vltava')).toHaveCount(inPrague);
  await expect(row(page, 'Fern & Fold')).toHaveCount(0);

  // One failure would not be enough, since each workspace sends its own request; nine leave some
  // to spare. The leftovers are deleted before Try again, which would otherwise fail as well.
  await world.rule({ operation: 'catalogItemsQuery', status: 500, times: 9 });
  await page.reload();
  await expect(button(page, 'Try again')).toBeVisible();
  await world.control('rules', undefined, 'DELETE');
  await button(page, 'Try again').click();
  await expect(row(page, 'Fern & Fold').first()).toContainText('£');
});

test('her reviews are filtered by the server and come page by page', async ({ page, world }) => {
  const reviews = page.locator('[data-qa=profile-review]');
  // Turns the query of the newest reviews request into an object. Its values are strings, so a
  // page start is compared with '0' and not 0.
  const lastAsked = async () => {
    const { address } = (await world.log('user-account-appointment-reviews')).at(-1)!;
    return Object.fromEntries(new URLSearchParams(address.split('?')[1]));
  };
  await page.goto(`${PROFILE}?tab=reviews`);
  await button(page, 'Show more').click();
  await expect(reviews).toHaveCount(20);
  await expect(reviews.filter({ hasText: 'Fern & Fold' }).first()).toBeVisible();

  await page.getByRole('combobox', { name: 'Rating' }).selectOption('4 stars');
  await expect(reviews).toHaveCount(10);
  // Choosing a filter starts over at offset 0, although two pages had been loaded. The rating
  // travels in the request, so the server does the filtering.
  expect(await lastAsked()).toMatchObject({ rating: '4', offset: '0', limit: '10' });
  await page.getByRole('combobox', { name: 'Workspace' }).selectOption('Studio Vltava');
  await expect(page.getByText('12 reviews', { exact: true })).toBeVisible();
  await expectUsable(page);
  // The second page fails once and is retried with the same filters at offset 10. It brings the
  // last 2 of 12 reviews, after which there is nothing more to show.
  await world.rule({ method: 'GET', address: 'user-account-appointment-reviews', status: 422 });
  await button(page, 'Show more').click();
  await button(page, 'Retry').click();
  await expect(reviews).toHaveCount(12);
  expect(await lastAsked()).toMatchObject({ rating: '4', workspaceId: '7', offset: '10' });
  await expect(button(page, 'Show more')).toBeHidden();

  await page.reload();
  // The button exists only if the filters survived the reload. Dropping the rating raises the
  // total from 12 to 32.
  await button(page, 'Remove 4 stars').click();
  await expect(page.getByText('32 reviews', { exact: true })).toBeVisible();
});

test('a profile that fails can be tried again, on the page and in the wizard', async ({ page, world }) => {
  for (const [address, operation, title] of [
    [PROFILE, 'myProfessionalProfile', 'About you'],
    [`${START}/basics`, 'professionalProfileBasicsWizard', 'Introduce yourself'],
  ] as const) {
    // The rule precedes the visit, because the profile is requested as the page opens.
    await world.rule({ operation, status: 500 });
    await page.goto(address);
    await expect(page.getByRole('alert')).toContainText('Something went wrong');
    await button(page, 'Try again').click();
    await expect(heading(page, title)).toBeVisible();
  }
});

test("personal details load none of the profile's or the sync's code", async ({ page }) => {
  // Each pattern must later be found in the loaded code. Those later matches give the two false
  // results their meaning: a pattern that fits nothing would pass the first check unnoticed.
  const PROFILE_CODE = /BasicsWizardSummary|PortfolioImages|InstagramMedia|catalogItemsQuery/;
  const SYNC_CODE = /calendarSync\.wizardSessionId|calendar-sync-settings-batch/;
  // Following starts before the first visit, so that code loaded with the page itself is included.
  const readCode = followLoadedCode(page);
  const hasLoaded = async (code: RegExp) => code.test(await readCode());
  await page.goto('/user-account/personal-details');
  await expect(heading(page, 'Personal details')).toBeVisible();
  expect([await hasLoaded(PROFILE_CODE), await hasLoaded(SYNC_CODE)]).toEqual([false, false]);

  await page.getByRole('button', { name: 'PN, Priya Nair' }).click();
  await page.getByRole('menuitem', { name: 'My profile' }).click();
  await expect.poll(() => hasLoaded(PROFILE_CODE)).toBe(true);
  await page.goto('/user-account/calendar-sync');
  await expect.poll(() => hasLoaded(SYNC_CODE)).toBe(true);
});
