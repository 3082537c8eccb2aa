/*
 * Draws clients as rows of name, email and phone number, next to the values from their online
 * profiles where these differ. MergeCustomerRows needs only an id from the records it is given:
 * each Row looks the client up in the store by that id, so the cells show the store's values and
 * not those of the passed record. MergeValueCell marks a differing online value with an asterisk,
 * and MergeCustomerRows puts the footnote that explains it below the rows.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { __ } from '#src/clients/texts.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { getCustomerWithOnlineProfile } from './mergeRecords.ts';

type Value = string | null | undefined;

/**
 * The relative position makes the row the box that an absolutely placed control in the prefix
 * stretches over. The radio buttons of the merge dialog depend on it for a row that is clickable
 * as a whole.
 */
const row = css({
  position: 'relative',
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  paddingBlock: '150',
  borderBlockEnd: '[1px solid {colors.border.neutralFaded}]',
});
const cells = css({ flex: '1', minWidth: '0', tablet: { display: 'flex' } });
const cell = css({ tablet: { width: '[calc(100% / 3)]', paddingInlineEnd: '150' } });

/** The second value comes from the client's online account. */
export function MergeValueCell({
  primaryValue,
  secondaryValue,
}: {
  primaryValue?: Value;
  secondaryValue?: Value;
}) {
  // A primary "Ann" with a secondary "Anna" gives both lines, the second with an asterisk. Equal
  // values give one line, and without a primary value the cell stays empty even if there is a
  // secondary one.
  return (
    <div className={cell}>
      {primaryValue && (
        <Text font="body-s-regular" overflow="break">
          <bdi>{primaryValue}</bdi>
        </Text>
      )}
      {primaryValue && secondaryValue && primaryValue !== secondaryValue && (
        <Text font="body-xs-regular" color="neutralFaded" overflow="break">
          <bdi>{secondaryValue}</bdi> *
        </Text>
      )}
    </div>
  );
}

function Row({ id, children }: { id: string; children: ReactNode }) {
  const client = useSelector((state: StoreState) => getCustomerWithOnlineProfile(state, id));
  // A client who isn't in the store gets no row, and the prefix goes with it.
  if (!client) return null;
  const { onlineProfile: online } = client;
  return (
    <div className={row} data-qa="merge-customer-row">
      {children}
      <div className={cells}>
        <MergeValueCell primaryValue={clientName(client)} secondaryValue={online.name} />
        <MergeValueCell primaryValue={client.email} secondaryValue={online.email} />
        <MergeValueCell primaryValue={client.contactNumber} secondaryValue={online.contactNumber} />
      </div>
    </div>
  );
}

interface MergeCustomerRowsProps<Customer> {
  customers: readonly Customer[];
  /** Rendered at the start of a row. */
  prefixOf?: (customer: Customer) => ReactNode;
}

export function MergeCustomerRows<Customer extends { id: string }>({
  customers,
  prefixOf,
}: MergeCustomerRowsProps<Customer>) {
  const hasFootnote = useSelector((state: StoreState) =>
    customers.some(({ id }) => getCustomerWithOnlineProfile(state, id)?.hasOverriddenOnlineProfile),
  );
  return (
    <div>
      {customers.map((customer) => (
        <Row key={customer.id} id={customer.id}>
          {prefixOf?.(customer)}
        </Row>
      ))}
      {hasFootnote && (
        <Text font="body-xs-regular" color="neutralFaded" css={{ marginBlockStart: '100' }}>
          {__('* From the client’s Quorvel account')}
        </Text>
      )}
    </div>
  );
}
