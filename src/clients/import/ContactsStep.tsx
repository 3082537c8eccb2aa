/*
 * Lets the user tick contacts from the device and turns the ticked ones into a CSV file that goes
 * through the same import start as an uploaded file. Ticks are positions in the contacts array,
 * kept as strings; they lead back to the contacts when the file is built. Because the columns are
 * written here, the import choices are fixed and the user has no mapping to do.
 */
import { useMemo, useState } from 'react';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { PersonLine } from '#src/clients/shared/ClientLine.tsx';
import { clientName, joinFullName } from '#src/clients/shared/clientWords.ts';
import { __ } from '#src/clients/texts.ts';
import type { ImportField } from '#src/clients/wire.ts';
import { writeCsv } from '#src/core/files/csv.ts';
import type { DeviceContact } from '#src/core/phone/deviceContacts.ts';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Banner } from '#src/design-system/callout/Banner.tsx';
import { GroupedCheckboxList } from '#src/shared-ui/select-services/GroupedCheckboxList.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { useStartImport } from './useStartImport.ts';

/**
 * The order is shared with toRow: both the header line and the values depend on it, so a new
 * column must be added at the same position in each.
 */
const COLUMNS: readonly ImportField[] = ['first_name', 'last_name', 'email', 'mobile_number', 'birthday'];
/**
 * Each column is mapped to the field of the same name, as the header already uses the field names.
 * Names arrive split in two columns, and nobody is recorded as having agreed to marketing.
 */
const CHOICES = {
  mapping: Object.fromEntries(COLUMNS.map((field) => [field, field])),
  hasWholeNames: false,
  agreedToMarketing: false,
};

function toRow({ givenName, familyName, displayName, email, phoneNumber, birthday }: DeviceContact) {
  // Without a given name the display name, or failing that the family name, goes into first_name
  // and last_name stays blank. A contact with only the display name 'Corner Bakery' becomes
  // 'Corner Bakery' and ''.
  const names = givenName ? [givenName, familyName] : [displayName || familyName, ''];
  return [...names, email ?? '', phoneNumber ?? '', birthday ?? ''];
}

/** An address book contains more than clients, so only the selected contacts are uploaded, as a normal import file. */
export function ContactsStep({ contacts }: { contacts: readonly DeviceContact[] }) {
  const { goToFirst } = useWizardContext();
  const start = useStartImport();
  const [ticked, setTicked] = useState<string[]>([]);
  // Set by a submit with nothing ticked. The error also depends on the ticks, so it goes away once
  // a contact is selected.
  const [isTried, setTried] = useState(false);
  const options = useMemo(
    () =>
      contacts.map((contact, index) => ({
        contact,
        value: String(index),
        name: clientName({
          name: contact.displayName ?? joinFullName(contact.givenName, contact.familyName),
        }),
      })),
    [contacts],
  );
  const file = useMemo(() => {
    // Rows follow the order of the ticks, and each tick must be a valid index into contacts, which
    // holds because the options' values are made from those indexes.
    const rows = ticked.map((index) => toRow(contacts[Number(index)]!));
    return new File([writeCsv([COLUMNS, ...rows])], 'contacts.csv', { type: 'text/csv' });
  }, [contacts, ticked]);

  return (
    <WizardStepFrame
      title={__('Which contacts are clients?')}
      subtitle={__('Only the contacts you select are imported.')}
      goToNextButtonLabel={__('Start import')}
      onBack={goToFirst}
      onSubmit={() => (ticked.length ? start(file, CHOICES) : setTried(true))}
    >
      <div className={fieldColumn}>
        {isTried && !ticked.length && (
          <Banner variant="error" description={__('Select at least one contact.')} />
        )}
        <GroupedCheckboxList
          groups={[{ label: __('All contacts'), values: options }]}
          value={ticked}
          onChange={setTicked}
          renderOption={({ name, contact }) => (
            <PersonLine
              avatar={<Avatar size="m" firstName={contact.givenName} lastName={contact.familyName} />}
              name={name}
              detail={<bdi dir="ltr">{contact.phoneNumber ?? contact.email}</bdi>}
            />
          )}
        />
      </div>
    </WizardStepFrame>
  );
}
