/*
 * Puts the home business into one of three billing situations for the sandbox: the posted `by` is
 * checked against a fixed list, then written as a migration that is done only for `legal entity`.
 */
import { readCommand } from '#sandbox/control/readCommand.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';

const WAYS = ['nobody', 'record', 'legal entity'];

export default restDomain(
  {
    'POST /billing-details': ({ world, body }) => {
      const { by = '' } = readCommand(body, 'by') as { by?: string };
      if (!WAYS.includes(by)) throw new Refusal(400, `Choose one of these: ${WAYS.join(', ')}.`);
      const { tables, home: id } = world;
      const isDone = by === 'legal entity';
      if (tables.billingMigrations.get(id)) tables.billingMigrations.change(id, { isDone });
      else tables.billingMigrations.add({ id, isDone });
      // The other two choices leave existing billing information as it is and add none.
      if (by === 'nobody') tables.billingInformation.remove(id);
      world.publish({ table: 'billingInformation', businessId: id, ids: [id] });
      return noContent();
    },
  },
  '/__sandbox',
);
