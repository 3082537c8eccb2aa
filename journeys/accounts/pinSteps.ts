import type { Page } from '@playwright/test';
import { mutateAsOwner } from '#journeys/asOwner.ts';
import { expect, type World } from '#journeys/harness.ts';

export const keypad = (page: Page) => page.getByRole('dialog', { name: 'Lock screen' });
export const filledDots = (page: Page) => page.locator('[data-qa=keypad-dot][data-selected=true]');

/** Switches PINs on for everybody, as the owner's wizard would. */
export async function switchPinsOn(world: World, changes: object = {}, business = '5') {
  const input = { enabled: true, selector: { allEmployeesSelected: true }, ...changes };
  await mutateAsOwner(
    world,
    `mutation ($input: Auth_PinSwitchingWorkspaceConfigurationUpdateInput!) {
      Auth_pinSwitchingWorkspaceConfigurationUpdate(input: $input) { pinSwitchingWorkspaceConfiguration { enabled } } }`,
    { input },
    business,
  );
}

export const listPins = (world: World) =>
  world.control('pins') as Promise<{ name: string; business: string; pin: string }[]>;

export const pinOf = async (world: World, firstName: string) =>
  (await listPins(world)).find(({ name }) => name.startsWith(firstName))!.pin;

/** Opens an address, and waits until the page is ready to lock. */
export async function openShared(page: Page, address: string) {
  const heartbeat = page.waitForResponse(/\/heartbeat/);
  await page.goto(address);
  await heartbeat;
}

export async function lock(page: Page) {
  const locked = page.waitForResponse(/\/lock(\?|$)/);
  await expect(async () => {
    // A view that has just opened may take the focus back into a field, where the keys mean nothing.
    await page.evaluate(() => (document.activeElement as HTMLElement | null)?.blur());
    await page.keyboard.press('Shift+Control+L');
    await expect(keypad(page)).toBeVisible({ timeout: 1000 });
  }).toPass();
  await locked;
}

export async function unlock(page: Page, pin: string) {
  await expect(keypad(page)).toBeVisible();
  await page.keyboard.type(pin);
  await expect(keypad(page)).toBeHidden();
}
