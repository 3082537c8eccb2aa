/*
 * Answers the requests by which a salon imports clients from a CSV file: a template to fill in, a
 * presigned upload, the start of the import and its progress. The start names the upload by its
 * fileId, checks the mapping and the consent column, and then hands the table to runImport. The
 * job it returns has not read a row yet, so the caller has to ask for it again until isDone is
 * true. Each route demands CUSTOMERS before it does anything else.
 */
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { ClientImport } from '#sandbox/model/clientJobs.ts';
import { csvAnswer, uploadedCsv } from '#sandbox/storage/csvFiles.ts';
import { presign } from '#sandbox/storage/storage.ts';
import { type AgreedClients, yesIn } from '#src/clients/import/marketingColumns.ts';
import { IMPORT_FIELDS, LARGEST_CLIENT_FILE } from '#src/clients/wire.ts';
import type { CsvTable } from '#src/core/files/csv.ts';
import { runImport, type Mapping } from './runImport.ts';

/**
 * Used both when the upload is presigned and when the uploaded file is read, so the two steps
 * agree on the purpose.
 */
const UPLOAD_PURPOSE = 'client import';

/** One for each of the import's fields, in their order. */
const TEMPLATE_HEAD =
  'First name, Last name, Email, Mobile number, Gender, Birthday, Client notes, Tags'.split(', ');

/**
 * The counts are shown while the import runs, but the lists of rows stay empty until it is done.
 */
const importResource = ({
  id,
  isDone,
  rowCount,
  importedCount,
  completedCount,
  agreedCount,
  agreedNewCount,
  agreedChannels,
  refusedRows,
  incompleteRows,
}: ClientImport) =>
  resource('customer-imports', {
    id,
    isDone,
    rowCount,
    importedCount,
    completedCount,
    agreedCount,
    agreedNewCount,
    agreedChannels,
    refusedCount: refusedRows.length,
    refusedRows: isDone ? refusedRows : [],
    incompleteRows: isDone ? incompleteRows : [],
  });

function readMapping(sent: unknown, columns: readonly string[]): Mapping {
  // Object() turns null or a plain value into an object, so taking field and column out of it
  // can't throw. A body of [null] ends in the 422 below, because it has no first name.
  const pairs = (Array.isArray(sent) ? sent : []).map((pair) => Object(pair) as Record<string, string>);
  const mapping: Mapping = Object.fromEntries(pairs.map(({ field, column }) => [field, column]));
  // Fields without a column drop out here. If first and last name both point to "Name", two
  // columns are chosen but the set holds one, and the mapping is refused.
  const chosen = IMPORT_FIELDS.flatMap((field) => mapping[field] || []);
  if (
    !mapping.first_name ||
    new Set(chosen).size < chosen.length ||
    chosen.some((one) => !columns.includes(one))
  )
    throw new Refusal(422, 'Choose a column for the first name, and use each column only once.');
  return mapping;
}

function readAgreed(sent: unknown, table: CsvTable): AgreedClients {
  // A string names the column with the answers, and true stands for the whole list. Anything else
  // that isn't a string, such as null or a missing value, means no consent.
  if (typeof sent !== 'string') return sent === true;
  if (!yesIn(table, sent)) throw new Refusal(422, 'Choose a column that contains only yes and no.');
  return sent;
}

export default restDomain(
  {
    'GET /customer-imports/template': (request) => {
      request.demand('CUSTOMERS');
      return csvAnswer(request, [TEMPLATE_HEAD.map((name) => request.words.say(name))]);
    },

    'POST /customer-imports/presign': (request) => {
      request.demand('CUSTOMERS');
      return jsonApi(resource('presigns', presign(request, LARGEST_CLIENT_FILE, UPLOAD_PURPOSE)));
    },

    'POST /customer-imports': (request) => {
      request.demand('CUSTOMERS');
      const {
        fileId = '',
        mapping: sent,
        hasWholeNames,
        agreedToMarketing,
      } = attributesOf<{
        fileId: string;
        mapping: unknown;
        hasWholeNames: boolean;
        agreedToMarketing: unknown;
      }>(request.body);
      const table = uploadedCsv(request, fileId, UPLOAD_PURPOSE);
      const mapping = readMapping(sent, table.columns);
      const agreed = readAgreed(agreedToMarketing, table);
      // Notes need a permission of their own. It is asked for before the upload is removed, so a
      // refusal leaves the file in place for another try.
      if (mapping.client_notes) request.demand('MANAGE_OWN_NOTES', 'MANAGE_ALL_NOTES');
      // An upload is used only once, and a list of people shouldn't be kept longer than needed.
      request.tables.files.remove(fileId);
      return jsonApi(
        importResource(runImport(request, fileId, table, { ...mapping, hasWholeNames }, agreed)),
        {},
        201,
      );
    },

    'GET /customer-imports': ({ tables, workspace, query, demand }) => {
      demand('CUSTOMERS');
      const imports = tables
        .clientImportsOf(workspace.id)
        .filter(({ fileId }) => fileId === query.get('fileId'));
      return jsonApi(imports.map(importResource));
    },

    'GET /customer-imports/:id': ({ tables, params, employee, own, demand }) => {
      demand('CUSTOMERS');
      const job = own(tables.clientImports, params.id);
      // The refused rows show what was in somebody else's file.
      if (job.employeeId !== employee.id) demand('CAN_SEE_CUSTOMER_CONTACT_DETAILS');
      return jsonApi(importResource(job));
    },
  },
  '/services/customers',
);
