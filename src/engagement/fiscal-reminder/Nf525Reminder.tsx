/*
 * Opens a modal that asks a business to complete its certification details, with wording that
 * depends on whether the deadline has passed and on whether this person may update them. The
 * eligibility hook supplies the phase, the schedule turns that phase into due or not due, and
 * useQuietMoment gets the combined condition together with the step that opens the modal. Showing
 * and recording happen in that one step.
 */
import { useState } from 'react';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useQuietMoment } from '#src/shared-ui/highlights/useQuietMoment.ts';
import { __, n__ } from '#src/engagement/texts.ts';
import { LOCATION_SETUP_PATHS } from '#src/settings/paths.ts';
import {
  getNf525DeadlineLabel,
  useNf525CertificationEligibility,
} from '#src/settings/shared/fiscalActivation.ts';
import { Nf525AnnouncementModal } from './Nf525AnnouncementModal.tsx';
import { useNf525AnnouncementSchedule } from './nf525Schedule.ts';

/** Reminds a French business that its cash registers aren't certified yet. */
export default function Nf525Reminder() {
  const { isEligible, isLoading, phase, daysRemaining, isOverdue, canUpdate } =
    useNf525CertificationEligibility();
  const { shouldShow, markSeen } = useNf525AnnouncementSchedule({ phase });
  // Kept apart from shouldShow, which turns false once today is stored as the last time seen. The
  // modal would otherwise vanish as soon as markSeen had taken effect.
  const [isOpen, setOpen] = useState(false);
  // Somebody who looks at a location, or at the list, is already where the reminder leads.
  const isThere = useLocationValue(({ pathname }) => pathname.startsWith('/setup/location'));

  useQuietMoment(
    () => {
      setOpen(true);
      // Recorded on opening, not on closing, so leaving or reloading the page with the modal open
      // also counts as seen.
      markSeen();
    },
    !isOpen && !isThere && !isLoading && isEligible && shouldShow,
  );
  if (!isOpen) return null;

  const close = () => setOpen(false);
  // Closes first because isOpen isn't tied to the address: isThere only prevents opening and
  // wouldn't take down a modal that is already up.
  const showLocations = () => {
    close();
    navigateTo(LOCATION_SETUP_PATHS.LIST);
  };
  const date = getNf525DeadlineLabel();
  return (
    <Nf525AnnouncementModal
      badgeColor={isOverdue ? 'danger' : 'warning'}
      badgeLabel={
        isOverdue ? __('Overdue') : n__('%{count} day left', '%{count} days left', daysRemaining ?? 0)
      }
      title={__('Certify your cash registers')}
      primaryButton={
        canUpdate && (
          <Button size="l" onAction={showLocations}>
            {__('Complete details')}
          </Button>
        )
      }
      secondaryButton={
        <Button variant="secondary" size="l" onAction={close}>
          {__('Later')}
        </Button>
      }
      onClose={close}
    >
      <Text color="neutralFaded" mb="100">
        {isOverdue
          ? __('Since %{date}, French law has required certified software (NF525) at every location.', {
              date,
            })
          : __('From %{date}, French law requires certified software (NF525) at every location.', { date })}
      </Text>
      <Text color="neutralFaded">
        {canUpdate
          ? __('Some of your locations are missing a few details.')
          : __('Ask the person who manages your billing to add the missing details for your locations.')}
      </Text>
    </Nf525AnnouncementModal>
  );
}
