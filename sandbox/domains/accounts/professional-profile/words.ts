// English, German, Czech, Arabic.
export default `
  Culture | Kultur | Kultura | ثقافة
  Moving | Bewegung | Pohyb | حركة
  Life | Leben | Život | حياة
  Music | Musik | Hudba | موسيقى
  Films | Filme | Filmy | أفلام
  Books | Bücher | Knihy | كتب
  Art | Kunst | Umění | فن
  Theater | Theater | Divadlo | مسرح
  Fashion | Mode | Móda | أزياء
  Photos | Fotografie | Fotografie | تصوير
  Games | Spiele | Hry | ألعاب
  Running | Laufen | Běh | جري
  Yoga | Yoga | Jóga | يوغا
  Dancing | Tanzen | Tanec | رقص
  Cycling | Radfahren | Cyklistika | ركوب الدراجات
  Swimming | Schwimmen | Plavání | سباحة
  Hiking | Wandern | Turistika | المشي في الطبيعة
  Soccer | Fußball | Fotbal | كرة القدم
  Tennis | Tennis | Tenis | تنس
  Cooking | Kochen | Vaření | طبخ
  Coffee | Kaffee | Káva | قهوة
  Travel | Reisen | Cestování | سفر
  Plants | Pflanzen | Rostliny | نباتات
  Dogs | Hunde | Psi | كلاب
  Cats | Katzen | Kočky | قطط
  Crafts | Handarbeit | Ruční práce | أعمال يدوية
  Baking | Backen | Pečení | خبز`;
