/*
 * Lets a person pick a colleague or channel and write the first message to them. The chosen
 * recipient is the state that drives the view: without one the search is shown, with one a
 * composer. A colleague is matched to a direct message that is already listed, so that its history
 * appears, and otherwise a channel is created only when the first message is sent. Both composers
 * share one send function, which lists the channel and then leads to its page.
 */
import { useState } from 'react';
import { useStore } from 'zustand';
import { PanelHeading, PanelTitle } from '#src/communication/connect/PanelTitle.tsx';
import { useConnectDevice } from '#src/communication/connect/useConnectDevice.ts';
import { BackButton } from '#src/communication/conversations/ConversationHeader.tsx';
import { reportTeamChatError } from '#src/communication/team-chat-data/reportTeamChatError.ts';
import type {
  MessageDraft,
  TeamChannel,
  TeamChatUser,
} from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { useTeamChatSession, useTeamChatStore } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { withTeamChatGuard } from '#src/communication/team-chat-data/withTeamChatGuard.tsx';
import { __ } from '#src/communication/texts.ts';
import { TEAM_CHANNEL_TYPE } from '#src/communication/wire.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { innerFocusRing } from '#src/design-system/foundations/innerFocusRing.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { useTeamEntries } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { usePickerSearch } from '#src/shared-ui/pickers/usePickerSearch.ts';
import { OneTabStop } from '#src/shared-ui/scrolling/OneTabStop.tsx';
import { ChannelFoot, useMentionable } from './ChannelComposers.tsx';
import { ChannelSign } from './ChannelSign.tsx';
import { getDMPartner, isDirectMessage } from './channelRules.ts';
import { TeamAvatar } from './TeamAvatar.tsx';
import { TeamComposer } from './TeamComposer.tsx';
import { getChannelPath, goToTeamConnectRoot } from './teamConnectAddresses.ts';
import { TeamMessages } from './TeamMessages.tsx';
import { titleOf } from './useChannelTitle.ts';
import { useTeamPeople } from './useTeamPeople.ts';

/**
 * The minHeight of 0 lets the results or messages inside scroll instead of stretching the column.
 */
const column = css({ flexGrow: 1, display: 'flex', flexDirection: 'column', minHeight: '0' });
const bar = css({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  minHeight: '[72px]',
  paddingInline: '[16px 8px]',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});
const to = css({ flex: 'none', padding: '[12px 16px]' });
/**
 * Only the results scroll; the search field above them stays in place.
 */
const found = css({ flexGrow: 1, minHeight: '0', overflowY: 'auto', padding: '[0 8px 16px]' });
const heading = css({ padding: '[8px]', textStyle: 'body.xs.semibold', color: 'foreground.neutralFaded' });
const row = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  width: 'fullWidth',
  minHeight: '[48px]',
  paddingInline: '100',
  borderRadius: 'm',
  textAlign: 'start',
  color: 'foreground.neutral',
  _hover: { background: 'background.transparentHover' },
  ...innerFocusRing,
});
/**
 * Takes the spare room. In the title it pushes the close button to the edge, and as an empty block
 * it keeps the composer at the bottom.
 */
const fill = css({ flexGrow: 1 });

/** A colleague, or a channel in which the person is. */
type Recipient = { user: TeamChatUser; channel?: undefined } | { user?: undefined; channel: TeamChannel };

interface RecipientsProps {
  channels: readonly TeamChannel[];
  onChoose: (recipient: Recipient) => void;
}

/**
 * Searches colleagues and channels with one text but two matchers: the picker search for people
 * and matcherOf for channel names. The text is local, so it starts empty again when the recipient
 * is dismissed and the search comes back.
 */
function Recipients({ channels, onChoose }: RecipientsProps) {
  const [text, setText] = useState('');
  // Empty until the people have loaded. A failure shows a retry above the results, and channels
  // can still be chosen meanwhile.
  const { people: everybody = [], error, retry } = useTeamPeople();
  // A colleague without a name is entered under the id: { id: 'u7' } becomes { id: 'u7', name:
  // 'u7' }, so that there is still something to search by.
  const { find } = usePickerSearch(useTeamEntries(everybody.map(({ id, name = id }) => ({ id, name }))));
  // The search works on entries of id and name only. The ids lead back to the full users, which
  // the avatar needs for image and presence. Filtering this way keeps the order of everybody, not
  // the order in which find returns its matches.
  const foundIds = new Set(find(text).map(({ id }) => id));
  const people = everybody.filter(({ id }) => foundIds.has(id));
  const matches = matcherOf(text);
  // Direct messages are left out here, since their partners are found among the people. A channel
  // without a name is matched as ''.
  const fitting = channels.filter((channel) => !isDirectMessage(channel) && matches(channel.data.name ?? ''));
  return (
    <>
      <div className={to}>
        <SearchField
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- whoever comes here wants to write a name
          autoFocus
          label={__('To')}
          placeholder={__('Search for a colleague or channel')}
          value={text}
          onChange={({ target }) => setText(target.value)}
          onClear={() => setText('')}
        />
      </div>
      <div className={found}>
        {error !== undefined && <LoadFailure onRetry={retry} />}
        <OneTabStop stops="button">
          {people.length > 0 && <PanelHeading className={heading}>{__('People')}</PanelHeading>}
          {people.map((user) => (
            <ButtonBehaviour key={user.id} className={row} onAction={() => onChoose({ user })}>
              <TeamAvatar hasPresence size="s" user={user} />
              <Text as="span" font="body-s-medium" overflow="ellipsis">
                {user.name}
              </Text>
            </ButtonBehaviour>
          ))}
          {fitting.length > 0 && <PanelHeading className={heading}>{__('Channels')}</PanelHeading>}
          {fitting.map((channel) => {
            return (
              <ButtonBehaviour key={channel.cid} className={row} onAction={() => onChoose({ channel })}>
                <ChannelSign type={channel.type} />
                <Text as="span" font="body-s-medium" overflow="ellipsis">
                  {channel.data.name}
                </Text>
              </ButtonBehaviour>
            );
          })}
        </OneTabStop>
      </div>
    </>
  );
}

/**
 * One shared array, so the composer gets the same reference on each render. There is no channel
 * yet whose members could be mentioned.
 */
const NOBODY: readonly TeamChatUser[] = [];

/**
 * Shows the messages so far above a composer whose draft belongs to the channel. Sending goes
 * through the function of the view, which also leads on to the channel's page.
 */
function ExistingChannel({
  channel,
  onSend,
}: {
  channel: TeamChannel;
  onSend: (draft: MessageDraft) => Promise<boolean>;
}) {
  const { userId } = useTeamChatSession();
  const name = titleOf(channel, userId);
  return (
    <>
      <TeamMessages list={channel.messages} label={name} empty={<div className={fill} />} />
      <ChannelFoot>
        <TeamComposer
          draftKey={`team:${channel.cid}`}
          label={__('Message to %{name}', { name })}
          people={useMentionable(channel)}
          onSend={onSend}
        />
      </ChannelFoot>
    </>
  );
}

/** First the recipient, then the first message. Earlier messages between the two appear above it. */
export const TeamComposeView = withTeamChatGuard(function TeamComposeView() {
  const client = useTeamChatClient();
  const { providerId, userId } = useTeamChatSession();
  const { channelList } = useTeamChatStore();
  // Undefined until the list has data; channels is then an empty array.
  const listed = useStore(channelList, ({ state }) => state.data);
  const isPhone = useConnectDevice() === 'mobile';
  // Undefined means that nobody is chosen yet. Dismissing the chip sets it back to that and brings
  // the search back.
  const [recipient, setRecipient] = useState<Recipient>();

  const channels = listed ? [...listed.values()] : [];
  const { user } = recipient ?? {};
  // A chosen channel is taken as it is. For a chosen user the listed direct messages are searched
  // by partner: if user 'b' is picked and a direct message with 'b' is listed, that channel is
  // used and its history shown. If none is listed, the result is undefined and the composer for a
  // new chat appears.
  const existing =
    recipient?.channel ??
    (user &&
      channels.find(
        (channel) => isDirectMessage(channel) && getDMPartner(channel, userId).userId === user.id,
      ));
  // The user's own name comes first. For a channel, or for a user without a name who has a direct
  // message, the channel's title stands in.
  const name = user?.name ?? (existing && titleOf(existing, userId));

  // Serves both composers. The returned boolean tells TeamComposer whether to clear the draft:
  // after an error it is false, and the text stays in the field.
  async function send(draft: MessageDraft) {
    try {
      // An existing channel is used without a request. Otherwise the new one has to be watched
      // before it can take the message. The user is certain to be set there, because a composer is
      // only drawn for an existing channel or a chosen user.
      const channel =
        existing ??
        (await client
          .channel(TEAM_CHANNEL_TYPE.MESSAGING_DM, { members: [userId, user!.id], team: providerId })
          .watch());
      // The result isn't awaited, so the redirect doesn't wait for the message to be delivered.
      channel.messages.send(draft);
      // Comes before the redirect, so that the list is told of the channel before its page opens.
      channelList.getState().append([channel]);
      redirectTo(getChannelPath(channel.cid));
      return true;
    } catch (error) {
      reportTeamChatError(error, __('Failed to create a chat'));
      return false;
    }
  }

  // Of the last two blocks at most one is drawn, since they test existing in opposite ways. The
  // key on ExistingChannel gives each channel a fresh instance. A draft for a colleague without a
  // listed chat is kept under the user's id, such as 'new-team:u7', and one for a listed chat
  // under the channel's cid.
  return (
    <div className={column}>
      <header className={bar}>
        {isPhone && <BackButton onAction={goToTeamConnectRoot} />}
        <PanelTitle className={fill}>{__('New message')}</PanelTitle>
        {!isPhone && (
          <Button variant="tertiary" icon={CloseIcon} isLabelHidden onAction={goToTeamConnectRoot}>
            {__('Close')}
          </Button>
        )}
      </header>
      {!recipient && <Recipients channels={channels} onChoose={setRecipient} />}
      {recipient && (
        <div className={to}>
          <Chip.Dismiss size="s" onDismiss={() => setRecipient(undefined)}>
            <Chip>{name}</Chip>
          </Chip.Dismiss>
        </div>
      )}
      {existing && <ExistingChannel key={existing.cid} channel={existing} onSend={send} />}
      {user && !existing && (
        <>
          <div className={fill} />
          <ChannelFoot>
            <TeamComposer
              draftKey={`new-team:${user.id}`}
              label={__('Message to %{name}', { name: user.name ?? '' })}
              people={NOBODY}
              onSend={send}
            />
          </ChannelFoot>
        </>
      )}
    </div>
  );
});
