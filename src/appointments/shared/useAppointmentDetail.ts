/*
 * Picks one line of extra information from an appointment's summary, along with flags for its
 * loading state. The hook reads the shared summary, and `detailOf` turns it into a title, a
 * description and an icon.
 */
import { __, n__ } from '#src/appointments/texts.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { StackIcon } from '#src/design-icons/StackIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import type { AppointmentSummary } from './AppointmentSummary.ts';
import { useAppointmentSummary } from './useAppointmentSummary.ts';

interface Detail {
  title: string;
  description: string;
  icon: DesignIconComponent;
}

function detailOf({ bookings }: AppointmentSummary): Detail | undefined {
  // One booking with a bundle is enough: the bundle wins, and add-ons then go unmentioned.
  const bundle = bookings.find(({ packageInstance }) => packageInstance)?.packageInstance;
  if (bundle) return { title: __('Bundle'), description: bundle.name, icon: StackIcon };
  const addOns = bookings.flatMap(({ serviceAddOns }) => serviceAddOns);
  if (!addOns.length) return undefined;
  // Two add-ons on different bookings give "2 add-ons" with both names in booking order; an
  // add-on's quantity isn't counted.
  return {
    title: n__('%{count} add-on', '%{count} add-ons', addOns.length),
    description: addOns.map(({ name }) => name).join(comma()),
    icon: PlusIcon,
  };
}

/** A line with details that an appointment's box doesn't show: its bundle or its add-ons. */
export function useAppointmentDetail(appointmentId: string) {
  const { appointmentSummary, isFetching, error } = useAppointmentSummary({ appointmentId });
  const detail = appointmentSummary && detailOf(appointmentSummary);
  // `hasDetails` is also false while nothing has loaded, so read it together with `isLoading`,
  // which stays false during a refresh of a known appointment.
  return {
    ...detail,
    hasDetails: detail !== undefined,
    isLoading: isFetching && !appointmentSummary,
    hasError: error !== undefined,
  };
}
