/*
 * Works out how far a workspace has come with its guides. Reading them also writes: steps that the
 * tables show as done are first stored with a time, and the status of each guide is then derived
 * from what is stored. Progress is kept per workspace, and changes are merged into it, so that
 * earlier steps stay.
 */
import type { Visit } from '#sandbox/http/Visit.ts';
import { GUIDE_ITEMS, type GuideItemType, type GuideType } from '#src/engagement/wire.ts';
import type { GuideProgress } from '#sandbox/model/guides.ts';

type Place = Pick<Visit, 'world' | 'tables' | 'workspace'>;

const TYPES = Object.keys(GUIDE_ITEMS) as GuideType[];

/** Steps whose completion can be read from the tables. */
const DEEDS: Partial<Record<GuideItemType, (place: Place) => boolean>> = {
  SERVICE_ADDED: ({ tables, workspace }) => tables.servicesOf(workspace.id).some(({ archived }) => !archived),
  APPOINTMENT_CREATED: ({ tables, workspace }) =>
    tables.appointments.all().some(({ businessId }) => businessId === workspace.id),
  APPOINTMENT_CHECKED_OUT: ({ tables, workspace }) => tables.salesOf(workspace.id).length > 0,
  TEAM_MEMBER_ADDED: ({ tables, workspace }) =>
    tables.employeesOf(workspace.id).filter(({ isRemoved }) => !isRemoved).length > 1,
  MULTICHANNEL_CAMPAIGN: ({ tables, workspace }) => tables.campaignsOf(workspace.id).length > 0,
};

/**
 * Merges entry by entry, so a caller passes only what changes. Without stored progress it starts
 * an empty record.
 */
export function changeProgress({ tables, workspace }: Place, changes: Partial<GuideProgress>) {
  const known = tables.guideProgress.get(workspace.id) ?? { id: workspace.id, status: {}, doneAt: {} };
  return tables.guideProgress.add({
    ...known,
    status: { ...known.status, ...changes.status },
    doneAt: { ...known.doneAt, ...changes.doneAt },
  });
}

function catchUp(place: Place): GuideProgress {
  // The moment when a step is noticed, which can be later than the deed itself.
  const now = place.world.clock.now().toString();
  const known = changeProgress(place, {}).doneAt;
  // A step that has a time isn't looked up again. It keeps that time and stays done even if, say,
  // the only service is archived later.
  const seen = Object.entries(DEEDS).filter(
    ([type, hasHappened]) => !known[type as GuideItemType] && hasHappened(place),
  );
  return changeProgress(place, { doneAt: Object.fromEntries(seen.map(([type]) => [type, now])) });
}

/** Only a business that was opened here is led through its beginnings. */
export function guidesOf(place: Place) {
  if (!place.tables.onboardingFlows.get(place.workspace.id)) return [];
  const { status, doneAt } = catchUp(place);
  return TYPES.map((type) => {
    // A step without an entry in `DEEDS` is completed only by a `doneAt` passed to
    // `changeProgress`.
    const items = GUIDE_ITEMS[type].map((item) => ({ type: item, completedAt: doneAt[item] ?? null }));
    const isDone = items.every(({ completedAt }) => completedAt);
    // Completed steps outweigh the stored status: a skipped guide whose steps are all done counts
    // as completed.
    return { id: type, type, items, status: isDone ? 'COMPLETED' : (status[type] ?? 'OPEN') };
  });
}

export const hasOpenGuides = (place: Place) =>
  guidesOf(place).some(({ status }) => status !== 'COMPLETED' && status !== 'SKIPPED');
