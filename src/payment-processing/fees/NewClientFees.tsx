/*
 * Lists the fees charged for new clients, grouped under a heading for each month. One query
 * delivers the rows, and the grouping happens here from their dates.
 */
import { formatDate } from '#src/core/dates/formatDate.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { payments_newClientFees } from './newClientFees.graphql.ts';

/** Which clients the fees of this month, and of the last invoice, are for. */
export function NewClientFees() {
  const { data, error, retry } = useNewestQuery(payments_newClientFees, {});
  const { money, day } = useBusinessFormats();
  // An error counts only while there is no data, so rows already loaded are not replaced by a
  // failure message.
  if (!data) return error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={120} />;
  // An empty answer gets a sentence of its own, since grouping nothing would leave a blank space.
  if (!data.fees.length)
    return <Text color="neutralFaded">{__('No new client fees this month or last month.')}</Text>;
  // The formatted month is both the group key and the heading, so two dates in March 2024 share a
  // group while March 2023 gets another. A Map keeps insertion order: months appear in the order
  // the rows first mention them, and nothing is sorted here.
  const months = Map.groupBy(data.fees, ({ date }) => formatDate(date, { format: 'monthYearDate' }));
  return [...months].map(([month, fees]) => {
    // Used twice, as the visible heading and as the label of the list.
    const title = __('New client fees: %{month}', { month });
    return (
      <Flex key={month} direction="vertical" gap="150">
        <Text as="h3" font="body-s-semibold">
          {title}
        </Text>
        <SettingsList label={title}>
          {fees.map(({ id, date, clientName, price, amount }) => (
            <SettingsList.Item
              key={id}
              title={clientName}
              description={`${day(date)} · ${__('Visit: %{price}', { price: money(price) })}`}
              value={money(amount)}
            />
          ))}
        </SettingsList>
      </Flex>
    );
  });
}
