import { LanguageLink } from '#src/accounts/language/LanguageLink.tsx';
import { AuthSplitLayout } from './AuthSplitLayout.tsx';
import type { ComponentProps } from 'react';

/** The layout of every page before sign-in, with the choice of language. */
export const AuthPage = (props: Omit<ComponentProps<typeof AuthSplitLayout>, 'header'>) => (
  <AuthSplitLayout header={<LanguageLink hasGlobeIcon />} {...props} />
);
