/*
 * Offers a client's recent visits for booking again with a single press. toRecentChoices turns
 * past appointments into offers from the current menu, and the component lists them and hands the
 * offers of the pressed one to onPick. The caller computes the choices, so it can leave out the
 * section when there are none.
 */
import { useSelector } from 'react-redux';
import { formatDay } from '#src/appointments/booking-flow/useClock.ts';
import { edgeColour } from '#src/appointments/booking-items/itemColours.ts';
import type { PickedOffer } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { getLevel } from '#src/appointments/booking-items/menu.ts';
import { describeWithWhom, ServiceCard, ServiceLine } from '#src/appointments/booking-items/ServiceLine.tsx';
import { offersOfPastVisit } from '#src/appointments/edit-drawer/rebookItems.ts';
import { __ } from '#src/appointments/texts.ts';
import { Section } from '#src/appointments/view-drawer/Section.tsx';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import type { RecentAppointment } from './useCustomerRecentlyBookedAppointments.ts';

const SHOWN = 3;

/** The client's latest visits that can still be booked, leaving out repeats of the same services. */
export function toRecentChoices(appointments: readonly RecentAppointment[], locationId: string) {
  // A visit stays only if every item of it is still covered. Services are counted rather than
  // offers, since one offer can hold several: three items that yield only two services drop the
  // visit.
  const choices = appointments
    .map(({ id, attributes }) => ({
      id,
      ...attributes,
      offers: offersOfPastVisit(attributes.items, locationId),
    }))
    .filter(({ offers, items }) => offers.flatMap(({ services }) => services).length === items.length);
  // The key is the level ids in their order, so the same services in another order count as a
  // different visit. Groups keep the order of the input, and the first of each is taken, so
  // appointments must arrive with the newest first.
  const kinds = Map.groupBy(choices, ({ items }) => items.map((item) => item.servicePricingLevelId).join());
  return [...kinds.values()].slice(0, SHOWN).map(([latest]) => latest!);
}

interface RecentAppointmentsProps {
  choices: ReturnType<typeof toRecentChoices>;
  onPick: (offers: readonly PickedOffer[]) => unknown;
}

export function RecentAppointments({ choices, onPick }: RecentAppointmentsProps) {
  // A line shows the colour and the employee of the first item only, even if the visit had
  // several.
  const team = useSelector(employeeSelectors.getEmployeeDict);
  return (
    <Section title={__('Recently booked')}>
      <ServiceCard>
        {choices.map(({ id, date, items, offers }) => (
          <ServiceLine
            key={id}
            qaType="recent-appointment"
            edge={edgeColour(getLevel(items[0]!.servicePricingLevelId)?.appointmentColor)}
            name={items.map(({ serviceName }) => serviceName).join(comma())}
            description={describeWithWhom(formatDay(date, 'short'), team[items[0]!.employeeId ?? '']?.name)}
            onAction={() => onPick(offers)}
          />
        ))}
      </ServiceCard>
    </Section>
  );
}
