// The details of one entry. Each kind has an address of its own, so that a link says what it is about.
import { invoiceUrlBuilder } from '#src/checkout/paths.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { QUORVEL_CREDIT_ENTRY_TYPES } from '#src/payment-processing/wallet/wire.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { SummaryRow, SummaryTotal } from './balances.tsx';
import { ENTRY_LOOKS } from './entryLooks.ts';
import { readWalletEntry, type WalletEntry } from './walletEntries.ts';
import { useWalletDrawerContext } from './WalletDrawerContext.ts';

const column = css({ display: 'grid', gap: '250' });

const DetailsRow = ({ title, value }: { title: string; value: string }) => (
  <DescriptionList.Item direction="row" title={title} description={value} />
);

/**
 * Shows amount, fee and total as they were read, without calculating. An amount of "100.00" with a
 * fee of "1.20" gives the rows 100.00 and -1.20, and the total is whatever the entry says. A fee
 * of "0.00" gets no row.
 */
function Details({ entry }: { entry: WalletEntry }) {
  const { weekdayAndTime } = useBusinessFormats();
  // When set, the entry is read from another workspace. The link to the sale is then left out, as
  // it carries only the sale's id.
  const { merchantId } = useWalletDrawerContext();
  // `settlesAt` and `at` are compared as text: the payout date gets a row only if it is written
  // differently from the entry's date.
  const { type, amount, fee, total, at, settlesAt, party, sentBy, walletName, saleId } = entry;
  return (
    <div className={column}>
      <DescriptionList rowGap={8}>
        <DetailsRow title={__('Date')} value={weekdayAndTime(at)} />
        {party && (
          <DetailsRow title={type === 'referral_reward' ? __('You referred') : __('Details')} value={party} />
        )}
        {sentBy && <DetailsRow title={__('Sent by')} value={sentBy} />}
        <DetailsRow title={__('Wallet')} value={walletName} />
        {settlesAt !== at && (
          <DetailsRow title={__('Available for payout')} value={weekdayAndTime(settlesAt)} />
        )}
      </DescriptionList>
      <DescriptionList rowGap={8}>
        <SummaryRow title={__('Amount')} value={amount} qaType="entry-amount" />
        {Number(fee) > 0 && <SummaryRow isDeduction title={__('Fee')} value={fee} qaType="entry-fee" />}
      </DescriptionList>
      <SummaryTotal summary={total} />
      {saleId && !merchantId && (
        <Button variant="secondary" linkTo={invoiceUrlBuilder(saleId)}>
          {__('Open sale')}
        </Button>
      )}
    </div>
  );
}

/**
 * Depends on the address and the drawer's context only, not on the feed, so a link or a reload can
 * open an entry that no list has loaded.
 */
function EntryDetails({ match, closeModal }: RoutedModalProps) {
  const { askedWalletId: walletId, merchantId } = useWalletDrawerContext();
  const { id = '' } = match.params;
  // The first argument holds everything the answer depends on, and the callback works from that
  // same object instead of the variables outside. `whose` is what remains without the id: the
  // wallet and the merchant.
  const { data, error, retry } = useNewestRead({ id, walletId, merchantId }, ({ id: entryId, ...whose }) =>
    readWalletEntry(entryId, whose),
  );
  // The type is known only after the read, so a neutral title stands in while loading or after a
  // failure.
  const title = data ? ENTRY_LOOKS[data.type].name() : __('Details');
  // An error is shown only while there is no data; a failed repeat leaves the details in place.
  return (
    <Modal isOpen title={title} mobileHeight="hug" onClose={closeModal}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          {error && !data ? (
            <LoadFailure error={error} onRetry={retry} />
          ) : data ? (
            <Details entry={data} />
          ) : (
            <div className={column} aria-busy>
              <Text.Skeleton width="60%" />
              <Skeleton height={120} />
            </div>
          )}
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

/**
 * The three modals differ only in their address and share one component. The last argument names
 * the parameter that `EntryDetails` takes from `match.params`.
 */
const PaymentDetailsModal = createModalRoute(EntryDetails, 'payment-details', 'id');
const ReferralDetailsModal = createModalRoute(EntryDetails, 'referral-details', 'id');
const CreditDetailsModal = createModalRoute(EntryDetails, 'credit-details', 'id');

const isCredit = ({ type }: WalletEntry) => QUORVEL_CREDIT_ENTRY_TYPES.some((one) => one === type);

/**
 * The payment modal is the remaining case, not a sign that the entry is a payment: a type that is
 * neither a referral reward nor in `QUORVEL_CREDIT_ENTRY_TYPES` ends up there.
 */
export function openEntry(entry: WalletEntry) {
  const modal =
    entry.type === 'referral_reward'
      ? ReferralDetailsModal
      : isCredit(entry)
        ? CreditDetailsModal
        : PaymentDetailsModal;
  // Only the id travels; the modal reads the entry again.
  modal.navigateTo([entry.id]);
}

/**
 * Every modal that `openEntry` can choose needs its route here, or the address would change with
 * nothing opening.
 */
export const EntryModals = () => (
  <>
    <PaymentDetailsModal.Route />
    <ReferralDetailsModal.Route />
    <CreditDetailsModal.Route />
  </>
);
