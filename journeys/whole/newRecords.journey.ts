/*
 * Checks that forms for new records refuse to be saved while something required is missing, and
 * that the focus then moves to a field in question. One test is made for each address in the list;
 * the last test covers a required choice that sits in a section of its own.
 */
import { expect, test } from '#journeys/harness.ts';
import { expectFocusAtError, topView } from './formChanges.ts';

/** The forms for new records, by their addresses. Those for existing ones are in each area's twoWindows.ts. */
const FORMS = [
  '/catalogue/memberships/new',
  '/catalogue/products/new',
  '/catalogue/services/category/add/new/modal',
  '/catalogue/services/package/add/new',
  '/catalogue/services/service/add/new',
  '/catalogue/suppliers/new',
  '/clients/list/add-client',
  '/clients/segments/create',
  '/marketing/deals/configuration/new/details',
  '/setup/clients/client-sources/add',
  '/setup/location/new',
  '/setup/sales/service-charges/add',
  '/setup/sales/taxes/add-tax-group',
  '/setup/sales/taxes/add-tax-rate',
  '/setup/scheduling/appointment-statuses/add',
  '/setup/scheduling/blocked-time-types/add',
  '/setup/scheduling/cancellation-reasons/add',
  '/setup/team/time-off-types/add',
  '/team/add',
];

for (const address of FORMS)
  test(`${address} can't be saved empty, and leads to the first field`, async ({ page }) => {
    await page.goto(address);
    // Looks only in the topmost view, as some forms open in a dialog over a page. The anchored
    // pattern leaves out longer names such as "Save and add".
    const save = topView(page).getByRole('button', { name: /^(Save|Continue|Next)$/ });
    await save.click();
    await expectFocusAtError(page);
  });

test('a team member without a location: the section opens, with the focus in it', async ({ page }) => {
  await page.goto('/team/add');
  await page.getByLabel('First name').fill('Robin');
  // With name and email given, the missing location is what stops the saving.
  await page.getByLabel('Email', { exact: true }).fill('robin@fern.example');
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await expect(page.getByRole('group', { name: 'Locations' }).getByRole('checkbox').first()).toBeFocused();
});
