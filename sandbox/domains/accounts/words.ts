// English, German, Czech, Arabic.
export default `
  $1 is your Quorvel verification code. It’s valid for 10 minutes. | $1 ist Ihr Bestätigungscode für Quorvel. Er ist 10 Minuten gültig. | $1 je váš ověřovací kód pro Quorvel. Platí 10 minut. | $1 هو رمز التحقق الخاص بك في Quorvel. صالح لمدة 10 دقائق.
  Your verification code | Ihr Bestätigungscode | Váš ověřovací kód | رمز التحقق الخاص بك
  Confirm your email address | Bestätigen Sie Ihre E-Mail-Adresse | Potvrďte svou e-mailovou adresu | أكّد بريدك الإلكتروني
  Reset your password | Setzen Sie Ihr Passwort zurück | Obnovte své heslo | أعد تعيين كلمة المرور
  Sign in to Quorvel | Melden Sie sich bei Quorvel an | Přihlaste se do Quorvelu | سجّل الدخول إلى Quorvel
  Your email address is about to change | Ihre E-Mail-Adresse wird geändert | Vaše e-mailová adresa se změní | سيتغيّر بريدك الإلكتروني
  Once $1 has been confirmed, it will replace this email address on your account. If you didn’t ask for this, sign in, cancel the change under Personal details, and choose a new password. | Sobald $1 bestätigt ist, ersetzt sie diese E-Mail-Adresse in Ihrem Konto. Wenn das nicht von Ihnen kam, melden Sie sich an, brechen Sie die Änderung unter „Persönliche Angaben“ ab und wählen Sie ein neues Passwort. | Jakmile bude adresa $1 potvrzena, nahradí na vašem účtu tuto e-mailovou adresu. Pokud jste o to nežádali, přihlaste se, zrušte změnu v části „Osobní údaje“ a zvolte si nové heslo. | بعد تأكيد $1 سيحل محل هذا البريد الإلكتروني في حسابك. إذا لم تطلب ذلك، فسجّل الدخول وألغِ التغيير في «البيانات الشخصية» واختر كلمة مرور جديدة.
  Your mobile number is about to change | Ihre Handynummer wird geändert | Vaše číslo mobilu se změní | سيتغيّر رقم جوالك
  Once $1 has been confirmed, it will replace $2 on your account. If you didn’t ask for this, sign in and cancel the change under Personal details. | Sobald $1 bestätigt ist, ersetzt diese Nummer $2 in Ihrem Konto. Wenn das nicht von Ihnen kam, melden Sie sich an und brechen Sie die Änderung unter „Persönliche Angaben“ ab. | Jakmile bude číslo $1 potvrzeno, nahradí na vašem účtu číslo $2. Pokud jste o to nežádali, přihlaste se a zrušte změnu v části „Osobní údaje“. | بعد تأكيد الرقم $1 سيحل محل $2 في حسابك. إذا لم تطلب ذلك، فسجّل الدخول وألغِ التغيير في «البيانات الشخصية».
  $1 was connected to your account | $1 wurde mit Ihrem Konto verbunden | K vašemu účtu byl připojen $1 | تم ربط $1 بحسابك
  You can now sign in to Quorvel with the $1 account $2. If you didn’t connect it, disconnect it under Sign-in and security. | Sie können sich jetzt mit dem $1-Konto $2 bei Quorvel anmelden. Wenn Sie es nicht verbunden haben, trennen Sie es unter „Anmeldung und Sicherheit“. | Do Quorvelu se teď můžete přihlásit účtem $1 $2. Pokud jste ho nepřipojili vy, odpojte ho v části „Přihlášení a zabezpečení“. | يمكنك الآن تسجيل الدخول إلى Quorvel بحساب $1 ‏$2. إذا لم تربطه أنت، فاقطع الاتصال به في «تسجيل الدخول والأمان».
  Your account has been deleted | Ihr Konto wurde gelöscht | Váš účet byl smazán | تم حذف حسابك
  Your account has been deleted. | Ihr Konto wurde gelöscht. | Váš účet byl smazán. | تم حذف حسابك.
  Your PIN code for $1 | Ihre PIN für $1 | Váš PIN pro $1 | رمز PIN الخاص بك لدى $1
  Open this link within 24 hours to see your PIN code: $1 | Öffnen Sie diesen Link innerhalb von 24 Stunden, um Ihre PIN zu sehen: $1 | Svůj PIN uvidíte, když do 24 hodin otevřete tento odkaz: $1 | افتح هذا الرابط خلال 24 ساعة لعرض رمز PIN: $1
  You now own $1 | $1 gehört jetzt Ihnen | Podnik $1 teď patří vám | أصبحت مالك $1
  $1 has transferred $2 to you. | $1 hat Ihnen $2 übertragen. | $1 vám předává podnik $2. | تم نقل ملكية $2 إليك بواسطة $1.
  Deleting your workspace | Löschung Ihres Betriebs | Smazání vašeho podniku | حذف مساحة عملك
  We’ve received your request to delete $1. | Wir haben Ihre Anfrage erhalten, $1 zu löschen. | Přijali jsme vaši žádost o smazání podniku $1. | تلقّينا طلبك بحذف $1.
  Someone would like to join your team | Jemand möchte Ihrem Team beitreten | Někdo se chce připojit k vašemu týmu | طلب انضمام إلى فريقك
  $1 would like to join $2. | $1 möchte dem Team von $2 beitreten. | $1 se chce připojit k týmu $2. | طلب انضمام من $1 إلى فريق $2.
  Their message: “$1” | Nachricht: „$1“ | Zpráva: „$1“ | الرسالة: «$1»
  Accept or decline: $1 | Annehmen oder ablehnen: $1 | Přijmout nebo odmítnout: $1 | للقبول أو الرفض: $1
  Your request to join $1 | Ihre Beitrittsanfrage an $1 | Vaše žádost o připojení k týmu $1 | طلب انضمامك إلى $1
  $1 can’t add you to the team at the moment. | $1 kann Sie zurzeit nicht ins Team aufnehmen. | Podnik $1 vás teď nemůže přijmout do týmu. | لا يمكن لـ$1 ضمك إلى الفريق حاليًا.
  About | Über mich | O mně | نبذة
  Interests | Interessen | Zájmy | الاهتمامات
  Languages | Sprachen | Jazyky | اللغات
  Social links | Soziale Medien | Sociální sítě | روابط التواصل الاجتماعي
  Reviews | Bewertungen | Recenze | التقييمات
  Profile picture | Profilbild | Profilová fotka | صورة الملف الشخصي
  Image $1 | Bild $1 | Obrázek $1 | صورة $1
  Post $1 | Beitrag $1 | Příspěvek $1 | منشور $1`;
