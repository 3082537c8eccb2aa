/*
 * Binds call transfer settings to a form, with one record for each location. TransferForms gathers
 * what validation needs, the country and the receptionists' own numbers, and shares it through a
 * context. Transfers then shows bare fields for a single place or a list of cards for several, and
 * useTransfer connects each to its record, its error and the rules from callTransfers.
 */
import { createContext, use, useState } from 'react';
import { useSelector } from 'react-redux';
import { __ } from '#src/communication/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { valueAt } from '#src/shared-ui/forms/formState.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { useReceptionists } from './agents.ts';
import { CallTransferFields, CallTransferLocationCard } from './CallTransferLocationCard.tsx';
import {
  type CallTransferValues,
  clientNumberOptions,
  isExistingActive,
  isTransferActive,
  leadsBack,
  refusalOfTransfer,
  refusedNumber,
  scheduleOptions,
  type TransferNumbers,
} from './callTransfers.ts';

const Fields = FormBinding.of<Record<string, CallTransferValues>>();

/** One location's transfers, and their name in the form. */
interface TransferPlace<Field extends string = string> {
  id: string;
  field: Field;
  name: string;
  address?: string;
}

/**
 * The default has no numbers to compare with, so useTransfer belongs below TransferForms.
 */
const NumbersContext = createContext<TransferNumbers>({ countryCode: undefined, ownNumbers: [] });

/**
 * One form field holds the whole record, so there is one error for it. It is filed under the
 * number that refusedNumber names, and so appears at the input it concerns.
 */
function useTransfer(field: string) {
  const numbers = use(NumbersContext);
  const { value, error, setValue } = Fields.useFormField(field, {
    validate: (values: CallTransferValues) => refusalOfTransfer(values, numbers),
  });
  // The form must already hold a record for this field; there is no fallback for a missing one.
  const values = value!;
  return {
    error,
    fields: {
      values,
      clientNumberOptions: clientNumberOptions(),
      scheduleOptions: scheduleOptions(),
      isExistingActive: isExistingActive(values),
      isTransferActive: isTransferActive(values),
      hasSameNumberError: leadsBack(values, numbers),
      errors: { [refusedNumber(values)]: error },
      onChange: setValue,
    },
  };
}

const OneTransfer = ({ field }: Pick<TransferPlace, 'field'>) => (
  <CallTransferFields {...useTransfer(field).fields} qaType="call-transfer" />
);

interface LocationTransferProps {
  place: TransferPlace;
  isExpanded: boolean;
  isLast: boolean;
  onToggle: () => void;
  onApplyToAll: () => void;
}

function LocationTransfer({
  place: { id, field, name, address },
  isExpanded,
  ...card
}: LocationTransferProps) {
  // The error is needed here as well as in the fields, because it also decides whether the card is
  // open.
  const { fields, error } = useTransfer(field);
  return (
    <CallTransferLocationCard
      {...fields}
      {...card}
      locationId={id}
      locationName={name}
      locationAddress={address}
      // A location with an error is always expanded.
      isExpanded={isExpanded || Boolean(error)}
      qaType={`call-transfer-${id}`}
    />
  );
}

/** Which number clients call, and where callers are sent who want to speak to somebody. */
export function TransferForms<Values>(props: { places: readonly TransferPlace<FieldName<Values>>[] }) {
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  const { data: agents = [], error, retry } = useReceptionists();
  // The empty array makes flatMap drop a receptionist without a number instead of leaving a gap.
  // While the list loads or after it has failed there may be no numbers, which is why the failure
  // is shown with a way to retry.
  const ownNumbers = agents.flatMap(({ phoneNumber }) => phoneNumber?.phoneNumberE164 ?? []);
  return (
    <NumbersContext value={{ countryCode, ownNumbers }}>
      {Boolean(error) && (
        <ReloadFailure
          onRetry={retry}
          description={__('We couldn’t check whether a transfer leads back to your own receptionist.')}
        />
      )}
      <Transfers {...props} />
    </NumbersContext>
  );
}

function Transfers({ places }: { places: readonly TransferPlace[] }) {
  const { values, setFieldValue } = Fields.useFormContext();
  // One card is open by choice at a time, at first the first one. Cards with an error open besides
  // it.
  const [openId, setOpenId] = useState(places[0]?.id);
  const [first, ...others] = places;
  // No places give nothing, and a single place needs no header to open. This return comes after
  // the hooks, whose order must not depend on the number of places.
  if (!others.length) return first && <OneTransfer field={first.field} />;

  const valuesOf = ({ field }: TransferPlace) => valueAt(values, field) as CallTransferValues;
  // Copies one location's record to all places, the source included. A place whose existing number
  // is "A" keeps "A" and takes the rest; one with an empty number takes the source's number too.
  // The values are read from this render, so writing one place doesn't affect what is read for the
  // next.
  function applyToAll(source: TransferPlace) {
    const shared = valuesOf(source);
    for (const place of places) {
      // Each location keeps the number that its clients know.
      const existingPhoneNumber = valuesOf(place).existingPhoneNumber || shared.existingPhoneNumber;
      void setFieldValue(place.field, { ...shared, existingPhoneNumber });
    }
  }
  return (
    <div>
      {places.map((place) => (
        <LocationTransfer
          key={place.id}
          place={place}
          isExpanded={openId === place.id}
          isLast={place === places.at(-1)}
          onToggle={() => setOpenId(openId === place.id ? undefined : place.id)}
          onApplyToAll={() => applyToAll(place)}
        />
      ))}
    </div>
  );
}
