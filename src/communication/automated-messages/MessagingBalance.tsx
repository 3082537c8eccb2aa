/*
 * Shows the balance that pays for messages and lets people top it up or turn automatic top-ups
 * off. MessagingBalance first asks useCanShowMessagingBalance, and only a positive answer mounts
 * LoadedBalance, which queries the account and hands it to Balance. Balance keeps no state of its
 * own: colours, texts and buttons all follow from the account. Disabling runs through a routed
 * modal, where the confirm button sends the mutation and success either closes the modal or calls
 * the opener's onDisable.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { clientNotificationsApi } from '#src/communication/shared/clientNotificationsApi.ts';
import { __, n__ } from '#src/communication/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { providerAvailableChannelsSelectors } from '#src/core/entities/businessSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type { MessageAccountingAccountFragmentFragment as MessageAccount } from '#src/core/graphql/types.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { noop } from '#src/core/values/checks.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Banner } from '#src/design-system/callout/Banner.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatFixedDate } from '#src/localisation/dates/fixedPatterns.ts';
import { BillingPaymentFailedCallout } from '#src/payment-processing/shared/BillingPaymentFailedCallout.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import {
  automatedMessages_disableAutomaticTopUp,
  automatedMessages_messagingBalance,
} from './messageAccount.graphql.ts';
import { messagingBalanceSelectors } from './messagingBalanceSelectors.ts';
import { navigateToTopUp } from './topUpNavigation.ts';
import { TopUpTax } from './TopUpTax.tsx';

/** Reads the channels when nobody has yet. Without an answer the list is empty. */
export function useProviderAvailableChannels(onFailure = noop) {
  // Falsy until the store holds a list. An empty array is truthy, so it counts as an answer and
  // starts no further read.
  const channels = useSelector(providerAvailableChannelsSelectors.getAvailableChannels);
  // Callers may pass an inline function that is new on each render. The effect event calls the
  // newest one without being a dependency, so a new function doesn't start another read.
  const fail = useEffectEvent(onFailure);
  useEffect(() => {
    // The effect depends on the channels alone, so a failed read isn't repeated by later renders.
    // The rejection ends here, and the callback is told that the read failed but not why.
    if (!channels) clientNotificationsApi.readProviderAvailableChannels().catch(() => fail());
  }, [channels]);
  return channels;
}

/** Whether this person looks after what the business pays for messages. */
function useCanShowMessagingBalance(): boolean | 'waiting' {
  // Without this flag a failed read would leave the answer at 'waiting', and the skeleton would
  // never go away.
  const [hasFailed, setHasFailed] = useState(false);
  const channels = useProviderAvailableChannels(() => setHasFailed(true));
  const isAbleToCheckBalance = useSelector(messagingBalanceSelectors.isAbleToCheckBalance);
  const { businessSettings, editBillingInfo } = usePermissions();
  // Both permissions are needed. The check comes before the waiting, so people without them get
  // false at once and see no skeleton. It still has to stand below the hooks, which React needs to
  // run in the same order on each render.
  if (!businessSettings || !editBillingInfo) return false;
  // Either a list or a failed read ends the waiting. After a failure the selector decides with
  // what the store holds by then.
  return channels || hasFailed ? isAbleToCheckBalance : 'waiting';
}

/**
 * The variant names must match the values of balanceStatus, because Balance passes the status on
 * as it is. OK adds nothing to the base, while the other two tint the ground.
 */
const frame = recipe({
  base: { display: 'grid', gap: '200', padding: '250', borderRadius: 'l' },
  variants: {
    status: {
      OK: {},
      LOW_BALANCE: { ...tintedGround, background: 'background.warningFaded' },
      INSUFFICIENT_FUNDS: { ...tintedGround, background: 'background.dangerFaded' },
    },
  },
});
const row = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '150',
});
const line = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '100' });

/**
 * Any status but INSUFFICIENT_FUNDS reads as running low here, so the caller has to leave the tag
 * out for OK.
 */
const StatusTag = ({ status }: { status: MessageAccount['balanceStatus'] }) =>
  status === 'INSUFFICIENT_FUNDS' ? (
    <Tag variant="danger">{__('Used up')}</Tag>
  ) : (
    <Tag variant="warning">{__('Running low')}</Tag>
  );

function Balance({ account }: { account: MessageAccount }) {
  const { money } = useBusinessFormats();
  const moment = useSelector(providerSelectors.providerMoment);
  // A free count of 0 is falsy and picks the sentence about new messages, with the same date: 3
  // gives "3 free messages left until" that date, 0 gives "You’ll get new ones on" it.
  const { balanceStatus, automaticTopUpConfiguration: topUps, freeBatchBalance: free } = account;
  // As in the figures further down the page.
  const date = formatFixedDate(moment(account.freeBatchExpiryDate), 'date');
  // Automatic top-ups decide the lower half. When enabled, the card names amount and threshold and
  // offers Manage and Disable, and a failed last top-up adds the payment callout. When disabled, a
  // banner below the card offers to set them up instead, and an earlier failure isn't shown.
  return (
    <>
      <Card>
        <section
          className={frame({ status: balanceStatus })}
          data-qa="messaging-balance"
          aria-label={__('Communication balance')}
        >
          <div className={row}>
            <div>
              <div className={line}>
                <Text font="body-s-regular" color="neutralFaded">
                  {__('Communication balance')}
                </Text>
                {balanceStatus !== 'OK' && <StatusTag status={balanceStatus} />}
              </div>
              <Text font="header-m-semibold" qaType="messaging-balance-amount">
                {money(account.balance)}
              </Text>
              <Text font="body-s-regular" color="neutralFaded">
                {free
                  ? n__(
                      '%{count} free message left until %{date}',
                      '%{count} free messages left until %{date}',
                      free,
                      {
                        date,
                      },
                    )
                  : __('No free messages left. You’ll get new ones on %{date}.', { date })}
              </Text>
            </div>
            <Button
              icon={PlusIcon}
              iconPosition="left"
              qaType="messaging-balance-top-up"
              onAction={() => navigateToTopUp('manual')}
            >
              {__('Top up')}
            </Button>
          </div>
          {topUps.isEnabled && (
            <div className={row}>
              <Text font="body-s-regular">
                {__('%{amount} is added automatically each time your balance drops to %{threshold}.', {
                  amount: money(topUps.topUpAmount),
                  threshold: money(topUps.topUpThreshold),
                })}{' '}
                <TopUpTax amount={topUps.topUpAmount} />
              </Text>
              <div className={line}>
                <Button variant="secondary" size="s" onAction={() => navigateToTopUp('automatic')}>
                  {__('Manage')}
                </Button>
                <Button
                  variant="secondary"
                  size="s"
                  qaType="messaging-balance-disable"
                  onAction={() => ConfirmAutomaticTopUpDisableModal.navigateTo()}
                >
                  {__('Disable automatic top-ups')}
                </Button>
              </div>
            </div>
          )}
          {topUps.isEnabled && topUps.didLastTopUpFail && <BillingPaymentFailedCallout editBillingInfo />}
        </section>
      </Card>
      {!topUps.isEnabled && (
        <Banner
          variant="accent"
          title={__('Make sure your messages always send with automatic top-ups')}
          description={__(
            'Prevent your balance from reaching zero, and your messages will always reach your clients.',
          )}
          suffix={<Button onAction={() => navigateToTopUp('automatic')}>{__('Set up')}</Button>}
        />
      )}
    </>
  );
}

// About as high as the balance will be.
const Waiting = () => (
  <Skeleton css={{ borderRadius: 'l', minHeight: '[284px]', tablet: { minHeight: '[192px]' } }} />
);

/** What is left for texts and WhatsApp messages, for those who look after it. */
export function MessagingBalance() {
  const canShow = useCanShowMessagingBalance();
  // This check must come first: 'waiting' is a truthy string and would otherwise mount
  // LoadedBalance before access is known. A false answer renders nothing.
  if (canShow === 'waiting') return <Waiting />;
  return canShow && <LoadedBalance />;
}

/**
 * A component of its own, so that the query hook runs only for people who may see the balance.
 */
function LoadedBalance() {
  const { data, lastData, error, retry } = useNewestQuery(automatedMessages_messagingBalance, {});
  // An account at hand wins over everything else: as long as data or lastData has one, neither an
  // error nor the skeleton replaces the balance.
  const shown = data ?? lastData;
  if (shown) return <Balance account={shown.messageAccountingAccount} />;
  return error ? <LoadFailure error={error} onRetry={retry} /> : <Waiting />;
}

const disable = async () =>
  dataOf(await mainGraphqlClient.mutation(automatedMessages_disableAutomaticTopUp, {}));

function ConfirmDisable({ closeModal, onDisable }: RoutedModalProps & { onDisable?: () => unknown }) {
  // Without onDisable, success closes the modal. After a failure the empty second handler leaves
  // it open for another try and lets the returned promise resolve. As that handler is the second
  // argument of then, it doesn't swallow errors thrown by onDisable or closeModal.
  const confirm = () =>
    withOutcome(disable(), {
      done: __('Automatic top-ups disabled'),
      failed: __('Disabling automatic top-ups failed'),
    }).then(
      () => (onDisable ? onDisable() : closeModal()),
      () => {},
    );
  return (
    <ConfirmationModal
      isOpen
      qaType="confirm-disable"
      title={__('Disable automatic top-ups')}
      description={__(
        'If automatic top-ups are disabled, your messaging balance may run out. This will cause your messages to stop sending.',
      )}
      confirmButtonText={__('Disable now')}
      confirmButtonVariant="destructive"
      confirmQaType="disable-now-button"
      cancelQaType="cancel-button"
      onConfirm={confirm}
      onClose={closeModal}
    />
  );
}

/** With `onDisable` the modal stays open until that closes it. */
export const ConfirmAutomaticTopUpDisableModal = createModalRoute<{ onDisable?: () => unknown }>(
  ConfirmDisable,
  'confirm-disable',
);
