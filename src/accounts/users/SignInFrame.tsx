import type { ReactNode } from 'react';
import { AuthSplitLayout } from '#src/accounts/auth-layout/AuthSplitLayout.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { RecaptchaNotice } from './RecaptchaNotice.tsx';

export const SignInFrame = ({ isWaiting, children }: { isWaiting: boolean; children: ReactNode }) => (
  <AuthSplitLayout footer={<RecaptchaNotice />}>{isWaiting ? <PageSpinner /> : children}</AuthSplitLayout>
);
