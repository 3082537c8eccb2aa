const DAY = 86_400_000;

/** Negative if the nearest birthday has passed. Both dates are in UTC, such as "1991-11-08". */
export function daysToNearestBirthday(birthday: string, today: string): number {
  const [born, now] = [new Date(birthday), new Date(today)];
  const start = Date.UTC(now.getUTCFullYear(), now.getUTCMonth(), now.getUTCDate());
  const month = born.getUTCMonth();
  const distances = [-1, 0, 1].map((years) => {
    const year = now.getUTCFullYear() + years;
    // People born on 29 February celebrate on the 28th in other years.
    const day = Math.min(Date.UTC(year, month, born.getUTCDate()), Date.UTC(year, month + 1, 0));
    return (day - start) / DAY;
  });
  return distances.reduce((nearest, days) => (Math.abs(days) < Math.abs(nearest) ? days : nearest));
}
