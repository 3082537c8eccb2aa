/*
 * Drives the client form, and the care records beside it, from the places that open them: the
 * list, the picker, the booking drawer and direct edit addresses. Each test opens its own starting
 * page, fills the form through field() and select(), and looks for the result in a list, panel,
 * drawer or reopened form. From the harness, world makes requests fail and tells which were sent,
 * while openAs gives a page with another role.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

const field = (page: Page, name: string) => page.getByRole('textbox', { name });
/**
 * The name must match in full, while field() also accepts a part of it. A short name such as
 * 'Type' could otherwise find a second combobox whose label merely contains it.
 */
const select = (page: Page, name: string) => page.getByRole('combobox', { name, exact: true });

test('who is not found is added, heads the list, and shows every value again', async ({ page }) => {
  await page.goto('/clients/list');
  await page.getByPlaceholder('Name, email or phone').fill('ann marie smith');
  await button(page, 'Add as a new client').click();
  // The search text carries over: its first word becomes the first name and the rest the last
  // name, with capitals added, so 'ann marie smith' gives Ann and Marie Smith.
  await expect(field(page, 'First name')).toHaveValue('Ann');
  await expect(field(page, 'Last name')).toHaveValue('Marie Smith');
  expect(await violations(page, '[role=dialog]')).toEqual([]);

  // 29 February exists in leap years only, and no year is given. The day must survive that, so the
  // reopened form is asked for 29 and an empty year.
  await select(page, 'Birthday').selectOption('29');
  await select(page, 'Month of birth').selectOption('February');
  await button(page, 'Add tags').click();
  await button(page, 'Student').click();
  await expect(page.getByRole('checkbox', { name: 'Student' })).toBeChecked();
  await button(page, 'Done').click();
  await button(page, 'Add address').click();
  await select(page, 'Street address').fill('baker');
  await page.getByRole('option', { name: /48 Baker Street/ }).click();
  // Nobody typed the ZIP code, so it must come from the chosen suggestion. Waiting for it keeps
  // Save from running before the address is filled in.
  await expect(field(page, 'ZIP code')).toHaveValue('W1U 7BS');
  await button(page, 'Save').click();

  const first = page.locator('tbody').getByRole('row').first();
  await expect(first).toContainText(/Ann Marie Smith.*Student/);
  await first.getByText('Ann Marie Smith').last().click();
  await button(page, 'Actions').click();
  await page.getByRole('menuitem', { name: 'Edit client' }).click();
  await expect(select(page, 'Street address')).toHaveValue('48 Baker Street');
  await expect(select(page, 'Birthday')).toHaveValue('29');
  await expect(field(page, 'Year of birth')).toHaveValue('');
  await expect(page.getByRole('dialog').last().getByText('Student')).toBeVisible();
});

test.describe('when things go wrong', () => {
  test('mistakes stand at their fields, a duplicate is named, and a lost answer makes one client', async ({
    page,
    world,
  }) => {
    await page.goto('/dev/gallery/customer-picker');
    await page.getByRole('combobox', { name: /Search client/ }).fill('0712 34');
    await page.getByRole('option', { name: 'Add new client' }).click();
    // Digits in the search go to the mobile number. The pattern starts at the 7, so the field may
    // drop the leading zero or group the digits in its own way.
    await expect(field(page, 'Mobile number')).toHaveValue(/712 ?34/);

    // 51 characters are one over the limit, and the letter spoils the year. One Save must report
    // both.
    await field(page, 'First name').fill('x'.repeat(51));
    await field(page, 'Year of birth').fill('19a5');
    await button(page, 'Save').click();
    await expect(page.getByText('Enter at most 50 characters')).toBeVisible();
    await expect(page.getByText('Enter a valid year')).toBeVisible();
    await expect(button(page, /Profile.*has errors/)).toBeVisible();

    await field(page, 'First name').fill('Zelda');
    await field(page, 'Year of birth').fill('');
    // The short number from the search is still in its field. The form lets it through and a 422
    // answer refuses it, which is announced before the click that causes it.
    world.expectFailure('422 POST /services/customers/v2/customers');
    await button(page, 'Save').click();
    await expect(page.getByText('Please provide a valid mobile number')).toBeVisible();

    await field(page, 'Mobile number').fill('7911 123456');
    await field(page, 'Email').fill('ines.duarte@mail.example');
    await expect(page.getByText('Ines Duarte already has this email address.')).toBeVisible();
    // Save raises the question about the duplicate, and 'Save anyway' sends the request whose
    // answer is lost. The Save after the error must then finish without making a second client.
    await world.rule({ method: 'POST', address: 'v2/customers', lost: true });
    await button(page, 'Save').click();
    await button(page, 'Save anyway').click();
    await expect(page.locator('[data-qa=form-error]')).toBeVisible();
    await button(page, 'Save').click();
    await expect(page.getByText('Chosen: Zelda')).toBeVisible();

    await page.goto('/clients/list?client-list-query=zelda');
    // Had the repeated request counted as another client, this would be 2.
    await expect(page.locator('[data-qa=list-count]')).toHaveText('1');
  });
});

test('a new client who is known already is chosen instead, or opened from the list', async ({
  page,
  world,
}) => {
  // Needs an open, new form, so both callers navigate first. It ends by taking the existing
  // client; what follows differs, a selection in the booking and the client's drawer in the list.
  const addKnown = async () => {
    await field(page, 'First name').fill('Ines');
    await field(page, 'Email').fill('ines.duarte@mail.example');
    await button(page, 'Save').click();
    await button(page, 'Continue with Ines Duarte').click();
  };
  await page.goto('/calendar/drawer/new-appointment');
  await page.getByRole('combobox', { name: /Search client/ }).fill('inez');
  await page.getByRole('option', { name: 'Add new client' }).click();
  await addKnown();
  await expect(page.locator('[data-qa=customer-panel]')).toContainText('Ines Duarte');

  await page.goto('/clients/list/add-client');
  await addKnown();
  await expect(page).toHaveURL(/list\/drawer\/clients\/5000002/);
  await expect(page.getByRole('heading', { name: 'Ines Duarte' })).toBeVisible();
  // Read at the end, so that it covers both ways into the form.
  expect((await world.log('v2/customers')).filter(({ method }) => method === 'POST')).toEqual([]);
});

test('the trainee gets no full e-mail or number, and saving leaves them as they were', async ({
  page,
  openAs,
}) => {
  const desk = await openAs('trainee');
  // Holds promises, because the listener can't wait for a body. An unreadable body becomes an
  // empty string; a rejection would fail Promise.all below.
  const answers: Promise<string>[] = [];
  // Attached before the page is opened, so that the answers which load the form are examined along
  // with those to the save.
  desk.on(
    'response',
    (answer) => answer.url().includes('/services/customers') && answers.push(answer.text().catch(() => '')),
  );
  await desk.goto('/clients/list/edit-client/5000002');
  await field(desk, 'First name').fill('Inês');
  await button(desk, 'Save').click();
  await expect(desk.getByText('Client updated')).toBeVisible();
  expect((await Promise.all(answers)).join()).not.toMatch(/mail\.example|\+44|Duarte/);

  // The other page sees the full record: surname, e-mail and number must have survived a save from
  // a form that lacked them. The search finds the new name although it leaves out the accent.
  await page.goto('/clients/list?client-list-query=ines duarte');
  await expect(page.locator('tbody')).toContainText(/Inês Duarte.*ines\.duarte@mail\.example.*900007/);
});

test('an allergy, a patch test and a block are recorded', async ({ page }) => {
  await page.goto('/dev/gallery/client-care');
  await button(page, 'Add allergy').click();
  await select(page, 'Type').selectOption('Drug allergy');
  await field(page, 'Allergic to').fill('Penicillin');
  await select(page, 'Severity').selectOption('Severe allergy');
  await select(page, 'Reaction').selectOption('Rash');
  await button(page, 'Save').click();
  await expect(page.getByText('Severe allergy  •  Rash')).toBeVisible();

  await button(page, 'Add patch test').click();
  await field(page, 'Title').fill('Lash tint');
  await button(page, 'Save').click();
  await page.getByRole('button', { name: /Lash tint.*Pending/ }).click();
  await select(page, 'Status').selectOption('Passed');
  await button(page, 'Save').click();
  await expect(page.getByRole('button', { name: /Lash tint.*Expires Sep 19, 2026.*Passed/ })).toBeVisible();

  await button(page, 'Block client').click();
  // 'Other' demands a note, so the first Block is refused and the dialog stays open. The second
  // reason passes without one.
  await select(page, 'Select blocking reason').selectOption('Other');
  await button(page, 'Block').click();
  await expect(page.getByText('Note required')).toBeVisible();
  await select(page, 'Select blocking reason').selectOption('Refused to pay');
  await button(page, 'Block').click();
  await button(page, 'Blocked').click();
  await expect(page.getByRole('dialog', { name: 'Blocked client' })).toContainText(
    /Priya Nair.*Today at 11:38.*Refused to pay/,
  );
});

test('a client with a photo is added while booking, and the appointment is theirs', async ({ page }) => {
  await page.goto('/calendar/drawer/new-appointment');
  const search = page.getByRole('combobox', { name: /Search client/ });
  await search.fill('zelda quill');
  // Enter waits for the empty result. It then opens the form with the searched name, which is why
  // no name is typed below.
  await expect(page.getByText('No clients found')).toBeVisible();
  await search.press('Enter');
  // Both files carry the same name and type, so the first can be refused only for its content. The
  // screenshot is a real PNG.
  const choose = (buffer: Buffer) =>
    page.locator('input[type=file]').setInputFiles({ name: 'zelda.png', mimeType: 'image/png', buffer });
  await choose(Buffer.from('no picture at all'));
  await expect(page.getByRole('alert')).toContainText('Choose a JPEG, PNG or WebP photo');
  await choose(await page.screenshot());
  await expect(button(page, 'Change photo')).toBeVisible();
  await field(page, 'First name').press('Enter');

  const panel = page.locator('[data-qa=customer-panel]');
  await expect(panel).toContainText(/Zelda Quill.*New/);
  await expect(panel.locator('img')).toHaveAttribute('src', /storage/);
});

test('a referrer and an emergency contact are kept, and a language that the client chose stays', async ({
  page,
}) => {
  await page.goto('/clients/list/edit-client/5000293');
  await expect(select(page, 'Preferred language')).toBeDisabled();
  await button(page, 'Choose').click();
  await page.getByRole('combobox', { name: 'Name, email or phone' }).fill('ines duarte');
  await page.getByRole('option', { name: /Ines Duarte/ }).click();
  await button(page, 'Add emergency contact').click();
  await field(page, 'Full name').fill('Sam Reed');
  await field(page, 'Phone number').fill('7911 123456');
  await button(page, 'Save').click();
  // The edit address contains 'list' too but doesn't end with it. Waiting for the list lets the
  // save finish before the form is reopened.
  await expect(page).toHaveURL(/list$/);

  await page.goto('/clients/list/edit-client/5000293');
  await expect(button(page, 'Remove')).toHaveAccessibleDescription(/Ines Duarte/);
  await expect(field(page, 'Full name')).toHaveValue('Sam Reed');
});
