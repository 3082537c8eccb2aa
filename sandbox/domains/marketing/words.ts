// English, German, Czech, Arabic.
export default `
  Client's first name | Vorname des Kunden | Jméno klienta | الاسم الأول للعميل
  Client's last name | Nachname des Kunden | Příjmení klienta | اسم عائلة العميل
  Business name | Name des Unternehmens | Název firmy | اسم النشاط التجاري
  Unsubscribe | Abmelden | Odhlásit odběr | إلغاء الاشتراك
  Text STOP to opt-out | Abmelden mit STOP | Odhlášení: STOP | لإلغاء الاشتراك أرسل STOP`;
