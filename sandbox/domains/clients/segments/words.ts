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
  Birthday today or in the next $1 | Geburtstag heute oder spätestens in $1 | Narozeniny dnes nebo nejpozději za $1 | عيد ميلادهم اليوم أو خلال $1
  date added | angelegt | datum přidání | تاريخ الإضافة
  birthday | Geburtstag | narozeniny | تاريخ الميلاد
  gender | Geschlecht | pohlaví | الجنس
  tag | Schlagwort | štítek klienta | وسم العميل
  source | Kundenquelle | zdroj klienta | مصدر العميل
  referrer | empfohlen von | doporučil(a) | بإحالة من
  occupation | Beruf | povolání | المهنة
  number of appointments | Anzahl der Termine | počet termínů | عدد المواعيد
  appointment date | Datum des Termins | datum termínu | تاريخ الموعد
  booked service | gebuchte Leistung | rezervovaná služba | الخدمة المحجوزة
  team member | Teammitglied | člen týmu | عضو الفريق
  location | Standort | pobočka | الفرع
  first visit | erster Besuch | první návštěva | الزيارة الأولى
  number of no shows | Anzahl versäumter Termine | počet zmeškaných termínů | عدد مرات عدم الحضور
  total spent | Gesamtausgaben | celková útrata | إجمالي الإنفاق
  number of sales | Anzahl der Verkäufe | počet prodejů | عدد المبيعات
  sale date | Datum des Verkaufs | datum prodeje | تاريخ البيع
  item type | Artikelart | typ položky | نوع العنصر
  purchased service | gekaufte Leistung | zakoupená služba | الخدمة المشتراة
  purchased product | gekauftes Produkt | zakoupený produkt | المنتج المشترى
  purchased membership | gekaufte Mitgliedschaft | zakoupené členství | العضوية المشتراة
  last sale | letzter Verkauf | poslední prodej | آخر عملية بيع
  female | weiblich | žena | أنثى
  male | männlich | muž | ذكر
  other | divers | nebinární | غير ثنائي
  no share | keine Angabe | nechce uvést | يفضّل عدم الإفصاح
  service | Leistung | služba | خدمة
  product | Produkt | produkt | منتج
  membership | Mitgliedschaft | členství | عضوية
  package | Paket | balíček | باقة
  gift card | Geschenkkarte | dárková karta | بطاقة هدية
  $1 selected | $1 ausgewählt | vybráno: $1 | المحدد: $1
  $1 and $2 | $1 und $2 | $1 a $2 | $1 و$2
  $1; or $2 | $1; oder $2 | $1; nebo $2 | $1؛ أو $2
  $1 is at least $2 | $1: mindestens $2 | $1: alespoň $2 | $1: $2 على الأقل
  $1 is at most $2 | $1: höchstens $2 | $1: nejvýše $2 | $1: $2 على الأكثر
  $1 is exactly $2 | $1: genau $2 | $1: přesně $2 | $1: $2 بالضبط
  $1 is between $2 | $1: zwischen $2 | $1: v rozmezí $2 | $1: بين $2
  $1 contains $2 | $1: enthält $2 | $1: obsahuje $2 | $1: يحتوي على $2
  $1 does not contain $2 | $1: enthält nicht $2 | $1: neobsahuje $2 | $1: لا يحتوي على $2
  $1 is any of $2 | $1: $2 | $1: $2 | $1: $2
  $1 is none of $2 | $1: außer $2 | $1: kromě $2 | $1: باستثناء $2
  $1 is before $2 | $1: vor dem $2 | $1: před datem $2 | $1: قبل $2
  $1 is after $2 | $1: nach dem $2 | $1: po datu $2 | $1: بعد $2
  $1 is in the future | $1: heute oder später | $1: dnes nebo později | $1: اليوم أو بعده
  $1 is in the next $2 | $1: innerhalb von $2 | $1: nejpozději za $2 | $1: خلال $2
  $1 is $2 | $1: $2 | $1: $2 | $1: $2
  $1 is not $2 | $1: nicht $2 | $1: ne $2 | $1: ليس $2`;
