// English, German, Czech, Arabic.
export default `
  Client notes | Kundennotizen | Poznámky ke klientovi | ملاحظات العميل
  Tags | Schlagwörter | Štítky | الوسوم`;
