// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { widgetInterlinkUrl, widgetInterlinkWithContext } from './interlinks.ts';

/**
 * A Tuesday, in a week that starts on Monday, so the week's first day is one day back: (2 - 1 + 7)
 * % 7 = 1.
 */
const DAY = { today: '2026-03-10', firstDayOfWeek: 1 };
const REPORT = { target: 'REPORT', id: 'appointments' };

// No id or an unknown target gives an empty address. A parameter without a value is dropped, while
// a repeated key is kept, in order.
test.each([
  [{ ...REPORT, id: null }, ''],
  [REPORT, '/analytics/reports/appointments'],
  [
    {
      ...REPORT,
      params: [
        { key: 'status', value: 'new' },
        { key: 'groupBy', value: '' },
        { key: 'status', value: 'a&b' },
      ],
    },
    '/analytics/reports/appointments?status=new&status=a%26b',
  ],
  [{ target: 'CUSTOMER_DRAWER', id: '5000001' }, '/drawer/clients/5000001'],
  [{ target: 'MOON', id: '1' }, ''],
])('%j leads to %j', (interlink, url) => {
  expect(widgetInterlinkUrl(interlink)).toEqual({ url });
});

// Scheduled appointments ignore the page's period and open on the next seven days, from tomorrow.
// An unknown period adds no days at all.
test.each([
  [{ datePeriod: 'today' }, '2026-03-10', '2026-03-10'],
  [{ datePeriod: 'yesterday' }, '2026-03-09', '2026-03-09'],
  [{ datePeriod: 'week' }, '2026-03-09', '2026-03-15'],
  [{ datePeriod: 'month' }, '2026-03-01', '2026-03-31'],
  [{ datePeriod: 'month', widgetId: 'scheduled_appointments' }, '2026-03-11', '2026-03-17'],
  [{ datePeriod: 'decade' }, null, null],
])('from a page of %j it opens on its days', (context, from, to) => {
  const { url } = widgetInterlinkWithContext(
    { interlink: REPORT, source: 'drawer', locationIds: ['5', '7'], ...context },
    DAY,
  );
  // `URL` can't parse a path alone, so it gets a base, which no assertion looks at.
  const query = new URL(url, 'http://localhost').searchParams;
  expect([query.get('dateFrom'), query.get('dateTo')]).toEqual([from, to]);
  expect([query.get('navigationSource'), query.get('location_id')]).toEqual(['drawer', '5,7']);
});

// A single date parameter of its own is enough: neither `dateTo` nor `shortcut` is added.
test('days of its own stay, and no location is named without one', () => {
  const interlink = { ...REPORT, params: [{ key: 'dateFrom', value: '2026-01-01' }] };
  const { url } = widgetInterlinkWithContext({ interlink, source: 'home', datePeriod: 'today' }, DAY);
  expect(url).toBe('/analytics/reports/appointments?dateFrom=2026-01-01&navigationSource=home');
});
