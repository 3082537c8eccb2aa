/*
 * Answers the two dashboard queries: one with sections of widgets, the other with plain numbers.
 * Both demand the right to reports, let `openDashboard` check and prepare the question, and then
 * run the definition's own functions on the board. The board also gathers what the figures depend
 * on in `changedBy`, which is sent along.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { type DashboardQuestion, openDashboard } from './dashboards.ts';

export default {
  Query: {
    getDashboard(_, question: DashboardQuestion, visit) {
      visit.demand('ACCESS_REPORTS');
      const { dashboard, comparison, board, permissions, filters } = openDashboard(visit, question);
      const { id, title, description, link, isBeingSetUp, sections } = dashboard;
      // A definition that has only `stats`, such as "performance", is unknown to this query, just
      // as one with only `sections` is to the other.
      if (!sections) throw new Refusal(404, 'This dashboard doesn’t exist.');
      const { words, world } = visit;
      // Properties are evaluated from top to bottom, and building the widgets adds to
      // `board.changedBy`. It therefore has to be copied after `sections`, or names would be
      // lacking.
      return {
        id,
        config: {
          title: words.say(title),
          description: words.say(description),
          isBeingSetUp: isBeingSetUp?.(visit) ?? false,
          link: link ? { ...link, text: words.say(link.text) } : null,
          filters,
        },
        permissions,
        compareToFilter: { selectedValue: comparison },
        sections: sections.map((section) => ({
          id: section.id,
          title: words.say(section.title),
          desktopGridTemplate: section.desktop,
          tabletGridTemplate: section.tablet,
          widgets: section.widgets(board),
        })),
        lastUpdatedAt: world.clock.now().toString().replace(/Z$/, ''),
        changedBy: [...board.changedBy],
      };
    },

    getStatDashboard(_, question: DashboardQuestion, visit) {
      visit.demand('ACCESS_REPORTS');
      const { dashboard, board, permissions, filters } = openDashboard(visit, question);
      const { id, title, description, stats } = dashboard;
      if (!stats) throw new Refusal(404, 'This dashboard doesn’t exist.');
      // `data` stands before `changedBy` for the same reason as above: `stats` fills the set while
      // it works.
      return {
        id,
        permissions,
        filters,
        title: visit.words.say(title),
        description: visit.words.say(description),
        data: stats(board),
        changedBy: [...board.changedBy],
      };
    },
  },
} satisfies Resolvers;
