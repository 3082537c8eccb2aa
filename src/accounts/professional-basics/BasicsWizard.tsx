import { useState } from 'react';
import { refreshUserAccountAvatar } from '#src/accounts/access/userAccountActions.ts';
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import type { ProfileSummary } from '#src/accounts/professional-profile/profile.ts';
import {
  closeProfileWizard,
  ProfileWizardWaiting,
} from '#src/accounts/professional-profile/profileWizard.tsx';
import { __ } from '#src/accounts/texts.ts';
import { mutate, useFreshQuery } from '#src/accounts/user-account/accountRequests.ts';
import { AccountWizardModal } from '#src/accounts/user-account/accountWizard.tsx';
import type { professionalProfileBasicsWizardQuery } from '#src/core/graphql/types.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { Wizard } from '#src/shared-ui/wizard/Wizard.tsx';
import { professionalProfileBasicsWizard, professionalProfileUpdate } from './basics.graphql.ts';
import type { ProfileChanges } from './BasicsForm.tsx';
import { AboutStep, InterestsStep, LanguagesStep } from './basicsSteps.tsx';
import { PictureStep } from './PictureStep.tsx';
import { SocialLinksStep } from './SocialLinksStep.tsx';
import { SummaryStep } from './SummaryStep.tsx';

const STEPS = ['about', 'interests', 'languages', 'picture', 'social-links', 'summary'];

type Choices = Omit<professionalProfileBasicsWizardQuery, 'professionalProfile'>;

function Steps({ loaded, choices }: { loaded: ProfileSummary; choices: Choices }) {
  // Each save answers with the profile, so the next step needn't wait for it to be read again.
  const [profile, setProfile] = useState(loaded);

  async function save(input: ProfileChanges) {
    setProfile((await mutate(professionalProfileUpdate, { input })).professionalProfile);
    if ('avatarUploadId' in input) void refreshUserAccountAvatar();
  }

  const step = { profile, save };
  return (
    <Wizard basePath={ACCOUNT_ROUTES.BASICS_WIZARD} order={STEPS}>
      <Wizard.Step id="about">
        <AboutStep {...step} />
      </Wizard.Step>
      <Wizard.Step id="interests">
        <InterestsStep {...step} categories={choices.interestCategories} />
      </Wizard.Step>
      <Wizard.Step id="languages">
        <LanguagesStep {...step} available={choices.availableLanguages} />
      </Wizard.Step>
      <Wizard.Step id="picture">
        <PictureStep {...step} />
      </Wizard.Step>
      <Wizard.Step id="social-links">
        <SocialLinksStep {...step} />
      </Wizard.Step>
      <Wizard.Step id="summary">
        <SummaryStep profile={profile} />
      </Wizard.Step>
    </Wizard>
  );
}

/** Each step saves what it asks, so the wizard can be entered and left at any of them. */
export default function BasicsWizard() {
  const { data, ...waiting } = useFreshQuery(professionalProfileBasicsWizard);
  // Every save has it read again. A failure of that must not take the open step away.
  const [first, setFirst] = useState<typeof data>();
  if (data && !first && !waiting.hasFailed) setFirst(data);

  if (first?.professionalProfile === null) return <Redirect to={ACCOUNT_ROUTES.PROFILE} />;
  return (
    <AccountWizardModal title={__('Edit profile')} onClose={closeProfileWizard}>
      {first?.professionalProfile ? (
        <Steps loaded={first.professionalProfile} choices={first} />
      ) : (
        <ProfileWizardWaiting {...waiting} />
      )}
    </AccountWizardModal>
  );
}
