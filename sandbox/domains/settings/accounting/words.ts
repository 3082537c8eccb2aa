// English, German, Czech, Arabic.
export default `
  Account code | Kontonummer | Číslo účtu | رمز الحساب
  Account | Konto | Účet | الحساب
  Refunds | Erstattungen | Vratky | المبالغ المستردة
  Prepayments | Vorauszahlungen | Předplacené částky | الدفعات المسبقة
  Payouts | Auszahlungen | Výplaty | المدفوعات المحوّلة`;
