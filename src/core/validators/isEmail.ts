// The part before the @ has plain letters, but the domain may well be schönheit.de.
const EMAIL =
  /^[\w.!#$%&'*+/=?^`{|}~-]+@([\p{L}\p{N}]([\p{L}\p{M}\p{N}-]*[\p{L}\p{M}\p{N}])?\.)+[\p{L}\p{N}]([\p{L}\p{M}\p{N}-]*[\p{L}\p{M}\p{N}])$/u;

export const isEmail = (text: string) => EMAIL.test(text.trim());
