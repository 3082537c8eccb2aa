import { type ReactNode, use, useEffect, useState } from 'react';
import { CLIENTS_PATHS } from '#src/clients/paths.ts';
import type { DeviceContact } from '#src/core/phone/deviceContacts.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { MobileNavigationVisibilityContext } from '#src/shared-ui/navigation/MobileNavigationVisibility.tsx';
import { Wizard } from '#src/shared-ui/wizard/Wizard.tsx';
import { ContactsStep } from './ContactsStep.tsx';
import { getClientImportSteps, IMPORT_ID_KEY } from './importSteps.ts';
import { MethodStep } from './MethodStep.tsx';
import { PreviewStep } from './PreviewStep.tsx';
import { ProgressStep } from './ProgressStep.tsx';
import { type ChosenFile, UploadStep } from './UploadStep.tsx';
import { hasDeviceContacts } from './useDeviceContactsSync.ts';

/** A reload keeps the step's address, but not the file. */
function ToBeginning() {
  useEffect(() => redirectTo(CLIENTS_PATHS.IMPORT), []);
  return null;
}

export default function ImportPage() {
  const [source, setSource] = useState<ChosenFile | DeviceContact[]>();
  const importId = useAddressParam(IMPORT_ID_KEY);
  const steps = getClientImportSteps(hasDeviceContacts());
  const [contacts, chosen] = Array.isArray(source) ? [source, undefined] : [undefined, source];
  const showBottomBar = use(MobileNavigationVisibilityContext)?.setIsVisible;
  useEffect(() => {
    showBottomBar?.(false);
    return () => showBottomBar?.(true);
  }, [showBottomBar]);

  const screens: Record<(typeof steps)[number]['id'], ReactNode> = {
    CHOOSE_METHOD: <MethodStep onContacts={setSource} />,
    UPLOAD_FILE: <UploadStep chosen={chosen} onChoose={setSource} />,
    LIST_PREVIEW: contacts ? <ContactsStep contacts={contacts} /> : chosen && <PreviewStep chosen={chosen} />,
    UPLOAD_PROGRESS: importId && <ProgressStep key={importId} importId={importId} />,
  };
  return (
    <Wizard basePath={CLIENTS_PATHS.IMPORT} order={steps.map(({ id }) => id)}>
      {steps.map(({ id, url }) => (
        <Wizard.Step key={id} id={id} url={url}>
          {screens[id] || <ToBeginning />}
        </Wizard.Step>
      ))}
    </Wizard>
  );
}
