/*
 * Browser tests that set what the desk does in `page` against what a client sees in a second page
 * from `openAs(null)`. The desk publishes, edits or takes down a location's profile, and the
 * client loads the public page before and after to show that the change arrived. Bookings go the
 * other way: the client books on the public page and the desk's calendar or drawer has to follow.
 * The order of looking and acting matters, as a look before the change is what proves that the
 * change made the difference.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { DEVICES } from '#journeys/day/firstDaySteps.ts';
import { HANNAH } from '#journeys/clients/clientDrawer.ts';
import { expect, SANDBOX, test } from '#journeys/harness.ts';
import { button, field, heading } from '#journeys/locators.ts';
import { picture } from '#journeys/pictures.ts';

/**
 * This only clicks and doesn't wait for the following step. Checking the next heading between two
 * calls keeps the second click from landing on the step that is just being left.
 */
const next = (page: Page) => button(page, 'Continue').click();
/**
 * Several links can share a name or fit a pattern, such as the free times of one day. Playwright
 * refuses to click an ambiguous locator, so the first one listed is taken.
 */
const choose = (page: Page, name: string | RegExp) => page.getByRole('link', { name }).first().click();
const publicPage = (slug: string) => `${SANDBOX}/a/${slug}`;
const HACKNEY = publicPage('fern-and-fold-hackney-5000004');

test('a location is written about, gets its pictures, and clients find it', async ({
  page,
  world,
  openAs,
}) => {
  // The client looks at the Hackney page before it is published, and that visit answers 404. It
  // has to be announced before it happens.
  world.expectFailure('404 GET /a/:id');
  await page.goto('/quorvel/online-booking');
  await expect(page.getByText('3 of 4 online')).toBeVisible();
  await page.getByRole('link', { name: /^Hackney/ }).click();
  await button(page, 'Set up profile').click();

  // The wording is refused, so Continue stays on this step and names the phrase. The same step
  // then passes with the second text.
  await field(page, 'Description').fill('Braids, and a miracle cure for split ends.');
  await next(page);
  await expect(page.getByText(/Please remove “miracle cure”/)).toBeVisible();
  expect(await violations(page)).toEqual([]);
  await field(page, 'Description').fill('Braids, and patience.');
  await next(page);
  await page.getByLabel(/have a business address/).check();
  await next(page);
  await expect(heading(page, 'Opening hours')).toBeVisible();
  await next(page);
  await expect(heading(page, 'What kind of business is it?')).toBeVisible();
  await next(page);

  await expect(heading(page, 'Photos of your salon')).toBeVisible();
  // One valid picture serves three times: as itself, and as the content of two copies that differ
  // in name or type.
  const good = await picture(page, 'chairs.png');
  // The files go in together, so one bad file must not hold up the rest. The limits are missed by
  // the smallest step: 10 MB is 10 × 1,048,576 = 10,485,760 bytes and `huge.jpg` has one more,
  // while `low.png` has one side of 499 pixels where 500 are needed. `letter.png` has the right
  // name and type but holds plain text, so its content must be looked at.
  await page
    .locator('input[type=file]')
    .setInputFiles([
      { ...good, name: 'dance.gif', mimeType: 'image/gif' },
      { name: 'huge.jpg', mimeType: 'image/jpeg', buffer: Buffer.alloc(10_485_761) },
      await picture(page, 'low.png', 500, 499),
      { name: 'letter.png', mimeType: 'image/png', buffer: Buffer.from('Dear client') },
      { ...good, name: 'casino.png' },
      good,
    ]);
  await expect(page.getByText('dance.gif isn’t a JPG, PNG, WebP or AVIF')).toBeVisible();
  await expect(page.getByText('huge.jpg is larger than 10 MB')).toBeVisible();
  await expect(page.getByText('low.png is less than 500 pixels wide or tall')).toBeVisible();
  await expect(page.getByText('letter.png isn’t a valid photo')).toBeVisible();
  // `casino.png` and `chairs.png` have the same bytes, and a single photo is left of all six
  // files.
  await expect(page.getByRole('list', { name: 'Photos' }).getByRole('listitem')).toHaveCount(1);
  await button(page, 'View').click();
  // The enlarged photo can open above another dialog, so the last one in the page is examined.
  await expect(page.getByRole('dialog').last().getByRole('img')).toHaveCount(1);
  await button(page, 'I understand').click();
  await next(page);
  await expect(heading(page, 'Who can clients book?')).toBeVisible();
  await next(page);

  const client = await openAs(null);
  // This look before Publish shows that the page was really closed. The reload further down then
  // proves that publishing opened it.
  await client.goto(HACKNEY);
  await expect(heading(client, 'Page not available')).toBeVisible();
  await button(page, 'Publish').click();
  // Without `exact` the text would match any part of a sentence in any case, such as “3 of 4
  // online”.
  await expect(page.getByText('Online', { exact: true }).first()).toBeVisible();
  await client.reload();
  await expect(client.getByText('Braids, and patience.')).toBeVisible();
  await button(page, 'Marketplace profile').click();
  await expect(page.getByText('All online')).toBeVisible();
});

test.describe('on a phone', () => {
  // The phone settings hold for this group only; the other tests keep the default device.
  test.use(DEVICES.phone);

  test('the way to a page that clients find is written out', async ({ page }) => {
    await page.goto('/quorvel/online-booking');
    await page.getByRole('link', { name: /^Hackney/ }).click();
    await expect(page.getByText('Set up profile', { exact: true })).toBeVisible();
  });
});

test('a client books, moves and cancels, and the calendar follows', async ({ page, openAs }) => {
  // The desk keeps 23 March open and is never reloaded. The name that appears and disappears below
  // therefore shows that the calendar follows by itself.
  await page.goto('/calendar?date=2026-03-23');
  const client = await openAs(null);
  await client.goto(publicPage('fern-and-fold-marylebone-5000001'));
  await choose(client, 'Book Fringe trim');
  await choose(client, 'Choose Priya');
  await choose(client, /Monday,? 23 March, /);
  await client.getByLabel('First name').fill('Odalys');
  await client.getByLabel('Email', { exact: true }).fill('odalys@example.com');
  await button(client, 'Book').click();
  await expect(heading(client, 'You’re booked')).toBeVisible();
  await expect(page.getByText('Odalys').first()).toBeVisible();

  await choose(client, 'Change time');
  // With Monday on the 23rd, the pattern fits the 24th, 25th and 26th. The visit has to leave
  // Monday, or the calendar would still show it and the count of 0 below would fail.
  await choose(client, /^(Tuesday|Wednesday|Thursday), 2\d March 2026, /);
  await expect(heading(client, 'Move your appointment?')).toBeVisible();
  await button(client, 'Move appointment').click();
  await expect(heading(client, 'You’re booked')).toBeVisible();
  await expect(page.getByText('Odalys')).toHaveCount(0);

  // The link opens the question and the button of the same name answers it, so both are needed.
  await choose(client, 'Cancel appointment');
  await button(client, 'Cancel appointment').click();
  await expect(heading(client, 'Cancelled')).toBeVisible();
});

test('a client known by phone only hears of her visit, and the desk is offered the email address that she typed', async ({
  page,
  world,
  openAs,
}) => {
  // Hannah is first brought into the state that the test needs: no email address, and a known
  // mobile number. `page.request` shares the cookies of the page, so the change is made with the
  // desk's own session.
  const changed = await page.request.patch(`${SANDBOX}/services/customers/v2/customers/${HANNAH}`, {
    headers: { 'X-Requested-With': 'XMLHttpRequest' },
    data: {
      data: {
        type: 'customers',
        id: HANNAH,
        attributes: { email: null, contactNumber: '+447700900007' },
      },
    },
  });
  expect(changed.ok()).toBe(true);
  const client = await openAs(null);
  await client.goto(publicPage('fern-and-fold-marylebone-5000001'));
  await choose(client, 'Book Fringe trim');
  await choose(client, 'Choose Priya');
  await choose(client, /Monday,? 23 March, /);
  await client.getByLabel('First name').fill('Hannah');
  await client.getByLabel('Email', { exact: true }).fill('hannah.new@example.com');
  // This is the stored number +447700900007 as it is written within the country, with 0 in place
  // of +44. She can only be recognised if both forms are treated as one number.
  await client.getByLabel('Mobile number').fill('07700 900007');
  await button(client, 'Book').click();
  await expect(heading(client, 'You’re booked')).toBeVisible();
  const news = (await world.outbox()).filter(({ to }) => to === 'hannah.new@example.com');
  // An array in `toMatchObject` must have the same length, so exactly one message went to the
  // typed address, and it holds the link to her booking.
  expect(news).toMatchObject([{ text: expect.stringContaining('/booked/') }]);

  await page.goto('/calendar?date=2026-03-23');
  await page.getByText('Hannah').first().click();
  // A locator is looked up anew at each use, so this one serves both for the notice being there
  // and for its being gone after saving.
  const notice = page.getByText(
    'hannah.new@example.com gets the messages about this appointment. Anyone can book in a client’s name',
  );
  await expect(notice).toBeVisible();
  await button(page, 'Save to profile').click();
  await expect(page.getByText('Email saved to the client’s profile.')).toBeVisible();
  await expect(notice).toHaveCount(0);
});

test.describe('with a service that fails', () => {
  test('important info stays in its form until it is saved, then clients read it', async ({
    page,
    world,
    openAs,
  }) => {
    await page.goto('/setup/scheduling/online-booking');
    await expect(page.getByText('Up to 2 hours before start time')).toBeVisible();
    await button(page, 'Add').click();
    await field(page, 'Text for clients').fill('Please ring twice.');
    // The rule is never lifted, yet the second Save below succeeds, so it spoils a single answer.
    await world.rule({ method: 'PATCH', address: '/online-booking-settings', status: 500 });
    await button(page, 'Save').click();
    await expect(page.getByText('Oops, something went wrong')).toHaveCount(1);
    await expect(field(page, 'Text for clients')).toHaveValue('Please ring twice.');
    await button(page, 'Save').click();
    // The field goes away only once the text is saved, so its absence is the sign to look for the
    // text on the page.
    await expect(field(page, 'Text for clients')).toHaveCount(0);
    await expect(page.getByText('Please ring twice.')).toBeVisible();
    const client = await openAs(null);
    await client.goto(publicPage('fern-and-fold-marylebone-5000001'));
    await expect(client.getByText('Please ring twice.')).toBeVisible();
  });
});

test('a location goes offline only at the end of the questions', async ({ page, world, openAs }) => {
  // The last reload of the public page is meant to answer 404.
  world.expectFailure('404 GET /a/:id');
  const client = await openAs(null);
  await page.goto('/quorvel/online-booking/locations/5000002');
  const takeOffline = async () => {
    await button(page, 'Options').click();
    await page.getByRole('menuitem', { name: 'Take offline' }).click();
    await expect(heading(page, 'Why do you want to leave?')).toBeVisible();
  };
  await takeOffline();
  // Continue without a reason must not go on; it asks for one.
  await next(page);
  await expect(page.getByText('Choose a reason')).toBeVisible();
  await page.getByRole('radio', { name: 'It costs too much' }).check();
  await next(page);
  await expect(heading(page, 'What you pay')).toBeVisible();
  // Leaving halfway changes nothing: the questions start again from the first, and the client can
  // still open the public page.
  await page.reload();
  await expect(heading(page, 'Why do you want to leave?')).toBeVisible();
  await client.goto(publicPage('fern-and-fold-shoreditch-5000002'));
  await expect(heading(client, 'Services')).toBeVisible();

  await page.getByRole('radio', { name: 'It costs too much' }).check();
  // The first Continue leaves the reasons and the second leaves “What you pay”, which was already
  // checked before the reload.
  await next(page);
  await next(page);
  await expect(heading(page, 'What the marketplace has brought you')).toBeVisible();
  await next(page);
  await expect(heading(page, 'Stay and pay less')).toBeVisible();
  // Only this answer takes the profile down. The steps before it can be left without effect.
  await button(page, 'No, take my profile offline').click();
  await expect(heading(page, 'You’re offline')).toBeVisible();
  await button(page, 'Done').click();
  await expect(page.getByText('Offline', { exact: true })).toBeVisible();
  await client.reload();
  await expect(heading(client, 'Page not available')).toBeVisible();
});

test('clients book the look that a picture shows', async ({ page, openAs }) => {
  await page.goto('/quorvel/online-booking/locations/5000001/portfolio');
  const pictures = page.getByRole('list', { name: 'Portfolio' }).getByRole('listitem');
  // Every action goes to whichever photo stands first at that moment, since `pictures.first()` is
  // looked up again at each call.
  const act = async (name: string) => {
    await button(pictures.first(), 'Actions for Photo 1').click();
    await page.getByRole('menuitem', { name }).click();
  };
  await act('Tag with a service');
  await button(page, /^Curl cut/).click();
  await expect(pictures.first()).toContainText('Curl cut');
  await act('Crop');
  // The corner can be moved by arrow key, so cropping needs no mouse.
  await button(page, 'Top left corner').press('ArrowDown');
  await expect(page.getByRole('img', { name: 'Preview' })).toBeVisible();
  await button(page, 'Save').click();
  // No dialog left means that the crop is done. The client looks only after that.
  await expect(page.getByRole('dialog')).toHaveCount(0);

  const client = await openAs(null);
  await client.goto(publicPage('fern-and-fold-marylebone-5000001'));
  // The tag turns the photo into a link, and its name tells somebody who can't see the picture
  // which service it books.
  await expect(
    client.getByRole('region', { name: 'Portfolio' }).getByRole('link').first(),
  ).toHaveAccessibleName('Book Curl cut');
  await act('Delete');
  await button(page.getByRole('dialog'), 'Delete').click();
  // The next photo has moved up to the first place, and it doesn't carry the tag of the deleted
  // one.
  await expect(pictures.first()).not.toContainText('Curl cut');
});
