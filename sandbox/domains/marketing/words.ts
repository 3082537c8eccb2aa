// English, German, Czech, Arabic.
export default `
  Client’s first name | Vorname des Kunden | Jméno klienta | الاسم الأول للعميل
  Client’s last name | Nachname des Kunden | Příjmení klienta | اسم عائلة العميل
  Business name | Name des Unternehmens | Název podniku | اسم النشاط التجاري
  Special offer | Sonderangebot | Speciální nabídka | عرض خاص
  Unsubscribe | Abmelden | Odhlásit odběr | إلغاء الاشتراك
  Text STOP to opt out | Abmelden mit STOP | Odhlášení: STOP | لإلغاء الاشتراك أرسل STOP
  $1 off $2 at $3. Book here: | $1 Rabatt auf $2 bei $3. Jetzt buchen: | $3: sleva $1 na $2. Rezervujte zde: | خصم $1 على $2 لدى $3. احجز هنا:
  $1 off your next visit to $2. Book here: | $1 Rabatt auf Ihren nächsten Besuch bei $2. Jetzt buchen: | $2: sleva $1 na vaši další návštěvu. Rezervujte zde: | خصم $1 على زيارتك القادمة إلى $2. احجز هنا:
  $1 off selected services at $2. Book here: | $1 Rabatt auf ausgewählte Leistungen bei $2. Jetzt buchen: | $2: sleva $1 na vybrané služby. Rezervujte zde: | خصم $1 على خدمات مختارة لدى $2. احجز هنا:
  A treat for someone special: vouchers from $1 | Eine Freude für jemand Besonderen: Gutscheine von $1 | Radost pro někoho výjimečného: poukazy od $1 | هدية لمن تحب: قسائم من $1`;
