/*
 * Frames a part of the profile with a heading and decides what may be shown below it: an error, a
 * note that there is no profile, a placeholder or the content. Content is mounted only with a
 * loaded profile, which is what lets it call `useProfile` without a check.
 */
import type { ComponentType } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { BLOCK_TITLE_FONT } from '#src/shared-ui/page/pageFonts.ts';
import { useProfileContext } from './ProfileContext.tsx';
import { ProfileErrorState } from './ProfileErrorState.tsx';

export interface ProfileSectionProps {
  title: string;
  subtitle: string;
  contentComponent: ComponentType;
  loadingComponent?: ComponentType;
}

/**
 * Stands in when no `loadingComponent` is given, so the heading appears alone while loading.
 */
const Nothing = () => null;

export function ProfileSection({
  title,
  subtitle,
  contentComponent: Content,
  loadingComponent: Loading = Nothing,
}: ProfileSectionProps) {
  const { query, retry, isInitialized, hasNoProfile } = useProfileContext();
  // A query that is neither fetching nor holding data would otherwise show the placeholder
  // forever. An error also wins over cached data.
  if (query.error || !(query.fetching || query.data)) return <ProfileErrorState handleTryAgain={retry} />;
  if (hasNoProfile)
    return <EmptyState about="people" isWhole description={__('Join a workspace to build your profile.')} />;
  return (
    <Flex direction="vertical" gap="300">
      <div>
        <Text as="h2" font={BLOCK_TITLE_FONT}>
          {title}
        </Text>
        <Text color="neutralFaded">{subtitle}</Text>
      </div>
      {isInitialized ? <Content /> : <Loading />}
    </Flex>
  );
}
