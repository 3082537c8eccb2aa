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

/** Wraps account pages outside the application's frame. They have their own layout. */
export const AccountPageFrame = AuthPageFrame;
