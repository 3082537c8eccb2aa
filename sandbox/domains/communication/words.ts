// English, German, Czech, Arabic.
export default `
  What your automated messages bring in | Was Ihre automatischen Nachrichten einbringen | Co přinášejí vaše automatické zprávy | ما تحققه رسائلك التلقائية
  Messages sent | Gesendete Nachrichten | Odeslané zprávy | الرسائل المرسلة
  Messages by channel | Nachrichten nach Kanal | Zprávy podle kanálu | الرسائل حسب القناة
  Appointments that followed | Termine danach | Následné schůzky | المواعيد اللاحقة
  Clients booked them within 30 days of a message | Kunden haben sie binnen 30 Tagen nach einer Nachricht gebucht | Klienti je objednali do 30 dnů od zprávy | حجزها العملاء خلال 30 يومًا من الرسالة
  Sales that followed | Umsatz danach | Následné prodeje | المبيعات اللاحقة
  What those appointments brought in | Was diese Termine eingebracht haben | Co tyto schůzky přinesly | ما حققته هذه المواعيد
  Email | E-Mail | E-mail | البريد الإلكتروني
  Text message | SMS | SMS | رسالة نصية
  WhatsApp | WhatsApp | WhatsApp | واتساب
`;
