/*
 * Lays out the page of sent messages, with its title above the history, which gets no props from
 * here.
 */
import { __ } from '#src/communication/texts.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { MessagesHistory } from './MessagesHistory.tsx';

export default function SentMessagesPage() {
  return (
    <PageFrame qaType="sent-messages">
      <PageHead title={__('Sent messages')} />
      <MessagesHistory />
      <CutUnknownWords />
    </PageFrame>
  );
}
