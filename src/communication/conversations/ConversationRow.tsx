/*
 * Draws one row of the conversation list as a link, with the client's avatar and two lines of
 * text. One shared frame takes care of the layout, the selection and the emphasis of unread rows.
 * It is filled either from a conversation or from a client who has none yet. A conversation's row
 * is memoised, so the list can be redrawn often while most of the work is skipped for rows whose
 * props stay the same.
 */
import { memo, type ReactNode } from 'react';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import type { ConnectConversation, CustomerSummary } from '#src/communication/data/ConnectMessage.ts';
import { toCustomerSummary } from '#src/communication/data/ConnectMessage.ts';
import { conversationPath } from '#src/communication/paths.ts';
import { __, n__ } from '#src/communication/texts.ts';
import { RECEPTIONIST_STATUS } from '#src/communication/wire.ts';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { css, recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { innerFocusRing } from '#src/design-system/foundations/innerFocusRing.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { previewOf, previewSenderOf } from './messagePreview.ts';

/**
 * The hover colour belongs to unselected rows only, so that pointing at the selected one doesn't
 * hide its accent.
 */
const row = recipe({
  base: {
    display: 'flex',
    alignItems: 'center',
    gap: '150',
    height: '[72px]',
    paddingInline: '200',
    color: 'foreground.neutral',
    ...innerFocusRing,
  },
  variants: {
    isSelected: {
      true: { ...tintedGround, background: 'background.accentFaded' },
      false: { _hover: { ...tintedGround, background: 'background.pageHover' } },
    },
  },
});
/**
 * Here and in the lines below, the minimum of 0 lets the text become narrower than its content.
 * Without it a long name or message would widen the row instead of being cut.
 */
const words = css({ flex: '1 1 0', minWidth: '0', display: 'grid', gap: '25' });
const line = css({ display: 'flex', alignItems: 'center', gap: '100', minWidth: '0' });
/**
 * A plain style object and not a class, as it goes through the `css` property of the text. Growing
 * into the free space, the text pushes the time and the badge to the end of their lines.
 */
const cut: StyleObject = { flex: '1 1 0' };
const second = recipe({
  base: { display: 'flex', alignItems: 'center', gap: '50', minWidth: '0', whiteSpace: 'nowrap' },
  variants: {
    isUnread: {
      true: { textStyle: 'body.xs.medium' },
      false: { textStyle: 'body.xs.regular', color: 'foreground.neutralFaded' },
    },
  },
});
const time = css({ flex: 'none', textStyle: 'body.xs.regular', color: 'foreground.neutralFaded' });

interface RowFrameProps {
  linkTo: string;
  isSelected: boolean;
  /**
   * Left out for a client without a conversation, and then false.
   */
  isUnread?: boolean;
  customer: CustomerSummary;
  /** At the end of the first line. */
  aside?: ReactNode;
  /** Who wrote the second line, if it was not the client. */
  sender?: string;
  /**
   * Empty for a conversation without a last message; the second line then has no words.
   */
  detail: ReactNode;
  /** At the end of the second line. */
  mark?: ReactNode;
}

/**
 * Selection is also announced through `aria-current`, as the colour alone says nothing to a screen
 * reader.
 */
const RowFrame = ({
  linkTo,
  isSelected,
  isUnread = false,
  customer,
  aside,
  sender,
  detail,
  mark,
}: RowFrameProps) => (
  <BaseAnchor
    linkTo={linkTo}
    className={row({ isSelected })}
    aria-current={isSelected ? 'page' : undefined}
    data-qa="conversation-row"
  >
    <ClientAvatar
      size="m"
      customerId={customer.id}
      avatarUrl={customer.avatarUrl}
      firstName={customer.firstName}
      lastName={customer.lastName}
    />
    <span className={words}>
      <span className={line}>
        <Text as="span" font={isUnread ? 'body-s-semibold' : 'body-s-medium'} overflow="ellipsis" css={cut}>
          {customer.name}
        </Text>
        {aside}
      </span>
      <span className={second({ isUnread })}>
        {sender}
        <Text as="span" font={isUnread ? 'body-xs-medium' : 'body-xs-regular'} overflow="ellipsis" css={cut}>
          {detail}
        </Text>
        {mark}
      </span>
    </span>
  </BaseAnchor>
);

interface ConversationRowProps {
  /**
   * Compared by identity: a change has to arrive as a new object, since one altered in place would
   * leave the row as it was.
   */
  conversation: ConnectConversation;
  isSelected: boolean;
  /** As text, so that a row is redrawn only when the words change. */
  writtenAt: string;
}

/** One conversation of the list. */
export const ConversationRow = memo(function ConversationRow({
  conversation,
  isSelected,
  writtenAt,
}: ConversationRowProps) {
  // A conversation can be unread with a count of 0, when it was marked so by hand. Then `||` turns
  // the 0 into undefined, the badge has no number and the hidden text is "Marked as unread". With
  // a count of 120 the badge is capped at 99, while a screen reader hears the full number.
  const { id, status, customer, lastMessage, isUnread, unreadCount, receptionistStatus } = conversation;
  return (
    <RowFrame
      linkTo={conversationPath(id, status)}
      isSelected={isSelected}
      isUnread={isUnread}
      customer={
        customer
          ? toCustomerSummary(customer)
          : { id: '', name: __('Former client'), firstName: '', lastName: '', avatarUrl: null }
      }
      aside={<span className={time}>{writtenAt}</span>}
      sender={lastMessage ? previewSenderOf(lastMessage) : undefined}
      detail={lastMessage && previewOf(lastMessage)}
      mark={
        isUnread ? (
          <>
            <Badge
              color="accent"
              border="none"
              value={unreadCount || undefined}
              size="large"
              maxCount={99}
              aria-hidden
            />
            <VisuallyHidden>
              {unreadCount
                ? n__('%{count} unread message', '%{count} unread messages', unreadCount)
                : __('Marked as unread')}
            </VisuallyHidden>
          </>
        ) : (
          receptionistStatus === RECEPTIONIST_STATUS.LEADING && (
            <>
              <SparkleIcon size="s" color="accent" />
              <VisuallyHidden>{__('DI Vezavoriz is handling the conversation')}</VisuallyHidden>
            </>
          )
        )
      }
    />
  );
});

/** A client to whom the first message is being written. */
export const PinnedRow = ({ customer, linkTo }: { customer: CustomerSummary; linkTo: string }) => (
  <RowFrame linkTo={linkTo} isSelected customer={customer} detail={__('New conversation')} />
);
