/*
 * A side sheet that lists a channel's members and, for those who may add people, the rest of the
 * team. Members and team are merged into one list, searched together, and then split again by
 * membership. Adding and removing go to the channel through `change`, which reports failures. The
 * sheet keeps no copy of the members: a person moves between the two lists when
 * `useChannelMembers` gives new ones.
 */
import { reportTeamChatError } from '#src/communication/team-chat-data/reportTeamChatError.ts';
import type { TeamChannel, TeamChatUser } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { __ } from '#src/communication/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { SideSheet } from '#src/design-system/modal/SideSheet.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { PickerSearchFields } from '#src/shared-ui/pickers/PickerSearchFields.tsx';
import { useTeamEntries } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { usePickerSearch } from '#src/shared-ui/pickers/usePickerSearch.ts';
import { TeamAvatar } from './TeamAvatar.tsx';
import { useChannelTitle } from './useChannelTitle.ts';
import { useChannelFrozen, useChannelMembers, useIsChannelMember } from './useChannelState.ts';
import { useTeamChannelPermissions } from './useTeamChannelPermissions.ts';
import { useTeamPeople } from './useTeamPeople.ts';

const list = css({ display: 'grid', gap: '50' });
const row = css({ display: 'flex', alignItems: 'center', gap: '150', minHeight: '[56px]' });
const heading = css({
  paddingBlock: '[16px 8px]',
  textStyle: 'body.s.semibold',
  color: 'foreground.neutralFaded',
});

interface PersonRowProps {
  user: TeamChatUser;
  /**
   * With `false` or no text the row has no button, which is how `EditMembers` withholds an action.
   */
  action?: string | false;
  onAction: () => Promise<void>;
}

const PersonRow = ({ user, action, onAction }: PersonRowProps) => (
  <li className={row}>
    <TeamAvatar hasPresence user={user} />
    <Text font="body-s-medium" overflow="ellipsis" css={{ flex: '1 1 0' }}>
      {user.name || user.id}
    </Text>
    {action && (
      <Button variant="secondary" size="s" aria-label={`${action}: ${user.name}`} onAction={onAction}>
        {action}
      </Button>
    )}
  </li>
);

function EditMembers({ channel, closeModal }: RoutedModalProps & { channel: TeamChannel }) {
  const { userId } = useTeamChatSession();
  const members = useChannelMembers(channel);
  const isMember = useIsChannelMember(channel);
  const isArchived = useChannelFrozen(channel);
  const { canRemoveChannelMembers } = useTeamChannelPermissions(channel.type);
  // While the team is loading, or if that fails, `people` is empty and the sheet still shows the
  // channel's members.
  const { people = [], error, retry } = useTeamPeople();

  // Members come first, then the people who aren't among them, so nobody is listed twice. With
  // members a and b and team b and c, this gives a, b, c. Members who aren't in `people` are kept,
  // while entries without a `user` drop out, as there is nothing to show for them.
  const users = [
    ...Object.values(members).flatMap(({ user }) => user ?? []),
    ...people.filter(({ id }) => !members[id]),
  ];
  // People without a name are searched by their id, which is also what their row shows.
  const search = usePickerSearch(useTeamEntries(users.map(({ id, name = id }) => ({ id, name }))));
  const found = new Set(search.found.map(({ id }) => id));
  // `in` binds tighter than `===`, so this compares whether the person is a member with the half
  // being built. The first pass collects members, the second everyone else, both limited to what
  // the search found.
  const [inside = [], outside = []] = [true, false].map((isInside) =>
    users.filter(({ id }) => found.has(id) && id in members === isInside),
  );
  // Nobody is added to an archived channel. Otherwise membership is enough, and someone who may
  // remove members can add people without belonging to the channel.
  const canAdd = !isArchived && (isMember || canRemoveChannelMembers);

  // Takes work that has already begun, since callers pass the promise of the request. The failure
  // ends here, so the button's action resolves either way.
  const change = async (work: Promise<void>) => {
    try {
      await work;
    } catch (failure) {
      reportTeamChatError(failure, __('The members couldn’t be changed. Please try again.'));
    }
  };
  // One's own row never offers removal. "Add all" takes `outside` after the search, so if a query
  // leaves 3 of 12 people, it reads "Add all 3" and adds those three; for a single person the
  // row's own button is enough. A failed team read shows its retry below the members rather than
  // in their place.
  return (
    <SideSheet isOpen disableAnimations title={__('Members')} onClose={() => closeModal()}>
      <SideSheet.Header description={useChannelTitle(channel)} />
      <SideSheet.Body>
        <SideSheet.Body.Section>
          {search.isSearched && <PickerSearchFields search={search} />}
          <h3 className={heading}>{__('In the channel')}</h3>
          <ul className={list}>
            {inside.map((user) => (
              <PersonRow
                key={user.id}
                user={user}
                action={canRemoveChannelMembers && user.id !== userId && __('Remove')}
                onAction={() => change(channel.removeMembers([user.id]))}
              />
            ))}
          </ul>
          {error !== undefined && <LoadFailure onRetry={retry} />}
          {canAdd && outside.length > 0 && (
            <>
              <Flex alignItems="center" justifyContent="space-between">
                <h3 className={heading}>{__('Others on the team')}</h3>
                {outside.length > 1 && (
                  <Button
                    variant="secondary"
                    size="s"
                    onAction={() => change(channel.addMembers(outside.map(({ id }) => id)))}
                  >
                    {__('Add all %{count}', { count: formatNumber(outside.length) })}
                  </Button>
                )}
              </Flex>
              <ul className={list}>
                {outside.map((user) => (
                  <PersonRow
                    key={user.id}
                    user={user}
                    action={__('Add')}
                    onAction={() => change(channel.addMembers([user.id]))}
                  />
                ))}
              </ul>
            </>
          )}
        </SideSheet.Body.Section>
      </SideSheet.Body>
    </SideSheet>
  );
}

/**
 * The channel has to be given where the route is placed, as `ChannelView` does; the address only
 * says that the sheet is open.
 */
export const EditChannelMembersModal = createModalRoute<{ channel: TeamChannel }>(
  EditMembers,
  'edit-members',
);
