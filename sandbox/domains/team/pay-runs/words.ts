// English, German, Czech, Arabic.
export default `
  Correction of sale $1 | Korrektur von Verkauf $1 | Oprava prodeje $1 | تصحيح عملية البيع $1
  Your bank details | Ihre Bankverbindung | Vaše bankovní údaje | بياناتك البنكية
  $1 currently sends your pay to your account ending in $2. To change this, enter another account. | $1 überweist Ihren Lohn zurzeit auf Ihr Konto, das auf $2 endet. Um das zu ändern, geben Sie ein anderes Konto an. | $1 vám teď posílá výplatu na účet končící na $2. Chcete-li to změnit, zadejte jiný účet. | يُرسل $1 راتبك حاليًا إلى حسابك المنتهي بـ $2. لتغيير ذلك، أدخل حسابًا آخر.
  Enter the account that $1 should send your pay to. | Geben Sie das Konto an, auf das $1 Ihren Lohn überweisen soll. | Zadejte účet, na který vám má výplata chodit. Posílá: $1. | أدخل الحساب الذي سيُرسل إليه راتبك من $1.
  Account holder | Kontoinhaber | Majitel účtu | صاحب الحساب
  Account number or IBAN | Kontonummer oder IBAN | Číslo účtu nebo IBAN | رقم الحساب أو الآيبان
  Save | Speichern | Uložit | حفظ
  That isn’t a valid account number. Check for missing or incorrect characters. | Das ist keine gültige Kontonummer. Prüfen Sie, ob etwas fehlt oder vertippt ist. | Toto není platné číslo účtu. Zkontrolujte, jestli nic nechybí nebo není špatně. | رقم الحساب غير صحيح. يُرجى التحقق من الأحرف والأرقام.
  From now on, your pay will be sent to this account. | Ab jetzt geht Ihr Lohn auf dieses Konto. | Výplata vám teď bude chodit na tento účet. | سيُرسل راتبك إلى هذا الحساب من الآن فصاعدًا.
  From now on, $1 will send your pay to the account ending in $2. If you didn’t enter it, please tell them. | Ab jetzt überweist $1 Ihren Lohn auf das Konto, das auf $2 endet. Wenn Sie es nicht angegeben haben, sagen Sie dort bitte Bescheid. | Výplata vám teď bude chodit na účet končící na $2. Posílá: $1. Pokud jste ho nezadali, řekněte jim to prosím. | من الآن فصاعدًا، سيُرسل $1 راتبك إلى الحساب المنتهي بـ $2. إذا لم تُدخله بنفسك، فيُرجى إبلاغهم.
  Bank code | Bankleitzahl | Kód banky | رمز البنك
  Branch | Filiale | Pobočka | الفرع
  Account number with check digit | Kontonummer mit Prüfziffer | Číslo účtu s kontrolní číslicí | رقم الحساب مع رقم التحقق`;
