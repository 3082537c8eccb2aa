import { type ComponentType, type ReactNode, useState } from 'react';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import type { WalletPaymentsSummary } from '#src/payment-processing/wire.ts';
import { overview_paymentsSummaries } from './overview.graphql.ts';
import { getPaymentsChartRange } from './paymentsChartRange.ts';

// As high as the chart.
const HEIGHT = 440;

interface ChartProps {
  /** Undefined while they are loading. */
  walletPaymentsSummaries?: readonly WalletPaymentsSummary[];
  chartError?: unknown;
  onRetry: () => unknown;
  /** Shown while the chart's code is loading. */
  fallback?: ReactNode;
}

/** The reports provide the bar chart, so they draw it. */
export function PaymentsProcessedChartLoader(props: ChartProps) {
  const Chart = moduleRegistry.getComponent('PaymentsProcessedChart')?.component as
    | ComponentType<ChartProps>
    | undefined;
  return Chart && <Chart {...props} fallback={<Skeleton height={HEIGHT} />} />;
}

/** What came in by card in the last six months. */
export function PaymentsProcessed() {
  const [range] = useState(getPaymentsChartRange);
  const { data, error, retry } = useNewestQuery(overview_paymentsSummaries, range);
  return (
    <PaymentsProcessedChartLoader
      walletPaymentsSummaries={data?.walletPaymentsSummaries}
      chartError={data ? undefined : error}
      onRetry={retry}
    />
  );
}
