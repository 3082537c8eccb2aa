// English, German, Czech, Arabic.
export default `
  See one person’s whole week | Die ganze Woche einer Person sehen | Celý týden jednoho člena týmu | أسبوع كامل لشخص واحد
  Open a column’s menu and choose Week to see shifts, time off and appointments in one view. | Öffnen Sie das Menü einer Spalte und wählen Sie „Woche“, um Schichten, Abwesenheiten und Termine auf einen Blick zu sehen. | Otevřete nabídku sloupce a zvolte Týden. Uvidíte směny, volno i termíny pohromadě. | افتح قائمة العمود واختر «أسبوع» لعرض المناوبات والإجازات والمواعيد معًا.
  Color by status | Farben nach Status | Barvy podle stavu | الألوان حسب الحالة
  You can now color appointments by status. | Sie können Termine jetzt nach ihrem Status einfärben. | Termíny teď můžete barevně rozlišit podle stavu. | يمكنك الآن تلوين المواعيد حسب حالتها.
  Set up deposits in three steps | Anzahlungen in drei Schritten einrichten | Zálohy ve třech krocích | إعداد العربون في ثلاث خطوات
  For example, only ask for a deposit when clients book a long color appointment. | Verlangen Sie zum Beispiel nur für lange Farbtermine eine Anzahlung. | Požadujte zálohu třeba jen u dlouhých termínů na barvení. | يمكنك مثلًا طلب العربون لمواعيد الصبغ الطويلة فقط.
  A waitlist for busy Saturdays | Warteliste für volle Samstage | Čekací listina pro plné soboty | قائمة انتظار لأيام السبت المزدحمة
  Clients tell you when they’re free, and you see who could fill a gap. | Kunden sagen Ihnen, wann sie Zeit haben, und Sie sehen, wer eine Lücke füllen könnte. | Klienti vám řeknou, kdy mají čas, a vy vidíte, kdo by mohl zaplnit volné okno. | يخبرك العملاء بأوقات فراغهم، وترى من يمكنه شغل وقت شاغر.
  Your online profile has a new look | Ihr Onlineprofil hat einen neuen Look | Váš online profil má nový vzhled | ملفك التعريفي على الإنترنت بمظهر جديد
  It now has larger pictures and shows your opening hours at a glance. | Mit größeren Bildern und Ihren Öffnungszeiten auf einen Blick. | Má větší obrázky a otevírací dobu hned na očích. | بصور أكبر وساعات عمل واضحة بنظرة واحدة.
  Import clients from a spreadsheet | Kunden aus einer Tabelle importieren | Import klientů z tabulky | استيراد العملاء من جدول بيانات
  Add names, phone numbers and notes all at once. | Fügen Sie Namen, Telefonnummern und Notizen auf einmal hinzu. | Přidejte jména, telefony a poznámky najednou. | أضف الأسماء وأرقام الهواتف والملاحظات دفعة واحدة.
  Tips, shared fairly | Trinkgeld, fair geteilt | Spropitné rozdělené férově | الإكراميات موزعة بإنصاف
  Split a tip between everyone who looked after a client. | Teilen Sie ein Trinkgeld unter allen auf, die einen Kunden betreut haben. | Rozdělte spropitné mezi všechny, kdo se o klienta starali. | وزّع الإكرامية على كل من اعتنى بالعميل.
  New report: rebooking | Neuer Bericht: Folgetermine | Nový přehled: další termíny | تقرير جديد: إعادة الحجز
  See which clients book their next appointment before they leave. | Sehen Sie, welche Kunden noch vor dem Gehen ihren nächsten Termin buchen. | Podívejte se, kteří klienti si před odchodem objednají další termín. | اعرف العملاء الذين يحجزون موعدهم التالي قبل المغادرة.
  Blocked time types | Arten von Sperrzeiten | Typy blokovaného času | أنواع الوقت المحجوب
  Set up your own types, such as lunch or training, each with its usual duration. | Legen Sie eigene Arten an, zum Beispiel Mittagspause oder Fortbildung, jeweils mit der üblichen Dauer. | Vytvořte si vlastní typy, třeba oběd nebo školení, každý s obvyklou délkou. | أنشئ أنواعك الخاصة، مثل الغداء أو التدريب، ولكل منها مدته المعتادة.
  Consultation forms on the client’s phone | Beratungsformulare auf dem Handy der Kunden | Konzultační formuláře v telefonu klienta | نماذج الاستشارة على هاتف العميل
  Clients get their form the day before and sign it before they arrive. | Kunden erhalten ihr Formular am Vortag und unterschreiben es, bevor sie kommen. | Klienti dostanou formulář den předem a podepíšou ho ještě před příchodem. | يصل النموذج إلى العملاء قبل يوم من الموعد، ويوقّعونه قبل الحضور.
  New gift card designs | Neue Designs für Geschenkkarten | Nové vzhledy dárkových karet | تصاميم جديدة لبطاقات الهدايا
  Choose from six new designs for every occasion. | Wählen Sie aus sechs neuen Designs für jeden Anlass. | Vyberte si ze šesti nových vzhledů pro každou příležitost. | اختر من بين ستة تصاميم جديدة لكل مناسبة.
  Welcome to Quorvel | Willkommen bei Quorvel | Vítejte v Quorvelu | مرحبًا بك في Quorvel
  This is where we’ll tell you what’s new. | Hier erfahren Sie, was neu ist. | Tady se dozvíte, co je nového. | هنا نخبرك بكل جديد.`;
