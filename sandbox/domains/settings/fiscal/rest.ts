/*
 * Serves one fiscal export of a location as a CSV download. The right is demanded first, then the
 * type and the location are settled, and the first and last day of the asked range go to
 * `fiscalCsv`.
 */
import { refusedField } from '#sandbox/http/sentFields.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { daysBetween } from '#sandbox/world/wallClock.ts';
import { FISCAL_EXPORT_TYPES } from '#src/settings/wire.ts';
import { fiscalCsv } from './records.ts';

export default restDomain({
  'GET /nf525-exports/:type': (visit) => {
    const { params, query, demand } = visit;
    demand('EDIT_BILLING_INFO');
    // Finding the type in the list turns free text from the address into one of the known types,
    // so an unknown one is refused before a builder is looked up.
    const type = FISCAL_EXPORT_TYPES.find((one) => one === params.type);
    if (!type) throw refusedField('type');
    const { id } = visibleLocation(visit, query.get('locationId'));
    const days = daysBetween(query.get('dateFrom') ?? '', query.get('dateTo') ?? '');
    return {
      status: 200,
      headers: { 'Content-Type': 'text/csv; charset=utf-8' },
      body: fiscalCsv(visit, type, id, days[0]!, days.at(-1)!),
    };
  },
});
