import { useEffect, useState } from 'react';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { measureSms } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import type { BlastMarketingCampaign } from '#src/marketing/blast-campaigns/campaignModels.ts';
import { __ } from '#src/marketing/texts.ts';
import { resolveSmsLink, type SmsValidation, validateSmsMessage } from './smsMessage.ts';

const TYPING_PAUSE = 200;

type MessageWords = Pick<BlastMarketingCampaign, 'smsBody' | 'smsLinkType' | 'smsLink'>;

const measure = ({ smsBody, smsLinkType, smsLink }: MessageWords) =>
  measureSms({ body: smsBody, link: resolveSmsLink(smsLinkType, smsLink) });

const problemOf = (text: string, { size, totalLimit, valid }: SmsValidation) =>
  validateSmsMessage({ length: text.trim().length, totalLength: size, totalLimit, isValid: valid });

/** Why a message can't be sent. Only the server's count for the current text can tell. */
export const findMessageProblem = async (words: MessageWords) =>
  problemOf(words.smsBody, await measure(words));

/** How the server counts what is being typed. */
export function useMeasuredMessage({ smsBody, smsLinkType, smsLink }: MessageWords) {
  const { lastData, error, isLoading } = useNewestRead(
    { smsBody, smsLinkType, smsLink },
    measure,
    TYPING_PAUSE,
  );
  useEffect(() => {
    if (error) toastService.addErrorToast(__('Something went wrong, couldn’t validate message content'));
  }, [error]);
  // The last count stays while a newer one is loading or has failed.
  const [sizes, setSizes] = useState(lastData);
  if (lastData && lastData !== sizes) setSizes(lastData);
  return { sizes, isCounting: isLoading };
}
