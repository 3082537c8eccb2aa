/*
 * Lets the user talk with a receptionist in the browser and shows how the conversation is going.
 * `useConversation` supplies the status, the spoken lines and the functions to join and leave; the
 * widget itself keeps no state and derives its texts and buttons from these. One test, whether a
 * conversation is connecting or connected, decides both which button appears and whether the
 * notice about transfers is visible.
 */
import { useEffect, useRef } from 'react';
import { PhoneNumberActions } from '#src/communication/receptionist/PhoneNumberActions.tsx';
import { avatarGradient } from '#src/communication/receptionist/voiceGradients.ts';
import { SoundWaveIcon } from '#src/communication/receptionist/SoundWaveIcon.tsx';
import { __ } from '#src/communication/texts.ts';
import { TRANSFER_SCHEDULE } from '#src/communication/wire.ts';
import { MicrophoneIcon } from '#src/design-icons/MicrophoneIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Orb, type OrbSize } from './Orb.tsx';
import { useConversation } from './useConversation.ts';
import type { ConversationStatus, SpokenLine, VoiceProblem } from './voiceAgent.ts';

/**
 * `minmax(0, 1fr)` lets the column become narrower than its content, so that long text wraps
 * instead of widening the widget.
 */
const column = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  justifyItems: 'center',
  gap: '200',
  paddingBlock: '200',
  textAlign: 'center',
});
/**
 * The limited height makes this the box that scrolls, which `Speech` relies on to bring its last
 * line into view.
 */
const speech = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '100',
  width: 'fullWidth',
  maxHeight: '[200px]',
  overflowY: 'auto',
});

/**
 * Functions rather than strings, so that each text is looked up when it is shown and not when the
 * module loads. The `Record` type demands an entry for every kind of problem.
 */
const PROBLEMS: Record<VoiceProblem, () => string> = {
  microphone: () =>
    __('We can’t hear you. Allow microphone access for this page in your browser, then try again.'),
  service: () => __('The voice service can’t be reached at the moment. Try again in a few minutes.'),
  lost: () => __('The connection was lost. Your microphone is off.'),
};

const isUnderWay = (status: ConversationStatus) => status === 'connecting' || status === 'connected';

interface PreviewTransferNoticeProps {
  escalationSchedule?: string | null;
  conversationStatus: ConversationStatus;
}

/** It keeps its place, so that nothing moves when a conversation begins. */
export function PreviewTransferNotice({
  escalationSchedule,
  conversationStatus,
}: PreviewTransferNoticeProps) {
  // A schedule that is null, undefined or empty counts as having no transfers, just like `NEVER`.
  const hasTransfers = Boolean(escalationSchedule) && escalationSchedule !== TRANSFER_SCHEDULE.NEVER;
  const isShown = hasTransfers && isUnderWay(conversationStatus);
  return (
    <Text color="neutralFaded" aria-hidden={!isShown} css={{ visibility: isShown ? 'visible' : 'hidden' }}>
      {__('Call transfers aren’t available in preview mode')}
    </Text>
  );
}

/** What was said, the newest line in view. Screen readers read out what the receptionist says. */
function Speech({ lines }: { lines: readonly SpokenLine[] }) {
  const end = useRef<HTMLDivElement>(null);
  // Runs after each change of `lines` and scrolls to the empty element behind the last one.
  // `nearest` moves no further than needed, and not at all if that element is already in view.
  useEffect(() => {
    end.current?.scrollIntoView({ block: 'nearest' });
  }, [lines]);
  return (
    <div className={speech} role="log" aria-live="polite" aria-label={__('Conversation')}>
      {lines.map(({ id, text }) => (
        <Text key={id} dir="auto" preWrap font="body-m-regular">
          {text}
        </Text>
      ))}
      <div ref={end} />
    </div>
  );
}

interface AgentWidgetProps {
  /** Without an id, this is the demo. */
  agentId?: string;
  locationId?: string | null;
  agentName: string;
  avatar: string;
  size?: OrbSize;
  /** With a number, there are buttons to copy and call it. */
  phoneNumber?: string | null;
  escalationSchedule?: string | null;
  onCallEnd?: () => void;
}

/** Talks with a receptionist in the browser. */
export default function AgentWidget({
  agentId,
  locationId,
  agentName,
  avatar,
  size = 'large',
  phoneNumber,
  escalationSchedule,
  onCallEnd,
}: AgentWidgetProps) {
  // Without an `agentId` the hook gets undefined, which stands for the demo.
  const { status, problem, isSpeaking, lines, join, leave, getLevel } = useConversation({
    agentId,
    locationId,
  });
  const isOn = isUnderWay(status);
  // Runs only when the user presses the button. A conversation that ends through a problem doesn't
  // call `onCallEnd` from here.
  function hangUp() {
    leave();
    onCallEnd?.();
  }
  // Empty for `error`, because the callout below explains the problem. The element is drawn even
  // without text, and its minimum height keeps the lines below from moving when text appears.
  const stateText = {
    idle: '',
    connecting: __('Connecting…'),
    connected: isSpeaking ? __('%{agentName} is speaking', { agentName }) : __('Listening. Say something.'),
    error: '',
  }[status];
  // The button already reads "Hang up" while connecting, so the user can break off before anyone
  // answers. After a problem, "Try again" calls the same `join` as the first attempt.
  return (
    <div className={column}>
      <Orb size={size} background={avatarGradient(avatar)} getLevel={getLevel} />
      <Text as="p" font="header-xs-semibold">
        {agentName}
      </Text>
      <Text as="output" color="neutralFaded" css={{ minHeight: '300' }}>
        {stateText}
      </Text>
      <Speech lines={lines} />
      {problem && <Callout variant="error" description={PROBLEMS[problem]()} />}
      {isOn ? (
        <Button
          variant="secondary"
          shape="pill"
          prefix={<SoundWaveIcon isPlaying={isSpeaking} />}
          onClick={hangUp}
        >
          {__('Hang up')}
        </Button>
      ) : (
        <Button shape="pill" icon={MicrophoneIcon} iconPosition="left" onAction={join}>
          {problem ? __('Try again') : __('Talk to %{agentName}', { agentName })}
        </Button>
      )}
      <PreviewTransferNotice escalationSchedule={escalationSchedule} conversationStatus={status} />
      {phoneNumber && <PhoneNumberActions phoneNumber={phoneNumber} />}
    </div>
  );
}
