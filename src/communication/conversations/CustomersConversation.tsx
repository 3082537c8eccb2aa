/*
 * Shows one conversation with a client, whether the address names an existing one or a draft to
 * somebody who has none yet. The address parameters pick the conversation or the client, and from
 * them come the header, the messages, the foot and the key under which uploads are kept. A client
 * without a conversation is pinned above the list until one exists; then the view redirects to the
 * conversation's own address. On a phone the profile is laid over the conversation instead of
 * replacing it. Dropped files join the pending message of the same target that the foot writes to.
 */
import { useEffect, useRef } from 'react';
import { useConnectDevice } from '#src/communication/connect/useConnectDevice.ts';
import { useCanManageClientConnect } from '#src/communication/data/access.ts';
import { toCustomerSummary } from '#src/communication/data/ConnectMessage.ts';
import { useCustomerProfile } from '#src/communication/data/customers.ts';
import { pendingMessageKey } from '#src/communication/data/pendingMessageKey.ts';
import { usePinnedConversation } from '#src/communication/data/PinnedConversation.tsx';
import { useConversationTyping } from '#src/communication/data/typing.ts';
import { useConversation, useConversationByCustomer } from '#src/communication/data/useConversation.ts';
import { useConversationStatusFromUrl } from '#src/communication/data/useConversationStatusFromUrl.ts';
import { useUploads } from '#src/communication/data/useUploads.ts';
import { conversationListPath, conversationPath, PROFILE_TOGGLED } from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useFileDragOver } from '#src/shared-ui/files/useFileDragOver.ts';
import { ClientProfilePanel } from './ClientProfilePanel.tsx';
import { ConversationFoot } from './ConversationFoot.tsx';
import { ConversationHeader } from './ConversationHeader.tsx';
import { ConversationMessages } from './ConversationMessages.tsx';
import { ConnectErrorState } from './conversationStates.tsx';

const column = css({
  position: 'relative',
  flexGrow: 1,
  display: 'flex',
  flexDirection: 'column',
  minHeight: '0',
});
/**
 * The wrapper exists to carry inert; without a box of its own it leaves the header, messages and
 * foot as direct flex items of the column.
 */
const contents = css({ display: 'contents' });
const overIt = css({
  position: 'absolute',
  inset: '0',
  zIndex: 2,
  display: 'flex',
  flexDirection: 'column',
  background: 'background.page',
});
/**
 * It takes no pointer events, so a drag passes through to the column below while the notice is
 * visible.
 */
const dropPlace = css({
  position: 'absolute',
  inset: '100',
  zIndex: 2,
  display: 'grid',
  placeItems: 'center',
  border: '2px dashed var(--color-border-accent)',
  borderRadius: 'xl',
  background: 'background.accentFaded',
  color: 'foreground.accent',
  textStyle: 'header.xs.semibold',
  pointerEvents: 'none',
});

/** The conversation that the address names, or that with the client of a draft. */
function useOpenedConversation() {
  const params = useRouteParams();
  // The conversation named by id comes first. The lookup by client gets undefined when the address
  // has a conversation id, so just one of the two has something to look for.
  const named = useConversation(params.conversationId);
  const ofCustomer = useConversationByCustomer(params.conversationId ? undefined : params.customerId);
  const conversation = named.conversation ?? ofCustomer.conversation;
  // The profile stands in for the customer of a conversation, so no id is passed once a
  // conversation is there.
  const { profile } = useCustomerProfile(conversation ? undefined : params.customerId);

  // With the first message a conversation comes to exist: the same view goes on at its own address.
  const newId = params.conversationId ? undefined : ofCustomer.conversation?.id;
  // The suffix is read from the history when the effect runs and not during render, so opening or
  // closing the profile doesn't trigger a redirect. If the profile is open when the first message
  // goes out, the new address ends in the same suffix and the profile stays open.
  useEffect(() => {
    if (!newId) return;
    const isToggled = currentHistory().location.pathname.endsWith(PROFILE_TOGGLED);
    redirectTo(conversationPath(newId) + (isToggled ? PROFILE_TOGGLED : ''));
  }, [newId]);

  // Until either source has answered there is no person, and the view leaves out the foot.
  const person = conversation?.customer ?? profile;
  // An error counts only while there is no conversation to show, so a failed reload doesn't take
  // away messages already on screen. A draft is never missing, because that needs a conversation
  // id in the address.
  return {
    conversation,
    customer: person ? toCustomerSummary(person) : undefined,
    customerId: params.customerId,
    isWaiting: named.initialLoading || ofCustomer.loading,
    error: named.conversation ? undefined : named.error,
    retry: named.retry,
    isMissing: Boolean(params.conversationId) && !named.loading && !named.conversation,
  };
}

/** Pins a client without a conversation above the list while somebody writes to them. */
function usePinWhileNew({ conversation, customer, isWaiting }: ReturnType<typeof useOpenedConversation>) {
  const { setPinnedCustomer, clearPinnedCustomer } = usePinnedConversation();
  // Nobody is pinned while the lookups run; otherwise a client who does have a conversation would
  // be pinned for a moment.
  const newCustomer = !conversation && !isWaiting ? customer : undefined;
  // The summary is derived again on each render, so the pinning effect depends on the id alone and
  // takes the details from this ref. The effect that fills the ref has to stay above the one that
  // reads it, since effects of a component run in the order they are written.
  const latest = useRef(newCustomer);
  useEffect(() => {
    latest.current = newCustomer;
  });
  const newId = newCustomer?.id;
  // The cleanup removes the pin when the id changes, when a conversation appears and when the view
  // is left. New details under the same id don't pin again.
  useEffect(() => {
    if (!newId) return undefined;
    setPinnedCustomer(latest.current!);
    return clearPinnedCustomer;
  }, [newId, setPinnedCustomer, clearPinnedCustomer]);
}

const ignore = () => {};

/** The open conversation: who it is with, its messages, and the place to write. */
export function CustomersConversation() {
  const device = useConnectDevice();
  const status = useConversationStatusFromUrl();
  const opened = useOpenedConversation();
  const { conversation, customer, customerId } = opened;
  usePinWhileNew(opened);

  const canWrite = useCanManageClientConnect();
  const { isCustomerTyping, indicateTyping } = useConversationTyping(conversation?.id, {
    lastMessageAt: conversation?.lastMessageAt,
  });
  // It holds a conversation id or a client id, never both. The uploads, the messages and the foot
  // must share this one target, or dropped files would end up with a different pending message
  // than the text.
  const target = { conversationId: conversation?.id, customerId: conversation ? undefined : customerId };
  const ref = useRef<HTMLDivElement>(null);
  const { addFiles } = useUploads(pendingMessageKey(target));
  // Without the right to write there is no handler, so a drop attaches nothing.
  const { highlight } = useFileDragOver(
    canWrite ? ({ dataTransfer }) => addFiles([...(dataTransfer?.files ?? [])]) : undefined,
    ref,
  );
  // A file dropped beside its target would replace the page, with everything half typed.
  useFileDragOver(ignore);

  // The conversation stays mounted below the profile, with its scroll position and the half-typed message.
  const isCovered =
    useLocationValue(({ pathname }) => deriveLocationRoutePath(pathname).endsWith(PROFILE_TOGGLED)) &&
    device === 'mobile';
  // Tablets get the back button too, though the profile covers the conversation on phones only.
  const isNarrow = device === 'mobile' || device === 'tablet';
  const goBack = () => navigateTo(conversationListPath(status));
  // A failed load also counts as missing, since loading is over and no conversation came, so the
  // error is checked first and offers a retry instead of "not found". The messages are keyed by
  // client: another client starts with a fresh list, while a draft that turns into a conversation
  // with the same client keeps its list and scroll position.
  return (
    <div ref={ref} className={column}>
      <div className={contents} inert={isCovered}>
        <ConversationHeader
          conversation={conversation}
          customer={customer}
          onBack={isNarrow ? goBack : undefined}
        />
        {opened.error && (
          <ConnectErrorState message={__('The conversation couldn’t be loaded.')} onRetry={opened.retry} />
        )}
        {!opened.error && opened.isMissing && (
          <EmptyState
            about="notFound"
            isWhole
            header={__('This conversation couldn’t be found')}
            description={__('It may have been deleted, or the link may be wrong.')}
          />
        )}
        {!opened.error && !opened.isMissing && (
          <>
            <ConversationMessages
              key={customer?.id}
              conversation={conversation}
              target={target}
              customerName={customer?.name ?? ''}
              isCustomerTyping={isCustomerTyping}
              isWaiting={opened.isWaiting}
            />
            {customer && (
              <ConversationFoot
                conversation={conversation}
                customer={customer}
                target={target}
                onTyping={indicateTyping}
              />
            )}
          </>
        )}
      </div>
      {isCovered && (
        <div className={overIt}>
          <ClientProfilePanel />
        </div>
      )}
      {highlight && <div className={dropPlace}>{__('Drop files to attach them')}</div>}
    </div>
  );
}
