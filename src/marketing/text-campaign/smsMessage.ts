import { __, n__ } from '#src/marketing/texts.ts';
import { CAMPAIGN_LINK_TYPE as LINK_TYPE, type CampaignLinkType } from '#src/marketing/wire.ts';

/** How the server counts a message. */
export interface SmsValidation {
  size: number;
  /** How many text messages it is sent as. */
  segments: number;
  segmentLimit: number;
  totalLimit: number;
  valid: boolean;
  /** The characters for the link and for unsubscribing. */
  offsetSize: number;
  optOutMessage: string;
}

interface Measured {
  length: number;
  totalLength: number;
  totalLimit: number;
  isValid: boolean;
}

export function validateSmsMessage({ length, totalLength, totalLimit, isValid }: Measured) {
  if (!length) return __('Message is required');
  if (totalLength > totalLimit)
    return n__(
      'The length of the message must be %{limit} character or fewer',
      'The length of the message must be %{limit} characters or fewer',
      totalLimit,
      { limit: totalLimit },
    );
  return isValid ? undefined : __('Message is invalid');
}

/** "161/306 (2 messages)" */
export function getSmsCounterText({
  size = 0,
  segmentLimit = 0,
  segments = 0,
  isStreaming = false,
}: Partial<SmsValidation> & { isStreaming?: boolean }) {
  return segmentLimit
    ? n__(
        '%{characterCount}/%{maxCharacterCount} (%{messagesCount} message)',
        '%{characterCount}/%{maxCharacterCount} (%{messagesCount} messages)',
        segments,
        {
          characterCount: isStreaming ? 0 : size,
          maxCharacterCount: segmentLimit * segments,
          messagesCount: segments,
        },
      )
    : undefined;
}

/** Removes repeated spaces, and spaces at the start or end of a line. */
export const normaliseSmsWhitespace = (text: string) =>
  text
    .replaceAll(/[^\S\n\r]+/g, ' ')
    .replaceAll(/(?<=[\n\r])[^\S\n\r]/g, '')
    .replaceAll(/[^\S\n\r][\n\r]+/g, '\n');

/** The server makes two of the links itself, so they are named by their type. */
export const resolveSmsLink = (linkType: CampaignLinkType, link: string) =>
  linkType === LINK_TYPE.CUSTOM_LINK ? link : linkType;
