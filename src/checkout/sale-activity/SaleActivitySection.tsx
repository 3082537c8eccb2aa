/*
 * Draws one titled group of sale activities, choosing a card for each by its kind. The section
 * passes the sale's details and the note actions down to every item, while the item itself reads
 * permissions, employees and time settings from context and the store. Time and name are worked
 * out once and shared by all kinds of card; the switch adds only what differs. The loading
 * placeholders at the end copy the shape of the finished content.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { __ } from '#src/checkout/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { SaleActivityFragment as Activity } from '#src/core/graphql/types.ts';
import { NotepadIcon } from '#src/design-icons/NotepadIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Timeline } from '#src/design-system/timeline/Timeline.tsx';
import {
  ActivityCard,
  EInvoiceGeneratedActivityCard,
  ItemsReturnedActivityCard,
  PaymentStatusActivityCard,
  ReassignedItemsText,
  SaleEmailSentActivityCard,
} from './activityCards.tsx';
import { describePayment } from './paymentWords.ts';
import { makeActivityDateLabel } from './saleActivities.ts';

const buttons = css({ display: 'flex', gap: '100' });
const stacked = css({ display: 'grid', gap: '50' });

interface AboutSale {
  /** For a refund: the sale that it belongs to. */
  originalSale?: { receiptNumber: string };
  /**
   * Both note actions receive the whole activity, and the caller decides what to do with it.
   */
  goToEditNoteModal: (note: Activity) => void;
  deleteNote: (note: Activity) => unknown;
}

export function SaleActivitySection({
  activities,
  title,
  ...about
}: AboutSale & { activities: readonly Activity[]; title: string }) {
  // Without this, an empty group would leave a heading with nothing under it.
  if (!activities.length) return null;
  return (
    <Timeline itemsAlignment="card" itemsStructure="badge">
      <Timeline.Section
        header={
          <Timeline.Section.Header isFirst as="h3">
            {title}
          </Timeline.Section.Header>
        }
      >
        {activities.map((activity, index) => (
          <ActivityItem
            key={activity.id}
            activity={activity}
            isLast={index === activities.length - 1}
            {...about}
          />
        ))}
      </Timeline.Section>
    </Timeline>
  );
}

function ActivityItem({
  activity,
  isLast,
  originalSale,
  goToEditNoteModal,
  deleteNote,
}: AboutSale & { activity: Activity; isLast: boolean }) {
  const { kind, employeeId, originalCreatedAt, payment, refundSale } = activity;
  const { canEditSale } = usePermissions();
  const { formatPrice } = usePriceFormatter();
  const providerMoment = useSelector(providerSelectors.providerMoment);
  const shouldUse24hTimeFormat = useSelector(providerSelectors.isProviderTimeFormat24h);
  // Needed only for notes, to tell whether the person looking is the one who wrote it.
  const me = useSelector(employeeSelectors.getCurrentEmployee);
  // The empty string stands in for a missing id, so an activity without an employee simply has no
  // name.
  const name = useSelector(employeeSelectors.getEmployeeDict)[employeeId ?? '']?.name;
  // The activity's own `date` takes precedence in the label; `originalCreatedAt` is used when it
  // has none.
  const when = makeActivityDateLabel({ providerMoment, shouldUse24hTimeFormat, originalCreatedAt })(activity);
  // The parts are filtered so that an activity without a known name shows the time alone, with no
  // separator after it.
  const card = { description: [when, name].filter(Boolean).join(DotCharacter), employeeId, isLast };

  switch (kind) {
    case 'CREATED': {
      // An original sale is passed only for refunds, so its presence decides the wording.
      const title = originalSale
        ? __('Refund of sale #%{receiptNumber} created', { receiptNumber: originalSale.receiptNumber })
        : __('Sale created');
      // The card looks up its icon by lower-case keys, so `PART_PAID` has to become `part_paid`. A
      // status without an entry there gets the failure icon.
      return (
        <PaymentStatusActivityCard {...card} title={title} status={activity.status?.toLowerCase() ?? ''} />
      );
    }
    case 'PAYMENT': {
      // An activity of this kind must come with its payment; both assertions rely on that.
      const title = describePayment(payment!, (price) => formatPrice({ price }));
      // These statuses only choose the icon. `failed` has no entry of its own in the card's table
      // and reaches the failure icon through the fallback.
      return (
        <PaymentStatusActivityCard
          {...card}
          title={title}
          status={payment!.status === 'COMPLETED' ? 'paid' : 'failed'}
        />
      );
    }
    case 'ITEMS_RETURNED':
      return <ItemsReturnedActivityCard {...card} refundSale={refundSale} />;
    case 'AMOUNT_REFUNDED':
      // Same card as for returned items, link to the refund included, but with a title that
      // doesn't mention items.
      return <ItemsReturnedActivityCard {...card} title={__('Amount refunded')} refundSale={refundSale} />;
    case 'REASSIGNED':
      return (
        <PaymentStatusActivityCard {...card} title={__('Sale edited')} status="edited">
          <ReassignedItemsText saleItems={activity.saleItems} teamMemberName={name ?? ''} />
        </PaymentStatusActivityCard>
      );
    case 'EMAIL_SENT':
      return <SaleEmailSentActivityCard {...card} emailAddress={activity.emailAddress} />;
    case 'E_INVOICE_GENERATED':
      return <EInvoiceGeneratedActivityCard {...card} />;
    case 'VOIDED':
      // `voided` isn't in the icon table either, so this card has the same red icon as a failed
      // payment.
      return <PaymentStatusActivityCard {...card} title={__('Sale voided')} status="voided" />;
    case 'NOTE':
      // The text keeps the line breaks that were typed, and `dir="auto"` takes the writing
      // direction from the text itself, whatever the language of the page. The buttons are for
      // people who may edit sales and for the note's author.
      return (
        <ActivityCard {...card} title={__('Note')} icon={NotepadIcon} iconColor="accent">
          <Text preWrap overflow="break" dir="auto">
            {activity.text}
          </Text>
          {(canEditSale || employeeId === me?.id) && (
            <div className={buttons}>
              <Button variant="secondary" size="s" onAction={() => goToEditNoteModal(activity)}>
                {__('Edit')}
              </Button>
              <Button variant="secondary" size="s" onAction={() => deleteNote(activity)}>
                {__('Delete')}
              </Button>
            </div>
          )}
        </ActivityCard>
      );
  }
}

/**
 * The timeline is hidden from screen readers, as its boxes carry no information. `length` sets the
 * number of placeholder cards, and the last one ends the line just as in a real section.
 */
export const SaleActivitySkeleton = ({ length }: { length: number }) => (
  <>
    <Timeline itemsAlignment="card" itemsStructure="badge" aria-hidden>
      <Timeline.Section
        header={
          <Timeline.Section.Header isFirst as="div">
            <Skeleton width={100} height={20} />
          </Timeline.Section.Header>
        }
      >
        {Array.from({ length }, (_, index) => (
          <Timeline.Item key={index} isLast={index === length - 1}>
            <Skeleton height={132} />
          </Timeline.Item>
        ))}
      </Timeline.Section>
    </Timeline>
    <Skeleton height={20} />
  </>
);

/**
 * Idle counts as loading: before a query has started, the title and subtitle would have nothing to
 * show. Both lines are replaced together, so a real title never stands above a placeholder.
 */
export const LoadingTitle = ({
  isIdle,
  isLoading,
  title,
  subtitle,
}: {
  isIdle: boolean;
  isLoading: boolean;
  title: string;
  subtitle: string;
}) => (
  <div className={stacked}>
    {isIdle || isLoading ? (
      <Skeleton height={36} />
    ) : (
      <Text as="h3" font="header-xs-semibold">
        {title}
      </Text>
    )}
    {isIdle || isLoading ? <Skeleton height={20} /> : <Text color="neutralFaded">{subtitle}</Text>}
  </div>
);
