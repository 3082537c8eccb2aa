/*
 * Follows a device that a team shares, which locks and is opened again with a PIN: set-up,
 * timeouts, several tabs, unfinished work, client mode, checkout and failing requests. Most tests
 * switch PINs on in the world first, open a page with openShared, lock it, and unlock it with a
 * PIN that pinOf reads for a named colleague. Tests about seconds of inactivity move the page's
 * clock by hand, while world.advance moves the world's time. What reached the server is read from
 * the world's log, since the screen alone can't show it.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { saveAsOwner } from '#journeys/asOwner.ts';
import { add, openNewSale, saleTitle } from '#journeys/checkout/counter.ts';
import {
  drawer,
  items,
  openFreeDay,
  pickClient,
  pickService,
  pressSlot,
  save,
} from '#journeys/appointments/booking.ts';
import { payInCash } from '#journeys/checkout/sales.ts';
import { caseNamed, composer } from '#journeys/communication/inbox.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';
import { filledDots, keypad, listPins, lock, openShared, pinOf, switchPinsOn, unlock } from './pinSteps.ts';
import { signInAs, signOut } from './signInSteps.ts';
import { button, field } from '#journeys/locators.ts';
import { beginMessage } from '#journeys/marketing/beginMessage.ts';

const AFTER_30_SECONDS = { lockWhenInactive: true, lockWhenInactiveTimeout: 30 };
const WARNING = 'Screen locks in 5 seconds without activity';

/**
 * pauseAt can only go forwards, and time passes between reading the page's clock and stopping it.
 * The 1500 ms leave room for that. Afterwards the page's timers move only when a test runs the
 * clock.
 */
const stopClock = async (page: Page) => page.clock.pauseAt((await page.evaluate(() => Date.now())) + 1500);
/**
 * Takes the first candidate that nobody has: '00000', or '00001' if somebody was given the former.
 * It relies on the two not both being in use.
 */
const wrongPin = async (world: World) => {
  const pins = (await listPins(world)).map(({ pin }) => pin);
  return ['00000', '00001'].find((pin) => !pins.includes(pin))!;
};

test('the owner sets it up for all but one; the screen warns, locks, and opens as Amara', async ({
  page,
  world,
}) => {
  await page.goto('/setup/team/pin-switching');
  await expect(page.locator('[data-qa=status]')).toHaveText('Off');
  await button(page, 'Set up').click();
  await page.getByLabel('Lock after', { exact: true }).selectOption({ label: '30 seconds' });
  await button(page, 'Continue').click();
  await page.getByRole('checkbox', { name: 'Select all rows' }).check();
  // Jun Takeda is left out after all rows were selected, so 13 members have to remain, and later
  // 13 PINs without one for Jun.
  await page.getByRole('checkbox', { name: 'Select Jun Takeda' }).uncheck();
  await button(page, 'Continue').click();
  await expect(page.getByText('13 team members', { exact: true })).toBeVisible();
  await button(page, 'Save').click();
  await expect(page.getByText('PIN switching is on')).toBeVisible();
  await button(page, 'Done').click();
  await expect(page.locator('[data-qa=status]')).toHaveText('On');

  const pins = await listPins(world);
  // Equal PINs would fall together in the set, so a size of 13 also proves that no two colleagues
  // share one.
  expect(new Set(pins.map(({ pin }) => pin)).size).toBe(13);
  expect(pins.map(({ name }) => name)).not.toContain('Jun Takeda');

  // The heartbeats must have begun while the clock still runs by itself, because it stands still
  // after the next step.
  await expect.poll(async () => (await world.log('/heartbeat')).length).toBeGreaterThan(1);
  await stopClock(page);
  await page.clock.runFor(2000);
  // The 30 seconds count from this movement. At 24.9 there is no warning yet, at 25.1 it shows, at
  // 29.9 the screen is still open and at 30.1 it is locked.
  await page.evaluate(() => document.dispatchEvent(new Event('mousemove')));
  await page.clock.runFor(24_900);
  await expect(page.getByText(WARNING)).toBeHidden();
  await page.clock.runFor(200);
  await expect(page.getByText(WARNING)).toBeVisible();
  await page.clock.runFor(4800);
  await expect(keypad(page)).toBeHidden();
  await page.clock.runFor(200);
  await expect(keypad(page)).toBeVisible();
  // The unlocking that follows needs the page's timers to run again.
  await page.clock.resume();
  expect(await violations(page)).toEqual([]);

  await unlock(page, await pinOf(world, 'Amara'));
  await expect(page).toHaveURL(/\/calendar/);
  await expect(page.getByRole('main').getByText('Amara').first()).toBeVisible();
  // A count of zero also rules out hidden elements, so nothing with the name of the former user
  // may be left in the page.
  await expect(page.getByText('Priya')).toHaveCount(0);
  await expect(page.getByRole('link', { name: 'Settings' })).toBeHidden();
});

test('a key, the pointer or a press after the warning gives the whole time again', async ({
  page,
  world,
}) => {
  await switchPinsOn(world, AFTER_30_SECONDS);
  await openShared(page, '/clients/list');
  await stopClock(page);
  await page.clock.runFor(2000);
  // This puts the pointer in a known place and starts the count. The later move goes 10 pixels
  // further, because a pointer that stays where it is doesn't stir anything.
  await page.mouse.move(700, 5);
  for (const stir of [
    () => page.keyboard.press('Shift'),
    () => page.mouse.move(710, 5),
    () => page.mouse.down(),
  ]) {
    // 27 seconds lie between the warning at 25 and the lock at 30. If one of the stirs didn't
    // count, the next round would reach 54 seconds and find the keypad.
    await page.clock.runFor(27_000);
    await expect(page.getByText(WARNING)).toBeVisible();
    await expect(keypad(page)).toBeHidden();
    await stir();
  }
  // Counted from the last stir, the screen is open at 29 seconds and locked at 30.1, so the whole
  // time was given again and not just the rest of it.
  await page.clock.runFor(29_000);
  await expect(keypad(page)).toBeHidden();
  await page.clock.runFor(1100);
  await expect(keypad(page)).toBeVisible();
});

test('reload, a typed address and a second tab stay locked and ask for no business data', async ({
  page,
  world,
}) => {
  await switchPinsOn(world);
  await openShared(page, '/calendar');
  // A page of the same context shares cookies and local storage with the first, as a second tab
  // does.
  const open = await page.context().newPage();
  await openShared(open, '/clients/list');
  await expect(open.getByRole('row').nth(3)).toBeVisible();
  await expect(page.getByRole('main').getByText('Amara').first()).toBeVisible();
  await lock(page);
  // Nothing is done in this tab: the lock in the other one has to reach it without a reload.
  await expect(keypad(open)).toBeVisible();

  await page.reload();
  await expect(keypad(page)).toBeVisible();
  // The log is measured after a first reload behind the lock, so that late requests of the
  // unlocked page don't count against the locked one.
  const before = (await world.log()).length;
  await page.reload();
  await expect(keypad(page)).toBeVisible();
  // Emptying the local storage must not open the screen.
  await page.evaluate(() => localStorage.clear());
  await page.goto('/setup/sales/taxes');
  await expect(keypad(page)).toBeVisible();
  const second = await page.context().newPage();
  await second.goto('/clients/list');
  await expect(keypad(second)).toBeVisible();
  // It isn't enough that the keypad covers the page: the main part must not have been built at
  // all.
  await expect(second.locator('main')).toHaveCount(0);
  // A request goes by its operation, or else by its address without the query, so
  // '/api/session?x=1' becomes '/api/session' and is let through below. An operation name without
  // a leading slash can't match that pattern and counts as business data.
  const asked = (await world.log())
    .slice(before)
    .map(({ address, operation }) => operation ?? address.split('?')[0]!);
  expect(
    asked.filter(
      (name) => !/^\/(api\/session|api\/geolocation|api\/localization|flags|analytics|monitoring)/.test(name),
    ),
  ).toEqual([]);

  await unlock(page, await pinOf(world, 'Tomasz'));
  // One PIN opens the other tabs too, and they must show Tomasz, although they were opened before
  // he came.
  for (const tab of [open, second]) {
    await expect(keypad(tab)).toBeHidden();
    await expect(tab.getByRole('banner').getByRole('button', { name: /Tomasz/ })).toBeVisible();
  }
});

test("a colleague's PIN opens this workspace and their settings in it, not their account", async ({
  page,
  world,
}) => {
  await switchPinsOn(world);
  await openShared(page, '/calendar');
  await lock(page);
  await unlock(page, await pinOf(world, 'Amara'));
  // Priya has to come back by PIN after Amara, because the pages below are limited for somebody
  // who came that way.
  await openShared(page, '/calendar');
  await lock(page);
  await unlock(page, await pinOf(world, 'Priya'));
  await page.goto('/user-account/workspaces');
  await expect(page.locator('[data-qa=active-workspace-item]')).toHaveCount(1);
  await page.goto('/user-account/workspaces/5/settings');
  await expect(page.getByRole('heading', { name: /PIN/ })).toBeVisible();
  await expect(page.getByText(/Transfer ownership/i)).toHaveCount(0);
  await page.goto('/user-account/personal-settings');
  await expect(page.getByRole('link', { name: 'Appearance' })).toBeVisible();
  await expect(page.getByRole('link', { name: /details|security|visibility/ })).toHaveCount(0);
  await page.goto('/user-account/security');
  await expect(page.getByText('Your PIN only gives you access to this workspace')).toBeVisible();

  // A sign-out would shut out everybody who comes by PIN.
  await signOut(page, 'Priya');
  await expect(page.getByText('PINs won’t work here until')).toBeVisible();
  // The first attempt ends in the lock that the dialog offers instead. After the PIN the dialog
  // must be gone, and only the second attempt goes through with the sign-out.
  await button(page, 'Lock the screen').click();
  await unlock(page, await pinOf(world, 'Priya'));
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, 'Sign out').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Sign out' }).click();
  await expect(page).toHaveURL(/sign-in/);
});

test('behind the lock the live connection is closed; afterwards the page catches up', async ({
  page,
  world,
}) => {
  // The world sends a ping and answers how many live connections it reached, so each poll sends
  // one more. Expecting exactly 1 after the unlock also shows that no second connection was
  // opened.
  const lines = async () => ((await world.control('push', { event: 'ping' })) as { reached: number }).reached;
  const reads = async () => (await world.log('/inventory/inventory')).length;
  await switchPinsOn(world);
  await openShared(page, '/catalogue/products');
  await expect.poll(lines).toBe(1);
  await expect.poll(reads).toBeGreaterThan(0);
  await lock(page);
  await expect.poll(lines).toBe(0);
  // Counted once the connection is closed, so that what comes on top of it is the page catching up
  // after the unlock.
  const before = await reads();
  await unlock(page, await pinOf(world, 'Priya'));
  await expect.poll(lines).toBe(1);
  await expect.poll(reads).toBeGreaterThan(before);
});

test('whoever prints the locked screen gets nothing of the page behind it', async ({ page, world }) => {
  await switchPinsOn(world);
  await openShared(page, '/clients/list/drawer/clients/5000001');
  const client = page.getByText('hannah.weiss@mail.example').first();
  await expect(client).toBeVisible();
  await lock(page);
  // Print has style rules of its own, so a page that is covered on the screen could still come out
  // on paper.
  await page.emulateMedia({ media: 'print' });
  await expect(client).toBeHidden();
  await expect(keypad(page)).toBeVisible();
});

test('a half-typed form waits behind the lock, out of reach of every key', async ({ page, world }) => {
  await switchPinsOn(world);
  await openShared(page, '/setup/sales/service-charges');
  await button(page, 'Add').click();
  const name = page.getByRole('textbox', { name: 'Name' });
  await name.fill('Late nigh');
  // The shortcut is pressed in the middle of a word. With the focus in a field it must neither
  // lock the screen nor disturb the text, which the next key completes to 'Late night'.
  await name.press('Shift+Control+L');
  await name.press('t');
  await expect(keypad(page)).toBeHidden();
  const address = page.url();

  await lock(page);
  // Escape comes twice because a browser may close a modal dialog on the second press even if the
  // page held back the first. The tabs go forwards and then backwards, to find a way out at either
  // end.
  for (const key of [
    'Escape',
    'Escape',
    'Control+K',
    ...Array<string>(14).fill('Tab'),
    ...Array<string>(5).fill('Shift+Tab'),
  ]) {
    await page.keyboard.press(key);
    // Checked after every single key, since the focus could leave the dialog and come back within
    // the row.
    expect(await page.evaluate(() => Boolean(document.activeElement?.closest('dialog')))).toBe(true);
  }
  // A click beside the keypad must not close it either.
  await page.mouse.click(20, 20);
  await button(page, 'Sign in with email').click();
  await expect(page.getByRole('heading', { name: 'Sign out on this device?' })).toBeVisible();
  // Here Escape closes the question about signing out and nothing more: the keypad stays, and so
  // does the address behind it.
  await page.keyboard.press('Escape');
  await expect(button(page, 'Sign out')).toBeHidden();
  await expect(page).toHaveURL(address);

  await unlock(page, await pinOf(world, 'Priya'));
  await expect(name).toHaveValue('Late night');
  await expect(page).toHaveURL(address);

  // The same form is still open, but this time somebody else unlocks: Amara gets the calendar and
  // no dialog of Priya's.
  await lock(page);
  await unlock(page, await pinOf(world, 'Amara'));
  await expect(page).toHaveURL(/\/calendar/);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

/** What Priya has begun, by how she begins it. The answer tells whether it is there. */
const BEGUN: Record<string, (page: Page, world: World) => Promise<() => Promise<void>>> = {
  async note(page) {
    await openShared(page, '/clients/list/drawer/clients/5000001/notes');
    const note = page.getByRole('textbox', { name: 'Write a note' });
    await note.fill('Allergic to henna');
    return () => expect(note).toHaveValue('Allergic to henna');
  },
  async message(page, world) {
    const { conversationId } = await caseNamed(world, 'an unread conversation');
    await openShared(page, `/messages/clients/conversation/${conversationId}`);
    await composer(page).fill('We look forward to');
    // The composer is looked up anew when the answer is asked for, so it is found even if the page
    // has been drawn again since.
    return () => expect(composer(page)).toHaveValue('We look forward to');
  },
  async questionnaire(page) {
    await openShared(page, '/setup/forms/form/5000001/details?requests=toBeCompleted');
    await button(page, /^Actions for/)
      .first()
      .click();
    await page.getByRole('menuitem', { name: 'Fill out', exact: true }).click();
    await page.getByLabel('First name').fill('Wilhelmina');
    return () => expect(page.getByLabel('First name')).toHaveValue('Wilhelmina');
  },
  async campaign(page) {
    await beginMessage(page);
    // The message is read as text and not as a value, because toHaveValue works on form controls
    // alone.
    await field(page, 'Message').pressSequentially('We have free places');
    return () => expect(field(page, 'Message')).toHaveText('We have free places');
  },
  async appointment(page, world) {
    await openFreeDay(page, world);
    await pressSlot(page, 'Priya', 10);
    await pickClient(page);
    await pickService(page, 'Fringe trim');
    await expect(items(page)).toHaveCount(1);
    // Seeing the client and the service again isn't enough: saving shows that the appointment can
    // still be finished.
    return async () => {
      await expect(items(page)).toHaveCount(1);
      await expect(drawer(page)).toContainText('Hannah Weiss');
      await save(page);
    };
  },
  async sale(page, world) {
    await openNewSale(page, world);
    await add(page, 'Fringe trim');
    // The caller notes the address as soon as this returns. Without the wait it could note the one
    // from before the order had its id, and the comparison at the end would fail.
    await expect(page).toHaveURL(/checkout-order-id/);
    // Paying is the proof here, as a sale that was merely drawn again could not be completed.
    return () => payInCash(page, '12');
  },
};

for (const [what, begin] of Object.entries(BEGUN))
  test(`a colleague’s PIN hides the ${what} that somebody has begun until they are back`, async ({
    page,
    world,
  }) => {
    await switchPinsOn(world);
    const isThere = await begin(page, world);
    // Noted before the lock, since Amara's PIN leads to the calendar and Priya's has to lead back
    // to this address.
    const address = page.url();
    await lock(page);
    await unlock(page, await pinOf(world, 'Amara'));
    await expect(page.getByRole('banner').getByRole('button', { name: /Amara/ })).toBeVisible();
    await expect(page).toHaveURL(/\/calendar/);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // The latest heartbeat must have been accepted before the screen is locked again.
    await expect.poll(async () => (await world.log('/heartbeat')).at(-1)?.status).toBe(200);
    await lock(page);
    await unlock(page, await pinOf(world, 'Priya'));
    await expect(page).toHaveURL(address);
    await isThere();
  });

test('from the lock screen over a drawer, somebody signs out and in by email', async ({ page, world }) => {
  await switchPinsOn(world);
  await openShared(page, '/calendar/drawer/support');
  await lock(page);
  await button(page, 'Sign in with email').click();
  // Going back from the question must leave the drawer's address alone, and so must the reload
  // that follows behind the lock.
  await button(page, 'Cancel').click();
  await expect(page).toHaveURL(/\/drawer\/support(\?|$)/);
  await page.reload();
  await unlock(page, await pinOf(world, 'Priya'));
  await expect(page).toHaveURL(/\/drawer\/support(\?|$)/);
  await expect.poll(async () => (await world.log('/heartbeat')).length).toBe(2);
  await lock(page);
  await page.reload();
  // This time the question is answered with the sign-out, so an email sign-in follows where a PIN
  // was asked for before.
  await button(page, 'Sign in with email').click();
  await button(page, 'Sign out').click();
  await signInAs(page, 'amara');
  await expect(page.getByRole('banner').getByRole('button', { name: /Amara/ })).toBeVisible();
  await expect(keypad(page)).toBeHidden();
});

test('in client mode a typed address, a new tab and a reload show only the form, until a PIN opens the screen', async ({
  page,
  world,
}) => {
  await switchPinsOn(world, AFTER_30_SECONDS);
  // This tab stays in the workspace while the first one goes over to client mode, and it has to
  // lock at that moment.
  const other = await page.context().newPage();
  await openShared(other, '/clients/list');
  await page.goto('/clients/form-selection?customerId=5000001');
  await page.getByRole('radio', { name: /New client questionnaire/ }).check();
  await button(page, 'Client mode').click();
  // The form is filled in from the chosen client, so a first name that isn't empty shows that the
  // form has loaded. The loop below relies on the same sign.
  await expect(page.getByLabel('First name')).not.toBeEmpty();
  await expect(keypad(other)).toBeVisible();
  // Five minutes are far more than the timeout of 30 seconds. The click after the reload would
  // wait in vain if a keypad lay over the field.
  await world.advance('PT5M');
  await page.reload();
  await page.getByLabel('First name').click();

  const tab = await page.context().newPage();
  // Both the tab in client mode and a new one are tried, the first also with the sign-in page,
  // which must not be a way out.
  for (const [one, address] of [
    [page, '/calendar'],
    [page, '/users/sign-in'],
    [tab, '/clients/list'],
  ] as const) {
    await one.goto(address);
    await expect(one.getByLabel('First name')).not.toBeEmpty();
    await expect(one).toHaveURL(/client-mode/);
    await expect(one.locator('nav')).toHaveCount(0);
  }
  await page.getByLabel('First name').fill('Wilhelmina');
  // The three run one after the other on the same page, so the name must outlast all of them
  // together and not just one.
  for (const leave of [() => page.goBack(), () => page.reload(), () => page.goto('/calendar')]) {
    await leave();
    await expect(page.getByLabel('First name')).toHaveValue('Wilhelmina');
  }

  // Leaving client mode doesn't give the workspace back: it goes by way of the lock, and the new
  // tab is locked along with it.
  await button(page, 'Leave client mode').click();
  await button(page, 'Lock the screen').click();
  await expect(keypad(tab)).toBeVisible();
  await unlock(page, await pinOf(world, 'Priya'));
  await expect(page).toHaveURL(/\/calendar/);
  await expect(keypad(other)).toBeHidden();
  // The tab that was open before returns to its own page, whereas the one that knew nothing but
  // the form goes to the calendar.
  await expect(other).toHaveURL(/clients\/list/);
  await expect(tab).toHaveURL(/\/calendar/);
  // The answers had to survive a reload, but they must not stay in the session storage for the
  // next user once client mode is over.
  expect(await page.evaluate(() => Object.values(sessionStorage).join())).not.toContain('Wilhelmina');
});

test('the tablet locks as soon as its user is archived, and opens to a colleague', async ({
  page,
  world,
}) => {
  await switchPinsOn(world);
  await openShared(page, '/calendar');
  await lock(page);
  await unlock(page, await pinOf(world, 'Amara'));
  await openShared(page, '/clients/list');
  await expect(page.getByRole('row').nth(3)).toBeVisible();
  // The request is made as the owner, apart from the page. No lock is called for afterwards, so
  // the unlock below succeeds only if the page has locked itself.
  await saveAsOwner(world, 'POST /api/employee-archive-requests?__pid=5', {
    attributes: { employeeIds: ['5000003'], isConfirmed: true },
  });
  await unlock(page, await pinOf(world, 'Tomasz'));
  await expect(page.getByRole('banner').getByRole('button', { name: /Tomasz/ })).toBeVisible();
});

test('a tablet that slept past the timeout wakes up locked, unless another tab was in use', async ({
  page,
  world,
}) => {
  await switchPinsOn(world, AFTER_30_SECONDS);
  await openShared(page, '/setup');
  // Playwright can't send a tab to the background, so the page is told that it is hidden. The
  // property must be configurable, or the second call could not define it again and would throw.
  const setHidden = (value: boolean) =>
    page.evaluate((hidden) => {
      Object.defineProperty(document, 'hidden', { value: hidden, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, value);

  await setHidden(true);
  // fastForward jumps ahead and fires a due timer at most once, as after a sleep; runFor would go
  // through all the ticks in between.
  await page.clock.fastForward(40_000);
  // Stands for a second tab that was used 5 seconds ago. That is less than 30, so the first
  // awakening leaves the screen open. After another 40 seconds the mark is about 45 seconds old,
  // and the next awakening locks.
  await page.evaluate(() => localStorage.setItem('pinSwitching.lastActivity', String(Date.now() - 5000)));
  await setHidden(false);
  await setHidden(true);
  await page.clock.fastForward(40_000);
  await expect(keypad(page)).toBeHidden();
  await setHidden(false);
  await expect(keypad(page)).toBeVisible();
});

test.describe('when things go wrong', () => {
  // Playwright's tap needs a context with touch.
  test.use({
    hasTouch: true,
    viewport: { width: 360, height: 640 },
  });

  test('a wrong PIN clears the dots, a lost answer says so, and fingers unlock', async ({ page, world }) => {
    world.expectFailure('422 POST /api/pin-switching-session/unlock');
    await switchPinsOn(world);
    await openShared(page, '/calendar');
    await lock(page);
    const tap = async (pin: string) => {
      for (const digit of pin) await button(page, digit).tap();
    };
    // A ratio of 1 asks for the whole button, so the keypad has to fit a screen of 640 pixels
    // without scrolling.
    await expect(button(page, 'Sign in with email')).toBeInViewport({ ratio: 1 });
    await tap('12');
    await button(page, 'Delete last digit').tap();
    await expect(filledDots(page)).toHaveCount(1);
    // Removes the last digit, so that the PIN typed below starts from an empty keypad.
    await page.keyboard.press('Backspace');

    await stopClock(page);
    // A PIN has five digits and the 7 is one too many. It must be dropped, not begin a new PIN:
    // five dots stay filled and a single request is sent.
    await page.keyboard.type(`${await wrongPin(world)}7`);
    await expect(page.getByText('That PIN isn’t right. Try again.')).toBeVisible();
    // With the clock stopped the pause can be measured: the dots are still there after 240 ms and
    // gone after 260.
    await page.clock.runFor(240);
    await expect(filledDots(page)).toHaveCount(5);
    await page.clock.runFor(20);
    await expect(filledDots(page)).toHaveCount(0);
    await page.clock.resume();
    expect(await world.log('/unlock')).toHaveLength(1);

    const pin = await pinOf(world, 'Callum');
    // The answer gets lost on its way, so the page can't know whether the PIN was right. It has to
    // say so, and the same PIN must work after a reload.
    await world.rule({ address: '/unlock', lost: true });
    await tap(pin);
    await expect(
      page.getByText(
        'There was an issue unlocking the screen. Please try again or try logging in with your email.',
      ),
    ).toBeVisible();
    await page.reload();
    await expect(keypad(page)).toBeVisible();
    await tap(pin);
    await expect(page.getByRole('main').getByText('Callum').first()).toBeVisible();
    // The quotes tie the search to a stored value that is the PIN itself; the same digits inside a
    // longer number, such as a time, don't count.
    expect(
      await page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }])),
    ).not.toContain(`"${pin}"`);
  });

  test('a lock that the server never heard of survives a reload', async ({ page, world }) => {
    await switchPinsOn(world);
    await openShared(page, '/calendar');
    // The server refuses the lock, yet the screen must show it and keep it over the reload. The
    // last entry in the log then shows that the page told the server again, with success.
    await world.rule({ address: '/lock', status: 503 });
    await lock(page);
    await page.reload();
    await expect(keypad(page)).toBeVisible();
    await expect.poll(async () => (await world.log('/lock')).at(-1)?.status).toBe(200);
  });

  test("the server's own lock holds a request until the PIN; a switched-off workspace is told", async ({
    page,
    world,
  }) => {
    world.expectFailure('422 POST /api/pin-switching-session/unlock');
    await switchPinsOn(world, AFTER_30_SECONDS);
    await openShared(page, '/setup/sales');
    await expect(page.getByRole('link', { name: 'Taxes' })).toBeVisible();
    // Two minutes are past the timeout for the world, while the page may still look open. The
    // click is dispatched because an ordinary one would wait for a link that the keypad covers.
    await world.advance('PT2M');
    // The lock may come first, if the page reads something by itself.
    await page.getByRole('link', { name: 'Taxes' }).dispatchEvent('click');
    await unlock(page, await pinOf(world, 'Priya'));
    // Nobody presses the link a second time, so the taxes appear only if the request was held and
    // went through after the PIN.
    await expect(page.getByText('VAT').first()).toBeVisible();

    const pin = await pinOf(world, 'Priya');
    await lock(page);
    // Switched off while the screen is locked, so a PIN that was right a moment ago is refused,
    // and the page has to point to the email instead.
    await switchPinsOn(world, { enabled: false });
    await page.keyboard.type(pin);
    await expect(
      page.getByText('PIN switching was disabled for workspace. Please log in with your email.'),
    ).toBeVisible();
  });
});

test('without PIN switching the calendar loads nothing of the lock', async ({ page, world }) => {
  // Has to start before the page is opened, or the first scripts would be missed.
  const readCode = followLoadedCode(page);
  await page.goto('/calendar');
  await expect(page.getByRole('main').getByText('Amara').first()).toBeVisible();
  // The shortcut for the lock must not fetch its code either while PIN switching is off.
  await page.keyboard.press('Shift+Control+L');
  const code = await readCode();
  // Words from the lock's code serve as its traces. Filtering them, instead of asking yes or no,
  // makes a failure name the word that was found.
  expect(
    ['keypad-dot', 'post_checkout_inactivity', '/heartbeat'].filter((word) => code.includes(word)),
  ).toEqual([]);
  expect(await world.log('pinAuthorization_pinSwitchingConfiguration')).toEqual([]);
});

for (const printReceipts of [true, false]) {
  test(`a checkout with printing ${printReceipts ? 'on prints' : 'off locks'} once, and a reload does neither`, async ({
    page,
    world,
  }) => {
    // Receipts first, locks second, both counted at the server, so something done twice shows even
    // if the screen looks the same.
    const counts = async () => [
      (await world.log('/receipt')).length,
      (await world.log('session/lock')).length,
    ];
    // Locking after checkout is on in both cases. With printing on, one receipt and no lock are
    // expected; with it off, no receipt and one lock.
    const once = printReceipts ? [1, 0] : [0, 1];
    await switchPinsOn(world, { lockAfterCheckout: true });
    await world.control('world', { printReceipts });
    await openNewSale(page, world);
    await add(page, 'Fringe trim');
    await payInCash(page, '12');
    await expect.poll(counts).toEqual(once);
    // Without a receipt the checkout has just locked the screen, so a PIN is needed before the
    // sale can be looked at again.
    if (!printReceipts) await unlock(page, await pinOf(world, 'Priya'));
    // Gives a late second lock five seconds to appear.
    await page.clock.runFor(5000);
    await expect(keypad(page)).toBeHidden();

    // The wait is set up together with the reload, as a heartbeat that came before it would be
    // missed. Its answer shows that the lock's code is running again, so the unchanged counts
    // below mean something.
    await Promise.all([page.waitForResponse(/heartbeat/), page.reload()]);
    await expect(saleTitle(page)).toBeVisible();
    await page.clock.runFor(5000);
    await expect(keypad(page)).toBeHidden();
    expect(await counts()).toEqual(once);
  });
}
