/*
 * Asks where the client list is kept and sends the user on to the matching step. A spreadsheet
 * leads directly to the upload; device contacts are first read, then handed to the parent and
 * shown for selection. Problems the user can act on appear as a banner in this step, and other
 * errors go to the shared error report.
 */
import { useState } from 'react';
import { reportCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import type { DeviceContact } from '#src/core/phone/deviceContacts.ts';
import { Banner } from '#src/design-system/callout/Banner.tsx';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { useChoiceSelection } from '#src/design-system/choices/useChoiceSelection.ts';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { CONTACTS_DENIED, useDeviceContactsSync } from './useDeviceContactsSync.ts';

export function MethodStep({ onContacts }: { onContacts: (contacts: DeviceContact[]) => void }) {
  const { goTo } = useWizardContext();
  const { syncContacts } = useDeviceContactsSync();
  // The spreadsheet is selected from the start, so submitting without touching the choice goes to
  // the upload.
  const method = useChoiceSelection('single', ['file']);
  const [problem, setProblem] = useState('');

  function take(contacts: DeviceContact[]) {
    // An empty address book keeps the user on this step, where a file can still be chosen instead.
    if (!contacts.length) return setProblem(__('There are no contacts to import.'));
    // The contacts are handed over before the move, because ImportPage has no screen for
    // LIST_PREVIEW until it holds a source.
    onContacts(contacts);
    return goTo('LIST_PREVIEW');
  }
  // Refused access is recognised by the error's message, so the sync must reject with exactly
  // CONTACTS_DENIED for the banner to appear. As the second argument of then, this handles a
  // failed sync but not an error thrown inside take.
  const fail = (error: Error) =>
    error.message === CONTACTS_DENIED
      ? setProblem(
          __(
            'Quorvel isn’t allowed to read your contacts. Allow it in your device’s settings, or upload a file.',
          ),
        )
      : reportCustomersError(error);

  return (
    <WizardStepFrame
      title={__('Where do you keep your client list now?')}
      onSubmit={() => (method.value === 'file' ? goTo('UPLOAD_FILE') : syncContacts().then(take, fail))}
    >
      <div className={fieldColumn}>
        <ChoiceListRadio label={__('Where do you keep your client list now?')} isLabelHidden {...method}>
          <ChoiceListRadio.Item value="file" label={__('In a spreadsheet')} />
          <ChoiceListRadio.Item value="contacts" label={__('In this device’s contacts')} />
        </ChoiceListRadio>
        {problem && <Banner variant="error" description={problem} />}
      </div>
    </WizardStepFrame>
  );
}
