import type { ReactNode } from 'react';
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
const PICTURE = { display: 'block', aspectRatio: '[460 / 600]' } as const;

const TemplatePresetCard = ({ name, children }: { name: ReactNode; children: ReactNode }) => (
  <div className={column}>
    {children}
    {name}
  </div>
);

interface TemplatePresetGridProps {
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
      <TemplatePresetCard
        key={id}
        name={
          <Text font="body-s-medium" align="center" overflow="break">
            {name}
          </Text>
        }
      >
        <SelectableCard
          aria-label={name}
          qaType="template-preset"
          isSelected={id === selectedPresetId}
          onAction={() => onSelectPreset(id)}
          css={COVER}
        >
          <Image src={coverImageUrl} alt={name} loading="eager" width="full" fit="contain" css={PICTURE} />
        </SelectableCard>
      </TemplatePresetCard>
    ))}
  </div>
);

export const TemplatePresetGridSkeleton = () => (
  <div className={grid} aria-busy>
    {Array.from({ length: 8 }, (_, index) => (
      <TemplatePresetCard key={index} name={<Skeleton width={100} height={20} />}>
        <Skeleton width="100%" height={300} />
      </TemplatePresetCard>
    ))}
  </div>
);
