/*
 * Guides a person through the portfolio in two steps: adding pictures, then looking at the result
 * with a link to the public profile. The first step uses the same picture editor as the profile
 * and is pending while uploads run. Submitting the second marks the wizard as complete and closes
 * it. The pictures are saved as they are added, so closing early loses none that are already
 * uploaded.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { imageName } from '#src/accounts/professional-profile/imageName.ts';
import { ProfileErrorState } from '#src/accounts/professional-profile/ProfileErrorState.tsx';
import {
  closeProfileWizard,
  PortfolioWizardStep,
} from '#src/accounts/professional-profile/profileWizard.tsx';
import { PublicProfileLink } from '#src/accounts/professional-profile/PublicProfileLink.tsx';
import { Tile, TilePages, Tiles } from '#src/accounts/professional-profile/tiles.tsx';
import { __ } from '#src/accounts/texts.ts';
import { useFreshQuery } from '#src/accounts/user-account/accountRequests.ts';
import { useGatewayMutation } from '#src/core/graphql/gatewayHooks.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { checklistChanges } from '#src/shared-ui/onboarding/checklistChanges.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import {
  professionalProfilePortfolio,
  professionalProfilePortfolioWizard,
  professionalProfilePortfolioWizardComplete,
} from './portfolio.graphql.ts';
import { PortfolioImages } from './PortfolioEditor.tsx';
import { usePortfolioUpload } from './usePortfolioUpload.ts';

/**
 * Marks the wizard as complete on the server and tells the onboarding checklist about it.
 */
function usePortfolioWizardCompletion() {
  const [, complete] = useGatewayMutation(professionalProfilePortfolioWizardComplete);

  /** The pictures are saved by now, so a failure needs no message. */
  async function completeWizard() {
    // A failure is read from the result and not thrown, so the wizard closes afterwards in either
    // case.
    const { error } = await complete({});
    // Only a successful mark changes the checklist, so listeners aren't told after a failure.
    if (!error) checklistChanges.emit('changed');
  }
  return { completeWizard };
}

function ImagesStep() {
  // Held here and not in PortfolioImages, because the step around the pictures needs isBusy too.
  const uploads = usePortfolioUpload();
  return (
    <PortfolioWizardStep
      title={__('Build your portfolio')}
      subtitle={__('Show the work you’re proud of.')}
      isPending={uploads.isBusy}
    >
      <PortfolioImages uploads={uploads} />
    </PortfolioWizardStep>
  );
}

/**
 * Shows the pictures without menus, as this step is only for looking.
 */
function FinishStep() {
  const { data, hasFailed, reload } = useFreshQuery(professionalProfilePortfolioWizard);
  const { completeWizard } = usePortfolioWizardCompletion();
  const profile = data?.professionalProfile;
  // Stands in for the link until there is a profile: an error with a retry after a failure, or a
  // skeleton while loading. If the answer came without a profile this is false, which draws
  // nothing.
  const waiting = hasFailed ? (
    <ProfileErrorState handleTryAgain={reload} />
  ) : (
    !data && <Skeleton height={40} />
  );
  return (
    <PortfolioWizardStep
      title={__('Ready to share')}
      subtitle={__('You can change your portfolio at any time under My profile.')}
      onSubmit={() => completeWizard().then(closeProfileWizard)}
    >
      {profile ? <PublicProfileLink {...profile} /> : waiting}
      <Tiles>
        <TilePages
          query={professionalProfilePortfolio}
          pick={(page) => page.professionalProfilePortfolioImages}
          draw={({ id, url }, number) => <Tile key={id} url={url} name={imageName(number)} />}
        />
      </Tiles>
    </PortfolioWizardStep>
  );
}

/**
 * The order of the steps is the order of the wizard, and their ids belong to its base path.
 */
export default function PortfolioWizard() {
  return (
    <WizardModal
      title={__('Portfolio')}
      basePath={ACCOUNT_ROUTES.PORTFOLIO_WIZARD}
      onClose={closeProfileWizard}
      steps={[
        { id: 'images', content: <ImagesStep /> },
        { id: 'finish', content: <FinishStep /> },
      ]}
    />
  );
}
