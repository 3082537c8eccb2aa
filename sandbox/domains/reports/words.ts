// English, German, Czech, Arabic.
export default `
  Standard | Standard | Standardní | قياسية
  Favorites | Favoriten | Oblíbené | المفضلة
  Shared with me | Mit mir geteilt | Sdíleno se mnou | مشترك معي
  Custom | Eigene | Vlastní | مخصصة
  Sales summary | Umsatzübersicht | Přehled prodejů | ملخص المبيعات
  What was sold, by day, person, place or item | Was verkauft wurde, nach Tag, Person, Standort oder Artikel | Co se prodalo podle dne, osoby, pobočky nebo položky | ما تم بيعه حسب اليوم أو الشخص أو الموقع أو العنصر
  Payments summary | Zahlungsübersicht | Přehled plateb | ملخص المدفوعات
  What was paid and refunded, and how | Was bezahlt und erstattet wurde, und wie | Co se zaplatilo a vrátilo a jak | ما تم دفعه واسترداده وكيف
  What was paid for what you sold | Was für Ihre Verkäufe bezahlt wurde | Co se zaplatilo za vaše prodeje | ما تم دفعه مقابل مبيعاتك
  Finance summary | Finanzübersicht | Finanční přehled | الملخص المالي
  Sales, taxes and payments on one page | Umsätze, Steuern und Zahlungen auf einer Seite | Prodeje, daně a platby na jedné stránce | المبيعات والضرائب والمدفوعات في صفحة واحدة
  Every service that was booked, with its value | Jede gebuchte Leistung mit ihrem Wert | Každá objednaná služba a její hodnota | كل خدمة تم حجزها مع قيمتها
  Shifts, and how much of them is booked | Schichten und wie viel davon gebucht ist | Směny a jejich vytížení | المناوبات ونسبة المحجوز منها
  Stock on hand | Lagerbestand | Stav skladu | المخزون المتوفر
  How many of each product there are, and what they are worth | Wie viele Produkte da sind und was sie wert sind | Kolik je kterých produktů a jakou mají hodnotu | كمية كل منتج وقيمتها
  Sales | Umsätze | Prodeje | المبيعات
  Stock | Bestand | Sklad | المخزون
  Day | Tag | Den | اليوم
  Week | Woche | Týden | الأسبوع
  Month | Monat | Měsíc | الشهر
  Quarter | Quartal | Čtvrtletí | الربع
  Year | Jahr | Rok | السنة
  Team member | Teammitglied | Člen týmu | عضو الفريق
  No team member | Kein Teammitglied | Bez člena týmu | بدون عضو فريق
  Location | Standort | Pobočka | الفرع
  Client | Kunde | Klient | العميل
  Walk-In | Laufkunde | Bez objednání | عميل بدون موعد
  Service | Leistung | Služba | الخدمة
  Service or product | Leistung oder Produkt | Služba nebo produkt | الخدمة أو المنتج
  Type | Art | Druh | النوع
  Date | Datum | Datum | التاريخ
  Sale date | Verkaufsdatum | Datum prodeje | تاريخ البيع
  Items sold | Verkaufte Artikel | Prodané položky | العناصر المباعة
  Net sales | Nettoumsatz | Čisté prodeje | صافي المبيعات
  Taxes | Steuern | Daně | الضرائب
  Tax | Steuer | Daň | الضريبة
  Taxed sales | Besteuerter Umsatz | Zdaněné prodeje | المبيعات الخاضعة للضريبة
  Tips | Trinkgeld | Spropitné | الإكراميات
  Total sales | Gesamtumsatz | Prodeje celkem | إجمالي المبيعات
  Services | Leistungen | Služby | الخدمات
  Add-ons | Extras | Doplňky | الخدمات الإضافية
  Products | Produkte | Produkty | المنتجات
  Memberships | Mitgliedschaften | Členství | العضويات
  Packages | Pakete | Balíčky | الباقات
  Vouchers | Gutscheine | Poukazy | القسائم
  Gift cards | Geschenkkarten | Dárkové karty | بطاقات الهدايا
  No-show fees | Ausfallgebühren | Poplatky za nedostavení | رسوم عدم الحضور
  Cancellation fees | Stornogebühren | Storno poplatky | رسوم الإلغاء
  Service charges | Servicegebühren | Servisní poplatky | رسوم الخدمة
  Payment method | Zahlungsart | Způsob platby | طريقة الدفع
  Payment date | Zahlungsdatum | Datum platby | تاريخ الدفع
  Payment | Zahlung | Platba | الدفعة
  Payments | Zahlungen | Platby | المدفوعات
  Paid | Bezahlt | Zaplaceno | المدفوع
  Refunded | Erstattet | Vráceno | المسترد
  Average payment | Durchschnittliche Zahlung | Průměrná platba | متوسط الدفعة
  Total | Gesamt | Celkem | الإجمالي
  Sale | Verkauf | Prodej | عملية بيع
  Refund | Erstattung | Vratka | استرداد
  Cash | Bar | Hotovost | نقدًا
  Other | Sonstiges | Jiné | أخرى
  QR code | QR-Code | QR kód | رمز QR
  Payment link | Zahlungslink | Platební odkaz | رابط الدفع
  Gift card | Geschenkkarte | Dárková karta | بطاقة الهدية
  Voucher | Gutschein | Poukaz | القسيمة
  Card terminal | Kartenterminal | Platební terminál | جهاز الدفع
  Card entered by hand | Manuelle Karteneingabe | Ručně zadaná karta | بطاقة مدخلة يدويًا
  Card on file | Hinterlegte Karte | Uložená karta | بطاقة محفوظة
  Quorvel gift card | Quorvel-Geschenkkarte | Dárková karta Quorvel | بطاقة هدية Quorvel
  Deposit | Anzahlung | Záloha | العربون
  Appointment | Termin | Termín | الموعد
  Appointments | Termine | Termíny | المواعيد
  Appointment date | Termindatum | Datum termínu | تاريخ الموعد
  Booked on | Gebucht am | Objednáno dne | تاريخ الحجز
  Status | Status | Stav | الحالة
  Canceled or no-show | Storniert oder nicht erschienen | Zrušené nebo nedostavení | ملغاة أو عدم حضور
  Booked time | Gebuchte Zeit | Objednaný čas | الوقت المحجوز
  Booked share | Gebuchter Anteil | Vytížení | نسبة الحجز
  Working hours | Arbeitszeiten | Pracovní doba | ساعات العمل
  Days | Tage | Dny | الأيام
  Product | Produkt | Produkt | المنتج
  Category | Kategorie | Kategorie | الفئة
  No category | Keine Kategorie | Bez kategorie | بدون فئة
  Brand | Marke | Značka | العلامة التجارية
  No brand | Keine Marke | Bez značky | بدون علامة تجارية
  Supplier | Lieferant | Dodavatel | المورد
  No supplier | Kein Lieferant | Bez dodavatele | بدون مورد
  In stock | Auf Lager | Skladem | متوفر
  Stock cost | Einkaufswert | Nákupní hodnota | تكلفة المخزون
  Retail value | Verkaufswert | Prodejní hodnota | قيمة البيع
  New | Neu | Nová | جديد
  Confirmed | Bestätigt | Potvrzeno | مؤكد
  Arrived | Eingetroffen | Dorazil | وصل
  Started | Begonnen | Zahájeno | بدأ
  Completed | Abgeschlossen | Dokončeno | مكتمل
  No-show | Nicht erschienen | Nedostavil se | لم يحضر
  Canceled | Storniert | Zrušeno | ملغى
  Online booking in progress | Onlinebuchung läuft | Probíhá online rezervace | الحجز عبر الإنترنت جارٍ`;
