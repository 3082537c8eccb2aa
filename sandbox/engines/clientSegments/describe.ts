/*
 * Puts a segment into one sentence in the reader's language. A predefined segment describes
 * itself; otherwise each rule becomes a phrase, the rules of a group are joined with "and", and
 * the groups with "or". The phrases that say is asked for are built from the ids of metric and
 * condition, so renaming an id also changes which phrase is looked up.
 */
import type { Words } from '#sandbox/engines/messages/words.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { ClientSegment, SegmentRule } from '#sandbox/model/clientSegments.ts';
import { METRICS } from './metrics.ts';
import { PREDEFINED } from './predefined.ts';

const plain = (id: string) => id.toLowerCase().replaceAll('_', ' ');

/** "sale date is in the last 3 months" */
function describePeriod({ conditionId, value }: SegmentRule, metric: string, { say, past, period }: Words) {
  // IS_NOT_IN_THE_LAST_MONTHS gives NOT_IN_THE_LAST and MONTHS. Any other kind of condition leaves
  // units undefined, and the caller goes on to its general phrase.
  const [, way, units] =
    /^IS_(IN_THE_LAST|NOT_IN_THE_LAST|IN_THE_NEXT)_(DAYS|MONTHS)$/.exec(conditionId) ?? [];
  if (!units) return undefined;
  const count = Number(value);
  if (way === 'IN_THE_NEXT') return say('$1 is in the next $2', metric, period(count, units));
  return say(way === 'IN_THE_LAST' ? '$1 is $2' : '$1 is not $2', metric, past(count, units));
}

/** "Total spent is at least £100.00 and gender is any of female". */
export function describeSegment(
  { tables, workspace, words }: Pick<Visit, 'tables' | 'workspace' | 'words'>,
  { predefined, groups }: Pick<ClientSegment, 'predefined' | 'groups'>,
) {
  const { say, money, date } = words;
  if (predefined) return PREDEFINED[predefined.type].describe(predefined.settings, words, workspace);

  function describe(rule: SegmentRule) {
    const { metricId, conditionId, value, value2, values } = rule;
    // The metric must be a known one: an unknown id would throw here.
    const { type, options } = METRICS.get(metricId)!;
    const metric = say(plain(metricId));
    const inPeriod = describePeriod(rule, metric, words);
    if (inPeriod) return inPeriod;
    if (conditionId === 'IS_IN_THE_FUTURE') return say('$1 is in the future', metric);
    // Options that are named like their id are the platform's; the salon has named the others.
    const names = options?.(tables, workspace.id).flatMap(({ id, name }) => {
      if (!values?.includes(id)) return [];
      return id === name ? say(name.replace('_', ' ')) : name;
    });
    const range = [value, value2].flatMap((end) => {
      if (!end) return [];
      if (type === 'CURRENCY') return money(Number(end), workspace);
      return type === 'DATE' ? date(end) : end;
    });
    // A list falls back to the number of chosen options if none of their names is found. Other
    // types need at least one value, as reduce throws on an empty range.
    const shown =
      type === 'LIST'
        ? names?.join(', ') || say('$1 selected', values?.length ?? 0)
        : range.reduce((from, to) => say('$1 and $2', from, to));
    return say(`$1 ${plain(conditionId)} $2`, metric, shown);
  }
  // Neither reduce has a starting value, so there must be at least one group, and a rule in each.
  const text = groups
    .map((rules) => rules.map(describe).reduce((all, one) => say('$1 and $2', all, one)))
    .reduce((all, one) => say('$1; or $2', all, one));
  return text.charAt(0).toUpperCase() + text.slice(1);
}
