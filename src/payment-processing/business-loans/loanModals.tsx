/*
 * Holds the dialogs around a loan: how to repay it, one transaction, the locations that repay it,
 * and its terms. They share the frame of Dialog, and most of their content is a list of facts.
 * Each is turned into a modal route, and those that show one particular thing take its id from the
 * address. Repayment and terms read the loan themselves by that id, while the transaction and the
 * locations get their data as props from whoever renders the route.
 */
import type { ReactNode } from 'react';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { useWalletDrawerContext } from '#src/payment-processing/wallet/WalletDrawerContext.ts';
import { type LegalEntity, useLegalEntities } from '#src/settings/shared/legalEntities.ts';
import { accountNumberOf } from '#src/settings/wire.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { LoanDetails } from './capitalData.ts';
import { formatLoanMoney } from './loanOffers.ts';
import { useLoan } from './loans.ts';
import { LoanTerms } from './LoanTerms.tsx';
import { decodeTermsOfServiceDocument } from './termsOfService.ts';

interface DialogProps {
  title: string;
  description?: string;
  onClose: () => void;
  children: ReactNode;
}

/**
 * isOpen is always set: the dialog is open as long as it is rendered, and closing means that the
 * route stops rendering it.
 */
const Dialog = ({ title, description, onClose, children }: DialogProps) => (
  <Modal isOpen title={title} onClose={onClose}>
    <Modal.Header description={description} />
    <Modal.Body>
      <Modal.Body.Section>{children}</Modal.Body.Section>
    </Modal.Body>
    <Modal.Footer align="end">
      <Button variant="secondary" onAction={onClose}>
        {__('Close')}
      </Button>
    </Modal.Footer>
  </Modal>
);

/**
 * The title serves as key, so no two rows of one list may have the same title.
 */
const Facts = ({ rows }: { rows: readonly (readonly [string, ReactNode])[] }) => (
  <DescriptionList>
    {rows.map(([title, description]) => (
      <DescriptionList.Item key={title} direction="row" title={title} description={description} />
    ))}
  </DescriptionList>
);

/** The bank accounts from which the loan can be paid back: verified ones of the borrower. */
const verifiedBankAccountsOf = ({ id, legalName, businessType, bankAccounts }: LegalEntity) =>
  bankAccounts
    .filter(({ verificationStatus }) => verificationStatus.status === 'VALID')
    .map((account) => ({
      id,
      name: legalName ?? '-',
      bankAccountNumber: accountNumberOf(account),
      accountType: businessType,
    }));

function Repayment({ match, closeModal }: RoutedModalProps) {
  // Hooks have to run on every render, so a missing id becomes an empty string here and the early
  // return waits until both hooks have been called.
  const { data: loan } = useLoan(match.params.id ?? '');
  const { data: entities } = useLegalEntities();
  // Nothing is shown until both reads have answered, so the account details never appear without
  // the list of accounts to pay from.
  if (!loan || !entities) return null;
  // Loan and legal entity are matched by the account holder. If none matches, the list of accounts
  // below is empty, but the transfer details are still shown.
  const borrower = entities.find(({ accountHolderId }) => accountHolderId === loan.accountHolderId);
  const { holder, number, reference } = loan.repaymentAccount;
  // The number stands in a bdi element, so that in right-to-left text its digits and letters keep
  // their own order. In the second list the bank account number is the title of a row, and so its
  // key, and the holder's name is the description.
  return (
    <Dialog
      title={__('Repay by bank transfer')}
      description={__('You can pay back any amount, up to %{remaining}.', {
        remaining: formatLoanMoney(loan.remaining),
      })}
      onClose={closeModal}
    >
      <Flex direction="vertical" gap="300">
        <Facts
          rows={[
            [__('Send the money to'), holder],
            [__('Account'), <bdi key="number">{number}</bdi>],
            [__('Reference'), reference],
          ]}
        />
        <div>
          <Text font="body-s-semibold">{__('Send the money from one of these accounts')}</Text>
          <Facts
            rows={(borrower ? verifiedBankAccountsOf(borrower) : []).map(
              ({ name, bankAccountNumber }) => [bankAccountNumber, name] as const,
            )}
          />
        </div>
      </Flex>
    </Dialog>
  );
}
/**
 * The id is that of the loan, which Repayment reads as match.params.id; the last argument must
 * keep that name.
 */
export const RepaymentModal = createModalRoute(Repayment, 'repayment-modal', 'id');

function LoanTransaction({ loan, match, closeModal }: RoutedModalProps & { loan: LoanDetails }) {
  const { wallets } = useWalletDrawerContext();
  const { dayAndTime } = useBusinessFormats();
  // The id in the address is that of the transaction, not of the loan; it is looked up in the loan
  // that was passed in.
  const transaction = loan.transactions.find(({ id }) => id === match.params.id);
  // An address with an id that isn't in this loan shows nothing.
  if (!transaction) return null;
  const { type, amount, at, walletId } = transaction;
  // The wallets come from the surrounding drawer, so this must be rendered inside its context. A
  // transaction whose wallet isn't among them still opens, with 'No access' in place of the
  // location.
  const wallet = wallets.find(({ id }) => id === walletId);
  return (
    <Dialog title={type === 'PAYOUT' ? __('Loan paid out') : __('Repayment')} onClose={closeModal}>
      <Facts
        rows={[
          [__('Amount'), formatLoanMoney(amount)],
          [__('Date'), dayAndTime(at)],
          [__('Loan'), formatLoanMoney(loan.amount)],
          [__('Location'), wallet?.name ?? __('No access')],
        ]}
      />
    </Dialog>
  );
}
/**
 * LoanTransactionsList opens this with navigateTo([id]). The route has to be rendered where the
 * loan is at hand, since it takes the loan as a prop.
 */
export const LoanTransactionModal = createModalRoute<{ loan: LoanDetails }>(
  LoanTransaction,
  'loan-transaction-modal',
  'id',
);

/**
 * The names are the keys, so they should be given without duplicates.
 */
const RepaymentLocations = ({
  locations,
  closeModal,
}: RoutedModalProps & { locations: readonly string[] }) => (
  <Dialog title={__('Locations that repay the loan')} onClose={closeModal}>
    <Flex as="ul" direction="vertical" gap="150">
      {locations.map((name) => (
        <Text as="li" key={name}>
          {name}
        </Text>
      ))}
    </Flex>
  </Dialog>
);
/**
 * Has no id, as the address only says that the dialog is open and the names come as a prop.
 */
export const RepaymentLocationsModal = createModalRoute<{ locations: readonly string[] }>(
  RepaymentLocations,
  'repayment-locations-modal',
);

function Terms({ match, closeModal }: RoutedModalProps) {
  const { data: loan } = useLoan(match.params.id ?? '');
  // Until the loan is there the decoder gets undefined. The dialog appears only once it returns a
  // document, so terms that can't be decoded show nothing.
  const terms = decodeTermsOfServiceDocument(loan?.termsOfService);
  return (
    terms && (
      <Dialog title={terms.title} onClose={closeModal}>
        <LoanTerms sections={terms.sections} />
      </Dialog>
    )
  );
}
/**
 * The id is that of the loan; its terms are read along with it.
 */
export const LoanTermsModal = createModalRoute(Terms, 'loan-terms-modal', 'id');
