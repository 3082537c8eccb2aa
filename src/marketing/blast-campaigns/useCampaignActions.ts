/*
 * Builds the actions menu for a campaign from its status, its wizard path, its suggested
 * follow-ups and its offer. The hook is called once and returns a function that makes the menu for
 * any campaign, which suits a list with many rows. Most actions just navigate: ending, deleting
 * and canceling open the dialogs that ask first, and duplicating alone calls the server from here.
 * Statistics and offers are read straight from the store at the moment the menu is built.
 */
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { store } from '#src/core/store/store.ts';
import { CopyIcon } from '#src/design-icons/CopyIcon.tsx';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { FOLLOW_UPS, followUpsOf } from '#src/marketing/follow-ups/followUps.ts';
import { campaignOverviewPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { CAMPAIGN_STATUS as STATUS } from '#src/marketing/wire.ts';
import type { MenuAction } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { duplicateCampaign } from './blastMarketingApi.ts';
import { type BlastMarketingCampaign, campaignSelectors } from './campaignModels.ts';
import { CancelCampaignModal, DeleteCampaignModal, EndOfferModal } from './campaignQuestions.tsx';
import { wizardPathOf } from './wizardKinds.ts';

/** What can be done with a campaign in its current state. */
export function useCampaignActions(onDuplicated: () => unknown) {
  // If a copy was made although the answer got lost, it appears in the list.
  const withKey = useIdempotencyKey<string>(() => false);

  // store.getState() doesn't subscribe, so a menu that has been built keeps its entries until this
  // function is called again.
  return (campaign: BlastMarketingCampaign): MenuAction[] => {
    const { id, status } = campaign;
    const isDraft = status === STATUS.DRAFT;
    const wizardPath = wizardPathOf(campaign);
    // Undefined while no statistics for this campaign are in the store; the follow-ups receive it
    // as it is.
    const reach = campaignSelectors.getBlastMarketingCampaignStatsOrUndefined(
      store.getState(),
      id,
    )?.potentialReach;
    // The campaign id goes to withKey along with the call, so the key handed to duplicateCampaign
    // belongs to this campaign. onDuplicated runs only on success. The empty handler ends a
    // rejection here, because the failure text has already been given to withOutcome and the menu
    // awaits this promise.
    const duplicate = () =>
      withOutcome(
        withKey(id, (key) => duplicateCampaign(id, key)),
        {
          done: __('Campaign duplicated'),
          failed: __('The campaign couldn’t be duplicated. Please try again.'),
        },
      ).then(onDuplicated, () => {});

    // The order here is the order in the menu, and an entry whose condition fails stays in the
    // array as false or undefined. Leaving aside follow-ups and an open offer, a scheduled
    // campaign gets View details, Duplicate and Cancel campaign, and an SMS draft gets Edit,
    // Duplicate and Delete.
    const offered: (MenuAction | false | undefined)[] = [
      !isDraft && {
        label: __('View details'),
        icon: EyeIcon,
        qaType: 'campaign-details-button',
        onAction: () => navigateTo(campaignOverviewPath(id)),
      },
      wizardPath !== undefined && {
        label: __('Edit'),
        icon: EditIcon,
        qaType: 'edit-campaign-button',
        onAction: () => navigateTo(wizardPath),
      },
      {
        label: __('Duplicate'),
        icon: CopyIcon,
        qaType: 'campaign-duplicate-button',
        isAwaited: true,
        onAction: duplicate,
      },
      ...followUpsOf(campaign, reach).map((action) => {
        // The label is called here because FOLLOW_UPS holds it as a function, while a MenuAction
        // takes the finished text.
        const { label, icon, qaType, open } = FOLLOW_UPS[action];
        return { label: label(), icon, qaType, onAction: () => open(campaign, reach) };
      }),
      isDraft && {
        label: __('Delete'),
        icon: TrashIcon,
        isDestructive: true,
        qaType: 'delete-campaign-button',
        onAction: () => DeleteCampaignModal.navigateTo([id]),
      },
      campaignSelectors.getBlastCampaignOfferConfigurationOrUndefined(store.getState(), id)?.isOpen && {
        label: __('End offer'),
        icon: ProhibitIcon,
        isDestructive: true,
        qaType: 'end-offer-button',
        // Offered whenever the stored offer is open, whatever the status of the campaign.
        onAction: () => EndOfferModal.navigateTo([id]),
      },
      (status === STATUS.SCHEDULED || status === STATUS.AWAITING_APPROVAL) && {
        label: __('Cancel campaign'),
        icon: ProhibitIcon,
        isDestructive: true,
        qaType: 'cancel-scheduled-campaign-button',
        onAction: () => CancelCampaignModal.navigateTo([id]),
      },
    ];
    // flatMap drops an empty array, so this removes the entries that don't apply and leaves the
    // type without false or undefined.
    return offered.flatMap((action) => action || []);
  };
}
