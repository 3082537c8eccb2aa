/*
 * Shows the signed-in person's own profile: a card with identity and actions, and below it a rail
 * of tabs. One `ProfileProvider` surrounds both, so the head and each tab's `ProfileSection` read
 * the same query result instead of asking separately. The selected tab comes from `useQueryTab`,
 * and `sections` maps its key to a title, content and loading placeholder. The preview is a routed
 * modal, opened by navigation and rendered by the `Route` element near the end of the page.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { ProfileInstagram } from '#src/accounts/professional-instagram/ProfileInstagram.tsx';
import { PortfolioEditor } from '#src/accounts/professional-portfolio/PortfolioEditor.tsx';
import { __ } from '#src/accounts/texts.ts';
import { AccountCard } from '#src/accounts/user-account/accountCards.tsx';
import { AccountPageLayout } from '#src/accounts/user-account/AccountPageLayout.tsx';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { useQueryTab } from '#src/core/routing/useQueryTab.ts';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { ProfileAbout } from './ProfileAbout.tsx';
import { ProfileIdentity } from './profileBlocks.tsx';
import { ProfileProvider, useProfileContext } from './ProfileContext.tsx';
import { ProfilePreviewModal } from './ProfilePreviewModal.tsx';
import { ProfileReviews } from './ProfileReviews.tsx';
import { ProfileSection, type ProfileSectionProps } from './ProfileSection.tsx';
import { ProfileServices, RowsSkeleton } from './ProfileServices.tsx';
import { PublicProfileLink } from './PublicProfileLink.tsx';
import { TilesSkeleton } from './tiles.tsx';

/**
 * The first button takes the spare width of the row on narrow screens and returns to its natural
 * width from the tablet breakpoint.
 */
const actions = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'flex-start',
  gap: '100',
  '& > :first-child': { flexGrow: 1, tablet: { flexGrow: 0 } },
});

/**
 * A function rather than a constant, so the texts are looked up at render and not when the module
 * loads. The keys double as tab keys and their order is the order of the tabs. `tab` is an
 * optional shorter label for the rail: the first section reads "About" there but "About you" as
 * its heading.
 */
const sections = (): Record<string, ProfileSectionProps & { tab?: string }> => ({
  about: {
    tab: __('About'),
    title: __('About you'),
    subtitle: __('Help clients get to know you before they book.'),
    contentComponent: ProfileAbout,
    loadingComponent: RowsSkeleton,
  },
  portfolio: {
    title: __('Portfolio'),
    subtitle: __('Show the work you’re proud of.'),
    contentComponent: PortfolioEditor,
    loadingComponent: TilesSkeleton,
  },
  instagram: {
    title: 'Instagram',
    subtitle: __('Your latest posts, shown on your profile.'),
    contentComponent: ProfileInstagram,
    loadingComponent: TilesSkeleton,
  },
  services: {
    title: __('Services'),
    subtitle: __('What you offer in each of your workspaces.'),
    contentComponent: ProfileServices,
    loadingComponent: RowsSkeleton,
  },
  reviews: {
    title: __('Reviews'),
    subtitle: __('What clients say about their visits with you.'),
    contentComponent: ProfileReviews,
    loadingComponent: RowsSkeleton,
  },
});

function ProfileHead() {
  const { profile, query } = useProfileContext();
  const isMobile = useIsMobile();
  // Only the first load shows a placeholder; a refetch keeps the card, because `profile` is still
  // set. When loading has ended without a profile this renders nothing, and the `ProfileSection`
  // below explains why.
  if (!profile) return query.fetching && <Skeleton height={204} />;
  return (
    <AccountCard>
      <ProfileIdentity profile={profile} />
      <div className={actions}>
        <Button linkTo={ACCOUNT_ROUTES.BASICS_WIZARD}>{__('Edit profile')}</Button>
        <Button
          variant="secondary"
          icon={EyeIcon}
          iconPosition="left"
          isLabelHidden={isMobile}
          onAction={() => ProfilePreviewModal.navigateTo([], { keepQueryParams: true })}
        >
          {__('Preview')}
        </Button>
        <PublicProfileLink {...profile} />
      </div>
    </AccountCard>
  );
}

export default function MyProfilePage() {
  const all = sections();
  // `about` is both the default and the fallback for a key that isn't in `sections`. The check
  // uses `Object.hasOwn` because a plain lookup or `in` would also accept inherited names such as
  // `toString`, leaving the rail with no matching tab.
  const { tabKey, setTabKey } = useQueryTab('about');
  // `tab` is taken out before the spread because it belongs to the rail and isn't a prop of
  // `ProfileSection`. The head and the sections have to stay under the provider, since
  // `useProfileContext` throws outside it.
  return (
    <ProfileProvider>
      <AccountPageLayout>
        <AccountPageLayout.Header
          title={__('My profile')}
          description={__('What clients see about you and your work.')}
        />
        <AccountPageLayout.Content>
          <ProfileHead />
          <AccountCard>
            <TabRail
              aria-label={__('My profile')}
              selectedKey={Object.hasOwn(all, tabKey) ? tabKey : 'about'}
              onSelectionChange={(key) => setTabKey(String(key))}
            >
              {Object.entries(all).map(([key, { tab, ...section }]) => (
                <TabRail.Tab key={key} title={tab ?? section.title}>
                  <ProfileSection {...section} />
                </TabRail.Tab>
              ))}
            </TabRail>
          </AccountCard>
        </AccountPageLayout.Content>
        <ProfilePreviewModal.Route />
        <CutUnknownWords />
      </AccountPageLayout>
    </ProfileProvider>
  );
}
