/*
 * Sample messages, banners and list states for looking at the conversation's parts without a
 * server. One helper fills in whatever a sample leaves out and numbers the entries through a
 * shared counter, which sets both their ids and their times. The samples then go through the real
 * message list, with callbacks that do nothing.
 */
import {
  type ConnectMessage,
  type ConnectMessageEntry,
  textBody,
} from '#src/communication/data/ConnectMessage.ts';
import { MESSAGE_BODY_TYPE, SENDER_TYPE } from '#src/communication/wire.ts';
import { css } from '#src/design-system/foundations/css.ts';
import {
  AiLeadingBanner,
  BlockedConversationBanner,
  ContactDetailsBanner,
  HumanLeadingBanner,
  ViewOnlyComposerPlaceholder,
} from './connectBanners.tsx';
import {
  ConnectErrorState,
  ConversationEmptyState,
  ConversationListSkeleton,
  LoadMoreRetryButton,
} from './conversationStates.tsx';
import { MessageList } from './MessageList.tsx';
import { TypingIndicator } from './TypingIndicator.tsx';

const nothing = () => {};
const narrow = css({ display: 'flex', flexDirection: 'column', gap: '150', maxWidth: '[520px]' });
const column = css({ display: 'flex', flexDirection: 'column', maxWidth: '[520px]' });

/**
 * A sample names just the fields that matter to it, in the body too.
 */
type Given = Partial<Omit<ConnectMessage, 'body'>> & { body?: Partial<ConnectMessage['body']> };

/**
 * Shared by all samples and never reset, so ids don't repeat when a sample is built again.
 */
let count = 0;
/**
 * Each entry is dated about a minute after the one before: the first 59 minutes ago, the second
 * 58. The body is merged last and separately, so a sample that gives only a text keeps the other
 * defaults of a text body. Left without a state, the entry counts as sent.
 */
function entry(
  senderType: string,
  { body, ...message }: Given,
  state?: ConnectMessageEntry['state'],
): ConnectMessageEntry {
  count += 1;
  const node: ConnectMessage = {
    id: String(count),
    conversationId: '1',
    clientMessageId: null,
    senderType,
    senderId: senderType,
    senderName: senderType === SENDER_TYPE.TEAM ? 'Priya Nair' : '',
    sentAt: new Date(Date.now() - (60 - count) * 60_000).toISOString(),
    isUnsafe: false,
    attachments: [],
    ...message,
    body: { ...textBody(''), ...body },
  };
  return { node, state };
}

/**
 * The number of hues is also the limit for the pictures in one message, since each picture takes
 * one.
 */
const HUES = [260, 330, 20, 90, 190];

/** Painted pictures of one size. */
const pictures = (quantity: number, width: number, height: number): ConnectMessage['attachments'] =>
  HUES.slice(0, quantity).map((hue) => {
    const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" fill="hsl(${hue} 60% 70%)"/></svg>`;
    // The drawing contains percent signs and quotes, which have to be encoded to survive inside a
    // data address.
    const url = `data:image/svg+xml,${encodeURIComponent(drawing)}`;
    // The pictures are made before their entry raises the counter, so the id holds the previous
    // count. It still differs between messages, as each entry raises it by one.
    return { id: `${count}-${hue}`, name: `${hue}.png`, type: 'image/png', size: 1000, url, width, height };
  });

const { CLIENT, TEAM, RECEPTIONIST } = SENDER_TYPE;

/**
 * The quantities and shapes vary to bring out different gallery layouts. Five pictures are one
 * more than the gallery shows, so the fourth tile reads "+1". The last entries cover an unsafe
 * message, one being sent and one that failed.
 */
const written = () => [
  entry(CLIENT, { body: { text: 'Like these? More at https://lashes.example/looks.' } }),
  entry(CLIENT, { attachments: pictures(2, 300, 400) }),
  entry(TEAM, { attachments: pictures(3, 400, 300), body: { text: 'Rather these' } }),
  entry(TEAM, { attachments: pictures(5, 300, 300) }),
  entry(CLIENT, { attachments: pictures(1, 400, 250) }),
  entry(CLIENT, {
    attachments: [
      {
        id: 'f',
        name: 'Patch test.pdf',
        type: 'application/pdf',
        size: 84_000,
        url: '#',
        width: null,
        height: null,
      },
    ],
  }),
  entry(CLIENT, { isUnsafe: true, body: { text: 'You have won: https://1.2.3.4/prize' } }),
  entry(TEAM, { body: { text: 'This one is on its way' } }, 'sending'),
  entry(TEAM, { body: { text: 'This one got lost' } }, 'failed'),
];

/**
 * The label doubles as the id, which is how the chosen option '13:30' finds the second time.
 */
const times = ['10:00', '13:30', '16:15'].map((label) => ({ id: label, label, detail: null }));

/**
 * Entries that aren't written chat: offered times, an escalation and a system notice.
 */
const between = () => [
  entry(RECEPTIONIST, {
    body: { type: 'slot_selection', text: 'These times are free:', options: times, chosenOptionId: '13:30' },
  }),
  entry(RECEPTIONIST, { body: { type: MESSAGE_BODY_TYPE.ESCALATION } }),
  entry(TEAM, { body: { type: MESSAGE_BODY_TYPE.SYSTEM, text: 'Priya Nair closed the conversation' } }),
];

/**
 * Since a callback for marking as safe is given, the unsafe sample shows its button.
 */
const List = ({ entries }: { entries: readonly ConnectMessageEntry[] }) => (
  <div className={column}>
    <MessageList
      messages={entries}
      onRetrySend={nothing}
      onDiscard={nothing}
      onViewAppointment={nothing}
      onMarkAsSafe={nothing}
    />
    <TypingIndicator name="Hannah" />
  </div>
);

export default {
  // The entries are built while rendering, so their times are relative to the moment of viewing.
  Written: () => <List entries={written()} />,
  'Between the bubbles': () => <List entries={between()} />,
  Banners: () => (
    <div className={narrow}>
      <AiLeadingBanner onTakeOver={nothing} />
      <HumanLeadingBanner onResume={nothing} />
      <ContactDetailsBanner onAddContactDetails={nothing} />
      <BlockedConversationBanner />
      <ViewOnlyComposerPlaceholder />
    </div>
  ),
  States: () => (
    <div className={narrow}>
      <ConversationListSkeleton count={2} />
      <LoadMoreRetryButton onRetry={nothing} />
      <ConnectErrorState message="The conversations couldn’t be loaded." onRetry={nothing} />
      <ConversationEmptyState
        header="You’re all caught up"
        description="New messages appear here."
        showConfetti
      />
    </div>
  ),
};
