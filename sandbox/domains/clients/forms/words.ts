// English, German, Czech, Arabic.
export default `
  Personal information | Persönliche Angaben | Osobní údaje | المعلومات الشخصية
  First name | Vorname | Jméno | الاسم الأول
  Last name | Nachname | Příjmení | اسم العائلة
  Email | E-Mail | E-mail | البريد الإلكتروني
  Mobile number | Handynummer | Číslo mobilu | رقم الجوال
  Birthday | Geburtstag | Datum narození | تاريخ الميلاد
  Gender | Geschlecht | Pohlaví | الجنس
  Female | Weiblich | Žena | أنثى
  Male | Männlich | Muž | ذكر
  Other | Sonstiges | Jiné | غير ذلك
  Prefer not to say | Keine Angabe | Nechci uvést | أفضّل عدم الإفصاح
  Emergency contact | Notfallkontakt | Nouzový kontakt | جهة اتصال للطوارئ
  Who should we call in an emergency? | Wen sollen wir im Notfall anrufen? | Komu máme v nouzi zavolat? | بمن نتصل في حالات الطوارئ؟
  Full name | Vor- und Nachname | Celé jméno | الاسم الكامل
  Relationship | Beziehung zu Ihnen | Vztah k vám | صلة القرابة
  Phone number | Telefonnummer | Telefonní číslo | رقم الهاتف
  Please complete “$1” | Bitte ausfüllen: „$1“ | Vyplňte prosím „$1“ | يُرجى تعبئة «$1»
  Reminder: please complete “$1” | Erinnerung: Bitte ausfüllen: „$1“ | Připomínka: vyplňte prosím „$1“ | تذكير: يُرجى تعبئة «$1»
  $1, $2 would like you to complete the form “$3” for your visit on $4: $5 | $1, $2 bittet Sie, für Ihren Besuch am $4 das Formular „$3“ auszufüllen: $5 | $1, $2 vás prosí o vyplnění formuláře „$3“ k návštěvě ($4): $5 | $1، يطلب منك $2 تعبئة النموذج «$3» لزيارتك يوم $4: $5
  We’ve received your answers to “$1” | Wir haben Ihre Antworten zu „$1“ erhalten | Dostali jsme vaše odpovědi k „$1“ | تلقّينا إجاباتك عن «$1»
  $1, thank you for completing the form “$2”. If it wasn’t you, please tell $3. | $1, vielen Dank für das Ausfüllen des Formulars „$2“. Falls Sie das nicht waren, sagen Sie bitte $3 Bescheid. | $1, děkujeme za vyplnění formuláře „$2“. Pokud jste to nebyli vy, dejte prosím vědět: $3. | $1، شكرًا لتعبئة النموذج «$2». إذا لم تكن أنت من عبّأه، فيُرجى إبلاغ $3.
  $1, $2 would like you to complete the form “$3”: $4 | $1, $2 bittet Sie, das Formular „$3“ auszufüllen: $4 | $1, $2 vás prosí o vyplnění formuláře „$3“: $4 | $1، يطلب منك $2 تعبئة النموذج «$3»: $4`;
