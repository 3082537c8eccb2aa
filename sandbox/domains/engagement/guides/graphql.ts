/*
 * Shows a business its setup guides and records what becomes of them. Every query and mutation
 * demands the same right first. The mutations then change the progress of the business and publish
 * that change before they answer.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { GuideItemType } from '#src/engagement/wire.ts';
import { changeProgress, guidesOf } from '#sandbox/engines/platform/guides.ts';
import type { GuideProgress } from '#sandbox/model/guides.ts';

const OWNERS = 'MANAGE_PROVIDER_ONBOARDING_DRAWER';

/**
 * The progress has the id of its business, so the same id stands for both.
 */
function tell({ world, workspace }: Visit) {
  world.publish({ table: 'guideProgress', businessId: workspace.id, ids: [workspace.id] });
}

/**
 * Makes the mutation for one status; starting, skipping and completing differ in nothing else.
 */
const become =
  (status: NonNullable<GuideProgress['status'][keyof GuideProgress['status']]>) =>
  (_: unknown, { input }: { input: { guideId: string } }, visit: Visit) => {
    visit.demand(OWNERS);
    // Runs twice: first to refuse an unknown guide before anything changes, then to answer with
    // the guide as it is after the change.
    const find = () => guidesOf(visit).find(({ id }) => id === input.guideId);
    const guide = find();
    if (!guide) throw new Refusal(404, 'This guide doesn’t exist.');
    changeProgress(visit, { status: { [guide.type]: status } });
    tell(visit);
    return find();
  };

export default {
  Query: {
    Onboarding_guides(_, _args, visit) {
      visit.demand(OWNERS);
      return guidesOf(visit);
    },
  },
  Mutation: {
    Onboarding_completeGuideChecklistItemByType(
      _,
      { input: { itemType } }: { input: { itemType: GuideItemType } },
      visit,
    ) {
      visit.demand(OWNERS);
      // The first time stays: an item done at nine and reported again at ten still answers with
      // nine.
      const known = visit.tables.guideProgress.get(visit.workspace.id)?.doneAt[itemType];
      const completedAt = known ?? visit.world.clock.now().toString();
      changeProgress(visit, { doneAt: { [itemType]: completedAt } });
      tell(visit);
      return { guideItem: { type: itemType, completedAt } };
    },
    Onboarding_startGuide: become('STARTED'),
    Onboarding_skipGuide: become('SKIPPED'),
    Onboarding_completeGuide: become('COMPLETED'),
  },
} satisfies Resolvers;
