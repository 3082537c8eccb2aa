/*
 * Draws the bottom of a conversation: the composer, with banners above it that depend on the
 * client, the salon's settings and who is answering. The demo conversation gets a note instead of
 * a composer, and a person without write access gets a placeholder. The hooks run first for all
 * three cases, and the choice between them follows. Taking over and resuming report their outcome
 * through notices, while the banners follow the status in the conversation that is passed in.
 */
import { useCanManageClientConnect } from '#src/communication/data/access.ts';
import type { ConnectConversation, CustomerSummary } from '#src/communication/data/ConnectMessage.ts';
import { resumeReceptionist, takeOverConversation } from '#src/communication/data/conversationWrites.ts';
import { useCustomerContactValidity, useIsCustomerBlocked } from '#src/communication/data/customers.ts';
import { isDemoConversation } from '#src/communication/data/demoConversation.ts';
import { useHasChatReceptionist } from '#src/communication/data/useReceptionistAgents.ts';
import type { MessageTarget } from '#src/communication/data/pendingMessageKey.ts';
import { __ } from '#src/communication/texts.ts';
import { RECEPTIONIST_STATUS } from '#src/communication/wire.ts';
import type { RateLimited } from '#src/core/browser/rateLimit.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { keepToastsAbove } from '#src/design-system/toasts/toastFloor.ts';
import { connect_canClientsWrite } from './clientsCanWrite.graphql.ts';
import { Composer } from './Composer.tsx';
import {
  AiLeadingBanner,
  BlockedConversationBanner,
  ContactDetailsBanner,
  HumanLeadingBanner,
  NoAnswersBanner,
  ViewOnlyComposerPlaceholder,
} from './connectBanners.tsx';
import { ContactDetailsModal } from './ContactDetailsModal.tsx';

/**
 * The minimum of 0 lets the single column become narrower than its content, so that a long word
 * can't widen the foot. The bottom padding grows with the safe area of the device.
 */
const foot = css({
  flex: 'none',
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '100',
  padding: '[8px 16px calc(12px + var(--env-safe-area-inset-bottom))]',
});

const note = css({
  paddingBlock: '150',
  textStyle: 'body.s.regular',
  color: 'foreground.neutralFaded',
  textAlign: 'center',
});

/** Until the answer is known, we assume that they can. */
function useCanClientsWrite(isAsked: boolean) {
  // There are no variables for a demo conversation or a person who can't write. Both cases return
  // before the answer is used.
  const { data, reload } = useNewestQuery(connect_canClientsWrite, isAsked ? {} : undefined);
  useTableChanges(['chatSettings'], reload);
  // An explicit false passes through `??`; only null or undefined turns into true.
  return data?.canClientsWrite ?? true;
}

interface ConversationFootProps {
  /**
   * Without a conversation there is no receptionist status, so neither of the two receptionist
   * banners appears.
   */
  conversation: ConnectConversation | null;
  customer: CustomerSummary;
  target: MessageTarget;
  onTyping: RateLimited<[]>;
}

const takeOver = (id: string) =>
  withOutcome(takeOverConversation(id), {
    done: __('You’re handling this conversation now'),
    failed: __('The conversation couldn’t be taken over. Please try again.'),
  });
const resume = (id: string) =>
  withOutcome(resumeReceptionist(id), {
    done: __('DI Vezavoriz is answering again'),
    failed: __('DI Vezavoriz couldn’t be resumed. Please try again.'),
  });

/** The place to write, with notices that matter before writing. */
export function ConversationFoot({ conversation, customer, target, onTyping }: ConversationFootProps) {
  const isDemo = isDemoConversation(conversation?.id);
  // The example's client is not a real one, so the lookups below get no id for it.
  const customerId = isDemo ? undefined : customer.id;
  const isBlocked = useIsCustomerBlocked(customerId, conversation?.customer?.isBlocked);
  const contact = useCustomerContactValidity(customerId);
  const canWrite = useCanManageClientConnect();
  const canResume = useHasChatReceptionist();
  const canClientWrite = useCanClientsWrite(canWrite && !isDemo);
  // Comes before the check of write access, so a person who may only read sees this note under the
  // example too.
  if (isDemo)
    return (
      <div ref={keepToastsAbove} className={foot}>
        <p className={note}>{__('This is an example. No one will see what you write here.')}</p>
      </div>
    );
  if (!canWrite)
    return (
      <div ref={keepToastsAbove} className={foot}>
        <ViewOnlyComposerPlaceholder />
      </div>
    );
  // The two receptionist banners exclude each other, as the status has one value. Any status
  // besides these two shows neither. A paused receptionist is offered for resuming only where
  // there is a chat receptionist.
  const { LEADING, PAUSED } = RECEPTIONIST_STATUS;
  // The other banners are independent of each other and can stack up. None of them takes the
  // composer away: a blocked client with invalid contact details shows two banners and still the
  // field to write in.
  return (
    <div ref={keepToastsAbove} className={foot}>
      {isBlocked && <BlockedConversationBanner />}
      {!contact.isLoading && !contact.isValid && (
        <ContactDetailsBanner onAddContactDetails={() => ContactDetailsModal.navigateTo([customer.id])} />
      )}
      {!canClientWrite && <NoAnswersBanner name={customer.name} />}
      {conversation?.receptionistStatus === LEADING && (
        <AiLeadingBanner onTakeOver={() => takeOver(conversation.id)} />
      )}
      {conversation?.receptionistStatus === PAUSED && canResume && (
        <HumanLeadingBanner onResume={() => resume(conversation.id)} />
      )}
      <Composer target={target} recipient={customer.name} onTyping={onTyping} />
    </div>
  );
}
