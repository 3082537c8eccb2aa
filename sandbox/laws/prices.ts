// Prices that differ from the menu's, and what messages say of them.
import { DEAL_RESOURCE } from '#src/marketing/wire.ts';
import { cents, total } from './numbers.ts';
import { PLACES, type Salon } from './Salon.ts';

/** Afternoons cost a fifth more, for whoever books. */
export function raiseAfternoons({ send }: Salon) {
  const everything = { all: true, ids: [] };
  const afternoon = {
    startTimeInSeconds: '50400',
    endTimeInSeconds: '86400',
    kind: 'smart_increase',
    value: { number: '20', type: 'percentage' },
  };
  return send('PUT', `/api/${DEAL_RESOURCE.PEAK_PRICING}`, {
    locationIds: PLACES,
    employees: everything,
    services: everything,
    packages: everything,
    applyFor: 'all',
    timeRanges: Array.from({ length: 7 }, () => ({ enabled: true, ranges: [afternoon] })),
  });
}

/** Messages about visits say what these cost. */
export async function namePricesInMails({ send }: Salon) {
  for (const type of ['CONFIRMATION', 'RESCHEDULE', 'REMINDER_1']) {
    const address = `/api/client-notifications-notification-types-v3/${type}`;
    const { data } = await send('GET', address);
    const emailContent = data.attributes['email-content'];
    await send('PUT', address, { emailContent, commonSettings: { displayPrices: true, importantInfo: '' } });
  }
}

/** What the page of a visit says that it costs. */
export const priceOnPage = (html: string) =>
  cents(/>(?:Total: from )?£([\d,.]+)</.exec(html)?.[1]?.replaceAll(',', ''));

/** What a mail says that a visit costs, if it does. */
export function priceInMail(html: string): number | undefined {
  const amounts = [...html.matchAll(/<td align="right"[^>]*>[^<\d]*([\d,]+(?:\.\d\d)?)/g)];
  return amounts.length ? total(amounts, ([, amount]) => cents(amount!.replaceAll(',', ''))) : undefined;
}
