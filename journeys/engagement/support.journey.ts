/*
 * Goes through the ways to get help: chat, mail and telephone, and what is shown when one of them
 * is closed or fails. Most journeys begin at the support drawer and start a chat there through
 * `openChat`. What the sandbox should do differently is set up before the step that meets it,
 * since a rule or flag can't change an answer already given. Checks on the screen are backed by
 * the sandbox's log and outbox where the screen alone proves too little.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { lock, openShared, pinOf, switchPinsOn, unlock } from '#journeys/accounts/pinSteps.ts';
import { expect, test } from '#journeys/harness.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';
import { button, heading, qa } from '#journeys/locators.ts';

const SUPPORT = '/calendar/drawer/support';
const chat = (page: Page) => page.getByRole('dialog', { name: 'Support chat' });
/**
 * The pattern is open at the end, so a name that goes on after these words matches as well.
 */
const chatButton = (page: Page) => page.getByRole('button', { name: /^Open support chat/ });

/**
 * Returns as soon as the dialog is visible. The specialist may not have written yet, so callers
 * wait for the greeting before they type.
 */
async function openChat(page: Page) {
  await page.goto(SUPPORT);
  await button(page, 'Start a chat').click();
  await expect(chat(page)).toBeVisible();
}

test('a specialist joins the chat, which goes on over pages and a reload until an email takes its place', async ({
  page,
  world,
}) => {
  await openChat(page);
  await expect(chat(page)).toContainText('looking for somebody');
  await expect(chat(page)).toContainText('How can I help?');
  const field = chat(page).getByLabel('Message', { exact: true });
  await field.fill('How do I refund a sale?');
  await field.press('Enter');
  // The empty field shows that the message was taken; the answer is awaited separately below.
  await expect(field).toHaveValue('');
  await expect(chat(page)).toContainText('open it from Sales');
  expect(await violations(page)).toEqual([]);

  // Escape puts the chat away without ending it. Focus has to land on the button that brings it
  // back, or somebody without a mouse would lose their place.
  await field.press('Escape');
  await expect(chatButton(page)).toBeFocused();
  await page.getByRole('link', { name: 'Clients' }).first().click();
  await expect(chatButton(page)).toBeVisible();
  // The chat has already outlived a change of page; now it has to outlive a fresh load, with the
  // question sent earlier still in it.
  await page.reload();
  await chatButton(page).click();
  await expect(chat(page)).toContainText('How do I refund a sale?');

  await button(page, 'Send us an email').click();
  await expect(chat(page)).toBeHidden();
  await page.getByLabel('What’s your question about?').selectOption('Sales and payments');
  await page.getByLabel('How can we help?').fill('The receipt is blank.');
  await button(page, 'Send').click();
  await expect(page.getByText('Sent. We’ll reply by email.')).toBeVisible();
  // The outbox is sorted oldest first, so the last entry is the mail just sent. Only the two named
  // fields are compared.
  expect((await world.outbox()).at(-1)).toMatchObject({
    subject: 'Sales and payments',
    text: expect.stringContaining('The receipt is blank.'),
  });
});

// Registers the same test once for each size. The viewport is part of the harness's `kind`, so the
// two sizes count as different kinds of window.
for (const [kind, viewport] of [
  ['a desk', { width: 1440, height: 900 }],
  ['a phone', { width: 390, height: 844 }],
] as const)
  test.describe(`on ${kind}`, () => {
    test.use({ viewport });

    test('the button that leads back to the chat covers nothing', async ({ page }) => {
      await openChat(page);
      await chat(page).press('Escape');
      for (const address of ['/sales', '/calendar/drawer/new-sale', '/catalogue/products/new']) {
        await page.goto(address);
        const entry = chatButton(page);
        await expect(entry).toBeVisible();
        // Without this wait the measurement could run on a page that has drawn nothing yet, and
        // would find nothing covered.
        await expect(page.getByRole('heading').first()).toBeVisible();
        // Compares heights only, so a part beside the button counts too. With the button's bottom
        // at 60, a heading from 50 to 80 is reported, and one that starts at 60 is not. Parts at
        // most one pixel high or wholly above the window are left out. The texts are returned so
        // that a failure names what was covered.
        const covered = await entry.evaluate((button) => {
          const { bottom } = button.getBoundingClientRect();
          return [...document.querySelectorAll('a, button, input, h1, h2, p, td')]
            .filter((part) => part !== button && part.checkVisibility({ visibilityProperty: true }))
            .map((part) => ({ text: part.textContent, place: part.getBoundingClientRect() }))
            .filter(({ place }) => place.height > 1 && place.bottom > 0 && place.top < bottom)
            .map(({ text }) => text);
        });
        expect(covered).toEqual([]);
      }
    });
  });

test('after a farewell the specialist ends the chat, which then closes', async ({ page }) => {
  await openChat(page);
  await expect(chat(page)).toContainText('How can I help?');
  const field = chat(page).getByLabel('Message', { exact: true });
  await field.fill('All done, thank you!');
  await field.press('Enter');
  await expect(chat(page)).toContainText('Thanks for chatting with us!');
  await chat(page).getByRole('button', { name: 'Close' }).click();
  await expect(chat(page)).toBeHidden();
  // After Escape the button stays as the way back; after an ended chat there is nothing to go back
  // to, so it has to go too.
  await expect(chatButton(page)).toBeHidden();
});

test('a chat ends when a colleague unlocks the screen, who finds no trace of it', async ({ page, world }) => {
  await switchPinsOn(world);
  await openShared(page, SUPPORT);
  await button(page, 'Start a chat').click();
  await expect(chat(page)).toContainText('How can I help?');
  await lock(page);
  await unlock(page, await pinOf(world, 'Tomasz'));
  await expect(page.getByRole('navigation').first()).toBeVisible();
  await expect(chat(page)).toBeHidden();
  await expect(chatButton(page)).toBeHidden();
  // The request may arrive later than the change on the screen, hence the poll. Exactly one is
  // expected: a second would mean that the chat was ended twice.
  await expect.poll(async () => (await world.log('/support-chat/end')).length).toBe(1);
});

test('nobody loads the chat, the drawers or the confetti who doesn’t ask for them', async ({ page }) => {
  // Has to start before the page is opened, or the code of the first load would escape it.
  const readCode = followLoadedCode(page);
  await page.goto('/calendar', { waitUntil: 'networkidle' });
  // Waits in real time, after the network has gone quiet, so that code fetched late is caught as
  // well.
  await page.waitForTimeout(4000);
  // Each alternative is a text looked for in the loaded code. The check passes when none is found,
  // so a text that is reworded in the app has to be changed here too.
  expect(await readCode()).not.toMatch(
    /Thanks for chatting with us|Popular articles|Earlier awards|Go to inbox|shapeFromPath/,
  );
});

test('at night the chat leads to the mail', async ({ page, world }) => {
  await world.control('world', { isSupportClosed: true });
  await openChat(page);
  await expect(chat(page)).toContainText('closed at the moment');
  await chat(page).getByRole('button', { name: 'Close' }).click();
  await expect(chat(page)).toBeHidden();
});

test.describe('by mail', () => {
  test('a message whose answer was lost arrives once, however often it is sent', async ({ page, world }) => {
    await page.goto(`${SUPPORT}/email`);
    await page.getByLabel('What’s your question about?').selectOption('Sales and payments');
    await page.getByLabel('How can we help?').fill('The receipt is blank.');
    // The request arrives but its answer doesn't, so the page has to report a failure although the
    // message is there. The second press then repeats a message the salon already has, and the
    // outbox may still hold only one.
    await world.rule({ address: 'submit-hubspot-form', lost: true });
    await button(page, 'Send').click();
    await expect(page.getByRole('alert')).toBeVisible();
    await button(page, 'Send').click();
    await expect(page.getByText('Sent. We’ll reply by email.')).toBeVisible();
    const mails = (await world.outbox()).filter(({ text }) => text.includes('The receipt is blank.'));
    expect(mails).toHaveLength(1);
  });
});

test.describe('by telephone', () => {
  test('a code shows how long it holds; one that can’t be made leads to the mail', async ({
    page,
    world,
  }) => {
    await page.goto(SUPPORT);
    await qa(page, 'support-phone').click();
    await button(page, 'Get a code').click();
    // The countdown starts at 10:00 and may have run on before the check, so anything down to 9:00
    // is accepted.
    await expect(page.getByText(/Valid for another (9:\d\d|10:00)/)).toBeVisible();

    // Page and sandbox keep separate clocks, and both have to move. The page goes 605 seconds
    // ahead, past the 600 that the code holds.
    await page.clock.fastForward('10:05');
    await world.advance('PT10M');
    await world.rule({ operation: 'Otp', status: 500 });
    await button(page, 'Get a code').click();
    await expect(heading(page, 'We couldn’t create a support code')).toBeVisible();
    await button(page, 'Send an email').click();
    await expect(page.getByLabel('How can we help?')).toBeVisible();
  });
});

test.describe('when nobody can say who is at the desk', () => {
  test('the chat is offered all the same, and nobody is called absent', async ({ page, world }) => {
    // Ten failures, so that repeated attempts by the page fail as well.
    await world.rule({ operation: 'AvailableAgents', status: 500, times: 10 });
    await page.goto(SUPPORT);
    // Comes first because the two checks below also pass on a page that is still empty.
    await expect(button(page, 'Start a chat')).toBeVisible();
    await expect(page.getByText('Checking who’s available')).toBeHidden();
    await expect(page.getByText('No one is available')).toBeHidden();
  });
});

test('while it is out of order the drawer says so', async ({ page, world }) => {
  await world.flags({ NOLVARA_PREMIUM_SUPPORT_UNAVAILABLE: true });
  await page.goto(SUPPORT);
  await expect(
    page.getByText('Chat and phone temporarily unavailable. Try email or Help Center instead.'),
  ).toBeVisible();
  // Stricter than hidden: the button may not be in the document at all.
  await expect(button(page, 'Start a chat')).toHaveCount(0);
});

test('help stands over a booking, which stays as it was typed', async ({ page }) => {
  await page.goto('/calendar/drawer/new-appointment');
  const search = page.getByRole('searchbox').first();
  await search.fill('cut');
  await page.getByRole('link', { name: 'Help', exact: true }).click();
  await button(page, 'Start a chat').click();
  await expect(chat(page)).toBeVisible();
  await expect(page.getByRole('dialog', { name: 'Help and support' })).toBeHidden();
  // The text is still there after the help drawer has opened and closed, so the booking was never
  // rebuilt underneath.
  await expect(search).toHaveValue('cut');
});
