import type { Item } from '#sandbox/model/orders.ts';
import type { Visit } from '#sandbox/http/Visit.ts';

/** Salons name what they sell themselves, except gift cards. */
export const nameLine = (
  { type, name }: Pick<Item, 'type' | 'name'>,
  { words, workspace }: Pick<Visit, 'words' | 'workspace'>,
) => (type === 'GIFT_CARD' ? words.prepaid(name, workspace) : name);
