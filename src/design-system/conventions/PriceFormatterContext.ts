import { createContext, type ReactNode, use } from 'react';

export interface FormattedPrice {
  price: number | string | null | undefined;
  priceType?: string;
  currencyCode?: string;
  precision?: number;
  enableFromFree?: boolean;
  /** Whether the price counts cents. */
  subunit?: boolean;
  minimumFractionDigits?: number;
  maximumFractionDigits?: number;
}

interface PriceFormatter {
  formatPrice: (price: FormattedPrice) => string;
  /** Preferred where prices are drawn. */
  richFormatPrice?: (price: FormattedPrice) => ReactNode;
}

/** How the application writes money. */
export const PriceFormatterContext = createContext<PriceFormatter>({ formatPrice: () => '' });
PriceFormatterContext.displayName = 'Quorvel.DesignSystem.PriceFormatterContext';

export const usePriceFormatter = () => use(PriceFormatterContext);
