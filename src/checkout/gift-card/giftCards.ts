/*
 * Reads and writes gift cards through giftCardsApi, for the card's screens and dialogs. Cards
 * themselves are taken from the store as GiftCard records, whereas the activity log is returned
 * straight to the hook's caller as rows. Both kinds of write wrap their attributes in the same
 * envelope and name the card by the id beside the body.
 */
import { giftCardsApi } from '#src/catalog/shared/giftCardsApi.ts';
import { GiftCard } from '#src/catalog/shared/soldModels.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';
import { toRow } from '#src/core/store/resourceRows.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import type { WireRow } from '#src/core/wire.ts';

export const GIFT_CARD_EXPIRY_FORM_FIELDS = { EXPIRY_DATE: 'expiryDate' } as const;
/**
 * The values are property names of GiftCardWords, and the dialogs use them to index it.
 */
export const GIFT_CARD_DETAILS_FORM_FIELDS = {
  SENDER_NAME: 'senderName',
  RECIPIENT_NAME: 'recipientName',
  MESSAGE: 'message',
} as const;

export type GiftCardWords = Pick<GiftCard, 'senderName' | 'recipientName' | 'message'>;

export type GiftCardActivity = WireRow<'gift-card-activities'>;

export const formatGiftCardDate = formatDate;

const readGiftCard = (id: string) => giftCardsApi.readGiftCard({ id });

/** The current version, including a colleague's changes since it was opened. */
export async function readStoredGiftCard(opened: GiftCard) {
  // The result is ignored: the record is taken from the store afterwards, so the read has to
  // finish first.
  await readGiftCard(opened.id);
  // The state is fetched after the wait, since one taken earlier would hold the old card. If the
  // store has no such record, the caller gets back the card it passed in.
  return new Session(store.getState().orm).get(GiftCard, opened.id) ?? opened;
}

export function useGiftCard(id: string) {
  return useRecord(GiftCard, id, readGiftCard);
}

export function useGiftCardActivity(giftCardId: string) {
  // The id comes in as an argument of the read instead of from the closure, so each read uses the
  // id it was started for.
  return useNewestRead(giftCardId, async (id) => {
    const { data } = await giftCardsApi.getGiftCardActivityLog({ id });
    return data.map(toRow);
  });
}

const bodyOf = (attributes: object) => ({ data: { type: 'gift-cards', attributes } });

/**
 * Takes any subset of the attributes, and those left out are absent from the body. A change of
 * expiry date therefore sends no words.
 */
export const saveGiftCard = (
  id: string,
  changes: Partial<GiftCardWords & Pick<GiftCard, 'expirationDate'>>,
) => giftCardsApi.updateGiftCard({ id, body: bodyOf(changes) });

/**
 * The key travels as a header, outside the letter.
 */
export const sendGiftCard = (id: string, letter: GiftCardWords & { recipientEmail: string }, key: string) =>
  giftCardsApi.shareGiftCard({ id, body: bodyOf(letter) }, { headers: { 'Idempotency-Key': key } });
