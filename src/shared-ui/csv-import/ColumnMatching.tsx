import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { __ } from '#src/shared-ui/texts.ts';
import type { ColumnMapping } from './columnMapping.ts';

const grid = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(min(100%, 220px), 1fr))',
  alignItems: 'start',
  gap: '200',
  minWidth: '0',
});

interface ColumnMatchingProps {
  /** Its keys are the fields, in order. */
  mapping: ColumnMapping;
  onChange: (mapping: ColumnMapping) => void;
  /** The columns of the file. */
  columns: readonly string[];
  labelOf: (field: string) => string;
  /** An empty text if there is no problem. */
  errorOf: (mapping: ColumnMapping, field: string) => string;
  /** Columns that the import uses for something other than a field. */
  otherUsedColumns?: readonly (string | undefined)[];
}

/** For each field of an import, a choice of the file's columns; below them, the columns that no field uses. */
export const ColumnMatching = ({
  mapping,
  onChange,
  columns,
  labelOf,
  errorOf,
  otherUsedColumns = [],
}: ColumnMatchingProps) => (
  <>
    <fieldset className={grid} aria-label={__('Columns in your file')}>
      {Object.entries(mapping).map(([field, chosen]) => (
        <Select
          key={field}
          name={field}
          qaType={`column-for-${field}`}
          label={labelOf(field)}
          value={chosen}
          error={errorOf(mapping, field) || undefined}
          onChange={(event) => onChange({ ...mapping, [field]: event.target.value })}
        >
          <Select.Option value="">{__('Don’t import')}</Select.Option>
          {columns.filter(Boolean).map((column) => (
            <Select.Option key={column} value={column}>
              {column}
            </Select.Option>
          ))}
        </Select>
      ))}
    </fieldset>
    <LeftOut
      columns={columns.filter(
        (column) => column && ![...otherUsedColumns, ...Object.values(mapping)].includes(column),
      )}
    />
  </>
);

/** On a phone, the fields fill more than the screen, and nobody should start without having seen it. */
const inSight = css({
  smalltabletDown: {
    position: 'sticky',
    insetBlockEnd: '100',
    zIndex: '1',
    background: 'background.neutral',
    borderRadius: 'l',
  },
});

const LeftOut = ({ columns }: { columns: readonly string[] }) =>
  columns.length > 0 && (
    <div className={inSight}>
      <Callout
        variant="neutral"
        qaType="columns-left-out"
        description={__('Columns that won’t be imported: %{columns}', { columns: columns.join(comma()) })}
      />
    </div>
  );
