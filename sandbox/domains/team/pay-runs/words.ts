// English, German, Czech, Arabic.
export default `
  Correction of sale $1 | Korrektur von Verkauf $1 | Oprava prodeje $1 | تصحيح عملية البيع $1`;
