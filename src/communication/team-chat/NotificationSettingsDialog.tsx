/*
 * Binds a single radio field to the channel's notification level for the person. The level comes
 * from the channel's push preferences, the form holds the choice, and submitting saves it before
 * the dialog closes.
 */
import { useChannelValue } from '#src/communication/team-chat-data/channelValues.ts';
import type { TeamChannel } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { __ } from '#src/communication/texts.ts';
import { TEAM_CHAT_LEVEL, type TeamChatLevel } from '#src/communication/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { useChannelNotificationSettings } from './channelOperations.ts';
import { useChannelTitle } from './useChannelTitle.ts';

interface Values {
  level: TeamChatLevel;
}

/**
 * Created once at module level: a component made during rendering would be a new type each time,
 * and React would remount the field.
 */
const Fields = FormBinding.of<Values>();

/**
 * A function, so the labels are translated when the dialog renders and not when the module loads.
 */
const levels = () => [
  { value: TEAM_CHAT_LEVEL.ALL, label: __('All messages') },
  { value: TEAM_CHAT_LEVEL.MENTIONS, label: __('Only messages that mention you') },
  { value: TEAM_CHAT_LEVEL.NONE, label: __('Nothing') },
];

/** Which messages notify the person outside the chat. */
export function NotificationSettingsDialog({
  channel,
  onClose,
}: {
  channel: TeamChannel;
  onClose: () => void;
}) {
  const { save } = useChannelNotificationSettings();
  // Undefined if no preference is set; the form then starts at ALL.
  const level = useChannelValue(channel, ({ push_preferences }) => push_preferences?.chat_level);
  async function submit(values: Values) {
    // If saving fails, onClose isn't reached and the dialog stays open.
    await save(channel, values.level);
    onClose();
  }
  return (
    <FormBinding initialValues={{ level: level ?? TEAM_CHAT_LEVEL.ALL }} onSubmit={submit}>
      <FormDialog
        title={__('Notifications')}
        description={useChannelTitle(channel)}
        submitLabel={__('Save')}
        onClose={onClose}
      >
        <Fields.RadioMultipleField name="level" label={__('Notify me about')} options={levels()} />
      </FormDialog>
    </FormBinding>
  );
}
