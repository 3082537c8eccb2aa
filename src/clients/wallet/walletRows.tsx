/*
 * Draws one row for each kind of prepaid item and for cards, shared by the wallet's tabs and the
 * summary. The rows have a common layout of icon, title, description and status tag, and differ in
 * how they word what is left and where a click leads. Wording goes through a few helpers, which
 * return an empty value for a detail that doesn't apply, and `joinDetails` receives it in that
 * place. The rows don't load anything; only the payment method row reads the store, to learn
 * whether its card has expired.
 */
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

/**
 * This is a hook, so components must call it on every render, even where the call stands inside
 * the JSX.
 */
function useWords() {
  const { day, money } = useBusinessFormats();
  return {
    // A null date is returned as it is, so an item without an end gets no such detail.
    until: (date: string | null) => date && __('Valid until %{date}', { date: day(date) }),
    left: ({ remainingValue, value }: Record<'remainingValue' | 'value', string>) =>
      __('%{left} left of %{value}', { left: money(remainingValue), value: money(value) }),
  };
}

/**
 * The plural follows the total and not what is left: 1 of 10 reads "1 of 10 sessions left", and 1
 * of 1 reads "1 of 1 session left".
 */
const writeSessions = (left: number, count: number) =>
  n__('%{left} of %{count} session left', '%{left} of %{count} sessions left', count, { left });

/**
 * In these statuses both the remainder and the date are shown. 'expired' is missing on purpose of
 * the function below: it keeps its date but loses the remainder, while a status such as 'refunded'
 * loses both. The values are lower case, so a status has to be too.
 */
const USABLE = new Set(['inactive', 'active', 'paused', 'pending']);

/** Nothing is left of what was refunded, canceled or used up, though its date may lie ahead. */
const describeWhatIsLeft = (status: string, left: string, until: string | null) =>
  joinDetails(USABLE.has(status) && left, (USABLE.has(status) || status === 'expired') && until);

export function MembershipRow({ entry, menu }: { entry: CustomerPaidPlanEntry; menu?: ReactNode }) {
  const { name, status, sessions, sessionsLeft, validUntil } = entry;
  // Null sessions mean no limit. With a limit, an unknown remainder counts as none: 10 sessions
  // and a null `sessionsLeft` give "0 of 10 sessions left".
  const left = sessions === null ? __('Unlimited sessions') : writeSessions(sessionsLeft ?? 0, sessions);
  return (
    <Row
      qaType="membership"
      prefix={<CardMembershipIcon />}
      title={name}
      description={describeWhatIsLeft(status, left, useWords().until(validUntil))}
      end={tagOf(status)}
      menu={menu}
    />
  );
}

interface Benefit {
  rewardInstanceId: string;
  type?: string;
  quantity?: number | null;
  usedQuantity?: number;
}

interface PackageRowProps {
  instance: { id: string; name: string; expiresAt: string; rewards: readonly Benefit[] };
  /**
   * In upper case, unlike the statuses of memberships, so the row lowers it before it is compared.
   * If missing, the package counts as active.
   */
  state?: string;
  status: ReactNode;
}

/**
 * Sessions are counted only for a package with a single benefit of type SERVICES and a quantity
 * above zero: a quantity of 5 with 2 used reads "3 of 5 sessions left". Several benefits, none at
 * all, or a null quantity give the number of benefits instead.
 */
function describeBenefits(benefits: readonly Benefit[]) {
  const [first] = benefits;
  return benefits.length === 1 && first?.type === 'SERVICES' && first.quantity
    ? writeSessions(first.quantity - (first.usedQuantity ?? 0), first.quantity)
    : n__('%{count} benefit', '%{count} benefits', benefits.length);
}

/**
 * The tag comes from the caller, and `state` affects only the description, so the two have to be
 * passed in agreement.
 */
export const PackageRow = ({ instance, state = 'ACTIVE', status }: PackageRowProps) => (
  <Row
    qaType="package"
    prefix={<PackageIcon />}
    title={instance.name}
    description={describeWhatIsLeft(
      state.toLowerCase(),
      describeBenefits(instance.rewards),
      useWords().until(instance.expiresAt),
    )}
    end={status}
    onAction={() => navigateTo(packageDrawerUrl(instance.id))}
  />
);

/**
 * The title shows only the last four characters of the code. Without the permission to see
 * vouchers the row has no action and can't be clicked.
 */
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
  // Null leaves the row without an action, since there is no invoice to open.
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
  // Asked for one id, so `inactive` either holds this card, because it has expired, or is empty.
  const { inactive } = useSelector((state: StoreState) =>
    walletSelectors.getCustomerPaymentMethodByStatus(state, method.id),
  );
  // Month 3 of 2027 becomes "03/27": the year is cut to two digits and both parts are padded.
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
  // The filter stays outside the selector, because a selector that returns a new array each time
  // would render the component again after every store update. The result has the store's order,
  // not that of `rows`.
  return useSelector(walletSelectors.getCustomerPaymentMethod).filter(({ id }) =>
    rows.some((row) => row.id === id),
  );
}
