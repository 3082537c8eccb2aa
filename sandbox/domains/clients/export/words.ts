// English, German, Czech, Arabic.
export default `
  Client ID | Kundennummer | Číslo klienta | رقم العميل
  Additional phone | Weitere Telefonnummer | Další telefon | هاتف إضافي
  Source | Kundenquelle | Zdroj klienta | مصدر العميل
  Blocked | Gesperrt | Blokován | محظور
  Accepts marketing emails | Möchte Marketing-E-Mails | Souhlasí s marketingovými e-maily | يقبل رسائل التسويق بالبريد الإلكتروني
  Accepts marketing texts | Möchte Marketing-SMS | Souhlasí s marketingovými SMS | يقبل رسائل التسويق النصية
  Added | Hinzugefügt am | Datum přidání | تاريخ الإضافة
  Non-binary | Divers | Nebinární | غير ثنائي
  Imported | Importiert | Importováno | استيراد`;
