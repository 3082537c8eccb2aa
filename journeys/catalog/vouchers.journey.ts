/*
 * Tests the pages for voucher templates and, with the flag off, the gift card settings that take
 * their place. The flag is switched on for all tests here, and one group replaces it with an empty
 * set. The tests start from two seeded vouchers or from an empty salon, change them as a person
 * would, and reload where the stored state matters. Requests that are to fail or wait are set up
 * on world before the step that sends them.
 */
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { missedByTab } from '#journeys/keys.ts';
import { choose, dragByKeys, edit, field, MENU, press, preview, row, save, select } from './menuPage.ts';
import { expectNoSideScroll, expectTitles } from './prepaidPages.ts';

const LIST = '/catalogue/vouchers';
/**
 * In the order of the list. The tests rely on it: they take the second by its index and compare
 * reordered lists with the reverse.
 */
const SEEDED = ['Fifty pounds', 'A morning of skin care'];

test.use({ flags: { KRENDAL_VOUCHERS_ENABLED: true } });

test('the wizard previews every key, guards its steps and makes one voucher', async ({ page, world }) => {
  // The address is that of the second step. With nothing filled in yet, it must lead back to the
  // first.
  await page.goto(`${LIST}/new/new/customize-voucher`);
  await expect(page).toHaveURL(/create-voucher$/);
  // Within this test the name stands for the preview box and hides the imported function.
  const preview = page.locator('[data-qa="voucher-template-preview"]');
  await expect(preview).toContainText(/£0\.00.*XXXXXX.*Redeem on all services/);

  await field(page, 'Voucher name').fill('Treat');
  // Pressed one key at a time to see the preview follow each: 5 gives £5.00, and the 0 after it
  // £50.00. The second key goes to whatever has the focus, which is still this field.
  await field(page, 'Value').press('5');
  await expect(preview).toContainText('£5.00');
  await page.keyboard.press('0');
  await expect(preview).toContainText('£50.00');
  // 60 is more than the value of 50, so Continue has to keep the wizard on this step.
  await field(page, 'Retail price').fill('60');
  await press(page, 'Continue');
  await expect(page.getByText('The retail price is higher than the voucher value')).toBeVisible();
  // 40 for a value of 50 saves 10 of 50, which the list later shows as 20% off.
  await field(page, 'Retail price').fill('40');
  await select(page, 'Valid for').selectOption('1 year');
  await expect(preview).toContainText('Valid for 1 year');
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  // Enter in a field takes the place of Continue; the next line already needs the second step.
  await field(page, 'Retail price').press('Enter');

  await field(page, 'Text above the voucher').pressSequentially('Enjoy');
  await expect(preview).toContainText('Enjoy');
  await page.getByRole('radio', { name: 'Green' }).check();
  await expect(page.locator('[data-qa="voucher-preview-color-green"]')).toBeVisible();
  // Going back and forth must not lose what was typed on the first step.
  await press(page, 'Back');
  await expect(field(page, 'Voucher name')).toHaveValue('Treat');
  await press(page, 'Continue');

  // The first save ends in an error on the page. Saving again must not leave two vouchers, so the
  // list is expected to hold "Treat" once.
  await world.rule({ method: 'POST', address: '/voucher-templates', lost: true });
  await press(page, 'Save');
  await expect(page.getByRole('alert')).toContainText('something went wrong');
  await save(page);
  await expectTitles(page, [...SEEDED, 'Treat']);
  await expect(row(page, 'Treat')).toContainText('20% off');
});

test('a voucher is edited after a warning, duplicated, reordered and deleted', async ({ page, world }) => {
  await page.goto(LIST);
  await choose(page, 'Actions for A morning of skin care', 'Edit');
  await expect(page.locator('[data-qa="redeem-text"]')).toHaveText('Redeem on 3 services');
  await field(page, 'Retail price').fill('90');
  await press(page, 'Continue');
  await press(page, 'Save');
  await expect(page.getByText('Vouchers that have been sold will not be changed')).toBeVisible();
  // Confirms the warning; without this the change isn't saved and the dialog stays.
  await press(page, 'Edit');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(row(page, SEEDED[1]!)).toContainText('£90');
  expect(await violations(page, 'main')).toEqual([]);
  expect(await missedByTab(page.getByRole('main'))).toEqual([]);

  // The answer is held back so that the new order can be seen before the server has replied. Once
  // released, the failure must bring the old order back.
  const release = await world.hold({ method: 'PATCH', address: 'batch-sorting', status: 500 });
  await dragByKeys(page, 'Fifty pounds', 'ArrowDown');
  // toReversed makes a new array, so SEEDED keeps its order for the checks that follow.
  await expectTitles(page, SEEDED.toReversed());
  await release();
  await expect(page.getByText('Vouchers couldn’t be reordered. Please try again later.')).toBeVisible();
  await expectTitles(page, SEEDED);
  // Starts listening before the drag, or a quick answer could be missed. It's awaited before the
  // reload, which might otherwise cut the request short.
  const saved = page.waitForResponse((answer) => answer.request().method() === 'PATCH');
  await dragByKeys(page, 'Fifty pounds', 'ArrowDown');
  await saved;
  await page.reload();
  await expectTitles(page, SEEDED.toReversed());

  await choose(page, 'Actions for A morning of skin care', 'Duplicate');
  await expect(page.getByText('Voucher template has been duplicated.')).toBeVisible();
  await expect(row(page, 'Copy of A morning of skin care')).toContainText('Redeem on 3 services');
  await choose(page, 'Actions for Fifty pounds', 'Delete');
  await press(page, 'Delete');
  // With "Fifty pounds" deleted, the copy comes right after its original.
  await expectTitles(page, [SEEDED[1]!, `Copy of ${SEEDED[1]}`]);
});

test('a service that takes no vouchers can be chosen for none', async ({ page }) => {
  await page.goto(MENU);
  await edit(page, 'Cut and finish', 'Settings');
  // Space turns the switch off, and the service must then be missing where a voucher's services
  // are chosen.
  await page.getByRole('switch', { name: 'Can be paid for with vouchers' }).press('Space');
  await save(page);
  await page.goto(`${LIST}/new/new/create-voucher`);
  await preview(page, 'Included services').click();
  // Waits for a service that is in the list first. Before the list has loaded, the count of 0
  // below would hold for the wrong reason.
  await expect(page.getByRole('checkbox', { name: 'Restyle' })).toBeVisible();
  await expect(page.getByRole('checkbox', { name: 'Cut and finish' })).toHaveCount(0);
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 360, height: 740 } });

  test('the list has its states, and the preview is a dialog', async ({ page, world }) => {
    // Holding the answer keeps the loading state on the screen long enough to be checked; letting
    // it go as a failure then brings up Retry.
    const release = await world.hold({ method: 'GET', address: '/voucher-templates', status: 500 });
    await page.goto(LIST);
    await expect(page.locator('[data-qa="voucher-list-skeleton-0"]')).toBeVisible();
    await release();
    await press(page, 'Retry');
    await expectTitles(page, SEEDED);
    await expectNoSideScroll(page);
    await page.getByRole('searchbox').fill('skin');
    await expectTitles(page, [SEEDED[1]!]);
    // A search shows only part of the list, and reordering isn't offered there.
    await expect(page.getByRole('button', { name: /^Reorder/ })).toHaveCount(0);
    await page.getByRole('searchbox').fill('nothing like it');
    await expect(page.getByText('No results found')).toBeVisible();

    await world.seed({ salon: 'empty' });
    // Opened again because the page still shows the salon from before the seeding.
    await page.goto(LIST);
    await expect(page.getByText('No vouchers yet')).toBeVisible();
    await press(page, 'Add');
    await field(page, 'Value').fill('25');
    await press(page, 'Preview');
    await expect(page.getByRole('dialog', { name: 'Voucher preview' })).toContainText('£25.00');
  });
});

test.describe('with gift cards in their place', () => {
  // Replaces the flags set for the whole file, so vouchers are off in this group.
  test.use({ flags: {} });
  const SETTINGS = '/setup/sales/gift-cards';

  test('there is no vouchers page', async ({ page }) => {
    await page.goto(LIST);
    await expect(page).toHaveURL(/catalogue\/services$/);
    await expect(page.getByRole('link', { name: 'Vouchers' })).toHaveCount(0);
  });

  test('settings that could not be read offer no form; saved ones are kept once', async ({ page, world }) => {
    // Settings that couldn't be read must not be open to saving, so there is no Save button until
    // a retry has succeeded.
    await world.rule({ method: 'GET', address: '/gift-card-config', status: 500 });
    await page.goto(SETTINGS);
    await expect(page.getByText('Could not load gift cards settings. Please try again later.')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Save' })).toHaveCount(0);
    await press(page, /Retry|Try again/);

    // The remaining values move up, and the added one becomes Value 3. What is now Value 1 holds
    // 50, so another 50 is a duplicate and 150 isn't.
    await press(page, 'Remove Value 1');
    await press(page, 'Add value');
    await field(page, 'Value 3').fill('50');
    await press(page, 'Save');
    await expect(page.getByText('This value already exists')).toBeVisible();
    await field(page, 'Value 3').fill('150');
    await select(page, 'Valid for').selectOption('No expiry date');
    expect(await violations(page, 'main')).toEqual([]);
    await world.rule({ method: 'POST', address: 'gift-card-config-create', lost: true });
    await press(page, 'Save');
    await expect(
      page.getByText('Could not update gift cards settings. Please try again later.'),
    ).toBeVisible();
    // Set up before the press so that the answer to the second save can't slip by.
    const answer = page.waitForResponse(
      (response) => response.request().method() === 'POST' && response.url().includes('gift-card'),
    );
    await press(page, 'Save');
    // The first attempt ended in an error. The id shows which settings the repeated save answered
    // with, as they must be kept once.
    expect((await (await answer).json()).data.id).toBe('5000002');
    await expect(page.getByText('Gift cards settings updated.')).toBeVisible();

    await page.reload();
    await expect(field(page, 'Value 1')).toHaveValue('50.00');
    await expect(field(page, 'Value 3')).toHaveValue('150.00');
    // The option labelled "No expiry date" has the value never.
    await expect(select(page, 'Valid for')).toHaveValue('never');
  });

  test('without card payments they are sold in store only', async ({ page, world }) => {
    await world.control('card-payments', { state: 'ToSetUp' });
    await page.goto(SETTINGS);
    await expect(page.getByText('Set up card payments to sell gift cards online.')).toBeVisible();
    await expect(page.getByRole('radio', { name: 'Online only' })).toBeDisabled();
    await page.getByRole('link', { name: 'Set up' }).click();
    await expect(page.getByText('Card payments aren’t set up yet')).toBeVisible();
  });

  test('a business without settings starts with them off', async ({ page, world }) => {
    await world.seed({ salon: 'empty' });
    // Without settings the request is answered with 404, which is a normal start here. It's
    // announced before the page is opened, since loading the page causes it.
    world.expectFailure('404 GET /services/gift-cards/gift-card-config');
    await page.goto(SETTINGS);
    const isSold = page.getByRole('switch', { name: 'Sell gift cards' });
    await expect(isSold).not.toBeChecked();
    await isSold.press('Space');
    await press(page, 'Save');
    await expect(page.getByText('Gift cards settings updated.')).toBeVisible();
    // The switch must come back on from the server, not from what the page remembers.
    await page.reload();
    await expect(isSold).toBeChecked();
  });
});

// Making a voucher template is enough for the link to the sold ones to appear; as none has been
// sold, their list is empty.
test('with its first voucher a salon gets the list of sold ones, which has nothing yet', async ({
  page,
  world,
}) => {
  await world.seed({ salon: 'empty' });
  await page.goto(`${LIST}/new/new/create-voucher`);
  await field(page, 'Voucher name').fill('Treat');
  await field(page, 'Value').fill('50');
  await field(page, 'Retail price').fill('40');
  await press(page, 'Continue');
  await save(page);
  await page.getByRole('link', { name: 'Sales', exact: true }).first().click();
  await press(page, 'Go to sales');
  await page.getByRole('link', { name: 'Vouchers sold' }).click();
  await expect(page.getByText('No vouchers sold yet')).toBeVisible();
});
