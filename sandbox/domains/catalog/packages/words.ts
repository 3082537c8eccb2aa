// English, German, Czech, Arabic.
export default `
  General | Allgemein | Obecné | عام`;
