// English, German, Czech, Arabic.
export default `
  Stock order $1 | Bestellung $1 | Objednávka zboží $1 | طلب مخزون $1
  CANCELED | STORNIERT | ZRUŠENO | ملغى
  From: $1 | Von: $1 | Od: $1 | من: $1
  Deliver to: $1 | Lieferung an: $1 | Doručit na adresu: $1 | التسليم إلى: $1
  Expected by: $1 | Erwartet bis: $1 | Očekáváno do: $1 | متوقع بحلول: $1
  $1 each | je $1 | $1 za kus | $1 للقطعة
  received | erhalten | přijato | تم الاستلام`;
