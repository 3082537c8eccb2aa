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
  /** The decimals that a price is typed with; 2 where nobody says so. */
  places?: number;
}

/** How the application writes money. */
export const PriceFormatterContext = createContext<PriceFormatter>({ formatPrice: () => '' });
PriceFormatterContext.displayName = 'Quorvel.DesignSystem.PriceFormatterContext';

export const usePriceFormatter = () => use(PriceFormatterContext);
