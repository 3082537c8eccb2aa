/*
 * Checks the sentences that describeSegment makes of a segment's rules. The first test pins the
 * exact wording in three languages, with two rules in one group and a third in another. The second
 * builds a rule for each condition of each metric and looks for Latin letters in the Arabic text,
 * which would betray a phrase left untranslated.
 */
import { expect, test } from 'vitest';
import { wordsIn } from '#sandbox/engines/messages/words.ts';
import type { SegmentRule } from '#sandbox/model/clientSegments.ts';
import { World } from '#sandbox/world/World.ts';
import { describeSegment } from './describe.ts';
import { conditionIdsOf, METRICS } from './metrics.ts';

const { tables } = new World(crypto.randomUUID());
const workspace = tables.businesses.need('5');
const describe = (language: string, ...groups: SegmentRule[][]) =>
  describeSegment({ tables, workspace, words: wordsIn(language) }, { predefined: null, groups });

const spent = { metricId: 'TOTAL_SPENT', conditionId: 'IS_AT_LEAST', value: '300' };
const women = { metricId: 'GENDER', conditionId: 'IS_ANY_OF', values: ['female'] };
const lately = { metricId: 'SALE_DATE', conditionId: 'IS_IN_THE_LAST_MONTHS', value: '3' };

// Formatted money may hold a no-break space, as before the pound sign in German, so it is made a
// plain one before comparing.
test.each([
  ['en', 'Total spent is at least £300.00 and gender is any of female; or sale date is in the last 3 months'],
  [
    'de',
    'Gesamtausgaben: mindestens 300,00 £ und Geschlecht: weiblich; oder Datum des Verkaufs: in den letzten 3 Monaten',
  ],
  ['cs', 'Celková útrata: alespoň 300,00 £ a pohlaví: žena; nebo datum prodeje: za poslední 3 měsíce'],
])('the rules of a segment are described in the reader’s language (%s)', (language, text) =>
  expect(describe(language, [spent, women], [lately]).replaceAll('\u00A0', ' ')).toBe(text),
);

test('every rule that can be built is described in Arabic, too', () => {
  const texts = [...METRICS.values()].flatMap((metric) =>
    conditionIdsOf(metric).map((conditionId) => {
      // These conditions read a day; for the others, "3" will do as an amount or a count.
      const value = metric.type === 'DATE' && /BEFORE|AFTER|BETWEEN/.test(conditionId) ? '2026-03-19' : '3';
      // Only options named like their id are translated. Names given by the salon stay as they are
      // and could bring in Latin letters.
      const values = metric.options?.(tables, '5').flatMap(({ id, name }) => (id === name ? id : []));
      return describe('ar', [{ metricId: metric.id, conditionId, value, value2: value, values }]);
    }),
  );
  expect(texts.filter((text) => /[a-z]/i.test(text))).toEqual([]);
});
