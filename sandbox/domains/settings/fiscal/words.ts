// English, German, Czech, Arabic.
export default `
  Event | Ereignis | Událost | الحدث
  Net | Netto | Bez daně | الصافي
  Gross | Brutto | S daní | الإجمالي شامل الضريبة
  Copy | Ausfertigung | Vyhotovení | النسخة
  Original | Original | Originál | أصل
  Duplicate | Kopie | Kopie | نسخة مكررة
  Sale voided | Stornierung | Storno | إبطال
  Note | Notiz | Poznámka | ملاحظة
  Email sent | E-Mail gesendet | E-mail odeslán | تم إرسال البريد الإلكتروني
  Team members changed | Teammitglieder geändert | Změna členů týmu | تم تغيير أعضاء الفريق`;
