import { createContext, type ReactNode, use } from 'react';

export interface FormattedPrice {
  price: number | string | null | undefined;
  priceType?: string;
  currencyCode?: string;
  precision?: number;
  enableFromFree?: boolean;
  /** Whether the price is in cents. */
  subunit?: boolean;
  minimumFractionDigits?: number;
  maximumFractionDigits?: number;
}

interface PriceFormatter {
  formatPrice: (price: FormattedPrice) => string;
  /** Used instead wherever a price is rendered. */
  richFormatPrice?: (price: FormattedPrice) => ReactNode;
  /** The number of decimals when typing a price. */
  places: number;
}

/** How the application formats money. */
export const PriceFormatterContext = createContext<PriceFormatter>({ formatPrice: () => '', places: 2 });
PriceFormatterContext.displayName = 'Quorvel.DesignSystem.PriceFormatterContext';

export const usePriceFormatter = () => use(PriceFormatterContext);
