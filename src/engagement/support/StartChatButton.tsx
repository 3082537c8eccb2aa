import { Button } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/engagement/texts.ts';
import { useChatSupport } from './useChatSupport.ts';

export function StartChatButton({ onStarted }: { onStarted?: () => void }) {
  const { initChatSupport } = useChatSupport();
  return (
    <Button
      variant="secondary"
      shape="pill"
      size="m"
      qaType="start-chat-button"
      // A failure has been told.
      onAction={() => initChatSupport().then(onStarted, () => {})}
    >
      {__('Start a chat')}
    </Button>
  );
}
