/*
 * Shows the package themes as a grid of picture cards in a modal that has its own route. The
 * selection lives in local state while cards are clicked and reaches the caller through `onChoose`
 * when Apply is pressed; closing the modal through `onClose` drops it. The cards hold no state:
 * each is marked by comparing its theme's `value` with the local selection.
 */
import { useState } from 'react';
import { PACKAGE_THEME_OPTIONS, type PackageThemeOption } from '#src/catalog/shared/packageThemes.ts';
import { __ } from '#src/catalog/texts.ts';
import type { PackageTheme } from '#src/catalog/wire.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

const grid = css({ display: 'grid', gridTemplateColumns: '[repeat(3, minmax(0, 1fr))]', gap: '150' });
/**
 * The frame keeps 16:10 whatever the image measures, because the image fills it and `cover` crops
 * the excess. A picture of 1600 by 1200 shows 1000 of its 1200 rows.
 */
const picture = css({
  margin: '50',
  aspectRatio: '[16 / 10]',
  borderRadius: 's',
  overflow: 'hidden',
  '& img': { width: 'fullWidth', height: 'fullHeight', objectFit: 'cover' },
});

interface PackageThemeCardProps {
  theme: Pick<PackageThemeOption, 'value' | 'label' | 'imageUrl'>;
  isSelected: boolean;
  onAction: () => void;
}

const PackageThemeCard = ({ theme, isSelected, onAction }: PackageThemeCardProps) => (
  <SelectableCard aria-label={theme.label} isSelected={isSelected} onAction={onAction}>
    <div className={picture}>
      <Image id={theme.value} src={theme.imageUrl} alt={theme.label} />
    </div>
  </SelectableCard>
);

interface ThemePickerProps {
  initialTheme: PackageTheme;
  onChoose: (theme: PackageTheme) => void;
}

function ThemePicker({ initialTheme, onChoose, closeModal }: ThemePickerProps & RoutedModalProps) {
  // `initialTheme` is read on the first render only; if the prop changes while the modal is
  // mounted, the selection stays as it is.
  const [selectedTheme, setSelectedTheme] = useState(initialTheme);
  // Reports the selection even when it still equals `initialTheme`, so `onChoose` must accept an
  // unchanged value.
  function apply() {
    onChoose(selectedTheme);
    closeModal();
  }
  return (
    <Modal isOpen title={__('Choose a theme')} mobileHeight="hug" onClose={closeModal}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section className={grid}>
          {PACKAGE_THEME_OPTIONS.map((theme) => (
            <PackageThemeCard
              key={theme.value}
              theme={theme}
              isSelected={theme.value === selectedTheme}
              onAction={() => setSelectedTheme(theme.value)}
            />
          ))}
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button onAction={apply}>{__('Apply')}</Button>
      </Modal.Footer>
    </Modal>
  );
}

export const ThemePickerModal = createModalRoute<ThemePickerProps>(ThemePicker, 'select-theme');
