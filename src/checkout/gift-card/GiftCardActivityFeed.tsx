/*
 * Shows the history of a gift card as a timeline. The feed loads the entries and hands them to
 * `MonthTimeline`, whose callback has `lookOf` translate an entry into plain display data: title,
 * text, picture and badge. A look with a customer is drawn by `ClaimedItem`, which first reads the
 * client's name, and other looks go straight to `GiftCardActivityItem`. Until there are entries, a
 * skeleton or a load failure takes the place of the timeline.
 */
import type { CommonCardProps } from '#src/checkout/sale-activity/activityCards.tsx';
import { MonthTimeline } from '#src/checkout/sale-activity/MonthTimeline.tsx';
import { ClientLink, SaleLink } from '#src/checkout/sold-items/soldLinks.tsx';
import { __, html__ } from '#src/checkout/texts.ts';
import { GIFT_CARD_ACTIVITY_TYPES as KINDS } from '#src/checkout/wire.ts';
import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { ArrowLeftRightIcon } from '#src/design-icons/ArrowLeftRightIcon.tsx';
import { ArrowUndoIcon } from '#src/design-icons/ArrowUndoIcon.tsx';
import { CalendarClockIcon } from '#src/design-icons/CalendarClockIcon.tsx';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { MinusIcon } from '#src/design-icons/MinusIcon.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Timeline } from '#src/design-system/timeline/Timeline.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { describeExpiryChange, describeSharing, describeTopUp } from './activityLines.ts';
import { GiftCardActivityItem, type GiftCardActivityLook } from './GiftCardActivityItem.tsx';
import { formatGiftCardDate, type GiftCardActivity, useGiftCardActivity } from './giftCards.ts';

/**
 * Entries with this picture show the gift icon. Those without a thumbnail show a person instead.
 */
const thumbnail = { icon: GiftIcon, variant: 'positive' } as const;
const CHECKED: GiftCardActivityLook['badge'] = [CheckIcon, 'positive'];

/**
 * Calls no hooks, because it runs inside the timeline's callback, so the formatters are passed in.
 * An activity type without a case gives undefined, and the feed then draws nothing for that entry.
 */
function lookOf(
  entry: GiftCardActivity,
  { money, faceValue }: Pick<ReturnType<typeof useBusinessFormats>, 'money' | 'faceValue'>,
): GiftCardActivityLook | undefined {
  const { saleId, receiptNumber, voucherName } = entry;
  // A missing amount becomes an empty text, so that the titles below can still be put together.
  const amount = entry.amount ? money(entry.amount) : '';
  // A missing day is passed on unformatted, so `describeExpiryChange` can receive an empty value
  // for either date.
  const dateOf = (day?: string | null) => day && formatGiftCardDate(day);
  // The link needs both the sale's id and its receipt number. If one is missing, the result is
  // undefined and the callers drop the whole line instead of showing a text with a dead link. The
  // key `a` stands for the `<a>` tag in the translated text.
  const linkToSale = (qaType: string) =>
    saleId && receiptNumber
      ? { a: () => <SaleLink saleId={saleId} receiptNumber={receiptNumber} qaType={qaType} /> }
      : undefined;
  const viewSale = () => {
    const link = linkToSale('gift-card-sale-link');
    return link && html__('View sale <a>invoice_title</a>', null, link);
  };
  // Refunded and voided sales disable the card in the same way. Only the explanation and the
  // `qaType` differ.
  const disabled = (childrenText: string, qaType: string): GiftCardActivityLook => ({
    thumbnail,
    childrenText,
    qaType,
    title: __('Gift card disabled'),
    badge: [CloseIcon, 'danger'],
  });

  switch (entry.activityType) {
    // This title uses `faceValue` for the amount, while the redeemed and topped-up titles use
    // `money`.
    case KINDS.PURCHASED:
      return {
        title: __('%{amount} gift card sold', { amount: entry.amount ? faceValue(entry.amount) : '' }),
        childrenText: viewSale(),
        badge: CHECKED,
        qaType: 'sold',
      };
    // The only look that carries a `customerId`, which is what sends it to `ClaimedItem`. If the
    // entry has no customer, it is drawn as a plain item, without the line that names the client.
    case KINDS.CLAIMED:
      return {
        title: __('Gift card claimed'),
        customerId: entry.customerId,
        badge: CHECKED,
        qaType: 'claimed',
      };
    case KINDS.PARTIALLY_REDEEMED:
      return {
        title: __('%{amount} redeemed', { amount }),
        childrenText: viewSale(),
        thumbnail,
        badge: [MinusIcon, 'accent'],
        qaType: 'redeemed',
      };
    case KINDS.FULLY_REDEEMED:
      return { title: __('Gift card fully redeemed'), thumbnail, badge: CHECKED, qaType: 'fully-redeemed' };
    case KINDS.EXPIRED:
      return { title: __('Expired'), thumbnail, badge: [CalendarClockIcon, 'warning'], qaType: 'expired' };
    case KINDS.EXPIRY_EXTENDED:
      return {
        title: __('Expiry date changed'),
        childrenText: describeExpiryChange(dateOf(entry.oldExpirationDate), dateOf(entry.newExpirationDate)),
        badge: [EditIcon, 'accent'],
        qaType: 'expiry-extended',
      };
    // Without a voucher name `childrenText` is empty, and the item leaves the line out.
    case KINDS.MIGRATED:
      return {
        title: __('Gift card migrated'),
        childrenText: voucherName && __('Original voucher: ‘%{voucherName}’', { voucherName }),
        thumbnail,
        badge: CHECKED,
        qaType: 'migrated',
      };
    case KINDS.SHARED:
      return {
        title: __('Gift card shared'),
        childrenText: describeSharing(entry.senderName, entry.recipientEmail),
        thumbnail: { icon: ArrowLeftRightIcon, variant: 'neutral' },
        badge: [MailIcon, 'accent'],
        qaType: 'shared',
      };
    // The linked sale is presented as a refund here, so this case has its own text and `qaType`
    // and doesn't use `viewSale`.
    case KINDS.TOPPED_UP: {
      const link = linkToSale('gift-card-topped-up-sale-link');
      return {
        title: describeTopUp(amount),
        childrenText: link && html__('View refund <a>invoice_title</a>', null, link),
        thumbnail,
        badge: [ArrowUndoIcon, 'positive'],
        qaType: 'topped-up',
      };
    }
    case KINDS.REFUNDED:
      return disabled(__('Original sale has been refunded'), 'Refunded');
    case KINDS.VOIDED:
      return disabled(__('Original sale has been voided'), 'Voided');
  }
}

/**
 * A component of its own because it reads a client record with a hook, which can't be called
 * conditionally in the timeline's callback. `customerId` is required here, although it is optional
 * in the look.
 */
function ClaimedItem({
  customerId,
  ...item
}: GiftCardActivityLook & CommonCardProps & { customerId: string }) {
  // The name is undefined until the record has arrived. The card is shown meanwhile without the
  // "Added to" line, and a failed read isn't reported here.
  const name = useRecord(CustomerV2, customerId, readCustomerV2).data?.name;
  const childrenText =
    name &&
    html__('Added to <a>customer_name</a>', null, {
      a: () => <ClientLink id={customerId} name={name} qaType="gift-card-claimed-customer-link" />,
    });
  return (
    <GiftCardActivityItem {...item} customerId={customerId} customerName={name} childrenText={childrenText} />
  );
}

export function GiftCardActivityFeed({ giftCardId }: { giftCardId: string }) {
  const formats = useBusinessFormats();
  const { data, error, reload, retry } = useGiftCardActivity(giftCardId);
  // Entries that are already there outrank an error. A failed reload keeps them on screen with a
  // notice above, and only a failure without any entries replaces the whole feed.
  if (!data) return error ? <LoadFailure error={error} onRetry={retry} /> : <GiftCardActivitySkeleton />;
  return (
    <>
      {Boolean(error) && <ReloadFailure onRetry={reload} />}
      <MonthTimeline entries={data}>
        {(entry, card) => {
          const look = lookOf(entry, formats);
          // `customerId` is passed again after the spreads because the check narrows the type of
          // `look.customerId`, but not that of the spread object.
          if (look?.customerId) return <ClaimedItem {...look} {...card} customerId={look.customerId} />;
          return look && <GiftCardActivityItem {...look} {...card} />;
        }}
      </MonthTimeline>
    </>
  );
}

/**
 * Three placeholder cards under one heading, laid out with the timeline's own parts. They are
 * hidden from screen readers, as they hold no content.
 */
export const GiftCardActivitySkeleton = () => (
  <Timeline itemsAlignment="card" itemsStructure="badge" aria-hidden>
    <Timeline.Section
      header={
        <Text as="div" font="header-s-semibold" css={{ paddingBlockEnd: '150' }}>
          <Skeleton width="20%" height="1lh" />
        </Text>
      }
    >
      {[0, 1, 2].map((index) => (
        <Timeline.Item key={index} isLast={index === 2}>
          <Skeleton height={72} />
        </Timeline.Item>
      ))}
    </Timeline.Section>
  </Timeline>
);
