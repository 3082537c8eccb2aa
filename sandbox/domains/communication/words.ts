// English, German, Czech, Arabic.
export default `
  Results of your automated messages | Ergebnisse Ihrer automatischen Nachrichten | Výsledky vašich automatických zpráv | نتائج رسائلك التلقائية
  Messages sent | Gesendete Nachrichten | Odeslané zprávy | الرسائل المرسلة
  Messages by channel | Nachrichten nach Kanal | Zprávy podle kanálu | الرسائل حسب القناة
  Resulting appointments | Anschließend gebuchte Termine | Následně objednané termíny | المواعيد المحجوزة بعدها
  Booked within 30 days of a message | Innerhalb von 30 Tagen nach einer Nachricht gebucht | Objednané do 30 dnů od odeslání zprávy | حُجزت خلال 30 يومًا من إرسال الرسالة
  Resulting sales | Anschließender Umsatz | Následné prodeje | المبيعات بعدها
  Sales from those appointments | Umsatz mit diesen Terminen | Prodeje z těchto termínů | مبيعات هذه المواعيد
  Email | E-Mail | E-mail | البريد الإلكتروني
  Text message | SMS | SMS | رسالة نصية
  WhatsApp | WhatsApp | WhatsApp | واتساب
  Written by whoever booked online with $1: “$2” | Geschrieben von der Person, die online mit $1 gebucht hat: „$2“ | Napsal, kdo si online rezervoval s adresou $1: „$2“ | رسالة ممن حجز عبر الإنترنت بالعنوان $1: «$2»
  The next message may be from somebody else: it was written without the code for this conversation. | Die nächste Nachricht ist vielleicht von jemand anderem: Sie wurde ohne den Code für diese Unterhaltung geschrieben. | Další zprávu možná napsal někdo jiný: byla odeslána bez kódu pro tuto konverzaci. | قد تكون الرسالة التالية من شخص آخر: كُتبت دون رمز هذه المحادثة.
  Called $1. Please call back: “$2” | Anruf bei $1. Bitte zurückrufen: „$2“ | Hovor do $1. Zavolejte prosím zpět: „$2“ | مكالمة إلى $1. يُرجى معاودة الاتصال: «$2»
`;
