import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { ClientSegment } from '#sandbox/model/clientSegments.ts';
import type { PredefinedSegmentType } from '#src/clients/wire.ts';
import { CAMPAIGN_AUDIENCE as AUDIENCE, type CampaignAudience } from '#src/marketing/wire.ts';
import { variablesOf } from './variables.ts';

interface MessageWish {
  campaignName: string;
  messageText: string;
}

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
    /** No model stands behind it: it rearranges what it is given, and says that it is a sample. */
    BlastMarketing_generateSmsMessage: (_, { input }: { input: MessageWish }, visit) => {
      visit.demand('MARKETING');
      const { campaignName, messageText } = input;
      const sentences = messageText.match(/[^.!?]+[.!?]*\s*/g) ?? [
        campaignName || 'We have news for you',
        `See you at ${visit.workspace.name}!`,
      ];
      const text = sentences.map((sentence) => sentence.trim()).toReversed();
      return { llmContent: `Sample: ${text.join(' ')}` };
    },
  },
  Customers_SegmentDefinition: {
    blastMarketingAudience: ({ predefined }: ClientSegment) => ({
      customerAudience: (predefined && AUDIENCES[predefined.type]) ?? null,
    }),
  },
} satisfies Resolvers;
