// English, German, Czech, Arabic.
export default `
  Classic | Klassisch | Klasický | كلاسيكي
  Linen | Leinen | Len | كتان
  Blush | Rosé | Růžový | وردي
  Sage | Salbei | Šalvěj | ميرمية
  Sky | Himmel | Nebe | سماء
  Night | Nacht | Noc | ليل
  Blank | Leer | Prázdná | فارغ
  News from the salon | Neues aus dem Salon | Novinky ze salonu | أخبار الصالون
  A short hello from us | Ein kurzer Gruß von uns | Krátký pozdrav od nás | تحية قصيرة منا
  It is always a pleasure to have you here, and we look forward to your next visit. | Es ist immer schön, Sie hier zu haben. Wir freuen uns auf Ihren nächsten Besuch. | Vždy nás potěší, když přijdete. Těšíme se na vaši další návštěvu. | يسعدنا دائمًا حضورك، ونتطلع إلى زيارتك القادمة.
  Book your next visit | Nächsten Termin buchen | Rezervovat další návštěvu | احجز زيارتك القادمة
  Promote a deal | Angebot bewerben | Propagovat nabídku | الترويج لعرض
  Something nice for you | Etwas Schönes für Sie | Něco hezkého pro vás | شيء جميل لك
  We have put a little something together, because you keep coming back. | Wir haben eine Kleinigkeit für Sie, weil Sie immer wieder kommen. | Připravili jsme pro vás maličkost, protože se k nám vracíte. | أعددنا لك شيئًا بسيطًا لأنك تعود إلينا دائمًا.
  Your deal | Ihr Angebot | Vaše nabídka | عرضك
  Choose a deal, and its discount appears here. | Wählen Sie ein Angebot, dann steht hier sein Rabatt. | Vyberte nabídku a její sleva se objeví tady. | اختر عرضًا ليظهر خصمه هنا.
  Book now | Jetzt buchen | Rezervovat | احجز الآن
  Terms and conditions apply. | Es gelten die Geschäftsbedingungen. | Platí obchodní podmínky. | تطبق الشروط والأحكام.
  Limited-time offer | Angebot auf Zeit | Časově omezená nabídka | عرض لفترة محدودة
  Only for a few days | Nur für ein paar Tage | Jen na pár dní | لأيام قليلة فقط
  This offer won’t last long. Book before it’s gone. | Dieses Angebot gibt es nur kurz. Wählen Sie Ihren Termin, bevor es vorbei ist. | Tato nabídka platí jen krátce. Vyberte si termín, než skončí. | هذا العرض متاح لفترة قصيرة. اختر موعدك قبل أن ينتهي.
  New treatments | Neue Behandlungen | Nové procedury | علاجات جديدة
  New on our menu | Neu in unserem Angebot | Nově v naší nabídce | جديد في قائمتنا
  We have learned something new, and we can’t wait to show you. | Wir haben etwas Neues gelernt und freuen uns, es Ihnen zu zeigen. | Naučili jsme se něco nového a těšíme se, až vám to ukážeme. | تعلمنا شيئًا جديدًا ونتطلع إلى أن نريك إياه.
  See what is new | Neues ansehen | Co je nového | شاهد الجديد
  A new face | Ein neues Gesicht | Nová tvář | وجه جديد
  Say hello to our new colleague | Begrüßen Sie unsere Verstärkung | Přivítejte novou posilu týmu | رحّب بزميلنا الجديد
  Our team has grown. | Unser Team ist gewachsen. | Náš tým se rozrostl. | كبر فريقنا.
  Book a first visit | Ersten Termin buchen | Rezervovat první návštěvu | احجز الزيارة الأولى
  New opening hours | Neue Öffnungszeiten | Nová otevírací doba | ساعات عمل جديدة
  We have new opening hours | Wir haben neue Öffnungszeiten | Máme novou otevírací dobu | لدينا ساعات عمل جديدة
  From next week, we’re open at new times. | Ab nächster Woche sind wir zu anderen Zeiten für Sie da. | Od příštího týdne jsme tu pro vás v jiné časy. | ابتداءً من الأسبوع القادم نستقبلك في أوقات مختلفة.
  Find a time | Termin finden | Najít termín | ابحث عن موعد
  Tips for home | Tipps für zu Hause | Tipy na doma | نصائح للمنزل
  So it lasts until your next visit | Damit es bis zum nächsten Termin hält | Aby to vydrželo do další návštěvy | ليدوم حتى زيارتك القادمة
  Small things make a difference at home. Ask us at your next visit, and we will show you. | Zu Hause machen Kleinigkeiten den Unterschied. Fragen Sie uns beim nächsten Besuch, wir zeigen sie Ihnen. | Doma rozhodují maličkosti. Zeptejte se nás při další návštěvě a ukážeme vám je. | الأشياء الصغيرة تصنع فرقًا في المنزل. اسألنا في زيارتك القادمة وسنريك كيف.
  Online booking | Online buchen | Online rezervace | الحجز عبر الإنترنت
  Book whenever it suits you | Buchen Sie, wann es Ihnen passt | Rezervujte, kdy se vám to hodí | احجز متى يناسبك
  You can now choose your visit online, day and night, without a call. | Sie können Ihren Termin jetzt online wählen, Tag und Nacht, ohne Anruf. | Termín si teď vyberete online, ve dne i v noci, bez volání. | يمكنك الآن اختيار موعدك عبر الإنترنت ليلًا ونهارًا دون اتصال.
  Book online | Online buchen | Rezervovat online | احجز عبر الإنترنت
  Online store | Online-Shop | E-shop | المتجر الإلكتروني
  Our favourites for your home | Unsere Lieblinge für zu Hause | Naše oblíbené produkty k vám domů | منتجاتنا المفضلة لمنزلك
  What we use in the salon is now only a few clicks away. | Was wir im Salon verwenden, ist jetzt nur ein paar Klicks entfernt. | To, co používáme v salonu, máte teď na pár kliknutí. | ما نستخدمه في الصالون أصبح على بُعد نقرات قليلة.
  Visit the store | Zum Shop | Do obchodu | زيارة المتجر
  Run a promotion | Aktion starten | Spustit akci | إطلاق عرض ترويجي
  Treat yourself | Gönnen Sie sich etwas | Dopřejte si něco | دلّل نفسك
  A good moment for what you have been putting off. | Ein guter Moment für alles, was Sie aufgeschoben haben. | Dobrá chvíle na to, co odkládáte. | وقت مناسب لما كنت تؤجله.
  Come as a pair | Zu zweit kommen | Přijďte ve dvou | تعالا معًا
  Better together | Gemeinsam ist es schöner | Společně je to lepší | معًا أجمل
  Bring someone you like and enjoy your time together. | Bringen Sie jemanden mit, den Sie mögen, und genießen Sie die Zeit zusammen. | Vezměte s sebou někoho blízkého a užijte si to spolu. | أحضر من تحب واستمتعا بوقتكما معًا.
  Book for two | Für zwei buchen | Rezervovat pro dva | احجز لشخصين
  Valentine’s gifts | Geschenke zum Valentinstag | Valentýnské dárky | هدايا عيد الحب
  A gift that always fits | Ein Geschenk, das immer passt | Dárek, který vždy sedne | هدية تناسب الجميع
  Surprise someone you love with a visit to us. | Überraschen Sie einen lieben Menschen mit einem Besuch bei uns. | Překvapte někoho blízkého návštěvou u nás. | فاجئ من تحب بزيارة إلينا.
  Choose a gift | Geschenk wählen | Vybrat dárek | اختر هدية
  Choose a voucher | Gutschein wählen | Vybrat poukaz | اختر قسيمة
  Memberships | Mitgliedschaften | Členství | العضويات
  For everyone who visits often | Für alle, die oft kommen | Pro všechny, kdo chodí často | لكل من يزورنا كثيرًا
  See our memberships | Mitgliedschaften ansehen | Zobrazit členství | شاهد عضوياتنا
  With a membership you pay less for every visit. | Mit einer Mitgliedschaft zahlen Sie bei jedem Besuch weniger. | S členstvím platíte za každou návštěvu méně. | مع العضوية تدفع أقل في كل زيارة.
  Today and tomorrow only. | Nur heute und morgen. | Jen dnes a zítra. | اليوم وغدًا فقط.
  A few places are still free. | Ein paar Plätze sind noch frei. | Pár míst je ještě volných. | ما زالت هناك أماكن شاغرة.
  Come when it is quiet, and pay less. | Kommen Sie zu ruhigen Zeiten, und zahlen Sie weniger. | Přijďte, když je klid, a zaplaťte méně. | تعال في الأوقات الهادئة وادفع أقل.
  What can we do for you? | Was dürfen wir für Sie tun? | Co pro vás můžeme udělat? | ماذا يمكننا أن نقدم لك؟
  Look through everything that we offer, and choose your time online. | Sehen Sie sich unser ganzes Angebot an, und wählen Sie Ihren Termin online. | Prohlédněte si celou nabídku a vyberte si termín online. | تصفح كل ما نقدمه واختر موعدك عبر الإنترنت.
  See our menu | Angebot ansehen | Zobrazit nabídku | شاهد قائمتنا
  Come and look around | Schauen Sie sich um | Podívejte se k nám | ألقِ نظرة
  Pictures, reviews and free times: all in one place. | Bilder, Bewertungen und freie Termine an einem Ort. | Fotky, recenze a volné termíny na jednom místě. | الصور والتقييمات والمواعيد المتاحة في مكان واحد.
  Visit our profile | Zum Profil | Zobrazit profil | زيارة صفحتنا
  Choose your time online. It takes a minute. | Wählen Sie Ihren Termin online. Es dauert eine Minute. | Vyberte si termín online. Zabere to minutu. | اختر موعدك عبر الإنترنت في دقيقة.
  For someone you like, or for yourself. | Für jemanden, den Sie mögen, oder für Sie selbst. | Pro někoho blízkého, nebo pro vás. | لمن تحب أو لنفسك.
  Buy the voucher | Gutschein kaufen | Koupit poukaz | شراء القسيمة
  See what’s included | Inhalt ansehen | Zobrazit obsah | شاهد محتواها
  More visits for less | Mehr Besuche für weniger | Více návštěv za méně | زيارات أكثر بسعر أقل
  Several visits at once, at a better price. | Mehrere Besuche auf einmal, zu einem besseren Preis. | Více návštěv najednou za lepší cenu. | عدة زيارات دفعة واحدة بسعر أفضل.
  See our packages | Pakete ansehen | Zobrazit balíčky | شاهد باقاتنا
  Flash sale | Blitzangebot | Blesková akce | تخفيضات سريعة
  Last minute | Last Minute | Na poslední chvíli | اللحظة الأخيرة
  Quiet hours | Ruhige Stunden | Klidné hodiny | ساعات هادئة
  Link to your menu | Link zum Angebot | Odkaz na nabídku | رابط قائمتك
  Link to your profile | Link zum Profil | Odkaz na profil | رابط صفحتك
  Link to services | Link zu Leistungen | Odkaz na služby | رابط الخدمات
  Link to a voucher | Link zu einem Gutschein | Odkaz na poukaz | رابط قسيمة
  Link to vouchers | Link zu Gutscheinen | Odkaz na poukazy | رابط القسائم
  Link to a membership | Link zu einer Mitgliedschaft | Odkaz na členství | رابط عضوية
  Link to memberships | Link zu Mitgliedschaften | Odkaz na členství | رابط العضويات
  Link to a package | Link zu einem Paket | Odkaz na balíček | رابط باقة
  Link to packages | Link zu Paketen | Odkaz na balíčky | رابط الباقات`;
