// English, German, Czech, Arabic.
export default `
  New clients | Neue Kunden | Noví klienti | العملاء الجدد
  Recent clients | Kürzlich hier | Nedávní klienti | زاروا مؤخرًا
  First visit | Erster Besuch | První návštěva | الزيارة الأولى
  Loyal clients | Stammkunden | Věrní klienti | العملاء الأوفياء
  Lapsed clients | Ausgebliebene Kunden | Neaktivní klienti | العملاء المنقطعون
  High spenders | Umsatzstarke Kunden | Klienti s vysokou útratou | الأعلى إنفاقًا
  Upcoming birthdays | Bald Geburtstag | Blížící se narozeniny | أعياد الميلاد القادمة
  Added in the last $1 | Angelegt vor höchstens $1 | Přidáni nejvýše $1 zpět | تمت إضافتهم خلال آخر $1
  Had an appointment in the last $1 | Termin vor höchstens $1 | Návštěva nejvýše $1 zpět | كان لهم موعد خلال آخر $1
  First appointment booked | Erster Termin gebucht | První termín objednán | حُجز الموعد الأول
  First appointment booked within the next $1 | Erster Termin spätestens in $1 | První termín nejpozději za $1 | الموعد الأول خلال $1
  $1 or more purchases in the last $2 | $1 oder mehr Käufe, spätestens vor $2 | Nákupy: $1 a více, nejvýše $2 zpět | المشتريات: $1 أو أكثر خلال آخر $2
  $1, but none in the last $2 | $1, aber keiner seit $2 | $1, ale už $2 žádný | $1، ولا شيء خلال آخر $2
  Spent $1 or more in the last $2 | Seit $2 $1 oder mehr ausgegeben | Útrata $1 a více, nejvýše $2 zpět | أنفقوا $1 أو أكثر خلال آخر $2
  Spent $1 or more on $3 in the last $2 | Seit $2 $1 oder mehr für $3 ausgegeben | Útrata $1 a více za $3, nejvýše $2 zpět | أنفقوا $1 أو أكثر على $3 خلال آخر $2
  selected services | ausgewählte Leistungen | vybrané služby | خدمات محددة
  selected products | ausgewählte Produkte | vybrané produkty | منتجات محددة
  selected memberships | ausgewählte Mitgliedschaften | vybraná členství | عضويات محددة
  gift cards | Geschenkkarten | dárkové karty | بطاقات الهدايا
  Birthday today or in the next $1 | Geburtstag heute oder spätestens in $1 | Narozeniny dnes nebo nejpozději za $1 | عيد ميلادهم اليوم أو خلال $1`;
