// English, German, Czech, Arabic.
export default `
  New clients | Neue Kunden | Noví klienti | العملاء الجدد
  Recent clients | Kunden der letzten Zeit | Nedávní klienti | عملاء الفترة الأخيرة
  First visit | Erster Besuch | První návštěva | الزيارة الأولى
  Loyal clients | Stammkunden | Věrní klienti | العملاء الأوفياء
  Lapsed clients | Ausgebliebene Kunden | Neaktivní klienti | العملاء المنقطعون
  High spenders | Umsatzstarke Kunden | Klienti s vysokou útratou | الأعلى إنفاقًا
  Upcoming birthdays | Bald Geburtstag | Blížící se narozeniny | أعياد الميلاد القادمة
  Added $1 | Angelegt $1 | Přidáni $1 | تمت إضافتهم $1
  Had an appointment $1 | Termin $1 | Termín $1 | كان لديهم موعد $1
  First appointment booked | Erster Termin gebucht | První termín objednán | حُجز الموعد الأول
  First appointment in the next $1 | Erster Termin innerhalb von $1 | První termín nejpozději za $1 | الموعد الأول خلال $1
  $1 or more purchases $2 | $1 oder mehr Käufe $2 | Počet nákupů $2: $1 a více | المشتريات: $1 أو أكثر $2
  $1, but none $2 | $1, aber keiner $2 | $1, ale žádný $2 | $1، ولا شيء $2
  Spent $1 or more $2 | Ausgaben $2: $1 oder mehr | Útrata $2: $1 a více | أنفقوا $1 أو أكثر $2
  Spent $1 or more on $3 $2 | Ausgaben für $3 $2: $1 oder mehr | Útrata za $3 $2: $1 a více | أنفقوا $1 أو أكثر على $3 $2
  selected services | ausgewählte Leistungen | vybrané služby | خدمات محددة
  selected products | ausgewählte Produkte | vybrané produkty | منتجات محددة
  selected memberships | ausgewählte Mitgliedschaften | vybraná členství | عضويات محددة
  gift cards | Geschenkkarten | dárkové karty | بطاقات الهدايا
  Birthday today or in the next $1 | Geburtstag heute oder spätestens in $1 | Narozeniny dnes nebo nejpozději za $1 | عيد ميلادهم اليوم أو خلال $1`;
