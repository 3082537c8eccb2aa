/*
 * Matches the columns of a chosen CSV file to client fields, previews the outcome and starts the
 * import. The mapping held in PreviewStep is the centre: it begins as a guess from the column
 * names, the user changes it in ColumnMatching, and from it follow the name splitting, the columns
 * offered for marketing, the additional phone, both warnings and the preview table. All of these
 * are worked out from the parsed table, while submitting hands over the file itself with the
 * mapping and the answers. As long as a field fails validation, submitting moves the focus instead
 * of starting.
 */
import { useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { fieldColumn, tightColumn } from '#src/clients/shared/clientLayout.ts';
import { __, n__ } from '#src/clients/texts.ts';
import { IMPORT_FIELDS } from '#src/clients/wire.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { cellOf, type CsvRow, type CsvTable } from '#src/core/files/csv.ts';
import { splitFullName } from '#src/core/values/splitFullName.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { areaCodeOf } from '#src/localisation/phones/areaCodeOf.ts';
import type { ColumnMapping } from '#src/shared-ui/csv-import/columnMapping.ts';
import { ColumnMatching } from '#src/shared-ui/csv-import/ColumnMatching.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import {
  guessMapping,
  importFieldLabel,
  seemsWholeName,
  validateImportColumnMapping,
} from './importFields.ts';
import { isUnreadable, numbersOfSalon } from './importedCells.ts';
import { type AgreedClients, speaksOfMarketing, yesIn } from './marketingColumns.ts';
import { MarketingQuestion } from './MarketingQuestion.tsx';
import { otherNumberColumn } from './otherNumbers.ts';
import type { ChosenFile } from './UploadStep.tsx';
import { useStartImport } from './useStartImport.ts';

/**
 * Limits just the preview; the warnings in PreviewStep count through the whole table.
 */
const SHOWN_ROWS = 20;
const WIDE = ['email', 'client_notes'];

const getRowId = ({ number }: CsvRow) => String(number);

/**
 * Shared by the preview and the count of invalid details, so that both judge a cell by the same
 * area code.
 */
function useAreaCode() {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const ownNumber = useSelector(employeeSelectors.getCurrentEmployee)?.mobileNumber;
  const countryCode = useSelector(providerSelectors.getProviderCountryCode) ?? '';
  return areaCodeOf(numbersOfSalon(locations, ownNumber), countryCode);
}

interface FirstRowsProps {
  table: CsvTable;
  mapping: ColumnMapping;
  hasWholeNames: boolean;
}

function FirstRows({ table, mapping, hasWholeNames }: FirstRowsProps) {
  const countryCode = useSelector(providerSelectors.getProviderCountryCode) ?? '';
  const areaCode = useAreaCode();
  const data = useMemo(() => table.rows.slice(0, SHOWN_ROWS), [table]);
  const columns = useMemo(() => {
    function textOf(row: CsvRow, field: string) {
      // With whole names, the first name's cell supplies both columns.
      const [first, last] = hasWholeNames ? splitFullName(cellOf(table, row, mapping.first_name)) : [];
      const names: Readonly<Record<string, string | undefined>> = { first_name: first, last_name: last };
      // Fields other than the two names, and names that aren't split, give undefined here and fall
      // back to their mapped cell. An empty string from the split is kept, since ?? replaces just
      // null and undefined.
      return names[field] ?? cellOf(table, row, mapping[field]);
    }
    // Fields without a column are left out, with two exceptions: the first name stays in view even
    // while unmapped, and the last name appears while whole names are split, when its own mapping
    // is empty.
    return Object.entries(mapping)
      .filter(
        ([field, column]) => column || field === 'first_name' || (hasWholeNames && field === 'last_name'),
      )
      .map(([field]): TableColumnDef<CsvRow> => ({
        id: field,
        header: importFieldLabel(field),
        size: WIDE.includes(field) ? 220 : 140,
        cell({ row }) {
          const text = textOf(row.original, field);
          return (
            <Text font="body-s-regular" overflow="ellipsis">
              <bdi>{isUnreadable(field, text, countryCode, areaCode) ? <del>{text}</del> : text || '–'}</bdi>
            </Text>
          );
        },
      }));
  }, [table, mapping, hasWholeNames, countryCode, areaCode]);
  const model = useTableModel({ columns, data, getRowId });
  return (
    <section className={tightColumn}>
      <Text as="h2" font="header-xs-semibold">
        {__('Preview')}
      </Text>
      <Table aria-label={__('Preview')} table={model} />
      <Text font="body-xs-regular" color="neutralFaded">
        {__('Rows shown: %{shown} of %{total}', {
          shown: formatNumber(data.length),
          total: formatNumber(table.rows.length),
        })}
      </Text>
    </section>
  );
}

/** Until somebody answers, a column that speaks of marketing does. */
function useMarketingAnswer(table: CsvTable, mapping: ColumnMapping) {
  // Undefined means that nobody has answered yet. False is an answer, and has to stay distinct, or
  // the suggested column would replace a refusal.
  const [answer, setAnswer] = useState<AgreedClients>();
  const yesColumns = useMemo(
    () =>
      table.columns.map((column) => [column, yesIn(table, column) ?? ''] as const).filter(([, yes]) => yes),
    [table],
  );
  // A column that is mapped to a field can't also say who agreed, so it drops out of the choice as
  // soon as it is mapped.
  const columns = yesColumns.filter(([column]) => !Object.values(mapping).includes(column));
  const agreed = answer ?? columns.find(([column]) => speaksOfMarketing(column))?.[0] ?? false;
  // The chosen column may be mapped to a field afterwards. If “Newsletter” was chosen and then
  // becomes the column for tags, it is missing from the offered columns and the value turns false.
  // The answer stays in the state, so it counts again once the column is free.
  const isOffered = typeof agreed === 'boolean' || columns.some(([column]) => column === agreed);
  return { columns, value: isOffered && agreed, onChange: setAnswer };
}

export function PreviewStep({ chosen: { file, table } }: { chosen: ChosenFile }) {
  const { manageOwnNotes, manageAllNotes } = usePermissions();
  const fields = IMPORT_FIELDS.filter(
    (field) => field !== 'client_notes' || manageOwnNotes || manageAllNotes,
  );
  const countryCode = useSelector(providerSelectors.getProviderCountryCode) ?? '';
  // The guess is made on the first render and then belongs to the user; later changes of the
  // fields or the table don't repeat it.
  const [mapping, setMapping] = useState(() => guessMapping(fields, table.columns, countryCode));
  const [isToSplit, setToSplit] = useState<boolean>();
  const mayHaveWholeNames = Boolean(mapping.first_name) && !mapping.last_name;
  // Until the checkbox is used, the column's name decides, and the decision follows the mapping.
  // Afterwards the user's choice holds, but mapping a last name still switches the splitting off.
  const hasWholeNames = mayHaveWholeNames && (isToSplit ?? seemsWholeName(mapping));
  const marketing = useMarketingAnswer(table, mapping);
  const otherNumbers = otherNumberColumn(table.columns, mapping);
  const start = useStartImport();
  // Stays 0 while no first name column is chosen, because validation already reports that and a
  // warning about skipped rows would add nothing.
  const nameless = useMemo(
    () =>
      mapping.first_name ? table.rows.filter((row) => !cellOf(table, row, mapping.first_name)).length : 0,
    [table, mapping.first_name],
  );

  const areaCode = useAreaCode();
  // Counts cells, not rows: a row with an unreadable value in two mapped columns adds 2.
  const unreadable = useMemo(
    () =>
      Object.entries(mapping).reduce(
        (count, [field, column]) =>
          count +
          table.rows.filter((row) => isUnreadable(field, cellOf(table, row, column), countryCode, areaCode))
            .length,
        0,
      ),
    [table, mapping, countryCode, areaCode],
  );

  function submit() {
    // Validation gives an empty string for a valid field, so find stops at the first field with a
    // message. That field's control is then focused, which works as long as its name attribute
    // equals the field's name.
    const wrong = fields.find((field) => validateImportColumnMapping(mapping, field));
    return wrong
      ? document.getElementsByName(wrong)[0]?.focus()
      : start(file, { mapping, hasWholeNames, agreedToMarketing: marketing.value });
  }

  return (
    <WizardStepFrame
      width="wide"
      title={__('Match your columns')}
      subtitle={__(
        'For each detail, choose the matching column in your file. Only the first name is required.',
      )}
      goToNextButtonLabel={__('Start import')}
      onSubmit={submit}
    >
      <div className={fieldColumn}>
        <ColumnMatching
          mapping={mapping}
          onChange={setMapping}
          columns={table.columns}
          labelOf={importFieldLabel}
          errorOf={validateImportColumnMapping}
          otherUsedColumns={[String(marketing.value), otherNumbers]}
        />
        {otherNumbers && (
          <Text color="neutralFaded">
            {__('“%{column}” is imported as the additional phone.', { column: otherNumbers })}
          </Text>
        )}
        {mayHaveWholeNames && (
          <Checkbox
            label={__('Split “%{column}” into first and last names', {
              column: mapping.first_name!,
            })}
            isChecked={hasWholeNames}
            onChange={({ target }) => setToSplit(target.checked)}
          />
        )}
        <MarketingQuestion {...marketing} />
        {nameless > 0 && (
          <Callout
            variant="warning"
            description={n__(
              '%{count} row has no first name and will be skipped.',
              '%{count} rows have no first name and will be skipped.',
              nameless,
            )}
          />
        )}
        {unreadable > 0 && (
          <Callout
            variant="warning"
            description={n__(
              '%{count} detail isn’t valid. The client will be added without it.',
              '%{count} details aren’t valid. Their clients will be added without them.',
              unreadable,
            )}
          />
        )}
        <FirstRows table={table} mapping={mapping} hasWholeNames={hasWholeNames} />
      </div>
    </WizardStepFrame>
  );
}
