import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { SERVICE_MENU_PATHS } from '#src/catalog/paths.ts';
import { __ } from '#src/engagement/texts.ts';
import type { GuideType } from '#src/engagement/wire.ts';
import { BLAST_CAMPAIGN_CREATE_PATH } from '#src/marketing/paths.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';

interface GuideWords {
  title: () => string;
  description: () => string;
  /** The page where the guide begins. */
  path: string;
  /** Replaces `path` while the menu has no services. */
  pathWithoutServices?: string;
}

export const GUIDE_WORDS: Record<GuideType, GuideWords> = {
  FIRST_APPOINTMENT: {
    title: () => __('Book your first appointment'),
    description: () => __('Add a service, then put an appointment on your calendar.'),
    path: CALENDAR_PATHS.ROOT,
    pathWithoutServices: SERVICE_MENU_PATHS.LIST,
  },
  FIRST_SALE: {
    title: () => __('Check out your first appointment'),
    description: () => __('Take the payment and watch your reports fill up.'),
    path: CALENDAR_PATHS.ROOT,
  },
  FIRST_COLLEAGUE: {
    title: () => __('Invite your team'),
    description: () => __('Everyone gets their own calendar and login.'),
    path: TEAM_PATHS.ADD,
  },
  FIRST_CAMPAIGN: {
    title: () => __('Reach out to your clients'),
    description: () => __('See how a campaign reaches your clients by email and text message.'),
    path: BLAST_CAMPAIGN_CREATE_PATH,
  },
};
