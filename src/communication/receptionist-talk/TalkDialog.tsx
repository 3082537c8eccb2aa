/*
 * Opens a modal in which a receptionist can be tried out. The chosen location is kept in the
 * dialog and handed down to a lazily loaded widget, with a skeleton in its place until the code is
 * there. Changing the location remounts the widget instead of updating it.
 */
import { useState } from 'react';
import type { ReceptionistAgent } from '#src/communication/receptionist/agents.ts';
import { __ } from '#src/communication/texts.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { AgentWidgetSkeleton } from './AgentWidgetSkeleton.tsx';

// The voice and its orb come with the first conversation.
const AgentWidget = loadableWithRetry(() => import('./AgentWidget.tsx'), {
  fallback: <AgentWidgetSkeleton />,
});

interface LiveAgentWidgetProps {
  agentId: string;
  agentName: string;
  avatar: string;
  locationId?: string;
  phoneNumber?: string | null;
  phoneNumberFriendly?: string | null;
  escalationSchedule?: string | null;
  onCallEnd?: () => void;
}

/**
 * Takes both forms of the phone number out of the props and passes on a single one. The friendly
 * form wins; with || an empty text falls back to the other form as well, not just null or
 * undefined. The remaining props go through untouched.
 */
export const LiveAgentWidget = ({ phoneNumber, phoneNumberFriendly, ...agent }: LiveAgentWidgetProps) => (
  <AgentWidget {...agent} size="large" phoneNumber={phoneNumberFriendly || phoneNumber} />
);

interface TalkDialogProps {
  agent: ReceptionistAgent;
  /** Where it answers. With several, one is chosen first. */
  locations: readonly { id: string; name: string }[];
  onClose: () => void;
}

/** A receptionist to try. Closing the dialog ends the conversation. */
export function TalkDialog({ agent, locations, onClose }: TalkDialogProps) {
  // Starts with the first location, so the widget has one before anybody chooses. With an empty
  // list it is undefined and the widget gets no location; with a single one the picker stays
  // hidden and that one is used.
  const [locationId, setLocationId] = useState(locations[0]?.id);
  const { id, name, avatar, phoneNumber, escalationSchedule } = agent;
  return (
    <Modal isOpen title={__('Talk to %{agentName}', { agentName: name })} onClose={onClose}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          {locations.length > 1 && (
            <LocationSelect
              label={__('Location')}
              locations={locations}
              value={locationId}
              onChange={setLocationId}
            />
          )}
          <LiveAgentWidget
            // Another location is another conversation.
            key={locationId}
            agentId={id}
            agentName={name}
            avatar={avatar}
            locationId={locationId}
            escalationSchedule={escalationSchedule}
            phoneNumber={phoneNumber?.phoneNumberE164}
            phoneNumberFriendly={phoneNumber?.phoneNumberFriendly}
          />
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}
