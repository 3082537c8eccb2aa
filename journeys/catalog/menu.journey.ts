/*
 * Takes the service menu through its daily use: categories, services, bundles and add-ons are
 * made, edited, ordered, archived and deleted, and the result is looked up in the menu, in the
 * editor opened again and in the booking calendar. Tests start on the menu page and use services
 * of the seeded salon by name, such as "Restyle". The `world` fixture seeds other salons and
 * holds, fails or loses answers, while `openAs` brings in a colleague who edits at the same time.
 * Later steps depend on what earlier ones saved, so a test reads as one story from top to bottom.
 */
import { violations } from '#journeys/accessibility.ts';
import { CARD_POLICY, setPolicy } from '#journeys/appointments/acting.ts';
import { offers, openFreeDay, pickClient, pickService, pressSlot } from '#journeys/appointments/booking.ts';
import { bookings } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { boxOf, button, pickEntry } from '#journeys/locators.ts';
import {
  choose,
  dragByKeys,
  edit,
  field,
  MENU,
  press,
  row,
  save,
  section,
  select,
  titles,
} from './menuPage.ts';

// The menu is already loaded when a test begins. Tests that seed another salon, or hold or alter
// the answer for the menu, therefore reload the page afterwards.
test.beforeEach(({ page }) => page.goto(MENU));

test('a new category and service are on the menu, and the editor shows every value again', async ({
  page,
  world,
}) => {
  // The calendar is visited first and left through a link, so that going back in the browser's
  // history can return to it later.
  await openFreeDay(page, world);
  await page.getByRole('link', { name: 'Catalog' }).click();
  await choose(page, 'Add', 'Category');
  await field(page, 'Category name').fill('Bridal');
  await page.getByRole('radio', { name: 'Teal' }).check();
  await save(page);
  expect(await violations(page, 'main')).toEqual([]);
  await choose(page, 'Actions for Bridal', 'Add service');
  await field(page, 'Service name').fill('Updo');
  await field(page, 'Price').fill('30');
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await press(page, 'Add variant');
  await field(page, 'Variant name').fill('Long');
  // Escape on a changed variant has to ask first, and "Keep editing" has to leave the typed name
  // in place.
  await page.keyboard.press('Escape');
  await press(page, 'Keep editing');
  await expect(field(page, 'Variant name')).toHaveValue('Long');
  await field(page, 'Price').fill('45');
  await press(page, 'Add extra time');
  await page.getByRole('menuitem', { name: /Processing/ }).click();
  await press(page, 'Add price override');
  await pickEntry(page, 'Team member or location', 'Priya Nair');
  await field(page, 'Custom price').fill('50');
  await press(page, 'Apply');
  await save(page);
  // The service's own £30 lives on as one variant beside "Long" at £45. The row names the lower of
  // the two.
  await expect(row(page, 'Updo')).toContainText(/2 variants.*From £30/);
  // Kept to compare with the booking at the end of the test, whose border has to have the same
  // color as the category.
  const color = await row(page, 'Updo')
    .locator('[data-edge] > *')
    .evaluate((edge) => getComputedStyle(edge).backgroundColor);

  await edit(page, 'Updo');
  await row(page, 'Long').getByRole('button', { name: /^Long/ }).click();
  await expect(field(page, 'Price')).toHaveValue('45.00');
  await expect(field(page, 'Custom price')).toHaveValue('50.00');
  await expect(select(page, 'Duration type')).toHaveValue('PROCESSING_TIME');
  // Closes the variant alone. The service is then saved without a change, which has to work, too.
  await press(page, 'Cancel');
  await save(page);

  // One step back has to reach the calendar, so the editors opened and closed since then may leave
  // no entries of their own in the history.
  await page.goBack();
  await pressSlot(page, 'Priya', 11);
  await page.getByLabel('Search by service name').fill('Updo');
  // The slot belongs to Priya, so her own price of £50 counts and not the variant's £45.
  await expect(offers(page).filter({ hasText: 'Long' })).toContainText('£50');
  await offers(page).filter({ hasText: 'Long' }).getByRole('button').click();
  await save(page);
  const box = bookings(page).first();
  await expect(box).toContainText('Updo');
  await expect(box).toHaveCSS('border-inline-start-color', color);
});

test('a business without a location or a team can write its menu', async ({ page, world }) => {
  // The menu of the usual salon is already on the screen, hence the reload after seeding.
  await world.seed({ salon: 'new business' });
  await page.reload();
  await expect(page.getByRole('button', { name: 'Options' })).toBeHidden();
  await press(page, 'New category');
  await field(page, 'Category name').fill('Hair');
  await save(page);
  await choose(page, 'Actions for Hair', 'Add service');
  await field(page, 'Service name').fill('First cut');
  await field(page, 'Price').fill('45');
  await expect(page.getByRole('button', { name: 'More', exact: true })).toBeHidden();
  await section(page, 'Locations').click();
  // A missing location is explained in its section but doesn't keep the service from being saved.
  await expect(page.getByText(/Your business has no location yet/)).toBeVisible();
  await save(page);
  await expect(row(page, 'First cut')).toContainText('£45');
});

test('errors are found in every section, and a lost save leaves one service', async ({ page, world }) => {
  await choose(page, 'Add', 'Service');
  await field(page, 'Service name').fill('Restyle');
  await field(page, 'Price').fill('20');
  await section(page, 'Online booking').click();
  await page.getByRole('switch', { name: 'Suggest other services' }).check();
  // The limit itself is refused, as a discount has to stay below 100. Leaving the field is what
  // brings up the message.
  await field(page, 'Discount').fill('100');
  await field(page, 'Discount').blur();
  await expect(page.getByText('Percentage value must be lower than 100')).toBeVisible();
  // A service is suggested as well, so that the discount is what remains wrong in this section.
  await press(page, 'Add service');
  await page
    .getByRole('dialog', { name: 'Add service' })
    .getByRole('button', { name: /^Fringe trim/ })
    .click();
  // Saving from a section without errors has to bring the faulty one back into view and mark it.
  await section(page, 'Settings').click();
  await press(page, 'Save');
  await expect(page.getByText('Percentage value must be lower than 100')).toBeVisible();
  await expect(page.locator('[data-qa="online-booking-error"]')).toBeVisible();
  await field(page, 'Discount').fill('10');
  await press(page, 'Save');
  // The taken name is reported once the discount is valid: "Restyle" is already on the menu.
  await expect(page.getByText('A service with this name already exists')).toBeVisible();

  await field(page, 'Service name').fill('Quick tidy');
  await page.keyboard.press('Escape');
  await expect(page.getByText('You have unsaved changes.')).toBeVisible();
  // "Cancel" answers the warning about unsaved changes and stays in the form, as the next step
  // saves it.
  await press(page, 'Cancel');
  await world.rule({ operation: 'services_saveService', lost: true });
  await press(page, 'Save');
  await expect(page.getByText('The service couldn’t be saved.')).toBeVisible();
  await save(page);
  await page.reload();
  await edit(page, 'Quick tidy', 'Online booking');
  await expect(field(page, 'Discount')).toHaveValue(/^10/);
  // The retry after the lost answer may not add a second service of that name, so exactly one
  // title is expected.
  await expect
    .poll(async () => (await titles(page)).filter((title) => title === 'Quick tidy'))
    .toHaveLength(1);
});

test('an attached form is asked of whoever is booked', async ({ page, world }) => {
  await edit(page, 'Fringe trim', 'Forms');
  await press(page, 'Add form');
  await page.getByRole('radio', { name: 'New client questionnaire' }).check();
  await press(page, 'Add');
  await press(page, /^New client questionnaire/);
  await expect(page.getByRole('dialog', { name: 'Form preview' })).toContainText('Personal information');
  // Escape may close just the preview. The editor beneath it has to stay open, because the
  // attached form hasn't been saved yet.
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog', { name: 'Form preview' })).toBeHidden();
  await save(page);

  await openFreeDay(page, world);
  await pressSlot(page, 'Priya', 11);
  await pickClient(page);
  await pickService(page, 'Fringe trim');
  await save(page);
  await bookings(page).first().click();
  await expect(page.getByRole('dialog')).toContainText('New client questionnaire');
});

test('a week refuses ranges that overlap', async ({ page }) => {
  await edit(page, 'Restyle', 'Online booking');
  await page.getByRole('switch', { name: 'Limit to certain days' }).check();
  await page.getByRole('button', { name: /Mondays/ }).click();
  await select(page, 'End time').selectOption('12:00');
  await press(page, 'Add time range');
  await select(page, 'Start time').selectOption('11:00');
  // With the first range ending at 12:00, a second one from 11:00 to 13:00 shares an hour with it.
  // Starting at 12:00 is accepted, so ranges may touch.
  await select(page, 'End time').selectOption('13:00');
  await expect(page.getByText('This overlaps another time range')).toBeVisible();
  await select(page, 'Start time').selectOption('12:00');
  await press(page, 'Apply');
  await save(page);
  await edit(page, 'Restyle', 'Online booking');
  // The space before "pm" can be a no-break one or be left out, and `\s?` allows for both.
  await expect(page.getByRole('dialog').last()).toContainText(/1:00\s?pm/i);
});

test('resources, add-ons, a form and a commission are saved with the service', async ({ page, world }) => {
  await edit(page, 'Restyle', 'Team members');
  await section(page, 'Commissions').click();
  await press(page, /^Priya Nair/);
  await select(page, 'Commission').selectOption('Custom rate');
  await field(page, 'Rate').fill('12.50');
  await press(page, 'Apply');
  await section(page, 'Team members').click();
  // Turned off while resources are tried out and turned on again below, so the service is saved
  // with a team member required.
  await page.getByRole('switch', { name: 'Team member required' }).uncheck();
  await section(page, 'Resources').click();
  await press(page, 'Add requirement');
  await press(page, 'Apply');
  await expect(page.getByText('Some locations don’t have the resources')).toBeVisible();
  // The requirement that can't be met everywhere is taken out again, and the service is saved
  // without it.
  await press(page, /^Remove Any/);
  await section(page, 'Team members').click();
  await page.getByRole('switch', { name: 'Team member required' }).check();

  await section(page, 'Service add-ons').click();
  await press(page, 'New group');
  await field(page, 'Group name').fill('Finishes');
  for (const name of ['Shine', 'Volume']) {
    await press(page, 'Add an add-on');
    await field(page, 'Add-on name').fill(name);
    await press(page, 'Apply');
  }
  // One step down puts "Shine" behind "Volume". Together with the minimum of 2, the row then reads
  // "Select 2 · Volume, Shine".
  await dragByKeys(page, 'Shine', 'ArrowDown');
  await page.getByRole('switch', { name: 'Require a minimum' }).check();
  await field(page, 'Minimum').fill('2');
  // This saves the add-on group. The service that it belongs to is saved further down, after the
  // form has been attached.
  await press(page, 'Save');
  await expect(row(page, 'Finishes')).toContainText('Select 2 · Volume, Shine');

  await section(page, 'Forms').click();
  await press(page, 'Add form');
  await page.getByRole('radio', { name: 'New client questionnaire' }).check();
  await press(page, 'Add');
  await expect(row(page, 'New client questionnaire')).toBeVisible();
  await save(page);

  await openFreeDay(page, world);
  await pressSlot(page, 'Priya', 11);
  await pickClient(page);
  await pickService(page, 'Restyle');
  // The minimum set in the menu has to reach the person who books.
  await expect(page.getByText('Select 2', { exact: true })).toBeVisible();

  await page.goto(MENU);
  await edit(page, 'Restyle', 'Commissions');
  // The rate typed as "12.50" is shown without its trailing zero.
  await expect(row(page, 'Priya Nair')).toContainText('12.5% commission rate');
  await press(page, 'Bulk edit');
  await page
    .getByRole('group', { name: /^Priya/ })
    .getByRole('combobox')
    .first()
    .selectOption('No commission');
  await press(page, 'Apply');
  await expect(row(page, 'Priya Nair')).toContainText('No commission');
  await press(page, 'Bulk edit');
  // `force` skips Playwright's check that the switch itself can receive the click.
  await page.getByRole('switch', { name: 'Set the same commission for all' }).check({ force: true });
  await field(page, 'Rate').fill('8');
  await press(page, 'Apply');
  // Wherever a commission rate is named, it has to be 8%. The total is counted once, before the
  // assertion starts to poll.
  await expect(page.getByText('8% commission rate')).toHaveCount(
    await page.getByText('commission rate').count(),
  );
  await section(page, 'Forms').click();
  await expect(row(page, 'New client questionnaire')).toBeVisible();
  await section(page, 'Service add-ons').click();
  await choose(page, 'Actions for Finishes', 'Delete');
  await press(page, 'Delete');
  await expect(page.getByText('Add-on group has been deleted')).toBeVisible();
});

test('archiving names the bundle, and a failed reload is the list’s failure', async ({ page, world }) => {
  await choose(page, 'Add', 'Bundle');
  await field(page, 'Bundle name').fill('Trio');
  for (const name of [/^Fringe trim/, /^Restyle/, /^Silk press/]) {
    await press(page, 'Add service');
    await page.getByRole('dialog', { name: 'Add service' }).getByRole('button', { name }).click();
  }
  await select(page, 'Price type').selectOption('Percentage discount');
  await field(page, 'Discount').fill('50');
  await save(page);
  // The three services cost £154 together, and half of that is £77.
  await expect(row(page, 'Trio')).toContainText(/3 services.*£77.*£154/);
  await edit(page, 'Trio');
  // The bundle's services can be moved in the same edit that changes how its price is set.
  await dragByKeys(page, 'Fringe trim', 'ArrowDown');
  await select(page, 'Price type').selectOption('Custom price');
  await field(page, 'Retail price').fill('99');
  await save(page);
  await expect(row(page, 'Trio')).toContainText('£99');

  await choose(page, 'Actions for Fringe trim', 'Archive');
  // Before a service is archived, the dialog has to name the bundle that contains it.
  await expect(page.getByRole('dialog')).toContainText('Trio');
  // The page also reads the menu again by itself, because the change is announced to it.
  await world.rule({ operation: 'services_serviceMenu', status: 500, times: 100 });
  await press(page, 'Archive');
  // The service is archived and only the reading of the menu fails. The message has to say so, or
  // the user would archive it a second time.
  await expect(page.getByText('Service archived')).toBeVisible();
  await expect(page.getByText('The menu couldn’t be reloaded')).toBeVisible();
  await expect(page.getByText('Failed to archive service')).toHaveCount(0);
  // The rule stands for 100 requests, so it has to be removed before "Try again" can succeed.
  await world.control('rules', undefined, 'DELETE');
  await press(page, 'Try again');
  // The bundle leaves the active menu together with its archived service.
  await expect(row(page, 'Trio')).toBeHidden();

  await select(page, 'Status').selectOption('Archived');
  await choose(page, 'Actions for Fringe trim', 'Unarchive');
  await press(page, 'Unarchive');
  await press(page, 'Clear all filters');
  // With the service active again and the filters cleared, the bundle is back without a step of
  // its own.
  await choose(page, 'Actions for Trio', 'Delete');
  await press(page, 'Delete');
  await expect(row(page, 'Trio')).toBeHidden();
  // Deleting a bundle leaves the services in it on the menu.
  await expect(row(page, 'Fringe trim')).toBeVisible();
});

test('menu order and booking sequence are two orders', async ({ page, world }) => {
  await choose(page, 'Options', 'Set booking sequence');
  for (const name of [/^Restyle/, /^Silk press/]) {
    await press(page, 'Add service');
    await page.getByRole('dialog', { name: 'Add service' }).getByRole('button', { name }).click();
  }
  // The sequence becomes "Silk press", "Restyle". It is looked up again at the end of the menu
  // changes.
  await dragByKeys(page, 'Restyle', 'ArrowDown');
  await save(page);

  await choose(page, 'Actions for Restyle', 'Move to…');
  await select(page, 'Menu category').selectOption('Children');
  await press(page, 'Move');
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.reload();
  // The moved service goes to the end of its new category, behind "Kids’ fringe".
  await expect.poll(async () => (await titles(page)).join()).toContain('Kids’ fringe,Restyle');
  await world.rule({ address: 'sorting-update-requests', status: 422 });
  await choose(page, 'Actions for Restyle', 'Move up');
  await expect(page.getByText('We couldn’t save the new menu order.')).toBeVisible();
  // A refused move has to leave the row where it was, and not in the place it was asked to go to.
  await expect.poll(async () => (await titles(page)).join()).toContain('Kids’ fringe,Restyle');

  await choose(page, 'Options', 'Set menu order');
  await dragByKeys(page, 'Cut and finish', 'ArrowDown');
  await world.rule({ address: 'batch-sorting-requests', status: 422 });
  await press(page, 'Save');
  // After the refusal the dialog keeps the new order, so saving once more is enough.
  await expect(page.getByText('The menu order couldn’t be saved. Please try again.')).toBeVisible();
  await save(page);
  await expect.poll(async () => (await titles(page)).slice(0, 2)).toEqual(['Fringe trim', 'Cut and finish']);
  await choose(page, 'Options', 'Set booking sequence');
  // Neither the move to "Children" nor the new menu order may have touched the booking sequence.
  await expect(page.getByRole('dialog')).toContainText(/Silk press.*Restyle/);

  await openFreeDay(page, world);
  await pressSlot(page, 'Priya', 11);
  await page.getByLabel('Search by service name').fill('e');
  // A search for "e" fits many services, and the first offer has to be the one that now comes
  // first on the menu.
  await expect(offers(page).first()).toContainText('Fringe trim');
  await page.getByLabel('Search by service name').fill('Restyle');
  await expect(page.getByRole('dialog')).toContainText(/Children.*Restyle/);
});

test('nothing can be deleted by its address before the list of what depends on it', async ({
  page,
  world,
}) => {
  // The address opens the dialog directly, so the hold has to be set before going there. While the
  // list of what depends on the service is on its way, "Delete" stays disabled.
  const release = await world.hold({ address: 'affected-resources' });
  await page.goto(`${MENU}/service/delete/5000004/modal`);
  const dialog = page.getByRole('dialog', { name: 'Delete Blow-dry?' });
  await expect(button(dialog, 'Delete')).toBeDisabled();
  await release();
  await expect(dialog).toContainText(
    /5 prepaid sessions.*Ten blow-dries, Blow-dry club.*These will no longer be sold/,
  );
  await expect(button(dialog, 'Delete')).toBeEnabled();
});

test('a category is renamed, archived with its services and brought back', async ({ page }) => {
  await choose(page, 'Actions for Children', 'Edit details');
  await field(page, 'Category name').fill('Kids');
  await save(page);
  await choose(page, 'Actions for Kids', 'Archive');
  await press(page, 'Archive');
  await expect(row(page, 'Kids’ cut')).toBeHidden();
  // The dialog has to be gone before the filter behind it is used.
  await expect(page.getByRole('dialog')).toBeHidden();
  // The archived category is hidden by the default filter. It has to be shown before it can be
  // brought back.
  await select(page, 'Status').selectOption('Active and archived');
  await choose(page, 'Actions for Kids', 'Unarchive');
  await press(page, 'Unarchive');
  await choose(page, 'Actions for Kids’ cut', 'Duplicate');
  await save(page);
  // Typed in lower case and cut off after the "c", the text still finds "Kids’ cut" and its copy,
  // but not "Kids’ fringe".
  await page.getByLabel('Search by service name').fill('kids’ c');
  await expect.poll(() => titles(page)).toEqual(['Kids’ cut', 'Kids’ cut (copy)']);
});

test('a named room, an existing group, a membership and a tax show again', async ({ page }) => {
  await edit(page, 'Fringe trim', 'Resources');
  await press(page, 'Add requirement');
  // The named rooms are chosen with the switch for any room of the type turned off.
  await page.getByRole('switch', { name: 'Any resource of this type' }).uncheck();
  await page.getByRole('checkbox', { name: 'Room 2' }).check();
  await press(page, 'Apply');
  await section(page, 'Service add-ons').click();
  await press(page, 'Existing group');
  // The first group is taken, whatever its name. That is why just the number of attached groups,
  // 1, is checked later.
  await page.getByRole('dialog', { name: 'Select add-on group' }).locator('[data-opens]').first().click();
  await section(page, 'Online booking').click();
  await page.getByRole('checkbox', { name: 'Gold year' }).check();
  await section(page, 'Settings').click();
  await select(page, 'Tax at Marylebone').selectOption('No tax');
  await save(page);

  await edit(page, 'Fringe trim', 'Resources');
  await expect(row(page, 'Room 2')).toBeVisible();
  await expect(page.locator('[data-qa="add-ons-count"]')).toHaveText('1');
  await section(page, 'Online booking').click();
  await expect(page.getByRole('checkbox', { name: 'Gold year' })).toBeChecked();
  await section(page, 'Settings').click();
  await expect(select(page, 'Tax at Marylebone')).toHaveValue('no-tax');
});

test('booked appointments outlive their service and its category', async ({ page }) => {
  // Moves the category up to first place, so its first service becomes the first title of the
  // page.
  await choose(page, 'Actions for Colour', 'Move up');
  await expect.poll(async () => (await titles(page))[0]).toBe('Full balayage');
  // The service goes first and then the category it was in, so the booking below has lost both.
  for (const name of ['Restyle', 'Cut and style']) {
    await choose(page, `Actions for ${name}`, 'Delete');
    await press(page, 'Delete');
    await expect(page.getByRole('dialog')).toBeHidden();
    await expect(page.getByRole('button', { name: `Actions for ${name}`, exact: true })).toBeHidden();
  }
  await page.getByRole('link', { name: 'Calendar' }).click();
  await bookings(page).filter({ hasText: 'Restyle' }).first().click();
  // The booking keeps its own name and price, £72, although the service can't be found on the menu
  // anymore.
  await expect(page.getByRole('dialog')).toContainText(/Restyle.*£72/);
});

test('a service’s own fee is checked and saved with it', async ({ page }) => {
  await setPolicy(page, CARD_POLICY);
  await edit(page, 'Restyle', 'Payment policy');
  // Its wording depends on the policy in force, deposit or cancellation fee, so the names here and
  // below allow for both.
  await page.getByRole('switch', { name: /^Custom (deposit|cancellation fee)/ }).check();
  // Turning the switch on without entering a fee has to stop the save.
  await press(page, 'Save');
  await expect(page.getByText('Enter a fee')).toBeVisible();
  await select(page, 'Fee type').selectOption('Fixed amount');
  await page.getByRole('textbox', { name: /^(Deposit|Cancellation fee)$/ }).fill('15');
  await save(page);
  await edit(page, 'Restyle', 'Payment policy');
  await expect(page.getByRole('textbox', { name: /^(Deposit|Cancellation fee)$/ })).toHaveValue('15.00');
});

test('a price that is taken back after a lost answer is taken back', async ({ page, world }) => {
  await edit(page, 'Restyle');
  const price = field(page, 'Price');
  // Read from the form instead of written down here, so the test doesn't depend on the seeded
  // price.
  const before = await price.inputValue();
  await price.fill('99');
  await world.rule({ operation: 'services_saveService', lost: true });
  await press(page, 'Save');
  await expect(page.getByText('The service couldn’t be saved.')).toBeVisible();
  // The form now equals what it first loaded, while the lost save may have stored 99. Sending just
  // the differences from the loaded values would leave that 99 in place.
  await price.fill(before);
  await field(page, 'Description').fill('With a wash');
  await save(page);
  await edit(page, 'Restyle');
  // The locator is looked up again here and reads the price in the newly opened editor.
  await expect(price).toHaveValue(before);
});

test('two who edit one service at once both keep what they changed', async ({ page, openAs }) => {
  // Opened and changed before the colleague begins, so this page still holds the old price when it
  // saves last. Its description has to be added without undoing the £81.
  await edit(page, 'Restyle');
  await field(page, 'Description').fill('With a wash');
  const colleague = await openAs('manager');
  await colleague.goto(MENU);
  await edit(colleague, 'Restyle');
  await field(colleague, 'Price').fill('81');
  await save(colleague);

  await save(page);
  await expect(row(page, 'Restyle')).toContainText('£81');
  await edit(page, 'Restyle');
  await expect(field(page, 'Description')).toHaveValue('With a wash');
});

test('who changes the same variants is told which, and sees her own price of one that is gone', async ({
  page,
  openAs,
}) => {
  const colleague = await openAs('manager');
  await colleague.goto(MENU);
  // Both change the same two prices to different values before anyone saves, which makes the later
  // save of the page a real conflict.
  for (const [window, short, long] of [
    [page, '31', '41'],
    [colleague, '35', '55'],
  ] as const) {
    await edit(window, 'Wash and style');
    for (const [name, price] of [
      ['Short hair', short],
      ['Long hair', long],
    ] as const) {
      await row(window, name).locator('[data-opens]').click();
      await field(window, 'Price').fill(price);
      await press(window, 'Apply');
      await expect(window.getByRole('dialog', { name: 'Edit variant' })).toBeHidden();
    }
  }
  // The colleague's £55 for "Long hair" is gone with the variant, so the question has to show
  // "Removed" against the £41.
  await press(colleague, 'Remove Long hair');
  await save(colleague);

  await press(page, 'Save');
  const question = page.getByRole('dialog', { name: 'Someone else has changed this, too' });
  // For a variant that still exists, the question is about the one field that differs, its price.
  // For the removed one it is about the variant as a whole, with its price and its 45 minutes.
  await expect(question.getByRole('radiogroup', { name: 'Short hair · Price' })).toContainText(
    /Your change£31.*Their change£35/,
  );
  await expect(question.getByRole('radiogroup', { name: 'Long hair' })).toContainText(
    /Your change£41.*\s· 45 min.*Their changeRemoved/,
  );
});

test('services that couldn’t be loaded aren’t told as a category without any', async ({ page }) => {
  await page.route(/graphql/, async (route) => {
    // Other requests go on untouched. The menu is known by the body of its request, because the
    // address alone doesn't tell the operations apart.
    if (!route.request().postData()?.includes('services_serviceMenu')) return route.fallback();
    const response = await route.fetch();
    const { data } = (await response.json()) as { data: { items: { edges: { node: object }[] } } };
    // The entries stay in the list but lose their service and package, as if those had failed to
    // load. `Object.assign` changes the nodes inside `data`, which is then sent on.
    for (const { node } of data.items.edges) Object.assign(node, { service: null, package: null });
    return route.fulfill({ response, json: { data } });
  });
  await page.reload();
  await expect(page.getByText('Some services couldn’t be loaded')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Cut and style' })).toBeVisible();
  // A category whose services are unknown may not be called empty, or the user could take them for
  // lost.
  await expect(page.getByText('No services')).toHaveCount(0);
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 } });

  test('nothing above the services moves when they arrive', async ({ page, world }) => {
    // The page was loaded once before the test began, so it is loaded again with the answer for
    // the menu held back.
    const release = await world.hold({ operation: 'services_serviceMenu' });
    await page.reload();
    const goTo = page.getByRole('combobox', { name: 'Go to category' });
    await expect(goTo).toBeDisabled();
    const { y } = await boxOf(goTo);
    await release();
    // The second measurement counts only after the services have arrived. The height has to be
    // exactly the same, so a shift of one pixel fails.
    await expect(button(page, 'Set up add-ons')).toBeVisible();
    await expect(goTo).toBeEnabled();
    expect((await boxOf(goTo)).y).toBe(y);
  });
});
