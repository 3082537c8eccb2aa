// English, German, Czech, Arabic.
export default `
  Several visits that were booked here haven’t been confirmed yet. Please open the link in the message about one of them, and confirm that it’s you. | Mehrere Termine, die hier gebucht wurden, sind noch nicht bestätigt. Bitte öffnen Sie den Link in der Nachricht zu einem davon, und bestätigen Sie, dass Sie es sind. | Několik termínů, které byly odsud rezervovány, ještě není potvrzeno. Otevřete prosím odkaz ve zprávě k jednomu z nich a potvrďte, že jste to vy. | لم يتم بعد تأكيد عدة مواعيد محجوزة من هنا. يُرجى فتح الرابط الموجود في رسالة أحدها وتأكيد أنك صاحب الحجز.
  If you have a membership or package here, it counts once you’ve opened the link that we send you and confirmed that it’s you. | Wenn Sie hier eine Mitgliedschaft oder ein Paket haben, gilt es, sobald Sie den Link öffnen, den wir Ihnen schicken, und bestätigen, dass Sie es sind. | Pokud tu máte členství nebo balíček, uplatní se, jakmile otevřete odkaz, který vám pošleme, a potvrdíte, že jste to vy. | إذا كان لديك اشتراك أو باقة هنا، فسيُحتسب بعد فتح الرابط الذي نرسله إليك وتأكيد أنك صاحب الحجز.
  Not found | Nicht gefunden | Nenalezeno | غير موجود
  Page not available | Seite nicht verfügbar | Stránka není dostupná | الصفحة غير متاحة
  This page doesn’t exist or hasn’t been published. | Diese Seite gibt es nicht, oder sie ist noch nicht veröffentlicht. | Tato stránka neexistuje nebo ještě není zveřejněná. | هذه الصفحة غير موجودة أو لم تُنشر بعد.
  This link no longer works. The salon’s latest message to you has a new one. | Dieser Link ist nicht mehr gültig. In der letzten Nachricht des Salons an Sie steht ein neuer. | Tento odkaz už neplatí. Nový najdete v poslední zprávě od salonu. | لم يعد هذا الرابط صالحًا. ستجد رابطًا جديدًا في آخر رسالة من الصالون.
  This isn’t available online at the moment. | Das ist online gerade nicht verfügbar. | Toto teď není online dostupné. | هذا غير متاح عبر الإنترنت حاليًا.
  $1 isn’t taking online bookings at the moment. | Bei $1 kann man gerade nicht online buchen. | Online rezervace teď nejsou dostupné: $1. | الحجز عبر الإنترنت غير متاح حاليًا لدى $1.
  $1 has no online store at the moment. | $1 hat zurzeit keinen Onlineshop. | $1 teď nemá internetový obchod. | لا يوجد متجر إلكتروني حاليًا لدى $1.
  $1 store | $1: Shop | $1: obchod | $1: المتجر
  Find your salon | Ihren Salon finden | Najděte svůj salon | ابحث عن صالونك
  Book your next visit here. Already booked? To change your visit, open the link in your confirmation. | Buchen Sie hier Ihren nächsten Besuch. Schon gebucht? Zum Ändern öffnen Sie den Link in Ihrer Bestätigung. | Tady si objednáte další návštěvu. Už ji máte? Změníte ji přes odkaz v potvrzení. | احجز زيارتك القادمة من هنا. هل لديك حجز؟ لتغييره، افتح الرابط الموجود في رسالة التأكيد.
  Book | Buchen | Objednat | حجز
  Book $1 | Buchen: $1 | Objednat: $1 | حجز: $1
  Book at $1 | Buchen bei $1 | Objednat: $1 | الحجز لدى $1
  Free | Kostenlos | Zdarma | مجانًا
  from $1 | ab $1 | od $1 | من $1
  Profile | Profil | Profil | الملف الشخصي
  $1’s profile | Profil: $1 | Profil: $1 | الملف الشخصي: $1
  Work by $1 | Arbeit von $1 | Práce: $1 | من أعمال $1
  Example of $1 | Beispiel: $1 | Ukázka: $1 | مثال: $1
  Portfolio | Portfolio | Portfolio | معرض الأعمال
  Portfolio $1 | Portfolio $1 | Portfolio $1 | معرض الأعمال $1
  Picture $1 | Bild $1 | Obrázek $1 | صورة $1
  Closed | Geschlossen | Zavřeno | مغلق
  Website | Website | Web | الموقع الإلكتروني
  Preview: clients can’t see this page yet. | Vorschau: Kunden sehen diese Seite noch nicht. | Náhled: klienti tuto stránku ještě nevidí. | معاينة: لا يرى العملاء هذه الصفحة بعد.
  Important info | Wichtige Hinweise | Důležité informace | معلومات مهمة
  Team | Team | Tým | الفريق
  Opening hours | Öffnungszeiten | Otevírací doba | ساعات العمل
  Find us online | Hier finden Sie uns online | Najdete nás i online | تابعنا على الإنترنت
  Nothing is available at the moment. | Zurzeit ist nichts verfügbar. | Teď není nic k dispozici. | لا يوجد شيء متاح حاليًا.
  How to buy | So können Sie kaufen | Jak nakoupit | طريقة الشراء
  Buy at the salon, or get in touch: | Kaufen Sie im Salon, oder melden Sie sich: | Nakupte v salonu nebo se ozvěte: | الشراء من الصالون أو بالتواصل معه:
  Where would you like to go? | Wohin möchten Sie gehen? | Kam to bude? | أي فرع يناسبك؟
  Choose | Auswählen | Vybrat | اختيار
  Choose $1 | Auswählen: $1 | Vybrat: $1 | اختيار: $1
  What would you like? | Was darf es sein? | Co si přejete? | ما الخدمة التي تريدها؟
  Featured | Beliebt | Oblíbené | الأكثر طلبًا
  All services | Alle Leistungen | Všechny služby | كل الخدمات
  Online booking isn’t available here at the moment. | Hier kann man gerade nicht online buchen. | Online rezervace tady teď nejsou dostupné. | الحجز عبر الإنترنت غير متاح هنا حاليًا.
  Would you like to add anything? | Möchten Sie etwas hinzufügen? | Chcete něco přidat? | هل تودّ إضافة شيء؟
  Choose one | Wählen Sie eines | Vyberte jednu možnost | يُرجى اختيار خيار واحد
  Choose exactly $1 | Wählen Sie genau $1 | Vyberte právě $1 | عدد الخيارات المطلوب: $1
  Choose at least $1 | Wählen Sie mindestens $1 | Vyberte alespoň $1 | الحد الأدنى للاختيار: $1
  Choose $1 to $2 | Wählen Sie $1 bis $2 | Vyberte $1 až $2 | عدد الخيارات: من $1 إلى $2
  Choose up to $1 | Wählen Sie bis zu $1 | Vyberte nejvýše $1 | الحد الأقصى للاختيار: $1
  Continue | Weiter | Pokračovat | متابعة
  Who would you like to see? | Zu wem möchten Sie? | Ke komu chcete přijít? | مع من تودّ الحجز؟
  Recommended | Empfohlen | Doporučujeme | موصى به
  Anyone | Egal wer | Kdokoli | أي شخص
  More times to choose from | Mehr Termine zur Auswahl | Větší výběr časů | مواعيد أكثر للاختيار
  Choose anyone | Egal wer | Vybrat kohokoli | اختيار أي شخص
  When would you like to come? | Wann möchten Sie kommen? | Kdy chcete přijít? | متى تودّ الحضور؟
  When would you like to come instead? | Wann möchten Sie stattdessen kommen? | Kdy chcete přijít místo toho? | ما الموعد البديل الذي يناسبك؟
  No times available | Keine Zeiten frei | Žádný volný čas | لا توجد مواعيد متاحة
  1 person | 1 Person | 1 osoba | شخص واحد
  $1 people | $1 Personen | $1 osoby | عدد الأشخاص: $1
  How many people are coming? | Wie viele Personen kommen? | Kolik vás přijde? | كم شخصًا سيحضر؟
  Show later dates | Spätere Tage anzeigen | Zobrazit pozdější dny | عرض أيام لاحقة
  No time that suits you? | Keine passende Zeit dabei? | Nic se vám nehodí? | لا يوجد موعد مناسب؟
  Join the waitlist | Auf die Warteliste | Na čekací listinu | الانضمام إلى قائمة الانتظار
  Choose the days that suit you. You’ll hear from the salon if a time opens up. | Wählen Sie die Tage, die Ihnen passen. Der Salon meldet sich, sobald etwas frei wird. | Vyberte dny, které se vám hodí. Salon se ozve, jakmile se něco uvolní. | يُرجى اختيار الأيام المناسبة. سيتواصل الصالون عند توفر موعد.
  Back to the free times | Zurück zu den freien Zeiten | Zpět na volné časy | العودة إلى المواعيد المتاحة
  Time | Uhrzeit | Čas | الوقت
  Any time | Jederzeit | Kdykoli | أي وقت
  Before $1 | Vor $1 | Před $1 | قبل $1
  After $1 | Nach $1 | Po $1 | بعد $1
  $1 to $2 | $1 bis $2 | $1 až $2 | من $1 إلى $2
  Please choose at least one day. | Bitte wählen Sie mindestens einen Tag. | Vyberte prosím alespoň jeden den. | يُرجى اختيار يوم واحد على الأقل.
  Your details | Ihre Angaben | Vaše údaje | بياناتك
  Note for the salon | Notiz für den Salon | Poznámka pro salon | ملاحظة للصالون
  Send me news and offers by email and text message | Ich möchte Neuigkeiten und Angebote per E-Mail und SMS erhalten | Chci dostávat novinky a nabídky e-mailem a SMS | أودّ تلقي الأخبار والعروض بالبريد الإلكتروني والرسائل النصية
  Please enter your first name and a valid email address, and check your phone number. | Bitte geben Sie Ihren Vornamen und eine gültige E-Mail-Adresse ein, und prüfen Sie Ihre Telefonnummer. | Zadejte prosím své jméno a platný e-mail a zkontrolujte telefonní číslo. | يُرجى إدخال الاسم الأول وبريد إلكتروني صحيح، والتحقق من رقم الهاتف.
  Choose another time | Andere Zeit wählen | Vybrat jiný čas | اختيار موعد آخر
  Total: $1 | Summe: $1 | Celkem: $1 | الإجمالي: $1
  Total: from $1 | Summe: ab $1 | Celkem: od $1 | الإجمالي: من $1
  Discount: “$1” | Rabatt: „$1“ | Sleva: „$1“ | خصم: «$1»
  Discount: “$1” (once per client) | Rabatt: „$1“ (einmal pro Kunde) | Sleva: „$1“ (jednou pro každého klienta) | خصم: «$1» (مرة واحدة لكل عميل)
  $1 with your offer | $1 mit Ihrem Angebot | $1 s vaší nabídkou | $1 مع عرضك
  $1 off with your booking | $1 Rabatt bei Ihrer Buchung | Sleva $1 k vaší rezervaci | خصم $1 مع حجزك
  $1 off: $2 | $1 Rabatt: $2 | Sleva $1: $2 | خصم $1: $2
  Your offer has ended. | Ihr Angebot ist abgelaufen. | Vaše nabídka už skončila. | انتهى عرضك.
  Your offer is for visits until $1. | Ihr Angebot gilt für Besuche bis $1. | Vaše nabídka platí pro návštěvy do data $1. | عرضك صالح للزيارات حتى $1.
  Your offer has already been used. | Ihr Angebot wurde bereits eingelöst. | Vaše nabídka už byla využita. | سبق استخدام عرضك.
  Your offer doesn’t apply to this visit. | Ihr Angebot gilt nicht für diesen Besuch. | Vaše nabídka na tuto návštěvu neplatí. | لا ينطبق عرضك على هذه الزيارة.
  The code $1 can’t be used for this visit. | Der Code $1 gilt nicht für diesen Besuch. | Kód $1 na tuto návštěvu neplatí. | لا يمكن استخدام الرمز $1 لهذه الزيارة.
  Payment policy | Zahlungsbedingungen | Platební podmínky | سياسة الدفع
  This visit can’t be booked online. Please contact the salon. | Dieser Besuch kann nicht online gebucht werden. Bitte wenden Sie sich an den Salon. | Tuto návštěvu nelze objednat online. Obraťte se prosím na salon. | لا يمكن حجز هذه الزيارة عبر الإنترنت. يُرجى التواصل مع الصالون.
  Someone has just booked that time. Please choose another one. | Diese Zeit wurde gerade gebucht. Bitte wählen Sie eine andere. | Tento čas si právě někdo objednal. Vyberte prosím jiný. | حُجز هذا الموعد للتو. يُرجى اختيار موعد آخر.
  Your price for this visit is $1. Press “Book” to confirm. | Ihr Preis für diesen Besuch ist $1. Mit „Buchen“ bestätigen Sie. | Vaše cena za tuto návštěvu je $1. Potvrdíte ji tlačítkem „Objednat“. | سعر هذه الزيارة هو $1. للتأكيد، اضغط «حجز».
  You may also like | Das könnte Ihnen auch gefallen | Mohlo by se vám také líbit | قد يعجبك أيضًا
  Add | Hinzufügen | Přidat | إضافة
  Add $1 | Hinzufügen: $1 | Přidat: $1 | إضافة: $1
  Package | Paket | Balíček | باقة
  Membership | Mitgliedschaft | Členství | عضوية
  Your appointment is over | Ihr Termin ist vorbei | Váš termín už proběhl | انتهى موعدك
  You’re booked | Ihr Termin steht | Máte objednáno | تم الحجز
  You’re booked for $1. | Ihr Termin: $1. | Váš termín: $1. | موعدك: $1.
  For friends: $1 | Für Freunde: $1 | Pro přátele: $1 | للأصدقاء: $1
  Change time | Zeit ändern | Změnit čas | تغيير الوقت
  Move $1 | Verschieben: $1 | Přesunout: $1 | نقل: $1
  Cancel appointment | Termin stornieren | Zrušit termín | إلغاء الموعد
  Cancel $1 | Stornieren: $1 | Zrušit: $1 | إلغاء: $1
  Cancel your appointment? | Termin stornieren? | Zrušit termín? | إلغاء موعدك؟
  Keep appointment | Termin behalten | Ponechat termín | الاحتفاظ بالموعد
  Your appointment has been canceled. | Ihr Termin wurde storniert. | Váš termín je zrušený. | تم إلغاء موعدك.
  View your other appointment | Ihren anderen Termin ansehen | Zobrazit druhý termín | عرض موعدك الآخر
  View your other appointments | Ihre anderen Termine ansehen | Zobrazit další termíny | عرض مواعيدك الأخرى
  The salon still has $1 that you’ve paid. Please contact the salon to get it back. | Der Salon hat noch $1 von Ihnen. Bitte wenden Sie sich an den Salon, um das Geld zurückzubekommen. | Salon má ještě vaše peníze: $1. Obraťte se prosím na salon, aby vám je vrátil. | لا يزال لدى الصالون $1 من مدفوعاتك. يُرجى التواصل مع الصالون لاستردادها.
  Please contact the salon if you can’t make it. | Bitte melden Sie sich beim Salon, wenn Sie nicht kommen können. | Pokud nemůžete přijít, ozvěte se prosím salonu. | يُرجى التواصل مع الصالون إذا تعذّر الحضور.
  Please contact the salon if you need another time. | Bitte melden Sie sich beim Salon, wenn Sie eine andere Zeit brauchen. | Pokud potřebujete jiný čas, ozvěte se prosím salonu. | يُرجى التواصل مع الصالون لتغيير الموعد.
  Keep this time | Diese Zeit behalten | Ponechat tento čas | الاحتفاظ بهذا الموعد
  This time isn’t available any more. Please choose another one. | Diese Zeit ist nicht mehr frei. Bitte wählen Sie eine andere. | Tento čas už není volný. Vyberte prosím jiný. | لم يعد هذا الموعد متاحًا. يُرجى اختيار موعد آخر.
  Move your appointment? | Termin verschieben? | Přesunout termín? | نقل موعدك؟
  Move appointment | Termin verschieben | Přesunout termín | نقل الموعد
  Old time: $1 | Bisher: $1 | Dosud: $1 | الموعد السابق: $1
  New time: $1 | Neu: $1 | Nově: $1 | الموعد الجديد: $1
  It will cost $1 instead of $2. | Der Besuch kostet dann $1 statt $2. | Bude stát $1 místo $2. | ستكون التكلفة $1 بدلًا من $2.
  Booked online by $1. Is that you? | Online gebucht von $1. Sind Sie das? | Online rezervace na jméno $1. Jste to vy? | تم الحجز عبر الإنترنت باسم $1. هل هذا أنت؟
  Booked online by $1 with the address $2. Is that you? | Online gebucht von $1 mit der Adresse $2. Sind Sie das? | Online rezervace na jméno $1 s adresou $2. Jste to vy? | تم الحجز عبر الإنترنت باسم $1 وبالعنوان $2. هل هذا أنت؟
  Yes, it’s me | Ja, das bin ich | Ano, jsem to já | نعم، هذا أنا
  Your membership or package counts for this visit once you’ve confirmed it. | Ihre Mitgliedschaft oder Ihr Paket gilt für diesen Termin, sobald Sie das bestätigen. | Vaše členství nebo balíček se na tuto návštěvu uplatní, jakmile to potvrdíte. | يُحتسب اشتراكك أو باقتك لهذه الزيارة بعد تأكيد ذلك.
  Any questions? | Noch Fragen? | Máte dotaz? | هل لديك سؤال؟
  Message | Nachricht | Zpráva | الرسالة
  Send message | Nachricht senden | Odeslat zprávu | إرسال الرسالة
  Your message has been sent. $1 will answer by text message or email. | Ihre Nachricht ist unterwegs. $1 antwortet per SMS oder E-Mail. | Zpráva je odeslaná. $1 odpoví SMS nebo e-mailem. | تم إرسال رسالتك. سيصلك الرد من $1 برسالة نصية أو بالبريد الإلكتروني.
  Bring a friend | Freunde mitbringen | Přiveďte přátele | دعوة صديق
  Share your link with friends who might like $1. | Teilen Sie Ihren Link mit Freunden, denen $1 gefallen könnte. | Pošlete odkaz přátelům, kterým by se $1 mohl líbit. | شارك رابطك مع الأصدقاء الذين قد يعجبهم $1.
  For your friend: $1 | Für Ihre Freunde: $1 | Pro vaše přátele: $1 | لصديقك: $1
  For you, after your friend’s first visit: $1 | Für Sie, nach deren erstem Besuch: $1 | Pro vás po jejich první návštěvě: $1 | لك بعد أول زيارة لصديقك: $1
  I go to $1. Book your first visit here: $2 | Ich gehe zu $1. Hier können Sie Ihren ersten Besuch buchen: $2 | Chodím sem: $1. První návštěvu si objednáte tady: $2 | أنصحك بزيارة $1. احجز زيارتك الأولى من هنا: $2
  Your link | Ihr Link | Váš odkaz | رابطك
  Share on WhatsApp | Per WhatsApp teilen | Sdílet přes WhatsApp | مشاركة عبر واتساب
  Share by text message | Per SMS teilen | Sdílet SMS | مشاركة برسالة نصية
  Share by email | Per E-Mail teilen | Sdílet e-mailem | مشاركة بالبريد الإلكتروني
  Terms | Bedingungen | Podmínky | الشروط
  This invitation isn’t valid. | Diese Einladung ist ungültig. | Tato pozvánka není platná. | هذه الدعوة غير صالحة.
  $1 has invited you to Quorvel | $1 lädt Sie zu Quorvel ein | $1 vás zve do Quorvelu | دعوة إلى Quorvel من $1
  Manage your calendar, clients and payments in one place. | Kalender, Kunden und Zahlungen an einem Ort. | Kalendář, klienti a platby na jednom místě. | التقويم والعملاء والمدفوعات في مكان واحد.
  Create your business | Betrieb anlegen | Vytvořit podnik | إنشاء نشاطك التجاري
  Would you like to unsubscribe from our emails? | Möchten Sie unsere E-Mails abbestellen? | Chcete odhlásit naše e-maily? | هل تودّ إلغاء الاشتراك في رسائلنا؟
  Unsubscribed | Abgemeldet | Odhlášeno | تم إلغاء الاشتراك
  Would you like to unsubscribe from our emails and text messages? | Möchten Sie unsere E-Mails und SMS abbestellen? | Chcete odhlásit naše e-maily a textové zprávy? | هل تريد إلغاء الاشتراك في رسائلنا الإلكترونية والنصية؟
  We won’t send you any more news. | Sie erhalten keine Neuigkeiten mehr von uns. | Další novinky vám už posílat nebudeme. | لن نرسل إليك المزيد من الأخبار.
  We won’t email you any more news. | Sie erhalten keine Neuigkeiten mehr per E-Mail. | Další novinky vám už posílat nebudeme. | لن نرسل إليك المزيد من الأخبار بالبريد الإلكتروني.
  This link isn’t valid | Dieser Link ist ungültig | Tento odkaz není platný | هذا الرابط غير صالح
  Please ask the salon for a new one. | Bitte fragen Sie im Salon nach einem neuen. | Požádejte prosím salon o nový. | يُرجى طلب رابط جديد من الصالون.
  $1 costs $2 $3. You’ll get a link with which you can renew or cancel it at any time. Nothing more is charged unless you agree. | $1 kostet $2 $3. Sie erhalten einen Link, mit dem Sie jederzeit verlängern oder kündigen können. Mehr wird nur mit Ihrer Zustimmung berechnet. | $1 stojí $2 $3. Dostanete odkaz, přes který ho můžete kdykoli prodloužit nebo zrušit. Nic dalšího vám bez souhlasu nestrhneme. | تكلفة $1: $2 $3. سيصلك رابط للتجديد أو الإلغاء في أي وقت. لا يُخصم أي مبلغ آخر دون موافقتك.
  Buy online | Online kaufen | Nakoupit online | الشراء عبر الإنترنت
  Buy | Kaufen | Koupit | شراء
  Buy $1 | Kaufen: $1 | Koupit: $1 | شراء: $1
  Your order | Ihre Bestellung | Vaše objednávka | طلبك
  Quantity of $1 | Anzahl: $1 | Počet: $1 | الكمية: $1
  Update quantities | Anzahl aktualisieren | Aktualizovat počet | تحديث الكميات
  Back to the store | Zurück zum Shop | Zpět do obchodu | العودة إلى المتجر
  Continue to payment | Weiter zur Zahlung | Pokračovat k platbě | المتابعة إلى الدفع
  How would you like to get it? | Wie möchten Sie die Bestellung erhalten? | Jak chcete objednávku dostat? | كيف تريد استلام الطلب؟
  Pick up at $1 | Abholen: $1 | Vyzvednout: $1 | الاستلام من: $1
  Delivery | Lieferung | Doručení | التوصيل
  Free delivery | Kostenlose Lieferung | Doručení zdarma | توصيل مجاني
  Delivery address | Lieferadresse | Adresa doručení | عنوان التوصيل
  Please enter the address for the delivery. | Bitte geben Sie die Lieferadresse ein. | Zadejte prosím adresu doručení. | يُرجى إدخال عنوان التوصيل.
  Please choose again how you would like to get it. | Bitte wählen Sie noch einmal, wie Sie die Bestellung erhalten möchten. | Vyberte prosím znovu, jak chcete objednávku dostat. | يُرجى اختيار طريقة الاستلام من جديد.
  There’s nothing in your order yet. | Ihre Bestellung ist noch leer. | Vaše objednávka je zatím prázdná. | طلبك فارغ حتى الآن.
  Choose something | Etwas auswählen | Vybrat si | اختيار شيء
  There isn’t enough of this in stock. Please order less of it, or something else. | Davon ist nicht mehr genug vorrätig. Bitte bestellen Sie weniger oder etwas anderes. | Tolik kusů není skladem. Objednejte prosím méně nebo něco jiného. | الكمية المتوفرة غير كافية. يُرجى طلب كمية أقل أو منتج آخر.
  The total is now $1. Press “Continue to payment” to confirm. | Der Gesamtbetrag ist jetzt $1. Zum Bestätigen drücken Sie „Weiter zur Zahlung“. | Celková cena je teď $1. Potvrdíte ji tlačítkem „Pokračovat k platbě“. | أصبح الإجمالي $1. للتأكيد، اضغط «المتابعة إلى الدفع».
  You can’t buy this online. Please contact the salon. | Das können Sie nicht online kaufen. Bitte melden Sie sich beim Salon. | Toto nelze koupit online. Kontaktujte prosím salon. | لا يمكن شراء هذا عبر الإنترنت. يُرجى التواصل مع الصالون.
  $1 in your order | $1 in Ihrer Bestellung | V objednávce: $1 | في طلبك: $1
  Out of stock | Nicht vorrätig | Není skladem | غير متوفر
  No more available | Nicht mehr vorrätig | Více není skladem | لا توجد كمية أخرى
  View order: $1 | Bestellung ansehen: $1 | Zobrazit objednávku: $1 | عرض الطلب: $1
  Women only | Nur für Frauen | Jen pro ženy | للنساء فقط
  Men only | Nur für Männer | Jen pro muže | للرجال فقط
  Your files | Ihre Dateien | Vaše soubory | ملفاتك
  The salon has shared files with you. For your privacy, we’ll send you a code to open them. | Der Salon hat Dateien für Sie bereitgestellt. Zum Schutz Ihrer Daten senden wir Ihnen einen Code, mit dem Sie sie öffnen. | Salon s vámi sdílí soubory. Kvůli ochraně vašeho soukromí vám pošleme kód, kterým je otevřete. | شارك الصالون ملفات معك. حفاظًا على خصوصيتك، سنرسل إليك رمزًا لفتحها.
  Show files | Dateien anzeigen | Zobrazit soubory | عرض الملفات
  Back to your appointment | Zurück zu Ihrem Termin | Zpět na váš termín | العودة إلى موعدك`;
