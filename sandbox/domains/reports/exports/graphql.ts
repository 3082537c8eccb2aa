/*
 * Makes report files on request, stores them and hands out a link that ends after a week. All
 * three mutations run through exported, which checks the rights, writes and stores the file and
 * turns a report that is too large into a failed outcome. Mailing is the same export with a last
 * step that sends the link.
 */
import { randomUUID } from 'node:crypto';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { fileAddress, storeFile } from '#sandbox/storage/storage.ts';
import { isEmail } from '#src/core/validators/isEmail.ts';
import { DATA_SIZE_LIMIT_EXCEEDED } from '#src/reports/wire.ts';
import { type ExportQuestion, reportFile } from './reportFile.ts';

const MOST_RECIPIENTS = 50;
/**
 * A week in milliseconds. The mail says 7 days in words, so the two must change together.
 */
const LINK_HOLDS = 7 * 86_400_000;

function demandExport({ demand }: Visit) {
  demand('CAN_EXPORT_REPORTS');
  demand('ACCESS_REPORTS');
}

/** What is too large for a table is too large for a file. */
async function exported(
  visit: Visit,
  question: ExportQuestion,
  then?: (file: Awaited<ReturnType<typeof reportFile>>, url: string) => void,
) {
  demandExport(visit);
  try {
    const file = await reportFile(visit, question);
    const { name, type, bytes } = file;
    const addressEndsAt = visit.world.clock.milliseconds + LINK_HOLDS;
    const businessId = visit.workspace.id;
    const { id } = storeFile(visit.tables, { businessId, name, type, bytes, addressEndsAt });
    const url = fileAddress(visit, id);
    // Runs only once the file is stored, so no mail goes out for a failed export.
    then?.(file, url);
    return { id, status: 'COMPLETED', errorCode: null, url };
  } catch (error) {
    // Only the size limit becomes an answer; other refusals and errors go on to the caller.
    if (!(error instanceof Refusal) || error.message !== DATA_SIZE_LIMIT_EXCEEDED) throw error;
    return { id: randomUUID(), status: 'FAILED', errorCode: error.message, url: null };
  }
}

export default {
  Mutation: {
    exportReport: (_, question: ExportQuestion, visit) => exported(visit, question),
    exportReportV2: (_, { input }: { input: ExportQuestion }, visit) => exported(visit, input),

    exportReportToEmail(_, { recipients, ...question }: ExportQuestion & { recipients: string[] }, visit) {
      const { world, employee, words } = visit;
      // exported asks again, but here it comes before the addresses are judged, so a missing right
      // is what gets reported.
      demandExport(visit);
      // Trimmed before the Set, so the same address with a stray space counts once towards the
      // limit.
      const to = [...new Set(recipients.map((address) => address.trim()))];
      if (!to.length || to.length > MOST_RECIPIENTS || !to.every(isEmail))
        throw new Refusal(422, 'Enter at least one email address to send the report to.');
      // One mail for all of them, in the language of the report.
      return exported(visit, question, ({ title, days, scope, name }, url) =>
        world.send(employee, () => ({
          kind: 'email',
          to: to.join(', '),
          subject: [title, days].filter(Boolean).join(', '),
          text: `${words.say('$1 has sent you a report.', employee.firstName)}\n\n${[name, ...scope].join('\n')}\n${url}\n\n${words.say('The link works for 7 days.')}`,
        })),
      );
    },
  },
} satisfies Resolvers;
