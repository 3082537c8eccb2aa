/*
 * Walks a new business through its set-up in the page, while `world` seeds the salon, makes single
 * requests fail and holds one answer back. The first test is one long path: each step starts from
 * what the step before left on the page, so the order can't change. After each failure it checks
 * that the choice or the address is still there, then sends the same step again. The second test
 * sets a late answer against a page that has already moved on.
 */
import { nextFrame } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, heading } from '#journeys/locators.ts';
import { openBusiness } from './openBusiness.ts';

test('the set-up goes on where it was left, keeps what is typed and opens one location', async ({
  page,
  world,
}) => {
  await world.seed({ salon: 'new business' });
  await page.goto('/calendar');
  await page.getByRole('link', { name: 'Continue setup' }).click();
  await expect(heading(page, 'What’s your team size?')).toBeVisible();
  await page.reload();
  await expect(heading(page, 'What’s your team size?')).toBeVisible();
  await button(page, 'Back').click();
  await expect(page.getByRole('checkbox', { name: 'Barbershop' })).toBeChecked();
  await button(page, 'Continue').click();

  const few = page.getByRole('radio', { name: '2 to 5 people' });
  await few.check();
  // The rule is never lifted, yet the next Continue has to get through, so the test counts on it
  // failing one request and no more.
  await world.rule({ address: 'onboarding-steps', status: 500 });
  await button(page, 'Continue').click();
  await expect(page.getByText('Unable to update onboarding')).toBeVisible();
  await expect(few).toBeChecked();
  await button(page, 'Continue').click();

  const search = page.getByLabel('Where’s your business located?');
  await expect(search).toBeVisible();
  await button(page, 'Continue').click();
  await expect(search).toHaveAccessibleDescription(
    /City and street address are required when adding or saving a new address/,
  );
  await search.fill('5 camden');
  await page.getByRole('option', { name: /Camden High Street/ }).click();
  await expect(page.getByText('NW1 7JE', { exact: true })).toBeVisible();
  // The location step is sent twice from here on, which could leave two locations behind. The
  // count at the end of the test shows that it didn't.
  await world.rule({ address: 'onboarding-steps', lost: true });
  await button(page, 'Continue').click();
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(search).toHaveValue('5 Camden High Street, London NW1 7JE');
  await button(page, 'Continue').click();
  await expect(heading(page, 'What software do you use today?')).toBeVisible();

  // The rest can wait.
  await page.goto('/');
  await expect(page).toHaveURL(/\/calendar/);
  await expect(page.getByRole('main').getByText('Priya Nair').first()).toBeVisible();
  await page.goto('/setup/locations');
  await expect(page.getByRole('list', { name: 'Locations' }).getByRole('listitem')).toHaveCount(1);
});

test('an answer that comes late doesn’t lead back to an earlier step', async ({ page, world }) => {
  await openBusiness(page, world);

  // After each step the page reads the flow anew. This answer is from before the last step.
  const answer = await world.hold({ method: 'GET', address: '/api/session' });
  // The listener is set up before the click, because a request that went out earlier would be
  // missed.
  const asked = page.waitForRequest(
    (request) => request.url().includes('/api/session') && request.method() === 'GET',
  );
  await button(page, 'Continue').click();
  await expect(heading(page, 'How did you hear about Quorvel?')).toBeVisible();
  // The held request has to be under way before the next step is taken. Otherwise it would be
  // asked after that step, and its answer wouldn't be out of date.
  const request = await asked;
  await button(page, 'Continue').click();
  await expect(heading(page, 'You’re all set')).toBeVisible();
  // The answer is let go, has to arrive, and gets a frame in which to be drawn. Without these
  // waits the last check could pass before the page had seen the old answer at all.
  await answer();
  await request.response();
  await nextFrame(page);
  await expect(heading(page, 'You’re all set')).toBeVisible();
});
