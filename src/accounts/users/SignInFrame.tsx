/*
 * Puts the reCAPTCHA notice under the sign-in pages. While waiting, the spinner replaces the
 * children, which unmounts them and drops their local state.
 */
import type { ReactNode } from 'react';
import { AuthPage } from '#src/accounts/auth-layout/AuthPage.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { RecaptchaNotice } from './RecaptchaNotice.tsx';

export const SignInFrame = ({ isWaiting, children }: { isWaiting: boolean; children: ReactNode }) => (
  <AuthPage footer={<RecaptchaNotice />}>{isWaiting ? <PageSpinner /> : children}</AuthPage>
);
