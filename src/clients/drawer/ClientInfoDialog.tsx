// The dialogs that explain a client's badges.
import type { ReactNode } from 'react';
import { Provider } from 'urql';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { buildOrderPaymentUrl } from '#src/checkout/paths.ts';
import { RetryErrorPlaceholder } from '#src/clients/loading/RetryErrorPlaceholder.tsx';
import { useClientQuery } from '#src/clients/loading/useClientQuery.ts';
import { fieldColumn, spreadRow, tightColumn } from '#src/clients/shared/clientLayout.ts';
import { joinFullName } from '#src/clients/shared/clientWords.ts';
import { __ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { nodesOf } from '#src/core/graphql/answers.ts';
import type { UnpaidSalesQuery } from '#src/core/graphql/types.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { addAmounts, compareAmounts } from '#src/localisation/money/money.ts';
import {
  CustomerBlockedInfoModal,
  CustomerDeletedInfoModal,
  NoShowAppointments,
  UnpaidSales,
} from './clientInfo.graphql.ts';

/**
 * One sale as the query returns it, so the type follows any change to the query's fields.
 */
type Owed = UnpaidSalesQuery['sales']['edges'][number]['node'];

interface About {
  customerId: string;
}

type Person = { firstName: string; lastName: string } | null | undefined;
/**
 * A missing person is allowed, since the record may not say who acted. If the name comes out
 * empty, `Fact` shows a dash.
 */
const nameOf = (person: Person) => joinFullName(person?.firstName, person?.lastName);

interface AnswerProps {
  /**
   * `data` is only tested for presence, so `unknown` lets the result of any query fit.
   */
  of: { data: unknown; hasFailed: boolean; retry: () => void };
  children: ReactNode;
}

/**
 * A failure takes precedence over data, and a skeleton stands in until data arrives. The caller
 * builds the children before this choice is made, so the expressions inside them also run without
 * data and have to cope with that.
 */
const Answer = ({ of: { data, hasFailed, retry }, children }: AnswerProps) => (
  <RetryErrorPlaceholder hasError={hasFailed} onRetry={retry}>
    {data ? <div className={fieldColumn}>{children}</div> : <Skeleton height={96} />}
  </RetryErrorPlaceholder>
);

/**
 * `||` shows the dash for an empty string as well as for null or undefined. A long word without
 * spaces, as a note may contain, wraps instead of overflowing.
 */
const Fact = ({ label, children }: { label: string; children: ReactNode }) => (
  <div>
    <Text font="body-xs-regular" color="neutralFaded">
      {label}
    </Text>
    <Text css={{ overflowWrap: 'anywhere' }}>{children || '–'}</Text>
  </div>
);

/**
 * Expects a formatted price. The price stays on one line, so a long name is what wraps.
 */
const PricedLine = ({ name, price }: { name: string; price: string }) => (
  <div className={spreadRow}>
    <Text>{name}</Text>
    <Text css={{ whiteSpace: 'nowrap' }}>{price}</Text>
  </div>
);

function Blocked({ customerId }: About) {
  const query = useClientQuery(CustomerBlockedInfoModal, { customerId });
  const { dayAndTime } = useBusinessFormats();
  // The empty object covers both the time before the answer and an answer without a customer. In
  // the second case the facts show dashes.
  const { blockedAt, blockedByEmployee, blockNote } = query.data?.customer ?? {};
  return (
    <Answer of={query}>
      <Fact label={__('Blocked by')}>{nameOf(blockedByEmployee)}</Fact>
      <Fact label={__('When')}>{blockedAt && dayAndTime(blockedAt)}</Fact>
      <Fact label={__('Reason')}>{blockNote}</Fact>
    </Answer>
  );
}

function Deleted({ customerId }: About) {
  const query = useClientQuery(CustomerDeletedInfoModal, { customerId });
  const { dayAndTime } = useBusinessFormats();
  // Falls back to an empty object in the same way as in `Blocked`, so a missing customer doesn't
  // make the destructuring throw.
  const { deletedAt, deletedByEmployee } = query.data?.customer ?? {};
  return (
    <Answer of={query}>
      <Fact label={__('Deleted by')}>{nameOf(deletedByEmployee)}</Fact>
      <Fact label={__('When')}>{deletedAt && dayAndTime(deletedAt)}</Fact>
    </Answer>
  );
}

function NoShows({ customerId }: About) {
  const query = useClientQuery(NoShowAppointments, { customerId });
  const { dayAndTime, money } = useBusinessFormats();
  // Also runs before the answer is there, and the result is mapped and measured right away, so
  // `nodesOf` has to give a list for undefined too.
  const appointments = nodesOf(query.data?.appointments);
  // The sentence for an empty list sits inside `Answer`, so it can't flash up while the
  // appointments are still loading.
  return (
    <Answer of={query}>
      {appointments.map(({ id, startDatetime, bookings }) => (
        <div key={id} className={tightColumn}>
          <Text font="body-s-semibold">{dayAndTime(startDatetime)}</Text>
          {bookings.map(({ id: bookingId, service, employee, price }) => (
            <PricedLine
              key={bookingId}
              name={
                employee
                  ? __('%{service} with %{name}', { service: service.name, name: nameOf(employee) })
                  : service.name
              }
              price={money(price)}
            />
          ))}
        </div>
      ))}
      {!appointments.length && (
        <Text color="neutralFaded">{__('This client hasn’t missed any appointments.')}</Text>
      )}
    </Answer>
  );
}

/** With the tip and the charges, as in the badge that leads here. */
const totalOf = ({ totalGross, totalTips, appliedServiceCharges }: Owed) =>
  addAmounts(totalGross, totalTips, ...appliedServiceCharges.map(({ valueGross }) => valueGross));

/**
 * Lists each unpaid sale with its items, charges, tip and total. With a gross total of 50, a tip
 * of 5 and charges of 2 and 3, the total is 60. If 60 is left to pay, no further line appears; if
 * 20 is left, "Left to pay" shows 20. A quantity of 2 puts "2 ×" before the name, while the price
 * is shown as it comes, without multiplying.
 */
function Unpaid({ customerId }: About) {
  const query = useClientQuery(UnpaidSales, { customerId });
  const { day, money } = useBusinessFormats();
  // Decides only whether "Take payment" is offered; the sales themselves are listed either way.
  const { canCheckoutSales } = usePermissions();
  const sales = nodesOf(query.data?.sales);
  return (
    <Answer of={query}>
      {sales.map((sale) => (
        <div key={sale.id} className={tightColumn}>
          <div className={spreadRow}>
            <Text font="body-s-semibold">{`${day(sale.invoiceDate)}${DotCharacter}${sale.locationInternalName || sale.locationName}`}</Text>
            <Tag variant="warning">{sale.status === 'PART_PAID' ? __('Part paid') : __('Unpaid')}</Tag>
          </div>
          {sale.saleItems.map(({ id, name, quantity, salePrice }) => (
            <PricedLine
              key={id}
              name={quantity > 1 ? `${quantity} × ${name}` : name}
              price={money(salePrice)}
            />
          ))}
          {sale.appliedServiceCharges.map(({ id, name, valueGross }) => (
            <PricedLine key={id} name={name} price={money(valueGross)} />
          ))}
          {Number(sale.totalTips) > 0 && <PricedLine name={__('Tip')} price={money(sale.totalTips)} />}
          <PricedLine name={__('Total')} price={money(totalOf(sale))} />
          {compareAmounts(sale.leftToPay, totalOf(sale)) !== 0 && (
            <PricedLine name={__('Left to pay')} price={money(sale.leftToPay)} />
          )}
          {canCheckoutSales && (
            <Button
              variant="secondary"
              size="s"
              css={{ alignSelf: 'flex-start' }}
              onAction={() => redirectTo(buildOrderPaymentUrl(sale.orderId))}
            >
              {__('Take payment')}
            </Button>
          )}
        </div>
      ))}
      {!sales.length && <Text color="neutralFaded">{__('This client doesn’t owe anything.')}</Text>}
    </Answer>
  );
}

/**
 * Pairs each title with the component that loads and shows its content. Only the chosen component
 * is rendered, so only its query runs. The titles are functions so that they are translated when
 * the dialog opens.
 */
const KINDS = {
  blocked: { title: () => __('Blocked client'), Content: Blocked },
  deleted: { title: () => __('Deleted client'), Content: Deleted },
  noShows: { title: () => __('No-shows'), Content: NoShows },
  unpaid: { title: () => __('Unpaid sales'), Content: Unpaid },
};

/**
 * Derived from the table, so a new entry there is accepted as a kind at once.
 */
export type ClientInfoKind = keyof typeof KINDS;

/**
 * The modal is open for as long as it is rendered, so `onClose` has to make the caller remove it.
 * The provider sits above `Content` because the queries run inside that component and take their
 * GraphQL client from the context.
 */
export default function ClientInfoDialog({
  kind,
  customerId,
  onClose,
}: About & { kind: ClientInfoKind; onClose: () => void }) {
  // `Content` keeps its capital letter because JSX would read a lowercase name as an HTML element.
  const { title, Content } = KINDS[kind];
  return (
    <Modal isOpen title={title()} mobileHeight="hug" onClose={onClose}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section css={{ paddingBlockEnd: '400' }}>
          <Provider value={mainGraphqlClient}>
            <Content customerId={customerId} />
          </Provider>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}
