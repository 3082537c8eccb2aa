import { settings } from '#src/core/startup/settings.ts';

const below = (site: string | undefined, page: string) => site && `${site.replace(/\/$/, '')}/${page}`;

/** Articles of the help centre; none while the page's settings name no help centre. */
export const HELP_CENTER_LINKS = {
  PACKAGES: below(settings.HELP_CENTRE_URL, 'packages'),
};

export const REFERRAL_TERMS_URL = below(settings.TERMS_SITE_URL, 'referrals');
