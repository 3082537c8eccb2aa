// English, German, Czech, Arabic.
export default `
  Invoice $1 | Rechnung $1 | Faktura $1 | فاتورة $1
  Credit note $1 | Gutschrift $1 | Dobropis $1 | إشعار دائن $1
  Plan | Tarif | Tarif | الخطة
  VAT | USt. | DPH | ضريبة القيمة المضافة
  Marketplace booking fees | Marktplatz-Buchungsgebühren | Poplatky za rezervace z tržiště | رسوم حجوزات المنصة
  Card fees | Kartengebühren | Poplatky za karty | رسوم البطاقات
  Text messages | SMS | SMS | الرسائل النصية
  Communication balance | Nachrichten-Guthaben | Kredit na zprávy | رصيد الرسائل
  Paid with credits | Mit Guthaben bezahlt | Zaplaceno kreditem | مدفوع من الرصيد`;
