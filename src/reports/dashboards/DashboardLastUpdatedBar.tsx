import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatMomentLabel } from '#src/reports/report/dateLabels.ts';
import { __ } from '#src/reports/texts.ts';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';

// As high as the controls; on a phone the last line of all.
const beside = css({
  order: 2,
  flexBasis: '[100%]',
  tablet: { order: 0, display: 'flex', flexBasis: 'auto', alignItems: 'center', minHeight: '500' },
});

interface DashboardLastUpdatedBarProps {
  /** UTC without a time zone, as the service writes it. Empty while it is loading. */
  lastUpdatedAt?: string | null;
  /** The filter controls. */
  children?: ReactNode;
}

/** The controls of a dashboard, and how fresh its figures are. */
export function DashboardLastUpdatedBar({ lastUpdatedAt, children }: DashboardLastUpdatedBarProps) {
  const moment = useSelector(providerSelectors.providerMoment);
  return (
    <ListToolbar
      prefix={children}
      suffix={
        typeof lastUpdatedAt === 'string' && (
          <Text as="span" color="neutralFaded" className={beside} qaType="last-updated">
            {lastUpdatedAt
              ? __('Last updated %{lastUpdatedAt}', {
                  lastUpdatedAt: formatMomentLabel(moment(`${lastUpdatedAt}Z`)),
                })
              : '\u00a0'}
          </Text>
        )
      }
    />
  );
}
