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
  Don’t charge this card | Diese Karte nicht belasten | Nestrhávat z této karty | عدم الخصم من هذه البطاقة
  Before it ends, we’ll send you a link to renew it. Nothing is charged unless you agree. | Bevor sie endet, senden wir Ihnen einen Link zum Verlängern. Ohne Ihre Zustimmung wird nichts berechnet. | Než skončí, pošleme vám odkaz k prodloužení. Bez vašeho souhlasu nic nestrhneme. | قبل انتهائها، سنرسل إليك رابطًا للتجديد. لا يُخصم أي مبلغ دون موافقتك.
  It ended on $1. | Sie endete am $1. | Skončilo: $1. | انتهت في $1.
  It runs until $1. | Sie läuft bis $1. | Platí do: $1. | تسري حتى $1.
  It has been canceled. | Sie wurde gekündigt. | Členství je zrušené. | تم إلغاؤها.
  Cancel $1? | $1 kündigen? | Zrušit $1? | إلغاء $1؟
  You can use it until $1. After that, you won’t be charged again. | Sie können sie bis $1 nutzen. Danach wird nichts mehr berechnet. | Můžete ho využívat do: $1. Potom už nic nestrhneme. | يمكنك استخدامها حتى $1. بعد ذلك لن يُخصم أي مبلغ.
  Keep it | Behalten | Ponechat | الاحتفاظ بها
  The salon has changed this membership. Please check it again. | Der Salon hat diese Mitgliedschaft geändert. Bitte prüfen Sie sie noch einmal. | Salon toto členství změnil. Zkontrolujte ho prosím znovu. | غيّر الصالون هذه العضوية. يُرجى مراجعتها مرة أخرى.
  Thank you! You’ve paid. | Vielen Dank! Die Zahlung ist eingegangen. | Děkujeme! Zaplaceno. | شكرًا! تم الدفع.`;
