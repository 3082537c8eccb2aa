// English, German, Czech, Arabic.
export default `
  See one person’s whole week | Die ganze Woche einer Person sehen | Celý týden jednoho člověka | اعرض أسبوع شخص واحد كاملًا
  Open a column’s menu and choose Week to see shifts, time off and bookings in one view. | Öffnen Sie das Menü einer Spalte und wählen Sie „Woche“, um Schichten, Abwesenheiten und Buchungen auf einen Blick zu sehen. | Otevřete nabídku sloupce a zvolte Týden. Uvidíte směny, volno i rezervace pohromadě. | افتح قائمة العمود واختر «أسبوع» لعرض المناوبات والإجازات والحجوزات معًا.
  Color by status | Farben nach Status | Barvy podle stavu | الألوان حسب الحالة
  You can now color appointments by status. | Sie können Termine jetzt nach ihrem Status einfärben. | Termíny teď můžete obarvit podle stavu. | يمكنك الآن تلوين المواعيد حسب حالتها.
  Deposits in three steps | Anzahlungen in drei Schritten | Zálohy ve třech krocích | العربون في ثلاث خطوات
  Ask for a deposit only for long color appointments. | Verlangen Sie nur für lange Farbtermine eine Anzahlung. | Požadujte zálohu jen u dlouhých termínů na barvení. | اطلب العربون لمواعيد الصبغ الطويلة فقط.
  Waitlist for busy Saturdays | Warteliste für volle Samstage | Čekací listina na plné soboty | قائمة انتظار لأيام السبت المزدحمة
  Clients tell you when they’re free, and you see who fits into a gap. | Kunden sagen Ihnen, wann sie Zeit haben, und Sie sehen, wer in eine Lücke passt. | Klienti vám řeknou, kdy mají čas, a vy vidíte, kdo se hodí do volného okna. | يخبرك العملاء بأوقات فراغهم، وترى من يناسب الوقت الشاغر.
  Your online profile has a new look | Ihr Onlineprofil sieht jetzt anders aus | Váš online profil má nový vzhled | ملفك الإلكتروني بمظهر جديد
  With larger pictures, and your opening hours at a glance. | Mit größeren Bildern und Ihren Öffnungszeiten auf einen Blick. | S většími obrázky a otevírací dobou na první pohled. | بصور أكبر وساعات عمل واضحة بنظرة واحدة.
  Import clients from a spreadsheet | Kunden aus einer Tabelle importieren | Import klientů z tabulky | استيراد العملاء من جدول
  Add names, phone numbers and notes all at once. | Fügen Sie Namen, Telefonnummern und Notizen auf einmal hinzu. | Přidejte jména, telefony a poznámky najednou. | أضف الأسماء وأرقام الهواتف والملاحظات دفعة واحدة.
  Tips, shared fairly | Trinkgeld, fair geteilt | Spropitné rozdělené férově | الإكراميات موزعة بإنصاف
  Split a tip between everyone who looked after a client. | Teilen Sie ein Trinkgeld unter allen auf, die einen Kunden betreut haben. | Rozdělte spropitné mezi všechny, kdo se o klienta starali. | وزّع الإكرامية على كل من اعتنى بالعميل.
  New report: rebooking | Neuer Bericht: Folgetermine | Nový přehled: další rezervace | تقرير جديد: إعادة الحجز
  See which clients book their next appointment before they leave. | Sehen Sie, welche Kunden vor dem Gehen den nächsten Termin buchen. | Podívejte se, kteří klienti si před odchodem objednají další termín. | اعرف العملاء الذين يحجزون موعدهم التالي قبل المغادرة.
  Blocked time types | Arten von Sperrzeiten | Typy blokovaného času | أنواع الوقت المحجوب
  Give lunch, training and meetings a name and a length. | Geben Sie Mittagspause, Schulung und Besprechung einen Namen und eine Dauer. | Dejte obědu, školení a schůzkám název a délku. | امنح الغداء والتدريب والاجتماعات اسمًا ومدة.
  Consultation forms on the client’s phone | Beratungsformulare auf dem Handy der Kunden | Konzultační formuláře v telefonu klienta | نماذج الاستشارة على هاتف العميل
  Clients get them the day before and sign before they arrive. | Kunden erhalten sie am Vortag und unterschreiben vor der Ankunft. | Klienti je dostanou den předem a podepíší před příchodem. | تصل إلى العملاء قبل يوم ويوقّعونها قبل الوصول.
  Gift cards with your own design | Geschenkkarten mit eigenem Design | Dárkové karty s vlastním vzhledem | بطاقات هدايا بتصميمك الخاص
  Six new designs for every occasion. | Sechs neue Designs für jeden Anlass. | Šest nových vzhledů pro každou příležitost. | ستة تصاميم جديدة لكل مناسبة.
  Welcome to Quorvel | Willkommen bei Quorvel | Vítejte v Quorvelu | مرحبًا بك في Quorvel
  This is where we’ll tell you what’s new. | Hier erfahren Sie, was neu ist. | Tady se dozvíte, co je nového. | هنا نخبرك بكل جديد.`;
