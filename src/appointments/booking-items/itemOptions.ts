// The choices that the pickers offer for an item.
import type { ReactNode } from 'react';
import { DURATION_OPTIONS } from '#src/catalog/shared/durationOptions.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { PRICE_TYPE, type PriceType } from '#src/core/wire.ts';
import { createPriceFormatter } from '#src/localisation/money/formatPrice.ts';

const LONGEST_SERVICE = 46_800;

/** The usual lengths, and the item's own at its place among them, so that it can always be shown. */
export function getServiceDurationOptions(currentSeconds?: number | null) {
  const usual = [...DURATION_OPTIONS.map(({ value }) => value), LONGEST_SERVICE];
  return [...new Set([...usual, currentSeconds ?? LONGEST_SERVICE])]
    .toSorted((a, b) => a - b)
    .map((seconds) => ({ value: String(seconds), text: formatDuration({ seconds }) }));
}

interface ServiceOption {
  durationInSeconds: number;
  retailPrice: string | number | null | undefined;
  priceType?: PriceType | null;
  currencyCode: string;
}

/** "45 min, £58" */
export function describeServiceOption({
  durationInSeconds,
  retailPrice,
  priceType,
  currencyCode,
}: ServiceOption) {
  const price = createPriceFormatter(currencyCode)({
    price: retailPrice,
    priceType: priceType ?? PRICE_TYPE.FIXED,
    enableFromFree: true,
  });
  return `${formatDuration({ seconds: durationInSeconds })}, ${price}`;
}

const EMPLOYEE_OPTION_TYPES = ['available-employee', 'unavailable-employee', 'placeholder'] as const;

interface EmployeeOption {
  id: string;
  type: (typeof EMPLOYEE_OPTION_TYPES)[number];
  name: string;
  description?: string;
  avatar?: ReactNode;
}

const isEmployeeOption = (entry: { type: string }): entry is EmployeeOption =>
  EMPLOYEE_OPTION_TYPES.some((type) => type === entry.type);

/** Picks the team members out of a list that also contains headings. */
export const toEmployeeOptions = (entries: readonly { type: string }[]): EmployeeOption[] =>
  entries
    .filter(isEmployeeOption)
    .map(({ id, type, name, description, avatar }) => ({ id, type, name, description, avatar }));

export const hasOptionDescription = ({ description }: Pick<EmployeeOption, 'description'>) =>
  Boolean(description);

export const hasOptionAvatar = ({ avatar }: Pick<EmployeeOption, 'avatar'>) => avatar !== undefined;

type MaybeId = string | null | undefined;

/** A copy with the first id that is set; null if there is neither an entity nor an id. */
export function withEffectiveId<Entity extends { id?: MaybeId }>(
  entity: Entity | null | undefined,
  preferredId?: MaybeId,
  fallbackId?: MaybeId,
): (Entity & { id: string }) | null {
  const id = [preferredId, fallbackId, entity?.id].find(Boolean);
  return entity && id?.trim() ? { ...entity, id } : null;
}
