/*
 * Draws the loyalty themes: a picker with a card per theme, a small round swatch, and a preview of
 * the client's phone. The picker and the preview take their images from one hook, which chooses
 * the light or dark variant to match the app. None of them stores the chosen theme; it comes in as
 * a prop, and the picker reports a click through `onChange`.
 */
import { useSelector } from 'react-redux';
import { formatLoyaltyPoints } from '#src/clients/shared/formatLoyaltyPoints.ts';
import {
  getLoyaltyThemeGradient,
  getThumbnailBackground,
  LOYALTY_THEMES,
} from '#src/clients/shared/loyaltyThemes.ts';
import { __ } from '#src/clients/texts.ts';
import type { LoyaltyThemeId } from '#src/clients/wire.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { CalendarCheckIcon } from '#src/design-icons/CalendarCheckIcon.tsx';
import { MedalIcon } from '#src/design-icons/MedalIcon.tsx';
import { PercentageIcon } from '#src/design-icons/PercentageIcon.tsx';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';

/**
 * Prefix of the test hooks for both the picker and the preview.
 */
const QA = 'edit-theme-modal';

const cards = css({
  display: 'grid',
  gridTemplateColumns: '[repeat(3, minmax(0, 1fr))]',
  gap: '150',
  tablet: { gridTemplateColumns: '[repeat(4, minmax(0, 1fr))]' },
});

// Leaves room for the mark of the chosen one.
const inCard = css({ display: 'grid', padding: '50' });

/**
 * Returns a function and not a gradient, because the picker needs one for each theme and hooks
 * can't be called inside its loop. Whatever isn't "dark" counts as light.
 */
const useGradients = () => {
  const { theme } = useTheme({ observe: true });
  return (themeId: string) => getLoyaltyThemeGradient(themeId, theme === 'dark' ? 'dark' : 'light');
};

/**
 * The current theme is a plain string, as it comes from the stored setting, whereas `onChange`
 * reports a known id. A stored id that isn't in the list simply leaves no card selected.
 */
interface LoyaltyThemePickerProps {
  theme: string;
  onChange: (theme: LoyaltyThemeId) => void;
}

/**
 * Selection is derived from the prop on each render, so a card looks chosen only after the parent
 * has passed the new theme back. The test hook changes with it, gaining the suffix "-selected".
 */
export function LoyaltyThemePicker({ theme, onChange }: LoyaltyThemePickerProps) {
  const gradientOf = useGradients();
  return (
    <div className={cards}>
      {LOYALTY_THEMES.map(({ id, name }) => (
        <SelectableCard
          key={id}
          aria-label={name()}
          isSelected={id === theme}
          qaType={`${QA}-theme-card-${id}${id === theme ? '-selected' : ''}`}
          onAction={() => onChange(id)}
        >
          <div className={inCard}>
            <Image src={gradientOf(id)} alt={name()} ratio="3x2" width="full" borderRadius="m" />
          </div>
        </SelectableCard>
      ))}
    </div>
  );
}

/**
 * Passes on just the theme id, so unlike the picker it needs no hook for light or dark.
 */
export const ThemeSwatch = ({ theme }: { theme: string }) => (
  <IconThumbnail
    size="m"
    shape="circle"
    icon={MedalIcon}
    gradientBackground={getThumbnailBackground(theme)}
  />
);

/**
 * The height follows from the width: at the full 240px the ratio gives about 515px. Longer
 * content, such as a wordy translation, is cut off by the hidden overflow and doesn't stretch the
 * frame.
 */
const phone = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  alignContent: 'start',
  gap: '200',
  width: 'fullWidth',
  maxWidth: '[240px]',
  aspectRatio: '[786 / 1686]',
  marginInline: 'auto',
  padding: '200',
  border: '[9px solid #000]',
  borderRadius: '[32px]',
  overflow: 'hidden',
  background: 'background.base',
});
/**
 * Holds the points at the lower edge of the gradient. The image itself is set inline, because it
 * depends on the theme. The white is fixed, so the text doesn't turn dark with the app's light
 * mode.
 */
const balance = css({
  display: 'grid',
  alignContent: 'end',
  minHeight: '[120px]',
  padding: '150',
  borderRadius: 'l',
  backgroundSize: 'cover',
  color: '[#fff]',
});
const line = css({ display: 'flex', alignItems: 'center', gap: '100' });

/**
 * What clients see on their phone. Built from elements instead of an image, so that it follows the theme and language.
 */
export function LoyaltyThemePreview({ theme }: { theme: string }) {
  const gradientOf = useGradients();
  // Undefined as long as the store has no provider, in which case the line for the name is empty.
  const name = useSelector(providerSelectors.getProvider)?.name;
  // The 120 points, the 10% discount and the free service are samples, not the program's own
  // rewards. They still go through formatting and translation, so they read as they would in the
  // user's language.
  return (
    <figure
      aria-label={__('Marketplace Client Loyalty mobile view')}
      className={phone}
      data-qa={`${QA}-preview`}
    >
      <Text font="body-s-semibold" overflow="ellipsis">
        {name}
      </Text>
      <div className={balance} style={{ backgroundImage: `url(${gradientOf(theme)})` }}>
        <Text font="header-s-semibold" color="inherit">
          {formatLoyaltyPoints(120)}
        </Text>
      </div>
      <Text font="body-s-semibold">{__('Rewards')}</Text>
      <div className={line}>
        <IconThumbnail size="s" variant="green" icon={PercentageIcon} />
        <Text font="body-xs-medium">{__('%{percentageValue}% discount', { percentageValue: 10 })}</Text>
      </div>
      <div className={line}>
        <IconThumbnail size="s" variant="green" icon={CalendarCheckIcon} />
        <Text font="body-xs-medium">{__('Free service')}</Text>
      </div>
    </figure>
  );
}
