// English, German, Czech, Arabic.
export default `
  Client not available | Kunde verhindert | Klient nemůže přijít | العميل غير متاح
  Duplicate appointment | Doppelter Termin | Duplicitní termín | موعد مكرر
  Appointment made by mistake | Versehentlich gebucht | Termín vytvořený omylem | حُجز الموعد عن طريق الخطأ
  Annual leave | Urlaub | Dovolená | إجازة سنوية
  Sick leave | Krankheit | Nemoc | إجازة مرضية
  Training | Fortbildung | Školení | تدريب
  Lunch | Mittagspause | Oběd | استراحة الغداء
  Team meeting | Teambesprechung | Porada týmu | اجتماع الفريق
  Manager | Leitung | Vedoucí | مدير
  Stylist | Stylist | Stylista | مصفف شعر
  Front desk | Empfang | Recepce | الاستقبال
  Trainee | Azubi | Učeň | متدرب
  Card machine | Kartengerät | Platební terminál | جهاز البطاقات
  Bank transfer | Überweisung | Bankovní převod | تحويل بنكي
  Check | Scheck | Šek | شيك`;
