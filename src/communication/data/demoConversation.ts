/*
 * Builds a made-up exchange of four messages between a client and the team, entirely in memory.
 * The getter at the end creates it on the first call and returns that same object afterwards, so
 * its ids, texts and times stay fixed. The id check lets other code recognise it: the typing hooks
 * use it to send and subscribe to nothing for this conversation.
 */
import { __ } from '#src/communication/texts.ts';
import { CONVERSATION_STATUS, SENDER_TYPE, type SenderType } from '#src/communication/wire.ts';
import { type ConnectConversation, type ConnectMessage, textBody } from './ConnectMessage.ts';

/** Shows a salon without messages what a conversation looks like. It exists in this page only. */
const DEMO_CONVERSATION_ID = 'demo';
export const isDemoConversation = (id: string | null | undefined) => id === DEMO_CONVERSATION_ID;

const MINUTE = 60_000;

function demoMessage(
  index: number,
  senderType: SenderType,
  senderName: string,
  text: string,
  minutesAgo: number,
) {
  return {
    id: `${DEMO_CONVERSATION_ID}-${index}`,
    conversationId: DEMO_CONVERSATION_ID,
    clientMessageId: null,
    senderType,
    senderId: senderType,
    senderName,
    sentAt: new Date(Date.now() - minutesAgo * MINUTE).toISOString(),
    isUnsafe: false,
    body: textBody(text),
    attachments: [],
  } satisfies ConnectMessage;
}

function makeDemo(): { conversation: ConnectConversation; messages: readonly ConnectMessage[] } {
  const name = __('Sample client');
  const salon = __('Your team');
  // Oldest first, from 24 down to 17 minutes ago, because the conversation below takes its last
  // message from the end of this list.
  const messages = [
    demoMessage(
      1,
      SENDER_TYPE.CLIENT,
      name,
      __('Hi, can I bring my daughter along for a trim on Friday?'),
      24,
    ),
    demoMessage(2, SENDER_TYPE.TEAM, salon, __('Of course. Should I book her right after you?'), 21),
    demoMessage(3, SENDER_TYPE.CLIENT, name, __('Yes, please. That would be perfect.'), 18),
    demoMessage(4, SENDER_TYPE.TEAM, salon, __('Done. See you both on Friday.'), 17),
  ];
  // The list always has four entries, so `at(-1)!` can't be undefined. Time and preview come from
  // the same message and therefore agree.
  return {
    messages,
    conversation: {
      id: DEMO_CONVERSATION_ID,
      status: CONVERSATION_STATUS.OPEN,
      lastMessageAt: messages.at(-1)!.sentAt,
      unreadCount: 0,
      isUnread: false,
      customerReadAt: null,
      receptionistStatus: null,
      customer: {
        id: DEMO_CONVERSATION_ID,
        fullName: name,
        firstName: name,
        lastName: '',
        isBlocked: false,
        avatar: null,
      },
      lastMessage: messages.at(-1)!,
    },
  };
}

let demo: ReturnType<typeof makeDemo> | undefined;

/** Made when somebody first looks at it, in the language of that moment. */
export const demoConversation = () => (demo ??= makeDemo());
