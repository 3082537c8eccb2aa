/*
 * Journeys through what a message can contain: a cropped photo or an icon at its head, and a
 * birthday deal that is redeemed at the checkout. The tests work in the editor, watch the preview
 * in its frame, and then compare the requests that `sent` reads from the log of `world`. The photo
 * is cropped and deleted before an icon takes its place, so that nothing of it may remain in the
 * saved message. The deal is followed from the settings through a sent greeting to the price in a
 * sale.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, SANDBOX, test, type World } from '#journeys/harness.ts';
import { boxOf, button, centerOf, field, qa } from '#journeys/locators.ts';
import { picture } from '#journeys/pictures.ts';

const PAGE = '/marketing/automated-messages';
const TYPES = 'notification-types-v3';

const letter = (page: Page) => qa(page, 'email-preview-content').last().contentFrame();
const gallery = (page: Page) => qa(page, 'campaign-gallery-modal');
/**
 * Save is looked up within this dialog, so a button of the same name elsewhere on the page isn't
 * pressed.
 */
const editor = (page: Page) => page.getByRole('dialog', { name: 'Edit email content' });

/** The bodies of what was sent to an address, as the sandbox reads them. */
const sent = async (world: World, method: string, part: string) =>
  (await world.log(part))
    .filter((entry) => entry.method === method)
    .map(({ body }) => (body as { data: { attributes: Record<string, unknown> } }).data.attributes);

test('the right half of a photo stands at the head of a mail, then an icon', async ({ page, world }) => {
  await page.goto(`${PAGE}/configure/reminder-2/email`);
  await field(page, 'Subject').fill('See you soon');
  await button(page, 'Change image').click();
  await button(page, 'Photos').click();
  expect(await violations(page)).toEqual([]);
  await gallery(page)
    .locator('input[type=file]')
    .setInputFiles([await picture(page, 'salon.png', 4000, 3000)]);

  const corner = button(page, 'Bottom left corner');
  // The first crop takes the full width at 16:9: 4000 × 9 / 16 = 2250. It lies in the middle of
  // the photo's height.
  await expect(page.getByText(/^4,000 × 2,250 pixels/)).toBeVisible();
  expect(await violations(page)).toEqual([]);
  // Measured on the screen, because the mouse moves in screen pixels while the crop is stated in
  // pixels of the photo.
  const { x, width } = await boxOf(gallery(page).locator('img'));
  const { y } = await centerOf(corner);
  await corner.hover();
  await page.mouse.down();
  // The corner goes from the left edge to just past the middle, in two moves. `y` stays the same,
  // so the height of 2,250 is kept.
  await page.mouse.move(x + width / 4, y);
  await page.mouse.move(x + width / 2 + 2, y);
  await page.mouse.up();
  await expect(page.getByText(/^2,000 × 2,250 pixels/)).toBeVisible();
  await button(page, 'Use photo').click();
  await expect(gallery(page)).toBeHidden();
  const [crop] = await sent(world, 'POST', 'image-crop-configs');
  // In pixels of the photo, half the width is 4000 / 2 = 2000, and the top is (3000 - 2250) / 2 =
  // 375.
  expect(crop).toMatchObject({ cropX: 2000, cropY: 375, cropWidth: 2000, cropHeight: 2250 });
  const head = letter(page).locator('img');
  await expect(head).toHaveAttribute('src', /crops/);
  // The subject was typed before the gallery was opened and hasn't been saved, so it must not get
  // lost there.
  await expect(field(page, 'Subject')).toHaveValue('See you soon');

  // Deleting the picture also removes it from the message.
  await button(page, 'Change image').click();
  await button(page, 'Delete Photo 1').click();
  await button(page, 'Delete').click();
  await expect(page.getByText('Image deleted')).toBeVisible();
  await button(gallery(page), 'Close').click();
  await button(editor(page), 'Save').click();
  await expect(page.getByText('Header image is required')).toBeVisible();
  // The page itself refuses to save without an image: no PUT was made. The first one found further
  // down is therefore the save with the icon.
  expect(await sent(world, 'PUT', TYPES)).toEqual([]);

  // This time the way through the gallery is taken with the keyboard.
  await button(page, 'Change image').press('Enter');
  await button(page, 'Icons').press('Enter');
  await button(page, 'Gift').press('Enter');
  await expect(head).toHaveAttribute('src', /icons\/gift/);
  await button(editor(page), 'Save').click();
  await expect(editor(page)).toBeHidden();
  const [saved] = await sent(world, 'PUT', TYPES);
  expect(saved!.emailContent).toMatchObject({
    emailSubject: 'See you soon',
    headerImage: { iconId: 'gift' },
  });
  // Searching the whole body as text finds a remainder of the deleted photo at whatever depth it
  // might be.
  expect(JSON.stringify(saved)).not.toContain('imageId');
});

test('a birthday greeting brings a deal, which the checkout takes', async ({ page, world }) => {
  await page.goto(`${PAGE}/configure/birthday`);
  await expect(letter(page).getByText('Happy birthday!')).toBeVisible();
  // The time of sending also changes the wording: a greeting sent early can't say that the
  // birthday is today.
  await page.getByLabel('Send to clients').selectOption('3 days before their birthday');
  await expect(letter(page).getByText('Your birthday is coming up')).toBeVisible();
  await button(page, 'Add').click();
  await field(page, 'Discount').fill('20');
  expect(await violations(page)).toEqual([]);
  await button(page, 'Apply').click();
  await expect(page.getByText('20% off all services')).toBeVisible();
  await expect(letter(page).getByText('20% off')).toBeVisible();
  await button(page, 'Save').click();
  // The message was not enabled before, so Save asks about it, and without this step no greeting
  // would go out.
  await button(page.getByRole('dialog', { name: 'This message isn’t enabled yet' }), 'Enable').click();
  await expect(page.getByText('Message enabled')).toBeVisible();

  // Far enough ahead for a birthday greeting to be sent, as its first entry is read below.
  await world.advance('P60D');
  await page.goto(`${PAGE}/overview/birthday`);
  await expect(letter(page).getByText('20% off')).toBeVisible();
  await button(page, 'Text message').click();
  await expect(qa(page, 'sms-preview')).toContainText('/n/abc123');
  expect(await violations(page)).toEqual([]);
  // Fetched inside the page, so that the request carries the browser's cookies. The first greeting
  // tells which client holds the deal, and the sale is opened for that client.
  const greeted = await page.evaluate(async (address) => {
    const answer = await fetch(address, { credentials: 'include' });
    return ((await answer.json()) as { data: { attributes: Record<string, string> }[] }).data[0]!.attributes;
  }, `${SANDBOX}/api/client-notifications-messages?notification_type=BIRTHDAY`);
  await page.goto(`/calendar/drawer/new-sale?checkout-client-id=${greeted['customer-id']}`);
  await button(page, 'Cut and finish').click();
  await button(page, 'Rewards').click();
  await page.getByRole('dialog', { name: 'Rewards' }).getByLabel('Special offer').click();
  // £46.40 is what 20% off leaves of £58.00: 58 × 0.8 = 46.4.
  await expect(page.getByText('£46.40').first()).toBeVisible();
});
