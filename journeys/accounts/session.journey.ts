/*
 * Drives the app through a browser to check what becomes of a session when people, workspaces or
 * windows change. Signing in and out goes through the shared steps, while `world` makes chosen
 * requests fail or wait and hands out the request log that some checks read. A rule or a hold has
 * to be in place before the click or navigation whose request it should catch. Where a test opens
 * a second window, it takes a new page of the same context, so both share cookies and storage.
 */
import type { Page } from '@playwright/test';
import {
  CREATE,
  drawer,
  items,
  openFreeDay,
  pickClient,
  pickService,
  pressSlot,
  save,
} from '#journeys/appointments/booking.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, field } from '#journeys/locators.ts';
import { beginMessage } from '#journeys/marketing/beginMessage.ts';
import { isIn, openMagicLink, signInAs, signOut } from './signInSteps.ts';

/** How many rows of each table are still in the page's memory. */
const knownRows = (page: Page) =>
  page.evaluate(() => {
    // This function runs inside the page, so it can use nothing from the test's own scope and
    // reaches the store through the page's global object.
    const { store } = (globalThis as unknown as { quorvelPartner: DebugHandle }).quorvelPartner;
    const tables = Object.entries(store.getState().orm);
    // What comes back is the list of row ids for each table, not a count: a store that holds just
    // workspace 5 gives { Workspace: ['5'] }. Only plain values survive the way out of the page,
    // hence the reduction to ids.
    return Object.fromEntries(tables.map(([name, table]) => [name, table.all().map(({ id }) => id)]));
  });
interface DebugHandle {
  store: { getState(): { orm: Record<string, { all(): { id: string }[] }> } };
}

test.describe('whoever is signed out', () => {
  test('goes to the sign-in page, and back once they are known', async ({ openAs }) => {
    const page = await openAs(null);
    await page.goto('/user-account/workspaces?from=bookmark');
    await signInAs(page, 'tomasz');
    await expect(page.getByRole('heading', { name: 'Workspaces' })).toBeVisible();
    await expect(page).toHaveURL('/user-account/workspaces?from=bookmark');
  });

  test('leaves nothing to the next person', async ({ page }) => {
    await page.goto('/');
    await signOut(page, 'Priya Nair');
    await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible();
    // An empty object is stricter than empty tables: a table without rows would still show up here
    // as a name with [].
    expect(await knownRows(page)).toEqual({});

    await signInAs(page, 'nell');
    await expect(page.getByRole('button', { name: 'Nell Whitaker' })).toBeVisible();
    const { UserAccount, Workspace } = await knownRows(page);
    // One account and the single workspace 5. Rows left over from Priya would raise the first
    // number or add ids to the list.
    expect([UserAccount?.length, Workspace]).toEqual([1, ['5']]);
  });
});

test.describe('a link into another workspace', () => {
  test('switches without asking, and keeps the rest of the address', async ({ page }) => {
    // Here ws_id_d=7 wins over ws_id=5 and switches at once. Both parameters leave the address,
    // and tab=2 stays.
    await page.goto('/user-account/workspaces?ws_id=5&ws_id_d=7&tab=2');
    await expect(page.getByRole('banner')).toContainText('Studio Vltava');
    await expect(page).toHaveURL('/user-account/workspaces?tab=2');
  });

  test('asks first when it only names the workspace', async ({ page }) => {
    await page.goto('/user-account/workspaces?ws_id=7&tab=2');
    const question = page.getByRole('dialog', { name: 'Switch to Studio Vltava?' });
    // Declining has to take ws_id out of the address as well, while the workspace remains the one
    // from before.
    await question.getByRole('button', { name: 'Stay here' }).click();
    await expect(page).toHaveURL('/user-account/workspaces?tab=2');
    await expect(page.getByRole('banner')).toContainText('Fern & Fold');
  });

  test('never leads into a business of others', async ({ page, world }) => {
    await page.goto('/user-account/workspaces?ws_id=99&tab=2');
    await expect(page).toHaveURL('/user-account/workspaces?tab=2');
    await expect(page.getByRole('banner')).toContainText('Fern & Fold');
    // The id from the link may not turn up in the request log at all, so the page has to turn it
    // down without asking the server about it.
    expect(await world.log('99')).toEqual([]);
  });
});

test('a switch takes another window along that wants to', async ({ page }) => {
  await page.goto('/');
  const other = await page.context().newPage();
  await other.goto('/');
  await expect(other.getByRole('banner')).toContainText('Fern & Fold');

  await page.getByRole('button', { name: 'Fern & Fold' }).click();
  await page.getByRole('menuitemradio', { name: 'Studio Vltava' }).click();
  await expect(page.getByRole('banner')).toContainText('Studio Vltava');
  // The other window does not change by itself. It shows a dialog, and the switch happens there
  // once its button is pressed.
  await other.getByRole('button', { name: 'Switch' }).click();
  // The dialog has a banner of its own until it has faded out.
  await expect(other.getByRole('dialog')).toBeHidden();
  await expect(other.getByRole('banner')).toContainText('Studio Vltava');
});

test("somebody else's sign-in takes the other windows along, a sign-out leads the next person home", async ({
  page,
  world,
}) => {
  await page.goto('/setup/sales/taxes');
  await isIn(page, 'Priya Nair');
  // Wait for the page's last answers: later requests are Amara's, who may see neither taxes nor messages.
  await expect(page.getByRole('button', { name: 'Apply defaults' })).toBeVisible();
  // Until the first such request is logged, at(0) is undefined; the optional chaining lets the
  // poll go on instead of throwing.
  await expect.poll(async () => (await world.log('notification-types')).at(0)?.status).toBe(200);
  const other = await page.context().newPage();
  const { link } = (await world.control('magic-link', { email: 'amara@fern-and-fold.example' })) as {
    link: string;
  };
  await openMagicLink(other, link);
  await isIn(other, 'Amara Osei');
  // Nothing was done in this window since Amara signed in through the other one, so it has to
  // notice the change on its own.
  await isIn(page, 'Amara Osei');

  await page.getByRole('link', { name: 'Clients' }).click();
  await expect(page).toHaveURL(/clients/);
  await signOut(other, 'Amara Osei');
  // The match is exact: the sign-in address may carry no query that leads back to the clients page
  // on which this window stood.
  await expect(page).toHaveURL('/users/sign-in');
});

test.describe('a start that fails', () => {
  test('can be tried again', async ({ page, world }) => {
    // The start itself asks for the employees, so the rule has to come before the navigation. The
    // test counts on Retry getting through without the rule being lifted.
    await world.rule({ address: '/api/employees', status: 500 });
    await page.goto('/');
    await page.getByRole('button', { name: 'Retry' }).click();
    await expect(page.getByRole('banner')).toContainText('Fern & Fold');
  });
});

test.describe('the trainee', () => {
  test.use({ person: 'trainee' });

  test('sees neither the calendars of others nor a way to them', async ({ page, world }) => {
    // Holding back the permissions keeps the page undecided long enough to see that it shows
    // progress meanwhile; calling the returned function lets the answer go.
    const release = await world.hold({ operation: 'WorkspacePermissions' });
    await page.goto('/dev/gallery/shell/calendars');
    await expect(page.getByRole('progressbar', { name: 'Loading' })).toBeVisible();
    await release();
    await expect(page.getByRole('heading', { level: 1, name: 'You can’t see this page' })).toBeVisible();
    await expect(page.getByRole('navigation').getByRole('link', { name: 'All calendars' })).toHaveCount(0);
  });
});

test.describe('a session that expires while a form is half filled', () => {
  test.use({ person: 'manager' });

  test('says why, and the same person finds what they had typed', async ({ page, world }) => {
    await page.goto('/clients/list');
    await button(page, 'Add client').click();
    const firstName = page.getByRole('textbox', { name: 'First name' });
    await firstName.fill('Wanda');
    await world.rule({ method: 'POST', address: 'v2/customers', status: 401 });
    await button(page, 'Save').click();
    await expect(
      page.getByText('Your session has ended. Sign in to continue where you left off.'),
    ).toBeVisible();
    await signInAs(page, 'tomasz');
    // A locator looks its element up afresh at each use, so this one finds the field even if the
    // form was built anew after the sign-in.
    await expect(firstName).toHaveValue('Wanda');
    await button(page, 'Save').click();
    await expect(page.locator('tbody').getByRole('row').first()).toContainText('Wanda');
  });

  test('the same with a note, a campaign and an appointment', async ({ page, world }) => {
    async function expireWith(address: string, action: string) {
      // A leading slash marks an address, so '/notes' becomes { address: '/notes' }; any other
      // text is passed on as the name of an operation.
      const named = address.startsWith('/') ? { address } : { operation: address };
      await world.rule({ ...named, method: 'POST', status: 401 });
      await button(page, action).last().click();
      await signInAs(page, 'tomasz');
    }
    await page.goto('/clients/list/drawer/clients/5000001/notes');
    const note = page.getByRole('textbox', { name: 'Write a note' });
    await note.fill('Allergic to henna');
    await expireWith('/notes', 'Add note');
    await expect(note).toHaveValue('Allergic to henna');
    await note.fill('');

    await beginMessage(page);
    // The wait starts before the typing, since an answer that came earlier would be missed. It
    // ends when a request with the whole sentence has been answered; requests without a body give
    // undefined, which counts as no match.
    const counted = page.waitForResponse(
      (response) => !!response.request().postData()?.includes('We have free places'),
    );
    await field(page, 'Message').pressSequentially('We have free places');
    await counted;
    await expireWith('/blast', 'Continue');
    await expect(field(page, 'Message')).toHaveText('We have free places');

    await openFreeDay(page, world);
    await pressSlot(page, 'Priya', 10);
    await pickClient(page);
    await pickService(page, 'Fringe trim');
    await expireWith(CREATE, 'Save');
    // Exactly one item fails the test both when the picked service was lost and when it was
    // restored twice.
    await expect(items(page)).toHaveCount(1);
    await expect(drawer(page)).toContainText('Hannah Weiss');
    await save(page);
  });
});
