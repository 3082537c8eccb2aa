/*
 * Edits one benefit in a routed modal made of several steps. The route's id decides whether the
 * wizard starts from an existing benefit or a blank draft, and the steps share that draft through
 * `RewardWizardContext`. Nothing reaches the package form until a step calls `apply`, so closing
 * the modal drops the draft.
 */
import { useState } from 'react';
import { __ } from '#src/catalog/texts.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { returnTo } from '#src/core/routing/navigation.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { Wizard } from '#src/shared-ui/wizard/Wizard.tsx';
import { WizardStep } from '#src/shared-ui/wizard/WizardStep.tsx';
import { ConfigureStep, ProductsStep, ServicesStep, TypeStep } from './benefitSteps.tsx';
import type { Benefit } from './packageForm.ts';
import {
  cutPathAfterRewardStep,
  NEW_REWARD,
  REWARD_WIZARD_PARAM,
  REWARD_WIZARD_ROUTE,
  REWARD_WIZARD_STEP as STEP,
  RewardWizardContext,
  rewardWizardExitPath,
  type BenefitDraft,
} from './rewardWizard.ts';

/**
 * One table gives both the order and the content of the steps. Each id also serves as the last
 * part of the step's URL.
 */
const STEPS = [
  [STEP.SELECT_REWARD_TYPE, TypeStep],
  [STEP.CONFIGURE_REWARD, ConfigureStep],
  [STEP.INCLUDED_SERVICES, ServicesStep],
  [STEP.INCLUDED_PRODUCTS, ProductsStep],
] as const;
const ORDER = STEPS.map(([id]) => id);
// Keeps all query parameters, which belong to the page under the editor.
const EVERY_KEY = [''];

/**
 * Turns a benefit into values that inputs can edit. A quantity of 5 becomes '5' and not unlimited;
 * null becomes '1' and unlimited, so a usable number is there if the user turns unlimited off. A
 * missing benefit gets a new id and quantity '1'.
 */
const toDraft = (benefit: Benefit | undefined): BenefitDraft => ({
  ...(benefit ?? { id: generateId(), type: 'SERVICES', allSelected: false, ids: [] }),
  quantity: String(benefit?.quantity ?? 1),
  isUnlimited: benefit?.quantity === null,
});

const close = () => returnTo(rewardWizardExitPath());

/** The button that opened this step has disappeared with the previous one. */
function catchFocus(inStep: HTMLElement | null) {
  // Acts only if the focus has fallen back to the body, so a field in the new step that already
  // took it keeps it.
  if (document.activeElement === document.body) inStep?.closest<HTMLElement>('[role="dialog"]')?.focus();
}

interface BenefitWizardProps {
  benefits: readonly Benefit[];
  onApply: (benefit: Benefit) => void;
}

function BenefitWizard({ benefits, onApply, match }: BenefitWizardProps & RoutedModalProps) {
  const rewardId = match.params[REWARD_WIZARD_PARAM] ?? NEW_REWARD;
  // An id that matches no benefit is handled like a new one: the title says add, and the draft
  // gets a fresh id.
  const known = benefits.find(({ id }) => id === rewardId);
  const [draft, setDraft] = useState(() => toDraft(known));
  // Worked out once on mount, because the path changes as the user moves between steps while the
  // wizard needs a fixed base.
  const [basePath] = useState(() => cutPathAfterRewardStep(currentHistory().location.pathname, rewardId));

  const wizard = {
    draft,
    isNew: !known,
    change: (values: Partial<BenefitDraft>) => setDraft({ ...draft, ...values }),
    // Hands over the finished benefit first and then leaves the wizard's path.
    apply(benefit: Benefit) {
      onApply(benefit);
      close();
    },
  };
  return (
    <Modal
      isOpen
      size="wide"
      mobileHeight="full"
      compactHeader
      title={known ? __('Edit benefit') : __('Add benefit')}
      onClose={close}
    >
      <RewardWizardContext value={wizard}>
        <Wizard
          basePath={basePath}
          order={ORDER}
          keptQueryKeys={EVERY_KEY}
          initialStepId={known ? STEP.CONFIGURE_REWARD : STEP.SELECT_REWARD_TYPE}
        >
          {STEPS.map(([id, Step]) => (
            <WizardStep key={id} id={id} url={`/${id}`}>
              <span hidden ref={catchFocus} />
              <Step />
            </WizardStep>
          ))}
        </Wizard>
      </RewardWizardContext>
    </Modal>
  );
}

export const BenefitWizardModal = createModalRoute<BenefitWizardProps>(
  BenefitWizard,
  REWARD_WIZARD_ROUTE,
  REWARD_WIZARD_PARAM,
);
