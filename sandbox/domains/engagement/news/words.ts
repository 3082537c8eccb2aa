// English, German, Czech, Arabic.
export default `
  See the whole week of one person | Die ganze Woche einer Person sehen | Celý týden jednoho člověka | اعرض أسبوع شخص واحد كاملًا
  Pick a column’s menu and choose Week: shifts, leave and bookings in one view. | Wählen Sie im Menü einer Spalte „Woche“: Schichten, Urlaub und Buchungen auf einen Blick. | V nabídce sloupce zvolte Týden: směny, volno i rezervace pohromadě. | اختر «أسبوع» من قائمة العمود: الورديات والإجازات والحجوزات في عرض واحد.
  Colour by status | Farben nach Status | Barvy podle stavu | الألوان حسب الحالة
  The calendar can now take its colours from the appointment’s status. | Der Kalender kann seine Farben jetzt vom Status der Termine nehmen. | Kalendář teď umí barvy podle stavu termínu. | يمكن للتقويم الآن أن يأخذ ألوانه من حالة الموعد.
  Deposits in three steps | Anzahlungen in drei Schritten | Zálohy ve třech krocích | العربون في ثلاث خطوات
  Ask for a deposit for long colour appointments only. | Verlangen Sie nur für lange Farbtermine eine Anzahlung. | Žádejte zálohu jen u dlouhých barvicích termínů. | اطلب العربون لمواعيد الصبغ الطويلة فقط.
  Waitlist for busy Saturdays | Warteliste für volle Samstage | Čekací listina na plné soboty | قائمة انتظار لأيام السبت المزدحمة
  Clients say when they’re free, and you see who fits a gap. | Kunden hinterlassen ihre Wünsche, und Sie sehen, wer in eine Lücke passt. | Klienti nechají svá přání a vy vidíte, kdo se hodí do mezery. | يترك العملاء رغباتهم، وترى أنت من يناسب الوقت الشاغر.
  Your online profile, refreshed | Ihr Onlineprofil in neuem Glanz | Váš online profil v novém | ملفك الإلكتروني بمظهر جديد
  Larger pictures, opening hours at a glance. | Größere Bilder, Öffnungszeiten auf einen Blick. | Větší obrázky, otevírací doba na první pohled. | صور أكبر وساعات العمل بنظرة واحدة.
  Import clients from a spreadsheet | Kunden aus einer Tabelle importieren | Import klientů z tabulky | استيراد العملاء من جدول
  Names, numbers and notes in one go. | Namen, Nummern und Notizen in einem Zug. | Jména, čísla a poznámky najednou. | الأسماء والأرقام والملاحظات دفعة واحدة.
  Tips, shared fairly | Trinkgeld, fair geteilt | Spropitné rozdělené férově | الإكراميات موزعة بإنصاف
  Split a tip between everyone who looked after a client. | Teilen Sie ein Trinkgeld unter allen auf, die einen Kunden betreut haben. | Rozdělte spropitné mezi všechny, kdo se o klienta starali. | وزّع الإكرامية على كل من اعتنى بالعميل.
  New report: rebooking | Neuer Bericht: Folgetermine | Nový přehled: další rezervace | تقرير جديد: إعادة الحجز
  See which clients leave with their next appointment booked. | Wer mit dem nächsten Termin im Kalender geht. | Kdo odchází s dalším termínem v diáři. | من يغادر ولديه موعد تالٍ.
  Blocked time types | Arten von Sperrzeiten | Typy blokovaného času | أنواع الوقت المحجوب
  Give lunch, training and meetings a name and a length. | Geben Sie Mittagspause, Schulung und Besprechung einen Namen und eine Dauer. | Dejte obědu, školení a schůzkám název a délku. | امنح الغداء والتدريب والاجتماعات اسمًا ومدة.
  Consultation forms on the client’s phone | Beratungsformulare auf dem Handy der Kunden | Konzultační formuláře v telefonu klienta | نماذج الاستشارة على هاتف العميل
  Sent a day before, signed before they arrive. | Am Vortag gesendet, vor der Ankunft unterschrieben. | Odeslané den předem, podepsané před příchodem. | تُرسل قبل يوم وتُوقّع قبل الوصول.
  Gift cards with your own design | Geschenkkarten mit eigenem Design | Dárkové karty s vlastním vzhledem | بطاقات هدايا بتصميمك الخاص
  Six new designs for every occasion. | Sechs neue Designs für jeden Anlass. | Šest nových vzhledů pro každou příležitost. | ستة تصاميم جديدة لكل مناسبة.
  Welcome to Quorvel | Willkommen bei Quorvel | Vítejte v Quorvelu | مرحبًا بك في Quorvel
  Here is where we tell you what is new. | Hier erzählen wir Ihnen, was neu ist. | Tady vám řekneme, co je nového. | هنا نخبرك بكل جديد.`;
