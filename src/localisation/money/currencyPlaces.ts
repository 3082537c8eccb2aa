// The forint's hundredth exists only on paper.
const WITHOUT_HUNDREDTHS = new Set(
  'BIF CLP DJF GNF HUF ISK JPY KMF KRW PYG RWF UGX VND VUV XAF XOF XPF'.split(' '),
);
const WITH_THOUSANDTHS = new Set('BHD IQD JOD KWD LYD OMR TND'.split(' '));

/** The number of decimals that people really pay with. */
export function placesOf(currencyCode: string): number {
  if (WITHOUT_HUNDREDTHS.has(currencyCode)) return 0;
  return WITH_THOUSANDTHS.has(currencyCode) ? 3 : 2;
}
