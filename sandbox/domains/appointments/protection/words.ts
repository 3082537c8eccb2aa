// English, German, Czech, Arabic.
export default `
  Please pay a deposit of $1 to confirm your appointment. | Bitte zahlen Sie $1 an, um Ihren Termin zu bestätigen. | Potvrďte prosím termín zálohou $1. | يُرجى دفع عربون قدره $1 لتأكيد موعدك.
  Please add a card to confirm your appointment. | Bitte hinterlegen Sie eine Karte, um Ihren Termin zu bestätigen. | Potvrďte prosím termín přidáním karty. | يُرجى إضافة بطاقة لتأكيد موعدك.
  Pay deposit | Anzahlung leisten | Zaplatit zálohu | دفع العربون
  Add card | Karte hinterlegen | Přidat kartu | إضافة بطاقة
  Pay $1 deposit | $1 anzahlen | Zaplatit zálohu $1 | دفع عربون $1
  Pay $1 in full | $1 vollständig zahlen | Zaplatit celých $1 | دفع كامل المبلغ: $1
  Test card | Testkarte | Testovací karta | بطاقة اختبار
  $1 at $2 | $1 bei $2 | $1, $2 | $1 لدى $2
  You no longer need to confirm this appointment. | Sie müssen diesen Termin nicht mehr bestätigen. | Tento termín už nemusíte potvrzovat. | لم يعد تأكيد هذا الموعد مطلوبًا.
  The salon has changed this appointment. Please check it again. | Der Salon hat diesen Termin geändert. Bitte prüfen Sie ihn noch einmal. | Salon tento termín změnil. Zkontrolujte ho prosím znovu. | غيّر الصالون هذا الموعد. يُرجى مراجعته مرة أخرى.
  The card was declined. Nothing was charged. | Die Karte wurde abgelehnt. Es wurde nichts abgebucht. | Karta byla odmítnuta. Nic se nestrhlo. | رُفضت البطاقة ولم يُخصم أي مبلغ.
  The same applies to the later appointments in this series. | Dasselbe gilt für die späteren Termine dieser Serie. | Totéž platí pro další termíny této série. | ينطبق الأمر نفسه على المواعيد اللاحقة في هذه السلسلة.
  New clients pay a deposit of $1 to confirm their appointment. | Neue Kunden zahlen $1 an, um ihren Termin zu bestätigen. | Noví klienti potvrzují termín zálohou $1. | يدفع العملاء الجدد عربونًا قدره $1 لتأكيد موعدهم.
  New clients add a card to confirm their appointment. | Neue Kunden hinterlegen eine Karte, um ihren Termin zu bestätigen. | Noví klienti potvrzují termín přidáním karty. | يضيف العملاء الجدد بطاقة لتأكيد موعدهم.
  To confirm your appointment, you pay a deposit of $1. | Um Ihren Termin zu bestätigen, zahlen Sie $1 an. | Termín potvrdíte zálohou $1. | لتأكيد موعدك، يُدفع عربون قدره $1.
  To confirm your appointment, you add a card. | Um Ihren Termin zu bestätigen, hinterlegen Sie eine Karte. | Termín potvrdíte přidáním karty. | لتأكيد موعدك، تُضاف بطاقة.
  You’ll get your deposit back if you cancel at least $1 before your appointment. | Sie bekommen Ihre Anzahlung zurück, wenn Sie mindestens $1 vor Ihrem Termin absagen. | Zálohu vám vrátíme, pokud termín zrušíte nejpozději $1 předem. | يُسترد عربونك عند الإلغاء قبل موعدك بمدة لا تقل عن $1.
  Your deposit won’t be refunded if you cancel. | Wenn Sie absagen, wird Ihre Anzahlung nicht erstattet. | Pokud termín zrušíte, záloha se nevrací. | لا يُسترد العربون عند الإلغاء.
  If you cancel less than $1 before your appointment, you’ll be charged $2. | Wenn Sie weniger als $1 vor Ihrem Termin absagen, werden $2 berechnet. | Za zrušení méně než $1 předem zaplatíte $2. | عند الإلغاء قبل الموعد بأقل من $1، يُخصم مبلغ $2.
  If you cancel, you’ll be charged $1. | Wenn Sie absagen, werden $1 berechnet. | Pokud termín zrušíte, zaplatíte $1. | عند الإلغاء، يُخصم مبلغ $1.
  If you don’t show up, you’ll be charged $1. | Wenn Sie nicht erscheinen, werden $1 berechnet. | Pokud nepřijdete, zaplatíte $1. | عند عدم الحضور، يُخصم مبلغ $1.
  If you don’t show up, your deposit won’t be refunded, and you’ll be charged another $1. | Wenn Sie nicht erscheinen, wird Ihre Anzahlung nicht erstattet, und es werden weitere $1 berechnet. | Pokud nepřijdete, záloha se nevrací a zaplatíte ještě $1. | عند عدم الحضور، لا يُسترد العربون ويُخصم مبلغ إضافي قدره $1.`;
