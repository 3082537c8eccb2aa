/*
 * Draws a WhatsApp chat and the card that arrives in it. `WhatsappChat` is only the surroundings:
 * a head, a space for messages and a foot that is hidden from screen readers.
 * `renderWhatsappTemplate` makes the card: it fills the variables into the template's texts and
 * passes the body on to `WhatsappFormattedText`. A template of another type is reported and gives
 * no card.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/communication/texts.ts';
import { WHATSAPP_CARD, type WhatsappTemplate } from '#src/communication/wire.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { CameraIcon } from '#src/design-icons/CameraIcon.tsx';
import { LinkIcon } from '#src/design-icons/LinkIcon.tsx';
import { MicrophoneIcon } from '#src/design-icons/MicrophoneIcon.tsx';
import { SmileyIcon } from '#src/design-icons/SmileyIcon.tsx';
import { WhatsappIcon } from '#src/design-icons/WhatsappIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { WhatsappFormattedText } from './WhatsappFormattedText.tsx';

const LINE = '1px solid var(--color-border-neutral-faded)';

const head = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  paddingBlock: '100',
  paddingInline: '200',
  borderBlockEnd: LINE,
});
/**
 * Messages stand at the bottom, at the end side of the chat's `dir`. `minHeight: 0` lets this part
 * shrink below the height of its content, so that a long card scrolls here and doesn't push the
 * foot out of the device.
 */
const messages = css({
  display: 'flex',
  flex: '1',
  flexDirection: 'column',
  justifyContent: 'flex-end',
  alignItems: 'flex-end',
  minHeight: '0',
  padding: '200',
  overflow: 'auto',
  background: '[#efe7de]',
});
const foot = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  paddingBlock: '150',
  paddingInline: '200',
  borderBlockStart: LINE,
});
const line = css({ flex: '1', height: '400', border: LINE, borderRadius: 'rounded' });

/** The chat in which a message arrives. */
export const WhatsappChat = ({ dir, children }: { dir: 'ltr' | 'rtl'; children: ReactNode }) => (
  <>
    <div className={head}>
      <WhatsappIcon />
      <Text font="body-m-semibold">{__('WhatsApp')}</Text>
    </div>
    <div className={messages} dir={dir}>
      {children}
    </div>
    <div className={foot} aria-hidden>
      <SmileyIcon />
      <div className={line} />
      <CameraIcon />
      <MicrophoneIcon />
    </div>
  </>
);

const card = css({
  width: '[85%]',
  overflow: 'hidden',
  borderRadius: 'l',
  background: 'background.page',
});
const picture = css({ display: 'block', width: 'fullWidth', maxHeight: '[160px]', objectFit: 'contain' });
const words = css({ display: 'grid', gap: '50', padding: '150' });
const press = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  gap: '100',
  padding: '150',
  borderBlockStart: LINE,
});

/**
 * With `{ name: 'Hannah' }`, `{{name}}` becomes "Hannah", while an unknown `{{city}}` stays as it
 * is. An empty value does replace its placeholder, since only null and undefined fall back. Names
 * consist of letters, digits and underscores: `{{ name }}` with spaces isn't matched. The
 * replacement is a function, so a `$&` in a value is taken literally.
 */
const fillIn = (text: string, variables: Record<string, string>) =>
  text.replace(/{{(\w+)}}/g, (whole, name: string) => variables[name] ?? whole);

/**
 * A plain function, not a component: the caller puts its result into the chat, and null leaves the
 * chat empty.
 */
export function renderWhatsappTemplate(template: WhatsappTemplate, variables: Record<string, string>) {
  const { type, body, footer, buttons = [] } = template;
  if (type !== WHATSAPP_CARD) {
    const error = new Error(`Template type \`${type}\` is not supported in \`Whatsapp\``);
    reportError(error, { type }, { area: 'automated-notifications-shared' });
    return null;
  }
  // Variables are filled in before the body is formatted, so signs around a placeholder apply to
  // its value, and signs within a value count too. Buttons are only drawn: `url` serves as the
  // key, so it has to differ between the buttons of a card.
  return (
    <div className={card}>
      {template.picture && <img className={picture} src={fillIn(template.picture, variables)} alt="" />}
      <div className={words}>
        <Text dir="auto" preWrap overflow="break">
          <WhatsappFormattedText>{fillIn(body, variables)}</WhatsappFormattedText>
        </Text>
        <Text font="body-xs-regular" color="neutralFaded">
          {fillIn(footer, variables)}
        </Text>
      </div>
      {buttons.map(({ text, url }) => (
        <div key={url} className={press}>
          <LinkIcon />
          <Text font="body-m-semibold">{fillIn(text, variables)}</Text>
        </div>
      ))}
    </div>
  );
}
