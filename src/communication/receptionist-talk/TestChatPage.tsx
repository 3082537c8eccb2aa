/*
 * Lets somebody write with a receptionist instead of speaking. The page loads the receptionists,
 * keeps those that can answer calls and passes the selected one to the chat, which is remounted
 * for each selection. The chat starts and stops the conversation through the hook, shows its lines
 * as bubbles and sends what is written. Its status decides which controls can be used: the
 * receptionist and the number before the start, the message box once connected.
 */
import { useEffect, useRef, useState } from 'react';
import { isAgentProvisioned } from '#src/communication/shared/isAgentProvisioned.ts';
import { type ReceptionistAgent, useReceptionists } from '#src/communication/receptionist/agents.ts';
import { __ } from '#src/communication/texts.ts';
import { answersCalls } from '#src/communication/wire.ts';
import { PaperPlaneIcon } from '#src/design-icons/PaperPlaneIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag, type TagProps } from '#src/design-system/badges/Tag.tsx';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { useConversation } from './useConversation.ts';
import type { ConversationStatus } from './voiceAgent.ts';

const controls = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'flex-end', gap: '150' });
const control = css({ flex: '1 1 220px', minWidth: '0' });
const list = css({
  display: 'grid',
  alignContent: 'start',
  gap: '100',
  minHeight: '[240px]',
  maxHeight: '[50vh]',
  overflowY: 'auto',
});
/**
 * The two sides differ in alignment as well as in colour: what the person writes sits at the end
 * of the row, the answers at the start.
 */
const bubble = recipe({
  base: { maxWidth: '[85%]', paddingBlock: '100', paddingInline: '150', borderRadius: 'l' },
  variants: {
    isUser: {
      true: { justifySelf: 'end', background: 'background.accentFaded' },
      false: { justifySelf: 'start', background: 'background.neutralFaded' },
    },
  },
});
const composer = css({ display: 'flex', alignItems: 'flex-end', gap: '100' });

interface DemoChatMessage {
  id: number;
  /** "user" is the person here, anything else the receptionist. */
  role: string;
  content: string;
}

/**
 * The text direction is taken from the content itself, so a right-to-left message reads correctly
 * in a left-to-right page. Line breaks are kept.
 */
const DemoMessageBubble = ({ role, content }: DemoChatMessage) => (
  <li className={bubble({ isUser: role === 'user' })}>
    <Text as="span" dir="auto" preWrap>
      {content}
    </Text>
  </li>
);

/** Only those who build it see this page: it isn't translated. */
const NO_MESSAGES = 'Send a message to start the conversation';

/**
 * The effect stands before the early return because hooks must run in the same order on every
 * render, also when there are no messages yet.
 */
function DemoMessageList({ messages }: { messages: readonly DemoChatMessage[] }) {
  const end = useRef<HTMLLIElement>(null);
  useEffect(() => {
    // Scrolls to the empty item that closes the list, which brings the newest message into view.
    // With "nearest" nothing moves if it is already visible. Without messages that item isn't
    // rendered and the ref is null, hence the optional call.
    end.current?.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
  }, [messages]);
  if (!messages.length) return <Text color="neutralFaded">{NO_MESSAGES}</Text>;
  return (
    <ol className={list} role="log" aria-label={__('Conversation')}>
      {messages.map((message) => (
        <DemoMessageBubble key={message.id} {...message} />
      ))}
      <li ref={end} aria-hidden />
    </ol>
  );
}

/**
 * The labels are functions so that they are translated when shown and not when the module loads.
 * The Record type makes the compiler ask for an entry when a status is added.
 */
const STATUSES: Record<ConversationStatus, { variant: TagProps['variant']; label: () => string }> = {
  idle: { variant: 'neutral', label: () => __('Idle') },
  connecting: { variant: 'warning', label: () => __('Connecting…') },
  connected: { variant: 'positive', label: () => __('Connected') },
  error: { variant: 'danger', label: () => __('Failed') },
};

interface ChatProps {
  agents: readonly ReceptionistAgent[];
  agentId: string;
  onAgentChange: (id: string) => void;
}

function TestChat({ agents, agentId, onAgentChange }: ChatProps) {
  const [callerNumber, setCallerNumber] = useState('');
  const [text, setText] = useState('');
  // An empty number field is passed on as undefined, so no caller number is sent. Typed mode opens
  // no microphone and plays no sound.
  const { status, lines, join, leave, say } = useConversation(
    { agentId, callerNumber: callerNumber || undefined },
    { isTyped: true },
  );
  // Connecting counts as on, so the button already offers to stop while the connection is being
  // made. The receptionist and the number are locked for the same time, because they are sent when
  // the conversation is opened and a later change wouldn't reach it.
  const isOn = status === 'connected' || status === 'connecting';
  const { variant, label } = STATUSES[status];
  // Blank text is dropped and the rest is sent without surrounding spaces: "  Hello " goes out as
  // "Hello". The field is cleared at once, without waiting for an answer.
  function send() {
    if (!text.trim()) return;
    say(text.trim());
    setText('');
  }
  return (
    <PageFrame maxWidth={880}>
      <PageHead title={__('Test chat')} status={<Tag variant={variant}>{label()}</Tag>}>
        <Button variant={isOn ? 'secondary' : 'primary'} onAction={isOn ? leave : join}>
          {isOn ? __('Stop') : __('Start')}
        </Button>
      </PageHead>
      <div className={controls}>
        <Select
          className={control}
          label={__('Receptionist')}
          value={agentId}
          disabled={isOn}
          onChange={({ target }) => onAgentChange(target.value)}
        >
          {agents.map(({ id, name }) => (
            <Select.Option key={id} value={id}>
              {name}
            </Select.Option>
          ))}
        </Select>
        <TextField
          className={control}
          type="tel"
          inputDir="ltr"
          label={__('The client’s phone number')}
          value={callerNumber}
          disabled={isOn}
          onChange={({ target }) => setCallerNumber(target.value)}
        />
      </div>
      <DemoMessageList
        messages={lines.map(({ id, speaker, text: content }) => ({ id, role: speaker, content }))}
      />
      <div className={composer}>
        <TextArea
          className={control}
          label={__('Message')}
          isLabelHidden
          rows={2}
          value={text}
          disabled={status !== 'connected'}
          onChange={({ target }) => setText(target.value)}
        />
        <Button icon={PaperPlaneIcon} isDisabled={status !== 'connected' || !text.trim()} onClick={send}>
          {__('Send')}
        </Button>
      </div>
    </PageFrame>
  );
}

/** For those who build the receptionist: its answers in writing. */
export default function TestChatPage() {
  const { data, error, retry } = useReceptionists();
  // Stays undefined until somebody picks a receptionist. Until then the first one in the filtered
  // list is used.
  const [chosen, setChosen] = useState<string>();
  // Data comes before the error: once there are receptionists to show, an error doesn't replace
  // the chat.
  if (!data) return error ? <LoadFailure error={error} onRetry={retry} /> : <PageSpinner />;
  const agents = data.filter(
    (agent) => answersCalls(agent.enabledChannels) && isAgentProvisioned(agent, true),
  );
  const agentId = chosen ?? agents[0]?.id;
  if (!agentId) return <PageFrame>{__('None of your receptionists answer calls yet.')}</PageFrame>;
  // The key gives each receptionist a chat of its own. Picking another unmounts the old chat,
  // which ends its conversation and discards its lines, the number and the draft.
  return <TestChat key={agentId} agents={agents} agentId={agentId} onAgentChange={setChosen} />;
}
