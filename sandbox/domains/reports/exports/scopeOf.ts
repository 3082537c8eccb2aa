/*
 * Turns the limits of a report into translated sentences, so that a file says what its figures
 * leave out. The limits come from three places: what the visitor may see, the filters they sent,
 * and the rules applied in the report's config. Sent filters and rules carry only ids, so
 * `scopeOf` takes their titles from the config that `answerReport` built.
 */
import { reaches } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { teamNameOf } from '#sandbox/model/business.ts';
import type { answerReport, ReportQuestion } from '#sandbox/domains/reports/figures/answerReport.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { ALL_RECORDS, type SentFilterRule } from '#src/reports/wire.ts';

type Config = ReturnType<typeof answerReport>['config'];
type Option = Config['filterOptions'][number];

const SENTENCES: Record<string, string> = {
  is: '$1 is $2',
  is_not: '$1 is not $2',
  contains: '$1 contains $2',
  does_not_contain: '$1 does not contain $2',
  is_equal_to: '$1 is exactly $2',
  is_between: '$1 is between $2',
  is_more_than: '$1 is more than $2',
  is_equal_or_more_than: '$1 is at least $2',
  is_less_than: '$1 is less than $2',
  is_equal_or_less_than: '$1 is at most $2',
  is_on: '$1 is $2',
  is_on_or_after: '$1 is on or after $2',
  is_on_or_before: '$1 is on or before $2',
};

/** What a report leaves out, in sentences: nobody sees the filters beside a file. */
export function scopeOf(visit: Visit, { filters: sent }: ReportQuestion, config: Config): string[] {
  const { tables, workspace, employee, may, words } = visit;
  const { say, money, date, past, length } = words;
  const either = (titles: readonly string[]) => titles.join(', ');

  // A filter that the config doesn't offer is skipped, and so is one set to all records. An
  // exclusion is told even then, and it wins if both values were sent.
  const filters = (sent ?? []).flatMap(({ id, value, exclusionValue }) => {
    const filter = config.filters.find((one) => one.id === id);
    // Several ids arrive as one string, such as `a,b`. Titles follow the order of the options, and
    // an id without an option drops out. Call it only after the check for a missing filter.
    const titlesIn = (ids: string) =>
      filter!.options.filter((option) => ids.split(',').includes(option.id)).map(({ title }) => title);
    if (!filter || (!exclusionValue && (!value || value === ALL_RECORDS))) return [];
    const { title } = filter;
    return exclusionValue
      ? say('$1 is none of $2', title, either(titlesIn(exclusionValue)))
      : say('$1 is any of $2', title, either(titlesIn(value!)));
  });

  // Needs the field of the rule among `config.filterOptions`, or taking it apart throws. The
  // operators without a plain list of values return before the values are put into words.
  function describe({ filterId, type, operator, values }: SentFilterRule) {
    const { label, options, isDuration } = config.filterOptions.find(({ value }) => value === filterId)!;
    if (operator === 'is_empty') return say('$1 is empty', label);
    if (operator === 'is_not_empty') return say('$1 is not empty', label);
    if (operator === 'is_in_the_last')
      return say('$1 is $2', label, past(Number(values[0]), String(values[1])));
    // `isDuration` comes before the type, because such values are hours: 1.5 is shown as 90
    // minutes.
    const shown = values.map((value) => {
      if (isDuration) return length(`${Math.round(Number(value) * 60)} min`);
      if (type === 'currency') return money(Number(value), workspace);
      if (type === 'date') return date(String(value));
      if (type === 'boolean') return say(String(value) === 'true' ? 'yes' : 'no');
      return options.find(({ id }) => id === value)?.title ?? String(value);
    });
    const [from, to] = shown;
    return say(
      SENTENCES[operator]!,
      label,
      operator === 'is_between' ? say('$1 and $2', from!, to!) : either(shown),
    );
  }

  /** What somebody may not see isn't in their figures either. */
  const isOwnOnly =
    !may('CAN_SEE_ALL_EMPLOYEES_DATA') && config.filterOptions.some(({ value }) => value === 'employee_id');
  // Somebody who only sees their own figures gets one sentence with their name, and none about
  // locations. Otherwise locations are named only if no location was chosen and some are out of
  // reach: with two of three in reach, those two are listed.
  function limitOf({ value: id, label }: Option): string[] {
    if (isOwnOnly) return id === 'employee_id' ? [say('$1 is $2', label, fullNameOf(employee))] : [];
    const isChosen = (sent ?? []).some((filter) => filter.id === id && filter.value);
    const locations = tables.locationsOf(workspace.id);
    const own = locations.filter((location) => reaches(visit, location.id));
    return id === 'location_id' && !isChosen && own.length < locations.length
      ? [say('$1 is any of $2', label, either(own.map(teamNameOf)))]
      : [];
  }
  return [...config.filterOptions.flatMap(limitOf), ...filters, ...config.appliedRules.map(describe)];
}
