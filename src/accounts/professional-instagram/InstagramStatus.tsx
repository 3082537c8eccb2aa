/*
 * Gives the Instagram status pages their common look: a page titled with the network's label and
 * one card for the content. InstagramOutcome fills that card with a final message.
 */
import type { ReactNode } from 'react';
import { SOCIAL_NETWORKS } from '#src/accounts/professional-profile/socialNetworks.ts';
import { __ } from '#src/accounts/texts.ts';
import { AccountCard } from '#src/accounts/user-account/accountCards.tsx';
import { AccountPageLayout } from '#src/accounts/user-account/AccountPageLayout.tsx';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { EmptyState, type EmptyStateOptions } from '#src/design-system/empty-state/EmptyState.tsx';
import { INSTAGRAM_TAB } from './instagram.ts';

export const InstagramStatusLayout = ({ children }: { children: ReactNode }) => (
  <AccountPageLayout>
    <AccountPageLayout.Header title={SOCIAL_NETWORKS.INSTAGRAM.label} />
    <AccountPageLayout.Content>
      <AccountCard>{children}</AccountCard>
    </AccountPageLayout.Content>
  </AccountPageLayout>
);

/**
 * Callers choose only the kind of message and its words. The action is the same for every outcome
 * and leads back to the profile's Instagram tab.
 */
export const InstagramOutcome = (outcome: Pick<EmptyStateOptions, 'about' | 'header' | 'description'>) => (
  <EmptyState
    isWhole
    {...outcome}
    action={{ text: __('Back to my profile'), onAction: () => redirectTo(INSTAGRAM_TAB) }}
  />
);
