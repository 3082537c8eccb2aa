/*
 * Route patterns for engagement screens, with helpers that turn them into concrete URLs. Patterns
 * with a parameter go through fillPattern, while drawer paths go through buildDrawerPath together
 * with the shared DRAWER_SEGMENT. What buildDrawerPath returns is itself a function that has to be
 * called to get the URL.
 */
import { buildDrawerPath, DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

export const ONBOARDING_CHECKLIST_PATHS = {
  ROOT: '/onboarding',
  STEP: '/onboarding/:stepType?',
  GUIDES_DRAWER: '/onboarding-guides',
  CHECKLIST_DRAWER: '/onboarding-checklist',
  CHECKLIST_OVER_PAGE: `${DRAWER_SEGMENT}/onboarding-checklist`,
  EMPLOYEE_CHECKLIST_DRAWER: '/employee-onboarding-checklist',
  EMAIL_VERIFICATION: '/email-verification',
  VIDEO_SEGMENT: 'onboarding-video',
} as const;

export const onboardingStepPath = (stepType: string) =>
  fillPattern(ONBOARDING_CHECKLIST_PATHS.STEP, { stepType });
/**
 * The trailing call makes this return the built result. By contrast, infoHubDrawerUrl and
 * awardsDrawerUrl hold the function from buildDrawerPath, so their users must call them.
 */
export const onboardingChecklistDrawerUrl = (path: string = ONBOARDING_CHECKLIST_PATHS.CHECKLIST_DRAWER) =>
  buildDrawerPath(DRAWER_SEGMENT, path)();
export const onboardingGuidesDrawerUrl = (path: string = ONBOARDING_CHECKLIST_PATHS.GUIDES_DRAWER) =>
  buildDrawerPath(DRAWER_SEGMENT, path)();

/**
 * The invite id is optional and limited to digits: /referrals/invite and /referrals/invite/42 fit,
 * /referrals/invite/abc doesn't.
 */
export const REFERRAL_PATHS = {
  ROOT: '/referrals',
  INVITE: '/referrals/invite/:merchantId(\\d+)?',
  DETAILS: '/referrals/details/:id',
} as const;

export const referralInvitePath = (merchantId?: string | number) =>
  fillPattern(REFERRAL_PATHS.INVITE, { merchantId });

export const INFO_HUB_DRAWER = '/info-hub';
export const infoHubDrawerUrl = buildDrawerPath(DRAWER_SEGMENT, INFO_HUB_DRAWER);

export const CONFIRM_AWARD_ADDRESS_PATH = '/confirm-award-address';
export const AWARDS_DRAWER_PATH = '/awards';
export const awardsDrawerUrl = buildDrawerPath(DRAWER_SEGMENT, AWARDS_DRAWER_PATH);

export const SURVEY_PATHS = {
  ROOT: '/surveys',
  SURVEY: '/surveys/:slug',
  QUESTIONS: '/surveys/:slug/questions',
} as const;

export const surveyPath = (slug: string) => fillPattern(SURVEY_PATHS.SURVEY, { slug });
export const surveyQuestionsPath = (slug: string) => fillPattern(SURVEY_PATHS.QUESTIONS, { slug });
/**
 * Compares the whole slug, including case, so Quorvel-Payments isn't listed.
 */
export const isListedSurveySlug = (slug: string) => ['quorvel-payments'].includes(slug);
