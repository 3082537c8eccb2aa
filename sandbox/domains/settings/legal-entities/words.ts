// English, German, Czech, Arabic.
export default `
  The account belongs to somebody else. Use one in the name of your business. | Das Konto gehört jemand anderem. Nehmen Sie eines, das auf Ihr Unternehmen läuft. | Účet patří někomu jinému. Použijte účet vedený na vaši firmu. | الحساب باسم شخص آخر. استخدم حسابًا باسم نشاطك التجاري.
  The identity document can’t be read. Upload a sharper picture. | Der Ausweis ist nicht lesbar. Laden Sie ein schärferes Bild hoch. | Doklad totožnosti není čitelný. Nahrajte ostřejší snímek. | لا يمكن قراءة وثيقة الهوية. حمّل صورة أوضح.
  The payments provider doesn’t work with this business. | Der Zahlungsanbieter arbeitet nicht mit diesem Unternehmen. | Poskytovatel plateb s touto firmou nespolupracuje. | مزود خدمة الدفع لا يتعامل مع هذا النشاط التجاري.`;
