/*
 * Examples of headers for a list, a single record and a section of a page. They show how the title
 * and buttons share a row as the room gets smaller.
 */
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { CardHead } from '#src/shared-ui/settings-blocks/CardHead.tsx';
import { HeadButton, OrderButton, PageHead, WayBack } from './PageFrame.tsx';

const nothing = () => {};
/**
 * The same header is repeated at each width, because its buttons fold according to the measured
 * row and not only the size of the screen.
 */
const WIDTHS = [720, 480, 380];
const column = css({ display: 'grid', gap: '400' });

export default {
  List: () => (
    <div className={column}>
      {WIDTHS.map((width) => (
        <div key={width} style={{ maxWidth: width }}>
          <PageHead title="Memberships" total={12} description="Sessions that clients pay for ahead.">
            <ActionsMenu
              variant="secondary"
              label="Options"
              actions={[{ label: 'Export', onAction: nothing }]}
            />
            <OrderButton onAction={nothing}>Change order</OrderButton>
            <HeadButton onAction={nothing}>Add</HeadButton>
          </PageHead>
        </div>
      ))}
    </div>
  ),
  // Has no buttons, so their container stays empty and is hidden by its `:empty` rule.
  Record: () => (
    <PageHead
      trail={<WayBack onAction={nothing}>All packages</WayBack>}
      title="Ten blow-dries"
      status={<Tag>Archived</Tag>}
      description="£290.00 · 1 year"
    />
  ),
  // Long German words in 280 px put the row under pressure: the title can't shrink below its
  // longest word, so the button has to give way.
  Section: () => (
    <div className={column} style={{ maxWidth: 280 }}>
      <CardHead
        title="Standardsteuern"
        description="A word of the title never breaks."
        action={
          <HeadButton variant="secondary" onAction={nothing}>
            Mehrere bearbeiten
          </HeadButton>
        }
      />
      <CardHead title="Receipt details" action={<Link text="Edit" onAction={nothing} />} />
    </div>
  ),
};
