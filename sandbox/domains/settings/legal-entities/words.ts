// English, German, Czech, Arabic.
export default `
  This account belongs to someone else. Use an account in your business’s name. | Dieses Konto gehört jemand anderem. Verwenden Sie ein Konto, das auf Ihr Unternehmen läuft. | Tento účet patří někomu jinému. Použijte účet vedený na váš podnik. | هذا الحساب باسم شخص آخر. استخدم حسابًا باسم نشاطك التجاري.
  We couldn’t read the identity document. Upload a clearer photo. | Wir konnten den Ausweis nicht lesen. Laden Sie ein schärferes Bild hoch. | Doklad totožnosti se nám nepodařilo přečíst. Nahrajte ostřejší snímek. | تعذّرت علينا قراءة وثيقة الهوية. ارفع صورة أوضح.
  The payments provider can’t accept this business. | Der Zahlungsanbieter kann dieses Unternehmen nicht annehmen. | Poskytovatel plateb nemůže tento podnik přijmout. | لا يستطيع مزود خدمة الدفع قبول هذا النشاط التجاري.
  This field is required. | Dieses Feld ist erforderlich. | Toto pole je povinné. | هذا الحقل مطلوب.
  This is incomplete or contains a mistake. | Diese Angabe ist unvollständig oder enthält einen Fehler. | Údaj je neúplný nebo obsahuje chybu. | هذه المعلومة غير مكتملة أو فيها خطأ.
  Enter a valid email address. | Geben Sie eine gültige E-Mail-Adresse ein. | Zadejte platnou e-mailovou adresu. | أدخل بريدًا إلكترونيًا صالحًا.
  Enter a valid phone number. | Geben Sie eine gültige Telefonnummer ein. | Zadejte platné telefonní číslo. | أدخل رقم هاتف صالحًا.
  Enter a valid date. | Geben Sie ein gültiges Datum ein. | Zadejte platné datum. | أدخل تاريخًا صالحًا.
  This person must be at least 18 years old. | Die Person muss mindestens 18 Jahre alt sein. | Této osobě musí být alespoň 18 let. | يجب ألا يقل عمر هذا الشخص عن 18 عامًا.
  This field isn’t needed here. | Dieses Feld wird hier nicht benötigt. | Toto pole tu není potřeba. | هذا الحقل غير مطلوب هنا.
  Upload an identity document. | Laden Sie ein Ausweisdokument hoch. | Nahrajte doklad totožnosti. | ارفع وثيقة هوية.
  Add at least one person who runs the business. | Fügen Sie mindestens eine Person hinzu, die das Unternehmen führt. | Přidejte alespoň jednu osobu, která podnik vede. | أضف شخصًا واحدًا على الأقل ممن يديرون النشاط التجاري.
  The payments provider didn’t accept this answer. Please check it. | Der Zahlungsanbieter hat diese Angabe nicht angenommen. Bitte prüfen Sie sie. | Poskytovatel plateb tento údaj nepřijal. Zkontrolujte ho prosím. | لم يقبل مزود خدمة الدفع هذه المعلومة. يُرجى التحقق منها.
  You can now take card payments | Sie können jetzt Kartenzahlungen annehmen | Nyní můžete přijímat platby kartou | يمكنك الآن قبول الدفع بالبطاقة
  You can’t take card payments | Sie können keine Kartenzahlungen annehmen | Platby kartou nemůžete přijímat | لا يمكنك قبول الدفع بالبطاقة
  Your new bank account is verified | Ihr neues Bankkonto ist bestätigt | Váš nový bankovní účet je ověřený | تم التحقق من حسابك البنكي الجديد
  Your new bank account wasn’t accepted | Ihr neues Bankkonto wurde nicht angenommen | Váš nový bankovní účet nebyl přijat | لم يُقبل حسابك البنكي الجديد
  Your verification isn’t complete yet | Ihre Prüfung ist noch nicht abgeschlossen | Vaše ověření ještě není dokončené | لم يكتمل التحقق من بياناتك بعد
  The payments provider has accepted your details for $1. | Der Zahlungsanbieter hat Ihre Angaben für $1 angenommen. | Poskytovatel plateb přijal vaše údaje pro $1. | قبل مزود خدمة الدفع بياناتك لدى $1.
  You’ll find everything here: $1 | Hier finden Sie alles dazu: $1 | Vše najdete zde: $1 | ستجد كل التفاصيل هنا: $1`;
