/*
 * Adds the new client questionnaire to an appointment, answers and signs it, and waits until the
 * drawer shows it as completed. The appointment has to be open already and stays open for the
 * caller's next step.
 */
import type { Page } from '@playwright/test';
import { chooseOption, dialog } from '#journeys/appointments/acting.ts';
import { drawer, press } from '#journeys/appointments/booking.ts';
import { expect } from './gettingAround.ts';

/** In an open appointment, at the desk: the client answers what has to be answered, and signs. */
export async function fillQuestionnaire(page: Page, client: string) {
  await chooseOption(page, 'Add a form');
  await page.getByRole('radio', { name: /New client questionnaire/ }).check();
  await press(page, 'Fill out');
  await page.getByText('No', { exact: true }).click();
  await page.getByRole('radio', { name: 'Dry' }).check();
  await page.getByRole('checkbox', { name: /true and complete/ }).check();
  await press(page, 'Add signature');
  await page.getByLabel('Full name').fill(client);
  await press(page, 'Sign');
  // The signature has to be taken before the form behind it can be completed.
  await expect(dialog(page, 'Add signature')).toBeHidden();
  await press(page, 'Complete');
  // Completing asks for a second confirmation here.
  await press(page, 'Complete anyway');
  await expect(drawer(page)).toContainText(/New client questionnaire\s*Completed/);
}
