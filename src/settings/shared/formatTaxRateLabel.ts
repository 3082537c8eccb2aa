import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { comma } from '#src/localisation/texts/comma.ts';

interface Rated {
  rate?: string | number | null;
}

/** "VAT (20%)", and for a group "Local (5%, 10%)": each rate of its members once. */
export function formatTaxRateLabel({
  name,
  rate,
  taxRates,
}: Rated & { name: string; taxRates?: readonly Rated[] | null }) {
  const rates = new Set([...(taxRates ?? []), { rate }].map((one) => Number(one.rate)).filter(Boolean));
  return `${name} (${(rates.size ? [...rates] : [0]).map((percentage) => formatPercentage({ percentage })).join(comma())})`;
}
