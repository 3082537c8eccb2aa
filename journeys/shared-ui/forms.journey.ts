/*
 * Fills in the gallery's forms as a user would and checks messages, focus and the values handed
 * over. Most tests start from a fresh load of the same form page and choose there, through a
 * select, how sending is answered. Others cover the services dialog, a long form of text fields,
 * and older dialogs and menus. Two tests also watch behaviour that a form doesn't show: the order
 * of focus stops and the code that a page loads.
 */
import { expect, test } from '#journeys/harness.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';

test('a form tells its mistakes, sends once and keeps a refusal', async ({ page }) => {
  await page.goto('/dev/gallery/forms?bare');
  const [first, last, price] = [
    page.getByLabel('First name'),
    page.getByLabel('Last name'),
    page.getByLabel('Price'),
  ];
  const [save, sent, errors] = [
    page.getByRole('button', { name: 'Save' }),
    page.locator('output'),
    page.getByText('This field is required'),
  ];
  await save.click();
  await expect(errors).toHaveCount(2);
  // "First name" is the first field at fault, and a failed save has to bring it into view.
  await expect(first).toBeInViewport();
  await first.fill('Ann');
  // Filling the field takes its message away at once, without another save, so one of the two
  // remains.
  await expect(errors).toHaveCount(1);
  await last.fill('Lee');
  await page.getByLabel('The answer is').selectOption('slow');
  // The decimal comma is accepted and the amount is completed to two places: "12,5" is sent as
  // "12.50".
  await price.fill('12,5');
  await price.press('Enter');
  await expect(save).toHaveAttribute('aria-busy', 'true');
  // The form is still busy with the first sending, so this second Enter must not start another.
  await price.press('Enter');
  await expect(save).not.toHaveAttribute('aria-busy');
  await expect(sent).toContainText(/Sent 1:.*"price":"12.50"/);

  await page.getByLabel('The answer is').selectOption('refused');
  await last.press('Enter');
  await expect(page.getByText('That name is taken')).toBeVisible();
  await page.getByLabel('The answer is').selectOption('lost');
  await last.fill('Leigh');
  // Editing "Last name" leaves the refusal standing, whereas the message about a required field
  // went as soon as that field was filled.
  await expect(page.getByText('That name is taken')).toBeVisible();
  await last.press('Enter');
  await expect(page.getByText('Oops, something went wrong')).toBeVisible();
  await page.getByLabel('Disable the button').check();
  await last.press('Enter');
  // The number counts the sendings that went out: the slow one, the refused one and the lost one
  // make three. Enter during the slow answer and Enter with the button disabled add nothing.
  await expect(sent).toContainText('Sent 3:');
});

test('a day, an address and an emoji are picked by keyboard', async ({ page }) => {
  await page.goto('/dev/gallery/forms?bare');
  const day = page.getByLabel('First day');
  await day.press('Enter');
  await expect(page.getByRole('dialog').getByLabel(/March 19/)).toBeFocused();
  // The focus goes from March 19 to 18, where Enter is pressed, then on over 19 to 20, where Enter
  // is pressed again. The arrows after the first Enter only work while the calendar is still open.
  for (const key of ['ArrowLeft', 'Enter', 'ArrowRight', 'ArrowRight', 'Enter'])
    await page.keyboard.press(key);
  await expect(day).toHaveValue(/20/);
  await expect(day).toBeFocused();

  const address = page.getByRole('combobox', { name: 'Address' });
  await address.pressSequentially('baker');
  // The suggestions arrive after the typing, and ArrowDown needs them in place to have something
  // to move to.
  await page.getByRole('option', { name: /Baker Street/ }).waitFor();
  await address.press('ArrowDown');
  await address.press('Enter');
  await expect(address).toHaveValue('48 Baker Street, London W1U 7BS');

  await page.getByRole('button', { name: 'Choose emoji' }).press('Enter');
  await page.getByRole('dialog').getByRole('searchbox').fill('scissors');
  // Waiting until one emoji is left makes sure that Enter picks the scissors and not a result of
  // the unfiltered grid.
  await expect(page.getByRole('gridcell')).toHaveCount(1);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('button', { name: /Choose emoji/ })).toContainText('✂');
});

test('services stay chosen through a search, and a failed load applies nothing', async ({ page }) => {
  await page.goto('/dev/gallery/select-services-modal?bare');
  await page.getByRole('button', { name: 'Choose' }).click();
  for (const name of ['Cut', 'Colour']) await page.getByRole('checkbox', { name }).check();
  await page.getByRole('searchbox').fill('perm');
  // "All services" is hidden during a search, where it could be mistaken for all matches.
  await expect(page.getByRole('checkbox', { name: 'All services' })).toBeHidden();
  await page.getByRole('checkbox', { name: 'Perm' }).check();
  await page.getByRole('searchbox').clear();
  await page.getByRole('button', { name: 'Apply' }).click();
  // "Cut" and "Colour" were ticked before the search and out of view during it, yet they are
  // handed over together with "Perm".
  await expect(
    page.getByText('{"selectedServices":["Cut","Colour","Perm"],"selectedAll":false}'),
  ).toBeVisible();
  await page.getByRole('button', { name: 'Fail to load' }).click();
  await expect(page.getByText('Oops, something went wrong').first()).toBeVisible();
  // After a failed load there is no list to choose from, so applying must be impossible.
  await expect(page.getByRole('button', { name: 'Apply' })).toBeDisabled();
});

test('an amount takes two decimals and settles when it is left', async ({ page }) => {
  await page.goto('/dev/gallery/forms?bare');
  const price = page.getByLabel('Price');
  await price.pressSequentially('12.345');
  // The third decimal is dropped as it is typed, not rounded: 12.345 stays 12.34.
  await expect(price).toHaveValue('12.34');
  await price.clear();
  await price.blur();
  // An emptied amount stays empty while it is edited and becomes zero only when the focus leaves
  // it.
  await expect(price).toHaveValue('0.00');
});

test('the errors of the fields outlast a disabled button', async ({ page }) => {
  await page.goto('/dev/gallery/forms?bare');
  await page.getByRole('button', { name: 'Save' }).click();
  // Disabling and enabling the button must not reset the form: both messages from the failed save
  // have to be there afterwards.
  await page.getByLabel('Disable the button').check();
  await page.getByLabel('Disable the button').uncheck();
  await expect(page.getByText('This field is required')).toHaveCount(2);
});

test('Tab reaches every field, and a radio group once', async ({ page }) => {
  await page.goto('/dev/gallery/forms?bare');
  // The address and phone fields have to be there before the walk starts, because fields that
  // appear later could be passed over by Tab.
  await page.getByLabel('Address').waitFor();
  await page.getByLabel('Mobile').first().waitFor();
  await page.getByLabel('First name').focus();
  const stops: string[] = [];
  // The walk ends at the field named "locked". The limit of 60 stops keeps a changed order of
  // focus from looping without end.
  while (stops.at(-1) !== 'locked' && stops.length < 60) {
    await page.keyboard.press('Tab');
    stops.push(await page.evaluate(() => document.activeElement?.getAttribute('name') ?? ''));
  }
  const names = 'last price answer address email password discount chairs birthday search note tags online';
  // Extra stops and their order are ignored; only the presence of each name counts. Elements
  // without a name are recorded as empty strings.
  expect(stops).toEqual(expect.arrayContaining(names.split(' ')));
  // A radio group is one stop for Tab, whatever number of buttons it has, so its shared name may
  // occur once.
  expect(stops.filter((name) => name === 'contact')).toHaveLength(1);
});

test('a form of text fields loads nothing for phones, days, addresses or emoji', async ({ page }) => {
  const readCode = followLoadedCode(page);
  await page.goto('/dev/gallery/long-form?bare');
  await page.getByLabel('Field 60').fill('a');
  const code = await readCode();
  // Each mark is a piece of text looked for in the loaded code. Passing it as the message as well
  // tells which one was found when the check fails.
  for (const mark of ['country_calling_codes', 'setFocusedDate', 'getPlacePredictions', 'frimousse'])
    expect(code.includes(mark), mark).toBe(false);
});

test('Escape closes an older menu, then its dialog, and the focus returns', async ({ page }) => {
  await page.goto('/dev/gallery/form-twins?bare');
  const opener = page.getByRole('button', { name: 'Older dialog' });
  await opener.press('Enter');
  await page.getByRole('button', { name: 'Options' }).press('Enter');
  await expect(page.getByRole('menuitem', { name: 'Duplicate' })).toBeFocused();
  // The first Escape belongs to the menu alone: the focus goes back to "Options" and the dialog
  // stays. Only the second closes the dialog and returns the focus to its opener.
  await page.keyboard.press('Escape');
  await expect(page.getByRole('button', { name: 'Options' })).toBeFocused();
  await expect(page.getByRole('dialog', { name: 'Archive service' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(opener).toBeFocused();
});

test('two reviews give two half bars, and floating labels make way after 150 px', async ({ page }) => {
  await page.goto('/dev/gallery/form-twins?bare');
  await expect(page.locator('[role=progressbar][aria-valuenow="50"]')).toHaveCount(2);
  const label = page.locator('[data-qa=floating-menu-button]').getByText('Add', { exact: true });
  const scrollTo = (top: number) =>
    page.locator('[data-qa=reading]').evaluate(
      (view, to) =>
        new Promise((resolve) => {
          // The listener is set before scrolling so that the event can't be missed. A call with
          // the present position would raise no event and wait for ever.
          view.addEventListener('scroll', resolve, { once: true });
          view.scrollTo(0, to);
        }),
      top,
    );
  // These two positions enclose the limit: at 149 px the label is still shown, at 150 px it is
  // gone.
  await scrollTo(149);
  await expect(label).toBeVisible();
  await scrollTo(150);
  await expect(label).toBeHidden();
});
