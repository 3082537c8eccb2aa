/** What a business's number at the tax office is called where nobody knows it as a VAT number, in every language. */
export const TAX_NUMBER_NAMES: Partial<Record<string, string>> = {
  AR: 'CUIT',
  AU: 'ABN',
  BR: 'CNPJ',
  CL: 'RUT',
  CO: 'NIT',
  ES: 'NIF',
  IN: 'GSTIN',
  MX: 'RFC',
  PE: 'RUC',
  PT: 'NIF',
  US: 'EIN',
};

/** Where the register and the tax office know a business by the same number. */
const WITH_ONE_NUMBER = ['AR', 'BR', 'CL', 'CO', 'ES', 'MX', 'PE', 'PT', 'US'];
export const hasOneNumber = (countryCode: string) => WITH_ONE_NUMBER.includes(countryCode);
