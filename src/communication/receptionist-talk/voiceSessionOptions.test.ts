/*
 * Checks how the answer to a token request becomes session options: absent parts leave no key
 * behind, and variable names change to snake case.
 */
import { expect, test } from 'vitest';
import { type TokenResponse, toVoiceSessionOptions } from './voiceSessionOptions.ts';

test('the voice service is told only what was answered', () => {
  expect(toVoiceSessionOptions(undefined)).toEqual({});
  expect(
    toVoiceSessionOptions({ conversationConfigOverride: { agent: { firstMessage: 'Hello', language: '' } } }),
  ).toEqual({ overrides: { agent: { firstMessage: 'Hello' } } });
  // The false value has to survive, since entries are dropped by name and not by value. The type
  // name is such an entry.
  const dynamicVariables = {
    __typename: 'Variables',
    callSessionId: '7',
    isEscalationEnabled: false,
  } as unknown as TokenResponse['dynamicVariables'];
  expect(toVoiceSessionOptions({ dynamicVariables })).toEqual({
    dynamicVariables: { conversation_id: '', call_session_id: '7', is_escalation_enabled: false },
  });
});
