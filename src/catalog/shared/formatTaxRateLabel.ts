interface Rated {
  rate?: string | number | null;
}

/** "VAT (20%)"; a group names each rate of its members once. Without a rate above 0 the name stands alone. */
export function formatTaxRateLabel(tax: Rated & { name: string; taxRates?: readonly Rated[] | null }) {
  const rates = new Set([...(tax.taxRates ?? []), tax].map(({ rate }) => Number(rate)).filter(Boolean));
  return rates.size ? `${tax.name} (${[...rates].join('%, ')}%)` : tax.name;
}
