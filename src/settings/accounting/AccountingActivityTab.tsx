/*
 * Lists the days that were exported and lets the user download one of them or all. The integration
 * from the accounting context decides whether the list or the disconnected page is shown.
 * useExportedDays joins the first page and those loaded later into one list, which the table
 * draws. Each download runs as a job on the server: it is enqueued, its status is read by its id,
 * and the finished file is fetched from the address in that status.
 */
import { useMemo, useState } from 'react';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { downloadFile } from '#src/core/files/downloadFile.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { accountingExportActivityQuery } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { DownloadIcon } from '#src/design-icons/DownloadIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import type { AddOnTabProps } from '#src/settings/shared/addOns.ts';
import { __ } from '#src/settings/texts.ts';
import { FileDownload } from '#src/shared-ui/file-download/FileDownload.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import {
  accountingExportActivity,
  accountingExportDownload,
  enqueueExportDownload,
} from './accounting.graphql.ts';
import { AccountingProvider, Disconnected, useAccounting } from './AccountingContext.tsx';
import { accountingErrorText } from './accountingErrors.ts';

type Page = accountingExportActivityQuery['activity'];
type ExportedDay = Page['edges'][number]['node'];

const PAGE_SIZE = 50;

/**
 * An undefined cursor becomes null, which asks for the start of the list.
 */
const readPage = async (integrationId: string, after: string | null = null): Promise<Page> =>
  (await readOrThrow(accountingExportActivity, { integrationId, first: PAGE_SIZE, after })).activity;

/** The newest first, page by page. */
function useExportedDays(integrationId: string) {
  // Only the first page is read through this hook. The later ones are read on demand by loadMore
  // and kept in the state below.
  const first = useNewestRead(integrationId, readPage);
  // Later pages count only as long as the first page is the one that they continue.
  const [later, setLater] = useState<{ first?: Page; pages: Page[] }>({ pages: [] });
  // Compared by identity, so a reloaded first page drops the later ones. Their cursors continued
  // the old page, and joining them to the new one could repeat or skip days.
  const laterPages = later.first === first.data ? later.pages : [];
  const pages = first.data ? [first.data, ...laterPages] : [];
  // The last loaded page knows where the list goes on. It is undefined until the first page is
  // there.
  const end = pages.at(-1)?.pageInfo;

  async function loadMore() {
    try {
      const next = await readPage(integrationId, end?.endCursor);
      // The page is stored with the first page of this render. If that has been replaced in the
      // meantime, the comparison above leaves the stored pages out.
      setLater({ first: first.data, pages: [...laterPages, next] });
    } catch (error) {
      reportAndToastError(error, __('More activity couldn’t be loaded. Try again.'));
    }
  }
  const days = pages.flatMap(({ edges }) => edges.map(({ node }) => node));
  // With 120 days the pages hold 50, 50 and 20. After the third, hasNextPage is false, loadMore
  // becomes undefined and the button disappears.
  return { ...first, days, loadMore: end?.hasNextPage ? loadMore : undefined };
}

interface ExportDownloadProps {
  integrationId: string;
  /** One day's; else all of them. */
  day?: ExportedDay;
  /**
   * Visible on the button for all days, but hidden on the compact one of a single day.
   */
  label: string;
}

/** Downloads what was sent, with a line for each account. */
function ExportDownload({ integrationId, day, label }: ExportDownloadProps) {
  const { service } = useAccounting();
  // The type contains the day's id, or the integration's id for the whole list, so that no two
  // downloads on the page share one.
  const config = {
    type: `accounting-export-${day?.id ?? integrationId}`,
    async start() {
      // Without a day exportId is undefined, and the job covers the whole integration.
      const input = { integrationId, exportId: day?.id };
      const answer = await orFail(mainGraphqlClient.mutation(enqueueExportDownload, { input }).toPromise());
      // This id is what status receives afterwards, so it has to be the job's and not the
      // export's.
      return answer.DataIntegrations_enqueueExportDownload.downloadJobId;
    },
    status: async (downloadJobId: string) =>
      (await readOrThrow(accountingExportDownload, { downloadJobId })).download,
    complete({ url }: { url?: string | null }) {
      // The address is optional in the answer. A finished job without one counts as a failure, so
      // that downloadFile is never called without an address.
      if (!url) throw new Error('The finished export has no address.');
      // For the whole list day is undefined. The filter removes it before joining, so no space is
      // left in front of '.csv'.
      const fileNameWithExtension = `${['Quorvel', service.name, day?.day].filter(Boolean).join(' ')}.csv`;
      return downloadFile(url, { fileNameWithExtension, withCredentials: true });
    },
    error: (error: unknown) => reportAndToastError(error, accountingErrorText(error, service.name)),
  };
  return (
    <FileDownload config={config}>
      {({ startDownload, isDownloading }) => (
        <Button
          variant={day ? 'tertiary' : 'secondary'}
          isCompact={Boolean(day)}
          isLabelHidden={Boolean(day)}
          icon={DownloadIcon}
          isPending={isDownloading}
          onAction={() => startDownload('csv')}
        >
          {label}
        </Button>
      )}
    </FileDownload>
  );
}

export const AccountingExportActivityEmpty = () => (
  <EmptyState
    about="activity"
    pictureName={__('Activity')}
    header={__('No activity')}
    description={__('No export activity has been recorded yet')}
  />
);

/**
 * Rows are known by the export's id and not by their position, so they keep their identity when a
 * page is added. Outside the component the function also stays the same between renders.
 */
const getRowId = ({ id }: ExportedDay) => id;

function ExportedDaysTable({ integrationId, days }: { integrationId: string; days: ExportedDay[] }) {
  const { day: writeDay, dayCommaTime, money } = useBusinessFormats();
  // The cells use the formatters and the integration's id, so all of these are dependencies. A
  // missing one would leave cells with an old format or connection.
  const columns = useMemo(
    (): TableColumnDef<ExportedDay>[] => [
      { id: 'day', header: __('Day'), size: 130, cell: ({ row }) => writeDay(row.original.day) },
      {
        id: 'sales',
        header: __('Sales'),
        size: 90,
        importance: 1,
        cell: ({ row }) => formatNumber(row.original.saleCount),
      },
      {
        id: 'sent',
        header: __('Sent'),
        size: 190,
        importance: 2,
        cell: ({ row }) => dayCommaTime(row.original.at),
      },
      {
        id: 'total',
        header: __('Total'),
        size: 110,
        alignment: 'end',
        cell: ({ row }) => money(row.original.total),
      },
      {
        id: 'file',
        header: __('File'),
        size: 72,
        alignment: 'end',
        // Every row has its own ExportDownload, with that day's own configuration.
        cell: ({ row: { original } }) => (
          <ExportDownload
            integrationId={integrationId}
            day={original}
            label={__('Download %{day}', { day: writeDay(original.day) })}
          />
        ),
      },
    ],
    [writeDay, dayCommaTime, money, integrationId],
  );
  const table = useTableModel({ columns, data: days, getRowId });
  return <Table aria-label={__('Activity')} table={table} />;
}

function ExportActivity({ integrationId }: { integrationId: string }) {
  const { data, error, days, reload, retry, loadMore } = useExportedDays(integrationId);
  // A failure takes over the whole tab only while nothing has loaded. Once there is data, the days
  // stay and the failure is shown above them.
  if (!data) return error ? <LoadFailure error={error} onRetry={retry} /> : <PageSpinner />;
  if (!days.length) return <AccountingExportActivityEmpty />;
  return (
    <Flex direction="vertical" gap="200">
      {Boolean(error) && <ReloadFailure onRetry={reload} />}
      <Flex justifyContent="flex-end">
        <ExportDownload integrationId={integrationId} label={__('Download all')} />
      </Flex>
      <ExportedDaysTable integrationId={integrationId} days={days} />
      {loadMore && (
        <Button variant="secondary" css={{ alignSelf: 'center' }} onAction={loadMore}>
          {__('Load more')}
        </Button>
      )}
    </Flex>
  );
}

/**
 * When the integration goes away, for instance after disconnecting, this switches to Disconnected,
 * which asks for the status again.
 */
function ConnectedActivity(page: AddOnTabProps) {
  const { integration } = useAccounting();
  return integration ? <ExportActivity integrationId={integration.id} /> : <Disconnected {...page} />;
}

/** The days that have reached the service. */
export default function AccountingActivityTab(page: AddOnTabProps) {
  return (
    <AccountingProvider>
      <ConnectedActivity {...page} />
    </AccountingProvider>
  );
}
