// English, German, Czech, Arabic.
export default `
  Refund a sale | Einen Verkauf erstatten | Vrácení peněz za prodej | استرداد مبلغ عملية بيع
  Refund all or part of a sale to the original payment method. | Erstatten Sie einen Verkauf ganz oder teilweise auf die ursprüngliche Zahlungsart. | Vraťte celou částku nebo její část původním způsobem platby. | أعد مبلغ عملية البيع كله أو جزءًا منه إلى طريقة الدفع الأصلية.
  Deposits and cancellation fees | Anzahlungen und Stornogebühren | Zálohy a storno poplatky | العربون ورسوم الإلغاء
  Protect yourself against no-shows and late cancellations. | Schützen Sie sich vor Ausfällen und kurzfristigen Stornierungen. | Chraňte se pro případ, že klient nepřijde nebo termín zruší na poslední chvíli. | احمِ نفسك من عدم حضور العملاء ومن الإلغاء المتأخر.
  Change your opening hours | Öffnungszeiten ändern | Změna otevírací doby | تغيير ساعات العمل
  For a single day or permanently. | Für einen einzelnen Tag oder dauerhaft. | Na jeden den, nebo natrvalo. | ليوم واحد أو بشكل دائم.
  Import your clients | Kunden importieren | Import klientů | استيراد عملائك
  With a spreadsheet, it only takes a few minutes. | Mit einer Tabelle dauert es nur ein paar Minuten. | S tabulkou to trvá jen pár minut. | لا يستغرق ذلك سوى بضع دقائق باستخدام جدول بيانات.
  Your name | Ihr Name | Vaše jméno | اسمك
  Email | E-Mail | E-mail | البريد الإلكتروني
  What’s your question about? | Worum geht es? | Čeho se to týká? | ما الموضوع؟
  Calendar and appointments | Kalender und Termine | Kalendář a termíny | التقويم والمواعيد
  Sales and payments | Verkäufe und Zahlungen | Prodeje a platby | المبيعات والمدفوعات
  My account | Mein Konto | Můj účet | حسابي
  Something else | Etwas anderes | Něco jiného | شيء آخر
  How can we help? | Wie können wir helfen? | Jak vám můžeme pomoci? | كيف يمكننا مساعدتك؟`;
