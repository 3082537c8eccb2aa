// Whose wallet it is, and for a business at Checkout.com where its money goes.
import { type ReactNode, useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { settings } from '#src/core/startup/settings.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import {
  payoutAccountSelectors,
  readPayoutAccount,
} from '#src/payment-processing/payout-account/payoutAccounts.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { useBillingProfile } from '#src/settings/shared/useBillingProfile.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { useWalletDrawerContext } from './WalletDrawerContext.ts';

/**
 * Passes a constant `isOpen`, so there is no closed state here: the modal stays up as long as its
 * route renders it, and `onClose` has to lead to its removal. Both account modals share this
 * frame, so a change of spacing here reaches both.
 */
const WalletModalShell = ({
  title,
  onClose,
  children,
}: {
  title: string;
  onClose: () => void;
  children: ReactNode;
}) => (
  <Modal isOpen title={title} mobileHeight="hug" onClose={onClose}>
    <Modal.Header />
    <Modal.Body>
      <Modal.Body.Section>
        <Flex direction="vertical" gap="300">
          {children}
        </Flex>
      </Modal.Body.Section>
    </Modal.Body>
  </Modal>
);

/**
 * The read decides between failure, skeleton and content, while the values shown come from the
 * Redux store through the selector. `children` are rendered only in the last case, so a button
 * passed in is not offered while loading or after a failed first read.
 */
function BankAccountCard({ children }: { children?: ReactNode }) {
  const { data, error, retry } = useNewestRead({}, () => readPayoutAccount());
  const account = useSelector(payoutAccountSelectors.getPayoutAccount);
  // An error only takes over while there is no data. If a later read fails, the account already on
  // screen stays.
  if (error && !data) return <LoadFailure error={error} onRetry={retry} />;
  // Has to come after the error check: a failed first read has no data either and would otherwise
  // show the skeleton instead of the retry.
  if (!data) return <Text.Skeleton width="60%" />;
  // `||` rather than `??` below, so an empty string gets the dash as well as a missing account.
  return (
    <>
      <DescriptionList>
        <DescriptionList.Item title={__('Account holder')} description={account?.accountHolderName || '-'} />
        <DescriptionList.Item title={__('Account number')} description={account?.bankAccountNumber || '-'} />
      </DescriptionList>
      {children}
    </>
  );
}

/**
 * Opened from the account details by `navigateTo`. The button is handed to the card as a child
 * instead of standing beside it, which ties it to a loaded account.
 */
const SelectAccountModal = createModalRoute(
  ({ closeModal }: RoutedModalProps) => (
    <WalletModalShell title={__('Payout account')} onClose={closeModal}>
      <BankAccountCard>
        <Button variant="secondary" linkTo={CARD_PROCESSING_PATHS.BANK_ACCOUNT_EDIT}>
          {__('Change payout account')}
        </Button>
      </BankAccountCard>
    </WalletModalShell>
  ),
  'select-account',
);

/**
 * `isKnown` tells "still loading" apart from "loaded, but there is no summary"; the second case
 * ends in a dash. An error replaces the details here even if a summary is present.
 */
function BillingDetails() {
  const { summary, isKnown, error, retry } = useBillingProfile();
  if (error) return <LoadFailure error={error} onRetry={retry} />;
  if (!isKnown) return <Text.Skeleton width="60%" />;
  // `filter(Boolean)` drops a missing part, so no blank line is left. A title "Studio" and a
  // description "Main Street 1" become two lines, which `pre-line` keeps apart; with the title
  // empty only the address remains, and with both empty the result is '' and a dash is shown.
  const details = summary && [summary.title, summary.description].filter(Boolean).join('\n');
  return (
    <DescriptionList>
      <DescriptionList.Item
        title={__('Billing details')}
        css={{ whiteSpace: 'pre-line' }}
        description={details || '-'}
      />
    </DescriptionList>
  );
}

/**
 * The two extras have separate conditions: billing details need a location wallet, the payout
 * account needs Checkout.com, and both need the billing permission. A Checkout.com wallet without
 * a location can therefore show the button but no billing details.
 */
function AccountDetails({ closeModal }: RoutedModalProps) {
  const {
    walletName,
    accountName,
    wallets,
    isPaymentProviderCheckoutCom: isCheckout,
  } = useWalletDrawerContext();
  const { editBillingInfo } = usePermissions();
  // One location among the wallets is enough. An empty list gives false, which hides the business
  // name and the billing details.
  const isBusiness = wallets.some(({ kind }) => kind === 'LOCATION');
  return (
    <WalletModalShell title={__('Account details')} onClose={closeModal}>
      <DescriptionList>
        <DescriptionList.Item title={__('Wallet')} description={walletName} />
        {isBusiness && <DescriptionList.Item title={__('Business')} description={accountName} />}
        <DescriptionList.Item
          title={__('Payments provider')}
          description={isCheckout ? 'Checkout.com' : 'Adyen'}
        />
      </DescriptionList>
      {isBusiness && editBillingInfo && <BillingDetails />}
      {isCheckout && editBillingInfo && (
        <Button variant="secondary" onAction={() => SelectAccountModal.navigateTo()}>
          {__('Payout account')}
        </Button>
      )}
    </WalletModalShell>
  );
}

export const AccountDetailsModal = createModalRoute(AccountDetails, 'account-details');

/**
 * The routes are siblings, so the payout account opens at its own address without the account
 * details being open. `navigateTo` only changes the address; something shows only where these are
 * rendered.
 */
export const AccountModals = () => (
  <>
    <AccountDetailsModal.Route />
    <SelectAccountModal.Route />
  </>
);

const SEEN = STORAGE_KEYS.seenMerchantWalletWelcome;

/** Shown once in this browser, to people whose payments have moved. */
export function MerchantWalletWelcome() {
  // The initialiser is a function, so storage is read on the first render only. After that the
  // state alone decides.
  const [isOpen, setOpen] = useState(() => !STORAGE_KEYS.get(SEEN));
  // Serves both the confirm button and dismissal, so closing the dialog in either way counts as
  // having seen it.
  function close() {
    STORAGE_KEYS.set(SEEN, 'true');
    setOpen(false);
  }
  // Does not call `close`: the welcome stays open behind the new tab and is not yet marked as
  // seen. `noopener` keeps the opened page from reaching this window.
  const learnMore = () => window.open(settings.HELP_CENTRE_URL, '_blank', 'noopener');
  return (
    <ConfirmationModal
      isOpen={isOpen}
      title={__('Welcome to your merchant wallet')}
      description={__(
        'All payments will be paid into this wallet. You can find your previous wallets by clicking the wallet name and switching',
      )}
      confirmButtonText={__('Ok, got it')}
      cancelButtonText={settings.HELP_CENTRE_URL && __('Learn more')}
      onConfirm={close}
      onCancel={learnMore}
      onClose={close}
    />
  );
}
