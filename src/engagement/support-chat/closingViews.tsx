/*
 * Draws what the chat shows while no messages can be exchanged: before a specialist has joined,
 * when nobody can answer, and after the end. The panels keep no state of their own and leave it to
 * the component that renders them to choose between them. Their buttons call `clearConversation`
 * or `sendEmailInstead`, which change the shared chat store, and that change is what takes the
 * panel away.
 */
import type { ReactNode } from 'react';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { LoadingDots } from '#src/design-system/feedback/LoadingDots.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { clearConversation, sendEmailInstead } from './session.ts';

const panel = css({
  display: 'grid',
  flex: '1',
  alignContent: 'center',
  justifyItems: 'center',
  gap: '200',
  padding: '300',
  textAlign: 'center',
});

/**
 * An `output` element is a polite live region, so screen readers can announce a change of panel
 * without the focus moving.
 */
const Panel = ({ title, text, children }: { title: string; text?: string; children: ReactNode }) => (
  <output className={panel}>
    <div>
      <Text as="h2" font="header-xs-semibold">
        {title}
      </Text>
      {text && <Text color="neutralFaded">{text}</Text>}
    </div>
    {children}
  </output>
);

/**
 * `look` is spread after the default variant, so a caller's own variant wins: `OutOfHoursPanel`
 * gets "primary", `WaitingPanel` keeps "secondary". The action comes after the spread and is the
 * same everywhere.
 */
export const SendUsAnEmailButton = (look: Pick<ButtonProps, 'variant' | 'size'>) => (
  <Button variant="secondary" {...look} qaType="send-us-an-email" onAction={sendEmailInstead}>
    Send us an email
  </Button>
);

/** Until a specialist has joined. */
export const WaitingPanel = () => (
  <Panel
    title="We’re looking for somebody to help you"
    text="You can go on with your work. The chat stays where it is."
  >
    <LoadingDots size="l" />
    <SendUsAnEmailButton />
  </Panel>
);

/** Shown if nobody is there, or if nobody was free in time. */
export const OutOfHoursPanel = ({ hasTimedOut }: { hasTimedOut: boolean }) => (
  <Panel
    title={hasTimedOut ? 'Everybody is busy right now' : 'We’re closed at the moment'}
    text="Write to us, and we answer by email as soon as we can."
  >
    <SendUsAnEmailButton variant="primary" />
    <Button variant="tertiary" onAction={clearConversation}>
      Close
    </Button>
  </Panel>
);

/**
 * The bottom padding grows with the device's safe area: an inset of 34px gives 54px, which keeps
 * the button clear of the system's own bar.
 */
const ended = css({
  display: 'grid',
  justifyItems: 'center',
  gap: '150',
  padding: '[20px 20px calc(20px + var(--env-safe-area-inset-bottom))]',
  background: 'background.neutralFaded',
  textAlign: 'center',
  tablet: { padding: '250', borderEndStartRadius: '[16px]', borderEndEndRadius: '[16px]' },
});

/**
 * The ended conversation stays in the store until Close is pressed, because `clearConversation` is
 * what resets it.
 */
export const ConversationEndedPanel = () => (
  <div className={ended}>
    <Text as="h2" font="header-xs-semibold">
      Thanks for chatting with us!
    </Text>
    <Button qaType="close-ended-chat" onAction={clearConversation}>
      Close
    </Button>
  </div>
);
