import type { Page } from '@playwright/test';
import { standInForPhone } from '#src/core/phone/standInForPhone.ts';
import { violations } from '#journeys/accessibility.ts';
import { add, continueToPayment, lineUpCash, openNewSale, payNow } from '#journeys/checkout/counter.ts';
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

type Phone = { phone: ReturnType<typeof standInForPhone> };

const reviewsAskedFor = (page: Page) =>
  page.evaluate(
    () =>
      (window as unknown as Phone).phone.calls.filter(([method]) => method === 'InAppReview.requestReview')
        .length,
  );

test('who has sold something in the phone app is asked for a rating, once the sale is closed', async ({
  page,
  world,
}) => {
  test.slow();
  await page.addInitScript(standInForPhone, {
    App: {},
    Keyboard: {},
    SplashScreen: { hide: null },
    PushNotifications: { checkPermissions: { receive: 'denied' } },
    InAppReview: { requestReview: null },
  });
  await openNewSale(page, world);
  // The request about the prompt has to arrive exactly once before the sale begins.
  await expect.poll(() => world.log('UserRatingPrompt')).toHaveLength(1);
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  await lineUpCash(page, '50');
  await payNow(page);
  // Ten seconds pass on the page's clock while the sale is still open, so a question that came too
  // early would show here.
  await page.clock.runFor(10_000);
  const question = page.getByRole('dialog', { name: 'How do you like the app?' });
  await expect(question).toBeHidden();

  await page.keyboard.press('Escape');
  await expect(question).toBeVisible();
  await question.getByRole('radio', { name: /^5/ }).check();
  await question.getByRole('textbox').fill('Quick at the till.');
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  // Zero before sending and one afterwards ties the phone's own review request to the sent answer.
  expect(await reviewsAskedFor(page)).toBe(0);
  await button(question, 'Send').click();
  await expect(question).toBeHidden();
  await expect.poll(() => reviewsAskedFor(page)).toBe(1);
});
