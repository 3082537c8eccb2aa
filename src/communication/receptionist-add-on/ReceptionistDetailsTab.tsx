/*
 * Shows the page of a business's receptionists: whether they are answering, one row for each
 * agent, their phone numbers and the usage. The agents are read once here and passed down to the
 * warning banner, the rows, the number cards and the edit modal, so these parts work from the same
 * list. Standing reads the paused state on its own, which lets it fail or load without holding up
 * the rest. The edit button in a row changes the route, and the modal route at the end of the page
 * answers to it.
 */
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { useAgentPlaces } from '#src/communication/receptionist/agentPlaces.ts';
import {
  type ReceptionistAgent,
  useIsProvisioned,
  useReceptionists,
} from '#src/communication/receptionist/agents.ts';
import { AgentAvatar } from '#src/communication/receptionist/avatars.tsx';
import { RECEPTIONIST_FLAGS } from '#src/communication/receptionist/flags.ts';
import { SetUpForwardingButton } from '#src/communication/receptionist/SetUpForwardingButton.tsx';
import { openLocationsFor } from '#src/communication/receptionist/openLocations.ts';
import { EditButton, TalkAndEditButtons } from '#src/communication/receptionist-talk/TalkAndEditButtons.tsx';
import { useTypedSequence } from '#src/communication/receptionist-talk/useTypedSequence.ts';
import { TransferLoopBanner } from '#src/communication/receptionist-warnings/TransferLoopBanner.tsx';
import { enableVoicePath, RECEPTIONIST_PATHS, RECEPTIONIST_SETUP_PATH } from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import { answersCalls, answersChats } from '#src/communication/wire.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { changeStanding, useReceptionistPausedStatus } from './addOnStatus.ts';
import { EditAgentModal } from './EditAgentModal.tsx';
import { ReceptionistPhoneNumberCard } from './ReceptionistPhoneNumberCard.tsx';
import { UsageCard } from './UsageCard.tsx';

/**
 * The minimum of 0 lets the single column become narrower than its content, so a long name can't
 * widen the page.
 */
const list = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '250' });
const row = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '150',
});
const head = css({ display: 'flex', alignItems: 'center', gap: '150' });
/**
 * Fits as many columns of at least 260px as there is room for. In a container of 200px, min(100%,
 * 260px) gives 200px, so the one column fills the width without overflowing.
 */
const numbers = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 260px), 1fr))',
  gap: '150',
});

/**
 * Calls are tested first, so an agent without them is described by its messages, and the chat
 * channel matters only for agents that do take calls.
 */
function sayChannels({ enabledChannels }: ReceptionistAgent) {
  if (!answersCalls(enabledChannels)) return __('Answers messages');
  return answersChats(enabledChannels) ? __('Answers calls and messages') : __('Answers calls');
}

/**
 * An agent that isn't provisioned yet shows the setting-up text in place of its channels. The
 * buttons depend on the voice: with it come the talk and edit buttons, without it a link to enable
 * calls, if the flag allows, and the edit button alone.
 */
function AgentRow({ agent }: { agent: ReceptionistAgent }) {
  // The hook returns a function, which is applied to this agent at once. The tab below keeps that
  // function instead, as it needs the places of several agents.
  const { locations, placeName } = useAgentPlaces()(agent);
  const isReady = useIsProvisioned()(agent);
  const hasVoice = answersCalls(agent.enabledChannels);
  const canGetVoice = useFlag(RECEPTIONIST_FLAGS.CHAT);
  const onEdit = () => EditAgentModal.navigateTo([agent.id]);
  return (
    <li className={row} data-qa={`receptionist-${agent.id}`}>
      <div className={head}>
        <AgentAvatar avatar={agent.avatar} />
        <div>
          <Text as="h3" font="body-m-semibold">
            {`${agent.name}${DotCharacter}${placeName}`}
          </Text>
          <Text color="neutralFaded">
            {isReady ? sayChannels(agent) : __('Setting up. It will be ready in a few seconds.')}
          </Text>
        </div>
      </div>
      {hasVoice ? (
        <TalkAndEditButtons agent={agent} locations={locations} isReady={isReady} onEdit={onEdit} />
      ) : (
        <Flex gap="100" wrap="wrap">
          {canGetVoice && (
            <Button variant="secondary" shape="pill" linkTo={enableVoicePath(agent.id)}>
              {__('Enable call answering')}
            </Button>
          )}
          <EditButton agentName={agent.name} onEdit={onEdit} />
        </Flex>
      )}
    </li>
  );
}

/** Pauses all receptionists at once. After a failed read, it must not look as if calls were answered. */
function Standing() {
  // Any truthy argument starts the read; 'page' has no further meaning to the hook. `isPaused`
  // stays undefined until a read has succeeded.
  const { isPaused, error, refetchStatus } = useReceptionistPausedStatus('page');
  // After a success the status is read again, so title and button follow the stored state, not the
  // one that was asked for. After a failure the rejection ends here and the last known state stays
  // on screen.
  const change = (toPaused: boolean) =>
    withOutcome(changeStanding(toPaused), {
      done: toPaused ? __('DI Vezavoriz is paused') : __('DI Vezavoriz is answering again'),
      failed: toPaused
        ? __('DI Vezavoriz couldn’t be paused. Please try again.')
        : __('DI Vezavoriz couldn’t be resumed. Please try again.'),
    }).then(refetchStatus, () => {});
  // Pausing asks first because it sends calls back to the team; resuming calls change(false)
  // directly. A rejection from the dialog is dropped, so it doesn't surface as an unhandled one.
  const pause = () =>
    confirm({
      title: __('Pause DI Vezavoriz?'),
      content: __('Your team will answer calls and messages until you resume it.'),
      ctaLabel: __('Pause'),
      onConfirm: () => change(true),
    }).catch(() => {});
  // Card and warning have separate conditions. Before the first answer neither shows; after a
  // success, the card; after a failed first read, the warning alone; after a failed later read,
  // both, with the warning saying that the card may be out of date.
  return (
    <>
      {isPaused !== undefined && (
        <SettingsCard
          title={isPaused ? __('DI Vezavoriz is paused') : __('DI Vezavoriz is answering')}
          description={
            isPaused
              ? __('Calls go to your team until you resume DI Vezavoriz.')
              : __('It answers when no one can come to the phone.')
          }
          titleSuffix={
            <Button variant="secondary" shape="pill" onAction={isPaused ? () => change(false) : pause}>
              {isPaused ? __('Resume') : __('Pause')}
            </Button>
          }
        />
      )}
      {Boolean(error) && (
        <Callout
          role="alert"
          variant="warning"
          description={
            isPaused === undefined
              ? __('We couldn’t check whether DI Vezavoriz is answering right now.')
              : __('We couldn’t check whether this information is still up to date.')
          }
          suffix={
            <Button variant="secondary" size="s" onAction={refetchStatus}>
              {__('Try again')}
            </Button>
          }
        />
      )}
    </>
  );
}

export default function ReceptionistDetailsTab() {
  const { data: agents, error, retry } = useReceptionists();
  const places = useReachableLocations();
  const placeOf = useAgentPlaces();
  const hasTestChat = useFlag(RECEPTIONIST_FLAGS.INTERNAL_CHAT);
  // Typing the word opens the test chat, but does nothing while the flag is off. This hook and
  // those above it must stay ahead of the early return, so that their order is the same before and
  // after the agents arrive.
  useTypedSequence('concierge', () => {
    if (hasTestChat) navigateTo(RECEPTIONIST_PATHS.CHAT);
  });
  // An error counts only while there are no agents. With a list at hand, the page stays up.
  if (!agents)
    return error ? <LoadFailure error={error} onRetry={retry} /> : <SettingsPageSkeleton variant="article" />;
  // Filters and reshapes in one step: an agent with a number yields one entry, one without yields
  // none. Three agents of which one has no number give two cards; if none has a number, the whole
  // section is left out. `agent` is kept in the entry for the key and the place name.
  const withNumber = agents.flatMap((agent) => (agent.phoneNumber ? [{ ...agent.phoneNumber, agent }] : []));
  return (
    <>
      <TransferLoopBanner agents={agents} />
      <Standing />
      <SettingsCard
        title={__('Your receptionists')}
        titleSuffix={
          openLocationsFor(places, agents).length > 0 && (
            <Button variant="secondary" shape="pill" linkTo={RECEPTIONIST_SETUP_PATH}>
              {__('Set up more locations')}
            </Button>
          )
        }
      >
        <ul className={list}>
          {agents.map((agent) => (
            <AgentRow key={agent.id} agent={agent} />
          ))}
        </ul>
      </SettingsCard>
      {withNumber.length > 0 && (
        <SettingsCard
          title={__('Numbers')}
          description={__(
            'Clients call these numbers, or your own number if you forward it to one of these.',
          )}
          titleSuffix={<SetUpForwardingButton />}
        >
          <div className={numbers}>
            {withNumber.map(({ agent, phoneNumberE164, phoneNumberFriendly }) => (
              <ReceptionistPhoneNumberCard
                key={agent.id}
                locationName={placeOf(agent).placeName}
                phoneNumber={phoneNumberE164}
                phoneNumberFriendly={phoneNumberFriendly}
              />
            ))}
          </div>
        </SettingsCard>
      )}
      <UsageCard />
      <EditAgentModal.Route agents={agents} />
      <CutUnknownWords />
    </>
  );
}
