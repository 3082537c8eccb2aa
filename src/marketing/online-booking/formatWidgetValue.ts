/**
 * Formats a figure with the formatter for its format, or returns the bare number; without a
 * figure, null.
 */
export interface WidgetValue {
  format: 'CURRENCY' | 'NUMBER' | 'PERCENTAGE';
  value: number;
}

type Formatters = Partial<Record<WidgetValue['format'], (value: number) => string | number>>;

export const formatWidgetValue = (figure: WidgetValue | null | undefined, formatters: Formatters = {}) =>
  figure ? (formatters[figure.format]?.(figure.value) ?? figure.value) : null;
