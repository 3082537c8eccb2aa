// What the page on which clients confirm a visit says about canceling it.
import { cents } from '#sandbox/laws/numbers.ts';

const HOURS = { minute: 1 / 60, hour: 1, day: 24 };

export interface Terms {
  strategy: string;
  /** Until how many hours before the visit it costs nothing to cancel. */
  hours: number;
  /** What is kept from then on, in cents. */
  fee: number;
}

export function termsOnPage(html: string, strategy: string): Terms {
  const text = html
    .replaceAll(/<[^>]+>/g, ' ')
    .replaceAll('&#39;', '’')
    .replaceAll(/(&nbsp;|\s)+/g, ' ');
  const amount = (pattern: RegExp) => cents((pattern.exec(text)?.[1] ?? '0').replaceAll(',', ''));
  const [, count, unit] = /(?:at least|less than) ([\d.]+) (minute|hour|day)s? before/.exec(text) ?? [];
  return {
    strategy,
    hours: count ? Number(count) * HOURS[unit as keyof typeof HOURS] : Infinity,
    fee: strategy === 'DEPOSIT' ? amount(/Pay £([\d.,]+) deposit/) : amount(/If you cancel[^£]*£([\d.,]+\d)/),
  };
}
