// A day at Fern & Fold in which everything comes together, and nobody is kept from their work.
import { devices, type Locator, type Page } from '@playwright/test';
import { chooseOption, chooseStatus, status } from '#journeys/appointments/acting.ts';
import {
  drawer,
  items,
  pickClient,
  pickService,
  press,
  pressSlot,
  save,
} from '#journeys/appointments/booking.ts';
import { bookings, SALON_IS_BUILT, scrollToHour, update } from '#journeys/calendar/grid.ts';
import { content, panel, showTab } from '#journeys/clients/clientDrawer.ts';
import {
  add,
  continueToPayment,
  saleTitle,
  SHAMPOO,
  stockOfShampoo,
  total,
} from '#journeys/checkout/counter.ts';
import { closeDrawer, rows } from '#journeys/checkout/salesLists.ts';
import { caseNamed, entry, row, send, writeAsClient } from '#journeys/communication/inbox.ts';
import { writeToTeam } from '#journeys/communication/teamChat.ts';
import { fillQuestionnaire } from './fillQuestionnaire.ts';
import { box, drag, expect, find, goTo, isPhone, link, openPhoneMenu, turnTo } from './gettingAround.ts';
import { test, type World } from '#journeys/harness.ts';
import { button, qa } from '#journeys/locators.ts';
import {
  listTotal,
  openPay,
  openReport,
  openWallet,
  paidHours,
  reportTotal,
  showDays,
  timesheet,
  walletEntries,
} from './figures.ts';

/**
 * Opens a separate window for the person named, or for somebody without an account at the salon
 * when given null, as for the client who writes.
 */
type OpenAs = (person: string | null) => Promise<Page>;

const HANNAH = 'Hannah Weiss';
/**
 * These texts are written in one place and looked for in another: the review and the chat come in
 * during checkOut and are read in readWhatCameIn hours later.
 */
const QUESTION = 'Could you trim my fringe today?';
const ANSWER = 'Gladly. Half past four?';
const REVIEW = 'Lovely, as always.';
const CHAT = 'Who has the big scissors?';
/** What is sold, what the reward takes off, and how many points that costs. */
const [TRIM, BOTTLE, REWARD, SPENT] = [12, 22, 10, 200];
/**
 * At least two decimals and commas for the thousands, as the screens write it: 24 becomes
 * “£24.00”, and 1234.5 becomes “£1,234.50”.
 */
const pounds = (amount: number) => `£${amount.toLocaleString('en-GB', { minimumFractionDigits: 2 })}`;
/**
 * 12 + 22 − 10 = 24, so “£24.00”. The till, the lists, the reports and the wallet are all held
 * against this one text.
 */
const PAID = pounds(TRIM + BOTTLE - REWARD);

/** The number that the pattern picks out. */
const numberIn = (text: string, pattern: RegExp) => Number(pattern.exec(text)![1]!.replaceAll(',', ''));

const trim = (page: Page) => box(page, `${HANNAH}, Fringe trim`);
const noDialog = (page: Page) => expect(page.getByRole('dialog')).toHaveCount(0);
const card = (page: Page) => qa(page, 'time-card');

/**
 * Returns the person's window with the time card still showing. clockOut counts on that, as it
 * doesn't open the card again, so nothing else should be done in that window in between.
 */
async function clockIn(openAs: OpenAs, person: string) {
  const page = await openAs(person);
  await page.goto('/calendar');
  await expect(bookings(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
  // A phone shows the time card above the calendar.
  if (!isPhone(page)) await qa(page, 'header-avatar').click();
  await button(card(page), 'Clock in').click();
  await expect(card(page)).toContainText('On shift');
  return page;
}

/** Gives what the card then says. */
async function clockOut(page: Page) {
  // The button on the card only asks. The shift ends with the button of the same name in the
  // dialog that follows.
  await button(card(page), 'Clock out').click();
  await button(page.getByRole('dialog').last(), 'Clock out').click();
  await expect(card(page)).toContainText('Shift complete');
  // From “8h 30min at Marylebone” this takes “8h 30min”, and from “8h at Marylebone” just “8h”.
  // Text of another shape throws here instead of passing on an empty value.
  return /(\d+h( \d+min)?) at Marylebone/.exec(await card(page).innerText())![1]!;
}

/** A phone has the inbox, the notifications and the news at the top of its menu. */
async function openFromTop(page: Page, entry: Locator) {
  if (isPhone(page)) await openPhoneMenu(page);
  await entry.click();
}

/** On a phone, each view of the inbox has its own back button. */
async function leaveInbox(page: Page, ...views: string[]) {
  // With a mouse, one button closes everything, and the names of the views are not used.
  if (!isPhone(page)) return button(page, 'Close').click();
  for (const view of views) {
    // Views are named from the innermost outwards. Waiting for each heading keeps a second press
    // of Back from hitting a view that is still on its way out.
    await expect(page.getByRole('heading', { name: view, exact: true })).toBeVisible();
    await button(page, 'Back').last().click();
  }
}

/** Opens a section of the open client. A phone shows one at a time. */
async function openSection(page: Page, name: string) {
  if (!isPhone(page)) return showTab(page, name);
  // isVisible answers at once, without waiting. When a section is open, Back leads to the list of
  // sections; when the list is already showing, there is nothing to leave.
  if (await button(content(page), 'Back').isVisible()) await button(content(page), 'Back').click();
  await button(panel(page), name).click();
}

const closeDialog = async (page: Page) => {
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).first().click();
  await noDialog(page);
};

/** What the salon knows of the client. */
async function readClient(page: Page) {
  const figures = content(page).getByRole('definition');
  const loyalty = qa(page, 'loyalty-summary');
  // The texts further down are read once, without retrying, so both places must have their numbers
  // first. Otherwise half-loaded figures would be taken for the client's.
  await expect(figures.first()).toContainText('£');
  await expect(loyalty).toContainText(/\d points/);
  // Goes by position: the first figure is the sales, the second the visits.
  const [sales, visits] = await figures.allInnerTexts();
  const points = await loyalty.innerText();
  // Turns what is written into numbers that can be calculated with: “£1,234.50” becomes 1234.5,
  // and “1,250 points” becomes 1250.
  return {
    sales: numberIn(sales!, /£([\d,.]+)/),
    visits: Number(visits),
    points: numberIn(points, /([\d,]+) points/),
  };
}

/** Returns the client's figures at that point. */
async function answerClient(page: Page, openAs: OpenAs, world: World) {
  const { clientSide } = await caseNamed(world, 'an unread conversation');
  const client = await openAs(null);
  // The client's window has no session here, so the world's name in the address leads it to the
  // same salon as the owner's.
  await client.goto(`${world.origin}${clientSide}?sandbox-world=${world.name}`);
  await writeAsClient(client, QUESTION);
  await openFromTop(page, entry(page));
  await expect(row(page, HANNAH)).toContainText(QUESTION);
  await row(page, HANNAH).click();
  await send(page, ANSWER);
  // Seen in the client's own window, so the answer has gone all the way and isn't merely shown to
  // the sender.
  await expect(client.getByText(ANSWER)).toBeVisible();
  if (isPhone(page)) await button(page, 'Client profile').click();
  await button(page, 'View client').click();
  await openSection(page, 'Overview');
  // Read before anything is booked or paid. compareClient adds the day's changes to these figures,
  // so a later reading would count them twice.
  const known = await readClient(page);
  await closeDrawer(page);
  await noDialog(page);
  // A phone went three views deep to reach the profile and has to come back through each of them.
  await leaveInbox(page, 'Client profile', HANNAH, 'Client messages');
  return known;
}

/**
 * After the inbox is closed, a wide screen shows the calendar again, while a phone is still in its
 * menu.
 */
async function book(page: Page) {
  if (isPhone(page)) await goTo(page, 'Calendar');
  await pressSlot(page, 'Priya', 16.5);
  if (isPhone(page)) await press(page, /^Add client/);
  await pickClient(page, HANNAH);
  await pickService(page, 'Fringe trim');
  // A list with one pattern also demands that there is exactly one item. Half past four is what
  // the client was promised.
  await expect(items(page)).toHaveText([/4:30.*with Priya Nair$/]);
  await save(page);
}

/** Ines calls. */
async function followCall(page: Page, world: World) {
  await goTo(page, 'Add-ons');
  await link(page, 'View DI Vezavoriz').click();
  await page.getByRole('tab', { name: 'Activity' }).click();
  // The list has to be loaded before the call comes in. The page isn't reloaded afterwards, so the
  // new row must arrive by itself.
  await expect(page.getByRole('row').nth(1)).toBeVisible();
  const says = ['Hello, I’d like a Cut and finish'];
  await world.control('receptionist-call', { location: 'Marylebone', number: '+447700900007', says });
  // The call was given a number but no name, and yet the row has to begin with Ines Duarte.
  await page.getByRole('row', { name: /^Ines Duarte.*Appointment booked/ }).click();
  await expect(page.getByRole('dialog')).toContainText('You’re booked');
  await link(page, 'View appointment').click();
  await expect(drawer(page)).toContainText('Cut and finish');
  await closeDrawer(page);
}

/**
 * Brings the appointment from 4:30 to 1:30, the time at which the salon's clock will stand when
 * the client arrives.
 */
async function move(page: Page, world: World) {
  // The server answers a first drop by asking whether the client should be told.
  world.expectFailure('422 PATCH /api/bookings/:id');
  await goTo(page, 'Calendar');
  // Three o'clock is midway between the old time and the new. The drag works with positions in the
  // window, so both ends have to be within reach.
  await scrollToHour(page, 15);
  await expect(trim(page)).toHaveAccessibleName(/4:30 – 4:45/);
  // On a phone, the toasts cover the afternoon.
  await expect(page.getByRole('region', { name: 'Notifications' })).toBeEmpty();
  // Three hours up: 16.5 − 3 = 13.5, which is 1:30.
  await drag(page, trim(page), -3);
  // Answers the server's question about telling the client. The question that a finger's move
  // raises is already dealt with inside drag.
  await update(page);
  await noDialog(page);
  await expect(trim(page)).toHaveAccessibleName(/1:30 – 1:45/);
}

/**
 * Opens the appointment and doesn't close it: checkOut begins with the Checkout button and needs
 * it there.
 */
async function welcome(page: Page) {
  await trim(page).click();
  await chooseStatus(page, 'Arrived');
  await expect(status(page)).toHaveText('Arrived');
  await fillQuestionnaire(page, HANNAH);
}

/** What arrives while somebody is at the checkout. */
async function interrupt(world: World) {
  await world.control('news', { title: 'Late opening' });
  await world.control('reviews', { rating: 5, text: REVIEW });
  await writeToTeam(world, 'stylist', 'General', CHAT);
}

/** Gives how many bottles are left. */
async function checkOut(page: Page, world: World, points: number) {
  await press(page, 'Checkout');
  // Read before the bottle goes into the cart, so that the sale can be subtracted from a known
  // number at the end.
  const stock = await stockOfShampoo(page);
  if (isPhone(page)) {
    await press(page, SHAMPOO);
    // The two are the trim and the bottle. A phone keeps the cart on a view of its own, and the
    // total is checked there.
    await press(page, 'Cart (2)');
  } else await add(page, SHAMPOO);
  // 12 + 22 = 34, so “£34.00” before the reward.
  await expect(total(page)).toContainText(pounds(TRIM + BOTTLE));
  // Sent in the middle of the sale on purpose: the steps after it must go on undisturbed.
  await interrupt(world);
  await button(page, 'Rewards').click();
  await button(page, /^£10.00 off/).click();
  // The cost is announced before it is taken. A client with 650 points would read that 450 are
  // left.
  await expect(
    page.getByText(`Costs ${SPENT} points. The client will have ${points - SPENT} points left.`),
  ).toBeVisible();
  await button(page, 'Redeem').click();
  await expect(total(page)).toContainText(PAID);
  // The one dialog is the checkout itself. A second would mean that the news, the review or the
  // chat has pushed itself in front.
  await expect(page.getByRole('dialog'), 'nothing has opened by itself').toHaveCount(1);
  await continueToPayment(page);
  await button(page, /Terminal/).click();
  await button(page, 'Pay on terminal').click();
  await world.advance('PT3S');
  await expect(saleTitle(page)).toBeVisible();
  await expect(qa(page, 'paid')).toContainText(PAID);
  await press(page, 'Done');
  await noDialog(page);
  // One bottle was sold. comparePieces looks for this number in the stock history.
  return stock - 1;
}

async function rebook(page: Page) {
  await trim(page).click();
  await chooseOption(page, 'Rebook');
  await expect(page.getByText('Select a time to rebook')).toBeVisible();
  // 28 days after 19 March is 16 April. The pattern accepts the month in its short and its long
  // form.
  await turnTo(page, 'In 4 weeks', /Apr(il)? 16/);
  // The new day is empty. Until today's boxes are gone, a press could still land on the old day.
  await expect(bookings(page)).toHaveCount(0);
  // The service hangs on the pointer by its middle.
  await pressSlot(page, 'Priya', 10.1);
  // 10.1 is six minutes past ten, and the booking still has to begin at 10:00.
  await expect(items(page)).toHaveText([/10:00.*with Priya Nair$/]);
  await save(page);
  await turnTo(page, 'Today', /Mar(ch)? 19/);
}

async function readWhatCameIn(page: Page) {
  await openFromTop(page, page.getByRole('link', { name: /^Notifications/ }));
  const notifications = page.getByRole('dialog', { name: 'Notifications' });
  await expect(notifications).toContainText(REVIEW);
  await closeDialog(page);
  await openFromTop(page, page.getByRole('button', { name: /^News/ }));
  await expect(qa(page, 'news-row-button').first()).toContainText('Late opening');
  await closeDialog(page);
  await openFromTop(page, entry(page));
  // On a phone the channel has to be chosen after the team is opened; on a wide screen the
  // messages are looked for straight away.
  if (isPhone(page)) {
    await button(page, 'Team').click();
    await page.getByRole('link', { name: 'General' }).click();
  } else await link(page, 'Team').click();
  await expect(qa(page, 'team-message').last()).toContainText(CHAT);
  await leaveInbox(page, 'General', 'Team Connect');
}

async function compareMoney(page: Page) {
  await goTo(page, 'Sales', 'Sales');
  await showDays(page, 'Today');
  // Exactly one row: the appointment made by telephone is not paid for and must not appear among
  // today's sales.
  await expect(rows(page)).toHaveText([new RegExp(`${HANNAH}.*${PAID}`)]);
  await expect(listTotal(page)).toContainText(PAID);
  await goTo(page, 'Sales', 'Transactions');
  await showDays(page, 'Today');
  await expect(rows(page)).toHaveText([new RegExp(PAID)]);
  for (const report of ['Sales summary', 'Payments summary']) {
    await openReport(page, report);
    await showDays(page, 'Today');
    // Here the whole text has to be the amount, so a longer figure that merely contains it fails.
    await expect(reportTotal(page)).toHaveText(PAID);
  }

  await openWallet(page);
  await qa(page, 'wallet-activity').click();
  await walletEntries(page, 'Card payment').first().getByRole('button').click();
  const details = page.getByRole('dialog', { name: 'Card payment' });
  await expect(qa(details, 'entry-amount')).toContainText(PAID);
  // The details are closed by going back in the browser, which must leave the wallet open beneath
  // them for closeDrawer.
  await page.goBack();
  await expect(details).toBeHidden();
  await closeDrawer(page);
}

/**
 * Works out what the client should have now from the figures taken in the morning, then compares
 * that with the loyalty page and the overview.
 */
async function compareClient(page: Page, before: Awaited<ReturnType<typeof readClient>>) {
  await goTo(page, 'Sales', 'Sales');
  await link(page, HANNAH).first().click();
  await openSection(page, 'Loyalty');
  const steps = qa(page, 'loyalty-feed-item');
  await expect(steps.filter({ hasText: 'Redeemed for Money off' }).first()).toContainText(`−${SPENT}`);
  const earned = steps.filter({ hasText: 'Earned with a purchase' }).first();
  // The points earned are read from the page, and the sum is calculated here: with 650 before and
  // 24 earned, 650 − 200 + 24 = 474 must be the new balance.
  const points = before.points - SPENT + numberIn(await earned.innerText(), /\+(\d+)/);
  await expect(qa(page, 'loyalty-summary')).toContainText(`${points} points`);
  await openSection(page, 'Overview');
  // Today's visit, and the one in four weeks.
  expect(await readClient(page)).toEqual({
    sales: before.sales + TRIM + BOTTLE - REWARD,
    visits: before.visits + 2,
    points,
  });
  await closeDrawer(page);
}

/**
 * Checks two different numbers: `stock` is what checkOut counted and belongs to the newest entry
 * in the history, while `everywhere` is read from the product and must match the report.
 */
async function comparePieces(page: Page, stock: number) {
  await goTo(page, 'Catalog', 'Products');
  await page.getByRole('searchbox', { name: 'Search' }).last().fill(SHAMPOO);
  await page.getByText(SHAMPOO, { exact: true }).click();
  await expect(drawer(page)).toContainText('In stock');
  const everywhere = numberIn(await drawer(page).innerText(), /In stock: (\d+)/);
  await press(page, 'Stock history');
  // The change and the remaining stock stand in neighbouring elements, so their texts join without
  // a space. `stock` already has the sold bottle taken off.
  await expect(qa(page, 'record-row').first()).toContainText(`−1In stock: ${stock}`);
  await closeDrawer(page);
  await openReport(page, 'Stock on hand');
  const shelf = page.getByRole('row', { name: SHAMPOO });
  // A long table has only the rows that are looked at.
  await page.getByRole('row').nth(3).hover();
  // Scrolling and looking are repeated together, 600 pixels and up to a second at a time, until
  // the row has been drawn. The wheel turns where the mouse is, hence the hover before it.
  await expect(async () => {
    await page.mouse.wheel(0, 600);
    await expect(shelf).toBeVisible({ timeout: 1000 });
  }).toPass();
  // Exact, or a stock of 4 would also be found in 14 or 40.
  await expect(shelf.getByRole('cell', { name: String(everywhere), exact: true })).toBeVisible();
}

/**
 * `hours` is the very text that the time card gave at clocking out, so the timesheet and the pay
 * must write the duration in the same way.
 */
async function compareHours(page: Page, hours: string) {
  await goTo(page, 'Team', 'Timesheets');
  await expect(timesheet(page, 'Amara Osei', 'Mar 19')).toContainText(hours);
  await openPay(page, 'Amara Osei');
  await expect(paidHours(page, 'Amara Osei', 'Mar 19')).toContainText(hours);
  await closeDrawer(page);
}

async function seeReminder(page: Page, world: World) {
  // The message names the day of the appointment, 16 April, while the list of sent messages below
  // shows the day of sending, 15 April.
  const reminders = (await world.outbox()).filter(
    ({ subject, text }) => subject === 'Your appointment is coming up' && text.includes('16 April'),
  );
  // Exactly one: a reminder sent twice would fail as surely as none.
  expect(reminders).toHaveLength(1);
  await find(page, 'Sent messages');
  await page.getByRole('searchbox').fill(HANNAH);
  const sent = qa(page, 'messages-list-table').getByRole('row');
  await expect(sent.filter({ hasText: 'First reminder' }).filter({ hasText: 'Apr 15' })).toHaveCount(1);
}

test.use({ at: '2026-03-19T09:00:00Z' });

// A phone is recognised by its user agent, and then shows the time card above the calendar.
const { userAgent } = devices['Pixel 7'];
const DEVICES = {
  desktop: {},
  phone: { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true, userAgent },
};

for (const [name, device] of Object.entries(DEVICES))
  test.describe(`on a ${name}`, () => {
    test.use(device);

    test('a day with everything in it: in the evening money, points, pieces and hours agree', async ({
      page,
      world,
      openAs,
    }) => {
      test.setTimeout(900_000);
      // One after the other, and in this order, as the names are given by position. Both windows
      // stay open all day.
      const [amara, tomasz] = await test.step('The team clocks in', async () => [
        await clockIn(openAs, 'stylist'),
        await clockIn(openAs, 'manager'),
      ]);
      /** Moves the salon's clock and those of the windows together. */
      const wait = (hours: number) =>
        Promise.all([
          world.advance(`PT${hours}H`),
          ...[page, amara, tomasz].map((window) => window!.clock.fastForward(hours * 3_600_000)),
        ]);
      // Opened after the team has clocked in, so the calendar has to show both of them as present.
      await page.goto('/');
      await expect(bookings(page).first()).toBeVisible();
      for (const name of ['Amara', 'Tomasz'])
        await expect(page.locator('.timeline-head', { hasText: name }).getByText('Clocked in')).toBeVisible();

      const known = await test.step('A client writes, and gets an answer', () =>
        answerClient(page, openAs, world));
      await test.step('and an appointment', () => book(page));
      await test.step('The receptionist takes a call', () => followCall(page, world));
      await test.step('The appointment is moved', () => move(page, world));
      // From 9:00 to 13:30, the time to which the appointment was moved.
      await wait(4.5);
      await test.step('The client arrives and fills in a form', () => welcome(page));
      const stock = await test.step('pays by card, with a reward', () => checkOut(page, world, known.points));
      await test.step('and books again', () => rebook(page));
      // Now it is 17:30, and Amara's shift has lasted about eight and a half hours.
      await wait(4);
      // Before the comparisons, as compareHours needs a finished shift and its text.
      const hours = await test.step('Amara goes home', () => clockOut(amara!));

      await test.step('What came in meanwhile has waited', () => readWhatCameIn(page));
      await test.step('Every list has the same money', () => compareMoney(page));
      await test.step('The client has it, too, and the points', () => compareClient(page, known));
      await test.step('Every list has the same pieces', () => comparePieces(page, stock));
      await test.step('and the same hours', () => compareHours(page, hours));
      // 27 days, not 28: it becomes 15 April, the day before the new appointment, when the
      // reminder is due.
      await wait(27 * 24);
      await test.step('Four weeks later the client is reminded', () => seeReminder(page, world));
    });
  });
