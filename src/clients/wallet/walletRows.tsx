import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { packageDrawerUrl } from '#src/catalog/paths.ts';
import type { GiftCard } from '#src/catalog/shared/soldModels.ts';
import { giftCardDrawerUrl, invoiceUrlBuilder } from '#src/checkout/paths.ts';
import { joinDetails, Row } from '#src/clients/drawer/drawerBlocks.tsx';
import { ITEM_STATUS_BADGES, StatusTag } from '#src/clients/drawer/statusBadges.tsx';
import type { CustomerPaidPlanEntry } from '#src/clients/shared/CustomerPaidPlanEntry.ts';
import { __, n__ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { CardIcon } from '#src/design-icons/CardIcon.tsx';
import { CardMembershipIcon } from '#src/design-icons/CardMembershipIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { PackageIcon } from '#src/design-icons/PackageIcon.tsx';
import { TicketIcon } from '#src/design-icons/TicketIcon.tsx';
import { IllustrationThumbnail } from '#src/design-system/thumbnail/IllustrationThumbnail.tsx';
import { usePaymentInstrumentDisplay } from '#src/settings/shared/usePaymentInstrumentDisplay.tsx';
import { type CustomerPaymentMethod, type CustomerVouchers, walletSelectors } from './walletModels.ts';

function PaymentMethodThumbnail({
  paymentInstrument,
}: {
  paymentInstrument: Pick<CustomerPaymentMethod, 'hint' | 'instrument' | 'displayBrand'>;
}) {
  const { displayIcon } = usePaymentInstrumentDisplay({ ...paymentInstrument, iconVariant: 'thumbnail' });
  return <IllustrationThumbnail size="2xl" illustration={displayIcon} />;
}

const tagOf = (status: string) => <StatusTag badge={ITEM_STATUS_BADGES[status]} />;

function useWords() {
  const { day, money } = useBusinessFormats();
  return {
    until: (date: string | null) => date && __('Valid until %{date}', { date: day(date) }),
    left: ({ remainingValue, value }: Record<'remainingValue' | 'value', string>) =>
      __('%{left} left of %{value}', { left: money(remainingValue), value: money(value) }),
  };
}

export function MembershipRow({ entry, menu }: { entry: CustomerPaidPlanEntry; menu?: ReactNode }) {
  const { name, status, sessions, sessionsLeft, validUntil } = entry;
  const left =
    sessions === null
      ? __('Unlimited sessions')
      : n__('%{left} of %{count} session left', '%{left} of %{count} sessions left', sessions, {
          left: sessionsLeft ?? 0,
        });
  return (
    <Row
      qaType="membership"
      prefix={<CardMembershipIcon />}
      title={name}
      description={joinDetails(left, useWords().until(validUntil))}
      end={tagOf(status)}
      menu={menu}
    />
  );
}

interface PackageRowProps {
  instance: { id: string; name: string; expiresAt: string; rewards: readonly unknown[] };
  status: ReactNode;
}

export const PackageRow = ({ instance: { id, name, expiresAt, rewards }, status }: PackageRowProps) => (
  <Row
    qaType="package"
    prefix={<PackageIcon />}
    title={name}
    description={joinDetails(
      n__('%{count} benefit', '%{count} benefits', rewards.length),
      useWords().until(expiresAt),
    )}
    end={status}
    onAction={() => navigateTo(packageDrawerUrl(id))}
  />
);

export function GiftCardRow({ card }: { card: GiftCard }) {
  const { left, until } = useWords();
  const { displayVoucherList } = usePermissions();
  return (
    <Row
      qaType="gift-card"
      prefix={<GiftIcon />}
      title={__('Gift card ending in %{digits}', { digits: card.code.slice(-4) })}
      description={joinDetails(left(card), until(card.expirationDate))}
      end={tagOf(card.status)}
      onAction={displayVoucherList ? () => navigateTo(giftCardDrawerUrl(card.id)) : undefined}
    />
  );
}

export function VoucherRow({ voucher }: { voucher: CustomerVouchers }) {
  const { left, until } = useWords();
  const { saleId } = voucher;
  return (
    <Row
      qaType="voucher"
      prefix={<TicketIcon />}
      title={voucher.title}
      description={joinDetails(left(voucher), until(voucher.expiresOn))}
      end={tagOf(voucher.status)}
      onAction={saleId ? () => navigateTo(invoiceUrlBuilder(saleId)) : undefined}
    />
  );
}

export function PaymentMethodRow({
  method,
  isCompact,
}: {
  method: CustomerPaymentMethod;
  isCompact?: boolean;
}) {
  const { inactive } = useSelector((state: StoreState) =>
    walletSelectors.getCustomerPaymentMethodByStatus(state, method.id),
  );
  const date = [method.expMonth, method.expYear % 100].map((part) => String(part).padStart(2, '0')).join('/');
  return (
    <Row
      qaType="payment-method"
      prefix={isCompact ? <CardIcon /> : <PaymentMethodThumbnail paymentInstrument={method} />}
      title={__('Card ending in %{digits}', { digits: method.hint ?? '' })}
      description={__('Valid until %{date}', { date })}
      end={inactive.length > 0 && tagOf('expired')}
    />
  );
}

/** The stored cards in the given rows. */
export function usePaymentMethods(rows: readonly { id: string }[] = []) {
  return useSelector(walletSelectors.getCustomerPaymentMethod).filter(({ id }) =>
    rows.some((row) => row.id === id),
  );
}
