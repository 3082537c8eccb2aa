// English, German, Czech, Arabic.
export default `
  Merchant wallet | Händler-Wallet | Peněženka obchodníka | محفظة التاجر
  Personal wallet | Persönliche Wallet | Osobní peněženka | المحفظة الشخصية`;
