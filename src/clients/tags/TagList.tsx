import { Tag } from '#src/design-system/badges/Tag.tsx';
import { hueOf } from './hueOf.ts';
import type { ClientTag } from './tagRules.ts';

/** Tags in their colours. The parent arranges them. */
export const TagList = ({ tags }: { tags: readonly ClientTag[] }) =>
  tags.map(({ id, name }) => (
    <Tag key={id} variant={hueOf(id)}>
      {name}
    </Tag>
  ));
