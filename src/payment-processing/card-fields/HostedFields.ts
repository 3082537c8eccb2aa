// What both providers' fields have in common. They lie in frames of the provider's, so no card number reaches this page.

export const HOSTED_FIELDS = ['number', 'expiry', 'cvv'] as const;
export type HostedField = (typeof HOSTED_FIELDS)[number];

export interface FieldState {
  isFocused: boolean;
  isEmpty: boolean;
  isValid: boolean;
}

export interface CardToken {
  /** Stands for the card, once: a second try takes a new one. */
  token: string;
  /** The provider's code, such as "visa". */
  brand: string;
}

export interface HostedFieldsOptions {
  /** Each frame goes into the element whose `data-field` names it. */
  root: HTMLElement;
  /** For those who can't see. */
  labels: Record<HostedField, string>;
  onChange: (field: HostedField, change: Partial<FieldState>) => void;
  /** Nothing while the digits tell none. */
  onBrand: (brand: string | undefined) => void;
}

export interface HostedFieldsHandle {
  createToken: (holderName: string) => Promise<CardToken>;
  destroy: () => void;
}

export type MountHostedFields = (options: HostedFieldsOptions) => Promise<HostedFieldsHandle>;

export const placeOf = (root: HTMLElement, field: HostedField) =>
  root.querySelector<HTMLElement>(`[data-field=${field}]`)!;

/** A frame of another origin reads neither the page's variables nor its direction, so it gets what they stand for. */
export function lookOf(root: HTMLElement) {
  const page = getComputedStyle(root);
  const color = (name: string) => page.getPropertyValue(`--color-foreground-${name}`).trim();
  return {
    text: { color: color('neutral'), textAlign: page.direction === 'rtl' ? 'right' : 'left' },
    placeholder: { color: color('ghost') },
  };
}
