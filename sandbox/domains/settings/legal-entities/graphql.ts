import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { VerificationProblem } from '#sandbox/model/legalEntities.ts';

export default {
  Query: {
    LegalEntities_legalEntities: (_, _args, { tables, workspace, demand }) => {
      demand('EDIT_BILLING_INFO');
      return tables.legalEntitiesOf(workspace.id);
    },
  },

  LegalEntities_VerificationProblem: {
    message: ({ message }: VerificationProblem, _args, { words }) => words.say(message),
  },
} satisfies Resolvers;
