/*
 * Shows the email behind a text message's link inside the preview, or a phone with the reason why
 * there is nothing to show. It only decides between these; `EmailContentPreview` gets the
 * campaign's id and does the rest.
 */
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { EmailContentPreview } from '#src/marketing/email-campaign/EmailContentPreview.tsx';
import { __ } from '#src/marketing/texts.ts';
import { CAMPAIGN_LINK_TYPE, type CampaignLinkType } from '#src/marketing/wire.ts';
import { MessagePreviewDevice } from '#src/shared-ui/message-preview/MessagePreviewDevice.tsx';

const picture = { '& > span': { width: '700', height: '700' } } as const;

const PreviewUnavailable = ({ reason }: { reason: string }) => (
  <MessagePreviewDevice phone>
    <EmptyState
      isWhole
      about="unseen"
      header={__('Preview unavailable')}
      description={reason}
      css={picture}
    />
  </MessagePreviewDevice>
);

/** Where a text message's link leads. Only our own emails can be shown. */
export function LinkPreview({ smsLinkType, smsLink }: { smsLinkType: CampaignLinkType; smsLink: string }) {
  // The type has to be checked first: for a custom link, `smsLink` is a web address and must not
  // be passed on as a campaign id.
  if (smsLinkType !== CAMPAIGN_LINK_TYPE.SMS_BOOST_LINK)
    return <PreviewUnavailable reason={__('A link preview is not available for the selected link type.')} />;
  if (!smsLink) return <PreviewUnavailable reason={__('Choose an email campaign to see it here.')} />;
  return <EmailContentPreview campaignId={smsLink} />;
}
