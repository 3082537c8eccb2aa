import { standInForPhone } from '#src/core/phone/standInForPhone.ts';
import { expect, test } from '#journeys/harness.ts';

const openOnPhone = (url: string) =>
  (window as unknown as { phone: ReturnType<typeof standInForPhone> }).phone.send('appUrlOpen', { url });

test('a link that the phone opens with the app leads to its page', async ({ page }) => {
  const plugins = { App: {}, Keyboard: {}, SplashScreen: { hide: null } };
  await page.addInitScript(standInForPhone, plugins);
  await page.goto('/dev/gallery/shell');
  await expect(page.getByText('Front desk')).toBeVisible();

  // It belongs to a bank's page that sends the person back, not to the address.
  await page.evaluate(openOnPhone, 'com.quorvel.partners://dev/gallery/shell/calendars');
  await page.evaluate(openOnPhone, 'https://partners.quorvel.com/dev/gallery/shell/form?from=mail');
  await expect(page.getByText('Opening hours').first()).toBeVisible();
  await expect(page).toHaveURL(/\/form\?from=mail$/);
  await page.goBack();
  await expect(page.getByText('Front desk')).toBeVisible();
});
