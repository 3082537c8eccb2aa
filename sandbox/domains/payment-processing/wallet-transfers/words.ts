// English, German, Czech, Arabic.
export default `
  Merchant wallet | Händler-Wallet | Obchodní peněženka | محفظة التاجر
  Personal wallet | Persönliche Wallet | Osobní peněženka | المحفظة الشخصية`;
