// English, German, Czech, Arabic.
export default `
  Countertop terminal | Thekenterminal | Stolní terminál | جهاز دفع ثابت
  A large screen that stays at the front desk | Ein großes Display, das am Empfang bleibt | Velký displej, který zůstává na recepci | شاشة كبيرة تبقى في مكتب الاستقبال
  Mobile terminal | Mobiles Terminal | Mobilní terminál | جهاز دفع متنقل
  Small and light, for payments at the chair | Klein und leicht, für Zahlungen am Stuhl | Malý a lehký, pro platby u křesla | صغير وخفيف، للدفع عند الكرسي`;
