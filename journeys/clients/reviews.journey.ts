/*
 * Tests replies to reviews: one written, edited and deleted, two owners who answer the same
 * review, and one given from the appointment and refused to a stylist. The page is checked
 * together with the requests in `world.log`, since some rules show only there, such as who may see
 * a reply. Text that was typed has to outlast a failed save, and a conflict has to be put to the
 * person who saves last.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { findCase } from '#journeys/calendar/grid.ts';
import { expect, SANDBOX, test } from '#journeys/harness.ts';
import { button, pickEntry } from '#journeys/locators.ts';

const cards = (page: Page) => page.locator('[data-qa=review-card]');
const field = (page: Page) => page.getByPlaceholder('Add a reply...');
const hiding = (page: Page) =>
  page.getByRole('checkbox', { name: 'Hide this reply from Quorvel marketplace' });

test('at the unpublished location a reply is for the client alone; it is written, edited and deleted', async ({
  page,
  world,
}) => {
  await page.goto('/calendar');
  await page.getByRole('link', { name: 'Marketing' }).click();
  await page.getByRole('link', { name: 'Reviews' }).click();
  await expect(cards(page)).toHaveCount(20);
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page).toHaveURL(/reviews-offset=20/);
  // The offset of 20 must not carry over to the new filter, or the only review of this location
  // would be skipped.
  await pickEntry(page, 'Location', 'Hackney (opens in spring)');
  await expect(cards(page)).toHaveCount(1);

  await button(page, 'Reply').click();
  // Ticked and locked: at this location the reply can't be made public.
  await expect(hiding(page)).toBeDisabled();
  await expect(hiding(page)).toBeChecked();
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await button(page, 'Save').click();
  await expect(page.getByText('You need to add text to save the reply')).toBeVisible();
  // An empty reply is stopped in the page, before any request.
  expect(await world.log('appointment-review-reply')).toEqual([]);

  await button(page, 'Reply as myself').click();
  await page.getByRole('menuitem', { name: 'Reply as Hackney' }).click();
  await field(page).fill('Thank you for trying us out.');
  await world.rule({ method: 'POST', address: 'appointment-review-reply', status: 500 });
  await button(page, 'Save').click();
  await expect(page.getByText('The reply couldn’t be saved. Please try again.')).toBeVisible();
  // After the failure the text still counts as unsaved, so Escape asks first instead of throwing
  // it away.
  await page.keyboard.press('Escape');
  await button(page.getByRole('dialog', { name: 'Unsaved changes' }), 'Keep editing').click();
  await expect(field(page)).toHaveValue('Thank you for trying us out.');
  await button(page, 'Save').click();
  await expect(field(page)).toBeHidden();
  await expect(cards(page).locator('[data-qa=display-name]')).toHaveText('Hackney');
  await expect(cards(page)).toContainText('Visible only for client');
  // Reads the body of the latest request for a reply. It is a function because it is needed twice,
  // after the first save and after the edit.
  const sent = async () => JSON.stringify((await world.log('appointment-review-reply')).at(-1)!.body);
  // Accepts the key as `visible-for` as well as `visibleFor`.
  expect(await sent()).toMatch(/"visible-?[fF]or":"customer"/);

  await world.advance('PT2H');
  await button(page, 'Edit reply').click();
  await expect(field(page)).toHaveValue('Thank you for trying us out.');
  // The field is filled next without pressing 'Edit reply' again, so the open editor has to
  // survive the reload.
  await page.reload();
  // Three lines are more than the card shows at first, which brings up 'Show more'.
  await field(page).fill('Thanks!\nWe open\nin spring.');
  await button(page, 'Save').click();
  // Cut off within the minutes: it fits 1:30 to 1:39, so the pace of the run doesn't matter.
  await expect(cards(page).locator('[data-qa=reply-date]')).toContainText('Mar 19, 1:3');
  expect(await sent()).not.toMatch(/review-?id/i);
  await cards(page).getByText('Show more').click();
  await expect(cards(page).getByText('Show less')).toBeVisible();
  expect(await violations(page, 'main')).toEqual([]);

  await button(page, 'Edit reply').click();
  await button(page, 'Delete').click();
  await page
    .getByRole('dialog', { name: 'Delete this reply?' })
    .getByRole('button', { name: 'Delete' })
    .click();
  await expect(button(page, 'Reply')).toBeVisible();
  // The one review of this location has just lost its reply, so this filter leaves nothing.
  await page.getByRole('combobox', { name: 'Reply status' }).selectOption('With a reply');
  await expect(page.getByText('No reviews found for the selected filters')).toBeVisible();
});

test('who answers a review later than a colleague sees both answers, and chooses', async ({ openAs }) => {
  // Both pages open the reply before either saves, so the second starts from a state that is out
  // of date when it is sent.
  const [ours, theirs] = [await openAs('owner'), await openAs('owner')];
  for (const page of [ours, theirs]) {
    await page.goto('/marketing/reviews');
    await button(page, 'Reply').first().click();
  }
  await field(ours).fill('Thank you, Ana!');
  await field(theirs).fill('Glad you liked it.');
  await button(ours, 'Save').click();
  // The first save has to be through before the second begins, or it would be open which of them
  // meets the conflict.
  await expect(field(ours)).toBeHidden();

  await button(theirs, 'Save').click();
  const question = theirs.getByRole('dialog', { name: 'Someone else has changed this, too' });
  await expect(question).toContainText('Thank you, Ana!');
  // Seen from the second page: 'Their change' is the colleague's text, and the one typed here is
  // given up.
  await question.getByRole('radio', { name: 'Their change' }).check();
  await question.getByRole('button', { name: 'Save' }).click();
  await expect(field(theirs)).toBeHidden();
  await theirs.reload();
  await expect(theirs.locator('[data-qa=reply-text]').getByText('Thank you, Ana!')).toBeVisible();
  await expect(theirs.getByText('Glad you liked it.')).toHaveCount(0);

  await button(ours, 'Edit reply').first().click();
  await button(ours, 'Delete').click();
  await button(ours.getByRole('dialog', { name: 'Delete this reply?' }), 'Delete').click();
  // This page isn't reloaded, so the deletion made on the other one has to reach it by itself.
  await expect(theirs.getByText('Thank you, Ana!')).toBeHidden();
});

test('a review is answered in its appointment, by keyboard, and only by who may', async ({
  page,
  world,
  openAs,
}) => {
  const { bookingIds, appointmentId } = await findCase(world, 'a review');
  await page.goto(`/calendar/drawer/appointments/${bookingIds[0]}`);
  await button(page, 'Reply').press('Enter');
  // Tries the limit of 1000 characters by typing over it: after 999 the y still fits as the last
  // one, and the z is dropped.
  await field(page).fill('x'.repeat(999));
  await page.keyboard.type('yz');
  await expect(field(page)).toHaveValue(/^x{999}y$/);
  await button(page, 'Save').press('Enter');
  await expect(cards(page)).toContainText('Visible on Quorvel marketplace');
  await expect(cards(page).locator('[data-qa=display-name]')).toHaveText('Priya Nair');

  const stylist = await openAs('stylist');
  // The drawer's address needs the client's id, which is read from the review through the first
  // session.
  const reviews = await page.request.get(`${SANDBOX}/api/appointment-reviews-search/${appointmentId}`);
  const { data } = (await reviews.json()) as {
    data: [{ relationships: { customer: { data: { id: string } } } }];
  };
  await stylist.goto(`/clients/list/drawer/clients/${data[0].relationships.customer.data.id}/reviews`);
  // The button is there for her, but pressing it brings the refusal and no field.
  await button(stylist, 'Edit reply').first().click();
  await expect(stylist.getByText(/permission/i)).toBeVisible();
  await expect(field(stylist)).toBeHidden();
  await stylist.goto('/marketing/reviews');
  await expect(stylist.getByText(/permission/i).first()).toBeVisible();
  // Goes past the page straight to the server. Even with an empty body the answer has to name the
  // right, so the refusal doesn't depend on what the page hides.
  const refused = await stylist.request.post(`${SANDBOX}/api/appointment-review-reply`, {
    headers: { 'X-Requested-With': 'journey' },
    data: {},
  });
  expect(await refused.text()).toContain('APPOINTMENT_REVIEW_REPLY');
});
