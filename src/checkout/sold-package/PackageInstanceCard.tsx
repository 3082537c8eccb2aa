/*
 * Shows one package as a card with an icon, a name, a status line, an optional expiry line and an
 * optional price, plus a skeleton that reuses the same layout styles. The state and the benefits
 * count pass through a helper that returns the status text and its colour as a pair, while the
 * theme and the current colour scheme pick the thumbnail's background. A state that is set also
 * hides the expiry line, even when a date is given.
 */
import { useSelector } from 'react-redux';
import { PACKAGE_THEME_GRADIENT_KEYS, PACKAGE_THEME_IMAGES } from '#src/catalog/shared/packageThemes.ts';
import { __, n__ } from '#src/checkout/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { PackageIcon } from '#src/design-icons/PackageIcon.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';

const row = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  paddingBlock: '150',
  paddingInline: '200',
});
/**
 * The zero minimum lets this column shrink below the width of its longest line, so a long name
 * ends in an ellipsis instead of pushing the price out of the row.
 */
const words = css({ flex: '1', display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '25' });

interface PackageInstanceCardProps {
  id: string;
  name: string;
  icon?: DesignIconComponent;
  price?: string | null;
  theme?: string | null;
  state?: string | null;
  benefitsCount?: number | null;
  expiresOn?: string | null;
  qaType?: string;
  onAction?: () => unknown;
}

/**
 * The checks run in order, so a state listed here wins over the benefits count. Any other state
 * falls through to the count: null or 0 reads “Active”, while 3 gives the plural benefits text in
 * a faded colour.
 */
function statusOf({ state, benefitsCount }: PackageInstanceCardProps) {
  if (state === 'CANCELLED') return [__('Canceled'), 'danger'] as const;
  if (state === 'EXPIRED') return [__('Expired'), 'neutralFaded'] as const;
  if (state === 'PENDING') return [__('Pending'), 'warning'] as const;
  if (state === 'USED') return [__('Fully used'), 'neutralFaded'] as const;
  if (!benefitsCount) return [__('Active'), 'positive'] as const;
  return [
    n__('%{benefitsCount} benefit', '%{benefitsCount} benefits', benefitsCount, { benefitsCount }),
    'neutralFaded',
  ] as const;
}

export function PackageInstanceCard(props: PackageInstanceCardProps) {
  const { id, name, icon = PackageIcon, price, theme, state, expiresOn, qaType, onAction } = props;
  const scheme = useTheme({ observe: true }).theme === 'dark' ? 'dark' : 'light';
  const momentOf = useSelector(providerSelectors.providerMoment);
  const picture = PACKAGE_THEME_IMAGES[theme ?? '']?.[scheme];
  // A theme with no image for this scheme falls back to its gradient, and a missing or unknown
  // theme ends at neutralRich, so the thumbnail gets exactly one kind of background.
  const ground = picture
    ? { backgroundImage: picture }
    : { gradientBackground: PACKAGE_THEME_GRADIENT_KEYS[theme ?? ''] ?? 'neutralRich' };
  const [status, color] = statusOf(props);
  // The accessible label is set only together with an action; without one, the card's own text
  // stands for itself.
  return (
    <Card qaType={qaType ?? `package-instance-card-${id}`} onAction={onAction} aria-label={onAction && name}>
      <div className={row}>
        <IconThumbnail size="l" icon={icon} {...ground} />
        <div className={words}>
          <Text font="body-s-semibold" overflow="ellipsis">
            {name}
          </Text>
          <Text font="body-xs-regular" color={color}>
            {status}
          </Text>
          {!state && expiresOn && (
            <Text font="body-xs-regular" color="neutralFaded">
              {__('Expires %{date}', { date: formatDate(momentOf(expiresOn)) })}
            </Text>
          )}
        </div>
        {price && <Price font="body-s-semibold" noWrap price={price} />}
      </div>
    </Card>
  );
}

export const PackageInstanceCardSkeleton = () => (
  <Card qaType="invoice-drawer-package-skeleton">
    <div className={row}>
      <Skeleton width={48} height={48} />
      <div className={words}>
        <Skeleton width={120} height={16} />
        <Skeleton width={150} height={16} />
      </div>
    </div>
  </Card>
);
