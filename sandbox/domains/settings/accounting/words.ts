// English, German, Czech, Arabic.
export default `
  Account code | Kontonummer | Číslo účtu | رمز الحساب
  Account | Konto | Účet | الحساب
  Refunds | Erstattungen | Vrácení peněz | المبالغ المستردة
  Prepayments | Vorauszahlungen | Platby předem | الدفعات المسبقة
  Payouts | Auszahlungen | Výplaty | عمليات الصرف`;
