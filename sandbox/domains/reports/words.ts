// English, German, Czech, Arabic.
export default `
  Standard | Standard | Standardní | قياسية
  Favorites | Favoriten | Oblíbené | المفضلة
  Shared with me | Mit mir geteilt | Sdíleno se mnou | تمت مشاركتها معي
  Custom | Eigene | Vlastní | مخصصة
  Sales summary | Umsatzübersicht | Přehled prodejů | ملخص المبيعات
  Sales by day, team member, location or item | Verkäufe nach Tag, Teammitglied, Standort oder Artikel | Prodeje podle dne, člena týmu, pobočky nebo položky | المبيعات حسب اليوم أو عضو الفريق أو الفرع أو العنصر
  Payments summary | Zahlungsübersicht | Přehled plateb | ملخص المدفوعات
  Payments and refunds by payment method | Zahlungen und Erstattungen nach Zahlungsart | Platby a vrácené peníze podle způsobu platby | المدفوعات والمبالغ المستردة حسب طريقة الدفع
  Payments for your sales | Zahlungen für Ihre Verkäufe | Platby za vaše prodeje | المدفوعات مقابل مبيعاتك
  Finance summary | Finanzübersicht | Finanční přehled | الملخص المالي
  Sales, taxes and payments on one page | Umsätze, Steuern und Zahlungen auf einer Seite | Prodeje, daně a platby na jedné stránce | المبيعات والضرائب والمدفوعات في صفحة واحدة
  Every booked service and its value | Jede gebuchte Leistung mit ihrem Wert | Každá objednaná služba a její hodnota | كل خدمة محجوزة وقيمتها
  Working hours, and how much of that time was booked | Arbeitszeiten und wie viel davon gebucht war | Pracovní doba a kolik z ní bylo obsazeno | ساعات العمل ومقدار المحجوز منها
  Stock on hand | Lagerbestand | Stav zásob | المخزون المتوفر
  Quantity and value of each product in stock | Menge und Wert aller Produkte auf Lager | Množství a hodnota produktů na skladě | كمية كل منتج في المخزون وقيمته
  Sales | Umsätze | Prodeje | المبيعات
  Stock | Bestand | Sklad | المخزون
  Day | Tag | Den | اليوم
  Week | Woche | Týden | الأسبوع
  Month | Monat | Měsíc | الشهر
  Quarter | Quartal | Čtvrtletí | الربع
  Year | Jahr | Rok | السنة
  Team member | Teammitglied | Člen týmu | عضو الفريق
  Collected by | Kassiert von | Kdo přijal platbu | مستلم المبلغ
  No team member | Kein Teammitglied | Bez člena týmu | بدون عضو فريق
  Location | Standort | Pobočka | الفرع
  Client | Kunde | Klient | العميل
  Walk-In | Laufkunde | Bez objednání | عميل بدون موعد
  Service | Leistung | Služba | الخدمة
  Service or product | Leistung oder Produkt | Služba nebo produkt | الخدمة أو المنتج
  Type | Art | Typ | النوع
  Date | Datum | Datum | التاريخ
  Sale date | Verkaufsdatum | Datum prodeje | تاريخ البيع
  Items sold | Verkaufte Artikel | Prodané položky | العناصر المباعة
  Scheduled appointments | Geplante Termine | Naplánované termíny | المواعيد المجدولة
  Returning clients | Wiederkehrende Kunden | Vracející se klienti | العملاء العائدون
  Booking channels | Buchungskanäle | Rezervační kanály | قنوات الحجز
  Top team members | Die besten Teammitglieder | Nejlepší členové týmu | أفضل أعضاء الفريق
  Locations | Standorte | Pobočky | الفروع
  The biggest changes | Die größten Veränderungen | Největší změny | أبرز التغييرات
  Where your sales come from | Woher Ihre Umsätze kommen | Odkud pocházejí vaše prodeje | مصادر مبيعاتك
  Changes | Veränderungen | Změny | التغييرات
  vs the same day last week | ggü. demselben Tag der Vorwoche | proti stejnému dni minulého týdne | مقارنةً باليوم نفسه من الأسبوع الماضي
  vs this time last week | ggü. dieser Zeit der Vorwoche | proti této době minulého týdne | مقارنةً بالوقت نفسه من الأسبوع الماضي
  vs the same days last week | ggü. denselben Tagen der Vorwoche | proti stejným dnům minulého týdne | مقارنةً بالأيام نفسها من الأسبوع الماضي
  vs the same days last month | ggü. denselben Tagen des Vormonats | proti stejným dnům minulého měsíce | مقارنةً بالأيام نفسها من الشهر الماضي
  Everything sold, with taxes and tips, minus refunds | Alles Verkaufte mit Steuern und Trinkgeld, abzüglich Erstattungen | Vše prodané s daněmi a spropitným bez vrácených částek | كل ما تم بيعه مع الضرائب والإكراميات، بعد خصم المبالغ المستردة
  Excluding cancellations and no-shows | Ohne Stornierungen und Ausfälle | Bez zrušených termínů a termínů, na které klient nepřišel | باستثناء الإلغاءات وحالات عدم الحضور
  In the next seven days, regardless of the period you choose | In den nächsten sieben Tagen, unabhängig vom gewählten Zeitraum | V příštích sedmi dnech bez ohledu na zvolené období | خلال الأيام السبعة القادمة أيًا كانت الفترة المختارة
  Share of working hours that were booked | Gebuchter Anteil der Arbeitszeit | Podíl obsazené pracovní doby | نسبة المحجوز من ساعات العمل
  Returning clients as a share of all clients | Anteil der Stammkunden an allen Kunden | Podíl vracejících se klientů | نسبة العملاء العائدين من جميع العملاء
  How appointments were booked, and their value | Wie Termine gebucht wurden und was sie wert sind | Jak byly termíny objednány a jakou mají hodnotu | طرق حجز المواعيد وقيمتها
  Net sales | Nettoumsatz | Čisté prodeje | صافي المبيعات
  Taxes | Steuern | Daně | الضرائب
  Tax | Steuer | Daň | الضريبة
  Taxable sales | Steuerpflichtiger Umsatz | Zdanitelné prodeje | المبيعات الخاضعة للضريبة
  Tips | Trinkgeld | Spropitné | الإكراميات
  Total sales | Gesamtumsatz | Prodeje celkem | إجمالي المبيعات
  Services | Leistungen | Služby | الخدمات
  Add-ons | Extras | Doplňky | الخدمات الإضافية
  Products | Produkte | Produkty | المنتجات
  Memberships | Mitgliedschaften | Členství | العضويات
  Packages | Pakete | Balíčky | الباقات
  Vouchers | Gutscheine | Poukazy | القسائم
  Gift cards | Geschenkkarten | Dárkové karty | بطاقات الهدايا
  No-show fees | Ausfallgebühren | Poplatky za nedostavení se | رسوم عدم الحضور
  Cancellation fees | Stornogebühren | Storno poplatky | رسوم الإلغاء
  Service charges | Servicegebühren | Servisní poplatky | رسوم الخدمة
  Payment method | Zahlungsart | Způsob platby | طريقة الدفع
  Payment date | Zahlungsdatum | Datum platby | تاريخ الدفع
  Payment | Zahlung | Platba | الدفعة
  Payments | Zahlungen | Platby | المدفوعات
  Paid | Bezahlt | Zaplaceno | المدفوع
  Refunded | Erstattet | Vráceno | المسترد
  From sales to payments | Von den Umsätzen zu den Zahlungen | Od prodejů k platbám | من المبيعات إلى المدفوعات
  Step | Schritt | Krok | الخطوة
  Gift cards and vouchers sold | Verkaufte Geschenkkarten und Gutscheine | Prodané dárkové karty a poukazy | بطاقات الهدايا والقسائم المباعة
  Sales without gift cards and vouchers | Umsätze ohne Geschenkkarten und Gutscheine | Prodeje bez dárkových karet a poukazů | المبيعات دون بطاقات الهدايا والقسائم
  Gift cards and vouchers redeemed | Eingelöste Geschenkkarten und Gutscheine | Uplatněné dárkové karty a poukazy | بطاقات الهدايا والقسائم المستخدمة
  Deposits received | Erhaltene Anzahlungen | Přijaté zálohy | العرابين المستلمة
  Deposits used | Verrechnete Anzahlungen | Využité zálohy | العرابين المستخدمة
  Unpaid amounts and later payments | Offene Beträge und spätere Zahlungen | Neuhrazené částky a pozdější platby | المبالغ غير المدفوعة والدفعات اللاحقة
  Received for self-employed team members | Für selbstständige Teammitglieder erhalten | Přijato pro členy týmu, kteří jsou OSVČ | المستلم لأعضاء الفريق المستقلين
  Sales of self-employed team members | Umsätze selbstständiger Teammitglieder | Prodeje členů týmu, kteří jsou OSVČ | مبيعات أعضاء الفريق المستقلين
  Average payment | Durchschnittliche Zahlung | Průměrná platba | متوسط الدفعة
  Total | Gesamt | Celkem | الإجمالي
  Sale | Verkauf | Prodej | عملية بيع
  Refund | Erstattung | Vrácení peněz | استرداد
  Cash | Bar | Hotovost | نقدًا
  Other | Sonstiges | Jiné | أخرى
  QR code | QR-Code | QR kód | رمز QR
  Payment link | Zahlungslink | Platební odkaz | رابط الدفع
  Gift card | Geschenkkarte | Dárková karta | بطاقة الهدية
  Voucher | Gutschein | Poukaz | القسيمة
  Card terminal | Kartenterminal | Platební terminál | جهاز الدفع
  Card entered manually | Manuelle Karteneingabe | Ručně zadaná karta | بطاقة مدخلة يدويًا
  Card on file | Hinterlegte Karte | Uložená karta | بطاقة محفوظة
  Quorvel gift card | Quorvel-Geschenkkarte | Dárková karta Quorvel | بطاقة هدية Quorvel
  Deposit | Anzahlung | Záloha | العربون
  Appointment | Termin | Termín | الموعد
  Appointments | Termine | Termíny | المواعيد
  Appointment date | Termindatum | Datum termínu | تاريخ الموعد
  Booked on | Gebucht am | Objednáno dne | تاريخ الحجز
  Status | Status | Stav | الحالة
  Canceled or no-show | Storniert oder nicht erschienen | Zrušeno, nebo klient nepřišel | ملغى أو لم يحضر
  Booked time | Gebuchte Zeit | Obsazený čas | الوقت المحجوز
  Working hours | Arbeitszeiten | Pracovní doba | ساعات العمل
  Days | Tage | Dny | الأيام
  Product | Produkt | Produkt | المنتج
  Category | Kategorie | Kategorie | الفئة
  No category | Keine Kategorie | Bez kategorie | بدون فئة
  Brand | Marke | Značka | العلامة التجارية
  No brand | Keine Marke | Bez značky | بدون علامة تجارية
  Supplier | Lieferant | Dodavatel | المورّد
  No supplier | Kein Lieferant | Bez dodavatele | بدون مورّد
  In stock | Auf Lager | Skladem | في المخزون
  Stock cost | Einkaufswert | Nákupní hodnota | تكلفة المخزون
  Retail value | Verkaufswert | Prodejní hodnota | قيمة البيع
  New | Neu | Nový | جديد
  Confirmed | Bestätigt | Potvrzený | مؤكد
  Arrived | Eingetroffen | Na místě | وصل
  Started | Begonnen | Zahájený | بدأ
  Completed | Abgeschlossen | Dokončený | مكتمل
  No-show | Nicht erschienen | Nedostavil se | لم يحضر
  Canceled | Storniert | Zrušený | ملغى
  Online booking in progress | Onlinebuchung läuft | Probíhá online rezervace | حجز عبر الإنترنت قيد الإتمام
  Dashboards | Dashboards | Nástěnky | لوحات المعلومات
  vs $1 | ggü. $1 | proti $1 | مقارنةً بـ $1
  Channel | Kanal | Kanál | القناة
  Phone or front desk | Telefon oder Empfang | Telefon nebo recepce | الهاتف أو الاستقبال
  Marketing | Marketing | Marketing | التسويق
  Social media | Soziale Medien | Sociální sítě | وسائل التواصل الاجتماعي
  Booking link | Buchungslink | Odkaz na rezervaci | رابط الحجز
  Quorvel marketplace | Quorvel-Marktplatz | Tržiště Quorvel | منصة Quorvel
  Performance | Ergebnisse | Výkon | الأداء
  A team member’s sales, bookings and ratings | Verkäufe, Buchungen und Bewertungen eines Teammitglieds | Prodeje, rezervace a hodnocení člena týmu | مبيعات عضو الفريق وحجوزاته وتقييماته
  Sales, bookings and your team at a glance | Umsätze, Buchungen und Ihr Team auf einen Blick | Prodeje, rezervace a váš tým na jednom místě | المبيعات والحجوزات وفريقك في لمحة
  View report | Bericht ansehen | Zobrazit přehled | عرض التقرير
  Online sales | Online-Umsätze | Online prodeje | المبيعات عبر الإنترنت
  Sales to clients who booked online | Umsatz mit Kunden, die online gebucht haben | Prodeje klientům, kteří rezervovali online | المبيعات للعملاء الذين حجزوا عبر الإنترنت
  Online presence | Online-Präsenz | Online prezentace | الظهور على الإنترنت
  How clients find and book you, and what they say about you | Wie Kunden Sie finden und buchen, und was sie über Sie sagen | Jak vás klienti najdou, objednají se a co o vás říkají | كيف يجدك العملاء ويحجزون لديك وماذا يقولون عنك
  Appointments by channel | Termine nach Kanal | Termíny podle kanálu | المواعيد حسب القناة
  How clients booked, for example online or at the salon | Wie Kunden gebucht haben, zum Beispiel online oder im Salon | Jak klienti rezervovali, například online nebo v salonu | طريقة حجز العملاء، مثلًا عبر الإنترنت أو في الصالون
  Booked online | Online gebucht | Rezervováno online | تم الحجز عبر الإنترنت
  Share booked online | Anteil der Onlinebuchungen | Podíl online rezervací | نسبة الحجز عبر الإنترنت
  New reviews | Neue Bewertungen | Nové recenze | تقييمات جديدة
  Average rating | Durchschnittliche Bewertung | Průměrné hodnocení | متوسط التقييم
  Reviews by rating | Bewertungen nach Sternen | Recenze podle hodnocení | التقييمات حسب النجوم
  Loyalty | Treueprogramm | Věrnostní program | الولاء
  What members buy and earn, and who they refer | Was Mitglieder kaufen, wie viele Punkte sie sammeln und wen sie werben | Co členové nakoupí, kolik bodů nasbírají a koho doporučí | ما يشتريه الأعضاء وما يكسبونه من نقاط ومن يدعونه
  Sales to members | Umsatz mit Mitgliedern | Prodeje členům | المبيعات للأعضاء
  Everything that clients in your loyalty program bought | Alles, was Kunden in Ihrem Treueprogramm gekauft haben | Vše, co koupili klienti ve vašem věrnostním programu | كل ما اشتراه العملاء في برنامج الولاء
  Members by tier | Mitglieder nach Stufe | Členové podle úrovně | الأعضاء حسب المستوى
  No tier | Keine Stufe | Bez úrovně | بدون مستوى
  Clients referred | Geworbene Kunden | Doporučení klienti | العملاء المُحالون
  Top referrers | Kunden, die am meisten werben | Klienti, kteří nejvíc doporučují | الأكثر إحالة
  Points earned | Gesammelte Punkte | Získané body | النقاط المكتسبة
  Points used | Eingelöste Punkte | Využité body | النقاط المستخدمة
  Clients who earned points | Kunden mit neuen Punkten | Klienti se získanými body | العملاء الذين كسبوا نقاطًا
  Sales to referred clients | Umsatz mit geworbenen Kunden | Prodeje doporučeným klientům | المبيعات للعملاء المُحالين
  All | Alle | Vše | الكل
  Points | Punkte | Body | النقاط
  Tiers | Stufen | Úrovně | المستويات
  Referrals | Empfehlungen | Doporučení | الإحالات
  Occupancy | Auslastung | Vytížení | الإشغال
  Share of shift time that was booked | Gebuchter Anteil der Schichten | Podíl obsazeného času směn | نسبة المحجوز من المناوبات
  Retention | Kundenbindung | Návratnost | الاحتفاظ بالعملاء
  Share of clients who had visited before | Anteil der Kunden, die schon einmal bei Ihnen waren | Podíl klientů, kteří u vás už byli | نسبة العملاء الذين سبق أن زارونا`;
