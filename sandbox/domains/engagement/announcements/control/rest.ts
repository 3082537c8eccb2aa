/*
 * Sets which announcements a person still has to be told about. The sent list replaces the
 * person's old one, so an empty list clears it.
 */
import { readCommand } from '#sandbox/control/readCommand.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain(
  {
    'POST /announcements': ({ world, tables, body }) => {
      const sent = readCommand(body, 'person pending') as { person?: string; pending?: string[] };
      if (!Array.isArray(sent.pending))
        throw new Refusal(400, 'Send a list of names in the field “pending”.');
      // Without a name the command is for the owner.
      const account = world.person(sent.person ?? 'owner');
      if (!account) throw new Refusal(404, `There’s nobody called ${sent.person} here.`);
      tables.accounts.change(account.id, { featureAnnouncements: sent.pending });
      return noContent();
    },
  },
  '/__sandbox',
);
