import { expect } from '#journeys/harness.ts';
import { button, field } from '#journeys/locators.ts';
import type { SharedEditors } from '#journeys/whole/twoWindows.ts';

export default {
  editors: [
    {
      name: 'deal',
      writes: ['PUT /api/deals/:id'],
      async open(page) {
        await page.goto('/marketing/deals');
        await button(page, /^Actions for Student/).click();
        await page.getByRole('menuitem', { name: 'Edit' }).click();
        await expect(field(page, 'Name')).toHaveValue(/./);
      },
      changes: [
        {
          make: (page) => field(page, 'Name').fill('Students and pupils'),
          stands: (page) => expect(page.getByText('Students and pupils', { exact: true })).toBeVisible(),
        },
        {
          async make(page) {
            await button(page, 'Continue').click();
            await field(page, 'Discount').fill('35');
          },
          stands: (page) => expect(page.getByText('35% off')).toBeVisible(),
        },
      ],
      clash: (page) => field(page, 'Name').fill('Young people'),
      async save(page) {
        const last = button(page, 'Save');
        while (!(await last.isVisible())) await button(page, 'Continue').click();
        await last.click();
      },
      isSaved: (page) => expect(page.getByText('Deal saved')).toBeVisible(),
      look: (page) => page.goto('/marketing/deals'),
    },
  ],
  others: {},
} satisfies SharedEditors;
