/*
 * Builds the sentences on the balance page that depend on which channels a provider can use. Both
 * functions choose in the same order: both channels, then WhatsApp alone, then text for whatever
 * is left, including no channel at all.
 */
import { linkTag } from '#src/catalog/shared/linkTag.tsx';
import { html__, n__ } from '#src/communication/texts.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import type { Renderers } from '#src/localisation/texts/markup.ts';

interface Channels {
  isSmsChannelAvailable: boolean;
  isWhatsappChannelAvailable: boolean;
}

export function getCommunicationBalanceDescription({
  isSmsChannelAvailable: sms,
  isWhatsappChannelAvailable: whatsapp,
}: Channels) {
  const help = HELP_CENTER_LINKS.TEXT_MESSAGES;
  // Without a help address the renderer returns the inner text, so 'Learn more' stays in the
  // sentence as plain words.
  const tags: Renderers = help ? linkTag(help) : { a: (text) => text };
  if (sms && whatsapp)
    return html__(
      'Manage your balance for sending automated text or WhatsApp messages to clients. <a>Learn more</a>.',
      null,
      tags,
    );
  // Whole sentences are kept per case, so translators never have to fit a channel name into a gap.
  return whatsapp
    ? html__(
        'Manage your balance for sending automated WhatsApp messages to clients. <a>Learn more</a>.',
        null,
        tags,
      )
    : html__(
        'Manage your balance for sending automated text messages to clients. <a>Learn more</a>.',
        null,
        tags,
      );
}

export function getFreeMessagesLabel({
  freeBatchSize,
  isSmsChannelAvailable: sms,
  isWhatsappChannelAvailable: whatsapp,
}: Channels & { freeBatchSize: number }): string {
  // The size is passed twice to n__: as a number it picks singular or plural, and under this name
  // it fills the %{freeBatchSize} placeholder. A size of 1 gives '1 free text message per month'.
  const count = { freeBatchSize };
  if (sms && whatsapp)
    return n__(
      '%{freeBatchSize} free text or WhatsApp message per month',
      '%{freeBatchSize} free text or WhatsApp messages per month',
      freeBatchSize,
      count,
    );
  return whatsapp
    ? n__(
        '%{freeBatchSize} free WhatsApp message per month',
        '%{freeBatchSize} free WhatsApp messages per month',
        freeBatchSize,
        count,
      )
    : n__(
        '%{freeBatchSize} free text message per month',
        '%{freeBatchSize} free text messages per month',
        freeBatchSize,
        count,
      );
}
