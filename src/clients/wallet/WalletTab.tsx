/*
 * Lists a client's gift cards, vouchers and payment methods in full. Gift cards are drawn from the
 * loaded pages themselves, whereas voucher pages give only ids and their order, and the records
 * come from the store. The first two sections are always there and have a text for an empty list;
 * the payment methods appear only when there is at least one.
 */
import { useSelector } from 'react-redux';
import { useOpenedClient } from '#src/clients/drawer/ClientDrawerContext.ts';
import { Rows, TabSection } from '#src/clients/drawer/drawerBlocks.tsx';
import { PagedList } from '#src/clients/drawer/PagedList.tsx';
import { __ } from '#src/clients/texts.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { walletSelectors } from './walletModels.ts';
import { useGiftCardPages, usePaymentMethodPages, useVoucherPages } from './walletPages.ts';
import { GiftCardRow, PaymentMethodRow, usePaymentMethods, VoucherRow } from './walletRows.tsx';

export function WalletTab() {
  const customerId = useOpenedClient().client.id;
  const giftCards = useGiftCardPages(customerId);
  // No status is given, so the service isn't asked to leave out used or expired vouchers, as it is
  // for the summary.
  const vouchers = useVoucherPages(customerId);
  // Looked up by id in the order of the pages. An id that the store doesn't have yields an empty
  // array, which `flatMap` drops, so no row is drawn without a record.
  const knownVouchers = useSelector(walletSelectors.getCustomerVouchersDict);
  // Only the rows are used here. While they are undefined, the result is an empty list and the
  // section stays away.
  const methods = usePaymentMethods(usePaymentMethodPages(customerId).rows);
  return (
    <>
      <TabSection title={__('Gift cards')}>
        <PagedList pages={giftCards} empty={<Text color="neutralFaded">{__('No gift cards')}</Text>}>
          {(cards) => (
            <Rows>
              {cards.map((card) => (
                <GiftCardRow key={card.id} card={card} />
              ))}
            </Rows>
          )}
        </PagedList>
      </TabSection>
      <TabSection title={__('Vouchers')}>
        <PagedList pages={vouchers} empty={<Text color="neutralFaded">{__('No vouchers')}</Text>}>
          {(rows) => (
            <Rows>
              {rows
                .flatMap(({ id }) => knownVouchers[id] ?? [])
                .map((voucher) => (
                  <VoucherRow key={voucher.id} voucher={voucher} />
                ))}
            </Rows>
          )}
        </PagedList>
      </TabSection>
      {methods.length > 0 && (
        <TabSection title={__('Payment methods')}>
          <Rows>
            {methods.map((method) => (
              <PaymentMethodRow key={method.id} method={method} />
            ))}
          </Rows>
        </TabSection>
      )}
    </>
  );
}
