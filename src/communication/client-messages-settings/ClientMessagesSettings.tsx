/*
 * Renders the settings page for client messages as a list of switches that save themselves. The
 * page loads the chat setting and gives it to a SwitchRow for each definition in switches. A row
 * shows its new position through useOptimisticValue and sends just its own field in the mutation,
 * so there is no form and no save button.
 */
import { __ } from '#src/communication/texts.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type { ChatSettingFragment } from '#src/core/graphql/types.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { SettingsRow } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { useOptimisticValue } from '#src/settings/shared/useOptimisticValue.ts';
import { settings_chatSetting, settings_updateChatSetting } from './chatSetting.graphql.ts';

/**
 * The names double as keys of the loaded setting and of the mutation input, so a row needs no
 * mapping between the two. The timestamp is left out because it can't be switched.
 */
type Name = Exclude<keyof ChatSettingFragment, 'updatedAt'>;

interface ChatSwitch {
  name: Name;
  label: string;
  description: string;
}

/**
 * A function, so the texts are translated at render time. The order here is the order on the page.
 */
const switches = (): ChatSwitch[] => [
  {
    name: 'isClientMessagesEnabled',
    label: __('Client messages'),
    description: __('Clients can message you and read your replies.'),
  },
  {
    name: 'shouldShowContactAfterBooking',
    label: __('Invite clients to message you after booking'),
    description: __('Clients who book online are shown how to message you.'),
  },
  {
    name: 'isReadReceiptsEnabled',
    label: __('Read receipts'),
    description: __('You and your clients can see which messages have been read.'),
  },
  {
    name: 'isTypingIndicatorEnabled',
    label: __('Typing'),
    description: __('You and your clients can see when the other person is typing.'),
  },
];

/**
 * The computed key makes an input with a single field, such as { isReadReceiptsEnabled: false }.
 * Other switches are not sent, so saving one can't write back an outdated value of another.
 */
const save = async (name: Name, value: boolean) =>
  dataOf(await mainGraphqlClient.mutation(settings_updateChatSetting, { input: { [name]: value } }));

function SwitchRow({ name, label, description, setting }: ChatSwitch & { setting: ChatSettingFragment }) {
  // The switch is drawn from this value and not from setting, which supplies the starting
  // position.
  const [isOn, setOn] = useOptimisticValue({
    initialValue: setting[name],
    // The same success notice serves all rows, and withOutcome receives the texts for both
    // results.
    action: (value) =>
      withOutcome(save(name, value), {
        done: __('Client messages updated'),
        failed: __('The setting couldn’t be changed. Please try again.'),
      }),
  });
  return (
    <SettingsRow>
      <Switch
        label={label}
        description={description}
        switchPosition="right"
        css={{ flexGrow: 1 }}
        isSelected={isOn}
        onChange={({ target }) => void setOn(target.checked)}
      />
    </SettingsRow>
  );
}

/** What clients may do in the inbox, and what they see of the team. */
export default function ClientMessagesSettings() {
  // Once data is there, a later error no longer replaces the switches with the placeholder.
  const { data, error, retry } = useNewestQuery(settings_chatSetting, {});
  if (!data)
    return error ? (
      <SettingsErrorPlaceholder onRetry={retry} />
    ) : (
      <SettingsPageSkeleton.Page variant="list" />
    );
  return (
    <SettingsSubpage
      title={__('Client messages')}
      description={__('How clients message you, and what they can see.')}
    >
      {switches().map((each) => (
        <SwitchRow key={each.name} {...each} setting={data.chatSetting} />
      ))}
    </SettingsSubpage>
  );
}
