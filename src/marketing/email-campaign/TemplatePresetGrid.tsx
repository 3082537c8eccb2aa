/*
 * Lays out templates as cards with a cover and a name, two in a row and four from tablet width.
 * The choice belongs to the caller, who passes the selected id and hears of each press. The
 * skeleton uses the same grid and columns, so the page keeps its shape while templates load.
 */
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { TemplatePreset } from './emailTemplates.ts';

const grid = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(2, minmax(0, 1fr))',
  gap: '300',
  tablet: { gridTemplateColumns: 'repeat(4, minmax(0, 1fr))', gap: '[36px]' },
});
/**
 * A card is at most 230px wide and stays in the middle of a wider cell.
 */
const column = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  alignContent: 'start',
  justifyItems: 'center',
  gap: '150',
  width: 'fullWidth',
  maxWidth: '[230px]',
  justifySelf: 'center',
});
const COVER = { width: 'fullWidth', maxHeight: '[300px]', overflow: 'hidden' } as const;
/**
 * The ratio reserves the height before the picture has loaded. At the column's full 230px that is
 * 230 × 600 / 460 = 300px, exactly the most that COVER allows, so nothing is cut off.
 */
const PICTURE = { display: 'block', aspectRatio: '[460 / 600]' } as const;

interface TemplatePresetGridProps {
  /**
   * Without it no card is marked as selected.
   */
  selectedPresetId?: string;
  presets: readonly TemplatePreset[];
  onSelectPreset: (id: string) => void;
}

/** Templates by their covers. */
export const TemplatePresetGrid = ({
  selectedPresetId,
  presets,
  onSelectPreset,
}: TemplatePresetGridProps) => (
  <div className={grid}>
    {presets.map(({ id, name, coverImageUrl }) => (
      // A label, so that pressing the name chooses the template as well.
      <label key={id} className={column}>
        <SelectableCard
          aria-label={name}
          qaType="template-preset"
          isSelected={id === selectedPresetId}
          onAction={() => onSelectPreset(id)}
          css={COVER}
        >
          <Image src={coverImageUrl} alt={name} loading="eager" width="full" fit="contain" css={PICTURE} />
        </SelectableCard>
        <Text font="body-s-medium" align="center" overflow="break">
          {name}
        </Text>
      </label>
    ))}
  </div>
);

/**
 * Eight placeholders make two full rows of four, or four rows of two on a narrow screen. Their
 * 300px match the tallest cover.
 */
export const TemplatePresetGridSkeleton = () => (
  <div className={grid} aria-busy>
    {Array.from({ length: 8 }, (_, index) => (
      <div key={index} className={column}>
        <Skeleton width="100%" height={300} />
        <Skeleton width={100} height={20} />
      </div>
    ))}
  </div>
);
