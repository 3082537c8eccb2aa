import { useEffect } from 'react';
import { ApplicableServices } from '#src/catalog/shared/ApplicableServices.tsx';
import { describeProducts } from '#src/catalog/shared/benefitWords.ts';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { __, n__ } from '#src/clients/texts.ts';
import type { RewardTemplateFieldsFragment } from '#src/core/graphql/types.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { type RewardFormValues, type RewardTerms, toRewardValues } from './rewardForm.ts';

interface CoveredReward {
  id: string;
  name: string;
  template: RewardTemplateFieldsFragment;
}

function describeMemberships({ memberships: { all, ids } }: RewardFormValues) {
  if (all) return __('All memberships');
  return ids.length ? n__('Membership (%{count})', 'Memberships (%{count})', ids.length) : undefined;
}

function RewardItems({
  rewards,
  match,
  closeModal,
}: { rewards: readonly CoveredReward[] } & RoutedModalProps) {
  const reward = rewards.find(({ id }) => id === match.params.rewardId);
  useEffect(() => {
    if (!reward) closeModal({ redirect: true });
  }, [reward, closeModal]);
  if (!reward) return null;

  const { template, name } = reward;
  const terms = template as RewardTerms;
  const services = {
    all: terms.allServicePricingLevelsSelected ?? false,
    ids: terms.selectedServicePricingLevelIds ?? [],
  };
  const packages = { all: terms.allPackagesSelected ?? false, ids: terms.selectedPackageIds ?? [] };
  const hasServices = [services, packages].some(({ all, ids }) => all || ids.length);
  const values = toRewardValues({ template });
  const others = [describeProducts(values.products), describeMemberships(values)].filter(Boolean);
  return (
    <Modal isOpen size="wide" mobileHeight="high" title={name} onClose={closeModal}>
      <Modal.Header description={hasServices ? __('Applicable services') : undefined} />
      <Modal.Body>
        <Modal.Body.Section>
          <div className={fieldColumn}>
            {hasServices && <ApplicableServices services={services} packages={packages} />}
            {others.map((text) => (
              <Text key={text}>{text}</Text>
            ))}
          </div>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

/** What a client's reward is good for. */
export const RewardItemsModal = createModalRoute<{ rewards: readonly CoveredReward[] }>(
  RewardItems,
  'reward-items',
  'rewardId',
);
