/*
 * Tells the person that the campaign is reviewed before it is sent, in a neutral callout with a
 * link to the help centre. The caller says whether a time was set, and that picks the wording.
 */
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { html__ } from '#src/marketing/texts.ts';
import { learnMore } from './learnMore.tsx';

/**
 * Both texts contain one link, which learnMore supplies for the a element, so a changed text has
 * to keep that element.
 */
const getCampaignReviewText = (isScheduled: boolean) =>
  isScheduled
    ? html__(
        'Your campaign is being reviewed by Quorvel, and will be sent at the scheduled time once approved. It usually takes less than 12 hours to review a campaign. <a>Learn more</a>',
        null,
        learnMore(HELP_CENTER_LINKS.CAMPAIGN_REVIEW),
      )
    : html__(
        'Your campaign is being reviewed by Quorvel, and will automatically be sent once approved. It usually takes less than 12 hours to review a campaign. <a>Learn more</a>',
        null,
        learnMore(HELP_CENTER_LINKS.CAMPAIGN_REVIEW),
      );

/** Between the payment and the sending somebody looks at it. */
export const CampaignReviewNotice = ({ isCampaignScheduled }: { isCampaignScheduled: boolean }) => (
  <Callout variant="neutral" description={getCampaignReviewText(isCampaignScheduled)} />
);
