// English, German, Czech, Arabic.
export default `
  Fees | Gebühren | Poplatky | الرسوم
  Payment fees | Zahlungsgebühren | Poplatky za platby | رسوم الدفع
  New client fees | Gebühren für neue Kunden | Poplatky za nové klienty | رسوم العملاء الجدد`;
