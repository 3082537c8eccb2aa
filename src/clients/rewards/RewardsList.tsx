/*
 * Lists a client's rewards page by page, with their kind, remaining uses and expiry date. Choosing
 * a row opens the dialog with the items that the reward covers, and people with the right
 * permission can remove a reward after a confirmation. Removing doesn't touch the list directly:
 * the list reloads when it hears of a change to this client. The dialog is fed from the rows that
 * are already loaded.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { joinDetails, Row, Rows } from '#src/clients/drawer/drawerBlocks.tsx';
import { PagedList } from '#src/clients/drawer/PagedList.tsx';
import { pageOfConnection, usePages } from '#src/clients/drawer/usePages.ts';
import { useClientChanges } from '#src/clients/data/customerContext.ts';
import { writeClient } from '#src/clients/care/clientCare.ts';
import { __ } from '#src/clients/texts.ts';
import { REWARD_USAGE_LIMIT } from '#src/clients/wire.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import type { RewardListItemFragmentFragment as ListedReward } from '#src/core/graphql/types.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { RewardItemsModal } from './RewardItemsModal.tsx';
import { CustomerRewards, deactivateReward } from './rewards.graphql.ts';
import { formatRewardUsage, getRewardTypeIcon, getRewardTypeLabel } from './rewardWords.ts';

export interface RewardsListProps {
  customerId: string;
  /**
   * Shows the skeleton whatever the state of the request, though the hooks still run and the
   * rewards are still read.
   */
  forceLoadingState?: boolean;
}

/**
 * Asks first and sends the mutation only from `onConfirm`, so cancelling changes nothing. The name
 * in the question tells similar rewards apart.
 */
const takeAway = (customerId: string, { id, name }: ListedReward) =>
  confirm({
    title: __('Remove “%{name}” from this client?', { name }),
    content: __('The client won’t be able to use it anymore.'),
    ctaLabel: __('Remove'),
    variant: 'destructive',
    // The mutation goes through `writeClient` with the client's id, which ties the change to this
    // client. `withOutcome` gets a message for either result.
    onConfirm: () =>
      withOutcome(writeClient(customerId, mainGraphqlClient.mutation(deactivateReward, { input: { id } })), {
        done: __('Reward removed'),
        failed: __('The reward couldn’t be removed. Please try again.'),
      }),
  });

/** Only a discount can be used several times, so only there the uses are shown. */
const usageOf = ({ template, usageRemaining }: ListedReward) =>
  formatRewardUsage({
    usageRemaining,
    ...('usageLimit' in template ? template : { usageLimit: REWARD_USAGE_LIMIT.SINGLE_USAGE }),
  });

/**
 * Imitates a single row, with an icon and two lines of text, so the list doesn't jump much when
 * the first rewards arrive.
 */
const RewardListItemSkeleton = ({ qaType = 'reward-list-item-skeleton' }: { qaType?: string }) => (
  <ListItem variant="low" qaType={qaType}>
    <ListItem.Prefix leftSection={<Skeleton width={24} height={24} />} />
    <ListItem.Content>
      <Flex direction="vertical" gap="50">
        <Skeleton width={100} height={17} />
        <Skeleton width={100} height={15} />
      </Flex>
    </ListItem.Content>
  </ListItem>
);
// An arrow function would otherwise appear under its variable's name in React's developer tools.
RewardListItemSkeleton.displayName = 'Rewards.RewardListItem.Skeleton';

/** The rewards that a client can use now. */
export function RewardsList({ customerId, forceLoadingState = false }: RewardsListProps) {
  // Without this permission the rows have no menu at all, but they can still be opened.
  const { manageClientRewards } = usePermissions();
  const { day, money } = useBusinessFormats();
  // `after` is the cursor of the page to read. The client's id is a dependency because the query
  // uses it, so rewards of one client don't stay in the list of another.
  const pages = usePages(
    async (after) => pageOfConnection((await readOrThrow(CustomerRewards, { customerId, after })).rewards),
    [customerId],
  );
  // This is how the list learns that a reward was removed, as `takeAway` itself reloads nothing.
  useClientChanges(pages.reload, customerId);
  // The skeleton is for the first load only. During a reload the old rows are still there and stay
  // visible, and so does a dialog that is open over them.
  if (forceLoadingState || (pages.loading && !pages.rows)) return <RewardListItemSkeleton />;

  // The dialog's route waits for the rows, because the dialog closes itself if it can't find its
  // reward. Rendered earlier, it would close at once when somebody opens its address directly. In
  // a row's details, a template without a usage limit counts as usable once, so one remaining use
  // reads "1 of 1 use remaining", and a reward without an expiry date gets no date.
  return (
    <>
      <PagedList
        pages={pages}
        failureText={__('The rewards couldn’t be loaded')}
        empty={<Text color="neutralFaded">{__('No rewards')}</Text>}
      >
        {(rewards) => (
          <Rows label={__('Rewards')}>
            {rewards.map((reward) => (
              <Row
                key={reward.id}
                qaType="reward-list-item"
                onAction={() => RewardItemsModal.navigateTo([reward.id])}
                prefix={<IconThumbnail size="s" variant="positive" icon={getRewardTypeIcon(reward.type)} />}
                title={reward.name}
                description={joinDetails(
                  getRewardTypeLabel(reward.type, reward.value, money),
                  usageOf(reward),
                  reward.expiresAt && __('Until %{date}', { date: day(reward.expiresAt) }),
                )}
                menu={
                  manageClientRewards && (
                    <ActionsMenu
                      label={reward.name}
                      actions={[
                        {
                          label: __('Remove'),
                          isDestructive: true,
                          // The whole reward is passed on, since the question needs its name and
                          // the mutation its id.
                          onAction: () => takeAway(customerId, reward),
                        },
                      ]}
                    />
                  )
                }
              />
            ))}
          </Rows>
        )}
      </PagedList>
      {pages.rows && <RewardItemsModal.Route rewards={pages.rows} />}
    </>
  );
}
