/*
 * Turns the values that campaigns carry on the wire into words, icons and tag colours for the
 * screen. Labels are stored as functions, so the translation is looked up when a label is drawn
 * and not when the module loads. The lookups for channel, audience and type go through labelFrom,
 * which answers an unknown value with an empty string; callers rely on that to fall back with ||.
 */
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { MessagePhoneIcon } from '#src/design-icons/MessagePhoneIcon.tsx';
import type { TagProps } from '#src/design-system/badges/Tag.tsx';
import { __ } from '#src/marketing/texts.ts';
import {
  CAMPAIGN_AUDIENCE as AUDIENCE,
  CAMPAIGN_CHANNEL as CHANNEL,
  CAMPAIGN_STATUS as STATUS,
  CAMPAIGN_TYPE as TYPE,
  type CampaignStatus,
} from '#src/marketing/wire.ts';
import type { BlastMarketingCampaign } from './campaignModels.ts';

type Labels = Partial<Record<string, () => string>>;
/**
 * A null or undefined value is looked up as an empty key, which has no entry in these tables, so
 * it ends as an empty string just like an unknown value.
 */
const labelFrom = (labels: Labels, value: string | null | undefined) => labels[value ?? '']?.() ?? '';

export const CHANNEL_LABELS = {
  [CHANNEL.EMAIL]: () => __('Email'),
  [CHANNEL.SMS]: () => __('SMS'),
};
export const getChannelName = (channel: string | null | undefined) => labelFrom(CHANNEL_LABELS, channel);

/** An email draft for both channels is just "Multichannel"; once it has been sent, its channel is added. */
export function getCampaignChannelLabel(channel: string, isMultichannel: boolean, status: string) {
  const name = getChannelName(channel);
  // A multichannel draft whose channel is SMS keeps its plain name, 'SMS'. An email draft passes
  // this line and becomes 'Multichannel'; the same campaign with status 'completed' becomes
  // 'Multichannel - Email'.
  if (!isMultichannel || (status === STATUS.DRAFT && channel !== CHANNEL.EMAIL)) return name;
  return status === STATUS.DRAFT ? __('Multichannel') : `${__('Multichannel')} - ${name}`;
}

export const CAMPAIGN_AUDIENCE_LABELS = {
  [AUDIENCE.ALL_CLIENTS]: () => __('All clients'),
  [AUDIENCE.NEW_CLIENTS]: () => __('New clients'),
  [AUDIENCE.RECENT_CLIENTS]: () => __('Recent clients'),
  [AUDIENCE.LOYAL_CLIENTS]: () => __('Loyal clients'),
  [AUDIENCE.LAPSED_CLIENTS]: () => __('Lapsed clients'),
  [AUDIENCE.CLIENTS_BY_CHANNEL]: () => __('Clients by channel'),
  [AUDIENCE.CLIENTS_WITH_APPOINTMENTS]: () => __('Clients by appointment date'),
  [AUDIENCE.CLIENTS_WITH_SALES]: () => __('Clients by sale date'),
};
export const getAudienceLabel = (audience: string | null | undefined) =>
  labelFrom(CAMPAIGN_AUDIENCE_LABELS, audience);

const TYPE_LABELS = {
  [TYPE.EMAIL_COMPOSER]: () => __('Email message'),
  [TYPE.QUICK_UPDATE]: () => __('Quick update'),
  [TYPE.SPECIAL_OFFER]: () => __('Special offer'),
  [TYPE.VOUCHER]: () => __('Voucher'),
};
export const getCampaignTypeLabel = (type: string | null | undefined) => labelFrom(TYPE_LABELS, type);

/** Until somebody names a campaign, its type is its name. */
export const campaignTitle = ({ title, campaignType }: BlastMarketingCampaign) =>
  title || getCampaignTypeLabel(campaignType) || __('Campaign');

/**
 * Everything that is not SMS gets the mail icon, an unknown channel included, so this never fails.
 */
export const channelIcon = ({ channel }: Pick<BlastMarketingCampaign, 'channel'>) =>
  channel === CHANNEL.SMS ? MessagePhoneIcon : MailIcon;

/**
 * Typed as a full Record, so a new CampaignStatus doesn't compile until it has a label and a
 * variant here.
 */
export const STATUS_LOOKS: Record<CampaignStatus, { label: () => string; variant: TagProps['variant'] }> = {
  [STATUS.DRAFT]: { label: () => __('Draft'), variant: 'neutral' },
  [STATUS.AWAITING_APPROVAL]: { label: () => __('Under review'), variant: 'warning' },
  [STATUS.SCHEDULED]: { label: () => __('Scheduled'), variant: 'info' },
  [STATUS.PENDING]: { label: () => __('Sending'), variant: 'accent' },
  [STATUS.COMPLETED]: { label: () => __('Sent'), variant: 'positive' },
};
