/** The short reference of a draft sale: 255 is "#FF". */
export const formatHashHex = (id?: string | number | null) =>
  `#${id || id === 0 ? Number(id).toString(16).toUpperCase() : ''}`;
