/*
 * Gallery examples of the email preview: the same email in a window and on a phone, and a message
 * on a phone's lock screen.
 */
import { Card } from '#src/shared-ui/legacy-card/Card.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { EmailPreviewV3 } from './EmailPreviewV3.tsx';

const WORDS = 'Hi Chloé, your balayage with Priya is tomorrow at 1:30 PM. See you soon!';

/**
 * Without `phone`, the value passed on is undefined and the device falls back to its window look.
 */
const Mail = ({ phone }: { phone?: boolean }) => (
  <EmailPreviewV3 phone={phone}>
    <EmailPreviewV3.Header
      emailPreviewSubject="Your appointment tomorrow"
      emailPreviewPreviewLine="Thursday at 1:30 PM with Priya"
      emailPreviewSenderName="Fern & Fold"
      emailPreviewReplyTo="hello@fernandfold.example"
    />
    <EmailPreviewV3.Content>
      <Core padding="20-20-20-20">{WORDS}</Core>
    </EmailPreviewV3.Content>
  </EmailPreviewV3>
);

export default {
  Window: () => <Mail />,
  // The locked example has no `Header`: date and time come from the device, and the message sits
  // in a card over the picture.
  Phones: () => (
    <Core flex="row" wrap="wrap" space="24">
      <Mail phone />
      <EmailPreviewV3 phone lockscreen lockscreenDateTime={{ date: 'Wednesday, March 18', time: '1:30' }}>
        <EmailPreviewV3.Content>
          <Core padding="20-20-20-20">
            <Card padding="12-16-12-16">{WORDS}</Card>
          </Core>
        </EmailPreviewV3.Content>
      </EmailPreviewV3>
    </Core>
  ),
};
