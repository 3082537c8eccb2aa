/*
 * Greets a new team member with the business's name as the title and puts the employee checklist
 * into the shared drawer frame.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { __ } from '#src/engagement/texts.ts';
import { EmployeeOnboardingChecklist } from './EmployeeOnboardingChecklist.tsx';
import { SetUpDrawer } from './SetUpDrawer.tsx';

/** Where somebody begins who has just joined a team. */
export default function TeamMemberOnboardingDrawerStandalone() {
  const name = useSelector(providerSelectors.getProviderName);
  // A missing or empty name gives the plain greeting, so no half-filled title appears.
  const title = name ? __('Welcome to %{name}', { name }) : __('Welcome');
  return (
    <SetUpDrawer title={title} qaType="employee-onboarding-checklist-drawer">
      <EmployeeOnboardingChecklist />
    </SetUpDrawer>
  );
}
