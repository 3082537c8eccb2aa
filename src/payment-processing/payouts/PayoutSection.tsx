/*
 * Shows a card for each wallet with its bank account, the state of that account and the schedule
 * of automatic payouts. The section loads the details once and hands each card its part, along
 * with the scope needed for saving. A person's own wallets can have their account set or changed
 * here through a modal, while a LOCATION wallet only shows how its account's verification stands.
 * The warning about an unverified account is shared with the payout dialog.
 */
import { useSelector } from 'react-redux';
import { formatTime } from '#src/core/dates/formatDate.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import type { RequestScope } from '#src/core/rest/ApiResourceDefinition.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { VerificationTag } from '#src/payment-processing/bank-account/VerificationTag.tsx';
import { WalletPayoutSetupCallout } from '#src/payment-processing/card-processing/callouts.tsx';
import { CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { type Wallet, walletNameOf } from '#src/payment-processing/wallet/wallets.ts';
import {
  PAYOUT_FREQUENCIES,
  type PayoutDetails,
  type PayoutFrequency,
} from '#src/payment-processing/wallet/wire.ts';
import { VERIFICATION_STATUS } from '#src/settings/wire.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { OwnBankAccountModal } from './OwnBankAccountDialog.tsx';
import { savePayoutFrequency } from './payoutsApi.ts';
import { usePayoutDetails } from './usePayoutDetails.ts';

/**
 * Functions and not plain texts, so that each label is translated when it is shown and not when
 * the module loads. The Record type makes a new frequency fail to compile until it has a label.
 */
export const PAYOUT_FREQUENCY_LABELS: Record<PayoutFrequency, () => string> = {
  daily: () => __('Daily'),
  weekly: () => __('Weekly'),
  monthly: () => __('Monthly'),
  never: () => __('Never'),
};

/** The server pays out at six in the morning. */
const PAYOUT_TIME = '2026-03-02T06:00:00';

/**
 * Spells out what a frequency means in days; "daily" leaves out the weekend. The time comes in
 * already formatted, so weekly with "06:00" reads "Every Monday at 06:00". For "never" there is no
 * time to tell, and it is ignored.
 */
const PAYOUT_DAYS: Record<PayoutFrequency, (time: string) => string> = {
  daily: (time) => __('Monday to Friday at %{time}', { time }),
  weekly: (time) => __('Every Monday at %{time}', { time }),
  monthly: (time) => __('On the first day of each month at %{time}', { time }),
  never: () => __('You pay out the money yourself.'),
};

const block = css({ display: 'grid', gap: '200', padding: '250' });
const head = css({ display: 'flex', flexWrap: 'wrap', justifyContent: 'space-between', gap: '100' });

/** Where each wallet's money goes, and how often. */
export default function PayoutSection() {
  const { payouts, scope, error, retry, reload } = usePayoutDetails();
  // Details that are already there win over an error, so a failed reread doesn't take the cards
  // away.
  if (!payouts) return error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={180} />;
  // The modal's route stands once beside the cards, and any card opens it by navigating. Saving an
  // account there reloads the details for all the cards.
  return (
    <>
      {payouts.map(({ wallet, details }) => (
        <PayoutCard key={wallet.id} wallet={wallet} details={details} scope={scope} />
      ))}
      <OwnBankAccountModal.Route onSaved={reload} />
    </>
  );
}

interface PayoutCardProps {
  wallet: Wallet;
  details: PayoutDetails;
  /**
   * The scope the details were read with, so that a change is saved in the same one.
   */
  scope: RequestScope;
}

function PayoutCard({ wallet, details, scope }: PayoutCardProps) {
  const { accountLabel, accountStatus, frequency } = details;
  // Any kind but LOCATION counts as a person's own wallet, whose bank account can be edited here.
  const isOwn = wallet.kind !== 'LOCATION';
  const name = walletNameOf(wallet);
  // Without a provider the time format is undefined, and formatTime is left to deal with that.
  const timeFormat = useSelector(providerSelectors.getProvider)?.timeFormat;
  // The card keeps no copy of the choice. The select shows the frequency from the details, and
  // withOutcome reports success or failure in a message.
  const change = (next: PayoutFrequency) =>
    withOutcome(savePayoutFrequency(wallet.id, next, scope), {
      done: __('Payout schedule saved.'),
      failed: __('The payout schedule couldn’t be saved. Please try again.'),
    });
  // An own wallet with an account gets a button to change it, and one without gets the setup
  // callout in place of the general warning. Any other wallet shows a verification tag if its
  // account has a status. UnverifiedAccount renders nothing once the status is VALID; until then
  // its text depends on whether an account exists at all.
  return (
    <Card qaType="payout-schedule">
      <section className={block} aria-label={name}>
        <div className={head}>
          <div>
            <Text as="h3" font="body-s-semibold">
              {name}
            </Text>
            <Text color="neutralFaded">
              {accountLabel
                ? __('Bank account %{digits}', { digits: accountLabel })
                : __('No bank account yet')}
            </Text>
          </div>
          {isOwn && accountLabel ? (
            <Button variant="secondary" size="s" onAction={() => OwnBankAccountModal.navigateTo()}>
              {__('Change bank account')}
            </Button>
          ) : (
            accountStatus && <VerificationTag verificationStatus={{ status: accountStatus }} />
          )}
        </div>
        {isOwn && !accountLabel ? (
          <WalletPayoutSetupCallout onAction={() => OwnBankAccountModal.navigateTo()} />
        ) : (
          <UnverifiedAccount {...details} />
        )}
        <Select
          label={__('Pay out automatically')}
          value={frequency}
          onChange={({ target }) => void change(target.value as PayoutFrequency)}
        >
          {Object.values(PAYOUT_FREQUENCIES).map((value) => (
            <Select.Option key={value} value={value}>
              {PAYOUT_FREQUENCY_LABELS[value]()}
            </Select.Option>
          ))}
        </Select>
        <Text color="neutralFaded">{PAYOUT_DAYS[frequency](formatTime(PAYOUT_TIME, { timeFormat }))}</Text>
      </section>
    </Card>
  );
}

/** Why nothing can be paid out. */
export const UnverifiedAccount = ({ accountLabel, accountStatus }: PayoutDetails) =>
  accountStatus !== VERIFICATION_STATUS.VALID && (
    <Callout
      variant="warning"
      title={__('You can’t pay out money yet')}
      description={
        accountLabel
          ? __('The payments provider hasn’t verified the bank account.')
          : __('There’s no bank account to pay the money into.')
      }
    >
      <LinkButton linkTo={CARD_PROCESSING_PATHS.ROOT}>{__('Go to card payments')}</LinkButton>
    </Callout>
  );
