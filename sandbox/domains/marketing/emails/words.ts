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
  A quick hello from us | Ein kurzer Gruß von uns | Krátký pozdrav od nás | تحية قصيرة منا
  It’s always a pleasure to see you, and we look forward to your next visit. | Es ist immer schön, Sie bei uns zu haben. Wir freuen uns auf Ihren nächsten Besuch. | Vždy nás potěší, když přijdete. Těšíme se na vaši další návštěvu. | يسعدنا دائمًا حضورك، ونتطلع إلى زيارتك القادمة.
  Book your next visit | Nächsten Termin buchen | Rezervovat další návštěvu | احجز زيارتك القادمة
  Promote a deal | Angebot bewerben | Propagovat nabídku | الترويج لعرض
  Something nice for you | Etwas Schönes für Sie | Něco hezkého pro vás | مفاجأة جميلة لك
  We’ve put together a little something to thank you for coming back. | Wir haben eine Kleinigkeit für Sie, als Dank, dass Sie wiederkommen. | Připravili jsme pro vás maličkost jako poděkování, že se k nám vracíte. | أعددنا لك شيئًا بسيطًا شكرًا لعودتك إلينا.
  Your deal | Ihr Angebot | Vaše nabídka | عرضك
  Choose a deal to show its discount here. | Wählen Sie ein Angebot, um hier seinen Rabatt zu zeigen. | Vyberte nabídku a její sleva se zobrazí zde. | اختر عرضًا ليظهر خصمه هنا.
  Book now | Jetzt buchen | Rezervovat | احجز الآن
  Terms and conditions apply. | Es gelten die Geschäftsbedingungen. | Platí obchodní podmínky. | تطبق الشروط والأحكام.
  Limited-time offer | Angebot auf Zeit | Časově omezená nabídka | عرض لفترة محدودة
  For a few days only | Nur für ein paar Tage | Jen na pár dní | لأيام قليلة فقط
  This offer won’t last long. Book before it’s gone. | Dieses Angebot gibt es nur kurz. Wählen Sie Ihren Termin, bevor es vorbei ist. | Tato nabídka platí jen krátce. Vyberte si termín, než skončí. | هذا العرض متاح لفترة قصيرة. اختر موعدك قبل أن ينتهي.
  New treatments | Neue Behandlungen | Nové procedury | علاجات جديدة
  New on our menu | Neu in unserem Angebot | Nově v naší nabídce | جديد في قائمتنا
  We’ve learned something new, and we can’t wait to show you. | Wir haben etwas Neues gelernt und freuen uns, es Ihnen zu zeigen. | Naučili jsme se něco nového a těšíme se, až vám to ukážeme. | تعلمنا شيئًا جديدًا ونتطلع إلى أن نريك إياه.
  See what’s new | Neues ansehen | Co je nového | شاهد الجديد
  A new face | Ein neues Gesicht | Nová tvář | وجه جديد
  Say hello to our newest team member | Begrüßen Sie unsere Verstärkung | Přivítejte novou posilu týmu | رحّب بزميلنا الجديد
  Our team has grown. | Unser Team ist gewachsen. | Náš tým se rozrostl. | كبر فريقنا.
  Book your first visit | Ersten Termin buchen | Rezervovat první návštěvu | احجز زيارتك الأولى
  New opening hours | Neue Öffnungszeiten | Nová otevírací doba | ساعات عمل جديدة
  We have new opening hours | Wir haben neue Öffnungszeiten | Máme novou otevírací dobu | لدينا ساعات عمل جديدة
  Our opening hours are changing next week. | Ab nächster Woche gelten neue Öffnungszeiten. | Od příštího týdne máme novou otevírací dobu. | تتغير ساعات عملنا الأسبوع القادم.
  Find a time | Termin finden | Najít termín | ابحث عن موعد
  Tips to try at home | Tipps für zu Hause | Tipy na doma | نصائح للمنزل
  How to keep your look fresh until your next visit | So bleibt Ihr Look bis zum nächsten Besuch frisch | Jak si udržet skvělý vzhled do další návštěvy | كيف تحافظ على إطلالتك حتى زيارتك القادمة
  A few small things at home make a big difference. Ask us at your next visit, and we’ll show you how. | Schon Kleinigkeiten machen zu Hause einen großen Unterschied. Fragen Sie uns beim nächsten Besuch, wir zeigen es Ihnen gern. | I doma stačí pár maličkostí a rozdíl je znát. Zeptejte se nás při další návštěvě, rádi vám poradíme. | أشياء بسيطة في المنزل تصنع فرقًا كبيرًا. اسألنا في زيارتك القادمة وسنريك كيف.
  Online booking | Onlinebuchung | Online rezervace | الحجز عبر الإنترنت
  Book whenever it suits you | Buchen Sie, wann es Ihnen passt | Rezervujte si, kdy se vám to hodí | احجز في الوقت الذي يناسبك
  You can now book online, day or night, without calling. | Sie können jetzt Tag und Nacht online buchen, ohne anzurufen. | Termín si teď můžete rezervovat online, ve dne i v noci a bez telefonování. | يمكنك الآن الحجز عبر الإنترنت ليلًا ونهارًا دون الحاجة إلى الاتصال.
  Book online | Online buchen | Rezervovat online | احجز عبر الإنترنت
  Online store | Onlineshop | E-shop | المتجر الإلكتروني
  Our favorites to use at home | Unsere Lieblinge für zu Hause | Naše oblíbené produkty k vám domů | منتجاتنا المفضلة لمنزلك
  The products we use in the salon are now just a few clicks away. | Die Produkte, die wir im Salon verwenden, sind jetzt nur ein paar Klicks entfernt. | Produkty, které používáme v salonu, máte teď na pár kliknutí. | المنتجات التي نستخدمها في الصالون أصبحت على بُعد نقرات قليلة.
  Visit the store | Zum Shop | Do obchodu | زيارة المتجر
  Run a promotion | Aktion starten | Spustit promoakci | إطلاق عرض ترويجي
  Treat yourself | Gönnen Sie sich etwas | Dopřejte si něco | دلّل نفسك
  Now’s a good time to book that visit you’ve been putting off. | Ein guter Zeitpunkt für alles, was Sie aufgeschoben haben. | Dobrá příležitost objednat si, co jste odkládali. | الآن وقت مناسب لحجز ما كنت تؤجله.
  Bring someone along | Zu zweit kommen | Přijďte ve dvou | تعالا معًا
  Better together | Gemeinsam ist es schöner | Společně je to lepší | معًا أجمل
  Bring someone special and enjoy your time together. | Bringen Sie einen lieben Menschen mit und genießen Sie die gemeinsame Zeit. | Vezměte s sebou někoho blízkého a užijte si to spolu. | أحضر من تحب واستمتعا بوقتكما معًا.
  Book for two | Für zwei buchen | Rezervovat pro dva | احجز لشخصين
  Valentine’s gifts | Geschenke zum Valentinstag | Valentýnské dárky | هدايا عيد الحب
  A gift that always fits | Ein Geschenk, das immer passt | Dárek, který vždy sedne | هدية تناسب الجميع
  Treat someone you love to a visit with us. | Überraschen Sie einen lieben Menschen mit einem Besuch bei uns. | Překvapte někoho blízkého návštěvou u nás. | فاجئ من تحب بزيارة إلينا.
  Choose a gift | Geschenk wählen | Vybrat dárek | اختر هدية
  Choose a voucher | Gutschein wählen | Vybrat poukaz | اختر قسيمة
  Memberships | Mitgliedschaften | Členství | العضويات
  For our regulars | Für alle, die oft zu uns kommen | Pro všechny, kdo k nám chodí často | لكل من يزورنا كثيرًا
  See our memberships | Mitgliedschaften ansehen | Zobrazit členství | شاهد عضوياتنا
  With a membership, you pay less for every visit. | Mit einer Mitgliedschaft zahlen Sie bei jedem Besuch weniger. | S členstvím platíte za každou návštěvu méně. | مع العضوية تدفع أقل في كل زيارة.
  Today and tomorrow only. | Nur heute und morgen. | Jen dnes a zítra. | اليوم وغدًا فقط.
  We still have a few appointments available. | Wir haben noch ein paar freie Termine. | Ještě máme pár volných termínů. | ما زالت لدينا بعض المواعيد المتاحة.
  Come when it’s quiet and pay less. | Kommen Sie zu ruhigen Zeiten und zahlen Sie weniger. | Přijďte, když je klid, a zaplaťte méně. | تعال في الأوقات الأقل ازدحامًا وادفع أقل.
  What can we do for you? | Was dürfen wir für Sie tun? | Co pro vás můžeme udělat? | ماذا يمكننا أن نقدم لك؟
  See everything we offer and book online. | Sehen Sie sich unser ganzes Angebot an und buchen Sie online. | Prohlédněte si celou nabídku a rezervujte si termín online. | تصفح كل ما نقدمه واحجز عبر الإنترنت.
  See our menu | Angebot ansehen | Zobrazit nabídku | شاهد قائمتنا
  Take a look around | Schauen Sie sich um | Podívejte se k nám | ألقِ نظرة
  Pictures, reviews and available times, all in one place. | Bilder, Bewertungen und freie Termine an einem Ort. | Fotky, recenze a volné termíny na jednom místě. | الصور والتقييمات والمواعيد المتاحة في مكان واحد.
  Visit our profile | Zum Profil | Zobrazit profil | زيارة صفحتنا
  Book online in just a minute. | Buchen Sie online in nur einer Minute. | Rezervujte si termín online během minuty. | احجز عبر الإنترنت في دقيقة.
  For someone special, or for yourself. | Für einen lieben Menschen oder für Sie selbst. | Pro někoho blízkého, nebo pro vás samotné. | لمن تحب أو لنفسك.
  Buy the voucher | Gutschein kaufen | Koupit poukaz | شراء القسيمة
  See what’s included | Inhalt ansehen | Zobrazit obsah | شاهد محتواها
  More visits for less | Mehr Besuche für weniger | Více návštěv za méně | زيارات أكثر بسعر أقل
  Buy several visits at once and pay less for each one. | Kaufen Sie mehrere Besuche auf einmal und zahlen Sie pro Besuch weniger. | Kupte si několik návštěv najednou a za každou zaplaťte méně. | اشترِ عدة زيارات دفعة واحدة وادفع أقل لكل زيارة.
  See our packages | Pakete ansehen | Zobrazit balíčky | شاهد باقاتنا
  Flash sale | Blitzangebot | Blesková akce | عرض خاطف
  Last minute | Last Minute | Na poslední chvíli | اللحظة الأخيرة
  Quiet hours | Ruhige Stunden | Slabší hodiny | الأوقات الأقل ازدحامًا
  Link to your menu | Link zum Angebot | Odkaz na nabídku | رابط قائمتك
  Link to your profile | Link zum Profil | Odkaz na profil | رابط صفحتك
  Link to services | Link zu Leistungen | Odkaz na služby | رابط الخدمات
  Link to a voucher | Link zu einem Gutschein | Odkaz na poukaz | رابط قسيمة
  Link to vouchers | Link zu Gutscheinen | Odkaz na poukazy | رابط القسائم
  Link to a membership | Link zu einer Mitgliedschaft | Odkaz na členství | رابط عضوية
  Link to memberships | Link zu Mitgliedschaften | Odkaz na členství | رابط العضويات
  Link to a package | Link zu einem Paket | Odkaz na balíček | رابط باقة
  Link to packages | Link zu Paketen | Odkaz na balíčky | رابط الباقات`;
