import { giftCardsApi } from '#src/catalog/shared/giftCardsApi.ts';
import { GiftCard } from '#src/catalog/shared/soldModels.ts';
import type { GiftCardActivityType } from '#src/checkout/wire.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { useRecord } from '#src/core/store/useRecord.ts';

export const GIFT_CARD_EXPIRY_FORM_FIELDS = { EXPIRY_DATE: 'expiryDate' } as const;
export const GIFT_CARD_DETAILS_FORM_FIELDS = {
  SENDER_NAME: 'senderName',
  RECIPIENT_NAME: 'recipientName',
  MESSAGE: 'message',
} as const;

export type GiftCardWords = Pick<GiftCard, 'senderName' | 'recipientName' | 'message'>;

/** Beside the first three, each kind has only its own fields. */
export interface GiftCardActivity {
  id: string;
  activityType: GiftCardActivityType;
  createdAt: string;
  employeeId?: string | null;
  customerId?: string | null;
  amount?: string | null;
  saleId?: string | null;
  receiptNumber?: string | null;
  voucherName?: string | null;
  senderName?: string | null;
  recipientEmail?: string | null;
  oldExpirationDate?: string | null;
  newExpirationDate?: string | null;
}

export const formatGiftCardDate = formatDate;

const CHANGED_BY = ['giftCards', 'sales'];
const readGiftCard = (id: string) => giftCardsApi.readGiftCard({ id });

export function useGiftCard(id: string) {
  // What is on the screen stays when a later read fails.
  useTableChanges(CHANGED_BY, () => readGiftCard(id).catch(() => {}));
  return useRecord(GiftCard, id, readGiftCard);
}

export function useGiftCardActivity(giftCardId: string) {
  const log = useNewestRead(giftCardId, async (id) => {
    type Answer = { data: { id: string; attributes: Omit<GiftCardActivity, 'id'> }[] };
    const { data } = await giftCardsApi.getGiftCardActivityLog<Answer>({ id });
    return data.map((entry): GiftCardActivity => ({ ...entry.attributes, id: entry.id }));
  });
  useTableChanges(CHANGED_BY, log.reload);
  return log;
}

const bodyOf = (attributes: object) => ({ data: { type: 'gift-cards', attributes } });

export const saveGiftCard = (
  id: string,
  changes: Partial<GiftCardWords & Pick<GiftCard, 'expirationDate'>>,
) => giftCardsApi.updateGiftCard({ id, body: bodyOf(changes) });

export const sendGiftCard = (id: string, letter: GiftCardWords & { recipientEmail: string }, key: string) =>
  giftCardsApi.shareGiftCard({ id, body: bodyOf(letter) }, { headers: { 'Idempotency-Key': key } });
