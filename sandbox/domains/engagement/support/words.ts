// English, German, Czech, Arabic.
export default `
  Refund a sale | Einen Verkauf erstatten | Vrácení peněz za prodej | استرداد مبلغ عملية بيع
  Give back all of it or a part, the way it was paid. | Ganz oder teilweise, auf dem Weg der Zahlung. | Celou částku nebo její část, stejnou cestou, jakou přišla. | أعد المبلغ كاملًا أو جزءًا منه بطريقة الدفع نفسها.
  Deposits and cancellation fees | Anzahlungen und Stornogebühren | Zálohy a storno poplatky | العربون ورسوم الإلغاء
  Protect your time from no-shows. | Schützen Sie Ihre Zeit vor Ausfällen. | Chraňte svůj čas před nedostavením. | احمِ وقتك من عدم الحضور.
  Change your opening hours | Öffnungszeiten ändern | Změna otevírací doby | تغيير ساعات العمل
  For one day, or from now on. | Für einen Tag oder ab jetzt. | Na jeden den, nebo natrvalo. | ليوم واحد أو من الآن فصاعدًا.
  Bring your clients with you | Kunden mitbringen | Přeneste si své klienty | انقل عملاءك معك
  From a spreadsheet, in a few minutes. | Aus einer Tabelle, in wenigen Minuten. | Z tabulky, za pár minut. | من جدول بيانات خلال دقائق.
  Your name | Ihr Name | Vaše jméno | اسمك
  Email | E-Mail | E-mail | البريد الإلكتروني
  What is it about? | Worum geht es? | Čeho se to týká? | ما الموضوع؟
  Calendar and appointments | Kalender und Termine | Kalendář a termíny | التقويم والمواعيد
  Sales and payments | Verkäufe und Zahlungen | Prodeje a platby | المبيعات والمدفوعات
  My account | Mein Konto | Můj účet | حسابي
  Something else | Etwas anderes | Něco jiného | شيء آخر
  How can we help? | Wie können wir helfen? | Jak vám můžeme pomoci? | كيف يمكننا مساعدتك؟`;
