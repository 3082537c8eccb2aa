import type { Locator, Page } from '@playwright/test';
import { button, qa } from '#journeys/locators.ts';
import { expect, type World } from '../harness.ts';

export const composer = (page: Page) => page.getByRole('textbox', { name: /^Message to / });
export const messages = (page: Page) => qa(page, 'message');
export const row = (page: Page, name: string): Locator =>
  qa(page, 'conversation-row').filter({ hasText: name });
/** The way in, on every page, with the number of unread conversations in its name. */
export const entry = (page: Page) => page.getByRole('link', { name: /^Quorvel Connect/ });

export async function send(page: Page, text: string) {
  await composer(page).fill(text);
  await button(page, 'Send').click();
}

/** The case of this name in the salon: which conversation, which client, and where the client's side is. */
export async function caseNamed(world: World, name: string) {
  const { cases } = (await world.control('seed')) as {
    cases: Record<string, { conversationId: string; clientId: string; clientSide: string }>;
  };
  return cases[name]!;
}

/** Opens the conversation of that case, as the salon sees it. */
export async function openCase(page: Page, world: World, name = 'an unread conversation') {
  const { conversationId } = await caseNamed(world, name);
  await page.goto(`/messages/clients/conversation/${conversationId}`);
}

/** Opens the link that the client was sent last. */
export async function openAsClient(page: Page, world: World) {
  await expect.poll(async () => (await world.outbox()).length).toBeGreaterThan(0);
  const { text } = (await world.outbox()).at(-1)!;
  await page.goto(/http\S+$/.exec(text)![0]);
  await expect(page.getByLabel('Message', { exact: true })).toBeVisible();
}

interface Sides {
  page: Page;
  openAs: (person: null) => Promise<Page>;
  world: World;
}

/** The salon writes to a client, who opens the link: the conversation is open on both sides. Returns the client's. */
export async function openBothSides({ page, openAs, world }: Sides, text: string) {
  await openCase(page, world);
  await send(page, text);
  const client = await openAs(null);
  await openAsClient(client, world);
  return client;
}

export async function writeAsClient(
  page: Page,
  text: string,
  file?: { name: string; mimeType: string; buffer: Buffer },
) {
  await page.getByLabel('Message', { exact: true }).fill(text);
  if (file) await page.getByLabel('Add files').setInputFiles(file);
  await button(page, 'Send').click();
}

const PIXEL =
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8DwHwAFBQIAX8jx0gAAAABJRU5ErkJggg==';

export const picture = (name: string) => ({
  name,
  mimeType: 'image/png',
  buffer: Buffer.from(PIXEL, 'base64'),
});
