/*
 * Rewrites the trainee's role so that it has all the listed permissions but one, then opens the
 * same address as the owner and as the trainee. The owner's page must have the buttons that depend
 * on the missing right, and the trainee's page must have exactly the rest, in the same order. So a
 * right that hides too much fails just like one that hides too little.
 */
import type { Page } from '@playwright/test';
import { mutateAsOwner } from '#journeys/asOwner.ts';
import { expect, test } from '#journeys/harness.ts';
import { PERMISSION_IDS, type PermissionId } from '#src/accounts/wire.ts';

/** Pages, and what only somebody with that right finds there. */
const PAGES: [address: string, right: PermissionId, buttons: string[]][] = [
  ['/catalogue/products', 'PRODUCT_IMPORT', ['Import']],
  ['/marketing/deals', 'DEALS_MANAGEMENT', ['New deal', 'Actions for Student']],
  ['/clients/list', 'CAN_SEE_CUSTOMER_CONTACT_DETAILS', ['Review and merge', 'Close']],
  ['/sales/orders', 'CAN_CHECKOUT_SALES', ['Create new sale']],
  ['/sales/list', 'CAN_EXPORT_REPORTS', ['Export']],
  // This report is shared by the owner, who is compared with.
  ['/analytics/reports/sales_summary', 'CAN_EXPORT_REPORTS', ['Export', 'Share', 'Shared with everyone']],
  ['/team/timesheets', 'MANAGE_TIMESHEETS_SETTINGS', ['Options']],
];

const namesOfButtons = (page: Page) =>
  page
    .getByRole('main')
    .getByRole('button')
    .evaluateAll((all) => all.map((one) => one.ariaLabel ?? one.textContent));

for (const [address, right, buttons] of PAGES)
  test(`without ${right}, ${address} has no button “${buttons[0]}”, and all the others`, async ({
    page,
    openAs,
    world,
  }) => {
    const { Partners_providerRoles: roles } = await mutateAsOwner(
      world,
      '{ Partners_providerRoles { id name } }',
    );
    // All permissions are sent, not just the refused one, so what the trainee was granted before
    // doesn't matter.
    const permissions = Object.values(PERMISSION_IDS)
      .flat()
      .map((permission) => ({ permission, granted: permission !== right }));
    await mutateAsOwner(
      world,
      `mutation ($input: Partners_UpdateProviderRolePermissionsInput!) {
        Partners_updateProviderRolePermissions(input: $input) { id }
      }`,
      { input: { roleId: roles.find(({ name }: { name: string }) => name === 'Trainee').id, permissions } },
    );
    const hers = await openAs('trainee');
    await Promise.all([page.goto(address), hers.goto(address)]);

    // Reading the names doesn't wait for buttons to appear, so both lists are read anew until they
    // agree. The check for an empty rest keeps two half-loaded pages from passing.
    await expect(async () => {
      const all = await namesOfButtons(page);
      expect(all).toEqual(expect.arrayContaining(buttons));
      const others = all.filter((name) => !buttons.includes(name));
      expect(others).not.toEqual([]);
      expect(await namesOfButtons(hers)).toEqual(others);
    }).toPass({ timeout: 60_000 });
  });
