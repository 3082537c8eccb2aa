/*
 * Lets a person pick where the two-factor code is sent. Each channel is a list row showing its
 * address, and choosing one calls onChoose, with further choices ignored until that call settles.
 */
import { useRef } from 'react';
import { __ } from '#src/accounts/texts.ts';
import type { CodeChannel } from '#src/accounts/wire.ts';
import { ChatIcon } from '#src/design-icons/ChatIcon.tsx';
import { ChatTextIcon } from '#src/design-icons/ChatTextIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ListItem } from '#src/design-system/list/ListItem.tsx';

/**
 * Needs an entry for every channel type, as do the labels below.
 */
const ICONS = { EMAIL: MailIcon, SMS: ChatTextIcon, WHATSAPP: ChatIcon };
const list = css({ display: 'grid', gap: '150' });

interface ChannelChoiceProps {
  channels: readonly { type: CodeChannel; address: string }[];
  /** Sends the code. */
  onChoose: (type: CodeChannel) => Promise<unknown>;
}

export function ChannelChoice({ channels, onChoose }: ChannelChoiceProps) {
  // A ref changes at once, so a second click is stopped even before the next render.
  const isSending = useRef(false);
  async function choose(type: CodeChannel) {
    if (isSending.current) return;
    isSending.current = true;
    // Released after a failure too, so another channel can be tried; the error still reaches the
    // list row.
    await onChoose(type).finally(() => (isSending.current = false));
  }

  const labels = { EMAIL: __('Email'), SMS: __('Text message'), WHATSAPP: 'WhatsApp' };
  return (
    <ul className={list} ref={focusFirst}>
      {channels.map(({ type, address }) => {
        const Icon = ICONS[type];
        // The type is the key, so each may occur only once. The address is isolated as
        // left-to-right, or a phone number's plus sign could move in right-to-left languages.
        return (
          <ListItem as="li" key={type} variant="low" onAction={() => choose(type)}>
            <ListItem.Prefix leftSection={<Icon size="l" />} />
            <ListItem.Content>
              <ListItem.Content.Label label={labels[type]} />
              <ListItem.Content.Description description={<bdi dir="ltr">{address}</bdi>} />
            </ListItem.Content>
            <ListItem.Suffix rightSection={<ChevronRightIcon size="s" color="neutralFaded" />} />
          </ListItem>
        );
      })}
    </ul>
  );
}

// The button that led here is gone, and with it the focus.
function focusFirst(element: HTMLElement | null) {
  // React also calls this with null on removal.
  element?.querySelector('button')?.focus();
}
