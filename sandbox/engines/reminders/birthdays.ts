import type { Client } from '#sandbox/model/clients.ts';
import { twoDigits } from '#sandbox/world/wallClock.ts';

/** From a day on. People born on 29 February celebrate on the 28th in the other years. */
export function nextBirthday(birthday: NonNullable<Client['birthday']>, today: string): string {
  const monthDay = `${twoDigits(birthday.month)}-${twoDigits(birthday.day)}`;
  const year = Number(today.slice(0, 4)) + (monthDay < today.slice(5) ? 1 : 0);
  return monthDay === '02-29'
    ? Temporal.PlainDate.from({ ...birthday, year }).toString()
    : `${year}-${monthDay}`;
}
