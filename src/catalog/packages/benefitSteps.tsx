/*
 * Renders the steps of a wizard that edits one benefit: its type, its quantity, and the services
 * or products it includes. The steps share one draft from the reward wizard context and write to
 * it with `change`, while `goTo` from the general wizard context moves between them. The two list
 * steps write their selection to the draft and go back to the configuration step. That step alone
 * checks the draft, turns it into a `Benefit` and hands it to `apply`.
 */
import { useState } from 'react';
import { ProductsPane } from '#src/catalog/shared/ProductsPane.tsx';
import { ServicesPane } from '#src/catalog/shared/ServicePickerField.tsx';
import { useServiceOptionGroups } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { __ } from '#src/catalog/texts.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { TextFieldPreview } from '#src/design-system/fields/TextFieldPreview.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { describeIncluded } from '#src/catalog/shared/benefitWords.ts';
import type { Benefit } from './packageForm.ts';
import { REWARD_WIZARD_STEP as STEP, useRewardWizardContext } from './rewardWizard.ts';

/**
 * The limits concern a counted quantity; an unlimited benefit skips this check.
 */
const checkQuantity = formValidators.range(1, 999);

const RewardWizardApplyButton = (props: { isDisabled?: boolean; onAction: () => void }) => (
  <Button size="l" isFull {...props}>
    {__('Apply')}
  </Button>
);

/**
 * A change of type also empties the selection, because the ids of services mean nothing in a list
 * of products. Continue has no check of its own, since the draft holds a type from the start.
 */
export function TypeStep() {
  const { draft, change } = useRewardWizardContext();
  const { goTo } = useWizardContext();
  return (
    <>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <ChoiceListRadio
            label={__('What does the client get?')}
            value={draft.type}
            onChange={(type: Benefit['type']) => change({ type, allSelected: false, ids: [] })}
          >
            <ChoiceListRadio.Item
              value="SERVICES"
              label={__('Services')}
              description={__('Clients can book sessions of the services you choose.')}
            />
            <ChoiceListRadio.Item
              value="PRODUCTS"
              label={__('Products')}
              description={__('Clients get the products you choose.')}
            />
          </ChoiceListRadio>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Button size="l" isFull onAction={() => goTo(STEP.CONFIGURE_REWARD)}>
          {__('Continue')}
        </Button>
      </Modal.Footer>
    </>
  );
}

export function ConfigureStep() {
  const { draft, isNew, change, apply } = useRewardWizardContext();
  const { goTo } = useWizardContext();
  const menu = useServiceOptionGroups();
  // Errors stay hidden until the first press of Apply. From then on they follow the draft on each
  // render, so a corrected field loses its error at once.
  const [hasTried, setHasTried] = useState(false);

  // Takes out the two fields whose form differs from `Benefit`. The rest can be passed on as it is
  // once a converted `quantity` is added.
  const { isUnlimited, quantity, ...benefit } = draft;
  const isServices = draft.type === 'SERVICES';
  // An empty description stands for an empty selection: it makes the preview show its placeholder
  // and keeps `finish` from applying.
  const included = describeIncluded(draft, menu);
  // `Number('')` is 0, so an emptied field is checked as 0, which is below the minimum of 1.
  const quantityError = isUnlimited ? undefined : checkQuantity(Number(quantity));

  // Marks the attempt first, so that the errors appear even when nothing is applied. A typed '12'
  // is applied as 12, and an unlimited benefit as null, whatever text the draft still holds.
  function finish() {
    setHasTried(true);
    if (included && !quantityError) apply({ ...benefit, quantity: isUnlimited ? null : Number(quantity) });
  }

  // Only a new benefit can go back to the choice of type. The number field drops all but digits
  // while typing, so '-3' becomes '3' and '1.5' becomes '15'. Ticking Unlimited empties the field
  // on screen but leaves `quantity` in the draft, so the number returns when the box is cleared.
  return (
    <>
      <Modal.Header onBack={isNew ? () => goTo(STEP.SELECT_REWARD_TYPE) : undefined} />
      <Modal.Body>
        <Modal.Body.Section>
          <Flex direction="vertical" gap="300">
            <TextFieldPreview
              label={isServices ? __('Included services') : __('Included products')}
              placeholder={isServices ? __('Select services') : __('Select products')}
              value={included}
              error={hasTried && !included ? __('Choose at least one') : undefined}
              onAction={() => goTo(isServices ? STEP.INCLUDED_SERVICES : STEP.INCLUDED_PRODUCTS)}
            />
            <NumberField
              label={isServices ? __('Number of sessions') : __('Number of products')}
              inputMode="numeric"
              disabled={isUnlimited}
              value={isUnlimited ? '' : quantity}
              error={hasTried ? quantityError : undefined}
              onChange={({ target }) => change({ quantity: target.value.replace(/\D/g, '') })}
            />
            <Checkbox
              label={__('Unlimited')}
              isChecked={isUnlimited}
              onChange={({ target }) => change({ isUnlimited: target.checked })}
            />
          </Flex>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <RewardWizardApplyButton onAction={finish} />
      </Modal.Footer>
    </>
  );
}

/** Both lists return to the benefit, whether or not the selection is applied. */
function useListStep(type: Benefit['type']) {
  const { draft, change } = useRewardWizardContext();
  const { goTo } = useWizardContext();
  const back = () => goTo(STEP.CONFIGURE_REWARD);
  return {
    // After a reload the address may name the list of the other type.
    selection:
      draft.type === type
        ? { allSelected: draft.allSelected, ids: draft.ids }
        : { allSelected: false, ids: [] },
    back,
    // Writes the type together with the selection. If the step was opened while the draft had the
    // other type, the ids and the type would otherwise disagree.
    choose({ allSelected, ids }: Pick<Benefit, 'allSelected' | 'ids'>) {
      change({ type, allSelected, ids });
      back();
    },
  };
}

/**
 * The pane speaks of 'all' or a list of ids, and the draft of a flag with ids, so this step
 * translates both ways. Choosing everything is stored as `allSelected: true` with no ids; choosing
 * two services is stored as `allSelected: false` with those two ids.
 */
export function ServicesStep() {
  const { selection, back, choose } = useListStep('SERVICES');
  const menu = useServiceOptionGroups();
  return (
    <>
      <Modal.Header onBack={back} />
      <ServicesPane
        menu={menu}
        includeSelectAll
        initial={selection.allSelected ? 'all' : selection.ids}
        onApply={(chosen) =>
          choose(chosen === 'all' ? { allSelected: true, ids: [] } : { allSelected: false, ids: chosen })
        }
      />
    </>
  );
}

/**
 * Needs no translation: the pane takes and returns the same pair of `allSelected` and `ids` that
 * the draft uses.
 */
export function ProductsStep() {
  const { selection, back, choose } = useListStep('PRODUCTS');
  return (
    <>
      <Modal.Header onBack={back} />
      <ProductsPane filterProductsByAvailableToSell initialSelected={selection} onSubmit={choose} />
    </>
  );
}
