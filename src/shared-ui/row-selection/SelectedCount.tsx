/*
 * Writes how many rows are selected, with the caller's wording where the config has one and a
 * translated default otherwise.
 */
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { n__ } from '#src/shared-ui/texts.ts';
import type { BulkActionsConfig } from './BulkActions.tsx';
import { getSelectedCount, isEverythingSelected, type RowsConfig } from './rowsConfig.ts';

interface SelectedCountProps extends Pick<TextProps, 'font'> {
  bulkActionsConfig: BulkActionsConfig;
  rowsConfig: RowsConfig;
}

export function SelectedCount({ bulkActionsConfig, rowsConfig, font }: SelectedCountProps) {
  const count = getSelectedCount(rowsConfig, bulkActionsConfig.totalCount);
  const isEverything = isEverythingSelected(rowsConfig);
  // Both labels are optional functions of the count. An "all" selection with exceptions isn't
  // everything: with 3 of 50 excluded, itemsSelectedLabel gets 47.
  const ownLabel = (
    isEverything ? bulkActionsConfig.allItemsSelectedLabel : bulkActionsConfig.itemsSelectedLabel
  )?.(count);
  const wholeSentence = isEverything
    ? n__('All %{count} selected', 'All %{count} selected', count)
    : n__('%{count} selected', '%{count} selected', count);

  // An output element is a live region, so screen readers can announce a new count. The number is
  // put before the text of itemsSelectedLabel, but not before that of allItemsSelectedLabel.
  return (
    <Text as="output" font={font}>
      {ownLabel && !isEverything && <span data-qa="items-selected-count">{formatNumber(count)} </span>}
      <span data-qa="items-selected-text">{ownLabel ?? wholeSentence}</span>
    </Text>
  );
}
