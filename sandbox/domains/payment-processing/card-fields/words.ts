// English, German, Czech, Arabic.
export default `
  MM/YY | MM/JJ | MM/RR | MM/YY`;
