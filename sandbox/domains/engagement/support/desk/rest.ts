// The specialist's side: who waits, what is said, and who calls.
import { readFileSync } from 'node:fs';
import {
  AGENTS,
  endConversation,
  isDeskClosed,
  joinConversation,
  leaveConversation,
  sitDown,
  writeMessage,
} from '#sandbox/domains/engagement/support/desk.ts';
import { json, noContent, page } from '#sandbox/http/answers.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';

/**
 * Paths are relative to this module, and the three files are read once, when it loads. A change to
 * them shows after a restart.
 */
const read = (name: string) => readFileSync(new URL(name, import.meta.url), 'utf8');
const [html, style, script] = ['desk.html', 'desk.css', 'desk.js'].map(read) as [string, string, string];

/**
 * How many conversations the page gets, counted from the latest.
 */
const SHOWN = 30;

/**
 * A request without a body becomes an empty object, so its fields read as undefined instead of
 * throwing.
 */
const sent = ({ body }: RestRequest) => Object(body) as Record<string, string | undefined>;

/**
 * The page takes in its style and script through functions, because replace would give a meaning
 * to patterns such as $& in a plain string.
 */
export default restDomain(
  {
    'GET /': () => page(html.replace('/* style */', () => style).replace('/* script */', () => script)),

    'GET /state': ({ world, tables }) => {
      // Asking for the state is what marks the desk as staffed. While this goes on, the sandbox
      // doesn’t join waiting conversations.
      sitDown(world);
      // The last 30, newest first: of 40 conversations, the 40th down to the 11th.
      const conversations = tables.supportConversations.all().slice(-SHOWN).toReversed();
      return json({
        isClosed: isDeskClosed(world),
        agents: AGENTS,
        conversations: conversations.map(({ id, accountId, businessId, status, agentName }) => ({
          id,
          status,
          agentName,
          person: tables.accounts.get(accountId)?.firstName ?? '',
          business: tables.businesses.need(businessId).name,
          messages: [...tables.supportMessagesIn(id)],
        })),
      });
    },

    'POST /join': (request) => {
      const { id, agent } = sent(request);
      // Joins as a real specialist, not a played one, so no automatic answers follow.
      joinConversation(request.world, String(id), agent || AGENTS[0]!);
      return noContent();
    },

    'POST /messages': (request) => {
      const { id, text } = sent(request);
      // Passes no id, so each post counts as a new message, even with the same text.
      writeMessage(request.world, String(id), { isOwn: false, text: String(text ?? '') });
      return noContent();
    },

    'POST /leave': (request) => {
      leaveConversation(request.world, String(sent(request).id));
      return noContent();
    },

    'POST /end': (request) => {
      endConversation(request.world, String(sent(request).id));
      return noContent();
    },

    /** Closes the help desk for the night, or opens it again. */
    'POST /closing': (request) => {
      const { isClosed } = Object(request.body) as { isClosed?: boolean };
      // Counts for conversations that start from now on. Those already waiting or active carry on.
      request.world.outside.isSupportClosed = Boolean(isClosed);
      return noContent();
    },

    /** Callers say their code. */
    'POST /caller': (request) => {
      const { tables, world } = request;
      // Keeps just the digits, so “123 456” finds the code 123456.
      const code = tables.supportCodes.get(sent(request).code?.replaceAll(/\D/g, ''));
      // An unknown code and an expired one get the same answer, which the page shows as one
      // message.
      if (!code || code.expiresAt <= world.clock.milliseconds) return json({ caller: null });
      const employee = tables.employees.need(code.employeeId);
      const { name } = tables.businesses.need(code.businessId);
      return json({ caller: `${fullNameOf(employee)}, ${name}` });
    },
  },
  '/support-desk',
);
