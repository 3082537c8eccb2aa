/*
 * Asks which version to keep for each part of an appointment that two people changed. The drawer
 * supplies the list of clashing parts and both versions, and each part is put into words twice,
 * once from the local details and once from the stored ones. The choices gather in local state and
 * go to the caller on confirmation, so nothing here alters the draft or saves it. A part is either
 * one of the fixed names or refers to a service item.
 */
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { formatDay, useClock } from '#src/appointments/booking-flow/useClock.ts';
import type { AppointmentDetails, BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { spanOfItems } from '#src/appointments/booking-items/itemChanges.ts';
import { getBookingItemResourceLabels } from '#src/appointments/booking-items/itemResources.ts';
import { addOnTitle, describeWithWhom, serviceTitle } from '#src/appointments/booking-items/ServiceLine.tsx';
import { nameOfClient } from '#src/appointments/data/nameOfClient.ts';
import { repeatSummary } from '#src/appointments/shared/repeatSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { useResourcesDict } from '#src/catalog/shared/locationResources.ts';
import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { noop } from '#src/core/values/checks.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { ClashChoices, clashTexts } from '#src/shared-ui/clashes/ClashChoices.tsx';
import { useAppointmentDrawer } from './AppointmentDrawerContext.ts';
import { itemOf, PARTS, whenOf } from './clashes.ts';

function ClientName({ id }: { id: string | null }) {
  // Undefined both for a client not yet in the store and for a null id, which is why the next line
  // tests the id separately.
  const name = useSelector((state: StoreState) => customerV2Selectors.getCustomerV2(state, id)?.name);
  const isMissing = id !== null && name === undefined;
  // Once the client arrives in the store the name is set and isMissing turns false. A failed read
  // is swallowed and leaves both dependencies as they were, so it isn't repeated in a loop; the
  // name just stays blank.
  useEffect(() => {
    if (isMissing) readCustomerV2(id).catch(noop);
  }, [isMissing, id]);
  // A null id means no client was chosen and gets the standard wording. An id whose name is still
  // loading renders nothing.
  return id ? name : nameOfClient(null);
}

function ServiceWords({ item, day }: { item: BookingItem | undefined; day: string }) {
  const { formatSpan } = useClock();
  const resourcesDict = useResourcesDict();
  // This version no longer holds the item, while the other one may. The return has to stay below
  // the hooks, since an item can be missing in one render and present in another.
  if (!item) return __('Removed');
  const span = spanOfItems([item]);
  const time = span ? formatSpan(day, span) : '';
  const addOns = item.serviceAddOns ?? [];
  // For add-ons, the fields of updatedServiceAddOn override the add-on's own, so the title shows
  // the changed values. Without an update the spread adds nothing.
  return [
    serviceTitle(item.serviceName, item.servicePricingLevelName),
    describeWithWhom(time, item.employeeName, item.employeeIsRequested),
    ...addOns.map((addOn) => addOnTitle({ ...addOn, ...addOn.updatedServiceAddOn })),
    ...getBookingItemResourceLabels({ ...item, resourcesDict, showsTypeNames: true }),
  ].join(DotCharacter);
}

/** Describes a part of the appointment in one of the two versions. */
function PartWords({ part, details }: { part: string; details: AppointmentDetails }) {
  const { formatTime } = useClock();
  const { startDate, start = 0 } = whenOf(details);
  const rule = details.bookingSequence?.attributes;
  if (part === PARTS.when)
    return __('%{date}, %{time}', { date: formatDay(startDate), time: formatTime(start) });
  if (part === PARTS.client) return <ClientName id={details.customerId} />;
  if (part === PARTS.note) return details.bookingNotes || __('Removed');
  // Any part that isn't one of the four fixed names is looked up as a service item, so a new fixed
  // part needs its own branch above this line.
  if (part !== PARTS.repeat) return <ServiceWords item={itemOf(details, part)} day={startDate} />;
  if (!rule) return __('Doesn’t repeat');
  return repeatSummary({ ...rule, intervalBase: rule.intervalBase.toUpperCase() });
}

/**
 * Fixed parts have fixed labels. For an item, the first version that yields a service name wins:
 * if mine has removed the item, its lookup gives undefined and the name comes from stored.
 */
const titleOf = (part: string, ...versions: AppointmentDetails[]) =>
  ({
    [PARTS.when]: __('Time'),
    [PARTS.client]: __('Client'),
    [PARTS.repeat]: __('Repeat'),
    [PARTS.note]: __('Note'),
  })[part] ?? versions.map((details) => itemOf(details, part)?.serviceName).find(Boolean);

interface ClashModalProps {
  /** Called with the parts for which the other person's version was chosen. */
  onChoose: (taken: readonly string[]) => unknown;
  onClose: () => void;
}

/** Two people have changed the same part: the one who saves later sees both versions and chooses. */
export function ClashModal({ onChoose, onClose }: ClashModalProps) {
  const drawer = useAppointmentDrawer();
  // The question doesn't change while the answer is being saved.
  const [{ clashes, appointmentDetails: mine, stored }] = useState(drawer);
  // Holds the parts taken from the other person. It starts empty, so confirming without touching a
  // choice passes an empty list.
  const [taken, setTaken] = useState<readonly string[]>([]);
  const texts = clashTexts();
  return (
    <ConfirmationModal
      isOpen
      qaType="appointment-clash"
      title={texts.title}
      description={texts.description}
      confirmButtonText={texts.save}
      onConfirm={() => onChoose(taken)}
      onClose={onClose}
    >
      <ClashChoices
        clashes={clashes.map((part) => ({
          name: part,
          label: titleOf(part, mine, stored),
          mine: <PartWords part={part} details={mine} />,
          stored: <PartWords part={part} details={stored} />,
        }))}
        onChange={setTaken}
      />
    </ConfirmationModal>
  );
}
