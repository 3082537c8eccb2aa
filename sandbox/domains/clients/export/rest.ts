/*
 * Makes report files and hands out their addresses. A POST builds the file before it answers,
 * stores it and returns its id, so a GET for that id can report `COMPLETED` straight away. The
 * client list is put together here as a CSV file in the reader's language, while the fee report
 * comes from `feeActivityFile`. The two reports differ in who may have them, and both handlers
 * treat them separately.
 */
import { newestFirst } from '#sandbox/domains/clients/listing.ts';
import { personalData } from '#sandbox/engines/access/personalData.ts';
import { feeActivityFile } from '#sandbox/engines/platform/feeActivityFile.ts';
import { agreementsAimedAt } from '#sandbox/engines/wallets/merchants.ts';
import { json, Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { fileAddress, storeFile } from '#sandbox/storage/storage.ts';
import { twoDigits } from '#sandbox/world/wallClock.ts';
import { CLIENT_LIST_REPORT, type Gender } from '#src/clients/wire.ts';
import { csvStyleOf, writeCsv } from '#src/core/files/csv.ts';
import { FEE_ACTIVITY_REPORT } from '#src/payment-processing/wire.ts';

/**
 * `rowOf` returns its cells in this order, so a column has to be added or moved in both places.
 * The split takes a comma and one whitespace character, which lets the line break after `Source,`
 * count as a space; indenting the second line would put spaces into the name `Blocked`. Each name
 * is also what `words.say` is asked to translate.
 */
const HEAD =
  `Client ID, First name, Last name, Email, Mobile number, Additional phone, Gender, Birthday, Tags, Source,
Blocked, Accepts marketing emails, Accepts marketing texts, Added, Client notes`.split(/,\s/);

/** Such words an import reads in every language. */
const GENDERS: Record<Gender, string> = {
  female: 'Female',
  male: 'Male',
  other: 'Non-binary',
  no_share: 'Prefer not to say',
};

/**
 * The row depends on who asks: notes need `VIEW_NOTES`, the additional number needs
 * `CAN_SEE_CUSTOMER_CONTACT_DETAILS`, and names and contact details go through `personalData`.
 * What may not be shown leaves an empty cell, never a missing one, or the later cells would slip
 * under the wrong headings.
 */
function rowOf(visit: Visit, client: Client) {
  const { words, tables } = visit;
  const { clientTags, clientSources, notesOfClient } = tables;
  const yesOrNo = (isSo: boolean) => words.say(isSo ? 'Yes' : 'No');
  const source = clientSources.get(client.sourceId);
  const { id, firstName, lastName, email, contactNumber } = personalData(visit, client);
  const { birthday, marketingConsent } = client;
  const notes = visit.may('VIEW_NOTES') ? newestFirst(notesOfClient(id), ({ displayAt }) => displayAt) : [];
  // A birthday may lack its year: the empty array then vanishes in `flat()`, so 12 November gives
  // `11-12`, and with the year 1990 `1990-11-12`. Only a default source is translated, as others
  // bear the name that they were given.
  return [
    id,
    firstName,
    lastName,
    email ?? '',
    contactNumber ?? '',
    (visit.may('CAN_SEE_CUSTOMER_CONTACT_DETAILS') && client.additionalNumber) || '',
    client.gender ? words.say(GENDERS[client.gender]) : '',
    birthday
      ? [birthday.year ?? [], twoDigits(birthday.month), twoDigits(birthday.day)].flat().join('-')
      : '',
    client.tagIds.map((tagId) => clientTags.need(tagId).name).join(', '),
    source?.isDefault ? words.say(source.name) : (source?.name ?? ''),
    yesOrNo(client.blocked),
    yesOrNo(marketingConsent.email),
    yesOrNo(marketingConsent.sms),
    client.createdAt.slice(0, 10),
    notes
      .map(({ body }) => body)
      .filter(Boolean)
      .join('\n\n'),
  ];
}

export default restDomain(
  {
    'POST /exports/report': async (request) => {
      // `Object` turns a missing body into `{}`, so such a request gets as far as the checks below
      // instead of failing here.
      const { report, exportFormat, year, month } = Object(request.body) as Record<string, unknown>;
      // Branches off before `DOWNLOAD_CUSTOMERS` is demanded, so that permission has no bearing on
      // the fee report.
      if (report === FEE_ACTIVITY_REPORT)
        return json(
          { id: storeFile(request.tables, await feeActivityFile(request, Number(year), Number(month))).id },
          201,
        );
      const { tables, workspace, demand } = request;
      demand('DOWNLOAD_CUSTOMERS');
      if (report !== CLIENT_LIST_REPORT || exportFormat !== 'csv')
        throw new Refusal(422, 'You can only export the client list here, as a CSV file.');
      const { words } = request;
      const head = HEAD.map((name) => words.say(name));
      const rows = [head, ...tables.clientsOf(workspace.id).map((client) => rowOf(request, client))];
      const bytes = Buffer.from(writeCsv(rows, csvStyleOf(words.language)));
      const { id } = storeFile(tables, {
        businessId: workspace.id,
        name: 'clients.csv',
        type: 'text/csv',
        bytes,
      });
      return json({ id }, 201);
    },

    'GET /exports/:id': (request) => {
      const file = request.tables.files.get(request.params.id);
      // A merchant account isn't one of the team's workspaces, so it is checked separately.
      if (file && agreementsAimedAt(request).some((one) => one.merchantProviderId === file.businessId))
        return json({ status: 'COMPLETED', url: fileAddress(request, file.id) });
      request.demand('DOWNLOAD_CUSTOMERS');
      // A file of another business gets the same answer as one that doesn't exist, so the answer
      // doesn't tell which ids are in use.
      if (file?.businessId !== request.workspace.id) throw new Refusal(404, 'This export doesn’t exist.');
      return json({ status: 'COMPLETED', url: fileAddress(request, file.id) });
    },
  },
  '/services/reports/api',
);
