import { LocationRequiredModal, OutsideLocationModal } from '#src/team/clock-location/locationModals.tsx';
import { BreakTypesPickerModal } from './BreakTypesPickerModal.tsx';
import { ConfirmClockOutModal } from './ConfirmClockOutModal.tsx';
import { EndOngoingBreaksModal } from './EndOngoingBreaksModal.tsx';
import { TimeCardModal } from './TimeCardModal.tsx';

/** They open over any page, the later ones over the earlier ones. */
export default function ClockModals() {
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
