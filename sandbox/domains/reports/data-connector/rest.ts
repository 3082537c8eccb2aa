// Stands in for the database that analytics tools read.
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { DATABASE_TABLES, newestRows, signIn } from './database.ts';

const field = (name: string, label: string, type = 'text') =>
  `<p><label>${label}<br><input name="${name}" type="${type}" autocomplete="off" style="width: 100%"></label></p>`;

/**
 * Put together once, when the module loads. The options are the names in DATABASE_TABLES, so a new
 * table appears here by itself.
 */
const FORM = `<form method="post">
${field('userName', 'Username')}
${field('password', 'Password', 'password')}
<p><label>Private key (instead of a password)<br><textarea name="privateKey" style="width: 100%"></textarea></label></p>
<p><label>Table<br><select name="table">${Object.keys(DATABASE_TABLES)
  .map((name) => `<option>${name}</option>`)
  .join('')}</select></label></p>
<button>Read</button></form>`;

/**
 * Cells are escaped here, so callers pass them as they are. The tag isn't escaped and must come
 * from the code.
 */
const line = (tag: string, cells: readonly string[]) =>
  `<tr>${cells.map((cell) => `<${tag}>${escapeHtml(cell)}</${tag}>`).join('')}</tr>`;

export default restDomain(
  {
    'GET /query': () =>
      clientPage('Your data', `<p>Sign in with the details of your data connection.</p>${FORM}`),

    'POST /query': ({ tables, world, body }) => {
      const begin = performance.now();
      // Without a body this gives an empty object, so signIn finds no fields instead of failing on
      // undefined.
      const sent = Object(body) as Record<string, string>;
      const connection = signIn(tables, sent);
      if (!connection)
        return { ...clientPage('Access denied', `<p>These details aren’t valid.</p>${FORM}`), status: 401 };
      // Object.hasOwn keeps inherited names such as toString from counting as tables. An unknown
      // or absent name reads sales.
      const name = Object.hasOwn(DATABASE_TABLES, sent.table ?? '') ? sent.table! : 'sales';
      const table = DATABASE_TABLES[name]!;
      const { id: connectionId, businessId } = connection;
      // The business comes from the connection, not from the request, so a tool can't ask for
      // another's rows.
      const rows = newestRows(table, tables, businessId);
      // Noted after the reading, so the duration covers sign-in and rows. It is rounded up: 2.1
      // becomes 3.
      tables.databaseUses.add({
        id: tables.databaseUses.newId(businessId),
        businessId,
        connectionId,
        clientIp: '127.0.0.1',
        at: world.clock.now().toString(),
        duration: Math.ceil(performance.now() - begin),
      });
      return clientPage(
        name,
        `<table>${line('th', table.columns)}${rows.map((row) => line('td', row)).join('')}</table>${FORM}`,
      );
    },
  },
  '/database',
);
