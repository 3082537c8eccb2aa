/*
 * Draws a campaign's text message in a phone preview: the body with its variables filled in, then
 * the link, then any opt-out instructions after a line break. The link is a styled span that says
 * where it leads, not a working anchor. An empty body or missing opt-out text is left out, but the
 * link's span is drawn regardless.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { usePersonalizationVariables } from '#src/marketing/campaign-wizard/usePersonalizationVariables.ts';
import { __ } from '#src/marketing/texts.ts';
import {
  CAMPAIGN_LINK_TYPE as LINK_TYPE,
  CAMPAIGN_TYPE,
  type CampaignLinkType,
  type CampaignType,
} from '#src/marketing/wire.ts';
import { MessagePreviewDevice } from '#src/shared-ui/message-preview/MessagePreviewDevice.tsx';
import { TextMessageBubble } from '#src/shared-ui/message-preview/TextMessageBubble.tsx';
import { fillVariablePreviews } from '#src/shared-ui/rich-text/textVariables.ts';

interface TextMessagePreviewProps {
  campaignType?: CampaignType;
  smsBody: string;
  smsLinkType: CampaignLinkType;
  smsLink: string;
  /** The instructions to unsubscribe, as the server adds them. */
  optOutMessage?: string;
}

function describeLink({ campaignType, smsLinkType, smsLink }: TextMessagePreviewProps) {
  // A custom link is shown exactly as given, so an empty one leaves the span empty.
  if (smsLinkType === LINK_TYPE.CUSTOM_LINK) return smsLink;
  if (smsLinkType === LINK_TYPE.SMS_BOOST_LINK) return __('Link to your email');
  // A missing `campaignType` also ends up as "Booking link".
  return campaignType === CAMPAIGN_TYPE.VOUCHER ? __('Vouchers') : __('Booking link');
}

const link = css({ color: 'foreground.accent', textDecoration: 'underline' });

/** A campaign's text message as one client may read it. */
export function TextMessagePreview(message: TextMessagePreviewProps) {
  const { smsBody, optOutMessage } = message;
  const { personalizationVariables } = usePersonalizationVariables();
  return (
    <MessagePreviewDevice phone qaType="text-message-preview">
      <TextMessageBubble>
        {smsBody && `${fillVariablePreviews(smsBody, personalizationVariables)} `}
        <span className={link}>{describeLink(message)}</span>
        {optOutMessage && `\n${optOutMessage}`}
      </TextMessageBubble>
    </MessagePreviewDevice>
  );
}
