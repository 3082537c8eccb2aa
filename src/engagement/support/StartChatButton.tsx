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
      // The error has already been shown.
      onAction={() => initChatSupport().then(onStarted, () => {})}
    >
      {__('Start a chat')}
    </Button>
  );
}
