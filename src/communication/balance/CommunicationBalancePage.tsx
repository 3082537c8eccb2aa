/*
 * Renders the balance page: one card for paid and free messages with its automatic top-ups, and
 * one for email notifications. The page loads the message account and passes it down to
 * MessagesCard and AutomaticTopUps, so these can rely on it being there. The email card runs its
 * own query and shows its fixed texts without waiting for the answer. Top-ups are started through
 * navigateToTopUp, while the activity list and the confirmation for disabling open as modal routes
 * mounted inside the page.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { automatedMessages_messagingBalance } from '#src/communication/automated-messages/messageAccount.graphql.ts';
import {
  ConfirmAutomaticTopUpDisableModal,
  useProviderAvailableChannels,
} from '#src/communication/automated-messages/MessagingBalance.tsx';
import { navigateToTopUp } from '#src/communication/automated-messages/topUpNavigation.ts';
import { TopUpTax } from '#src/communication/automated-messages/TopUpTax.tsx';
import { __, html__, n__ } from '#src/communication/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { MessageAccountingAccountFragmentFragment as MessageAccount } from '#src/core/graphql/types.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { MessagePhoneIcon } from '#src/design-icons/MessagePhoneIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { ReceiptIcon } from '#src/design-icons/ReceiptIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { BillingPaymentFailedCallout } from '#src/payment-processing/shared/BillingPaymentFailedCallout.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { BalanceActivityModal } from './BalanceActivityModal.tsx';
import { BalanceChannelCard } from './BalanceChannelCard.tsx';
import { getCommunicationBalanceDescription, getFreeMessagesLabel } from './balanceTexts.ts';
import { settings_customerNotifierEmailsSentThisMonth as EmailsSent } from './balance.graphql.ts';
import { MessagingBalanceValue } from './MessagingBalanceValue.tsx';

/**
 * The card is complete without its query. A slow or failed answer just leaves out the line with
 * the count, and no error is shown.
 */
function EmailNotificationsCard() {
  const { data, lastData } = useNewestQuery(EmailsSent, {});
  // Falls back to the last answer while there is no current one, so the count doesn't vanish in
  // between. It is undefined until a first answer arrives; a real 0 passes the check below and is
  // shown.
  const count = (data ?? lastData)?.emailsSentThisMonth;
  return (
    <BalanceChannelCard
      icon={MailIcon}
      gradientBackground="skyIsland"
      title={__('Email notifications')}
      tag={__('Free')}
      description={html__(
        'Unlimited booking confirmations and reminders, <br/>included in your plan at no extra cost',
        null,
        { br: () => <br /> },
      )}
      rightValue={<Text font="body-m-semibold">{__('Unlimited')}</Text>}
      qaType="email-notifications-card"
    >
      {count !== undefined && (
        <Text color="neutralFaded" qaType="emails-sent-this-month">
          {n__('%{count} email sent this month', '%{count} emails sent this month', count)}
        </Text>
      )}
    </BalanceChannelCard>
  );
}

const line = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '150',
});
const buttons = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });

/**
 * Describes the automatic top-up rule of the account and offers the actions that fit its state:
 * setting it up when off, editing or disabling it when on.
 */
function AutomaticTopUps({ account }: { account: MessageAccount }) {
  const { money } = useBusinessFormats();
  // Passed on to the callout about a failed payment; the buttons here don't depend on it.
  const { editBillingInfo } = usePermissions();
  const { isEnabled, didLastTopUpFail, topUpAmount, topUpThreshold } = account.automaticTopUpConfiguration;
  // Setting up and editing lead to the same place, since both are the 'automatic' kind of top-up.
  const open = () => navigateToTopUp('automatic');
  // Returning here also keeps a failed last top-up out of sight while automatic top-ups are off.
  if (!isEnabled)
    return (
      <div className={line}>
        <Text color="neutralFaded">{__('Automatic top-ups are off.')}</Text>
        <Button size="s" variant="secondary" onAction={open}>
          {__('Set up')}
        </Button>
      </div>
    );
  // With an amount of 50 and a threshold of 10, the sentence says that 50 is added each time the
  // balance drops to 10, both formatted as money. Disabling goes through a confirmation modal, so
  // the button itself changes nothing.
  return (
    <>
      <div className={line}>
        <Text color="neutralFaded">
          {__('%{amount} is added automatically each time your balance drops to %{threshold}.', {
            amount: money(topUpAmount),
            threshold: money(topUpThreshold),
          })}{' '}
          <TopUpTax amount={topUpAmount} />
        </Text>
        <div className={buttons}>
          <Button size="s" variant="secondary" onAction={open}>
            {__('Edit')}
          </Button>
          <Button
            size="s"
            variant="secondary"
            onAction={() => ConfirmAutomaticTopUpDisableModal.navigateTo()}
          >
            {__('Disable')}
          </Button>
        </div>
      </div>
      {didLastTopUpFail && <BillingPaymentFailedCallout editBillingInfo={editBillingInfo} />}
    </>
  );
}

/**
 * Puts two separate stocks side by side: the free messages in the description, as monthly size and
 * number left, and the paid balance as the value on the right.
 */
function MessagesCard({ account }: { account: MessageAccount }) {
  const channels = useProviderAvailableChannels();
  // Comes from the store and not from the account, and is handed on even when it is undefined.
  const currencyCode = useSelector(providerSelectors.getCurrencyCode);
  // The free batch is counted in messages while balance is money, so the two are never added up.
  const { balance, balanceStatus, freeBatchSize, freeBatchBalance } = account;
  // Unknown channels count as unavailable. With a batch of 20 and no channels loaded, the label
  // reads '20 free text messages per month', because text is the wording used when WhatsApp is not
  // available.
  const label = getFreeMessagesLabel({
    freeBatchSize,
    isSmsChannelAvailable: Boolean(channels?.sms),
    isWhatsappChannelAvailable: Boolean(channels?.whatsapp),
  });
  return (
    <BalanceChannelCard
      icon={MessagePhoneIcon}
      gradientBackground="orchidMist"
      title={__('Messages')}
      description={
        <>
          {label}
          <br />
          {n__('%{count} left', '%{count} left', freeBatchBalance)}
        </>
      }
      rightValue={
        <MessagingBalanceValue balance={balance} balanceStatus={balanceStatus} currencyCode={currencyCode} />
      }
      qaType="messages-balance-card"
    >
      <AutomaticTopUps account={account} />
    </BalanceChannelCard>
  );
}

/** What the business pays for messages to its clients. */
export default function CommunicationBalancePage() {
  const channels = useProviderAvailableChannels();
  // The account gates the whole page: both cards wait for it, though the email card doesn't use
  // it.
  const { data, lastData, error, retry } = useNewestQuery(automatedMessages_messagingBalance, {});
  // Keeping the last account avoids a return to the skeleton, which would also unmount the modal
  // routes below, while a new answer is on its way.
  const account = (data ?? lastData)?.messageAccountingAccount;
  // The error placeholder appears only when there is no account to show. With an older one at
  // hand, the page stays up despite the error.
  if (!account)
    return error ? (
      <SettingsErrorPlaceholder onRetry={retry} />
    ) : (
      <SettingsPageSkeleton.Page itemsCount={2} />
    );
  // The two Route elements at the end belong to the navigateTo calls of the Activity and Disable
  // buttons. Without them here, those buttons would change the route with nothing on this page to
  // show for it.
  return (
    <SettingsSubpage
      title={__('Communication balance')}
      description={getCommunicationBalanceDescription({
        isSmsChannelAvailable: Boolean(channels?.sms),
        isWhatsappChannelAvailable: Boolean(channels?.whatsapp),
      })}
      actions={
        <>
          <SettingsSubpage.SecondaryButton
            icon={ReceiptIcon}
            onAction={() => BalanceActivityModal.navigateTo()}
          >
            {__('Activity')}
          </SettingsSubpage.SecondaryButton>
          <SettingsSubpage.AddButton icon={PlusIcon} onAction={() => navigateToTopUp('manual')}>
            {__('Top up')}
          </SettingsSubpage.AddButton>
        </>
      }
    >
      <MessagesCard account={account} />
      <EmailNotificationsCard />
      <BalanceActivityModal.Route />
      <ConfirmAutomaticTopUpDisableModal.Route />
    </SettingsSubpage>
  );
}
