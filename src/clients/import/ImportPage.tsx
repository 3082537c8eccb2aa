/*
 * Runs the client import as a wizard whose steps depend on whether the device offers contacts. One
 * state value carries what the user picked, a file or a list of contacts, from the early steps to
 * the preview, while the running import is identified by an address parameter. A step whose screen
 * has nothing to show is marked as not ready.
 */
import { type ReactNode, useState } from 'react';
import { CLIENTS_PATHS } from '#src/clients/paths.ts';
import { __ } from '#src/clients/texts.ts';
import type { DeviceContact } from '#src/core/phone/deviceContacts.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { ContactsStep } from './ContactsStep.tsx';
import { getClientImportSteps, IMPORT_ID_KEY, leaveImport } from './importSteps.ts';
import { MethodStep } from './MethodStep.tsx';
import { PreviewStep } from './PreviewStep.tsx';
import { ProgressStep } from './ProgressStep.tsx';
import { type ChosenFile, UploadStep } from './UploadStep.tsx';
import { hasDeviceContacts } from './useDeviceContactsSync.ts';

export default function ImportPage() {
  const [source, setSource] = useState<ChosenFile | DeviceContact[]>();
  const importId = useAddressParam(IMPORT_ID_KEY);
  const steps = getClientImportSteps(hasDeviceContacts());
  // Contacts are the only source that is an array, so this check tells the two kinds apart. At
  // most one of the names is set, and before a choice both are undefined, which leaves the preview
  // step without a screen.
  const [contacts, chosen] = Array.isArray(source) ? [source, undefined] : [undefined, source];

  // A reload keeps the step's address, but not the file.
  const screens: Record<(typeof steps)[number]['id'], ReactNode> = {
    CHOOSE_METHOD: <MethodStep onContacts={setSource} />,
    UPLOAD_FILE: <UploadStep chosen={chosen} onChoose={setSource} />,
    LIST_PREVIEW: contacts ? <ContactsStep contacts={contacts} /> : chosen && <PreviewStep chosen={chosen} />,
    UPLOAD_PROGRESS: importId && <ProgressStep key={importId} importId={importId} />,
  };
  return (
    <WizardModal
      title={__('Import clients')}
      basePath={CLIENTS_PATHS.IMPORT}
      onClose={leaveImport}
      steps={steps.map(({ id, url }) => ({
        id,
        url,
        content: screens[id],
        isReady: Boolean(screens[id]),
        isResult: id === 'UPLOAD_PROGRESS',
      }))}
    />
  );
}
