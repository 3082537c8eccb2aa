import { Temporal } from '#src/core/dates/temporal.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { reportPagePath } from '#src/reports/paths.ts';
import { getSalesInterlinkUrl, ifOffered } from '#src/reports/shared/getSalesInterlinkUrl.ts';
import type { WidgetInterlink } from '#src/reports/wire.ts';
import type { BusinessDay } from '#src/shared-ui/date-range-filter/dateRangeFilters.ts';

/** The address behind a widget, or an empty one. */
export function widgetInterlinkUrl({ target, id, params }: WidgetInterlink): { url: string } {
  if (!id) return { url: '' };
  if (target === 'CUSTOMER_DRAWER') return { url: drawerUrl('/clients/:customerId', { customerId: id }) };
  if (target !== 'REPORT') return { url: '' };
  const given = (params ?? []).flatMap(({ key, value }) => (value ? [[key, value]] : []));
  const query = new URLSearchParams(given).toString();
  return { url: reportPagePath(id) + (query && `?${query}`) };
}

/** Where a value in a table or a widget leads, if that is open to this business. */
export const interlinkPath = (interlink: WidgetInterlink): string | undefined =>
  widgetInterlinkUrl(interlink).url || ifOffered(getSalesInterlinkUrl({ interlink }).url);

const DATE_PARAMS = ['dateFrom', 'dateTo', 'shortcut'];

/** Its figures are about the future, whichever period the others show. */
const SCHEDULED_APPOINTMENTS = 'scheduled_appointments';

function daysOf(datePeriod: string, { today, firstDayOfWeek }: BusinessDay) {
  const day = Temporal.PlainDate.from(today);
  switch (datePeriod) {
    case 'today':
      return [day, day];
    case 'yesterday': {
      const yesterday = day.subtract({ days: 1 });
      return [yesterday, yesterday];
    }
    case 'week': {
      const first = day.subtract({ days: (day.dayOfWeek - firstDayOfWeek + 7) % 7 });
      return [first, first.add({ days: 6 })];
    }
    case 'month':
      return [day.with({ day: 1 }), day.with({ day: day.daysInMonth })];
    default:
      return undefined;
  }
}

interface InterlinkContext {
  interlink: WidgetInterlink;
  /** The page from which the person comes. */
  source: string;
  datePeriod?: string;
  locationIds?: readonly string[];
  widgetId?: string;
}

/** The same address, opened on the days and at the locations of the page that leads there. */
export function widgetInterlinkWithContext(
  { interlink, source, datePeriod = '', locationIds = [], widgetId }: InterlinkContext,
  businessDay: BusinessDay,
) {
  const params = [...(interlink.params ?? []), { key: 'navigationSource', value: source }];
  if (!interlink.params?.some(({ key }) => DATE_PARAMS.includes(key))) {
    const today = Temporal.PlainDate.from(businessDay.today);
    const days =
      widgetId === SCHEDULED_APPOINTMENTS
        ? [today.add({ days: 1 }), today.add({ days: 7 })]
        : daysOf(datePeriod, businessDay);
    if (days)
      params.push(
        { key: 'dateFrom', value: days[0]!.toString() },
        { key: 'dateTo', value: days[1]!.toString() },
        { key: 'shortcut', value: 'custom' },
      );
  }
  if (locationIds.length) params.push({ key: 'location_id', value: locationIds.join() });
  return widgetInterlinkUrl({ ...interlink, params });
}
