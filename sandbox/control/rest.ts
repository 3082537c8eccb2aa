/*
 * Answers the requests below /__sandbox/, by which tests and the control page read and change a
 * world. The handlers work directly on the world that comes with the request, so a change counts
 * for whatever that world answers next. Most bodies that are written by hand pass through
 * readCommand first, so an unknown member is refused before anything changes.
 */
import { switchFiscalMode } from '#sandbox/engines/locations/fiscal.ts';
import { json, noContent, page, Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Rule } from '#sandbox/http/rules.ts';
import { signIn } from '#sandbox/http/signIn.ts';
import { SALONS } from '#sandbox/salons/salons.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { controlPage } from './controlPage.ts';
import { readCommand, readTime } from './readCommand.ts';

/**
 * Being a member of the tables isn't enough: "toString" is in every ordinary object, too, and only
 * the check for Table turns it into a 404.
 */
function tableNamed(tables: Tables, name: string): Table<{ id: string }> {
  const table: unknown = name in tables && tables[name as keyof Tables];
  if (table instanceof Table) return table as Table<{ id: string }>;
  throw new Refusal(404, `The table “${name}” doesn’t exist.`);
}

/**
 * The members that a rule may have, separated by spaces as readCommand expects. A new member of
 * Rule is refused until it is added here.
 */
const RULE = 'method address operation times delay late gate twice status headers body lost';

/**
 * Without ?since=, the log compares with Number(null), which is 0, so entries numbered from 1 are
 * all returned.
 */
export default restDomain(
  {
    'GET /': ({ world, appOrigin }) => page(controlPage(world, appOrigin)),

    'GET /log': ({ world, query }) =>
      json(world.log.filter((entry) => entry.number > Number(query.get('since')))),

    'GET /outbox': ({ world }) => json(world.outbox),

    'GET /rules': ({ world }) => json(world.rules),
    'POST /rules': ({ world, body }) => {
      world.rules.push(readCommand(body, RULE) as Rule);
      return noContent();
    },
    'DELETE /rules': ({ world }) => {
      // Empties the list in place, so whoever holds the same array sees it empty as well.
      world.rules.length = 0;
      return noContent();
    },
    'POST /open-gate': ({ world, body }) => {
      world.gate((readCommand(body, 'gate') as { gate: string }).gate).resolve();
      return noContent();
    },

    'GET /clock': ({ world }) => json({ now: world.clock.now() }),
    'POST /clock': ({ world, body }) => {
      const { at, advance } = readCommand(body, 'at advance') as { at?: string; advance?: string };
      // The moment is set before the clock is advanced, so a command with both ends up at the
      // given moment plus the duration.
      if (at) world.clock.set(readTime(Temporal.Instant, at));
      if (advance) world.clock.advance(readTime(Temporal.Duration, advance));
      return json({ now: world.clock.now() });
    },

    'GET /session': ({ tables, session }) =>
      json({ person: tables.accounts.get(session.accountId)?.key ?? null, business: session.businessId }),
    'POST /session': (request) => {
      const { world, body } = request;
      // A missing person means the owner, while an explicit null signs out. The two must stay
      // distinct.
      const { person = 'owner', business = null } = readCommand(body, 'person business') as {
        person?: string | null;
        business?: string | null;
      };
      const account = person === null ? null : world.person(person);
      // Here undefined means that the name wasn't found; null is the wish to be nobody and goes on
      // to signIn.
      if (account === undefined) throw new Refusal(404, `There’s nobody called “${person}” in this world.`);
      return signIn(request, { accountId: account?.id ?? null, businessId: business });
    },

    'GET /seed': ({ world, tables }) =>
      json({
        salons: Object.keys(SALONS),
        people: tables.accounts
          .all()
          .map(({ key, firstName, lastName }) => ({ key, name: fullNameOf({ firstName, lastName }) })),
        businesses: tables.businesses.all().map(({ id, name }) => ({ id, name })),
        cases: world.cases,
      }),
    'POST /seed': ({ world, body }) => {
      const { salon, counts, reset } = readCommand(body, 'salon counts reset') as {
        salon?: string;
        counts?: Record<string, number>;
        reset?: boolean;
      };
      // Checked before the reset, so a refused command leaves the world as it was.
      if (counts && !salon) throw new Refusal(400, 'Counts are set for one salon. Send its name, too.');
      // The reset comes first; otherwise it would undo the visit to a salon named in the same
      // command.
      if (reset) world.reset();
      if (salon) world.visit(salon, counts);
      return noContent();
    },

    'GET /rows/:table': ({ tables, params }) => json(tableNamed(tables, params.table!).all()),
    'POST /rows/:table/:id': ({ tables, params, body }) =>
      json(tableNamed(tables, params.table!).change(params.id!, Object(body) as object)),

    'GET /world': ({ world }) => json(world.outside),
    'POST /world': ({ world, body }) => {
      const { fiscalActivation, paymentsProvider } = Object(body) as {
        fiscalActivation?: boolean;
        paymentsProvider?: string;
      };
      // Compared with undefined because false is a command as well: it switches the mode off.
      if (fiscalActivation !== undefined) switchFiscalMode(world, fiscalActivation);
      if (paymentsProvider) world.tables.businesses.change(world.home, { paymentsProvider });
      // Merges the body into what is there, so members that aren't sent keep their values.
      return json(Object.assign(world.outside, body));
    },
  },
  '/__sandbox',
);
