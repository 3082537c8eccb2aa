/*
 * Browser tests that follow a text campaign from the message through audience, time and payment to
 * the texts in the outbox and the pages that their links open. `beginMessage` and `next` move
 * through the steps, `sendToNewClients` does the rest from the audience onwards and returns a link
 * that was sent. Time passes only as a test moves the clock with `world.advance`, so delivery is
 * checked after that. Other tests make a request fail, wait or lose its answer and check that
 * words, counts and payments still come out right.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, SANDBOX, test, type World } from '#journeys/harness.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';
import { beginMessage, next } from './beginMessage.ts';

const LIST = '/marketing/blast-campaigns';
/**
 * The outbox holds mails too, so texts are sorted out by kind. Their order is kept, which lets
 * callers take the last one as the newest.
 */
const textsIn = async (world: World) => (await world.outbox()).filter(({ kind }) => kind === 'text');
/** Compares the exact text; `toHaveText` would ignore spaces and line breaks. */
const expectWords = (page: Page, words: string) =>
  expect.poll(() => field(page, 'Message').innerText()).toBe(words);
/**
 * The first card that fits is taken as the newest campaign. The selector compares only the
 * beginning of the attribute, whose remainder is the rest of the campaign's id.
 */
const newest = (page: Page) => page.locator('[data-qa^=campaign-5]').first();

test('a text message is written, scheduled and paid, and each client reads their own name', async ({
  page,
  world,
}) => {
  await beginMessage(page);
  // The keys are typed one by one because the `@` has to open the menu; `fill` would put in the
  // whole text at once.
  await field(page, 'Message').pressSequentially('Hi @');
  await page.getByRole('menuitem', { name: 'Client’s first name' }).press('Enter');
  // The words that follow go to whatever has the focus, so it must have returned from the menu to
  // the message.
  await expect(field(page, 'Message')).toBeFocused();
  await page.keyboard.type('we have free places');
  // The typed words began without a space, yet one stands after the name: choosing the variable
  // put it there.
  await expectWords(page, 'Hi Client’s first name we have free places');
  await expect(qa(page, 'text-message-preview')).toContainText('Hi Emma we have free places');
  expect(await violations(page)).toEqual([]);
  await button(page, 'Link preview').press('Enter');
  await expect(heading(page, 'Preview unavailable')).toBeVisible();
  expect(await violations(page)).toEqual([]);
  await next(page);

  await page.getByRole('radio', { name: 'New clients' }).press('Space');
  // The number is kept to be compared with the texts that really go out. `parseInt` stops at the
  // first character that isn't a digit, so words after the number do no harm, but a separator
  // would cut it short.
  const reach = Number.parseInt((await qa(page, 'audience-reach').textContent())!, 10);
  expect(await violations(page)).toEqual([]);
  await next(page);
  // The arrow key moves a group of radio buttons on to the next one, here from sending now to
  // sending later.
  await page.getByRole('radio', { name: /Send now/ }).press('ArrowDown');
  await expect(page.getByRole('combobox', { name: 'Time' })).toHaveValue('09:00');
  await next(page);
  await expect(button(page, /^Pay /)).toBeEnabled();
  const [, id] = /campaign\/(\d+)/.exec(page.url())!;
  const stored = await (await page.request.get(`${SANDBOX}/api/blast-marketing-campaigns/${id}`)).json();
  // The server keeps the time in UTC. London is still on winter time on 20 March, so nine o'clock
  // there is 09:00Z; summer time starts only at the end of the month.
  expect(stored.data.attributes['scheduled-at'], 'nine o’clock where the salon is').toBe(
    '2026-03-20T09:00:00Z',
  );
  expect(await violations(page)).toEqual([]);
  await button(page, /^Pay /).press('Enter');
  await expect(heading(page, 'Your campaign is scheduled')).toBeVisible();
  await button(page, 'Done').press('Enter');

  await expect(newest(page)).toContainText('Under review');
  // The first minute takes the campaign out of review. The day after that carries it past its
  // scheduled time.
  await world.advance('PT1M');
  await expect(newest(page)).toContainText(/Scheduled/);
  await world.advance('P1D');
  const texts = await textsIn(world);
  expect(texts).toHaveLength(reach);
  // More than one different name shows that the variable was filled in for each client. A text
  // that doesn't start with these words makes `exec` return null and stops the test.
  expect(
    new Set(texts.map(({ text }) => /^Hi (.+) we have free places/.exec(text)![1])).size,
  ).toBeGreaterThan(1);
  // Fetching the link of one text counts as a click, and the campaign has to show exactly that
  // one.
  await fetch(/http\S+/.exec(texts[0]!.text)![0]);
  await newest(page).click();
  await expect(qa(page, 'clicked-by-statistic')).toHaveText('1');
});

/** Sends the campaign to new clients. */
async function sendToNewClients(page: Page, world: World) {
  // The page must stand at the choice of audience when this is called.
  await page.getByRole('radio', { name: 'New clients' }).press('Space');
  await next(page);
  await expect(page.getByRole('radio', { name: /Send now/ })).toBeChecked();
  await next(page);
  // The button is pressed by key, and `press` wouldn't wait for it to be enabled.
  await expect(button(page, /^Pay /)).toBeEnabled();
  await button(page, /^Pay /).press('Enter');
  await expect(heading(page, 'Your campaign is on its way')).toBeVisible();
  await button(page, 'Done').press('Enter');
  // The hour gives the texts time to go out. Without it the outbox could be empty and there would
  // be no link to return.
  await world.advance('PT1H');
  return /http\S+/.exec((await textsIn(world)).at(-1)!.text)![0];
}

test('an offer by text message comes off the price, online and at the desk', async ({
  page,
  world,
  openAs,
}) => {
  await page.goto(LIST);
  await button(page, 'New campaign').press('Enter');
  await page.getByRole('radio', { name: /^Text message/ }).press('Space');
  await next(page);
  // The arrow moves on from “Quick update” to the kind of message that has a discount to fill in.
  await page.getByRole('radio', { name: /Quick update/ }).press('ArrowDown');
  await field(page, 'Discount').fill('20');
  await expect(page.getByText('Last day of the offer')).toBeVisible();
  await button(page, 'Edit').press('Enter');
  const services = page.getByRole('dialog', { name: 'Select services' });
  await services.getByLabel('Search services').fill('Cut and finish');
  await services.getByRole('checkbox', { name: /Cut and finish/ }).press('Space');
  await button(services, 'Apply').press('Enter');
  await next(page);
  // The message is made from the discount, the service and the salon's name, none of which was
  // typed into it.
  await expectWords(page, '20% off Cut and finish at Fern & Fold. Book here:');
  await next(page);
  const link = await sendToNewClients(page, world);

  const client = await openAs(null);
  const choose = (name: string | RegExp) => client.getByRole('link', { name }).first().click();
  // Each round starts from the link in the text again, so whether the offer applies is decided
  // anew. With 20% off, £58.00 becomes 58 × 0.8 = £46.40.
  const goToCut = async (day: RegExp, price: string, offer: string) => {
    await client.goto(link);
    await choose('Choose Marylebone');
    await choose('Choose Cut and finish');
    await choose('Choose anyone');
    await choose(day);
    await expect(client.getByText(`Total: ${price}`)).toBeVisible();
    await expect(client.getByText(offer)).toBeVisible();
  };
  const bookAs = async (email: string) => {
    await client.getByLabel('First name').fill('Odalys');
    await client.getByLabel('Email', { exact: true }).fill(email);
    await button(client, 'Book').click();
    await expect(heading(client, 'You’re booked')).toBeVisible();
  };
  // The pattern leaves the weekday and date open, so the first free time in March will do.
  await goToCut(/^\w+ \d+ March, /, '£46.40', 'Discount: “Special offer” (once per client)');
  await bookAs('odalys@example.com');
  // It was for one visit, whatever address she types.
  await goToCut(/^Tuesday 24 March, /, '£58.00', 'Your offer has already been used.');
  await bookAs('odalys.again@example.com');
  await page.goto('/calendar?date=2026-03-24');
  await page.getByText('Odalys').first().click();
  // The desk sees the full price for the second visit, so the refusal wasn't just words on the
  // public page.
  await expect(page.getByRole('dialog')).toContainText('£58.00');
  await page.goto(LIST);

  // The card carries the campaign's id in its attribute, for example `campaign-` followed by
  // digits, and the prefix is cut off.
  const campaign = (await newest(page).getAttribute('data-qa'))!.replace('campaign-', '');
  // The request runs inside the page so that the desk's cookies go along. The function is sent to
  // the browser as text and can't see variables of the test, so the address is handed in as an
  // argument.
  const reached = await page.evaluate(async (address) => {
    const answer = await fetch(address, { credentials: 'include' });
    return ((await answer.json()) as { data: { attributes: Record<string, string> }[] }).data[0]!.attributes;
  }, `${SANDBOX}/api/blast-marketing-campaigns/${campaign}/recipients`);
  await page.goto(`/calendar/drawer/new-sale?checkout-client-id=${reached['customer-id']}`);
  await button(page, 'Cut and finish').click();
  await button(page, 'Rewards').click();
  // At the desk the offer has to be picked by hand, and it brings the same price as online,
  // £46.40.
  await page.getByRole('dialog', { name: 'Rewards' }).getByLabel('Special offer').click();
  await expect(page.getByText('£46.40').first()).toBeVisible();

  await page.goto(LIST);
  await newest(page)
    .getByRole('button', { name: /^Actions/ })
    .click();
  await page.getByRole('menuitem', { name: 'End offer' }).click();
  await button(page, 'End offer').click();
  await expect(page.getByText('Offer ended')).toBeVisible();
  // Turned round, the newest text comes first and is skipped, because its link was used for the
  // visit above. The one before it is still unused, so the page can give the end of the offer as
  // the reason.
  const [, other] = (await textsIn(world)).toReversed();
  await client.goto(/http\S+/.exec(other!.text)![0]);
  await choose('Choose Marylebone');
  await choose('Choose Cut and finish');
  await choose('Choose anyone');
  await choose(/^Tuesday 24 March, /);
  await expect(client.getByText('Your offer has ended.')).toBeVisible();
});

test('a message about vouchers leads to the vouchers', async ({ page, world, openAs }) => {
  // The flag is set before the page is opened, so that the page starts with it.
  await world.flags({ KRENDAL_VOUCHERS_ENABLED: true });
  await page.goto(LIST);
  await button(page, 'New campaign').press('Enter');
  await page.getByRole('radio', { name: /^Text message/ }).press('Space');
  await next(page);
  await page.getByRole('radio', { name: /^Voucher/ }).press('Space');
  await page.getByRole('checkbox', { name: 'Fifty pounds' }).press('Space');
  await next(page);
  await expectWords(page, 'A treat for someone special: vouchers from Fern & Fold');
  await expect(page.getByLabel('Link').locator('option:checked')).toHaveText('Vouchers');
  await next(page);
  const client = await openAs(null);
  await client.goto(await sendToNewClients(page, world));
  await expect(heading(client, 'Vouchers')).toBeVisible();
  // An array demands as many list items as it has entries. The page therefore shows the ticked
  // voucher and no other.
  await expect(client.getByRole('listitem')).toHaveText([/^Fifty pounds/]);
});

test('a message keeps every letter, and one that is too long goes no further', async ({ page }) => {
  await beginMessage(page);
  // These are characters that formatting or an address could swallow: a percent sign, asterisks,
  // an underscore, an ampersand, plus signs and an empty line.
  const words = '50% *OFF* today https://a.test/b_c?x=1&y=2\n\n1 + 1 + 2';
  // 700 is more than the 612 allowed, which is four joined texts of 153 characters. Continue must
  // stay here and give the reason.
  await field(page, 'Message').fill('x'.repeat(700));
  await next(page);
  await expect(page.getByText('The length of the message must be 612 characters or fewer')).toBeVisible();
  await field(page, 'Message').fill(words);
  await next(page);
  await expect(page.getByRole('radio', { name: 'New clients' })).toBeVisible();
  // The step was left before the reload, so what Back shows is the saved message and not what the
  // browser still remembered.
  await page.reload();
  await button(page, 'Back').click();
  await expectWords(page, words);
});

test('the counter heeds only the count of the present words', async ({ page, world }) => {
  await beginMessage(page);
  const message = field(page, 'Message');
  // The count for “Hello” is held back so that it arrives after the count for the longer text.
  const release = await world.hold({ method: 'POST', address: 'validate-sms-body' });
  // The waiting starts before the text is filled in, or the request might already be gone.
  const shorter = page.waitForRequest(/validate-sms-body/);
  await message.fill('Hello');
  // The answer isn't awaited yet. It is being held, so waiting here would never end.
  const late = (await shorter).response();
  // The counter reads 161 for 107 letters, so 54 more are counted in. A single text holds 160
  // characters; beyond that each part holds 153, and 2 × 153 = 306.
  await message.fill('x'.repeat(107));
  await expect(page.getByText('161/306 (2 messages)')).toBeVisible();
  await release();
  // The late answer must have arrived in full before the counter is read again, or the check would
  // pass too early.
  await (await late)!.finished();
  // The End key changes no letter, so it asks for no other text to be counted, but the page has
  // had to respond once more.
  await message.press('End');
  await expect(page.getByText('161/306 (2 messages)')).toBeVisible();
});

test('a variable is written round, cut and pasted like a letter, and is words where there are none', async ({
  page,
  world,
}) => {
  await beginMessage(page);
  const message = field(page, 'Message');
  // Typed out in this form, the name of the variable turns into the variable itself, as the words
  // checked below show.
  await message.pressSequentially('-clientFirstName-');
  await page.keyboard.press('Home');
  await page.keyboard.type('Hi ');
  await page.keyboard.press('End');
  await page.keyboard.type('!');
  await expectWords(page, 'Hi Client’s first name!');
  // A click on the variable selects it as a whole, so cutting removes it in one piece and leaves
  // the text on both sides.
  await message.getByText('Client’s first name').click();
  await page.keyboard.press('ControlOrMeta+x');
  await expectWords(page, 'Hi !');
  await page.keyboard.press('End');
  await page.keyboard.press('ControlOrMeta+v');
  await expect(message).toHaveText('Hi !Client’s first name');
  await next(page);
  await expect(page.getByRole('radio', { name: 'New clients' })).toBeVisible();

  // With the flag off the message is an ordinary text field, which is why its value is read here.
  // The variable then appears as the word between hyphens and not as a label.
  await world.flags({ FANTROS_BLAST_PERSONALISATION_FE: false });
  await page.reload();
  await button(page, 'Back').click();
  await expect(message).toHaveValue('Hi !-clientFirstName-');
});

test('everybody but two: the server hears only of the two', async ({ page, world }) => {
  await beginMessage(page);
  await field(page, 'Message').fill('Hello');
  await next(page);
  await page.getByRole('radio', { name: 'Choose clients yourself' }).press('Space');
  // Everybody is ticked at the start. Two unticked names leave 298 of 300, although each search
  // shows only part of the list.
  await expect(page.getByRole('checkbox', { name: '300 clients selected' })).toBeChecked();
  for (const name of ['Aisha', 'Omar']) {
    await page.getByRole('searchbox').fill(name);
    await page
      .getByRole('checkbox', { name: new RegExp(`^${name}`) })
      .first()
      .press('Space');
  }
  await expect(page.getByText('298 clients selected')).toBeVisible();
  await next(page);
  await expect(heading(page, 'When should your message go out?')).toBeVisible();
  // The log is searched for what was really sent. Choosing all and naming the exceptions keeps the
  // request small however many clients there are.
  const writes = (await world.log('/audience')).filter(({ method }) => method === 'PUT');
  const sent = JSON.stringify(writes);
  // The patterns accept keys written with hyphens or in camel case, such as `all-selected` and
  // `allSelected`.
  expect(sent).toMatch(/"all-?[sS]elected":true/);
  expect(sent).toMatch(/"included-?[cC]ustomer-?[iI]ds":\[\]/);
  // Exactly two ids may stand between the brackets; one or three would not match.
  expect(sent).toMatch(/"excluded-?[cC]ustomer-?[iI]ds":\["\d+","\d+"\]/);
});

test('however the payment ends, nobody pays twice, and a canceled campaign sends nothing', async ({
  page,
  world,
}) => {
  // The declined card makes the server answer 402, which is announced beforehand as expected.
  world.expectFailure('402 POST /api/blast-marketing-campaigns/:id/finalization');
  await beginMessage(page);
  await field(page, 'Message').fill('Hello');
  await next(page);
  await page.getByRole('radio', { name: 'New clients' }).press('Space');
  await next(page);
  await expect(heading(page, 'When should your message go out?')).toBeVisible();
  await next(page);
  await world.control('world', { platformCard: 'decline' });
  // After the refusal the page stays at the payment, so another try is possible without starting
  // again.
  await button(page, /^Pay /).click();
  await expect(
    page.getByText('Your card was declined, so nothing was sent. Please try another card.'),
  ).toBeVisible();
  await world.control('world', { platformCard: '' });
  await world.rule({ method: 'POST', address: 'finalization', lost: true });
  // The double click presses Pay twice in a row while the rule for the finalization is in force.
  // The page must still arrive at one campaign on its way.
  await button(page, /^Pay /).dblclick();
  await expect(heading(page, 'Your campaign is on its way')).toBeVisible();
  await button(page, 'Done').click();

  await button(page, 'Actions for Quick update').first().click();
  await page.getByRole('menuitem', { name: 'Cancel campaign' }).click();
  await button(qa(page, 'cancel-scheduled-campaign-modal'), 'Cancel campaign').click();
  await expect(newest(page)).toContainText('Draft');
  // An hour is enough for the texts of a paid campaign to go out, as `sendToNewClients` relies on.
  // An empty outbox after it shows that the cancellation held.
  await world.advance('PT1H');
  expect(await textsIn(world)).toEqual([]);
});

test('a sent message goes out again to some of those who got it, and a mail as a text message', async ({
  page,
  world,
}) => {
  // The address sets the filters, so the newest card is a text campaign that has already been
  // sent.
  await page.goto(`${LIST}?blast-campaigns-list-channel=sms&blast-campaigns-list-status=completed`);
  await newest(page).click();
  await button(page, 'Send again').click();
  // `force` skips Playwright's checks that the box can be reached by a pointer.
  await page.getByRole('checkbox', { name: /Isla Moretti/ }).uncheck({ force: true });
  await button(page, 'Continue').click();
  // The first number in the cost is how many texts are to be paid for. It is read after one client
  // was taken out, and just as many must arrive.
  const [count] = /\d+/.exec(await qa(page, 'campaign-cost').innerText())!;
  await world.rule({ method: 'POST', address: 'retargeting-finalization', lost: true });
  await button(page, /^Pay /).click();
  await expect(heading(page, 'Your campaign is on its way')).toBeVisible();
  await world.advance('PT1M');
  expect(await textsIn(world)).toHaveLength(Number(count));

  await page.goto(`${LIST}?blast-campaigns-list-channel=email&blast-campaigns-list-status=completed`);
  await page.getByRole('link', { name: 'New: LED facials' }).first().click();
  await button(page, 'Send as a text message').click();
  await expect(heading(page, 'What do you want to tell your clients?')).toBeVisible();
  await button(page, 'Actions').click();
  // Saving the draft ties it to the mail. When the mail is opened again, no second text message is
  // offered.
  await page.getByRole('menuitem', { name: 'Save as draft' }).click();
  await page.getByRole('link', { name: 'New: LED facials' }).first().click();
  await qa(page, 'close-button').click();
  await page.reload();
  // The statistic shows that the page has loaded. A button also counts as hidden on a page that is
  // still empty, so the next check would prove nothing without this one.
  await expect(qa(page, 'sent-to-statistic')).toBeVisible();
  await expect(button(page, 'Send as a text message')).toBeHidden();
});

test('a text that was written for the salon can be taken back, and a failed try changes nothing', async ({
  page,
  world,
}) => {
  await beginMessage(page);
  const message = field(page, 'Message');
  // The two spaces are meant: undoing has to bring back the exact text, and a loss of one space
  // would be noticed.
  await message.fill('We are  open. Come in!');
  await world.rule({ operation: 'GenerateSmsMessage', status: 500 });
  await button(page, 'Improve with AI').click();
  const failure = page.getByText('We couldn’t write the text.');
  await expect(failure).toBeVisible();
  await expectWords(page, 'We are  open. Come in!');
  // GraphQL reports errors in the body of an answer with status 200. The page has to tell this one
  // by its code and ask for patience instead of showing the general failure.
  const tooMany = { message: 'Slow down.', extensions: { errorCodeDetail: 'TOO_MANY_REQUESTS' } };
  await world.rule({ operation: 'GenerateSmsMessage', status: 200, body: { errors: [tooMany] } });
  world.expectFailure('Console error: CombinedError: [GraphQL] Slow down.');
  await button(page, 'Improve with AI').click();
  await expect(page.getByText('You’ve asked for a lot of drafts in a short time.')).toBeVisible();
  // The new message replaces the old one, so only the reason for the latest try is shown.
  await expect(failure).toBeHidden();

  // Writing the text works this time and only the check of its length fails. The new words must
  // still go in, and the counter must show a number above 0.
  await world.rule({ method: 'POST', address: 'validate-sms-body', status: 500 });
  await button(page, 'Improve with AI').click();
  await expectWords(page, 'Sample: Come in! We are  open.');
  await expect(page.getByText('couldn’t validate message content')).toBeVisible();
  await expect(page.getByText(/^[1-9]\d*\/\d+ \(\d message/)).toBeVisible();
  // One undo takes back the whole replacement, not single letters. The Undo button below has to do
  // the same.
  await message.press('ControlOrMeta+z');
  await expectWords(page, 'We are  open. Come in!');
  await button(page, 'Improve with AI').click();
  await expectWords(page, 'Sample: Come in! We are  open.');
  await button(page, 'Undo').click();
  await expectWords(page, 'We are  open. Come in!');
});
