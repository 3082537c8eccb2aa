/*
 * Lists the rules as read-only tags, each with the attribute's label and a short description. The
 * wording comes from the same helpers the rule builder uses, and an attribute without a label
 * falls back to its metric id.
 */
import { tightColumn, wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import type { SegmentRuleFieldsFragment } from '#src/core/graphql/types.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { attributeLabel, countLabel, operatorOf, optionLabel } from './ruleWords.ts';

/** The rules behind a predefined segment's settings, shown as in the rule builder. */
export function RulesPreview({ rules }: { rules: readonly SegmentRuleFieldsFragment[] }) {
  const { money } = useBusinessFormats();

  // The order of the cases matters: an operator with its own sentence wins, then item types are
  // listed by name without an operator, then other lists shrink to a count. Four values of another
  // metric end in countLabel(4).
  function describe({ metricId, conditionId, value, values }: SegmentRuleFieldsFragment) {
    const { label, sentence } = operatorOf(conditionId) ?? {};
    if (sentence) return sentence(Number(value));
    const operator = label?.() ?? '';
    if (metricId === 'ITEM_TYPE')
      return values.map((id) => optionLabel(metricId, { id, name: id })).join(comma());
    if (values.length) return `${operator} ${countLabel(values.length)}`;
    // Only total spent is formatted as money. A missing value leaves just the operator.
    return `${operator} ${value && metricId === 'TOTAL_SPENT' ? money(value) : (value ?? '')}`;
  }

  return (
    <div className={tightColumn}>
      <Text font="body-s-medium">{__('Rules')}</Text>
      <ul className={wrappingRow}>
        {rules.map((rule) => (
          <li key={rule.metricId}>
            <Tag>{`${attributeLabel(rule.metricId) ?? rule.metricId}: ${describe(rule)}`}</Tag>
          </li>
        ))}
      </ul>
    </div>
  );
}
