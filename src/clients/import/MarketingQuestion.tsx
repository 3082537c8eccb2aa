/*
 * Asks who on the list has agreed to marketing and reports the answer as no one, everyone or the
 * name of a column that tells.
 */
import { channelNames } from '#src/clients/shared/clientWords.ts';
import { __ } from '#src/clients/texts.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { type AgreedClients, channelsAgreedTo } from './marketingColumns.ts';

interface MarketingQuestionProps {
  /** The columns that may answer it, each with its word for yes. */
  columns: readonly (readonly [column: string, yes: string])[];
  value: AgreedClients;
  onChange: (agreed: AgreedClients) => void;
}

export function MarketingQuestion({ columns, value, onChange }: MarketingQuestionProps) {
  // The values mix booleans with column names, so the select works with positions in this array: 0
  // is no one, 1 is everyone and 2 is the first column. Reading the value and handling a change
  // both rely on this order. The description lists channels only for a truthy value, so it is left
  // out for no one.
  const choices: [AgreedClients, string][] = [
    [false, __('No one yet')],
    [true, __('Everyone on this list')],
    ...columns.map(([column, yes]): [string, string] => [
      column,
      __('Those with “%{yes}” in “%{column}”', { yes, column }),
    ]),
  ];
  return (
    <Select
      name="agreed-to-marketing"
      label={__('Who has agreed to hear about offers and news?')}
      description={
        value && __('Applies to: %{channels}', { channels: channelNames(channelsAgreedTo(value)) })
      }
      value={choices.findIndex(([choice]) => choice === value)}
      onChange={({ target }) => onChange(choices[Number(target.value)]![0])}
    >
      {choices.map(([, label], index) => (
        <Select.Option key={label} value={index}>
          {label}
        </Select.Option>
      ))}
    </Select>
  );
}
