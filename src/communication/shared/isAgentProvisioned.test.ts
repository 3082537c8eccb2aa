/*
 * Runs each receptionist through `isAgentProvisioned` twice, with chat enabled and without, and
 * compares both results with the row's two booleans.
 */
import { expect, test } from 'vitest';
import { isAgentProvisioned, type ProvisionedAgent } from './isAgentProvisioned.ts';

const voice = { externalAgentId: 'voice-1' };
const chat = { isChatProvisioned: true };

// Without chat only `externalAgentId` counts. That is why the receptionist for messages turns from
// true to false, and the one without channels from false to true.
test.each<[string, ProvisionedAgent, withChat: boolean, withoutChat: boolean]>([
  ['without channels', { ...voice, ...chat }, false, true],
  ['for calls', { enabledChannels: 'VOICE', ...voice }, true, true],
  ['for calls, without a voice', { enabledChannels: 'VOICE', ...chat }, false, false],
  ['for messages', { enabledChannels: 'CHAT', ...chat }, true, false],
  ['for both, without a voice', { enabledChannels: 'VOICE_AND_CHAT', ...chat }, false, false],
  ['for both, without messages', { enabledChannels: 'VOICE_AND_CHAT', ...voice }, false, true],
  ['for both', { enabledChannels: 'VOICE_AND_CHAT', ...voice, ...chat }, true, true],
])('a receptionist %s', (_, agent, withChat, withoutChat) => {
  expect(isAgentProvisioned(agent, true)).toBe(withChat);
  expect(isAgentProvisioned(agent, false)).toBe(withoutChat);
});
