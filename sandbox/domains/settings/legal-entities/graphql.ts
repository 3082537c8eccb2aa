import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Document, LegalEntity, VerificationProblem } from '#sandbox/model/legalEntities.ts';
import type { LegalEntityType } from '#src/settings/wire.ts';
import { fieldConfigurationsFor } from './fieldConfigurations.ts';
import {
  type Answers,
  beginAccountChange,
  beginOnboarding,
  fileIdsOf,
  openEntityOf,
  removePerson,
  saveAnswers,
  sessionOf,
  submitOnboarding,
} from './onboarding.ts';

interface Asked {
  countryCode: string;
  legalEntityType: LegalEntityType;
  residentialCountryCode?: string;
}

export default {
  Query: {
    LegalEntities_legalEntities: (_, _args, { tables, workspace, demand }) => {
      demand('EDIT_BILLING_INFO');
      return tables.legalEntitiesOf(workspace.id);
    },

    LegalEntities_fieldConfigurations: (_, asked: Asked, { demand }) => {
      demand('EDIT_BILLING_INFO');
      return fieldConfigurationsFor(asked.countryCode, asked.legalEntityType, asked.residentialCountryCode);
    },

    LegalEntities_activeOnboardingSession: (_, { legalEntityId }: { legalEntityId?: string }, visit) => {
      visit.demand('EDIT_BILLING_INFO');
      const entity = openEntityOf(visit, legalEntityId);
      return entity && sessionOf(entity);
    },
  },

  Mutation: {
    LegalEntities_initializeOnboardingSession: (
      _,
      { changesBankAccount, legalEntityId }: { changesBankAccount?: boolean; legalEntityId?: string },
      visit,
    ) => {
      visit.demand('EDIT_BILLING_INFO');
      return sessionOf(
        changesBankAccount ? beginAccountChange(visit, legalEntityId) : beginOnboarding(visit),
      );
    },
    LegalEntities_saveAnswers: (_, { input }: { input: Answers }, visit) => {
      visit.demand('EDIT_BILLING_INFO');
      return saveAnswers(visit, input);
    },
    LegalEntities_removePerson: (_, sent: { legalEntityId: string; childEntityId: string }, visit) => {
      visit.demand('EDIT_BILLING_INFO');
      return removePerson(visit, sent.legalEntityId, sent.childEntityId);
    },
    LegalEntities_submitOnboarding: (
      _,
      { input }: { input: { legalEntityId: string; twoFactorRunToken?: string } },
      visit,
    ) => {
      visit.demand('EDIT_BILLING_INFO');
      return submitOnboarding(visit, input);
    },
  },

  LegalEntities_LegalEntity: {
    files: (entity: LegalEntity, _args, { tables }) =>
      fileIdsOf(entity).flatMap((id) => tables.files.get(id) ?? []),
  },

  LegalEntities_Document: { fileIds: ({ fileIds = [] }: Document) => fileIds },

  LegalEntities_VerificationProblem: {
    message: ({ message }: VerificationProblem, _args, { words }) => words.say(message),
  },
} satisfies Resolvers;
