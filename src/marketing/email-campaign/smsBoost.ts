/*
 * Holds the field names, the subtitle and the text generation for the message that accompanies an
 * email. The generation goes through a GraphQL mutation and returns only the text.
 */
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { __, n__ } from '#src/marketing/texts.ts';
import { GenerateSmsBoostMessage } from './generateSmsBoostMessage.graphql.ts';

export const SMS_BOOST_FIELDS = { CONTENT: 'smsContent', ENABLED: 'smsBoostEnabled' } as const;

/**
 * Without a count, as while the costs are still being read, the general sentence is used, just as
 * for 0.
 */
export const getSmsBoostSubtitle = (clientsCount = 0) =>
  clientsCount > 0
    ? n__(
        'Reach up to %{clientsCount} additional client',
        'Reach up to %{clientsCount} additional clients',
        clientsCount,
        { clientsCount },
      )
    : __('Increase campaign engagement');

interface BoostWish {
  campaignName: string;
  /** The email's text, which the message can use. */
  emailBodyContent: string;
  reservedCharacters: number;
  smsContent: string;
}

/**
 * The form's smsContent is sent as messageText; the other fields keep their names.
 */
export async function generateSmsBoostMessage({ smsContent: messageText, ...wish }: BoostWish) {
  const input = { ...wish, messageText };
  const { generateSmsBoostMessage: answer } = await orFail(
    mainGraphqlClient.mutation(GenerateSmsBoostMessage, { input }),
  );
  // An empty text counts as a failure too, so callers never get one.
  if (!answer.llmContent)
    throw new Error('BlastMarketing_generateSmsBoostMessage failed to return any content');
  return answer.llmContent;
}
