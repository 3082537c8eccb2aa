/*
 * Answers the campaign editor's GraphQL requests: the variables that a text may use, sample
 * wordings for texts and mails, and the audience that belongs to a predefined client segment. The
 * query and the mutations demand MARKETING before they do anything else. The mutations differ only
 * in what they hand to one shared helper, and nothing here is stored, so the same input gives the
 * same sample again.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { ClientSegment } from '#sandbox/model/clientSegments.ts';
import type { PredefinedSegmentType } from '#src/clients/wire.ts';
import { CAMPAIGN_AUDIENCE as AUDIENCE, type CampaignAudience } from '#src/marketing/wire.ts';
import { variablesOf } from './variables.ts';

interface MessageWish {
  campaignName: string;
  messageText: string;
}

interface TextsWish {
  campaignName: string;
  texts: readonly string[];
}

/** There is no language model here: it only rearranges the text, and says that it is a sample. */
function rewrite({ workspace }: Visit, text: string, about: string) {
  // Each match is a run of text with its closing marks and the space after it. “Hi Ann! Come by”
  // gives “Hi Ann! ” and “Come by”, which ends up as “Sample: Come by Hi Ann!”. An empty text, or
  // one of marks alone, matches nothing and gets the two stock sentences, which are turned round
  // as well.
  const sentences = text.match(/[^.!?]+[.!?]*\s*/g) ?? [
    about || 'We have news for you',
    `See you at ${workspace.name}!`,
  ];
  return `Sample: ${sentences
    .map((sentence) => sentence.trim())
    .toReversed()
    .join(' ')}`;
}

/**
 * Partial, because not all predefined segments have a campaign audience. The resolver below
 * answers null for those, and for a segment that isn't predefined.
 */
const AUDIENCES: Partial<Record<PredefinedSegmentType, CampaignAudience>> = {
  NEW_CLIENTS: AUDIENCE.NEW_CLIENTS,
  RECENT_CLIENTS: AUDIENCE.RECENT_CLIENTS,
  LOYAL_CLIENTS: AUDIENCE.LOYAL_CLIENTS,
  LAPSED_CLIENTS: AUDIENCE.LAPSED_CLIENTS,
};

export default {
  Query: {
    BlastMarketing_personalizationVariables: (_, _args, visit) => {
      visit.demand('MARKETING');
      return { variables: variablesOf(visit).all };
    },
  },
  Mutation: {
    BlastMarketing_generateSmsMessage: (_, { input }: { input: MessageWish }, visit) => {
      visit.demand('MARKETING');
      return { llmContent: rewrite(visit, input.messageText, input.campaignName) };
    },
    BlastMarketing_generateSmsBoostMessage: (
      _,
      { input }: { input: MessageWish & { emailBodyContent: string } },
      visit,
    ) => {
      visit.demand('MARKETING');
      // When the mail starts with an empty line, the campaign's name stands in as the subject.
      const [firstLine = ''] = input.emailBodyContent.split('\n');
      return { llmContent: rewrite(visit, input.messageText, firstLine || input.campaignName) };
    },
    BlastMarketing_generateEmailTexts: (_, { input }: { input: TextsWish }, visit) => {
      visit.demand('MARKETING');
      return { llmTexts: input.texts.map((text) => rewrite(visit, text, input.campaignName)) };
    },
  },
  Customers_SegmentDefinition: {
    blastMarketingAudience: ({ predefined }: ClientSegment) => ({
      customerAudience: (predefined && AUDIENCES[predefined.type]) ?? null,
    }),
  },
} satisfies Resolvers;
