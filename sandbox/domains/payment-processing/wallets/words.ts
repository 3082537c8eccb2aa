// English, German, Czech, Arabic.
export default `
  Wallet activity | Wallet-Aktivität | Aktivita v peněžence | نشاط المحفظة
  Wallet | Wallet | Peněženka | المحفظة
  Details | Details | Podrobnosti | التفاصيل
  Amount | Betrag | Částka | المبلغ
  Fee | Gebühr | Poplatek | الرسوم
  Card payment | Kartenzahlung | Platba kartou | دفعة بالبطاقة
  Deposit | Anzahlung | Záloha | عربون
  Refund | Erstattung | Vrácení peněz | استرداد
  Deposit refunded | Anzahlung erstattet | Záloha vrácena | تم استرداد العربون
  Deposit with Quorvel gift card | Anzahlung mit Quorvel-Geschenkkarte | Záloha dárkovou kartou Quorvel | عربون ببطاقة هدية Quorvel
  Payment with Quorvel gift card | Zahlung mit Quorvel-Geschenkkarte | Platba dárkovou kartou Quorvel | دفعة ببطاقة هدية Quorvel
  Refund to a Quorvel gift card | Erstattung auf eine Quorvel-Geschenkkarte | Vrácení peněz na dárkovou kartu Quorvel | استرداد إلى بطاقة هدية Quorvel
  Deposit refunded to a Quorvel gift card | Anzahlung auf eine Quorvel-Geschenkkarte erstattet | Záloha vrácena na dárkovou kartu Quorvel | تم استرداد العربون إلى بطاقة هدية Quorvel
  Transfer sent | Überweisung gesendet | Převod odeslán | تحويل مُرسَل
  Transfer received | Überweisung erhalten | Převod přijat | تحويل مُستلَم
  Payout | Auszahlung | Výplata | عملية صرف
  Top-up | Aufladung | Dobití | تعبئة الرصيد
  Purchase | Kauf | Nákup | عملية شراء
  Purchase refunded | Kauf erstattet | Nákup vrácen | تم استرداد مبلغ الشراء
  Business loan | Geschäftskredit | Podnikatelský úvěr | قرض أعمال
  Loan repayment | Kreditrückzahlung | Splátka úvěru | سداد القرض
  Referral reward | Empfehlungsprämie | Odměna za doporučení | مكافأة الإحالة`;
