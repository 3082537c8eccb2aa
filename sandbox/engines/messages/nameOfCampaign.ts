import type { Words } from './words.ts';
import { CAMPAIGN_TYPE as TYPE } from '#src/marketing/wire.ts';
import type { Campaign } from '#sandbox/model/campaigns.ts';

const TYPE_NAMES = {
  [TYPE.EMAIL_COMPOSER]: 'Email message',
  [TYPE.QUICK_UPDATE]: 'Quick update',
  [TYPE.SPECIAL_OFFER]: 'Special offer',
  [TYPE.VOUCHER]: 'Voucher',
};

/** Until somebody names a campaign, its type is its name, as on the list of campaigns. */
export const nameOfCampaign = (
  { title, campaignType }: Pick<Campaign, 'title' | 'campaignType'>,
  { say }: Pick<Words, 'say'>,
) => title || say(TYPE_NAMES[campaignType]);
