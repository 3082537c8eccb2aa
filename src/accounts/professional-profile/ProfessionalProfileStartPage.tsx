/*
 * Offers the two setup wizards as rows, with links to the finished profile and to the start page
 * below them. The page supplies the profile through `ProfileProvider`, and `ProfileSection` holds
 * back `WizardRows` until it has loaded. Each row then compares its wizard type with
 * `completedWizards` to choose its icon, text and button.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { AccountCard } from '#src/accounts/user-account/accountCards.tsx';
import { AccountPageLayout } from '#src/accounts/user-account/AccountPageLayout.tsx';
import { AccountRow, AccountRows } from '#src/accounts/user-account/AccountRows.tsx';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { ImageIcon } from '#src/design-icons/ImageIcon.tsx';
import { UserIcon } from '#src/design-icons/UserIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { ProfileProvider, useProfile } from './ProfileContext.tsx';
import { ProfileSection } from './ProfileSection.tsx';

const ways = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });

/**
 * The order counts twice: it is the order of the rows and the order in which the next step is
 * suggested. `as const` keeps each `type` a literal instead of widening it to `string`, so it can
 * be compared with the profile's wizard types. The list is built on each call so that its texts
 * are translated at render.
 */
const wizards = () =>
  [
    {
      type: 'BASICS_WIZARD',
      path: ACCOUNT_ROUTES.BASICS_WIZARD,
      icon: UserIcon,
      title: __('The basics'),
      line: __('Your bio, picture and links.'),
    },
    {
      type: 'PORTFOLIO_WIZARD',
      path: ACCOUNT_ROUTES.PORTFOLIO_WIZARD,
      icon: ImageIcon,
      title: __('Portfolio'),
      line: __('Show the work you’re proud of.'),
    },
  ] as const;

/**
 * Must be rendered through `ProfileSection`, because `useProfile` assumes a loaded profile.
 */
function WizardRows() {
  const { completedWizards } = useProfile();
  // The first wizard not yet completed gets the primary button. With only `BASICS_WIZARD`
  // completed that is `PORTFOLIO_WIZARD`; with both completed `find` gives undefined, no type
  // equals it, and both buttons are secondary.
  const next = wizards().find(({ type }) => !completedWizards.includes(type))?.type;
  return (
    <AccountRows>
      {wizards().map(({ type, path, icon, title, line }) => {
        // A completed wizard stays reachable: the link is the same and only the wording changes
        // from "Start" to "Edit". The `aria-label` adds the title, since the visible labels alone
        // would sound alike for both rows.
        const isDone = completedWizards.includes(type);
        return (
          <AccountRow
            key={type}
            picture={<IconThumbnail size="l" icon={isDone ? CheckIcon : icon} />}
            title={title}
            lines={[isDone ? __('Done') : line]}
          >
            <Button
              variant={type === next ? 'primary' : 'secondary'}
              aria-label={
                isDone ? __('Edit: %{name}', { name: title }) : __('Start: %{name}', { name: title })
              }
              linkTo={path}
            >
              {isDone ? __('Edit') : __('Start')}
            </Button>
          </AccountRow>
        );
      })}
    </AccountRows>
  );
}

/**
 * One block of fixed height stands in for the rows while the profile loads.
 */
const Waiting = () => <Skeleton height={160} />;

/** Leads to both wizards, and is the first page for a new team member. */
export default function ProfessionalProfileStartPage() {
  return (
    <ProfileProvider>
      <AccountPageLayout>
        <AccountPageLayout.Header
          title={__('Professional profile')}
          description={__('Your profile belongs to you and goes with you to every workspace.')}
        />
        <AccountPageLayout.Content>
          <AccountCard>
            <ProfileSection
              title={__('Set up your profile')}
              subtitle={__('Help clients get to know you before they book.')}
              contentComponent={WizardRows}
              loadingComponent={Waiting}
            />
          </AccountCard>
          <div className={ways}>
            <Button variant="secondary" linkTo={ACCOUNT_ROUTES.PROFILE}>
              {__('My profile')}
            </Button>
            <Button variant="tertiary" linkTo="/">
              {__('Maybe later')}
            </Button>
          </div>
        </AccountPageLayout.Content>
        <CutUnknownWords />
      </AccountPageLayout>
    </ProfileProvider>
  );
}
