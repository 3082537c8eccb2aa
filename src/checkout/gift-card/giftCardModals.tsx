/*
 * Three dialogs change a gift card's expiry date, edit its words or send it by email. Each copies
 * what it needs from the card into local state, so typing changes nothing outside until the form
 * is submitted. Saving and sending go through giftCards.ts, wrapped in withOutcome, which gets a
 * text for success and one for failure. Editing has an extra step: it reads the card again and
 * joins the stored words with the typed ones before saving.
 */
import { useState } from 'react';
import type { GiftCard } from '#src/catalog/shared/soldModels.ts';
import { CheckoutDialog } from '#src/checkout/new-sale/CheckoutDialog.tsx';
import { emailValidator } from '#src/checkout/sale-drawer/saleFormParts.tsx';
import { __ } from '#src/checkout/texts.ts';
import { GIFT_CARD_MESSAGE_LIMIT } from '#src/checkout/wire.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { EmailField } from '#src/design-system/fields/EmailField.tsx';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { useBusinessDay } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import { useJoinWithStored } from '#src/shared-ui/clashes/useJoinWithStored.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { DateSelect } from '#src/shared-ui/pickers/DateSelect.tsx';
import {
  GIFT_CARD_DETAILS_FORM_FIELDS,
  GIFT_CARD_EXPIRY_FORM_FIELDS,
  type GiftCardWords,
  readStoredGiftCard,
  saveGiftCard,
  sendGiftCard,
} from './giftCards.ts';

/**
 * These values serve both as input names and as keys of GiftCardWords, so they must stay equal to
 * the property names.
 */
const { SENDER_NAME, RECIPIENT_NAME, MESSAGE } = GIFT_CARD_DETAILS_FORM_FIELDS;

interface AboutCard {
  card: GiftCard;
}

/**
 * Picks just the three editable words, so that the rest of the card never ends up in a request
 * body or in the join.
 */
const wordsOf = ({ senderName, recipientName, message }: GiftCard): GiftCardWords => ({
  senderName,
  recipientName,
  message,
});

/**
 * A controlled group: it holds no state and hands the parent a complete new set of words on each
 * change.
 */
function WordFields({ words, onChange }: { words: GiftCardWords; onChange: (words: GiftCardWords) => void }) {
  const field = (name: keyof GiftCardWords) => ({
    name,
    value: words[name],
    // The other two words are copied along, because onChange replaces the parent's whole object.
    onChange: ({ target }: { target: { value: string } }) => onChange({ ...words, [name]: target.value }),
  });
  return (
    <>
      <TextField label={__('Sender')} maxLength={100} {...field(SENDER_NAME)} />
      <TextField label={__('Recipient')} maxLength={100} {...field(RECIPIENT_NAME)} />
      <TextArea label={__('Message')} maxLength={GIFT_CARD_MESSAGE_LIMIT} {...field(MESSAGE)} />
    </>
  );
}

function ChangeExpiry({ card, closeModal }: AboutCard & RoutedModalProps) {
  const { today, firstDayOfWeek } = useBusinessDay();
  // The form writes "no expiry date" as an empty string, while the card has null.
  const current = card.expirationDate ?? '';
  // A date in the past can't be saved, so the form for an expired card starts with today.
  const [expiryDate, setExpiryDate] = useState(current && current < today ? today : current);

  async function save() {
    // The empty string is turned back into null, so that resetting the field removes the expiry
    // date. Only this attribute is sent, which leaves the card's words alone.
    await withOutcome(saveGiftCard(card.id, { expirationDate: expiryDate || null }), {
      done: __('Expiry date changed'),
      failed: __('The expiry date couldn’t be changed. Please try again.'),
    });
    closeModal();
  }

  return (
    <CheckoutDialog
      title={__('Change expiry date')}
      submitLabel={__('Save')}
      onSubmit={save}
      onClose={closeModal}
    >
      <DateSelect
        name={GIFT_CARD_EXPIRY_FORM_FIELDS.EXPIRY_DATE}
        label={__('Expiry date')}
        placeholder={__('No expiry date')}
        description={__('The gift card can be used up to and including this date.')}
        value={expiryDate}
        currentDate={today}
        disableBeforeDate={today}
        firstDayOfWeek={firstDayOfWeek}
        onChange={setExpiryDate}
        onReset={() => setExpiryDate('')}
      />
    </CheckoutDialog>
  );
}

function EditGiftCard({ card, closeModal }: AboutCard & RoutedModalProps) {
  // Held in state without a setter, so it stays as it was when the form opened even if the card is
  // updated meanwhile. The join needs this fixed starting point to tell which side changed a word.
  const [opened] = useState(() => wordsOf(card));
  const [words, setWords] = useState(opened);
  const join = useJoinWithStored<GiftCardWords>((name) => ({
    label: { [SENDER_NAME]: __('Sender'), [RECIPIENT_NAME]: __('Recipient'), [MESSAGE]: __('Message') }[name],
  }));

  async function save() {
    // Read at the moment of saving, not on opening, so that a colleague's edits made in between
    // take part in the join.
    const stored = wordsOf(await readStoredGiftCard(card));
    const joined = await join({ before: opened, mine: words, stored });
    // Without a joined result nothing is saved and the dialog stays open with the typed words.
    if (!joined) return;
    await withOutcome(saveGiftCard(card.id, joined), {
      done: __('Gift card updated'),
      failed: __('The gift card couldn’t be updated. Please try again.'),
    });
    closeModal();
  }

  return (
    <CheckoutDialog
      title={__('Edit gift card')}
      submitLabel={__('Save')}
      onSubmit={save}
      onClose={closeModal}
    >
      <WordFields words={words} onChange={setWords} />
    </CheckoutDialog>
  );
}

function SendGiftCard({ card, closeModal }: AboutCard & RoutedModalProps) {
  // withKey supplies the key that goes out as the Idempotency-Key header, by which a server can
  // recognise a repeat of the same request.
  const withKey = useIdempotencyKey<object>(() => false);
  // The card's words are only a starting point: changes made here travel with the letter and
  // aren't saved through saveGiftCard.
  const [words, setWords] = useState(() => wordsOf(card));
  const [email, setEmail] = useState('');
  const [isTried, setIsTried] = useState(false);
  // Worked out on each render, so once a first attempt has been made the message follows the
  // typing. Until then it is held back, and an untouched empty field shows no error.
  const error = emailValidator(email);

  async function send() {
    // Must come before the check below, as this is what makes the error visible when sending stops
    // there.
    setIsTried(true);
    if (error) return;
    // Spaces around the address are dropped here, while the field keeps what was typed. The same
    // letter object goes to withKey and to the request, so the key belongs to exactly what is
    // sent.
    const letter = { ...words, recipientEmail: email.trim() };
    await withOutcome(
      withKey(letter, (key) => sendGiftCard(card.id, letter, key)),
      { done: __('Gift card sent'), failed: __('The gift card couldn’t be sent. Please try again.') },
    );
    closeModal();
  }

  return (
    <CheckoutDialog
      title={__('Send gift card')}
      submitLabel={__('Send')}
      onSubmit={send}
      onClose={closeModal}
    >
      <EmailField
        label={__('Email address')}
        value={email}
        error={isTried ? error : undefined}
        onChange={({ target }) => setEmail(target.value)}
      />
      <WordFields words={words} onChange={setWords} />
    </CheckoutDialog>
  );
}

export const ChangeExpiryModal = createModalRoute(ChangeExpiry, 'change-expiry');
export const EditGiftCardModal = createModalRoute(EditGiftCard, 'edit');
export const SendGiftCardModal = createModalRoute(SendGiftCard, 'send-to-email');
