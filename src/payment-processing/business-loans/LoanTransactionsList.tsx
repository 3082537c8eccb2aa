/*
 * Lists a loan's transactions with a choice of period and order. One state object holds filter,
 * order and page; pageOfTransactions turns it and the full list into the rows to show and the
 * total. Both selects and the pagination write through one function, which decides when the page
 * starts over. A click on a row opens LoanTransactionModal with the id of the transaction.
 */
import { useState } from 'react';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Pagination } from '#src/design-system/pagination/Pagination.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import type { LoanDetails } from './capitalData.ts';
import { LoanTransactionModal } from './loanModals.tsx';
import { formatLoanMoney } from './loanOffers.ts';
import { type LoanListState, pageOfTransactions, RESULTS_PER_PAGE } from './loanTransactions.ts';

/**
 * Each select starts at 160px and grows to share the row; where two don't fit side by side, the
 * second wraps below.
 */
const head = css({
  display: 'flex',
  flexWrap: 'wrap',
  gap: '200',
  padding: '200',
  '& > *': { flex: '1 1 160px' },
});

/** The payout and all repayments, ten at a time. */
export function LoanTransactionsList({ transactions }: Pick<LoanDetails, 'transactions'>) {
  const [list, setList] = useState<LoanListState>({ dateFilter: 'all', sort: 'date-desc', currentPage: 1 });
  const { dayAndTime } = useBusinessFormats();
  // The rows are the current page only, while total covers every page. That is why the empty
  // message and the pagination look at total: 10 results need no pagination, 11 do.
  const { rows, total } = pageOfTransactions(transactions, list);
  // The order of the spreads matters. A new filter or order goes back to page 1, since the old
  // page may not exist in the new result, while a currentPage given in the changes comes last and
  // wins. From page 3, a change of sort leads to page 1, and change({ currentPage: 4 }) leads to
  // page 4.
  const change = (changes: Partial<LoanListState>) =>
    setList((before) => ({ ...before, currentPage: 1, ...changes }));
  return (
    <Card qaType="loan-transactions">
      <div className={head}>
        <Select
          label={__('Period')}
          value={list.dateFilter}
          onChange={({ target }) => change({ dateFilter: target.value as LoanListState['dateFilter'] })}
        >
          <Select.Option value="all">{__('All transactions')}</Select.Option>
          <Select.Option value="last-30-days">{__('Last 30 days')}</Select.Option>
          <Select.Option value="last-90-days">{__('Last 90 days')}</Select.Option>
        </Select>
        <Select
          label={__('Order')}
          value={list.sort}
          onChange={({ target }) => change({ sort: target.value as LoanListState['sort'] })}
        >
          <Select.Option value="date-desc">{__('Newest first')}</Select.Option>
          <Select.Option value="date-asc">{__('Oldest first')}</Select.Option>
        </Select>
      </div>
      <ul aria-label={__('Transactions')}>
        {rows.map(({ id, type, amount, at }) => (
          <ListItem
            as="li"
            key={id}
            variant="lower"
            css={{ paddingInline: '200' }}
            onAction={() => LoanTransactionModal.navigateTo([id])}
          >
            <ListItem.Content>
              <Text font="body-s-semibold">{type === 'PAYOUT' ? __('Loan paid out') : __('Repayment')}</Text>
              <Text color="neutralFaded">{dayAndTime(at)}</Text>
            </ListItem.Content>
            <ListItem.Suffix rightSection={<Text font="body-s-semibold">{formatLoanMoney(amount)}</Text>} />
          </ListItem>
        ))}
      </ul>
      {!total && (
        <Text color="neutralFaded" css={{ padding: '200' }}>
          {__('No transactions in this period')}
        </Text>
      )}
      {total > RESULTS_PER_PAGE && (
        <Pagination
          currentPage={list.currentPage}
          resultsPerPage={RESULTS_PER_PAGE}
          totalResults={total}
          buttonDisplay="compact"
          onPageChange={(currentPage) => change({ currentPage })}
        />
      )}
    </Card>
  );
}
