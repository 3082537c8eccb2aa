/*
 * Takes an email campaign from the template through subject, audience and time to sending, then
 * follows the mails into the outbox and back to the statistics. beginMail leads up to the editor,
 * and next and goOnTo walk the steps after it, which have to be passed in order. Time is moved on
 * by the world before the outbox is read, as the campaign isn't taken to be out right after the
 * last press. Other tests add a text message, use a phone's screen, or start from a deal or a
 * link.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';

const LIST = '/marketing/blast-campaigns';
const newest = (page: Page) => page.locator('[data-qa^=campaign-5]').first();
const mailsNamed = async (world: World, subject: string) =>
  (await world.outbox()).filter((message) => message.kind === 'email' && message.subject === subject);

async function next(page: Page) {
  await expect(button(page, 'Continue')).toBeEnabled();
  await button(page, 'Continue').press('Enter');
}

/**
 * Waits for the next heading, so that a following press can't hit the "Continue" of the step just
 * left.
 */
async function goOnTo(page: Page, step: string) {
  await next(page);
  await expect(heading(page, step)).toBeVisible();
}

async function beginMail(page: Page, template: string) {
  await page.goto(LIST);
  await button(page, 'New campaign').press('Enter');
  // Email is chosen from the start, so the step is only checked and then passed.
  await expect(page.getByRole('radio', { name: /^Email Photos/ })).toBeChecked();
  await next(page);
  await button(page, template).press('Enter');
  expect(await violations(page)).toEqual([]);
  await next(page);
  await expect(qa(page, 'content-tab')).toBeVisible();
}

test('words that nobody has written stay here, and the key that undoes brings back one’s own', async ({
  page,
}) => {
  await beginMail(page, 'Blank');
  await button(page, 'Paragraph').press('Enter');
  const words = field(page, 'Paragraph');
  await expect(words).toBeFocused();
  // The paragraph still has the text it came with, so going on has to be refused.
  await next(page);
  await expect(page.getByText('Write your own text here, or remove this block.')).toBeVisible();
  await words.fill('We are open. Come in!');
  await button(page, 'Enhance').click();
  await expect(words).toHaveText('Sample: Come in! We are open.');
  // A further change after the rewriting. A single press of the undo key must still bring back the
  // words typed by hand, and not stop at the font size.
  await page.getByLabel('Font size').selectOption('24px');
  await expect(button(page, 'Undo')).toBeVisible();
  await words.press('ControlOrMeta+z');
  await expect(words).toHaveText('We are open. Come in!');
  await next(page);
  await expect(field(page, 'Subject')).toBeVisible();
});

test.describe('with a phone', () => {
  test.use({ viewport: { width: 390, height: 844 } });

  test('words that nobody has written are shown where they can be written', async ({ page }) => {
    await page.goto(LIST);
    await button(page, 'New campaign').press('Enter');
    await next(page);
    await button(page, 'Blank').press('Enter');
    await next(page);
    // On the narrow screen the blocks are reached through "Content", and "Apply" leads back to the
    // mail.
    await button(page, 'Content').click();
    await button(page, 'Paragraph').click();
    await button(page, 'Apply').click();
    await next(page);
    await expect(page.getByText('Write your own text here, or remove this block.')).toBeVisible();
    // Filled without opening anything first: the refused "Continue" must have brought the field
    // into view by itself.
    await field(page, 'Paragraph').fill('We are open. Come in!');
    await goOnTo(page, 'Subject and sender');
  });
});

test('a mail is begun from a template, tried out, sent, opened and followed', async ({ page, world }) => {
  await beginMail(page, 'Tips to try at home');
  await next(page);

  // One character too many. The field takes it and counts it, and only "Continue" refuses it.
  await field(page, 'Subject').fill('x'.repeat(61));
  await expect(page.getByText('61/60')).toBeVisible();
  await next(page);
  await expect(page.getByText('Enter at most 60 characters')).toBeVisible();
  // The part between the hyphens is replaced by a first name in each mail, and the test mail is
  // expected to use "Emma".
  await field(page, 'Subject').fill('For your hair, -clientFirstName-');
  expect(await violations(page)).toEqual([]);
  await button(page, 'Send test email').press('Enter');
  // The double click may send a single test mail, which is counted below.
  await button(page.getByRole('dialog', { name: 'Send test email' }), 'Send').dblclick();
  await expect(page.getByText('Test email sent')).toBeVisible();
  expect(await mailsNamed(world, 'For your hair, Emma')).toHaveLength(1);
  await next(page);

  await page.getByRole('radio', { name: 'New clients' }).press('Space');
  await expect(qa(page, 'audience-reach')).toBeVisible();
  // Takes the number at the start of the text, so "12 clients" gives 12. With a comma in it,
  // "1,200" would give 1.
  const reach = Number.parseInt((await qa(page, 'audience-reach').textContent())!, 10);
  await next(page);
  await expect(heading(page, 'When should your message go out?')).toBeVisible();
  await next(page);
  await expect(heading(page, 'Check and send')).toBeVisible();
  expect(await violations(page)).toEqual([]);
  await button(page, 'Send').press('Enter');
  await expect(heading(page, 'Your campaign is on its way')).toBeVisible();
  await button(page, 'Done').press('Enter');

  await world.advance('PT1H');
  const mails = (await world.outbox()).filter(({ subject }) => subject?.startsWith('For your hair, '));
  // The test mail begins with the same words and is in the outbox as well: for a reach of 12 there
  // are 13.
  expect(mails).toHaveLength(reach + 1);
  const { html } = mails.at(-1)!;
  // The last mail is one of the campaign's, not the test. Showing it and following its link is
  // what the two statistics below have to count, once each.
  const reader = await page.context().newPage();
  await reader.setContent(html!);
  await reader.getByRole('link', { name: 'Book your next visit' }).click();
  await newest(page).click();
  await expect(qa(page, 'opened-statistic')).toHaveText('1');
  await expect(qa(page, 'clicked-statistic')).toHaveText('1');
  await expect(qa(page, 'email-preview')).toBeVisible();
});

test('a text message goes to those whom no email reaches', async ({ page, world }) => {
  await beginMail(page, 'News from the salon');
  await goOnTo(page, 'Subject and sender');
  await goOnTo(page, 'Who should get your message?');
  await page.getByRole('radio', { name: /^Choose clients yourself/ }).press('Space');
  await goOnTo(page, 'When should your message go out?');
  await goOnTo(page, 'Check and send');
  // Adds a step for the text and leads through audience and time once more. The last step then
  // asks for payment instead of just "Check and send".
  await button(page, 'Add text messages').press('Enter');
  await expect(heading(page, 'Add a text message')).toBeVisible();
  await field(page, 'Message').fill('We have news for you');
  expect(await violations(page)).toEqual([]);
  await button(page, 'Link preview').press('Enter');
  await expect(page.frameLocator('iframe').getByText('A quick hello from us').last()).toBeVisible();
  await goOnTo(page, 'Who should get your message?');
  await goOnTo(page, 'When should your message go out?');
  await goOnTo(page, 'Review and pay');
  await expect(button(page, /^Pay /)).toBeEnabled();
  await button(page, /^Pay /).press('Enter');
  await expect(heading(page, 'Your campaign is on its way')).toBeVisible();
  await world.advance('PT1H');
  const sent = await world.outbox();
  const texts = sent.filter(({ kind, text }) => kind === 'text' && text.startsWith('We have news for you'));
  expect(texts.length).toBeGreaterThan(0);
  // Opens the first link in the message, up to the next blank. Without a link there is no match,
  // and the test fails here.
  await page.goto(/http\S+/.exec(texts[0]!.text)![0]);
  await expect(page.getByText('A quick hello from us').last()).toBeVisible();
});

test('a deal and a link each begin with the mail made for them', async ({ page }) => {
  await page.goto('/marketing/deals');
  await page.getByRole('link', { name: /^First visit/ }).click();
  await button(page, 'Options').click();
  await page.getByRole('menuitem', { name: 'Send by email' }).click();
  await expect(page.getByText('First visit: book with the button below to get this offer.')).toBeVisible();

  await page.goto('/marketing/buttons-and-links/link-generator/vouchers');
  // Counted from zero, so this is the second choice.
  await page.getByRole('radio').nth(1).check();
  await button(page, 'Continue').click();
  await button(page, 'Send by email').click();
  await page.getByText('Buy the voucher').click();
  // The link made by the generator goes into the mail as an address of its own, so the list has to
  // stand on "custom".
  await expect(page.getByRole('combobox', { name: 'Link' })).toHaveValue('custom');
});
