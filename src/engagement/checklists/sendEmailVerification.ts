/*
 * Requests a verification mail for the signed-in person and, once the request has succeeded, opens
 * the confirmation on top of the current page. A failure is reported and leaves the person where
 * they are.
 */
import { userAccountsApi } from '#src/accounts/access/userAccountsApi.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ONBOARDING_CHECKLIST_PATHS } from '#src/engagement/paths.ts';
import { __ } from '#src/engagement/texts.ts';

/** Mails the person a new link, and says where it went. */
export async function sendEmailVerification() {
  // Read before the request, so the confirmation opens over the page where it was asked for, even
  // if the address changes meanwhile.
  const { pathname, search } = window.location;
  try {
    await userAccountsApi.createUserEmailVerificationSendToken({
      data: { type: 'user-email-verification-send-token-requests', attributes: {} },
    });
  } catch (error) {
    reportAndToastError(error, __('We can’t verify your email right now. Please try again later'));
    return;
  }
  // A trailing slash is removed before the path is appended: '/calendar/' becomes '/calendar'. The
  // page's query is kept.
  navigateTo(`${pathname.replace(/\/$/, '')}${ONBOARDING_CHECKLIST_PATHS.EMAIL_VERIFICATION}/${search}`);
}
