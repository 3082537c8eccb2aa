/*
 * Puts two buttons side by side, one that opens a conversation with a receptionist and one that
 * hands editing over to the parent. The open state of the dialog lives here, while the edit button
 * keeps no state and can be used alone.
 */
import { useState } from 'react';
import type { ReceptionistAgent } from '#src/communication/receptionist/agents.ts';
import { __ } from '#src/communication/texts.ts';
import { MicrophoneIcon } from '#src/design-icons/MicrophoneIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { TalkDialog } from './TalkDialog.tsx';

interface EditButtonProps {
  agentName: string;
  onEdit: () => void;
  buttonSize?: ButtonProps['size'];
}

/**
 * The visible text is just "Edit", so the label for screen readers adds the name to tell several
 * such buttons apart.
 */
export const EditButton = ({ agentName, onEdit, buttonSize }: EditButtonProps) => (
  <Button
    variant="secondary"
    shape="pill"
    size={buttonSize}
    aria-label={__('Edit %{agentName}', { agentName })}
    onAction={onEdit}
  >
    {__('Edit')}
  </Button>
);

/**
 * The name is left out of the props because it is read from the agent.
 */
interface TalkAndEditButtonsProps extends Omit<EditButtonProps, 'agentName'> {
  agent: ReceptionistAgent;
  locations: readonly { id: string; name: string }[];
  /** Before it is ready it can't be talked to. */
  isReady: boolean;
}

export function TalkAndEditButtons({
  agent,
  locations,
  isReady,
  onEdit,
  buttonSize,
}: TalkAndEditButtonsProps) {
  // The dialog is mounted only while this is true, so closing it drops its state and the next
  // opening starts afresh.
  const [isTalking, setTalking] = useState(false);
  return (
    <Flex gap="100" wrap="wrap">
      <Button
        variant="secondary"
        shape="pill"
        size={buttonSize}
        icon={MicrophoneIcon}
        iconPosition="left"
        isDisabled={!isReady}
        onAction={() => setTalking(true)}
      >
        {__('Talk to %{agentName}', { agentName: agent.name })}
      </Button>
      <EditButton agentName={agent.name} onEdit={onEdit} buttonSize={buttonSize} />
      {isTalking && <TalkDialog agent={agent} locations={locations} onClose={() => setTalking(false)} />}
    </Flex>
  );
}
