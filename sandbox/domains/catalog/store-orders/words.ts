// English, German, Czech, Arabic.
export default `
  Your order #$1 is on its way | Ihre Bestellung #$1 ist unterwegs | Vaše objednávka #$1 je na cestě | طلبك رقم $1 في الطريق
  We’ve sent it to: $1 | Wir haben sie verschickt an: $1 | Odeslali jsme ji na adresu: $1 | أرسلناه إلى: $1
  Your order #$1 is ready | Ihre Bestellung #$1 liegt bereit | Vaše objednávka #$1 je připravena | طلبك رقم $1 جاهز
  You can pick it up here: $1 | Hier können Sie sie abholen: $1 | Vyzvednout si ji můžete zde: $1 | يمكنك استلامه من هنا: $1`;
