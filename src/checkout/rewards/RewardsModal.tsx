/*
 * The modal where a client's points are exchanged and their rewards are ticked for the order. It
 * shows the list until an offer is picked, then the claim dialog in its place. Claiming has a
 * fixed order: the points are redeemed, the reward that this creates is chosen for the order, and
 * only then the modal closes. If a step fails, the order and the points are read again and the
 * list comes back.
 */
import { useState } from 'react';
import { readOrderInTurn } from '#src/checkout/data/checkoutMutations.ts';
import { useStableOrder } from '#src/checkout/data/useStableOrder.ts';
import { FormSection } from '#src/checkout/new-sale/FormSection.tsx';
import { alreadyShown } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import {
  NoRewardsAvailable,
  PointsBalanceCard,
  RewardsLoadError,
  RewardsSkeleton,
} from '#src/checkout/shared/rewardStates.tsx';
import { useRedeemCustomerReward } from '#src/checkout/shared/useRedeemCustomerReward.ts';
import { __ } from '#src/checkout/texts.ts';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { ClaimRewardDialog } from './ClaimRewardDialog.tsx';
import {
  formatPoints,
  hasRewards,
  type PointsOffer,
  suggestPointsFor,
  useOfferName,
  usePointsOffers,
} from './pointsOffers.ts';
import { useChooseReward } from './useUpdateOrderRewards.ts';

const column = css({ display: 'flex', flexDirection: 'column', gap: '300' });

function Rewards({ order, closeModal }: { order: CheckoutOrder } & RoutedModalProps) {
  // `read` is the newest state of loading, including its error; `points` below is the last result
  // that had offers, and the list is drawn from it.
  const read = usePointsOffers(order);
  // The list stays while choosing a reward reloads it.
  const [points, setPoints] = useState(read);
  // Setting state while rendering makes React render again at once. The comparison stops that from
  // repeating forever, and a reload without offers yet doesn't replace the old ones.
  if (read.offers && read.offers !== points.offers) setPoints(read);
  const { offers, balance, customerName } = points;
  // Holds the picked offer along with the balance at that moment, so a reload in the background
  // can't change the numbers in the open dialog. Undefined means that the list is shown.
  const [claimed, setClaimed] = useState<{ offer: PointsOffer; balance: number }>();
  const { redeemCustomerReward } = useRedeemCustomerReward({ customerId: order.customerId ?? '' });
  // Used both for a reward that was just claimed and for the checkboxes, which pass the opposite
  // of the current selection. While it is submitting, the Done button is pending.
  const { chooseReward, isSubmitting } = useChooseReward();
  const rewards = useStableOrder(order.availableRewards);
  const nameOf = useOfferName();

  // Used as onClaim of the dialog. It handles failures itself, so the dialog doesn't show them.
  async function claim({ pointsStoreRewardTemplateId }: PointsOffer, pointsAmount: number) {
    try {
      // An answer without data isn't checked for here: reading the reward's id from it throws,
      // which leads to the same catch as a failed request.
      const { data } = await redeemCustomerReward({ pointsStoreRewardTemplateId, pointsAmount });
      // Needs the id from the redemption, so the two requests can't run side by side.
      await chooseReward(order.id, data!.result.rewardId);
      closeModal();
    } catch {
      // The points may have been exchanged although no answer came. Then the reward is in the list.
      await readOrderInTurn(order.id);
      // Not awaited, so that the list comes back without waiting for the points.
      void read.retry();
      setClaimed(undefined);
    }
  }

  // This return has to stay below all the hooks, because React needs them to run in the same order
  // on every render.
  if (claimed)
    return (
      <ClaimRewardDialog
        {...claimed}
        order={order}
        onClaim={(amount) => claim(claimed.offer, amount)}
        onBack={() => setClaimed(undefined)}
        onClose={closeModal}
      />
    );
  return (
    <Modal isOpen mobileHeight="hug" title={__('Rewards')} onClose={() => closeModal()}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <div className={column}>
            {Boolean(read.error) && <RewardsLoadError onRetry={read.retry} />}
            {!read.error && !offers && <RewardsSkeleton />}
            {offers && <PointsBalanceCard customerName={customerName} pointsBalance={balance} />}
            {offers && offers.length > 0 && (
              <FormSection title={__('Redeem points')}>
                {offers.map((offer) => {
                  // The same suggestion that the dialog starts from, so the label in the list
                  // matches the dialog's first title.
                  const cost = suggestPointsFor(offer, balance, order.totalAmount);
                  return (
                    <ListItem
                      key={offer.id}
                      variant="low"
                      onAction={offer.applicable ? () => setClaimed({ offer, balance }) : undefined}
                    >
                      <ListItem.Content>
                        <ListItem.Content.Label label={nameOf(offer, cost)} />
                        <ListItem.Content.Description
                          description={offer.inapplicableReason?.explanation ?? formatPoints(cost)}
                        />
                      </ListItem.Content>
                      {offer.applicable && (
                        <ListItem.Suffix rightSection={<ChevronRightIcon color="neutralFaded" />} />
                      )}
                    </ListItem>
                  );
                })}
              </FormSection>
            )}
            {offers && rewards.length > 0 && (
              <FormSection title={__('Client’s rewards')}>
                {rewards.map(({ id, name, b2bLabel, selected, selectable, unselectableReason }) => (
                  <Checkbox
                    key={id}
                    label={name}
                    description={unselectableReason?.explanation ?? b2bLabel.description}
                    isChecked={selected}
                    isDisabled={!selectable}
                    onChange={() => chooseReward(order.id, id, !selected).catch(alreadyShown)}
                  />
                ))}
              </FormSection>
            )}
            {offers && !hasRewards(order) && <NoRewardsAvailable refetch={() => readOrderInTurn(order.id)} />}
          </div>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button size="l" isPending={isSubmitting} onAction={closeModal}>
          {__('Done')}
        </Button>
      </Modal.Footer>
    </Modal>
  );
}

/**
 * The route supplies closeModal; the hint at the checkout opens the modal through navigateTo.
 */
export const RewardsModal = createModalRoute(Rewards, 'rewards');
