import { css } from '#src/design-system/foundations/css.ts';
import { usePersonalizationVariables } from '#src/marketing/campaign-wizard/usePersonalizationVariables.ts';
import { __ } from '#src/marketing/texts.ts';
import { CAMPAIGN_LINK_TYPE as LINK_TYPE, type CampaignLinkType } from '#src/marketing/wire.ts';
import { MessagePreviewDevice } from '#src/shared-ui/message-preview/MessagePreviewDevice.tsx';
import { TextMessageBubble } from '#src/shared-ui/message-preview/TextMessageBubble.tsx';
import { fillVariablePreviews } from '#src/shared-ui/rich-text/textVariables.ts';

interface TextMessagePreviewProps {
  smsBody: string;
  smsLinkType: CampaignLinkType;
  smsLink: string;
  /** The instructions to unsubscribe, as the server adds them. */
  optOutMessage?: string;
}

const LINKS = {
  [LINK_TYPE.BOOK_NOW_LINK]: () => __('Booking link'),
  [LINK_TYPE.SMS_BOOST_LINK]: () => __('Link to your email'),
};

const link = css({ color: 'foreground.accent', textDecoration: 'underline' });

/** A campaign's text message as one client may read it. */
export function TextMessagePreview({
  smsBody,
  smsLinkType,
  smsLink,
  optOutMessage,
}: TextMessagePreviewProps) {
  const { personalizationVariables } = usePersonalizationVariables();
  return (
    <MessagePreviewDevice phone qaType="text-message-preview">
      <TextMessageBubble>
        {smsBody && `${fillVariablePreviews(smsBody, personalizationVariables)} `}
        <span className={link}>{smsLinkType === LINK_TYPE.CUSTOM_LINK ? smsLink : LINKS[smsLinkType]()}</span>
        {optOutMessage && `\n${optOutMessage}`}
      </TextMessageBubble>
    </MessagePreviewDevice>
  );
}
