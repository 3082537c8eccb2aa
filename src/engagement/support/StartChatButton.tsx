import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/engagement/texts.ts';
import { startSupportChat } from './supportChat.ts';

/** `initChatSupport` settles once the chat's window is open, and rejects after it has told why not. */
const useChatSupport = () => ({
  initChatSupport: () =>
    startSupportChat().catch((error: unknown) => {
      reportAndToastError(error, __('The chat couldn’t be started. Please try again.'), {
        area: 'support-chat',
      });
      throw error;
    }),
});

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
