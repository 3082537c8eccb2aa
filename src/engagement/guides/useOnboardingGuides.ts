import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { onboardingShared_getOnboardingGuides } from './guides.graphql.ts';

/** The guide itself, and the kinds of record that complete its items. */
const TABLES = ['guideProgress', 'services', 'bookings', 'sales', 'employees', 'businesses'] as const;

type Guides = readonly { status: string }[];

export const summariseGuides = (guides: Guides | undefined) => ({
  hasNewOnboardingGuides: Boolean(guides?.length),
  allGuidesAreCompleted:
    guides?.every(({ status }) => status === 'COMPLETED' || status === 'SKIPPED') ?? false,
});

/** The business's progress with its first tasks. The server records what has been done, in any window. */
export function useOnboardingGuides() {
  const { data, error, reload, retry } = useNewestQuery(onboardingShared_getOnboardingGuides, {});
  useTableChanges(TABLES, reload);
  const guides = data?.guides;
  return { guides, error, reload, retry, ...summariseGuides(guides) };
}

export type OnboardingGuide = NonNullable<ReturnType<typeof useOnboardingGuides>['guides']>[number];
