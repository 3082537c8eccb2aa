// English, German, Czech, Arabic.
export default `
  Cancel membership | Mitgliedschaft kündigen | Zrušit členství | إلغاء العضوية
  Pay $1 to renew it until $2. | Zahlen Sie $1, um bis $2 zu verlängern. | Za $1 ho prodloužíte do: $2. | ادفع $1 للتجديد حتى $2.
  Renew it with this card from now on: $1 $2, until I cancel. If the price goes up, I’ll be asked first. | Ab jetzt mit dieser Karte verlängern: $1 $2, bis ich kündige. Steigt der Preis, werde ich vorher gefragt. | Prodlužovat odteď touto kartou: $1 $2, dokud členství nezruším. Než se cena zvýší, dostanu dotaz. | التجديد بهذه البطاقة من الآن: $1 $2، حتى الإلغاء. إذا ارتفع السعر، تُطلب موافقتي أولًا.
  It’s paused, and won’t be renewed until it’s resumed. | Sie ist pausiert und wird erst verlängert, wenn sie weiterläuft. | Členství je pozastavené a neprodlouží se, dokud se neobnoví. | العضوية متوقفة مؤقتًا ولن تُجدد حتى استئنافها.
  The salon no longer offers it, so it won’t be renewed. | Der Salon bietet sie nicht mehr an, deshalb wird sie nicht verlängert. | Salon ho už nenabízí, takže se neprodlouží. | لم يعد الصالون يقدمها، لذلك لن تُجدد.
  It costs $1 $2. | Sie kostet $1 $2. | Stojí $1 $2. | التكلفة: $1 $2.
  You can renew it at the salon. | Sie können sie im Salon verlängern. | Prodloužit ho můžete v salonu. | يمكن تجديدها في الصالون.
  On its last day, we’ll renew it and charge your card: $1. | An ihrem letzten Tag verlängern wir sie und belasten Ihre Karte: $1. | Poslední den ho prodloužíme a částku strhneme z vaší karty: $1. | في آخر يوم، سنجددها ونخصم المبلغ من بطاقتك: $1.
  On its last day, we’ll renew it and charge your card. | An ihrem letzten Tag verlängern wir sie und belasten Ihre Karte. | Poslední den ho prodloužíme a částku strhneme z vaší karty. | في آخر يوم، سنجددها ونخصم المبلغ من بطاقتك.
  Don’t charge this card | Diese Karte nicht belasten | Nestrhávat z této karty | عدم الخصم من هذه البطاقة
  Before it ends, we’ll send you a link to renew it. Nothing is charged unless you agree. | Bevor sie endet, senden wir Ihnen einen Link zum Verlängern. Ohne Ihre Zustimmung wird nichts berechnet. | Než skončí, pošleme vám odkaz k prodloužení. Bez vašeho souhlasu nic nestrhneme. | قبل انتهائها، سنرسل إليك رابطًا للتجديد. لا يُخصم أي مبلغ دون موافقتك.
  It ended on $1. | Sie endete am $1. | Skončilo: $1. | انتهت في $1.
  It runs until $1. | Sie läuft bis $1. | Platí do: $1. | تسري حتى $1.
  It has been canceled. | Sie wurde gekündigt. | Členství je zrušené. | تم إلغاؤها.
  Cancel $1? | $1 kündigen? | Zrušit $1? | إلغاء $1؟
  You can use it until $1. After that, you won’t be charged again. | Sie können sie bis $1 nutzen. Danach wird nichts mehr berechnet. | Můžete ho využívat do: $1. Potom už nic nestrhneme. | يمكنك استخدامها حتى $1. بعد ذلك لن يُخصم أي مبلغ.
  To confirm that it’s you, enter the code that we’ve sent you by email. | Geben Sie zur Bestätigung den Code ein, den wir Ihnen per E-Mail gesendet haben. | Pro potvrzení zadejte kód, který jsme vám poslali e-mailem. | للتأكيد، أدخل الرمز الذي أرسلناه إليك بالبريد الإلكتروني.
  To confirm that it’s you, enter the code that we’ve sent you by text message. | Geben Sie zur Bestätigung den Code ein, den wir Ihnen per SMS gesendet haben. | Pro potvrzení zadejte kód, který jsme vám poslali SMS zprávou. | للتأكيد، أدخل الرمز الذي أرسلناه إليك في رسالة نصية.
  Code | Code | Kód | الرمز
  This isn’t the code that we’ve sent. Please check it. | Das ist nicht der Code, den wir gesendet haben. Bitte prüfen Sie ihn. | To není kód, který jsme poslali. Zkontrolujte ho prosím. | هذا ليس الرمز الذي أرسلناه. يُرجى التحقق منه.
  This code no longer works. We’ve sent you a new one. | Dieser Code ist nicht mehr gültig. Wir haben Ihnen einen neuen gesendet. | Tento kód už neplatí. Poslali jsme vám nový. | لم يعد هذا الرمز صالحًا. أرسلنا إليك رمزًا جديدًا.
  We’ve sent you several codes already. Please try again in an hour. | Wir haben Ihnen schon mehrere Codes gesendet. Bitte versuchen Sie es in einer Stunde noch einmal. | Už jsme vám poslali několik kódů. Zkuste to prosím znovu za hodinu. | أرسلنا إليك عدة رموز بالفعل. حاول مرة أخرى بعد ساعة.
  Keep it | Behalten | Ponechat | الاحتفاظ بها
  The salon has changed this membership. Please check it again. | Der Salon hat diese Mitgliedschaft geändert. Bitte prüfen Sie sie noch einmal. | Salon toto členství změnil. Zkontrolujte ho prosím znovu. | غيّر الصالون هذه العضوية. يُرجى مراجعتها مرة أخرى.
  Thank you! You’ve paid. | Vielen Dank! Die Zahlung ist eingegangen. | Děkujeme! Zaplaceno. | شكرًا! تم الدفع.`;
