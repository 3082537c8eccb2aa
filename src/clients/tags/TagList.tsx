import { Tag } from '#src/design-system/badges/Tag.tsx';
import { hueOf } from './hueOf.ts';
import type { ClientTag } from './tagRules.ts';

/** Tags side by side, each in its colour. The parent lays them out. */
export const TagList = ({ tags }: { tags: readonly ClientTag[] }) =>
  tags.map(({ id, name }) => (
    <Tag key={id} variant={hueOf(id)}>
      {name}
    </Tag>
  ));
