/*
 * Shows the profile as clients see it and offers two ways out of the basics wizard: submitting the
 * step closes the wizard, and the button goes on to the portfolio wizard. Both send the completion
 * mutation first and leave as soon as it has settled, whether it succeeded or failed.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import type { ProfileSummary } from '#src/accounts/professional-profile/profile.ts';
import { FilledAboutBlocks, ProfileIdentity } from '#src/accounts/professional-profile/profileBlocks.tsx';
import { BasicsWizardStep, closeProfileWizard } from '#src/accounts/professional-profile/profileWizard.tsx';
import { __ } from '#src/accounts/texts.ts';
import { mutate } from '#src/accounts/user-account/accountRequests.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ImageIcon } from '#src/design-icons/ImageIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { professionalProfileBasicsWizardComplete } from './basics.graphql.ts';

/** Everything is saved by now. If this mark gets lost, the start page merely offers the wizard again. */
const finishThen = (leave: () => void) => () =>
  mutate(professionalProfileBasicsWizardComplete, {}).then(leave, leave);

/**
 * Calling finishThen while drawing sends nothing. It only builds the handler, and the mutation
 * starts when that handler runs.
 */
export const SummaryStep = ({ profile }: { profile: ProfileSummary }) => (
  <BasicsWizardStep
    title={__('Looking good')}
    subtitle={__('This is what clients see about you.')}
    onSubmit={finishThen(closeProfileWizard)}
  >
    <ProfileIdentity profile={profile} />
    <FilledAboutBlocks profile={profile} />
    <div>
      <Button
        variant="secondary"
        icon={ImageIcon}
        iconPosition="left"
        onAction={finishThen(() => navigateTo(ACCOUNT_ROUTES.PORTFOLIO_WIZARD))}
      >
        {__('Continue to your portfolio')}
      </Button>
    </div>
  </BasicsWizardStep>
);
