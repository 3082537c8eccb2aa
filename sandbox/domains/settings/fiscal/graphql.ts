/*
 * Answers GraphQL queries about French fiscal records and hands out a download address for a
 * monthly archive. Archives aren't kept as records: their list is worked out anew on each request,
 * and the CSV is written and stored when its address is asked for. Both archive resolvers demand
 * the billing right before they look for the location.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { fileAddress, storeFile } from '#sandbox/storage/storage.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { fiscalCsv, taxArchivesOf } from './records.ts';

export default {
  Query: {
    nf525FiscalEntities: (_, _args, { tables, workspace }) =>
      tables
        .locationsOf(workspace.id)
        .filter(({ deletedAt }) => !deletedAt && workspace.countryCode === 'FR')
        .map(({ id }) => ({
          locationId: id,
          activatedAt: tables.locationSelling.get(id)?.fiscalActivatedAt ?? null,
        })),

    nf525SoftwareVersion: () => '2026.1',

    nf525TaxArchives: (_, { locationId }: { locationId: string }, visit) => {
      visit.demand('EDIT_BILLING_INFO');
      return taxArchivesOf(visit, visibleLocation(visit, locationId));
    },
  },

  Mutation: {
    generateNf525TaxArchiveDownloadUrl: (_, { input }: { input: { id: string } }, visit) => {
      visit.demand('EDIT_BILLING_INFO');
      const { tables, workspace } = visit;
      // An archive's id is the location's id, a hyphen and the month, so "12-2026-02" leads to
      // location "12". This needs location ids without hyphens.
      const location = visibleLocation(visit, input.id.split('-')[0]);
      // The id must be one of the six current archives; an older month ends in the 404.
      const archive = taxArchivesOf(visit, location).find(({ id }) => id === input.id);
      if (!archive) throw new Refusal(404, 'This archive doesn’t exist.');
      const { cashRegisterCode, periodStart, periodEnd } = archive;
      const bytes = Buffer.from(fiscalCsv(visit, 'fiscal-entries', location.id, periodStart, periodEnd));
      const file = storeFile(tables, {
        businessId: workspace.id,
        name: `${cashRegisterCode} ${periodStart} ${periodEnd}.csv`,
        type: 'text/csv',
        bytes,
      });
      return { url: fileAddress(visit, file.id) };
    },
  },
} satisfies Resolvers;
