/*
 * A routed dialog that creates a channel and then goes to it. On submit the name is checked first,
 * the channel is created by watching it, and the result is added to the shared channel list before
 * the address changes. If the request got no answer, `findCreated` looks for the channel on the
 * server before the attempt counts as failed. Failures are reported and leave the dialog open with
 * what was typed.
 */
import {
  type TeamChatClient,
  TeamChatRequestError,
} from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { reportTeamChatError } from '#src/communication/team-chat-data/reportTeamChatError.ts';
import { useTeamChatSession, useTeamChatStore } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { __ } from '#src/communication/texts.ts';
import { TEAM_CHANNEL_TYPE, type TeamChannelType } from '#src/communication/wire.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TeamMembersField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { ChannelFields, type ChannelWords, refusalOfName } from './ChannelForm.tsx';
import { getChannelPath } from './teamConnectAddresses.ts';
import { useTeamChannelPermissions } from './useTeamChannelPermissions.ts';
import { useTeamPeople } from './useTeamPeople.ts';

const { MESSAGING_PUBLIC, MESSAGING_PRIVATE } = TEAM_CHANNEL_TYPE;

interface NewChannel extends ChannelWords {
  type: TeamChannelType;
  members: string[];
}

const Fields = FormBinding.of<NewChannel>();

/** For when only the answer was lost: the name was free a moment ago, so the channel that has it now is the new one. */
async function findCreated(
  client: TeamChatClient,
  { type, name }: Pick<NewChannel, 'type' | 'name'>,
  error: unknown,
) {
  // An error with a status is a real answer from the server, so it is thrown on, as is an error of
  // another kind. Only a request error without a status leaves open whether the channel was made.
  if (!(error instanceof TeamChatRequestError) || error.status) throw error;
  const found = await client.queryChannels({ types: [type], isMember: true, name }, 'name', { watch: true });
  // Compares the whole name with the trimmed input: "design " finds "design", but not "design
  // team". With no match the first error is thrown, so the person sees the original failure.
  const created = found.find(({ data }) => data.name === name.trim());
  if (!created) throw error;
  return created;
}

function CreateChannel({ closeModal }: RoutedModalProps) {
  const client = useTeamChatClient();
  const { providerId, userId } = useTeamChatSession();
  const { channelList } = useTeamChatStore();
  const { canCreatePublicChannel, canCreatePrivateChannel } = useTeamChannelPermissions();
  const { people = [] } = useTeamPeople();

  async function create({ type, members, ...about }: NewChannel, { setFieldError }: FormHelpers<NewChannel>) {
    try {
      // Awaited inside the `try`, so a failure of the check itself is reported too. A refusal ends
      // here, before anything is created, and appears at the name field.
      const refusal = await refusalOfName(about.name);
      if (refusal) {
        setFieldError('name', refusal);
        return;
      }
      // The creator is put in front of the chosen people, because the form's `members` starts
      // empty and choosing nobody must still give a channel with its creator in it.
      const handle = client.channel(type, { ...about, members: [userId, ...members], team: providerId });
      const channel = await handle.watch().catch((error) => findCreated(client, { type, ...about }, error));
      // Reached with either the new channel or the one that `findCreated` found. Adding it here
      // lets the side list show it without another read.
      channelList.getState().append([channel]);
      closeModal({ redirect: true });
      redirectTo(getChannelPath(channel.cid));
    } catch (error) {
      reportTeamChatError(error, __('The channel couldn’t be created. Please try again.'));
    }
  }

  // The order counts: the first entry that remains is the form's initial type, so it is public for
  // someone who may create both kinds.
  const types = [
    canCreatePublicChannel && {
      value: MESSAGING_PUBLIC,
      label: __('Public'),
      description: __('Everyone on the team can find and join it.'),
    },
    canCreatePrivateChannel && {
      value: MESSAGING_PRIVATE,
      label: __('Private'),
      description: __('Only people you add can see it.'),
    },
  ].filter((type) => type !== false);
  // Guarantees that `types[0]` below exists. With one permitted type the radio field is left out
  // and the initial value is submitted as it stands.
  if (!types.length) return null;
  return (
    <FormBinding<NewChannel>
      initialValues={{ name: '', description: '', type: types[0]!.value, members: [] }}
      validate={({ name }) => (name.trim() ? undefined : { name: __('Give the channel a name.') })}
      onSubmit={create}
    >
      <FormDialog
        title={__('Create channel')}
        submitLabel={__('Create')}
        guardsChanges
        onClose={() => closeModal()}
      >
        <ChannelFields qaPrefix="create-channel" />
        {types.length > 1 && (
          <Fields.RadioMultipleField name="type" label={__('Who can see this channel?')} options={types} />
        )}
        {people.length > 0 && (
          <TeamMembersField<NewChannel>
            name="members"
            label={__('Members')}
            people={people.map(({ id, name = id }) => ({ id, name }))}
          />
        )}
      </FormDialog>
    </FormBinding>
  );
}

export const CreateChannelModal = createModalRoute(CreateChannel, 'create-channel');
