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
  Paid with credits | Mit Guthaben bezahlt | Zaplaceno kreditem | مدفوع من الرصيد
  You paid $1 of it at the time of purchase. | Davon haben Sie $1 schon beim Kauf bezahlt. | Z toho jste $1 zaplatili už při nákupu. | دفعت منها $1 عند الشراء.
  Issued on $1. | Ausgestellt am $1. | Vystaveno $1. | صدرت في $1.
  Not paid yet. To pay now, add a card under Settings, Billing. | Noch nicht bezahlt. Um jetzt zu bezahlen, fügen Sie unter „Einstellungen“, „Abrechnung“ eine Karte hinzu. | Zatím nezaplaceno. Chcete-li zaplatit hned, přidejte kartu v Nastavení, Fakturace. | لم تُدفع بعد. للدفع الآن، أضف بطاقة من الإعدادات، الفوترة.
  Your invoice for $1: $2 | Ihre Rechnung für $1: $2 | Vaše faktura za $1: $2 | فاتورتك عن $1: $2
  Quorvel invoice | Quorvel-Rechnung | Faktura od Quorvelu | فاتورة Quorvel
  Credits | Guthaben | Kredit | الرصيد
  Wallet balance | Wallet-Guthaben | Zůstatek v peněžence | رصيد المحفظة
  Reverse charge: your business reports the VAT. | Reverse Charge: Ihr Unternehmen führt die Umsatzsteuer ab. | Přenesená daňová povinnost: DPH odvádí váš podnik. | الاحتساب العكسي: يتولى نشاطك التجاري الإقرار بضريبة القيمة المضافة.
  Paid on $1: $2. | Bezahlt am $1: $2. | Zaplaceno $1: $2. | دُفعت في $1: $2.`;
