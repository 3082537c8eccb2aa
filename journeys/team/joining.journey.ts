/*
 * Follows one new team member from the form to her own calendar. The inviter fills in the form
 * with typeAnn, takes one service away and sends the invitation, whose first attempt is made to
 * fail. The booking form then has to show which services she provides. Her mail is read from the
 * outbox before that, but its link is opened only at the end, in a second page that was opened for
 * nobody.
 */
import { passwordField } from '#journeys/accounts/signInSteps.ts';
import { openFreeDay, pickService, press, pressSlot, select } from '#journeys/appointments/booking.ts';
import { heads } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, field, qa } from '#journeys/locators.ts';
import { ANN, box, section, typeAnn } from './formPage.ts';

test('somebody new is invited once, can be booked for what they do, and joins by the link', async ({
  page,
  world,
  openAs,
}) => {
  await openFreeDay(page, world);
  await page.getByRole('link', { name: 'Team', exact: true }).click();
  await qa(page, 'add-staff-button').click();
  await typeAnn(page);
  await section(page, 'services');
  await page.getByPlaceholder('Search services').fill('cut and hot');
  await box(page, 'Cut and hot shave').uncheck();
  await button(page, 'Save').click();
  await world.rule({ method: 'POST', address: 'employee-invitation-requests', lost: true });
  await button(page, 'Send invitation').click();
  await expect(page.getByText('The invitation couldn’t be sent.')).toBeVisible();
  await button(page, 'Send invitation').dblclick();
  await expect(page.getByText('Invitation sent!')).toBeVisible();
  const row = page.getByRole('row', { name: /Ann Bell/ });
  await expect(row).toContainText(/Stylist/);
  await expect(row).toContainText(/pending/i);
  // One failed attempt and one double click still have to add up to a single mail, so whatever is
  // left after the first one must be empty. With no mail at all, others would be empty too, and
  // the test would stop further down, where the text of mail is read.
  const [mail, ...others] = (await world.outbox()).filter(({ to }) => to === ANN);
  expect(others).toEqual([]);

  await page.getByRole('link', { name: 'Calendar', exact: true }).click();
  await expect(heads(page).filter({ hasText: 'Ann' })).toBeVisible();
  await pressSlot(page, 'Tomasz', 18);
  // The first pattern wants Ann at the start of the option and, by its lookahead, no “Doesn’t”
  // after her name. The second wants exactly that remark, because this service was unticked in the
  // form.
  for (const [service, words] of [
    ['Cut and finish', /^Ann Bell(?!.*Doesn’t)/],
    ['Cut and hot shave', /Ann Bell.*Doesn’t provide this service/],
  ] as const) {
    await pickService(page, service);
    await press(page, service);
    await select(page, /Team member/).click();
    await expect(page.getByRole('option', { name: words })).toBeVisible();
    await page.keyboard.press('Escape');
    await press(page, 'Done');
    await press(page, 'Add service');
  }

  const hers = await openAs(null);
  await hers.goto(/http\S+/.exec(mail!.text)![0]);
  await button(hers, 'Continue with email').click();
  await field(hers, 'Mobile number').fill('7911 123456');
  await button(hers, 'Continue').click();
  await passwordField(hers).fill('Marigold 27 Fern');
  await button(hers, 'Accept invite').click();
  await button(hers, 'Skip for now').click();
  await hers.goto('/calendar?view=day&date=2026-03-19&location_id=5000001&calendar_selected_resources=e-all');
  await expect(heads(hers)).toHaveText([/Ann/]);
});
