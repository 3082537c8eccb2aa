// English, German, Czech, Arabic.
export default `
  Enter the account holder’s name. | Geben Sie den Namen des Kontoinhabers ein. | Zadejte jméno majitele účtu. | أدخل اسم صاحب الحساب.
  Enter the account holder’s address. | Geben Sie die Adresse des Kontoinhabers ein. | Zadejte adresu majitele účtu. | أدخل عنوان صاحب الحساب.
  Enter the account holder’s city. | Geben Sie den Wohnort des Kontoinhabers ein. | Zadejte město, kde majitel účtu bydlí. | أدخل مدينة صاحب الحساب.
  Enter the account number. | Geben Sie die Kontonummer ein. | Zadejte číslo účtu. | أدخل رقم الحساب.
  Choose a bank. | Wählen Sie eine Bank. | Vyberte banku. | اختر بنكًا.
  The name can’t contain digits. | Der Name darf keine Ziffern enthalten. | Jméno nesmí obsahovat číslice. | لا يمكن أن يحتوي الاسم على أرقام.
  This account number isn’t valid. It should have 8 to 34 letters and digits. | Diese Kontonummer ist ungültig. Sie sollte aus 8 bis 34 Buchstaben und Ziffern bestehen. | Toto číslo účtu není platné. Mělo by mít 8 až 34 písmen a číslic. | رقم الحساب هذا غير صالح. يجب أن يتكون من 8 إلى 34 حرفًا ورقمًا.
  Choose a bank from the list. | Wählen Sie eine Bank aus der Liste. | Vyberte banku ze seznamu. | اختر بنكًا من القائمة.`;
