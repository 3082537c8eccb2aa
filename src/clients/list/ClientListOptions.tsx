/*
 * Builds the options menu of the client list, with import, merge and export. Permissions decide
 * which merge and export choices it offers, while ClientListExport supplies the function that
 * starts a download and the flag that one is running.
 */
import { use } from 'react';
import { hasPermissions } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext, usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { MERGE_ACCESS } from '#src/clients/merge/mergeAccess.ts';
import { CLIENTS_PATHS } from '#src/clients/paths.ts';
import { __ } from '#src/clients/texts.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { UploadIcon } from '#src/design-icons/UploadIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { ExportOptionsDropdown } from '#src/shared-ui/list-toolbar/ExportOptionsDropdown.tsx';
import { ClientListExport } from './ClientListExport.tsx';

export function ClientListOptions() {
  // Governs the export formats alone: without it their list is empty, and the actions stay as they
  // are.
  const { downloadCustomers } = usePermissions();
  // Decides whether the merge entry is added after the import.
  const mayMerge = hasPermissions(use(PermissionsContext), MERGE_ACCESS);
  const importing = {
    key: 'import',
    label: __('Import clients'),
    icon: UploadIcon,
    onAction: () => navigateTo(CLIENTS_PATHS.IMPORT),
  };
  const merging = {
    key: 'merge',
    label: __('Merge clients'),
    icon: UsersIcon,
    onAction: () => navigateTo(CLIENTS_PATHS.MERGE_ALL),
  };
  // ClientListExport has to be on the outside, since the dropdown gets enqueue and isPending from
  // its child function.
  return (
    <ClientListExport>
      {({ startDownload, isDownloading }) => (
        <ExportOptionsDropdown
          actions={mayMerge ? [importing, merging] : [importing]}
          exportFormats={downloadCustomers ? ['csv'] : []}
          enqueue={startDownload}
          isPending={isDownloading}
        />
      )}
    </ClientListExport>
  );
}
