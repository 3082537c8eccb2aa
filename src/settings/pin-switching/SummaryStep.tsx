/*
 * Ends the setup with an overview of the form's values and, after saving, a success message.
 * Nothing is edited here: the links lead back to the step concerned, while the form keeps its
 * values. Saving first checks that somebody is chosen and then submits the form, which calls the
 * wizard's `save`. The wizard swaps the summary for the success message once that has worked.
 */
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { countTeamMembers, PinSwitchingConfigDetails } from './PinSwitchingConfigDetails.tsx';
import { useTeamMembersCheck } from './SelectTeamMembersStep.tsx';
import { SetupStepFrame } from './SetupStepFrame.tsx';
import { SETUP_STEPS, SETUP_WIZARD_QA, useSetupWizard } from './setupSteps.ts';
import { DEFAULT_LOCK_DURATION, type SetupValues } from './setupValues.ts';
import { chosenIdsOf } from '#src/settings/shared/teamSelection.ts';
import { useWholeTeam } from '#src/settings/shared/teamMembersList.tsx';

const Fields = FormBinding.of<SetupValues>();

export function SummaryStep() {
  const { values, submitForm, isSubmitting } = Fields.useFormContext();
  const { goTo } = useSetupWizard();
  const hasSomebody = useTeamMembersCheck();
  // Counts the ids that the selection amounts to in the current team, because a selection of all
  // but some lists the excluded rows instead. With one of three excluded, this gives 2.
  const count = chosenIdsOf(values.teamMembers, useWholeTeam()).length;
  const editLink = (step: string) => <Link text={__('Edit')} onAction={() => goTo(step)} />;

  // The form keeps the duration as text, or undefined when none is stored, while the details take
  // a number. An empty one becomes 300, the same fallback that `toPinSwitchingInput` applies, so a
  // duration shown here is the one that will be sent.
  return (
    <SetupStepFrame
      title={__('Review and save')}
      goToNextButtonLabel={__('Save')}
      isPending={isSubmitting}
      // A reload leads here without a choice.
      onSubmit={() => (hasSomebody() ? submitForm() : goTo(SETUP_STEPS.TEAM_MEMBERS))}
    >
      <FormBinding.Form css={{ display: 'grid', gap: '200' }}>
        <SettingsCard title={__('Lock screen')} titleSuffix={editLink(SETUP_STEPS.LOCK_SCREEN)}>
          <div data-qa={SETUP_WIZARD_QA.LOCK_SCREEN_CONFIGURATION_SUMMARY_TEXT}>
            <PinSwitchingConfigDetails
              config={{ ...values, lockWhenInactiveTimeout: Number(values.seconds || DEFAULT_LOCK_DURATION) }}
            />
          </div>
        </SettingsCard>
        <SettingsCard title={__('Team members')} titleSuffix={editLink(SETUP_STEPS.TEAM_MEMBERS)}>
          <Flex direction="vertical" gap="25">
            <Text font="body-s-medium" qaType={SETUP_WIZARD_QA.TEAM_MEMBER_SUMMARY_TEXT}>
              {countTeamMembers(count)}
            </Text>
            <Text color="neutralFaded">
              {__('Team members without a PIN code will be emailed a link to their new one.')}
            </Text>
          </Flex>
        </SettingsCard>
      </FormBinding.Form>
    </SetupStepFrame>
  );
}

/**
 * Uses the shared frame directly, because `SetupStepFrame` would mark the title with the QA id of
 * an ordinary step.
 */
export const SetupSuccess = () => (
  <WizardStepFrame
    isSuccess
    title={<span data-qa={SETUP_WIZARD_QA.SUCCESS_TITLE}>{__('PIN switching is on')}</span>}
    subtitle={__(
      'Team members can find their PIN code in their email and in their settings for this workspace.',
    )}
  />
);
