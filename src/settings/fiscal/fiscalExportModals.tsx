/*
 * Builds the modals that export a location's fiscal records. Four of them come from one factory:
 * they ask for a date range and download a CSV file. The fifth lists ready-made tax archives,
 * where the user selects one, requests it and then opens it from a link. All of them take the
 * location from the route, so they can be opened by address without props from the page.
 */
import { useState } from 'react';
import { Temporal } from '#src/core/dates/temporal.ts';
import { useToday } from '#src/core/entities/today.ts';
import { downloadFile } from '#src/core/files/downloadFile.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { __ } from '#src/settings/texts.ts';
import type { FiscalExportType } from '#src/settings/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { useNf525TaxArchiveDownload, useNf525TaxArchives } from './fiscalRecords.ts';
import { TaxArchiveCard } from './TaxArchiveCard.tsx';

export const FISCAL_EXPORT_TITLES: Record<FiscalExportType, () => string> = {
  'jet-logs': () => __('Export technical event journal'),
  'fiscal-entries': () => __('Export fiscal entries'),
  'periodic-closures': () => __('Export periodic closures'),
  'print-entries': () => __('Export print entries'),
};

/**
 * Used in the names of downloaded files, whereas FISCAL_EXPORT_TITLES holds the headings and menu
 * labels.
 */
const FILE_NAMES: Record<FiscalExportType, () => string> = {
  'jet-logs': () => __('Technical event journal'),
  'fiscal-entries': () => __('Fiscal entries'),
  'periodic-closures': () => __('Periodic closures'),
  'print-entries': () => __('Print entries'),
};

interface Range {
  dateFrom: string;
  dateTo: string;
}

const Fields = FormBinding.of<Range>();

/**
 * The first difference in days that is refused. A difference of 365 still passes, which leaves
 * room for a full leap year.
 */
const MOST_DAYS = 366;

/**
 * Checks the two dates against each other and puts the message at the end date. From 2025-01-01 to
 * 2026-01-01 is 365 days and passes; one day later makes 366 and is refused. The same day twice
 * gives 0 and is allowed.
 */
function validateRange({ dateFrom, dateTo }: Range) {
  // An empty date is left to the required validators of the fields, so it doesn't get two
  // messages.
  if (!dateFrom || !dateTo) return undefined;
  // until counts in days by default, so the result is the whole distance and not a remainder after
  // months.
  const days = Temporal.PlainDate.from(dateFrom).until(dateTo).days;
  if (days < 0) return { dateTo: __('The end date can’t be before the start date') };
  return days >= MOST_DAYS ? { dateTo: __('Choose a period of up to one year') } : undefined;
}

/**
 * Call this at module level, not while rendering. Each call creates a new component type, and
 * React would remount the modal and lose the dates typed in it.
 */
function createExportModal(type: FiscalExportType) {
  function ExportDateRange({ closeModal, match }: RoutedModalProps) {
    // The route declares this parameter below, in createModalRoute, which is why it is taken as
    // present.
    const locationId = match.params.locationId!;
    const today = useToday();
    // Computed once when the modal opens, so a later render doesn't replace the starting values.
    // Opened on 19 March 2026, the form starts with 2026-03-01 to 2026-03-19.
    const [initialValues] = useState<Range>(() => ({
      dateFrom: today.with({ day: 1 }).toString(),
      dateTo: today.toString(),
    }));
    const exportRange = saveAndClose<Range>({
      // The range's field names double as query parameters, so renaming dateFrom or dateTo changes
      // the request. The file name carries both dates, as in "Fiscal entries 2026-03-01
      // 2026-03-19.csv".
      save: (range) =>
        downloadFile(
          `${serviceAt('LEGACY_API_URL')}/nf525-exports/${type}?${new URLSearchParams({ locationId, ...range })}`,
          {
            fileNameWithExtension: `${FILE_NAMES[type]()} ${range.dateFrom} ${range.dateTo}.csv`,
            withCredentials: true,
          },
        ),
      done: __('Export downloaded'),
      close: closeModal,
    });
    return (
      <FormBinding initialValues={initialValues} validate={validateRange} onSubmit={exportRange}>
        <SettingsModalForm
          title={FISCAL_EXPORT_TITLES[type]()}
          width="medium"
          submitLabel={__('Export')}
          onClose={closeModal}
        >
          <Fields.DateField name="dateFrom" label={__('From')} validate={formValidators.required()} />
          <Fields.DateField name="dateTo" label={__('To')} validate={formValidators.required()} />
        </SettingsModalForm>
      </FormBinding>
    );
  }
  // Without this, all four modals would have the same name in React's developer tools.
  ExportDateRange.displayName = `ExportDateRangeModal(${type})`;
  // The type is part of the route id, as in "export-jet-logs", which keeps the four routes apart.
  return createModalRoute(ExportDateRange, `export-${type}`, 'locationId');
}

/**
 * satisfies makes the compiler demand an entry for every export type, while each entry keeps its
 * exact type for Route and navigateTo.
 */
export const FISCAL_EXPORT_MODALS = {
  'jet-logs': createExportModal('jet-logs'),
  'fiscal-entries': createExportModal('fiscal-entries'),
  'periodic-closures': createExportModal('periodic-closures'),
  'print-entries': createExportModal('print-entries'),
} satisfies Record<FiscalExportType, unknown>;

function ExportTaxArchive({ closeModal, match }: RoutedModalProps) {
  // taxArchives is read even while loading or after an error, so the hook must give an array in
  // those cases too. The empty state waits until neither applies, so it isn't shown too early.
  const { taxArchives, isLoading, error, retry } = useNf525TaxArchives(match.params.locationId);
  // Downloading has two stages: download asks for the selected archive, and readyUrl then brings
  // up the callout with the link to open it.
  const { download, isDownloading, readyUrl } = useNf525TaxArchiveDownload();
  // Undefined until a card is chosen, which keeps the Download button disabled. Choosing another
  // card replaces the selection, so one archive is requested at a time.
  const [selectedId, setSelectedId] = useState<string>();
  return (
    <Modal isOpen title={__('Tax archives')} onClose={() => closeModal()}>
      <Modal.Header description={__('Choose the period you need.')} />
      <Modal.Body>
        <Modal.Body.Section>
          <Flex direction="vertical" gap="150">
            {isLoading && <Skeleton height={160} />}
            {error && <LoadFailure error={error} onRetry={retry} />}
            {!isLoading && !error && !taxArchives.length && (
              <EmptyState
                about="documents"
                isWhole
                header={__('No tax archives yet')}
                description={__('You’ll get one for each completed month.')}
              />
            )}
            {taxArchives.map(({ id, ...archive }) => (
              <TaxArchiveCard
                key={id}
                {...archive}
                isSelected={id === selectedId}
                onSelect={() => setSelectedId(id)}
              />
            ))}
            {readyUrl && (
              <output>
                <Callout
                  variant="accent"
                  title={__('Your tax archive is ready')}
                  suffix={<Link text={__('Open')} linkTo={readyUrl} isExternal />}
                />
              </output>
            )}
          </Flex>
        </Modal.Body.Section>
      </Modal.Body>
      {taxArchives.length > 0 && (
        <Modal.Footer align="end">
          <Button
            isDisabled={!selectedId}
            isPending={isDownloading}
            onAction={() => selectedId && void download(selectedId)}
          >
            {__('Download')}
          </Button>
        </Modal.Footer>
      )}
    </Modal>
  );
}
export const TaxArchiveExportModal = createModalRoute(ExportTaxArchive, 'export-tax-archive', 'locationId');
