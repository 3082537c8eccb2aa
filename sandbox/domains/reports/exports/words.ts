// English, German, Czech, Arabic.
export default `
  previous period | vorheriger Zeitraum | předchozí období | الفترة السابقة
  $1 has sent you a report. | $1 hat Ihnen einen Bericht geschickt. | $1 vám posílá přehled. | أرسل إليك $1 تقريرًا.
  The link works for 7 days. | Der Link funktioniert 7 Tage lang. | Odkaz funguje 7 dní. | يعمل الرابط لمدة 7 أيام.
  $1 is more than $2 | $1: mehr als $2 | $1: více než $2 | $1: أكثر من $2
  $1 is less than $2 | $1: weniger als $2 | $1: méně než $2 | $1: أقل من $2
  $1 is on or after $2 | $1: ab $2 | $1: od $2 | $1: من $2
  $1 is on or before $2 | $1: bis $2 | $1: do $2 | $1: حتى $2
  $1 is empty | $1: leer | $1: prázdné | $1: فارغ
  $1 is not empty | $1: nicht leer | $1: vyplněno | $1: غير فارغ
  yes | ja | ano | نعم
  no | nein | ne | لا`;
