/*
 * Shows in a dialog what a reward can be used for. The address names the reward, which is looked
 * up among the rewards that the caller passes in, so nothing is loaded here. Services and packages
 * are read straight from the template, while products and memberships go through the form's
 * conversion.
 */
import { useEffect } from 'react';
import { ApplicableServices } from '#src/catalog/shared/ApplicableServices.tsx';
import { ApplicableMemberships, ApplicableProducts } from '#src/catalog/shared/applicableItems.tsx';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import type { RewardTemplateFieldsFragment } from '#src/core/graphql/types.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { type RewardTerms, toRewardValues } from './rewardForm.ts';

interface CoveredReward {
  id: string;
  name: string;
  template: RewardTemplateFieldsFragment;
}

function RewardItems({
  rewards,
  match,
  closeModal,
}: { rewards: readonly CoveredReward[] } & RoutedModalProps) {
  const reward = rewards.find(({ id }) => id === match.params.rewardId);
  // An address with an unknown id closes the dialog. This happens in an effect because closing
  // navigates, which mustn't happen during rendering, and it stands before the early return
  // because hooks have to run in every render.
  useEffect(() => {
    if (!reward) closeModal({ redirect: true });
  }, [reward, closeModal]);
  if (!reward) return null;

  const { template, name } = reward;
  const terms = template as RewardTerms;
  // `toRewardValues` would merge the two "all" flags into one that needs both. Here they stay
  // apart: with all services but no packages, `services.all` is true and `packages.all` is false.
  const services = {
    all: terms.allServicePricingLevelsSelected ?? false,
    ids: terms.selectedServicePricingLevelIds ?? [],
  };
  const packages = { all: terms.allPackagesSelected ?? false, ids: terms.selectedPackageIds ?? [] };
  const hasServices = [services, packages].some(({ all, ids }) => all || ids.length);
  const { products, memberships } = toRewardValues({ template });
  // One selected membership is enough, and so is "all products" with an empty list of ids.
  const hasOthers =
    products.allSelected || memberships.all || products.ids.length + memberships.ids.length > 0;
  // With services alone the header can name them; in a mixed list it stays without a description.
  const hasOnlyServices = hasServices && !hasOthers;
  return (
    <Modal isOpen size="wide" mobileHeight="high" title={name} onClose={closeModal}>
      <Modal.Header description={hasOnlyServices && __('Applicable services')} />
      <Modal.Body>
        <Modal.Body.Section>
          <div className={fieldColumn}>
            {/* The list of services is long, so anything below it would be overlooked. */}
            <ApplicableProducts {...products} />
            <ApplicableMemberships {...memberships} />
            {hasServices && <ApplicableServices services={services} packages={packages} />}
          </div>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

/** The services or products that a client's reward is valid for. */
export const RewardItemsModal = createModalRoute<{ rewards: readonly CoveredReward[] }>(
  RewardItems,
  'reward-items',
  'rewardId',
);
