import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { WindowedRows } from '#src/shared-ui/scrolling/WindowedRows.tsx';
import { __ } from '#src/shared-ui/texts.ts';

interface RefusedRow {
  /** The row's number in the file. */
  number: number;
  /** A name by which people recognise the row. */
  name: string;
  reason: string;
}

const line = css({
  display: 'grid',
  gridTemplateColumns: '[96px minmax(0, 1fr)]',
  alignItems: 'baseline',
  columnGap: '200',
  paddingBlock: '150',
  borderBlockStart: '[1px solid {colors.border.neutralFaded}]',
});

/** The rows that an import left out, with the reasons. There may be any number of them. */
export const RefusedRows = ({ rows }: { rows: readonly RefusedRow[] }) => (
  <WindowedRows rows={rows} rowHeight={64} mostDrawn={50} keyOf={({ number }) => String(number)}>
    {({ number, name, reason }) => (
      <div className={line} data-qa="refused-row">
        <Text font="body-s-regular" color="neutralFaded">
          {__('Row %{number}', { number: formatNumber(number) })}
        </Text>
        <div>
          <Text font="body-s-semibold" overflow="ellipsis">
            {name}
          </Text>
          <Text font="body-xs-regular" color="danger">
            {reason}
          </Text>
        </div>
      </div>
    )}
  </WindowedRows>
);
