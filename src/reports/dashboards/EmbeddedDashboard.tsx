/*
 * Shows a complete dashboard inside another page: a header with title, link and range, and the
 * widgets below. The default export sets up a filter context with its own prefix, and the inner
 * section reads the range from it. That range and the given record filters become a question for
 * `useDashboard`, whose answer feeds both header and widgets. The header can outlast a change of
 * range because it also accepts the previous answer.
 */
import { useDebouncedValue } from '#src/core/hooks/useDebouncedValue.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { type DashboardLinkOptions, dashboardLinkTo } from './dashboardGridHelpers.ts';
import {
  EMBEDDED_DASHBOARD_PREFIX,
  EmbeddedDashboardFiltersContext,
  useEmbeddedDashboardFilters,
} from './embeddedDashboard.ts';
import EmbeddedDateRangeFilter from './EmbeddedDateRangeFilter.tsx';
import { EmbeddedWidgetsView, useEmbeddedQuestion } from './EmbeddedWidgets.tsx';
import { useDashboard } from './useDashboard.ts';

const section = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' });
const head = css({ display: 'flex', alignItems: 'flex-start', gap: '200' });
const words = css({ display: 'grid', justifyItems: 'start', minWidth: '0' });
const atEnd = css({ flex: 'none', marginInlineStart: 'auto' });

/** Two quick changes lead to only one request. */
const PAUSE = 150;

interface EmbeddedDashboardProps {
  id: string;
  /** The people or places whose figures are shown. */
  filters?: readonly { id: string; value: string }[];
  /** The first settings of the report to which it leads. */
  linkOptions?: DashboardLinkOptions;
  /** The first range: one of `DATE_RANGE_PRESET`. */
  dateRangeShortcut?: string;
  dateShortcuts?: readonly string[];
}

/**
 * Kept apart from the default export because the hook below needs the `FiltersProvider` that is
 * rendered there.
 */
function EmbeddedDashboardSection({
  id,
  filters = [],
  linkOptions,
  dateShortcuts,
}: Omit<EmbeddedDashboardProps, 'dateRangeShortcut'>) {
  const { filterValues, setFilterValue } = useEmbeddedDashboardFilters();
  const { shortcut } = filterValues;
  // Only the range waits for the pause; the control itself shows the new choice at once. Record
  // filters are keyed by id, so the last of two with the same id wins, and one called `shortcut`
  // would replace the range.
  const question = useEmbeddedQuestion(id, {
    shortcut: useDebouncedValue(shortcut, PAUSE),
    ...Object.fromEntries(filters.map((filter) => [filter.id, filter.value])),
  });
  // `data` may be empty while other days are being read, and `lastData` then supplies the config,
  // so the header doesn't fall back to placeholders.
  const read = useDashboard(question);
  // Title and link are the same for all days.
  const config = (read.data ?? read.lastData)?.config;
  // The header is left out only when there is an error and no config at all, since its
  // placeholders would otherwise wait for nothing. In the link, the range chosen here comes after
  // `linkOptions` and so overrides a shortcut given there.
  return (
    <section className={section} aria-label={config?.title}>
      {(config || !read.error) && (
        <header className={head}>
          <div className={words}>
            {config ? (
              <Text as="h3" font="body-m-semibold">
                {config.title}
              </Text>
            ) : (
              <Skeleton width={125} height={24} />
            )}
            {config?.link && (
              <LinkButton linkTo={dashboardLinkTo(config.link, { ...linkOptions, shortcut })}>
                {config.link.text}
              </LinkButton>
            )}
            {!config && <Skeleton width={150} height={21} />}
          </div>
          <div className={atEnd}>
            {config ? (
              <EmbeddedDateRangeFilter
                value={shortcut}
                onChange={(chosen) => setFilterValue('shortcut', chosen)}
                dateShortcuts={dateShortcuts}
              />
            ) : (
              <Skeleton shape="rounded" width={120} height={32} />
            )}
          </div>
        </header>
      )}
      <EmbeddedWidgetsView dashboardId={id} read={read} />
    </section>
  );
}

/** A whole dashboard for another area's view, with title, range and widgets. Its range is in the address. */
export default function EmbeddedDashboard({
  dateRangeShortcut = 'week_to_date',
  ...rest
}: EmbeddedDashboardProps) {
  // `dateRangeShortcut` is only the default value of the filter, used as long as no other range is
  // set.
  return (
    <FiltersProvider
      ContextInstance={EmbeddedDashboardFiltersContext}
      prefix={EMBEDDED_DASHBOARD_PREFIX}
      defaultValues={{ shortcut: dateRangeShortcut }}
    >
      <EmbeddedDashboardSection {...rest} />
    </FiltersProvider>
  );
}
