import { checkChannelName } from '#src/communication/team-chat-data/checkChannelName.ts';
import { __ } from '#src/communication/texts.ts';
import { TEAM_CHAT_LIMITS } from '#src/communication/wire.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { foldText } from '#src/core/values/foldText.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

/** What the person enters about a channel. */
export interface ChannelWords {
  name: string;
  description: string;
}

const Fields = FormBinding.of<ChannelWords>();

const TYPING_PAUSE = 300;

const isSame = (one: string, other: string) => foldText(one.trim()) === foldText(other.trim());

/** Why a channel can't have this name; undefined for its own name. */
export async function refusalOfName(name: string, ownName = '') {
  if (!name.trim() || isSame(name, ownName)) return undefined;
  const { isAvailable, reason } = await checkChannelName(name);
  return isAvailable ? undefined : (reason ?? __('You can’t use this name. Choose another one.'));
}

interface ChannelFieldsProps {
  /** The name that the channel has already. */
  ownName?: string;
  qaPrefix: string;
}

/** What a channel is called, checked while it is typed, and what it is about. */
export function ChannelFields({ ownName, qaPrefix }: ChannelFieldsProps) {
  const { name } = Fields.useFormContext().values;
  // The answer may be late or missing: the form asks once more when it is sent.
  const { data: refusal } = useNewestRead(name, (typed) => refusalOfName(typed, ownName), TYPING_PAUSE);
  return (
    <>
      <Fields.TextField
        name="name"
        label={__('Name')}
        placeholder={__('e.g. Front desk')}
        maxLength={TEAM_CHAT_LIMITS.CHANNEL_NAME_LENGTH}
        error={refusal}
        autoComplete="off"
        qaType={`${qaPrefix}-name-field`}
      />
      <Fields.TextArea
        name="description"
        label={__('Description')}
        placeholder={__('What’s this channel about?')}
        maxLength={TEAM_CHAT_LIMITS.DESCRIPTION_LENGTH}
        rows={2}
        qaType={`${qaPrefix}-description-field`}
      />
    </>
  );
}
