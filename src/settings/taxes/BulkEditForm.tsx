/*
 * Reads the rows anew, then shows them as a table in which each row is a location and each column
 * a setting. The rows from the latest read are kept beside the form as the baseline for saving. On
 * submit each row is compared with that baseline and saved on its own, so one failure doesn't stop
 * the others. The modal closes only when no row has failed.
 */
import { Fragment, type ReactNode, useRef } from 'react';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { changedFields } from '#src/core/values/changedFields.ts';
import type { TableName } from '#src/core/wire.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';

// On a phone each row is a block of its own, and its fields carry their labels.
const row = css({
  display: 'grid',
  gap: '150',
  minWidth: '0',
  paddingBlock: '200',
  borderBlockStart: '1px solid var(--color-border-neutral-faded)',
  tablet: { gridTemplateColumns: 'var(--columns)', gap: '200', paddingBlock: '150', alignItems: 'start' },
});
const head = css({
  display: 'none',
  textStyle: 'body.xs.medium',
  color: 'foreground.neutralFaded',
  tablet: { display: 'grid', gridTemplateColumns: 'var(--columns)', gap: '200', paddingBlockEnd: '100' },
});

/**
 * The columns also set the order of the fields within a row, and `type` serves as the React key,
 * so two columns can't share one.
 */
export interface BulkColumn<Row> {
  /** The path of its field in a row; "name" only shows the row's name. */
  type: FieldName<Row>;
  title: () => string;
  /**
   * Only the leading number counts, as a share of the width: "30%" and "30" give the same column.
   */
  width: string;
}

interface BulkRow {
  id: string;
  name: string;
}

/** What `BulkEditForm` edits. */
export interface BulkValues<Row> {
  rows: readonly Row[];
}

interface BulkEditProps<Row> {
  title: string;
  description?: string;
  columns: readonly BulkColumn<Row>[];
  /** Reads anew what is edited, so that nobody starts from old values. */
  readRows: () => Promise<readonly Row[]>;
  /** Where they are stored. */
  tables: readonly TableName[];
  /**
   * Called for every column except "name". The name holds the row's index, as in `rows.2.` and
   * then the column's type, and so points at that row's value in the form.
   */
  renderField: (
    field: { name: `rows.${number}.${FieldName<Row>}`; label: string },
    column: BulkColumn<Row>,
  ) => ReactNode;
  /** Gets only what was changed. */
  saveRow: (id: string, changes: Partial<Row>) => Promise<unknown>;
  done: string;
  onClose: () => void;
}

/** A modal that edits the same settings of every location in one table. */
export function BulkEditForm<Row extends BulkRow>(props: BulkEditProps<Row>) {
  const { title, readRows, onClose } = props;
  const { data: rows, error, retry } = useNewestRead({}, readRows);
  // The table mounts only once there are rows, because its form and its baseline both take their
  // first values from them. Rows are checked before the error, so an error that comes with rows
  // doesn't replace the table.
  if (rows) return <TableForm {...props} rows={rows} />;
  return (
    <Modal isOpen title={title} size="wide" disableAnimations onClose={() => onClose()}>
      <Modal.Header />
      <Modal.Body>{error ? <LoadFailure isWhole onRetry={retry} /> : <PageSpinner />}</Modal.Body>
    </Modal>
  );
}

function TableForm<Row extends BulkRow>({
  title,
  description,
  columns,
  rows,
  readRows,
  tables,
  renderField,
  saveRow,
  done,
  onClose,
}: BulkEditProps<Row> & { rows: readonly Row[] }) {
  // What the edits are compared with. It is a ref because nothing on screen depends on it. Only
  // `read` replaces it; a save leaves it as it is.
  const storedRows = useRef(rows);

  async function read(): Promise<BulkValues<Row>> {
    // The baseline and the rows handed to the form have to come from the same read, or untouched
    // fields could look like edits.
    storedRows.current = await readRows();
    return { rows: storedRows.current };
  }

  async function saveChanges(edited: Row) {
    // Matched by id rather than by position, as a new read may bring the rows in another order. A
    // row that is not in the baseline is compared with an empty object.
    const stored = storedRows.current.find(({ id }) => id === edited.id);
    const changes = changedFields<Partial<Row>>(stored ?? {}, edited);
    // An untouched row sends nothing and counts as a success.
    if (Object.keys(changes).length > 0) await saveRow(edited.id, changes);
  }

  async function save(values: BulkValues<Row>, { setErrors }: FormHelpers<BulkValues<Row>>) {
    // Waits for every row, whatever happens to the others. The outcomes keep the order of the
    // rows, which the next step relies on: with outcomes fulfilled, rejected, fulfilled, only the
    // second row's name is reported.
    const outcomes = await Promise.allSettled(values.rows.map(saveChanges));
    const failed = values.rows.filter((_, index) => outcomes[index]?.status === 'rejected');
    if (failed.length > 0) {
      const names = failed.map(({ name }) => name).join(comma());
      setErrors({
        _error: __('We couldn’t save the changes to %{names}. Everything else was saved. Please try again.', {
          names,
        }),
      });
      // Leaves the modal open with the edits in it, and skips the success toast.
      return;
    }
    toastService.addSuccessToast(done);
    onClose();
  }

  // Widths of "40%" and "60%" become `minmax(0, 40fr) minmax(0, 60fr)`. The heading and each row
  // are separate grids, so they line up only because they share these shares and the minimum of 0
  // keeps long content from widening a column.
  const widths = columns.map(({ width }) => `minmax(0, ${Number.parseFloat(width)}fr)`).join(' ');
  return (
    <FormBinding<BulkValues<Row>> initialValues={{ rows }} stored={{ read, tables }} onSubmit={save}>
      {({ values }) => (
        <SettingsModalForm title={title} description={description} isEdit onClose={onClose}>
          <div style={{ '--columns': widths } as object}>
            <div className={head} aria-hidden>
              {columns.map((column) => (
                <span key={column.type}>{column.title()}</span>
              ))}
            </div>
            {values.rows.map(({ id, name }, index) => (
              <fieldset key={id} className={row} aria-label={name}>
                {columns.map((column) => (
                  <Fragment key={column.type}>
                    {column.type === 'name' ? (
                      <Text font="body-s-semibold" overflow="break" css={{ tablet: { paddingBlock: '150' } }}>
                        {name}
                      </Text>
                    ) : (
                      renderField({ name: `rows.${index}.${column.type}`, label: column.title() }, column)
                    )}
                  </Fragment>
                ))}
              </fieldset>
            ))}
          </div>
        </SettingsModalForm>
      )}
    </FormBinding>
  );
}
