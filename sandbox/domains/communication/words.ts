// English, German, Czech, Arabic.
export default `
  Results of your automated messages | Ergebnisse Ihrer automatischen Nachrichten | Výsledky vašich automatických zpráv | نتائج رسائلك التلقائية
  Messages sent | Gesendete Nachrichten | Odeslané zprávy | الرسائل المرسلة
  Messages by channel | Nachrichten nach Kanal | Zprávy podle kanálu | الرسائل حسب القناة
  Appointments that followed | Termine danach | Následné termíny | المواعيد اللاحقة
  Booked within 30 days of a message | Innerhalb von 30 Tagen nach einer Nachricht gebucht | Objednané do 30 dnů od zprávy | حُجزت خلال 30 يومًا من الرسالة
  Sales that followed | Umsatz danach | Následné prodeje | المبيعات اللاحقة
  Sales from those appointments | Umsatz mit diesen Terminen | Prodeje z těchto termínů | مبيعات هذه المواعيد
  Email | E-Mail | E-mail | البريد الإلكتروني
  Text message | SMS | SMS | رسالة نصية
  WhatsApp | WhatsApp | WhatsApp | واتساب
`;
