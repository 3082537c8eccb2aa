/*
 * Mounts the routes of the six clocking modals together, so that an address can open them whatever
 * page is below.
 */
import { LocationRequiredModal, OutsideLocationModal } from '#src/team/clock-location/locationModals.tsx';
import { BreakTypesPickerModal } from './BreakTypesPickerModal.tsx';
import { ConfirmClockOutModal } from './ConfirmClockOutModal.tsx';
import { EndOngoingBreaksModal } from './EndOngoingBreaksModal.tsx';
import { TimeCardModal } from './TimeCardModal.tsx';

/** These modals open over any page, later ones over earlier ones. */
export default function ClockModals() {
  // The order matters: the location modals come last so that they can appear over the dialog whose
  // action needs them.
  return (
    <>
      <TimeCardModal.Route />
      <ConfirmClockOutModal.Route />
      <BreakTypesPickerModal.Route />
      <EndOngoingBreaksModal.Route />
      <LocationRequiredModal.Route />
      <OutsideLocationModal.Route />
    </>
  );
}
