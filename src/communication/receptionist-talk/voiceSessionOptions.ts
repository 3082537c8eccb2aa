/*
 * Turns the answer to a token request into the options that open a voice session. Parts that are
 * missing from the answer are left out altogether instead of being sent as undefined.
 */
import type { VoiceStart } from '#src/communication/wire.ts';
import type { receptionistShared_generateConversationTokenMutation } from '#src/core/graphql/types.ts';

type Token = receptionistShared_generateConversationTokenMutation['generateConversationToken'];
export type TokenResponse = Partial<Pick<Token, 'conversationConfigOverride' | 'dynamicVariables'>>;

/**
 * The variables keep a camel-case key here; it becomes dynamic_variables when the start message is
 * put together.
 */
export type VoiceSessionOptions = Omit<VoiceStart, 'type' | 'dynamic_variables'> & {
  dynamicVariables?: Record<string, unknown>;
};

/**
 * Turns callSessionId into call_session_id. A leading capital would yield an underscore in front,
 * which the second replace removes.
 */
const toSnakeCase = (name: string) =>
  name.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`).replace(/^_/, '');

/** What the voice service is told besides the address. Empty texts leave it to the receptionist's own settings. */
export function toVoiceSessionOptions(token: TokenResponse | null | undefined): VoiceSessionOptions {
  // Null and undefined both end up as an empty object. Further down, the variables are spread
  // after the default conversation_id, so one in the answer replaces it.
  const { conversationConfigOverride: override, dynamicVariables: variables } = token ?? {};
  return {
    ...(override && {
      overrides: {
        agent: {
          ...(override.agent.firstMessage && { firstMessage: override.agent.firstMessage }),
          ...(override.agent.language && { language: override.agent.language }),
        },
      },
    }),
    ...(variables && {
      dynamicVariables: {
        conversation_id: '',
        ...Object.fromEntries(
          Object.entries(variables)
            .filter(([name]) => !name.startsWith('__'))
            .map(([name, value]) => [toSnakeCase(name), value]),
        ),
      },
    }),
  };
}
