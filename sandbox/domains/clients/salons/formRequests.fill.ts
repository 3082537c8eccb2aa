/*
 * Sends the questionnaire to clients from position 40 onwards, with dates and statuses that follow
 * from the index, so each run gives the same mix. It can also add one long form.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';
import { addForm, ask, ownSection, QUESTIONNAIRE, requestMaker } from '#sandbox/salons/demoForms.ts';

/** A month of questionnaires. `formQuestions` adds a form of that length, "Long form". */
export default {
  tables: ['formRequests'],
  salons: ['main'],
  fill(site) {
    const { tables, business, counts, day } = site;
    const form = tables.formDefinitionsOf(business.id).find(({ name }) => name === QUESTIONNAIRE)!;
    const request = requestMaker(site, form);
    const clients = tables.clientsOf(business.id).slice(40, 240);
    for (let index = 0; index < (counts.formRequests ?? 24); index++) {
      // Most positions have no entry here and pass no status. Of the default 24 requests, 6 are
      // not completed, 3 are expired and 15 are left to `request`.
      const status = ({ 3: 'not_completed', 6: 'not_completed', 7: 'expired' } as const)[index % 8];
      // The dates run from 2 to 27 days ago, then start over.
      request(clients[index % clients.length]!, `${day(-2 - (index % 26))}T11:00:00Z`, status && { status });
    }
    if (!counts.formQuestions) return;
    const questions = Array.from({ length: counts.formQuestions }, (_, index) =>
      ask('short_answer', `Question ${index + 1}`),
    );
    addForm(site, { name: 'Long form' }, [ownSection('Many questions', questions)]);
  },
} satisfies Filling;
