import type { Visit } from '#sandbox/http/Visit.ts';
import type { ClientSegment, SegmentRule } from '#sandbox/model/clientSegments.ts';
import { METRICS } from './metrics.ts';
import { PREDEFINED } from './predefined.ts';

const words = (id: string) => id.toLowerCase().replaceAll('_', ' ');

/** "Total spent is at least £100.00 and gender is any of female". */
export function describeSegment(visit: Visit, { predefined, groups }: ClientSegment) {
  const { tables, workspace } = visit;
  const money = (amount: number) =>
    amount.toLocaleString('en', { style: 'currency', currency: workspace.currencyCode });
  if (predefined)
    return PREDEFINED[predefined.type].describe(predefined.settings, visit.words, workspace.currencyCode);

  function describe({ metricId, conditionId, value, value2, values }: SegmentRule) {
    const { type, options } = METRICS.get(metricId)!;
    const [, condition = '', unit = ''] = /^(.*?)( days| months)?$/.exec(words(conditionId))!;
    const names = options?.(tables, workspace.id).flatMap(({ id, name }) =>
      values?.includes(id) ? name.replace('_', ' ') : [],
    );
    const range = [value, value2].flatMap((end) =>
      end && type === 'CURRENCY' ? money(Number(end)) : end || [],
    );
    const shown = type === 'LIST' ? names?.join(', ') || `${values?.length} selected` : range.join(' and ');
    return `${words(metricId)} ${condition} ${shown}${unit}`.trim();
  }
  const text = groups.map((rules) => rules.map(describe).join(' and ')).join('; or ');
  return text.charAt(0).toUpperCase() + text.slice(1);
}
