// English, German, Czech, Arabic.
export default `
  Receipt | Beleg | Účtenka | إيصال
  VOIDED | STORNIERT | STORNOVÁNO | مبطل
  For #$1 | Zu #$1 | K dokladu #$1 | للإيصال رقم $1
  Walk-In | Laufkunde | Bez objednání | عميل بدون موعد
  $1: $2 | $1: $2 | $1: $2 | $1: $2
  $1: $2 off | $1: $2 Rabatt | $1: sleva $2 | $1: خصم $2
  Sold by $1 | Verkauft von $1 | Prodejce: $1 | البائع: $1
  Subtotal | Zwischensumme | Mezisoučet | المجموع الفرعي
  Tips | Trinkgeld | Spropitné | الإكراميات
  Change | Rückgeld | Vráceno | الباقي
  VAT number | USt-IdNr. | DIČ | الرقم الضريبي
  SIRET number | SIRET-Nummer | Číslo SIRET | رقم SIRET
  SIREN number | SIREN-Nummer | Číslo SIREN | رقم SIREN
  NAF/APE code | NAF/APE-Code | Kód NAF/APE | رمز NAF/APE
  For $1 | Für $1 | Pro: $1 | إلى $1
  Notes from $1 | Hinweise von $1 | Poznámky od: $1 | ملاحظات من $1
  Voucher code | Gutscheincode | Kód poukazu | رمز القسيمة
  A voucher from $1 | Ein Gutschein von $1 | Poukaz od: $1 | قسيمة من $1`;
