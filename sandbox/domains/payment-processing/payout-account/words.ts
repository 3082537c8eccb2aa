// English, German, Czech, Arabic.
export default `
  Enter the name of the account holder. | Geben Sie den Namen des Kontoinhabers ein. | Zadejte jméno majitele účtu. | أدخل اسم صاحب الحساب.
  Enter the address of the account holder. | Geben Sie die Adresse des Kontoinhabers ein. | Zadejte adresu majitele účtu. | أدخل عنوان صاحب الحساب.
  Enter the city of the account holder. | Geben Sie den Ort des Kontoinhabers ein. | Zadejte město majitele účtu. | أدخل مدينة صاحب الحساب.
  Enter the account number. | Geben Sie die Kontonummer ein. | Zadejte číslo účtu. | أدخل رقم الحساب.
  Choose the bank. | Wählen Sie die Bank. | Vyberte banku. | اختر البنك.
  The name can’t contain digits. | Der Name darf keine Ziffern enthalten. | Jméno nesmí obsahovat číslice. | لا يمكن أن يحتوي الاسم على أرقام.
  This account number doesn’t exist. | Diese Kontonummer gibt es nicht. | Takové číslo účtu neexistuje. | رقم الحساب هذا غير موجود.
  Choose a bank from the list. | Wählen Sie eine Bank aus der Liste. | Vyberte banku ze seznamu. | اختر بنكًا من القائمة.`;
