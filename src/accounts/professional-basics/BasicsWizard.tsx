/*
 * Loads the profile with the choices for its fields and runs the steps that edit it. The first
 * successful answer is kept for as long as the wizard is open, and the profile in it gives way to
 * the one that the latest save returned. Steps get this profile together with `save` and `read`,
 * so they send no queries or profile updates themselves. Without a profile, the wizard redirects
 * to the profile page.
 */
import { useState } from 'react';
import { refreshUserAccountAvatar } from '#src/accounts/access/userAccountActions.ts';
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import type { ProfileSummary } from '#src/accounts/professional-profile/profile.ts';
import { ProfileErrorModalBody } from '#src/accounts/professional-profile/ProfileErrorState.tsx';
import { closeProfileWizard } from '#src/accounts/professional-profile/profileWizard.tsx';
import { __ } from '#src/accounts/texts.ts';
import { mutate, useFreshQuery } from '#src/accounts/user-account/accountRequests.ts';
import type { professionalProfileBasicsWizardQuery } from '#src/core/graphql/types.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { professionalProfileBasicsWizard, professionalProfileUpdate } from './basics.graphql.ts';
import type { BasicsStepProps, ProfileChanges } from './BasicsForm.tsx';
import { AboutStep, InterestsStep, LanguagesStep } from './basicsSteps.tsx';
import { PictureStep } from './PictureStep.tsx';
import { SocialLinksStep } from './SocialLinksStep.tsx';
import { SummaryStep } from './SummaryStep.tsx';

/**
 * The lists to choose from. They stay as first loaded, while the profile changes with each save.
 */
type Choices = Omit<professionalProfileBasicsWizardQuery, 'professionalProfile'>;

/** Each step saves its own answers, so people can start and stop at any step. */
export default function BasicsWizard() {
  const { data, hasFailed, reload } = useFreshQuery(professionalProfileBasicsWizard);
  // The data is read again after every save. If that fails, the open step must stay.
  const [first, setFirst] = useState<typeof data>();
  // Set while rendering, and only once: as soon as `first` has a value, later answers and failures
  // no longer change it.
  if (data && !first && !hasFailed) setFirst(data);
  // Each save returns the profile, so the next step doesn't have to wait for it.
  const [saved, setSaved] = useState<ProfileSummary>();
  const profile = saved ?? first?.professionalProfile;

  async function save(input: ProfileChanges) {
    // A rejected request leaves `saved` as it was and reaches the form, which then shows its
    // error.
    setSaved((await mutate(professionalProfileUpdate, { input })).professionalProfile);
    // Checks for the key and not its value: `{ avatarUploadId: null }` removes the picture and has
    // to refresh the avatar too, while `{ socialNetworks: [] }` doesn't. The step continues
    // without waiting for the refresh.
    if ('avatarUploadId' in input) void refreshUserAccountAvatar();
  }

  async function read() {
    const { professionalProfile } = await readOrThrow(professionalProfileBasicsWizard, {});
    // The profile may have been deleted since the wizard was opened. Throwing keeps a null from
    // reaching `toValues`, which expects a profile.
    if (!professionalProfile) throw GONE;
    return professionalProfile;
  }

  // Called on each render, so after a save all steps get the new profile.
  function stepsOf(step: BasicsStepProps, { interestCategories, availableLanguages }: Choices) {
    return [
      { id: 'about', content: <AboutStep {...step} /> },
      { id: 'interests', content: <InterestsStep {...step} categories={interestCategories} /> },
      { id: 'languages', content: <LanguagesStep {...step} available={availableLanguages} /> },
      { id: 'picture', content: <PictureStep {...step} /> },
      { id: 'social-links', content: <SocialLinksStep {...step} /> },
      { id: 'summary', content: <SummaryStep profile={step.profile} /> },
    ];
  }

  // Compares with null on purpose: undefined means that the answer is still awaited, and
  // redirecting then would close the wizard before it has loaded.
  if (first?.professionalProfile === null) return <Redirect to={ACCOUNT_ROUTES.PROFILE} />;
  // Until there is a profile the list of steps is empty, and `waiting` supplies the error and the
  // way to retry.
  return (
    <WizardModal
      title={__('Edit profile')}
      basePath={ACCOUNT_ROUTES.BASICS_WIZARD}
      onClose={closeProfileWizard}
      waiting={{
        error: hasFailed,
        retry: reload,
        failure: <ProfileErrorModalBody handleTryAgain={reload} />,
      }}
      steps={first && profile ? stepsOf({ profile, save, read }, first) : []}
    />
  );
}
