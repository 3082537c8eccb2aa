/*
 * Connects the general AI writing buttons to text messages: it decides whether they are offered,
 * where the text comes from, and what is reported to analytics. The caller may supply its own
 * generator; otherwise a GraphQL mutation writes the text from the campaign's name and the current
 * message. `AiWriting` handles the streaming, undo and failures.
 */
import { useSelector } from 'react-redux';
import { useProductAnalytics } from '#src/core/analytics/useProductAnalytics.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { readBlastMarketingSettings } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { campaignSelectors } from '#src/marketing/blast-campaigns/campaignModels.ts';
import { useCampaignWizard } from '#src/marketing/campaign-wizard/CampaignWizardContext.ts';
import { AiWriting } from '#src/marketing/shared/AiWriting.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { GenerateSmsMessage } from './generateSmsMessage.graphql.ts';

interface SmsAiWritingProps {
  value: string;
  onChange: (text: string) => void;
  reservedCharacters: number;
  onStream: (isStreaming: boolean) => void;
  /** For a message that belongs to an email. Without it, a message that stands on its own is written. */
  onGenerate?: (message: { reservedCharacters: number; text: string }) => Promise<string>;
}

/** Has a text message written, where a service for that is there. */
export function SmsAiWriting({
  value,
  onChange,
  reservedCharacters,
  onStream,
  onGenerate,
}: SmsAiWritingProps) {
  useLoadOnMount(() => readBlastMarketingSettings());
  // Missing until the settings are in the store, so the buttons stay hidden until then.
  const isOffered = useSelector(campaignSelectors.getBlastMarketingSettings)?.hasAiWriting;
  const { ampli, getBaseEventProps } = useProductAnalytics();
  const { campaign } = useCampaignWizard();
  const { values } = FormBinding.useFormContext<{ title?: string }>();
  // Has to come after the hooks, which React needs in the same order at every render.
  if (!isOffered) return null;

  // A function, so the properties are gathered when something happens. `draft_description` is
  // therefore the text before writing at the start, and the text with the generated part at an
  // undo.
  const event = () => ({
    ...getBaseEventProps(),
    campaign_id: campaign.id,
    campaign_channel: campaign.multichannelSupport ? 'multichannel' : campaign.channel,
    campaign_type: campaign.campaignType,
    description_type: 'sms_message',
    draft_description: value,
  });
  async function generate() {
    // Both ways get the reserved characters, so that the writer knows how much room is already
    // taken.
    if (onGenerate) return onGenerate({ reservedCharacters, text: value });
    const input = { campaignName: values.title ?? '', messageText: value, reservedCharacters };
    const { generateSmsMessage } = await orFail(mainGraphqlClient.mutation(GenerateSmsMessage, { input }));
    // An empty answer counts as a failure. `AiWriting` catches the error and leaves the text as it
    // was, where an empty string would have erased it.
    if (!generateSmsMessage.llmContent) throw new Error('BlastMarketing_generateSmsMessage gave no content');
    return generateSmsMessage.llmContent;
  }
  return (
    <AiWriting
      value={value}
      onChange={onChange}
      onGenerate={generate}
      onStream={onStream}
      onStart={(type) => ampli?.aiBlastContentClicked({ ...event(), ai_type: type })}
      onUndo={() => ampli?.aiBlastContentUndoClicked(event())}
      onError={(message) => ampli?.errorShown({ ...event(), error_message: message })}
    />
  );
}
