// English, German, Czech, Arabic.
export default `
  The account belongs to someone else. Use one in the name of your business. | Das Konto gehört jemand anderem. Nehmen Sie eines, das auf Ihr Unternehmen läuft. | Účet patří někomu jinému. Použijte účet vedený na váš podnik. | الحساب باسم شخص آخر. استخدم حسابًا باسم نشاطك التجاري.
  The identity document can’t be read. Upload a sharper picture. | Der Ausweis ist nicht lesbar. Laden Sie ein schärferes Bild hoch. | Doklad totožnosti není čitelný. Nahrajte ostřejší snímek. | لا يمكن قراءة وثيقة الهوية. ارفع صورة أوضح.
  The payments provider doesn’t work with this business. | Der Zahlungsanbieter arbeitet nicht mit diesem Unternehmen. | Poskytovatel plateb s tímto podnikem nespolupracuje. | مزود خدمة الدفع لا يتعامل مع هذا النشاط التجاري.
  This field is required. | Dieses Feld ist erforderlich. | Toto pole je povinné. | هذا الحقل مطلوب.
  This is incomplete or contains a mistake. | Das ist unvollständig oder enthält einen Fehler. | Údaj je neúplný nebo obsahuje chybu. | غير مكتمل أو فيه خطأ.
  Enter a valid email address. | Geben Sie eine gültige E-Mail-Adresse ein. | Zadejte platnou e-mailovou adresu. | أدخل بريدًا إلكترونيًا صالحًا.
  Enter a valid phone number. | Geben Sie eine gültige Telefonnummer ein. | Zadejte platné telefonní číslo. | أدخل رقم هاتف صالحًا.
  Enter a valid date. | Geben Sie ein gültiges Datum ein. | Zadejte platné datum. | أدخل تاريخًا صالحًا.
  They must be at least 18 years old. | Die Person muss mindestens 18 Jahre alt sein. | Této osobě musí být alespoň 18 let. | يجب ألا يقل عمر هذا الشخص عن 18 عامًا.
  This isn’t needed here. | Das ist hier nicht nötig. | Tady to není potřeba. | هذا غير مطلوب هنا.
  Upload an identity document. | Laden Sie ein Ausweisdokument hoch. | Nahrajte doklad totožnosti. | ارفع وثيقة هوية.
  Add at least one person who runs the business. | Fügen Sie mindestens eine Person hinzu, die das Unternehmen führt. | Přidejte alespoň jednu osobu, která podnik vede. | أضف شخصًا واحدًا على الأقل ممن يديرون النشاط التجاري.
  The payments provider doesn’t accept this. | Der Zahlungsanbieter nimmt das nicht an. | Poskytovatel plateb to nepřijímá. | لا يقبل مزود خدمة الدفع هذا.`;
