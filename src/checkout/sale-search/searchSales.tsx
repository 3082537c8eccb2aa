/*
 * Finds sales by receipt number and turns them into search hits, each with a drawer path and a row
 * to show. Text without a digit is answered with an empty list before any request is made. Request
 * errors are thrown on to whoever called the search.
 */
import { POINT_OF_SALE_PATHS } from '#src/checkout/paths.ts';
import { getSaleTitle } from '#src/checkout/sale-drawer/saleFacts.ts';
import { PersonLine } from '#src/clients/shared/ClientLine.tsx';
import { joinFullName } from '#src/clients/shared/clientWords.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import type { saleSearchQuery } from '#src/core/graphql/types.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type { SearchHit } from '#src/core/registry/moduleRegistry.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { ReceiptIcon } from '#src/design-icons/ReceiptIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { saleSearch } from './saleSearch.graphql.ts';

/**
 * A flex item won't shrink below its content by default. The zero minimum width lets a long title
 * or client name give way to the price.
 */
const row = css({
  flex: '1',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '200',
  minWidth: '0',
});

type FoundSale = saleSearchQuery['salesByReceipt'][number];

/**
 * Empty parts are filtered out before joining, so a sale without a named client shows the date
 * with no dangling dot.
 */
const SaleRow = ({ sale }: { sale: FoundSale }) => (
  <div className={row}>
    <PersonLine
      avatar={<Avatar icon={ReceiptIcon} variant="neutral" size="m" />}
      name={getSaleTitle(sale)}
      detail={[
        formatDate(sale.invoiceDate, { format: 'weekday-short-date', showYear: 'auto' }),
        joinFullName(sale.customer?.firstName, sale.customer?.lastName),
      ]
        .filter(Boolean)
        .join(DotCharacter)}
    />
    <Price font="body-s-semibold" noWrap price={sale.totalGross} />
  </div>
);

/** The sales whose receipt number contains the text. */
export default async function searchSales(text: string): Promise<readonly SearchHit[]> {
  // Every receipt has a number, so that a name never matches.
  if (!/\d/.test(text)) return [];
  // Goes past the cache, so that a sale made a moment ago can be found by the same text.
  const { data, error } = await mainGraphqlClient
    .query(saleSearch, { receiptNumber: text }, { requestPolicy: 'network-only' })
    .toPromise();
  // The urql client resolves with an `error` field instead of rejecting, so it has to be thrown
  // here. That also comes before `data` is read as present.
  if (error) throw error;
  return data!.salesByReceipt.map((sale) => ({
    drawer: fillPattern(POINT_OF_SALE_PATHS.SALE, { saleId: sale.id }),
    content: <SaleRow sale={sale} />,
  }));
}
