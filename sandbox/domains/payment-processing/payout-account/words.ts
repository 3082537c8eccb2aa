// English, German, Czech, Arabic.
export default `
  Enter the account holder’s name. | Geben Sie den Namen des Kontoinhabers ein. | Zadejte jméno majitele účtu. | أدخل اسم صاحب الحساب.
  Enter the account holder’s address. | Geben Sie die Adresse des Kontoinhabers ein. | Zadejte adresu majitele účtu. | أدخل عنوان صاحب الحساب.
  Enter the account holder’s city. | Geben Sie den Wohnort des Kontoinhabers ein. | Zadejte město, kde majitel účtu bydlí. | أدخل مدينة صاحب الحساب.
  Enter the account number. | Geben Sie die Kontonummer ein. | Zadejte číslo účtu. | أدخل رقم الحساب.
  Choose a bank. | Wählen Sie eine Bank. | Vyberte banku. | اختر بنكًا.
  The name can’t contain digits. | Der Name darf keine Ziffern enthalten. | Jméno nesmí obsahovat číslice. | لا يمكن أن يحتوي الاسم على أرقام.
  This account number contains a mistake. Please check it. | Diese Kontonummer enthält einen Fehler. Bitte prüfen Sie sie. | V tomto čísle účtu je chyba. Zkontrolujte ho prosím. | يوجد خطأ في رقم الحساب هذا. يرجى التحقق منه.
  Choose a bank from the list. | Wählen Sie eine Bank aus der Liste. | Vyberte banku ze seznamu. | اختر بنكًا من القائمة.`;
