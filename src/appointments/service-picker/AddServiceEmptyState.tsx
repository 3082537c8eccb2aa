import { AddServiceAction } from '#src/appointments/booking-items/AddServiceAction.tsx';
import { __ } from '#src/appointments/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { calendarIllustration } from '#src/design-system/illustrations/illustrations.ts';
import { Image } from '#src/design-system/image/Image.tsx';

export const AddServiceEmptyState = ({ onAction }: { onAction: () => unknown }) => (
  <EmptyState
    id="add-service-empty-state-card"
    qaType="add-service-empty-state-card"
    variant="small"
    withBorder
    topSlot={<Image src={calendarIllustration} alt="" css={{ width: '[96px]' }} />}
    description={__('Add a service to save the appointment')}
    primaryAction={<AddServiceAction id="add-service-empty-state" onAction={onAction} />}
  />
);
