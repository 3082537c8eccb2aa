import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { __ } from '#src/engagement/texts.ts';
import { startSupportChat } from './supportChat.ts';

/** `initChatSupport` settles once the chat's window is open, and rejects after it has told why not. */
export const useChatSupport = () => ({
  initChatSupport: () =>
    startSupportChat().catch((error: unknown) => {
      reportAndToastError(error, __('The chat couldn’t be started. Please try again.'), {
        area: 'support-chat',
      });
      throw error;
    }),
});
