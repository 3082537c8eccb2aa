/*
 * Lays out square, selectable pictures in a list whose number of columns follows the width.
 * `GalleryTiles` is the list and `GalleryTile` its item, so the second belongs inside the first.
 */
import type { ReactNode } from 'react';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';

/**
 * The 40% keeps two columns in narrow places: at 250px a column needs 100px instead of 140px,
 * which leaves 50px for the gap.
 */
const grid = css({
  display: 'grid',
  gap: '150',
  gridTemplateColumns: '[repeat(auto-fill, minmax(min(140px, 40%), 1fr))]',
});
const tile = css({ position: 'relative' });
const corner = css({ position: 'absolute', insetBlockStart: '100', insetInlineEnd: '100' });
const inset = css({ padding: '300' });

export const GalleryTiles = ({ children }: { children: ReactNode }) => <ul className={grid}>{children}</ul>;

interface GalleryTileProps {
  url: string;
  name: string;
  isSelected: boolean;
  /** An icon is shown whole. */
  isIcon?: boolean;
  onAction: () => void;
  /** In the corner. */
  children?: ReactNode;
}

/**
 * The children stand beside the card and not in it, so pressing a button there doesn't select the
 * picture too. The card carries the name, hence the empty `alt`.
 */
export const GalleryTile = ({ url, name, isSelected, isIcon, onAction, children }: GalleryTileProps) => (
  <li className={tile}>
    <SelectableCard aria-label={name} isSelected={isSelected} onAction={onAction}>
      <div className={isIcon ? inset : undefined}>
        <Image
          src={url}
          alt=""
          width="full"
          ratio="1x1"
          fit={isIcon ? 'contain' : 'cover'}
          borderRadius="m"
          hasLoadingStyles
        />
      </div>
    </SelectableCard>
    {children && <div className={corner}>{children}</div>}
  </li>
);
