// Some have hundredths that exist only on paper, such as the forint and the rupiah.
const WITHOUT_HUNDREDTHS = new Set(
  (
    'AFN ALL BIF CLP COP DJF GNF HUF IDR IQD IRR ISK JPY KMF KPW KRW LAK LBP MGA MMK PKR PYG RWF SOS SYP UGX VND VUV ' +
    'XAF XOF XPF YER'
  ).split(' '),
);
const WITH_THOUSANDTHS = new Set('BHD JOD KWD LYD OMR TND'.split(' '));

/** The number of decimals that people really pay with. */
export function placesOf(currencyCode: string): number {
  if (WITHOUT_HUNDREDTHS.has(currencyCode)) return 0;
  return WITH_THOUSANDTHS.has(currencyCode) ? 3 : 2;
}
