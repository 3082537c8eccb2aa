/*
 * Shows the top-up history as a modal list that grows page by page. BalanceActivity keeps the page
 * cursors and renders a segment for each of them. A segment runs its own query, holds its own copy
 * of the answer and, while it is the last one, can pass its end cursor up through onMore, which
 * appends the next segment. Entries become rows whose name, logo and payment text follow from the
 * entry's type and payment fields. The component is wrapped in a modal route named 'activity',
 * which other code navigates to.
 */
import { type ReactNode, useState } from 'react';
import { __, n__ } from '#src/communication/texts.ts';
import { MESSAGE_TOP_UP_ENTRY_TYPES as ENTRY, type MessageTopUpEntryType } from '#src/communication/wire.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import type { MessageTopUpEntryFieldsFragment as TopUpEntry } from '#src/core/graphql/types.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { getPaymentBrandLabel, resolvePaymentBrand } from '#src/settings/shared/paymentBrands.ts';
import { PaymentBrandAvatar } from '#src/settings/shared/PaymentBrandAvatar.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { communicationBalance_activity } from './balance.graphql.ts';

/**
 * With 45 matching entries the list comes as 20, 20 and 5, so the button for more is pressed
 * twice.
 */
const ACTIVITY_PAGE_SIZE = 20;
const DEFAULT_ACTIVITY_VARIABLES = {
  first: ACTIVITY_PAGE_SIZE,
  statuses: ['FAILED', 'PROCESSING', 'SUCCEEDED'] as const,
};

const ACTIVITY_QA_IDS = {
  item: (id: string) => `activity-modal-list-item-${id}`,
  price: (id: string) => `activity-modal-list-item-${id}-price`,
  skeleton: 'activity-modal-list-item-skeleton',
};

const BY_HAND = () => __('Manual top-up');
const BY_ITSELF = () => __('Automatic top-up');

/**
 * Keyed by the whole entry type, so a new kind of entry fails to compile until it has a name here.
 * The values are functions, so a text is looked up when a row renders and not when the module
 * loads.
 */
const NAMES: Record<MessageTopUpEntryType, () => string> = {
  [ENTRY.AdminTopUpEntry]: () => __('Added by Quorvel'),
  [ENTRY.FreemiumTopUpEntry]: () => __('Free monthly messages'),
  [ENTRY.AutoCardTopUpEntry]: BY_ITSELF,
  [ENTRY.MonetaryAutoCardTopUpEntry]: BY_ITSELF,
  [ENTRY.ManualCardTopUpEntry]: BY_HAND,
  [ENTRY.MonetaryManualCardTopUpEntry]: BY_HAND,
  [ENTRY.ManualCreditsTopUpEntry]: BY_HAND,
  [ENTRY.MonetaryManualCreditsTopUpEntry]: BY_HAND,
};

/**
 * Typed as plain strings so that includes accepts any __typename; a list of just these two
 * literals would reject the others.
 */
const WITH_CREDITS: readonly string[] = [
  ENTRY.ManualCreditsTopUpEntry,
  ENTRY.MonetaryManualCreditsTopUpEntry,
];

/** The card or bank that was charged; the platform's logo where there was neither. */
function describePayment({ __typename, paymentBrand, paymentLast4 }: TopUpEntry) {
  // Tested before the brand, so an entry paid with credits reads as credits whatever its payment
  // fields hold.
  if (WITH_CREDITS.includes(__typename)) return { brand: 'quorvel', text: __('Credits') };
  // The empty text is dropped by filter(Boolean) in ActivityItem, which leaves the date alone
  // without a separator after it.
  if (!paymentBrand) return { brand: 'quorvel', text: '' };
  const { cardBrand } = resolvePaymentBrand(paymentBrand);
  return { brand: cardBrand, text: `${getPaymentBrandLabel(cardBrand)} •••• ${paymentLast4}` };
}

const end = css({ display: 'grid', justifyItems: 'end', gap: '25' });

function ActivityItem({ entry }: { entry: TopUpEntry }) {
  const { dayCommaTime, money } = useBusinessFormats();
  // An entry is worth either money or messages. Just a null amount switches the row to the message
  // count, so an amount of 0 is still shown as money, and a missing count reads as 0 messages.
  const { __typename, id, status, createdAt, amount, messagesCount } = entry;
  const { brand, text } = describePayment(entry);
  return (
    <ListItem as="li" variant="lower" qaType={ACTIVITY_QA_IDS.item(id)}>
      <ListItem.Prefix leftSection={<PaymentBrandAvatar variant={brand} />} />
      <ListItem.Content>
        <ListItem.Content.Label as="p" label={NAMES[__typename]()} />
        <ListItem.Content.Description
          as="p"
          font="body-xs-regular"
          description={[dayCommaTime(createdAt, 'auto'), text].filter(Boolean).join(DotCharacter)}
        />
      </ListItem.Content>
      <ListItem.Suffix
        rightSection={
          <span className={end}>
            <Text as="span" font="body-s-semibold" tabularDigits qaType={ACTIVITY_QA_IDS.price(id)}>
              {amount === null
                ? n__('%{count} message', '%{count} messages', messagesCount ?? 0)
                : money(amount)}
            </Text>
            {status === 'FAILED' && <Tag variant="danger">{__('Failed')}</Tag>}
            {status === 'PROCESSING' && <Tag variant="warning">{__('Processing')}</Tag>}
          </span>
        }
      />
    </ListItem>
  );
}

/**
 * The minimum of 0 lets the column become narrower than its content, so a long row can't push the
 * list wider than the modal.
 */
const list = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)' });

export const ActivityListLayout = ({ children }: { children: ReactNode }) => (
  <Modal.Body.Section>
    <div className={list}>{children}</div>
  </Modal.Body.Section>
);

interface SegmentProps {
  /**
   * Absent for the first page; otherwise the end cursor of the page before.
   */
  after?: string;
  isLast: boolean;
  onMore: (after: string) => void;
}

/** One page of the list. It stays as it is while later ones come. */
function ActivitySegment({ after, isLast, onMore }: SegmentProps) {
  const {
    data: newest,
    error,
    retry,
  } = useNewestQuery(communicationBalance_activity, {
    ...DEFAULT_ACTIVITY_VARIABLES,
    statuses: [...DEFAULT_ACTIVITY_VARIABLES.statuses],
    after,
  });
  // Only a single page follows what is paid meanwhile: later pages continue the first one as it was.
  const [data, setData] = useState(newest);
  // True for the first page until a second one is opened.
  const isSingle = !after && isLast;
  // Setting state while rendering makes React run the component again at once; on that pass newest
  // equals data, so it stops there. A lone first page takes over each new answer. Once another
  // page is open, segments keep the first answer they got, because a changed first page could
  // repeat or skip rows where the next one begins.
  if (newest && newest !== data && (isSingle || !data)) setData(newest);
  // An error replaces the segment only while it has no data. Later failures leave the rows in
  // place.
  if (!data)
    return error ? (
      <LoadFailure error={error} onRetry={retry} />
    ) : (
      [1, 2, 3, 4].map((row) => (
        <div key={row} data-qa={ACTIVITY_QA_IDS.skeleton} aria-busy>
          <Skeleton height={48} css={{ marginBlock: '100' }} />
        </div>
      ))
    );
  const { edges, pageInfo } = data.entries;
  // Just the first page can mean that there are no top-ups at all. An empty later page renders an
  // empty list below the earlier ones.
  if (!edges.length && !after) return <EmptyState about="money" isWhole header={__('No top-ups yet')} />;
  return (
    <>
      <ul>
        {edges.map(({ node }) => (
          <ActivityItem key={node.id} entry={node} />
        ))}
      </ul>
      {isLast && pageInfo.hasNextPage && pageInfo.endCursor && (
        <Button
          variant="secondary"
          css={{ justifySelf: 'center', marginBlock: '200' }}
          onAction={() => onMore(pageInfo.endCursor!)}
        >
          {__('Show more')}
        </Button>
      )}
    </>
  );
}

function BalanceActivity({ closeModal }: RoutedModalProps) {
  // The undefined entry stands for the first page. After one press with end cursor 'c1' the list
  // is [undefined, 'c1'], and the button moves to the second segment because isLast follows the
  // index.
  const [cursors, setCursors] = useState<readonly (string | undefined)[]>([undefined]);
  return (
    <Modal isOpen title={__('Activity')} size="wide" mobileHeight="full" onClose={closeModal}>
      <Modal.Header />
      <Modal.Body>
        <ActivityListLayout>
          {cursors.map((after, index) => (
            <ActivitySegment
              key={after ?? 'first'}
              after={after}
              isLast={index === cursors.length - 1}
              onMore={(next) => setCursors((known) => [...known, next])}
            />
          ))}
        </ActivityListLayout>
      </Modal.Body>
    </Modal>
  );
}

/** All top-ups of the balance, including those that failed. */
export const BalanceActivityModal = createModalRoute(BalanceActivity, 'activity');
