/*
 * Tells that a service is needed before the appointment can be saved, and hands the caller's
 * onAction to the action inside the card for adding one.
 */
import { AddServiceAction } from '#src/appointments/booking-items/AddServiceAction.tsx';
import { __ } from '#src/appointments/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';

export const AddServiceEmptyState = ({ onAction }: { onAction: () => unknown }) => (
  <EmptyState
    about="calendar"
    id="add-service-empty-state-card"
    qaType="add-service-empty-state-card"
    description={__('Add a service to save the appointment')}
  >
    <AddServiceAction id="add-service-empty-state" onAction={onAction} />
  </EmptyState>
);
