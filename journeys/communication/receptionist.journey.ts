/*
 * Follows a phone and chat receptionist from setup to daily use, mostly from two sides at once:
 * one window belongs to the business, while a simulated call or a client's window supplies the
 * other side. Calls go through the sandbox control and come back as an outcome with a transcript,
 * which is then compared with what the open pages show. The choices made in setUpTwo decide later
 * outcomes, so its steps and the first test have to change together. The voice tests replace the
 * browser's microphone before the page loads and watch whether its tracks are live or ended.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';
import { expect, test, type World } from '../harness.ts';
import { caseNamed, messages, row } from './inbox.ts';

const next = (page: Page) => qa(page, 'next-button').click();
const ADD_ON = '/add-ons/di-vezavoriz';

/** A call as the sandbox reports it. */
interface Call {
  answeredBy: string;
  /**
   * Optional, since a call may be reported without one. The paused case looks at who answered
   * instead.
   */
  outcome?: string;
  transcript: { text: string }[];
}
/**
 * Each string is one thing the caller says, in order. The cast is unchecked, so Call has to be
 * kept in step with what the sandbox returns.
 */
const call = (world: World, ...says: string[]) =>
  world.control('receptionist-call', { location: 'Shoreditch', says }) as Promise<Call>;

const voice = (page: Page, place: string) => page.getByRole('group', { name: place });

/** Sets up two receptionists, up to the choice of their number. */
async function setUpTwo(page: Page) {
  // Starts from the add-on page and waits for the heading of most steps before acting, because the
  // same next button serves them all and an early click would land on the previous step. The
  // caller gets back a page that says the receptionist is ready, but not yet that it is answering.
  await page.goto(ADD_ON);
  await page.getByRole('link', { name: 'Set up more locations' }).click();
  await expect(heading(page, 'What should DI Vezavoriz answer?')).toBeVisible();
  await next(page);
  await page.getByRole('radio', { name: /One for each location/ }).check();
  await next(page);
  await expect(heading(page, 'Choose a voice and a name')).toBeVisible();
  // The check is limited to the dialog, which leaves the page behind it out of the result.
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await voice(page, 'Shoreditch').getByLabel('Voice').selectOption('voice-ben');
  // Nobody has typed a name: picking the voice fills it in.
  await expect(field(voice(page, 'Shoreditch'), 'Name')).toHaveValue('Ben');
  await next(page);
  await expect(heading(page, 'How should DI Vezavoriz greet your clients?')).toBeVisible();
  await next(page);
  await expect(heading(page, 'How should calls reach your team?')).toBeVisible();
  await page.getByLabel('When clients want to speak to your team').selectOption('NEVER');
  await page.getByText('Apply to all locations').first().click();
  await next(page);
  // This is what makes the later call about a cancellation end as MISSED instead of being handled.
  await page.getByRole('checkbox', { name: 'Cancel appointments' }).uncheck();
  await button(page, 'Get started').click();
  await expect(heading(page, 'DI Vezavoriz is ready')).toBeVisible();
}

test('two locations get a receptionist each, and what a caller books is on the calendar', async ({
  page,
  openAs,
  world,
}) => {
  await setUpTwo(page);
  // Answering begins some time after setup has finished, so this wait gets ten seconds of its own.
  await expect(page.getByText('It’s now answering your clients.')).toBeVisible({ timeout: 10_000 });

  const calls = await openAs('owner');
  await calls.goto(`${ADD_ON}/activity`);
  // Rows count from zero, so this is the second one. Waiting for it means the list is loaded
  // before the call is made, and the new call has to be added to a page already open.
  await expect(calls.getByRole('row').nth(1)).toContainText('Marylebone');
  const { outcome, transcript } = await call(world, 'Hello, I’d like a Cut and finish');
  expect(outcome).toBe('BOOKED');
  // Nobody has loaded the page again.
  await calls.getByRole('row', { name: /Shoreditch.*Appointment booked/ }).click();
  // The last line of the transcript comes from the call's own report, so the test doesn't fix the
  // wording.
  await expect(calls.getByText(transcript.at(-1)!.text)).toBeVisible();
  await calls.getByRole('link', { name: 'View appointment' }).click();
  await expect(calls.getByRole('dialog').getByText('Cut and finish').first()).toBeVisible();

  // The receptionist may not cancel appointments, so the team has to.
  expect((await call(world, 'I want to cancel my appointment')).outcome).toBe('MISSED');
  await calls.goto('/messages/clients');
  // The missed call must also turn up as a conversation, so that the team learns whom to call
  // back.
  await expect(row(calls, 'Called Shoreditch. Please call back')).toBeVisible();

  await page.goto(ADD_ON);
  await button(page, 'Pause').click();
  await button(page.getByRole('dialog'), 'Pause').click();
  await expect(heading(page, 'DI Vezavoriz is paused')).toBeVisible();
  expect((await call(world, 'Hello')).answeredBy).toBe('team');
});

test('a client who writes to the receptionist is booked, until somebody takes over', async ({
  page,
  openAs,
  world,
}) => {
  const { conversationId, clientSide } = await caseNamed(world, 'a conversation led by the receptionist');
  const client = await openAs(null);
  // The client's window is opened by a full address and names the world in the query, so that it
  // sees the same data as the business.
  await client.goto(`${world.origin}${clientSide}?sandbox-world=${world.name}`);
  await client.getByLabel('Message', { exact: true }).fill('I’d like a Cut and finish');
  await button(client, 'Send').click();
  // Answers an offer by pressing its first button. Earlier offers stay in the conversation, so the
  // last list item with the question is taken. The actual day or time doesn't matter to the test.
  const choose = async (question: string | RegExp) => {
    const offer = client.getByRole('listitem').filter({ hasText: question }).last();
    await offer.getByRole('button').first().click();
  };
  await choose('Which day would you like to come in');
  await choose('These times are available:');
  await expect(client.getByText(/^You’re booked/)).toBeVisible();

  await page.goto(`/messages/clients/conversation/${conversationId}`);
  await expect(messages(page).last()).toContainText('You’re booked');
  await button(page, 'Take over').click();
  await client.getByLabel('Message', { exact: true }).fill('Thank you');
  await button(client, 'Send').click();
  // After the takeover the client's own words must be the last message. An answer from the
  // receptionist would take that place.
  await expect(messages(page).last()).toContainText('Thank you');
});

test('a greeting stays as it was typed, and carries the new name', async ({ page, world }) => {
  await world.seed({ salon: 'busy' });
  await page.goto(ADD_ON);
  const greeting = page.getByRole('textbox', { name: 'Greeting' });
  const preview = qa(page, 'greeting-preview');
  await button(page, 'Edit Jenny').click();
  // The text holds two placeholders. In the preview -clientFirstName- turns into the sample name
  // Jane and -agentName- into whatever the Name field holds, here Maeve, while the asterisks stay
  // as typed.
  await greeting.fill('Hello *-clientFirstName-*,\n\nI am  -agentName-');
  await field(page, 'Name').fill('Maeve');
  await expect(preview).toHaveText('Hello *Jane*,\n\nI am  Maeve', { useInnerText: true });
  await button(page, 'Save').click();
  await button(page, 'Edit Maeve').click();
  // The same text is expected again after saving and reopening, so the preview can't come merely
  // from what was still in the form.
  await expect(preview).toHaveText('Hello *Jane*,\n\nI am  Maeve', { useInnerText: true });
  await expect(greeting).toContainText('Maeve');
});

test.describe('talking to it', () => {
  // Only a fresh window can go offline.
  test.use({ isFirstVisit: true });

  test('begins with its greeting, and ends with the microphone off', async ({ page, world }) => {
    await world.seed({ salon: 'busy' });
    // An init script runs before the page's own scripts, so the replacement is there by the time
    // the microphone is asked for.
    await page.addInitScript(() => {
      const opened: MediaStream[] = [];
      // The window gets the array itself, not a copy, so streams pushed later are seen through it
      // too.
      Object.assign(window, { opened });
      // Each request builds a new audio context and stream. The stream is silent until speak is
      // called, which lets the test decide when the caller talks.
      navigator.mediaDevices.getUserMedia = async () => {
        const context = new AudioContext();
        const target = context.createMediaStreamDestination();
        const voice = context.createOscillator();
        voice.connect(target);
        // Each new stream replaces speak with its own. An oscillator can be started just once, so
        // speak works one time per stream, with a tone of 0.7 seconds.
        Object.assign(window, {
          speak() {
            voice.start();
            voice.stop(context.currentTime + 0.7);
          },
        });
        opened.push(target.stream);
        return target.stream;
      };
    });
    // Returns the state of every track handed out so far, oldest first. The states are read inside
    // the page, because a stream can't be passed out of evaluate, while plain strings can.
    const tracks = () =>
      page.evaluate(() =>
        (window as unknown as { opened: MediaStream[] }).opened.flatMap((stream) =>
          stream.getTracks().map(({ readyState }) => readyState),
        ),
      );
    await page.goto(ADD_ON);
    await button(page, 'Talk to Jenny').click();
    const dialog = page.getByRole('dialog');
    await button(dialog, 'Talk to Jenny').click();
    await expect(dialog.getByRole('log')).toContainText('I’m Jenny');
    expect(await tracks()).toEqual(['live']);
    await expect(dialog.getByText('Listening. Say something.')).toBeVisible();
    await page.evaluate(() => (window as unknown as { speak: () => void }).speak());
    await expect(dialog.getByRole('log')).toContainText(/costs £/);
    await button(dialog, 'Hang up').click();
    // Hanging up has to stop the track itself. A track left live would keep the browser's
    // microphone in use after the call.
    expect(await tracks()).toEqual(['ended']);
    await button(dialog, 'Talk to Jenny').click();
    await expect(button(dialog, 'Hang up')).toBeVisible();
    await page.context().setOffline(true);
    await expect(button(dialog, 'Hang up')).toHaveCount(0);
    // The second call opened a second stream, and losing the connection must end it just as
    // hanging up did. The first entry stays in the list.
    expect(await tracks()).toEqual(['ended', 'ended']);
    await page.context().setOffline(false);
    await button(dialog, 'Try again').click();
    await expect(button(dialog, 'Hang up')).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(dialog).toHaveCount(0);
    // Three calls have ended in three ways: by the button, by going offline and by closing the
    // dialog. None may leave a live track.
    expect(await tracks()).toEqual(['ended', 'ended', 'ended']);

    const [joined] = await world.log('/services/voice-agent');
    expect(joined!.body).toMatchObject({ dynamic_variables: { conversation_id: '', call_session_id: /./ } });
    // The whole log is turned into one string, so the name is found at whatever depth it appears
    // in a request.
    expect(JSON.stringify(await world.log())).not.toContain('session_token');
  });

  test('says so when it may not hear', async ({ page, world }) => {
    await world.seed({ salon: 'busy' });
    await page.addInitScript(() => {
      // NotAllowedError is what browsers reject with when the user or a policy denies the
      // microphone.
      navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', 'NotAllowedError'));
    });
    await page.goto(ADD_ON);
    await button(page, 'Talk to Jenny').click();
    await button(page.getByRole('dialog'), 'Talk to Jenny').click();
    await expect(page.getByText(/We can’t hear you/)).toBeVisible();
  });
});

test.describe('without the receptionist', () => {
  test.use({ flags: { NOLVARA_AI_RECEPTIONIST: false } });

  test('its addresses lead home', async ({ page }) => {
    await page.goto('/concierge/setup');
    // Matches an address ending in a bare slash, or in /calendar with anything after it, since
    // either may serve as home.
    await expect(page).toHaveURL(/\/(calendar.*)?$/);
  });
});

test('the settings teach it, and refuse to send callers round in circles', async ({ page, world }) => {
  await world.seed({ salon: 'busy' });
  await page.goto('/setup/di-vezavoriz/knowledge-base');
  await button(page, 'Do you have parking available?').click();
  await field(page, 'Answer').fill('Behind the house.');
  await button(page, 'Save').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByText('Behind the house.')).toBeVisible();
  // The name and type say PDF but the content is plain text, so the refusal has to come from
  // reading the file.
  await page
    .locator('input[type=file]')
    .setInputFiles({ name: 'prices.pdf', mimeType: 'application/pdf', buffer: Buffer.from('only words') });
  await expect(page.getByText('This file can’t be read.')).toBeVisible();

  await page.goto('/setup/di-vezavoriz/calls');
  await button(page, /^Edit call transfers/).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Choose which number your clients use').selectOption('EXISTING_NUMBER');
  await dialog.getByLabel('Your existing business number').fill('020 7946 0123');
  // The same number as above in another notation. Dropping the (0) after +44, or turning the
  // leading 0 into +44, gives +44 20 7946 0123 both times, so comparing the typed text would miss
  // the circle.
  await dialog.getByLabel('Number to transfer calls to').fill('+44 (0)20 7946 0123');
  await button(dialog, 'Save').click();
  await expect(dialog.getByText(/can’t be the same as your existing number$/)).toBeVisible();
  // A different last digit is enough to be accepted, and the number is then shown in its
  // international form.
  await dialog.getByLabel('Number to transfer calls to').fill('020 7946 0124');
  await button(dialog, 'Save').click();
  await expect(page.getByText('+44 20 7946 0124')).toBeVisible();
});

test('once nothing is left, the warning leads to the top-up and back', async ({ page, world }) => {
  // The warning is about minutes, so it must appear although 400 messages remain.
  await world.control('world', { receptionistBalance: { minutes: 0, messages: 400 } });
  await world.control('message-balance', { texts: 0 });
  await page.goto('/clients/list');
  const warning = qa(page, 'ai-receptionist-balance-warning-modal');
  await expect(warning).toContainText('DI Vezavoriz has no minutes left');
  await qa(page, 'ai-receptionist-balance-warning-modal-top-up').click();
  await expect(page.getByText('Top up to keep DI Vezavoriz answering')).toBeVisible();
  await button(page, 'Close').click();
  await expect(page).toHaveURL(/\/clients\/list/);
  // Back on the list, the warning must not open again, or closing the top-up would lead straight
  // back to it.
  await expect(warning).toHaveCount(0);
});
