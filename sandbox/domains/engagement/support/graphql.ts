/*
 * Answers the app’s questions about getting help: who is available, which number to call, with
 * which code, and what to read. The telephone code comes from the desk, where one query makes a
 * new one and another just shows the current one. The articles are resolved in a type of their
 * own, for which the query returns an empty object.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { SupportCode } from './model.ts';
import { AGENTS, codeOf, isDeskClosed, makeCode } from './desk.ts';

const PHONE = '+44 20 7946 0123';

/**
 * Slug, title, description and category. The ids are counted from the position, so an article
 * inserted in front shifts those after it.
 */
const ARTICLES = [
  ['refunds', 'Refund a sale', 'Refund all or part of a sale to the original payment method.', 'sales'],
  [
    'payment-policy',
    'Deposits and cancellation fees',
    'Protect yourself against no-shows and late cancellations.',
    'payments',
  ],
  ['opening-hours', 'Change your opening hours', 'For a single day or permanently.', 'locations'],
  ['import-clients', 'Import your clients', 'With a spreadsheet, it only takes a few minutes.', 'clients'],
] as const;

const shown = (code: SupportCode) => ({
  otp: code.id,
  expiresAt: new Date(code.expiresAt).toISOString(),
  employeeId: code.employeeId,
  providerId: code.businessId,
});

export default {
  Query: {
    availableAgents(_, _args, visit) {
      visit.admit();
      // The count follows from the list, so a closed desk reports 0 and no names.
      const agents = isDeskClosed(visit.world) ? [] : AGENTS.map((fullname) => ({ fullname }));
      return { count: agents.length, agents };
    },
    supportPhoneNumber(_, _args, visit) {
      // Shows a code but doesn’t make one. Without a current code the nulls below remain; with
      // one, its values replace them.
      const code = codeOf(visit);
      const { countryCode } = visit.workspace;
      return { otp: null, expiresAt: null, ...(code && shown(code)), countryCode, phoneNumber: PHONE };
    },
    // Writes although it’s a query: each call replaces the employee’s earlier code.
    otp: (_, _args, visit) => shown(makeCode(visit)),
    phoneSupportEnabled(_, _args, visit) {
      visit.admit();
      // On unless the setting is exactly false, so a world that doesn’t mention it has phone
      // support.
      return { enabled: visit.world.outside.phoneSupport !== false };
    },
    kbPopularArticle(_, _args, visit) {
      visit.admit();
      // Has to be an object and not null, or the resolver for the articles wouldn’t run.
      return {};
    },
  },
  KbPopularArticles: {
    // A limit of 2 gives the first two articles. Null or no limit gives the whole list, because
    // slice takes undefined as the end.
    kb_articles: (_, { pagination }: { pagination?: { limit?: number | null } | null }, visit) =>
      ARTICLES.slice(0, pagination?.limit ?? undefined).map(
        ([slug, title, description, category], index) => ({
          id: String(index + 1),
          slug,
          title: visit.words.say(title),
          previewDescription: visit.words.say(description),
          subCategory: { category: { slug: category } },
        }),
      ),
  },
} satisfies Resolvers;
