/*
 * Answers the GraphQL queries and mutations about a business's legal entities, and works out
 * entity fields that need a permission, a clock or a translation. Every query and mutation checks
 * a permission before it reads or changes anything, and most of the work then goes to the
 * onboarding and billed entity modules. Onboarding runs in order: the initialize mutation finds or
 * opens an entity, saveAnswers stores one step at a time, and submitOnboarding checks the whole
 * and sends it for verification. The resolvers share no state of their own; what they keep goes
 * through the visit and its tables.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { accountHolderOf, legalNameOf } from '#sandbox/engines/wallets/accountHolders.ts';
import {
  demandBilling,
  maySeeBilling,
  ownEntitiesOf,
  ownEntity,
} from '#sandbox/engines/wallets/merchants.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { teamNameOf } from '#sandbox/model/business.ts';
import type { Document, LegalEntity, VerificationProblem } from '#sandbox/model/legalEntities.ts';
import type { LegalEntityType } from '#src/settings/wire.ts';
import { type BilledAnswers, createBilledEntity, saveBilledEntity } from './billedEntities.ts';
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

/**
 * In milliseconds, and always 365 days, so a leap day makes the review due one calendar day
 * earlier.
 */
const A_YEAR = 365 * 86_400_000;

/** People who may only see loans are told whose they are, and nothing more about the people behind the business. */
const forBilling =
  <Row>(rowsOf: (entity: LegalEntity, visit: Visit) => readonly Row[]) =>
  (entity: LegalEntity, _args: unknown, visit: Visit) =>
    maySeeBilling(visit) ? rowsOf(entity, visit) : [];

export default {
  Query: {
    // Either permission is enough. A visitor who may only see loans still gets the entities, but
    // forBilling then empties their fields, documents, child entities and files.
    LegalEntities_legalEntities: (_, _args, visit) => {
      if (!maySeeBilling(visit)) visit.demand('VIEW_BUSINESS_LOANS');
      return ownEntitiesOf(visit);
    },

    LegalEntities_fieldConfigurations: (_, asked: Asked, visit) => {
      demandBilling(visit);
      return fieldConfigurationsFor(asked.countryCode, asked.legalEntityType, asked.residentialCountryCode);
    },

    // Without an open entity there is no session, and the answer is undefined rather than a
    // refusal.
    LegalEntities_activeOnboardingSession: (_, { legalEntityId }: { legalEntityId?: string }, visit) => {
      demandBilling(visit);
      const entity = openEntityOf(visit, legalEntityId);
      return entity && sessionOf(entity);
    },

    LegalEntities_linkedLocations: (
      _,
      { legalEntityId }: { legalEntityId?: string | null },
      { tables, workspace, demand },
    ) => {
      demand('EDIT_BILLING_INFO');
      // A location without a chosen legal entity belongs to the first one.
      const [first] = tables.legalEntitiesOf(workspace.id);
      // The filter on legalEntityId has to come after the map: it compares the entity that was
      // worked out, so asking for the first entity also finds the locations that never chose one.
      return tables
        .locationsOf(workspace.id)
        .filter(({ deletedAt }) => !deletedAt)
        .map((location) => ({
          id: location.id,
          name: teamNameOf(location),
          legalEntityId: location.legalEntityId ?? first?.id ?? null,
          bankAccountId: location.bankAccountId ?? null,
        }))
        .filter((location) => !legalEntityId || location.legalEntityId === legalEntityId);
    },
  },

  Mutation: {
    LegalEntities_createLegalEntity: (_, { input }: { input: BilledAnswers }, visit) => {
      visit.demand('EDIT_BILLING_INFO');
      return createBilledEntity(visit, input);
    },
    LegalEntities_updateLegalEntity: (
      _,
      { input }: { input: BilledAnswers & { legalEntityId: string } },
      visit,
    ) => {
      visit.demand('EDIT_BILLING_INFO');
      return saveBilledEntity(visit, ownEntity(visit, input.legalEntityId), input);
    },
    // Both branches give back an entity, and sessionOf turns it into a session. The legalEntityId
    // counts only for a change of bank account; beginOnboarding picks the entity itself.
    LegalEntities_initializeOnboardingSession: (
      _,
      { changesBankAccount, legalEntityId }: { changesBankAccount?: boolean; legalEntityId?: string },
      visit,
    ) => {
      demandBilling(visit);
      return sessionOf(
        changesBankAccount ? beginAccountChange(visit, legalEntityId) : beginOnboarding(visit),
      );
    },
    LegalEntities_saveAnswers: (_, { input }: { input: Answers }, visit) => {
      demandBilling(visit);
      return saveAnswers(visit, input);
    },
    LegalEntities_removePerson: (_, sent: { legalEntityId: string; childEntityId: string }, visit) => {
      demandBilling(visit);
      return removePerson(visit, sent.legalEntityId, sent.childEntityId);
    },
    AdyenPlatform_confirmDataReview: (_, { input }: { input: { legalEntityId: string } }, visit) => {
      const { world, tables, demand } = visit;
      demand('EDIT_BILLING_INFO');
      const { id } = ownEntity(visit, input.legalEntityId);
      // The same text is stored and returned, so the client shows the moment that isDataReviewDue
      // will count from.
      const acknowledgedAt = world.clock.now().toString();
      tables.legalEntities.change(id, { dataReviewedAt: acknowledgedAt });
      return { acknowledgedAt };
    },
    LegalEntities_submitOnboarding: (
      _,
      { input }: { input: { legalEntityId: string; twoFactorRunToken?: string } },
      visit,
    ) => {
      demandBilling(visit);
      return submitOnboarding(visit, input);
    },
  },

  LegalEntities_LegalEntity: {
    // An entity without a dataReviewedAt is never due, nor is one that isn't VALID. A review at
    // 2025-03-19T00:00Z falls due at exactly 2026-03-19T00:00Z, because the comparison includes
    // the last millisecond.
    isDataReviewDue: (
      { verificationStatus, dataReviewedAt }: LegalEntity,
      _args: unknown,
      { world }: Visit,
    ) =>
      verificationStatus.status === 'VALID' &&
      dataReviewedAt !== undefined &&
      Date.parse(dataReviewedAt) + A_YEAR <= world.clock.milliseconds,
    accountHolderId: accountHolderOf,
    legalName: legalNameOf,
    // Everyone who is verified for payments may borrow.
    businessFinancingVerificationStatus: ({ verificationStatus }: LegalEntity) => verificationStatus.status,
    fields: forBilling(({ fields }) => fields),
    documents: forBilling(({ documents }) => documents),
    childEntities: forBilling(({ childEntities }) => childEntities),
    files: forBilling((entity, { tables }) => fileIdsOf(entity).flatMap((id) => tables.files.get(id) ?? [])),
  },

  LegalEntities_Document: { fileIds: ({ fileIds = [] }: Document) => fileIds },

  LegalEntities_VerificationProblem: {
    // Problems keep their message untranslated, and it is put into the visitor's language on each
    // read.
    message: ({ message }: VerificationProblem, _args, { words }) => words.say(message),
  },
} satisfies Resolvers;
