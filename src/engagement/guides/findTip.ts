import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { matchPattern } from '#src/core/routing/patterns.ts';
import { __ } from '#src/engagement/texts.ts';
import type { GuideItemType, GuideType } from '#src/engagement/wire.ts';
import type { GuideTooltip } from '#src/shared-ui/onboarding/guideTooltips.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { GUIDE_TOURS } from './guideTours.ts';

interface Situation {
  type: GuideType;
  isDone: (item: GuideItemType) => boolean;
  variant: keyof (typeof GUIDE_TOURS)['APPOINTMENT_CREATED'];
  /** The controls at which a tip could point now. */
  anchors: readonly string[];
  /** The address of the page, without drawers and dialogs. */
  path: string;
}

/** The ids of tips that speak of the calendar as a whole. */
const OF_THE_CALENDAR = ['selectSlotToBookAppointment', 'selectAppointmentToCheckout'];

/** Somebody is adding or inviting a colleague here: no other tips appear until that is done. */
const ADDING_A_COLLEAGUE = [TEAM_PATHS.ADD, TEAM_PATHS.EDIT, TEAM_PATHS.SUMMARY];

/**
 * Points at a page's entry in the navigation, which is identified by the page's address. On a phone, the entry is at the
 * bottom.
 */
const wayTo = (path: string, title: string, { variant }: Pick<Situation, 'variant'>): GuideTooltip => ({
  id: path,
  title,
  placements: variant === 'screen' ? ['top'] : undefined,
});

/** The next tip: the first step whose control is on the screen. A control whose task is done no longer counts. */
export function findTip(situation: Situation): GuideTooltip | undefined {
  const { type, isDone, variant, anchors, path } = situation;
  const isThere = ({ id }: GuideTooltip) =>
    OF_THE_CALENDAR.includes(id) ? path === CALENDAR_PATHS.ROOT : anchors.includes(id);

  if (type === 'FIRST_CAMPAIGN')
    return [
      { id: 'CLICK_MULTICHANNEL_CAMPAIGN', title: __('Reach every client by email and text message') },
    ].find(isThere);
  if (type === 'FIRST_COLLEAGUE') {
    const isAdding = ADDING_A_COLLEAGUE.some((pattern) => matchPattern(pattern, path));
    if (isAdding || !isDone('TEAM_MEMBER_ADDED')) return undefined;
    const title = __('You’ve added your first team member. You’re a team now 🎉');
    return { id: 'teamMemberAdded', title, fixedOverlayStyle: { bottom: 20 } };
  }
  if (type === 'FIRST_APPOINTMENT' && !isDone('SERVICE_ADDED'))
    return [
      {
        id: 'CREATE_FIRST_CATEGORY',
        title: __('Start with a category, such as “Hair”'),
        placements: ['bottom'],
      },
      { id: 'CREATE_NEW_SERVICE', title: __('Add your first service here'), placements: ['bottom'] },
      wayTo(CATALOG_PATHS.ROOT, __('Go to the catalog to add your first service'), situation),
    ].find(isThere);

  const item = type === 'FIRST_SALE' ? 'APPOINTMENT_CHECKED_OUT' : 'APPOINTMENT_CREATED';
  const tour = GUIDE_TOURS[item][variant]();
  if (isDone(item)) return tour.at(-1);
  return [...tour.slice(0, -1), wayTo(CALENDAR_PATHS.ROOT, __('Now open the calendar'), situation)].find(
    isThere,
  );
}
