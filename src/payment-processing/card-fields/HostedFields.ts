// What both providers' fields have in common. They are in the provider's frames, so no card number reaches this page.

export const HOSTED_FIELDS = ['number', 'expiry', 'cvv'] as const;
export type HostedField = (typeof HOSTED_FIELDS)[number];

export interface FieldState {
  isFocused: boolean;
  isEmpty: boolean;
  isValid: boolean;
}

export interface CardToken {
  /** Represents the card once: trying again needs a new token. */
  token: string;
  /** The provider's code, such as "visa". */
  brand: string;
}

interface HostedFieldsOptions {
  /** Each frame is put into the element whose `data-field` names it. */
  root: HTMLElement;
  /** For screen readers. */
  labels: Record<HostedField, string>;
  onChange: (field: HostedField, change: Partial<FieldState>) => void;
  /** Undefined until the digits show the brand. */
  onBrand: (brand: string | undefined) => void;
}

export interface HostedFieldsHandle {
  createToken: (holderName: string) => Promise<CardToken>;
  destroy: () => void;
}

export type MountHostedFields = (options: HostedFieldsOptions) => Promise<HostedFieldsHandle>;

export const placeOf = (root: HTMLElement, field: HostedField) =>
  root.querySelector<HTMLElement>(`[data-field=${field}]`)!;

/** A frame of another origin can't read the page's variables or its direction, so it gets their values. */
export function lookOf(root: HTMLElement) {
  const page = getComputedStyle(root);
  const color = (name: string) => page.getPropertyValue(`--color-foreground-${name}`).trim();
  return {
    text: { color: color('neutral'), textAlign: page.direction === 'rtl' ? 'right' : 'left' },
    placeholder: { color: color('ghost') },
  };
}
