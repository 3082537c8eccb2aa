/*
 * Looks at a request to join from both sides. First a trainee finds a business and writes to it;
 * then the business accepts or declines a request that world.control puts in place, so these tests
 * do not depend on the first. The mails in the outbox show what the other side is told, and the
 * newest one is the last entry.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, field, heading } from '#journeys/locators.ts';
import { box, section } from './formPage.ts';

const request = (page: Page) => page.getByRole('article', { name: 'Robin Vale would like to join' });

test('somebody finds a business, asks it to take them on, and sees the request among their workspaces', async ({
  openAs,
  world,
}) => {
  const page = await openAs('trainee');
  await page.goto('/user-account/workspaces');
  await page.getByRole('link', { name: 'Join a business' }).click();
  await page.getByPlaceholder('Business name or city').fill('colour');
  await button(page, /The Colour Room/).click();
  await expect(heading(page, 'Send a request to join The Colour Room')).toBeVisible();
  await page.reload();
  await expect(heading(page, 'Send a request to join The Colour Room')).toBeVisible();

  const message = field(page, 'Add a message');
  // Typed key by key, so the limit is met as it is by a person: of 101 letters the last one is
  // dropped.
  await message.pressSequentially('x'.repeat(101));
  await expect(message).toHaveValue('x'.repeat(100));
  expect(await violations(page)).toEqual([]);
  await button(page, 'Send request').click();
  await expect(page.getByText('Your request has been sent')).toBeVisible();
  await expect(page.getByRole('region', { name: 'Requests to join' })).toContainText('The Colour Room');
  expect((await world.outbox()).at(-1)?.text).toContain('/requests-to-join/');
});

test.describe('the business answers', () => {
  test('the form holds their name; after a lost answer nobody is made twice, and they join by the link', async ({
    page,
    world,
  }) => {
    await world.control('request-to-join', { firstName: 'Robin', lastName: 'Vale', message: 'I cut hair.' });
    const mail = (await world.outbox()).findLast(({ text }) => text.includes('/requests-to-join/'))!;
    // Only the path and query of the mailed link are kept, so it opens at the address the tests
    // run against.
    const { pathname, search } = new URL(/https?:\S+/.exec(mail.text)![0]);
    // Another workspace is made the current one first. The link then has to lead to the business
    // that was asked, not to the one last used.
    await page.goto('/user-account/workspaces?ws_id_d=7');
    await expect(page.getByRole('banner')).toContainText('Studio Vltava');
    await page.goto(pathname + search);
    await expect(page).toHaveURL(/\/team\/requests-to-join\//);
    await expect(page.getByRole('dialog')).toContainText('I cut hair.');
    await page.goto('/team');
    await button(request(page), 'Accept').click();
    await expect(field(page, 'First name')).toHaveValue('Robin');
    await expect(field(page, 'Email')).toHaveValue('robin.vale@mail.example');
    await section(page, 'locations');
    await box(page, 'Marylebone').check();

    // Saving makes the team member and also updates the request, and here the update fails. The
    // request stays in the list, and accepting it again succeeds without the form being saved a
    // second time.
    await world.rule({ operation: 'UpdateRequestToJoin', status: 500 });
    await button(page, 'Save').click();
    await expect(page.getByText('Failed to update request to join')).toBeVisible();
    await expect(request(page)).toBeVisible();
    await button(request(page), 'Accept').click();
    await expect(page.getByText('Request to join has been accepted and invitation is pending')).toBeVisible();
    await expect(request(page)).toBeHidden();
    // The log is searched by address, so it is narrowed to POST, the requests that make somebody.
    // Both attempts together may have left just one.
    const made = (await world.log('/v2/employees')).filter(({ method }) => method === 'POST');
    expect(made).toHaveLength(1);
    expect((await world.outbox()).at(-1)).toMatchObject({ kind: 'link', to: 'robin.vale@mail.example' });
  });

  test('a refusal takes a few words along', async ({ page, world }) => {
    await world.control('request-to-join', { firstName: 'Robin', lastName: 'Vale' });
    await page.goto('/team');
    await button(request(page), 'Decline').click();
    await field(page, 'Message to Robin').fill('We are full until June.');
    // The card and the dialog each have a Decline button, so this one is looked for in the last
    // dialog opened.
    await button(page.getByRole('dialog').last(), 'Decline').click();
    await expect(page.getByText('Request to join has been declined')).toBeVisible();
    expect((await world.outbox()).at(-1)?.text).toContain('We are full until June.');
  });
});
