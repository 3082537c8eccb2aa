// English, German, Czech, Arabic.
export default `
  previous period | vorheriger Zeitraum | předchozí období | الفترة السابقة
  $1 has sent you a report. | $1 hat Ihnen einen Bericht geschickt. | $1 vám posílá přehled. | أرسل إليك $1 تقريرًا.
  The link works for 7 days. | Der Link funktioniert 7 Tage lang. | Odkaz funguje 7 dní. | يعمل الرابط لمدة 7 أيام.`;
