/*
 * Decides whether a person may be asked to rate the app, and stores what they answer. Both
 * mutations write to the same row, one per account, and each write sets its time anew. The query
 * counts the pause from that time.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { AppRating } from './model.ts';

/** How long to wait before asking again. */
const PAUSE_DAYS = 120;

/**
 * The order of the spreads matters: defaults, then the stored row, then the changes. Feedback sent
 * after a rating of 4 thus keeps the 4.
 */
function keep({ world, tables, person: { id } }: Visit, changes: Partial<AppRating>) {
  const at = world.clock.now().toString();
  tables.appRatings.add({ rating: null, feedback: '', ...tables.appRatings.get(id), ...changes, id, at });
  return { success: true };
}

export default {
  Query: {
    Onboarding_userRatingPrompt(_, _args, { world, tables, person }) {
      const latest = tables.appRatings.get(person.id);
      // In hours, because an Instant can’t add days.
      const due = latest && Temporal.Instant.from(latest.at).add({ hours: PAUSE_DAYS * 24 });
      return { isEligible: !due || Temporal.Instant.compare(world.clock.now(), due) >= 0 };
    },
  },
  Mutation: {
    Onboarding_setRatingResponse: (_, { input }: { input: { rating?: number | null } }, visit) =>
      keep(visit, { rating: input.rating ?? null }),
    Onboarding_saveUserFeedback: (_, { input }: { input: { feedback: string } }, visit) =>
      keep(visit, { feedback: input.feedback }),
  },
} satisfies Resolvers;
