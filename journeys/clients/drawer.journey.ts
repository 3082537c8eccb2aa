/*
 * Drives the client drawer in a browser and checks what a user sees there, the address it leaves
 * behind and, in places, the requests and mails it caused. The `world` fixture seeds data and
 * makes chosen answers fail, come late or wait, and its logs let a test count requests. Where a
 * test needs a particular person, `openAs` gives it that person's page, or `test.use` sets the
 * person for a group. Locators are looked up anew at each use, so one declared early still works
 * after a reload or a trip to another page. Names, ids and amounts in the checks depend on the
 * seeded data and must change with it.
 */
import { violations } from '../accessibility.ts';
import { openFreeDay } from '../appointments/booking.ts';
import { scrollToHour } from '../calendar/grid.ts';
import { expect, test } from '../harness.ts';
import { tabTo } from '../keys.ts';
import { choose, content, dropPicture, HANNAH, openClient, panel, showTab } from './clientDrawer.ts';
import { boxOf, button, qa } from '#journeys/locators.ts';

test('an allergy that a colleague records shows in a drawer that is open already', async ({
  page,
  openAs,
}) => {
  await openClient(page);
  const allergies = page.getByRole('region', { name: 'Allergies' });
  // Waiting for the empty text proves that this drawer has loaded before the colleague saves.
  // Without it, the first load could already bring Latex and the test would pass with no live
  // update.
  await expect(allergies).toContainText('No allergies recorded');
  const colleague = await openAs('manager');
  await openClient(colleague);
  await button(colleague, 'Add allergy').click();
  await colleague.getByRole('textbox', { name: 'Allergic to' }).fill('Latex');
  await button(colleague, 'Save').click();
  // Nothing touches or reloads `page` after the save, so the text has to arrive by the drawer's
  // own refresh.
  await expect(allergies).toContainText('Latex');
});

test('two people give a client a tag each: both stay', async ({ page, openAs }) => {
  const colleague = await openAs('manager');
  const names = ['VIP', 'Skin'] as const;
  const windows = [page, colleague] as const;
  // Both dialogs are opened and ticked before either is saved, so the second save comes from a
  // dialog opened before the first one was stored. Merging this loop with the next would lose that
  // overlap. The index pairs `page` with VIP and the colleague with Skin.
  for (const [index, window] of windows.entries()) {
    await openClient(window);
    await button(window, /^(Add|Edit) tags$/).click();
    await window.getByRole('checkbox', { name: names[index] }).check();
  }
  for (const window of windows) {
    await button(window, 'Done').click();
    await expect(window.getByRole('dialog', { name: 'Client tags' })).toBeHidden();
  }
  // Both windows are checked, because the one that saved first must also learn of the tag saved
  // after it.
  for (const window of windows) await expect(panel(window).getByText(/^(VIP|Skin)$/)).toHaveCount(2);
});

/**
 * The most appointment cards the first load shows. A client with 7 appointments shows 7, one with
 * 45 shows 20.
 */
const A_PAGE = 20;

test('from a booking: the overview, an allergy and a note; after a reload the same tab; closed, the same calendar', async ({
  page,
  world,
}) => {
  await openFreeDay(page, world, '2026-03-20');
  // Walk-in bookings are passed over, since the journey goes on through the booking's client link
  // and needs a named client.
  await page
    .locator('[id^=calendar-event-booking]')
    .filter({ hasNotText: /Walk-in/i })
    .first()
    .click();
  await expect(page).toHaveURL(/\/drawer\/appointments\//);
  // Only the query is kept. The path changes as the drawer opens and closes, but the last step
  // expects the calendar back with exactly this query.
  const { search } = new URL(page.url());
  const client = qa(page, 'client-link');
  const name = await client.innerText();
  await client.click();

  await expect(panel(page).getByRole('heading', { name })).toBeVisible();
  const next = page.getByRole('region', { name: 'Next appointment' });
  // Matches a day, a time and a duration, such as "Today, 10:00 · 45 min".
  await expect(qa(next, 'appointment-card')).toContainText(/(Today|Tomorrow), .*\s· \d+ (hr|min)/);
  const nextText = await qa(next, 'appointment-card').innerText();
  // The figures are read here because they are the expected counts for the filters below.
  // `Promise.all` keeps the order of its input, so the three names match the three keys.
  const [all, canceled, noShows] = await Promise.all(
    ['appointments', 'canceled', 'no-shows'].map(async (key) =>
      Number(await qa(page, `figure-${key}`).innerText()),
    ),
  );
  expect(await violations(page, '[role=dialog]')).toEqual([]);

  await showTab(page, 'Appointments');
  const cards = qa(page, 'appointment-card');
  await expect(cards).toHaveCount(Math.min(all!, A_PAGE));
  for (const [filter, count] of [
    ['Canceled', canceled],
    ['No-shows', noShows],
  ] as const) {
    await button(content(page), filter).click();
    // With a count of 0 the empty message is awaited first, because a count of no cards would also
    // hold while the list is still loading.
    await expect(count ? cards.first() : page.getByText('No appointments')).toBeVisible();
    await expect(cards).toHaveCount(count!);
  }
  await button(content(page), 'Upcoming').click();
  // `nextText` was read with `innerText`, so the comparison must use it too. The default,
  // `textContent`, ignores layout and would differ in line breaks.
  await expect(cards.first()).toHaveText(nextText, { useInnerText: true });

  await button(page, 'Add allergy').click();
  await page.getByRole('combobox', { name: 'Type' }).selectOption('Drug allergy');
  await page.getByRole('textbox', { name: 'Allergic to' }).fill('Penicillin');
  await button(page, 'Save').click();
  await expect(panel(page).getByText('Penicillin')).toBeVisible();

  // Dropped on another tab, a picture begins a note.
  await dropPicture(cards.first(), 'roots.png');
  await expect(button(page, 'Remove roots.png')).toBeVisible();
  await page.getByRole('textbox', { name: 'Write a note' }).fill('Roots, before');
  await button(page, 'Add note').click();
  const note = qa(page, 'note').filter({ hasText: 'Roots, before' });
  await expect(note).toBeVisible();

  await page.reload();
  // The reload comes while Notes is open, a tab reached by dropping the picture and not by
  // choosing it, and that tab must be the one selected again.
  await expect(page.getByRole('tab', { name: 'Notes' })).toHaveAttribute('aria-selected', 'true');
  // An image that fails to load has a natural width of 0, so a width of 1 shows that the stored
  // picture really decoded and not just that an `img` element exists.
  await expect(note.locator('img')).toHaveJSProperty('naturalWidth', 1);
  await expect(panel(page).getByText('Penicillin')).toBeVisible();
  await button(content(page), 'Close').click();
  // The query is compared whole, so a parameter left over from the drawer would fail this as much
  // as a lost one.
  await expect(page).toHaveURL((url) => url.pathname === '/calendar' && url.search === search);
});

test('the calendar stands where it stood when the client is closed', async ({ page, world }) => {
  await page.setViewportSize({ width: 1100, height: 700 });
  await openFreeDay(page, world, '2026-03-20');
  await scrollToHour(page, 16);
  const grid = page.locator('.timeline-view');
  const box = page
    .locator('[id^=calendar-event-booking]')
    .filter({ hasNotText: /Walk-in/i })
    .last();
  const place = () => grid.evaluate(({ scrollTop, scrollLeft }) => ({ scrollTop, scrollLeft }));
  // Hovering scrolls the box into view, as the click would. Doing it before measuring keeps that
  // scroll out of the comparison; otherwise `before` could be out of date by the time the drawer
  // opens.
  await box.hover();
  const before = await place();
  // At a scroll position of 0, a calendar that jumped back to the top would look the same as one
  // that stayed put.
  expect(before.scrollTop).toBeGreaterThan(0);
  await box.click();
  await qa(page, 'client-link').click();
  await showTab(page, 'Notes');
  await button(content(page), 'Close').click();
  // `place()` reads the position once and does not retry, so the drawer has to be gone before the
  // comparison.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(await place()).toEqual(before);
});

test('a form is filled in and read from the client’s tab, and each leads back there', async ({ page }) => {
  await openClient(page);
  await showTab(page, 'Forms');
  await expect(page.getByRole('tabpanel', { name: 'Forms' })).toBeVisible();
  // Taken once the Forms panel is visible, so it is the settled address of the tab. Filling in and
  // reading the form must both come back to exactly this.
  const tab = page.url();
  await button(page, 'Add a form').click();
  await page.getByRole('radio', { name: /New client questionnaire/ }).check();
  await page.getByRole('button', { name: /^Send/ }).click();
  const form = page.locator('[data-qa^=form-item-]').filter({ hasText: 'New client questionnaire' }).first();
  await expect(form).toContainText('To be completed');

  await choose(page, button(form, /^Actions for/), 'Fill out');
  await expect(page.getByLabel('First name')).toHaveValue('Hannah');
  // Without `exact`, "No" would match any text containing those letters, such as "Notes".
  await page.getByText('No', { exact: true }).click();
  await page.getByRole('radio', { name: 'Dry' }).check();
  await page.getByRole('checkbox', { name: /true and complete/ }).check();
  await button(page, 'Add signature').click();
  await button(page, 'Sign').click();
  await expect(page.getByRole('img', { name: 'signature' })).toBeVisible();
  await button(page, 'Complete').click();
  await button(page, 'Complete anyway').click();
  await expect(page).toHaveURL(tab);
  // `exact` matters here: a loose match ignores case and would accept "To be completed", the state
  // before the form was filled in.
  await expect(form.getByText('Completed', { exact: true })).toBeVisible();

  await choose(page, button(form, /^Actions for/), 'View answers');
  await expect(page.locator('dd', { hasText: 'Dry' })).toBeVisible();
  await button(page, 'Close').last().click();
  await expect(page).toHaveURL(tab);
  await expect(form).toBeVisible();
});

test('every tab shows what the client has, and leads on from it', async ({ page }) => {
  await openClient(page);
  // Each tab is paired with the `data-qa` of the rows it should hold. Activity has to stay last,
  // because the steps after the loop use the filters of the tab it ends on.
  const expected = [
    ['Sales', 'sale-card'],
    ['Notes', 'note'],
    ['Wallet', 'gift-card'],
    ['Loyalty', 'loyalty-feed-item'],
    ['Referrals', 'client-row'],
    ['Activity', 'activity-item'],
  ] as const;
  for (const [tab, row] of expected) {
    await showTab(page, tab);
    await expect(qa(content(page), row).first()).toBeVisible();
    expect(await violations(page, '[role=tabpanel]')).toEqual([]);
  }

  await button(content(page), 'Sales').click();
  await expect(page).toHaveURL(/drawer-feed-topics/);
  await page.getByRole('combobox', { name: 'Sale type' }).selectOption('Services');
  await page.getByRole('combobox', { name: 'Period' }).selectOption('Last 365 days');
  await page.reload();
  // The option was chosen by its label, "Services", but `toHaveValue` compares the option's
  // underlying value. The choice has to survive the reload.
  await expect(page.getByRole('combobox', { name: 'Sale type' })).toHaveValue('SERVICE_PRICING_LEVEL');
  await expect(qa(page, 'activity-item').first()).toContainText('Sale');
  await button(content(page), 'Notes').click();
  // Changing the topic from Sales to Notes puts the period back to all; the 365 days chosen before
  // do not carry over.
  await expect(page.getByRole('combobox', { name: 'Period' })).toHaveValue('all');
  await expect(qa(page, 'activity-item').filter({ hasText: 'Note added' })).toHaveCount(1);

  await showTab(page, 'Referrals');
  // Follows the referral in both directions: from Hannah to a client she referred, then from that
  // client's details back to Hannah.
  await qa(page, 'client-row').first().click();
  await expect(panel(page).getByText('Referred by Hannah Weiss')).toBeVisible();
  await showTab(page, 'Details');
  await button(content(page), 'Hannah Weiss').click();
  await expect(panel(page).getByRole('heading', { name: 'Hannah Weiss' })).toBeVisible();
  await showTab(page, 'Sales');
  await qa(page, 'sale-card').filter({ hasText: 'Paid' }).first().click();
  await button(page, /Hannah Weiss/).click();
  await expect(qa(page, 'figure-total-sales')).toBeVisible();
});

test('a membership is paused and resumed; a form is added; a review is answered', async ({ page }) => {
  await openClient(page, '/memberships');
  const membership = qa(page, 'membership').filter({ hasText: 'Care club' });
  await expect(qa(page, 'package')).toContainText('Five cuts');
  // The order counts: a membership has to be paused before it can be resumed, and the pair leaves
  // it active again.
  for (const [action, status] of [
    ['Pause', 'Paused'],
    ['Resume', 'Active'],
  ] as const) {
    await choose(page, button(page, 'Actions for Care club'), `${action} membership`);
    await page.getByLabel('Note for client').fill('As agreed');
    await button(page, action).click();
    await expect(membership).toContainText(status);
    // The panel lists the membership only while it is active, so the text is expected 0 times
    // after Pause and once after Resume.
    await expect(panel(page).getByText('3/6 Care club')).toHaveCount(status === 'Active' ? 1 : 0);
  }

  await showTab(page, 'Forms');
  await button(page, 'Add a form').click();
  await page.getByRole('radio', { name: /Photo consent/ }).check();
  await page.getByRole('button', { name: /^Send/ }).click();
  const form = page.locator('[data-qa^=form-item-]').filter({ hasText: 'Photo consent' });
  await expect(form).toContainText('To be completed');
  // `exact` asks for an element that says only "March", so a full date containing the month does
  // not count.
  await expect(content(page).getByText('March', { exact: true })).toBeVisible();
  await choose(page, button(form, /^Actions for/), 'Send reminder');
  await expect(page).toHaveURL(/forms\/confirm-form-reminder/);

  await page.goto('/marketing/reviews');
  // The inner locator is built from `page` but is matched within each card, so this finds the
  // first review that still offers a reply.
  await qa(page, 'review-card')
    .filter({ has: button(page, 'Reply') })
    .first()
    .locator('[data-qa=client-link]')
    .click();
  // One digit, a point and one digit, as in 4.8, so a whole number without its decimal would fail.
  await expect(qa(page, 'figure-rating')).toHaveText(/^\d\.\d$/);
  await showTab(page, 'Reviews');
  await button(content(page), 'Reply').first().click();
  // The drawer can be a dialog as well, so `last()` picks the one that comes latest in the
  // document, the reply form.
  await page.getByRole('dialog').last().getByRole('textbox').fill('Thank you, see you soon');
  await page.getByRole('dialog').last().getByRole('button', { name: 'Save' }).click();
  await expect(content(page).getByText('Thank you, see you soon')).toBeVisible();
});

test('a long history comes page by page, and an empty tab offers the next step', async ({ page, world }) => {
  await world.seed({ salon: 'main', counts: { visits: 45 } });
  const { cases } = (await world.control('seed')) as { cases: Record<string, { clientId: string }> };
  await openClient(page, '/appointments', cases['a client with many visits']!.clientId);
  const cards = qa(page, 'appointment-card');
  // 45 visits come in pages of 20: 20, then 40, then the remaining 5 make 45. Bringing the last
  // card into view is what asks for the next page.
  for (const count of [20, 40, 45]) {
    await expect(cards).toHaveCount(count);
    await cards.last().scrollIntoViewIfNeeded();
  }
  // The last turn of the loop also scrolls to the end, so three requests show that nothing more is
  // asked for once the history is complete.
  expect(await world.log('CustomerAppointments')).toHaveLength(3);
  // Has to stand before the Sales tab is opened: it shows that a tab's data is not requested ahead
  // of time.
  expect(await world.log('/sales')).toEqual([]);

  await showTab(page, 'Sales');
  await button(content(page), 'Drafts').click();
  await button(content(page), 'Sell').click();
  await expect(page).toHaveURL(/new-sale\/services/);
  await expect(qa(page, 'customer-card')).toContainText('Vera Often');
});

test('the panel books, sells, blocks and deletes', async ({ page }) => {
  await openClient(page);
  await button(page, 'Book now').click();
  // The client travels to the booking in the query, which is how the new appointment starts with
  // Hannah already chosen.
  await expect(page).toHaveURL(/\/calendar\/drawer\/new-appointment.*appt_customerId=5000001/);
  await button(qa(page, 'customer-panel'), 'Hannah Weiss').click();
  await button(page, 'Back to booking').click();
  await expect(qa(page, 'customer-panel')).toContainText('Hannah Weiss');

  await openClient(page);
  await choose(page, button(panel(page), 'Actions'), 'Sell');
  await expect(qa(page, 'customer-card')).toContainText('Hannah Weiss');

  // Another client takes the blocking and deleting, which end with the record gone. The block is
  // lifted again first, so both directions are covered before the deletion.
  await openClient(page, '', '5000020');
  await choose(page, button(panel(page), 'Actions'), 'Block client');
  await page.getByRole('combobox', { name: 'Select blocking reason' }).selectOption('Refused to pay');
  await button(page, 'Block').click();
  await expect(button(panel(page), 'Blocked')).toBeVisible();
  await choose(page, button(panel(page), 'Actions'), 'Unblock client');
  await button(page, 'Unblock').click();
  await expect(button(panel(page), 'Blocked')).toBeHidden();
  await choose(page, button(panel(page), 'Actions'), 'Delete client');
  await button(page, 'Delete').click();
  await expect(panel(page)).toBeHidden();
  // The deleted client is opened again by id. The drawer must say who deleted it and must not
  // offer to write a note.
  await openClient(page, '/notes', '5000020');
  await expect(panel(page)).toContainText(/This client no longer exists.*Deleted by Priya/);
  await expect(page.getByRole('textbox', { name: 'Write a note' })).toBeHidden();
});

test.describe('when answers fail', () => {
  test('one tab fails by itself, a late answer stays with its client, and an unknown client is gone', async ({
    page,
    world,
  }) => {
    await openClient(page);
    // Set after the drawer has opened, so that it meets the tab's own request. It has no `times`,
    // and the Retry below already gets a good answer.
    await world.rule({ operation: 'CustomerAppointments', status: 500 });
    await showTab(page, 'Appointments');
    await expect(page.getByText('Failed to load appointments')).toBeVisible();
    await expect(panel(page).getByText('VIP')).toBeVisible();
    await button(content(page), 'Retry').click();
    await expect(qa(page, 'appointment-card').first()).toBeVisible();

    await openClient(page, '/referrals');
    await qa(page, 'client-row').first().click();
    // Hannah is reached through the client she referred, so that Back leads from her to that
    // client, whose notes must not mix with hers.
    await button(page, 'Referred by Hannah Weiss').click();
    await expect(qa(page, 'loyalty-summary')).toContainText('250 points');
    await world.rule({ method: 'GET', address: `${HANNAH}/notes`, late: 1500 });
    // The wait has to be registered before the tab is opened, since it sees only responses that
    // come after it. It is left pending here and awaited once the other client's notes are
    // showing.
    const late = page.waitForResponse(
      (answer) =>
        answer.request().method() === 'GET' && answer.url().includes(`${HANNAH}/notes?offset=0&limit=20`),
    );
    await showTab(page, 'Notes');
    await page.getByRole('textbox', { name: 'Write a note' }).fill('Only about Hannah');
    await button(panel(page), 'Back').click();
    // The unsaved text makes leaving a question, and the draft has to be discarded before the
    // drawer goes back.
    await button(page, 'Discard changes').click();
    await expect(button(page, 'Referred by Hannah Weiss')).toBeVisible();
    await showTab(page, 'Notes');
    // Hannah's answer must have arrived before the checks below. Otherwise they could pass simply
    // because it was still on its way.
    await late;
    await expect(page.getByText('No notes')).toBeVisible();
    await expect(page.getByRole('textbox', { name: 'Write a note' })).toHaveValue('');

    // The 404 is announced as an expected failure before the page that causes it is opened.
    world.expectFailure('404 GET /services/customers/v2/customers/:id');
    await page.goto('/clients/list/drawer/clients/404');
    await expect(page.getByText('This client no longer exists')).toBeVisible();
    // A client that does not exist gets its own message, not the one for a general failure.
    await expect(page.getByText('Oops, something went wrong')).toBeHidden();
  });

  test("a wallet that lacks its packages doesn't pass for whole", async ({ page, world }) => {
    // With 100 uses the rule outlasts repeated requests, so the failure stands until the rules are
    // deleted below.
    await world.rule({ operation: 'CustomerLeftDrawerWithPackages', status: 500, times: 100 });
    await openClient(page);
    const wallet = page.getByRole('region', { name: 'Memberships and vouchers' });
    await expect(wallet.getByRole('alert')).toContainText('Some information couldn’t be loaded.');
    await world.control('rules', undefined, 'DELETE');
    // Holding the answer keeps the wallet loading long enough to see the skeleton. `release` must
    // be called before the contents are expected, or they would never come.
    const release = await world.hold({ operation: 'CustomerLeftDrawerWithPackages' });
    await button(wallet, 'Try again').click();
    await expect(qa(wallet, 'wallet-skeleton')).toBeVisible();
    await release();
    await expect(wallet).toContainText('Five cuts');
    await expect(wallet.getByRole('alert')).toBeHidden();
  });

  test("a latest note that couldn't be read doesn't pass for none", async ({ page, world }) => {
    await world.rule({ method: 'GET', address: `${HANNAH}/notes`, status: 500, times: 100 });
    await openClient(page);
    const latest = page.getByRole('region', { name: 'Latest note' });
    await expect(latest.getByRole('alert')).toContainText('Some information couldn’t be loaded.');
    await world.control('rules', undefined, 'DELETE');
    await button(latest, 'Try again').click();
    await expect(latest).toContainText('Priya Nair');
    await expect(latest.getByRole('alert')).toBeHidden();
  });

  test("a rating that couldn't be read doesn't pass for none", async ({ page, world }) => {
    await world.rule({ method: 'GET', address: `${HANNAH}/appointment-reviews-search`, status: 500 });
    await openClient(page);
    await expect(page.getByText('Oops, something went wrong!')).toBeVisible();
    // Seeing another figure first proves that the figures have been drawn. Only then does a hidden
    // rating mean that it was left out and not merely still loading.
    await expect(qa(page, 'figure-no-shows')).toBeVisible();
    await expect(qa(page, 'figure-rating')).toBeHidden();
  });

  test('an answer without the client is not read as "no allergies"', async ({ page, world }) => {
    // These answers have status 200 and lack only the client, so nothing but the body tells that
    // they failed. Each of the three operations should give its section a Retry, hence the count
    // of 3 below.
    for (const operation of ['ListCustomerAllergies', 'ListCustomerPatchTests', 'CustomerTags'])
      await world.rule({ operation, status: 200, body: { data: { customer: null } }, times: 100 });
    await openClient(page);
    await expect(button(panel(page), 'Retry')).toHaveCount(3);
    // Comes after the three Retry buttons have appeared, because a check that text is absent would
    // pass at once on a panel still loading.
    await expect(panel(page)).not.toContainText(/No (allergies|patch tests) recorded/);
    await world.control('rules', undefined, 'DELETE');
    const allergies = page.getByRole('region', { name: 'Allergies' });
    await button(allergies, 'Retry').click();
    // The same words that were wrong after a failed read are right once a proper answer says so.
    await expect(allergies).toContainText('No allergies recorded');
  });

  test('points are deducted once, pressed twice or with the answer lost', async ({ page, world }) => {
    await openClient(page, '/loyalty');
    const summary = qa(page, 'loyalty-summary');
    const modal = page.getByRole('dialog', { name: 'Adjust points' });
    // Fills in the dialog and checks the balance it foretells, but does not save. That leaves each
    // caller to choose how to press Save: twice, with too many points, or with the answer lost.
    async function deduct(amount: string, left: string) {
      await button(page, 'Adjust points').click();
      await qa(modal, 'adjust-loyalty-points-modal-adjust-mode-button-DEDUCT').click();
      await modal.getByRole('textbox', { name: 'Points' }).fill(amount);
      await expect(qa(modal, 'adjust-loyalty-points-modal-next-amount')).toHaveText(left);
    }
    await expect(summary).toContainText('250 points');

    // 250 points less 100 leaves 150.
    await deduct('100', '150');
    await modal.getByRole('checkbox', { name: 'Notify the client by email' }).check();
    expect(await violations(page, '[role=dialog]')).toEqual([]);
    // Two quick presses must send one request, which the log confirms below.
    await button(modal, 'Save').dblclick();
    await expect(summary).toContainText('150 points');
    await expect(qa(page, 'loyalty-feed-item').first()).toContainText(/Points deducted.*Priya.*−100/);
    expect(await world.log('adjustLoyaltyPoints')).toHaveLength(1);
    expect((await world.outbox()).at(-1)).toMatchObject({
      to: 'hannah.weiss@mail.example',
      text: expect.stringContaining('now have 150'),
    });

    // 151 is one more than the 150 points left. The preview stays at 150 instead of going below
    // zero, and Save is turned down inside the dialog.
    await deduct('151', '150');
    await button(modal, 'Save').click();
    await expect(modal.getByText('Enter at most 150')).toBeVisible();
    await modal.getByRole('textbox', { name: 'Points' }).fill('100');
    await world.rule({ operation: 'adjustLoyaltyPoints', lost: true });
    await button(modal, 'Save').click();
    // An alert element may be present but empty, so only one with some text in it counts.
    await expect(modal.getByRole('alert').filter({ hasText: /\w/ }).first()).toBeVisible();
    // The second Save repeats a deduction whose answer never came. It must settle the matter
    // without taking the points again.
    await button(modal, 'Save').click();
    await expect(modal).toBeHidden();
    // 150 less 100 is 50; counted twice it would be −50. `exact` is needed because "150 points"
    // contains "50 points" too.
    await expect(summary.getByText('50 points', { exact: true })).toBeVisible();
    await expect(qa(page, 'loyalty-feed-item').filter({ hasText: 'Points deducted' })).toHaveCount(2);
    // One request for the double press and two for the lost answer with its repeat. The refused
    // 151 sent none.
    expect(await world.log('adjustLoyaltyPoints')).toHaveLength(3);
  });
});

test('a tier is changed, and an excluded client is enabled', async ({ page, world }) => {
  await openClient(page, '/loyalty');
  await button(page, 'Change tier').click();
  await page.getByRole('combobox', { name: 'Tier' }).selectOption('Diamond');
  await button(page, 'Save').click();
  await expect(qa(page, 'loyalty-summary')).toContainText('Diamond');
  await button(page, 'Tiers').click();
  // A list of patterns demands exactly three items in this order, newest first, so an extra entry
  // would fail as well.
  await expect(qa(page, 'loyalty-feed-item')).toHaveText([
    /Moved to Diamond/,
    /Reached Gold/,
    /Reached Silver/,
  ]);
  await showTab(page, 'Overview');
  await qa(page, 'view-rewards-activity').click();
  await expect(qa(page, 'activity-item').last()).toContainText('Reward earned');
  // Counts the items that do not mention a reward; none may remain, which shows that the link
  // opened the activity already narrowed.
  await expect(qa(page, 'activity-item').filter({ hasNotText: 'Reward' })).toHaveCount(0);

  const { cases } = (await world.control('seed')) as { cases: Record<string, { clientId: string }> };
  await openClient(page, '/loyalty', cases['excluded from loyalty']!.clientId);
  await button(page, 'Enable loyalty').click();
  await button(page, 'Enable').click();
  await expect(qa(page, 'loyalty-summary')).toContainText('0 points');
});

test('by keyboard: from a row to the tabs and a note, and Escape returns to the row', async ({ page }) => {
  await page.goto('/clients/list');
  const row = page.locator('tbody').getByRole('row').nth(2);
  // An "@" shows that the row holds a client's data, so the focus does not land on a row that is
  // still loading.
  await expect(row).toContainText('@');
  await tabTo(row, 'Enter');
  await tabTo(page.getByRole('tab', { name: 'Overview' }));
  // The arrow key alone must both move along the tabs and show each panel. The names follow the
  // order of the tabs, and the last one leaves Notes open for the next step.
  for (const name of ['Appointments', 'Sales', 'Notes']) {
    await page.keyboard.press('ArrowRight');
    await expect(page.getByRole('tabpanel', { name })).toBeVisible();
  }
  await tabTo(page.getByRole('textbox', { name: 'Write a note' }));
  await page.keyboard.type('By keys alone');
  await tabTo(button(page, 'Add note'), 'Enter');
  await expect(qa(page, 'note').first()).toContainText('By keys alone');
  await tabTo(button(content(page), /^More/), 'Enter');
  // Focus has to be inside the menu before End is pressed, or the key would go to whatever held it
  // before.
  await expect(page.getByRole('menu').locator(':focus')).toBeVisible();
  // End goes to the last entry of the menu, which is expected to be Details.
  await page.keyboard.press('End');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('tabpanel', { name: 'Details' })).toBeVisible();
  // The menu has to be closed first, so that the single Escape below is meant for the drawer.
  await expect(page.getByRole('menu')).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(panel(page)).toBeHidden();
  await expect(row).toBeFocused();
});

test.describe('on a phone', () => {
  // `hasTouch` is required for `tap()`, which throws in a context without touch.
  test.use({ viewport: { width: 360, height: 740 }, contextOptions: { hasTouch: true } });

  test('the panel comes first, a tab fills the screen, and both ways back return', async ({ page }) => {
    await openClient(page);
    await expect(content(page)).toBeHidden();
    const call = page.getByRole('link', { name: '+44 7700 900000' });
    const line = await boxOf(panel(page).getByRole('listitem').filter({ has: call }));
    expect(line.height).toBeGreaterThanOrEqual(40);
    // Runs inside the browser, so it cannot use variables from the test; the point is passed in as
    // an argument.
    const isLink = ([x, y]: number[]) => document.elementFromPoint(x!, y!)?.matches('[href^="tel:"]');
    // The point lies near the corner of the line and away from the middle. For a line at 16, 200
    // it is 28, 204. The link itself must be the element there, so it has to fill the line and not
    // just its text.
    expect(await page.evaluate(isLink, [line.x + 12, line.y + 4]), 'the whole line calls').toBe(true);
    // Each turn starts from the panel, where the one before it ended. The drawer's own Back and
    // the browser's must both return focus to the button that opened the tab.
    for (const goBack of [() => button(content(page), 'Back').tap(), () => page.goBack()]) {
      await button(panel(page), 'Appointments').tap();
      await expect(qa(page, 'mobile-header-content')).toHaveText('Appointments');
      await expect(panel(page)).toBeHidden();
      expect((await content(page).boundingBox())!.width).toBe(360);
      await goBack();
      await expect(button(panel(page), 'Appointments')).toBeFocused();
    }
    await button(panel(page), 'Close').tap();
    await expect(page).toHaveURL(/\/clients\/list$/);
  });
});

test("a stylist sees a client's visits to colleagues, and opens only her own", async ({ openAs }) => {
  const page = await openAs('stylist');
  await openClient(page, '/appointments', '5000235');
  const cards = qa(page, 'appointment-card');
  const colleagues = cards.filter({ hasNotText: 'Amara Osei' });
  // Proves that there are colleagues' visits to look at; with none, the count of 0 buttons below
  // would hold without showing anything.
  await expect(colleagues.first()).toBeVisible();
  await expect(colleagues.getByRole('button')).toHaveCount(0);
  // Cards without the stylist's name have no button, so the first button found belongs to one of
  // her own visits.
  await cards.getByRole('button').first().click();
  await expect(qa(page, 'client-link')).toHaveText('Camila Hill');
});

test("a colleague's visit is not offered to a stylist from its review, nor from the activity", async ({
  openAs,
}) => {
  const page = await openAs('stylist');
  await openClient(page, '/reviews', '5000006');
  // The review has to be on screen before the missing button means anything.
  await expect(qa(page, 'review-card')).toBeVisible();
  await expect(button(page, 'View appointment')).toHaveCount(0);
  await showTab(page, 'Activity');
  const visits = qa(page, 'activity-item').filter({ hasText: 'Appointment completed' });
  const colleagues = visits.filter({ hasNotText: 'Amara Osei' });
  await expect(colleagues.first()).toBeVisible();
  await expect(colleagues.getByRole('button')).toHaveCount(0);
  // The other half of the rule: some visits do keep their button, so the colleagues' visits lack
  // theirs by choice and not because the list has none at all.
  await expect(visits.getByRole('button')).not.toHaveCount(0);
});

test.describe('as the trainee', () => {
  test.use({ person: 'trainee' });

  test('neither history nor notes are offered or asked for', async ({ page, world }) => {
    // The address asks for notes, which the trainee is not offered, so the drawer falls back to
    // Details.
    await openClient(page, '/notes');
    await expect(page.getByRole('tabpanel', { name: 'Details' })).toBeVisible();
    await expect(page.getByRole('tab', { name: /Overview|Sales|Notes/ })).toHaveCount(0);
    await showTab(page, 'Loyalty');
    await expect(qa(page, 'loyalty-summary')).toBeVisible();
    await expect(button(page, 'Adjust points')).toBeHidden();
    // Hiding the tab is not enough: even with the address naming it, no request for notes may have
    // gone out. It stands last to cover all the steps above.
    expect(await world.log('/notes')).toEqual([]);
  });
});
