// What clients read in messages: English, German, Czech, Arabic. A greeting with the client's first name comes before
// the lines that begin small.
export default `
  Your appointment is coming up | Ihr Termin steht an | Blíží se váš termín | موعدك يقترب
  we look forward to seeing you on $1. | wir freuen uns auf Ihren Besuch am $1. | těšíme se na vás: $1. | نتطلّع إلى رؤيتك يوم $1.
  we look forward to seeing your friend on $1. | wir freuen uns auf den Besuch Ihrer Begleitung am $1. | těšíme se na osobu, které jste termín objednali: $1. | نتطلّع إلى رؤية الشخص المرافق لك يوم $1.
  Something to celebrate | Ein Grund zum Feiern | Máme co slavit | مناسبة تستحق الاحتفال
  you’ve now visited us $1 times. Thank you for coming back. | Sie waren jetzt $1-mal bei uns. Danke, dass Sie wiederkommen. | byli jste u nás už $1krát. Děkujeme, že se k nám vracíte. | كانت هذه زيارتك رقم $1. شكرًا لعودتك إلينا.
  Your appointment is booked | Ihr Termin ist gebucht | Váš termín je objednaný | تم حجز موعدك
  we’ll see you on $1. | wir sehen uns am $1. | uvidíme se: $1. | نراك يوم $1.
  Your appointment has been moved | Ihr Termin wurde verschoben | Váš termín byl přesunut | تم تغيير موعدك
  your appointment is now on $1. | Ihr Termin ist jetzt am $1. | váš nový termín: $1. | موعدك الآن يوم $1.
  your friend’s appointment is now on $1. | der Termin Ihrer Begleitung ist jetzt am $1. | nový termín osoby, která jde s vámi: $1. | موعد الشخص المرافق لك الآن يوم $1.
  your friend’s appointment on $1 has been canceled. | der Termin Ihrer Begleitung am $1 wurde storniert. | termín osoby, která měla jít s vámi, byl zrušen: $1. | تم إلغاء موعد الشخص المرافق لك يوم $1.
  your appointment has changed: $1 is now on $2. | Ihr Termin hat sich geändert: $1 ist jetzt am $2. | změna vašeho termínu: $1 – nově $2. | طرأ تغيير على موعدك: $1 الآن يوم $2.
  $1 is now on $2. | $1 ist jetzt am $2. | $1 – nově $2. | $1 الآن يوم $2.
  Your appointment has changed | Ihr Termin hat sich geändert | Změna vašeho termínu | طرأ تغيير على موعدك
  your appointment on $1 is now at $2. | Ihr Termin am $1 findet jetzt an einem anderen Standort statt: $2. | váš termín ($1) se přesouvá na jinou pobočku: $2. | موعدك يوم $1 أصبح في $2.
  your appointment on $1 has changed: $2. | Ihr Termin am $1 hat sich geändert: $2. | změna vašeho termínu ($1): $2. | طرأ تغيير على موعدك يوم $1: $2.
  For friends: $1. | Für Ihre Begleitung: $1. | Pro osoby, které jdou s vámi: $1. | لمن يرافقك: $1.
  What you had booked for friends on $1 has been canceled, too. | Was Sie für Ihre Begleitung am $1 gebucht hatten, wurde ebenfalls storniert. | Zrušili jsme i to, co jste objednali pro další osoby: $1. | أُلغي كذلك ما حجزته لمن يرافقك يوم $1.
  For $1 people. | Für $1 Personen. | Počet osob: $1. | عدد الأشخاص: $1.
  Your appointment has been canceled | Ihr Termin wurde storniert | Váš termín byl zrušen | تم إلغاء موعدك
  your appointment on $1 has been canceled. | Ihr Termin am $1 wurde storniert. | váš termín byl zrušen: $1. | تم إلغاء موعدك يوم $1.
  The deposit wasn’t paid in time. | Die Anzahlung wurde nicht rechtzeitig geleistet. | Záloha nebyla včas zaplacena. | لم يُدفع العربون في الوقت المحدد.
  No card was added in time. | Es wurde nicht rechtzeitig eine Karte hinterlegt. | Karta nebyla včas přidána. | لم تُضَف بطاقة في الوقت المحدد.
  The later appointments in this series have been canceled, too. | Auch die späteren Termine dieser Serie wurden storniert. | Zrušili jsme i další termíny této série. | وأُلغيت كذلك المواعيد اللاحقة في هذه السلسلة.
  A fee of $1 has been charged. | Es wurde eine Gebühr von $1 berechnet. | Byl účtován poplatek $1. | تم تحصيل رسوم قدرها $1.
  $1 will be refunded to you. | Wir erstatten Ihnen $1. | Vrátíme vám $1. | سنعيد إليك $1.
  $1 of your deposit won’t be refunded. | $1 Ihrer Anzahlung werden nicht erstattet. | Z vaší zálohy se nevrací $1. | لن يُسترد من عربونك مبلغ $1.
  We missed you | Wir haben Sie vermisst | Chyběli jste nám | افتقدناك
  we missed you on $1. | wir haben Sie am $1 vermisst. | chyběli jste nám: $1. | افتقدناك يوم $1.
  Please ignore our last message | Bitte ignorieren Sie unsere letzte Nachricht | Naši poslední zprávu prosím ignorujte | يُرجى تجاهل رسالتنا الأخيرة
  please ignore our last message about your appointment on $1. We sent it by mistake. | bitte ignorieren Sie unsere letzte Nachricht zu Ihrem Termin am $1. Wir haben sie versehentlich geschickt. | naši poslední zprávu o vašem termínu prosím ignorujte: $1. Poslali jsme ji omylem. | يُرجى تجاهل رسالتنا الأخيرة عن موعدك يوم $1. لقد أُرسلت بالخطأ.
  Time for your next visit? | Zeit für Ihren nächsten Besuch? | Čas na další návštěvu? | حان وقت زيارتك القادمة؟
  it’s been $1 since your last $2. We’d love to see you again. | Ihr letzter Besuch ($2) ist schon $1 her. Wir würden uns freuen, Sie wiederzusehen. | je to už $1 od vaší návštěvy ($2). Rádi vás opět uvidíme. | مضى $1 على زيارتك ($2). يسعدنا أن نراك من جديد.
  Happy birthday! | Alles Gute zum Geburtstag! | Všechno nejlepší k narozeninám! | عيد ميلاد سعيد!
  we wish you a wonderful day. Treat yourself to a visit. | wir wünschen Ihnen einen wunderschönen Tag. Gönnen Sie sich einen Besuch. | přejeme vám krásný den. Dopřejte si návštěvu u nás. | نتمنى لك يومًا رائعًا. دلّل نفسك بزيارة.
  Your birthday is coming up | Ihr Geburtstag steht vor der Tür | Blíží se vaše narozeniny | عيد ميلادك يقترب
  your birthday is almost here. Treat yourself to a visit. | bald ist Ihr Geburtstag. Gönnen Sie sich einen Besuch. | už brzy budete mít narozeniny. Dopřejte si návštěvu u nás. | اقترب عيد ميلادك. دلّل نفسك بزيارة.
  We miss you | Wir vermissen Sie | Chybíte nám | نفتقدك
  we haven’t seen you for a while. Come back and let us look after you. | wir haben Sie eine Weile nicht gesehen. Kommen Sie wieder und lassen Sie sich verwöhnen. | už jsme se nějakou dobu neviděli. Přijďte, rádi se o vás postaráme. | لم نرك منذ فترة. عُد إلينا ودعنا نعتني بك.
  Thank you for your loyalty | Danke für Ihre Treue | Děkujeme za vaši věrnost | شكرًا لوفائك
  you’re one of our most loyal clients. Thank you for visiting us so often. | Sie gehören zu unseren treuesten Kunden. Danke, dass Sie so oft zu uns kommen. | patříte k našim nejvěrnějším klientům. Děkujeme, že k nám chodíte tak často. | أنت من أوفى عملائنا. شكرًا لزياراتك المتكررة.
  It was great to meet you | Schön, Sie kennenzulernen | Rádi jsme vás poznali | سعدنا بلقائك
  thank you for your first visit. We’d love to see you again. | danke für Ihren ersten Besuch. Wir würden uns freuen, Sie wiederzusehen. | děkujeme za vaši první návštěvu. Rádi vás opět uvidíme. | شكرًا لزيارتك الأولى. يسعدنا أن نراك من جديد.
  Thank you for your visit | Danke für Ihren Besuch | Děkujeme za vaši návštěvu | شكرًا لزيارتك
  thank you for your visit on $1. We hope to see you again soon. | danke für Ihren Besuch am $1. Wir hoffen, Sie bald wiederzusehen. | děkujeme za vaši návštěvu: $1. Těšíme se brzy na viděnou. | شكرًا لزيارتك يوم $1. نأمل أن نراك قريبًا.
  thank you for your visit on $1. Would you like to leave a tip? | danke für Ihren Besuch am $1. Möchten Sie ein Trinkgeld geben? | děkujeme za vaši návštěvu: $1. Chcete nechat spropitné? | شكرًا لزيارتك يوم $1. هل ترغب في ترك إكرامية؟
  You’ve reached a new tier | Sie haben eine neue Stufe erreicht | Dosáhli jste nové úrovně | وصلت إلى مستوى جديد
  you’ve reached our $1 tier. Enjoy your rewards! | Sie haben die Stufe $1 erreicht. Viel Freude mit Ihren Prämien! | dosáhli jste úrovně $1. Užijte si své odměny! | وصلت إلى مستوى $1. استمتع بمكافآتك!
  you’ve reached our $1 tier. Thank you for coming back. | Sie haben die Stufe $1 erreicht. Danke, dass Sie wiederkommen. | dosáhli jste úrovně $1. Děkujeme, že se k nám vracíte. | وصلت إلى مستوى $1. شكرًا لعودتك إلينا.
  Your points | Ihre Punkte | Vaše body | نقاطك
  you have $1 to spend with us. | Sie können bei uns $1 einlösen. | počet bodů, které u nás můžete uplatnit: $1. | عدد النقاط التي يمكنك استخدامها لدينا: $1.
  1 point | 1 Punkt | 1 | 1
  $1 points | $1 Punkte | $1 | $1
  Your rewards | Ihre Prämien | Vaše odměny | مكافآتك
  you have $1 waiting for your next visit. | bei Ihrem nächsten Besuch können Sie $1 einlösen. | počet odměn, které na vás čekají při další návštěvě: $1. | عدد المكافآت التي تنتظرك في زيارتك القادمة: $1.
  1 reward | 1 Prämie | 1 | 1
  $1 rewards | $1 Prämien | $1 | $1
  You’re on the waitlist | Sie stehen auf der Warteliste | Jste na čekací listině | أنت على قائمة الانتظار
  you’re on our waitlist for $1. We’ll message you as soon as a time opens up. | Sie stehen auf unserer Warteliste für: $1. Wir schreiben Ihnen, sobald ein Termin frei wird. | jste na naší čekací listině: $1. Napíšeme vám, jakmile se uvolní termín. | أنت على قائمة الانتظار ليوم $1. سنراسلك فور توفّر موعد.
  A time has opened up | Ein Termin ist frei geworden | Uvolnil se termín | توفّر موعد
  a time has opened up on $1. | am $1 ist ein Termin frei geworden. | uvolnil se termín: $1. | توفّر موعد يوم $1.
  Call $1 to book it. | Rufen Sie $1 an, um ihn zu buchen. | Objednat se můžete na čísle $1. | اتصل بالرقم $1 لحجزه.
  Email $1 to book it. | Schreiben Sie an $1, um ihn zu buchen. | Objednat se můžete na adrese $1. | راسل $1 لحجزه.
  Contact us to book it. | Melden Sie sich bei uns, um ihn zu buchen. | Ozvěte se nám a termín je váš. | تواصل معنا لحجزه.
  The price of your regular appointment | Der Preis Ihres regelmäßigen Termins | Cena vašeho pravidelného termínu | تكلفة موعدك المنتظم
  from $1, your regular appointment costs $2 instead of $3. | ab $1 kostet Ihr regelmäßiger Termin $2 statt $3. | od $1 stojí váš pravidelný termín $2 místo $3. | ابتداءً من $1، تصبح تكلفة موعدك المنتظم $2 بدلًا من $3.
  Then again on $1. | Danach wieder am $1. | Poté znovu $1. | ثم مجددًا في $1.
  Then again on $1, and so on. | Danach wieder am $1 und so weiter. | Poté znovu $1 a tak dále. | ثم مجددًا في $1، وهكذا.
  Then again on $1, and so on until $2. | Danach wieder am $1 und so weiter bis zum $2. | Poté znovu $1 a tak dále až do $2. | ثم مجددًا في $1، وهكذا حتى $2.
  $1 with $2 | $1 bei $2 | $1 ($2) | $1 مع $2
  Booked online with the address $1. | Online gebucht mit der Adresse $1. | Rezervováno online s adresou $1. | تم الحجز عبر الإنترنت بالعنوان $1.
  Your membership or package counts once you’ve opened the link in this message and confirmed that it’s you. | Ihre Mitgliedschaft oder Ihr Paket gilt, sobald Sie den Link in dieser Nachricht geöffnet und bestätigt haben, dass Sie es sind. | Vaše členství nebo balíček se uplatní, jakmile otevřete odkaz v této zprávě a potvrdíte, že jste to vy. | يُحتسب اشتراكك أو باقتك بعد فتح الرابط الموجود في هذه الرسالة وتأكيد أنك صاحب الحجز.
  Need to change something? $1 | Möchten Sie etwas ändern? $1 | Potřebujete něco změnit? $1 | هل تريد تغيير شيء؟ $1
  Confirm your appointment | Bestätigen Sie Ihren Termin | Potvrďte svůj termín | أكّد موعدك
  Reminder: confirm your appointment | Erinnerung: Bestätigen Sie Ihren Termin | Připomínka: potvrďte svůj termín | تذكير: أكّد موعدك
  please pay a deposit of $3 to confirm your appointment on $1: $2 | bitte bestätigen Sie Ihren Termin am $1 mit einer Anzahlung von $3: $2 | potvrďte prosím svůj termín ($1) zaplacením zálohy $3: $2 | يُرجى دفع عربون قدره $3 لتأكيد موعدك يوم $1: $2
  please add a card to confirm your appointment on $1: $2 | bitte hinterlegen Sie eine Karte, um Ihren Termin am $1 zu bestätigen: $2 | potvrďte prosím svůj termín ($1) přidáním karty: $2 | يُرجى إضافة بطاقة لتأكيد موعدك يوم $1: $2
  It will be canceled if you haven’t done so by $1. | Er wird storniert, wenn das bis $1 nicht geschehen ist. | Lhůta: $1. Potom bude termín zrušen. | سيُلغى الموعد إن لم يتم ذلك قبل $1.
  Please pay the $2 deposit by $1, or your appointment will be canceled. | Bitte leisten Sie die Anzahlung von $2 bis $1, sonst wird Ihr Termin storniert. | Lhůta pro zaplacení zálohy $2: $1. Potom bude termín zrušen. | يُرجى دفع العربون وقدره $2 قبل $1، وإلا سيُلغى موعدك.
  Please add your card by $1, or your appointment will be canceled. | Bitte hinterlegen Sie Ihre Karte bis $1, sonst wird Ihr Termin storniert. | Lhůta pro přidání karty: $1. Potom bude termín zrušen. | يُرجى إضافة بطاقتك قبل $1، وإلا سيُلغى موعدك.
  $1 off | $1 Rabatt | Sleva $1 | خصم $1
  Valid until $1. | Gültig bis $1. | Platí do: $1. | صالح حتى $1.
  On your next visit | Bei Ihrem nächsten Besuch | Při vaší další návštěvě | في زيارتك القادمة
  Your gift card for $1 | Ihre Geschenkkarte für $1 | Vaše dárková karta do $1 | بطاقة هديتك لدى $1
  Thank you for buying a gift card worth $1 for $2. | Danke, dass Sie eine Geschenkkarte über $1 für $2 gekauft haben. | Děkujeme za nákup dárkové karty v hodnotě $1 do $2. | شكرًا لشرائك بطاقة هدية بقيمة $1 لدى $2.
  The code is $1. Show it when you pay. | Der Code lautet $1. Zeigen Sie ihn beim Bezahlen. | Kód je $1. Ukažte ho při placení. | الرمز هو $1. أظهره عند الدفع.
  It’s valid until $1. | Sie ist gültig bis $1. | Platí do $1. | صالحة حتى $1.
  It doesn’t expire. | Sie läuft nicht ab. | Její platnost není omezená. | ليس لها تاريخ انتهاء.
  Dear $1, | Guten Tag $1, | Dobrý den, | مرحبًا $1،
  $1 has sent you a gift card worth $2 for $3. | $1 hat Ihnen eine Geschenkkarte über $2 für $3 geschickt. | $1 vám posílá dárkovou kartu v hodnotě $2 do $3. | أرسل إليك $1 بطاقة هدية بقيمة $2 لدى $3.
  A gift card for $1 | Eine Geschenkkarte für $1 | Dárková karta do $1 | بطاقة هدية لدى $1
  Your code: $1 | Ihr Code: $1 | Váš kód: $1 | رمزك: $1
  Join $1 | Dem Team von $1 beitreten | Připojte se k týmu $1 | انضم إلى $1
  You’ve been invited to join the team at $1. Join within 7 days: $2 | Sie wurden eingeladen, dem Team von $1 beizutreten. Treten Sie innerhalb von 7 Tagen bei: $2 | Dostali jste pozvánku do týmu $1. Připojte se do 7 dnů: $2 | تمت دعوتك للانضمام إلى فريق $1. انضم خلال 7 أيام: $2
  Pay $1 to $2: $3 | Bitte zahlen Sie $1 an $2: $3 | Zaplaťte $1 podniku $2: $3 | ادفع $1 إلى $2: $3
  $1 is your code to pay $2 to $3. | $1 ist Ihr Code, um $2 an $3 zu zahlen. | $1 je váš kód k zaplacení $2 podniku $3. | $1 هو رمزك لدفع $2 إلى $3.
  We’ve received your payment | Ihre Zahlung ist angekommen | Vaše platba dorazila | وصلت دفعتك
  we’ve received your $1 deposit for your appointment on $2. | Ihre Anzahlung von $1 für den Termin am $2 ist angekommen. | vaše záloha $1 na termín ($2) dorazila. | وصل عربونك وقدره $1 لموعدك يوم $2.
  we’ve received your payment of $1 for your appointment on $2. | Ihre Zahlung von $1 für den Termin am $2 ist angekommen. | vaše platba $1 za termín ($2) dorazila. | وصلت دفعتك وقدرها $1 لموعدك يوم $2.
  we’ve received your payment of $1 for $2. | Ihre Zahlung von $1 ist angekommen: $2. | vaše platba $1 dorazila: $2. | وصلت دفعتك وقدرها $1 مقابل: $2.
  we’ve received your $1 tip for the team. Thank you! | Ihr Trinkgeld von $1 für das Team ist angekommen. Vielen Dank! | vaše spropitné $1 pro tým dorazilo. Děkujeme! | وصلت إكراميتك للفريق وقدرها $1. شكرًا لك!
  Would you review us on Google, too? | Bewerten Sie uns auch auf Google? | Ohodnotíte nás i na Googlu? | هل تقيّمنا على Google أيضًا؟
  Thank you for your review, $1. A few words on Google would help others find $2. | Danke für Ihre Bewertung, $1. Ein paar Worte auf Google helfen anderen, $2 zu finden. | Děkujeme za vaši recenzi. Pár slov na Googlu pomůže ostatním najít $2. | شكرًا لتقييمك، $1. بضع كلمات على Google تساعد الآخرين في العثور على $2.
  Your $1 membership has been paused | Ihre Mitgliedschaft „$1“ wurde pausiert | Vaše členství „$1“ bylo pozastaveno | تم إيقاف عضويتك «$1» مؤقتًا
  Your $1 membership has been resumed | Ihre Mitgliedschaft „$1“ läuft wieder | Vaše členství „$1“ bylo obnoveno | تم استئناف عضويتك «$1»
  Your $1 membership has been paused by $2. | $2 hat Ihre Mitgliedschaft „$1“ pausiert. | Podnik $2 pozastavil vaše členství „$1“. | تم إيقاف عضويتك «$1» مؤقتًا بواسطة $2.
  Your $1 membership has been resumed by $2. | $2 hat Ihre Mitgliedschaft „$1“ wieder aufgenommen. | Podnik $2 obnovil vaše členství „$1“. | تم استئناف عضويتك «$1» بواسطة $2.
  Your points at $1 | Ihre Punkte bei $1 | Vaše body v podniku $1 | نقاطك لدى $1
  we’ve added $1 points. You now have $2. | wir haben Ihnen $1 Punkte gutgeschrieben. Sie haben jetzt $2. | přidali jsme vám body: $1. Teď jich máte $2. | أضفنا $1 نقطة. رصيدك الآن $2.
  we’ve deducted $1 points. You now have $2. | wir haben Ihnen $1 Punkte abgezogen. Sie haben jetzt $2. | odečetli jsme vám body: $1. Teď jich máte $2. | خصمنا $1 نقطة. رصيدك الآن $2.
  A message from $1 | Eine Nachricht von $1 | Zpráva od podniku $1 | رسالة من $1
  You won’t get any more offers here. We’ll still remind you of your visits. | Sie erhalten hier keine Angebote mehr. An Ihre Besuche erinnern wir Sie weiterhin. | Další nabídky už sem nedostanete. Na návštěvy vás budeme dál upozorňovat. | لن تصلك عروض أخرى هنا. سنواصل تذكيرك بزياراتك.
  Continue our conversation here: | Hier geht unser Gespräch weiter: | Zde můžeme pokračovat v konverzaci: | تابع محادثتنا هنا:
  An automated email needs your attention | Eine automatische E-Mail braucht Ihre Aufmerksamkeit | Automatický e-mail vyžaduje vaši pozornost | رسالة بريد تلقائية تحتاج إلى انتباهك
  “$1” still mentions its previous deal. It won’t be sent until you’ve corrected the text. | „$1“ erwähnt noch das vorherige Angebot. Die E-Mail wird erst gesendet, wenn Sie den Text korrigiert haben. | „$1“ stále zmiňuje předchozí nabídku. E-mail se odešle, až text opravíte. | ما زالت «$1» تذكر العرض السابق. لن تُرسل حتى تصحّح النص.
  You’ve earned a reward | Sie haben eine Prämie bekommen | Získali jste odměnu | لقد حصلت على مكافأة
  thank you for recommending us. You’ve earned: $1. | danke, dass Sie uns empfohlen haben. Dafür bekommen Sie: $1. | děkujeme, že nás doporučujete. Získali jste: $1. | شكرًا لترشيحك لنا. حصلت على: $1.`;
