import type { ReactNode } from 'react';
import { UserAccountProfileSync } from '#src/accounts/auth-flow/UserAccountProfileSync.tsx';

interface FrameProps {
  children: ReactNode;
}

export const AuthPageFrame = ({ children }: FrameProps) => (
  <>
    <UserAccountProfileSync />
    {children}
  </>
);

/** Round the pages about an account that stand outside the application's frame. They bring their own layout. */
export const AccountPageFrame = AuthPageFrame;
