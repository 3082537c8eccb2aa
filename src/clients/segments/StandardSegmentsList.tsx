/*
 * Renders segments as a list of cards, and a skeleton that reuses the card frame for the time
 * before the segments arrive. A card is one large button that opens the edit modal, with an
 * actions menu lying on top of it. The edit and duplicate modals open by navigation with the
 * segment's id, so a card keeps no state about them. Permissions decide which actions the menu
 * offers, and the layout context decides where the number of clients goes.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { segmentMembersPath } from '#src/clients/paths.ts';
import { beginCampaign, useMaySendBlast } from '#src/clients/shared/beginCampaign.ts';
import { wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { ClientLineSkeleton } from '#src/clients/shared/ClientLine.tsx';
import { __, n__ } from '#src/clients/texts.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { PredefinedSegmentIcon } from '#src/clients/shared/PredefinedSegmentIcon.tsx';
import { SegmentBadge } from './SegmentBadge.tsx';
import { type Segment, segmentSizeValue } from './segmentDefinitions.ts';
import { useSegmentLayoutIsMobile } from './SegmentLayoutContext.ts';
import { BaseDuplicateSegmentModal, BaseEditSegmentModal } from '#src/clients/shared/segmentModals.tsx';

const list = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', tablet: { gap: '200' } });
/**
 * The skeleton uses this frame too, so a change of height or padding here keeps both in step. The
 * position makes the card the box that `cover` fills.
 */
const card = css({
  position: 'relative',
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  minHeight: '[88px]',
  paddingBlock: '150',
  borderBlockEnd: '[1px solid {colors.border.neutralFaded}]',
  tablet: {
    gap: '200',
    paddingInline: '200',
    borderRadius: 'l',
    border: '[1px solid {colors.border.neutralFaded}]',
  },
});
const pressable = css({ _hover: { background: 'background.pageFaded' } });
/**
 * The zero minimums let this column become narrower than its longest word. Without them a long
 * name would push the number and the menu out of the card.
 */
const texts = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '25',
  flex: '1',
  minWidth: '0',
});
// The name's button covers the card, and the menu lies over it.
const opener = css({ minWidth: '0', textAlign: 'start', cursor: 'pointer', borderRadius: 'sm' });
/**
 * Stretches to the nearest positioned ancestor, which has to be the card. A `position` on `texts`
 * or `opener` would shrink the clickable area to that element.
 */
const cover = css({ position: 'absolute', inset: '0' });
/**
 * Without a z-index, the later of two positioned elements is painted on top. The menu therefore
 * has to follow the name's button in the markup, or `cover` would take its clicks.
 */
const above = css({ position: 'relative' });

/**
 * With `isCustom` the icon gets null as its type, even if the segment has a `predefinedType`.
 */
function SegmentCard({ segment, isCustom }: { segment: Segment; isCustom?: boolean }) {
  const { id, name, description, predefinedType, badgeName, badgeColor, size } = segment;
  // A missing permission leaves a falsy value in the menu's actions instead of an entry. Edit and
  // Duplicate don't depend on these checks.
  const { customers } = usePermissions();
  const maySendBlast = useMaySendBlast();
  const isMobile = useSegmentLayoutIsMobile();
  const edit = () => BaseEditSegmentModal.navigateTo([id]);
  const members = segmentSizeValue(size);
  // Made once and placed either under the description or beside the texts, so the number is in the
  // page a single time.
  const count = (
    <Text font={isMobile ? 'body-xs-medium' : 'body-s-medium'} noWrap tabularDigits>
      {n__('%{count} client', '%{count} clients', members)}
    </Text>
  );
  return (
    <li className={`${card} ${pressable}`} data-qa={`segment-card-${id}`}>
      <PredefinedSegmentIcon type={isCustom ? null : predefinedType} />
      <div className={texts}>
        <div className={wrappingRow}>
          <ButtonBehaviour className={opener} aria-haspopup="dialog" onAction={edit}>
            <Text as="span" font="body-s-semibold" overflow="break">
              {name}
            </Text>
            <span className={cover} />
          </ButtonBehaviour>
          {badgeName && badgeColor && <SegmentBadge name={badgeName} color={badgeColor} />}
        </div>
        <Text
          font="body-xs-regular"
          color="neutralFaded"
          lineLimit={3}
          dir="auto"
          css={{ justifySelf: 'start' }}
        >
          {description}
        </Text>
        {isMobile && count}
      </div>
      {!isMobile && count}
      <div className={above}>
        <ActionsMenu
          label={name}
          actions={[
            customers && { label: __('View clients'), onAction: () => navigateTo(segmentMembersPath(id)) },
            maySendBlast && {
              label: __('Send a blast'),
              onAction: () => beginCampaign('client-segments', { segmentId: id }),
            },
            { label: __('Edit'), onAction: edit },
            { label: __('Duplicate'), onAction: () => BaseDuplicateSegmentModal.navigateTo([id]) },
          ]}
        />
      </div>
    </li>
  );
}

/**
 * `isCustom` applies to the whole list, so custom and predefined segments need a list each. An
 * empty array gives an empty `ul`, without a message.
 */
export const StandardSegmentsList = ({
  segments,
  isCustom,
}: {
  segments: readonly Segment[];
  isCustom?: boolean;
}) => (
  <ul className={list}>
    {segments.map((segment) => (
      <SegmentCard key={segment.id} segment={segment} isCustom={isCustom} />
    ))}
  </ul>
);

/** As high as the cards that will replace it. */
export const ClientsListSkeleton = ({ rows = 2 }: { rows?: number }) => (
  <div className={list} data-qa="clients-list-skeleton" aria-busy>
    {Array.from({ length: rows }, (_, index) => (
      <div key={index} className={card}>
        <ClientLineSkeleton />
      </div>
    ))}
  </div>
);
