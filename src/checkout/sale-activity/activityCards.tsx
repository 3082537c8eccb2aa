/*
 * Provides the cards for a sale's timeline. One base card sets the layout, with an icon on the
 * line, a title and description, a picture at the side and optional content below. The others are
 * thin layers over it that fix the icon, colour or title and pass the common props through. Where
 * a layer sets a prop after the spread, its own value wins over the caller's.
 */
import type { ReactNode } from 'react';
import { invoiceUrlBuilder } from '#src/checkout/paths.ts';
import { __, html__ } from '#src/checkout/texts.ts';
import type { SaleActivityFragment } from '#src/core/graphql/types.ts';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { CircleHalfIcon } from '#src/design-icons/CircleHalfIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { ExclamationMarkIcon } from '#src/design-icons/ExclamationMarkIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { ReceiptIcon } from '#src/design-icons/ReceiptIcon.tsx';
import { RefreshIcon } from '#src/design-icons/RefreshIcon.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent, IconColor } from '#src/design-system/icon/Icon.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Timeline } from '#src/design-system/timeline/Timeline.tsx';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';

/**
 * A plain `1fr` column won't shrink below its content's minimum width, so a long unbroken word
 * could push the card wider. The zero minimum prevents that.
 */
const content = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '100',
  paddingBlock: '150',
  paddingInline: '200',
});
const top = css({ display: 'flex', alignItems: 'center', gap: '150' });
/**
 * Flex items don't shrink below their content by default; the zero minimum lets a long title wrap
 * and leaves room for the picture.
 */
const words = css({ flex: '1', display: 'grid', minWidth: '0' });

export interface CommonCardProps {
  /** The time and the person. */
  description: string;
  /**
   * Used for the picture only; the name is already part of `description`.
   */
  employeeId?: string | null;
  isLast?: boolean;
}

interface ActivityCardProps extends CommonCardProps {
  title: string;
  /** The icon on the timeline. */
  icon: DesignIconComponent;
  iconColor?: IconColor;
  /** In place of the team member's picture. */
  avatar?: ReactNode;
  qaType?: string;
  children?: ReactNode;
}

/**
 * A given `avatar` replaces the employee's picture, and with neither the side stays empty. The
 * picture is hidden from screen readers, since the description can name the person.
 */
export const ActivityCard = ({
  title,
  description,
  icon: ItsIcon,
  iconColor,
  employeeId,
  avatar,
  isLast,
  qaType = 'activity-card',
  children,
}: ActivityCardProps) => (
  <Timeline.Item
    isLast={isLast}
    hasTerminalLine={false}
    head={<Timeline.Item.CustomHead head={<ItsIcon size="s" color={iconColor} />} />}
  >
    <Card qaType={qaType}>
      <div className={content}>
        <div className={top}>
          <div className={words}>
            <Text font="body-s-semibold">{title}</Text>
            <Text font="body-xs-regular" color="neutralFaded">
              {description}
            </Text>
          </div>
          {avatar ??
            (employeeId && (
              <EmployeeAvatar employeeId={employeeId} size="s" withOutline={false} aria-hidden />
            ))}
        </div>
        {children}
      </div>
    </Card>
  </Timeline.Item>
);

/**
 * Keys are lower case, so callers have to convert a status such as `PAID` first. The type is
 * partial to make the lookup admit that a status may be missing.
 */
const STATUS_THUMBNAILS: Partial<Record<string, Pick<ActivityCardProps, 'icon' | 'iconColor'>>> = {
  paid: { icon: CheckIcon, iconColor: 'positive' },
  part_paid: { icon: CircleHalfIcon, iconColor: 'warning' },
  unpaid: { icon: ExclamationMarkIcon, iconColor: 'warning' },
  edited: { icon: EditIcon, iconColor: 'accent' },
};
/**
 * Serves as the fallback for every status without an entry above, including an empty one.
 */
const FAILURE = { icon: ExclamationMarkIcon, iconColor: 'danger' } as const;

/**
 * The looked-up icon and colour are spread last, so an `iconColor` from the caller has no effect.
 */
export const PaymentStatusActivityCard = ({
  status,
  ...card
}: Omit<ActivityCardProps, 'icon'> & { status: string }) => (
  <ActivityCard {...card} {...(STATUS_THUMBNAILS[status] ?? FAILURE)} />
);

/**
 * `employeeId` is set to null after the spread, which removes the picture even when the activity
 * has an employee. The name stays in the description.
 */
export const SaleEmailSentActivityCard = ({
  emailAddress,
  ...card
}: CommonCardProps & { emailAddress: string | null }) => (
  <ActivityCard {...card} title={__('Sale email sent')} icon={MailIcon} iconColor="accent" employeeId={null}>
    <Text overflow="break">
      {html__(
        'Email sent to <email>%{emailAddress}</email>',
        { emailAddress: emailAddress ?? '' },
        {
          // Receives the text between the `email` tags, with the address already filled in.
          email: (text) => (
            <Text as="span" color="accent">
              {text}
            </Text>
          ),
        },
      )}
    </Text>
  </ActivityCard>
);

/**
 * The card still appears when there is no refund sale; only the sentence with the link is left
 * out, as it needs both the id and the receipt number.
 */
export function ItemsReturnedActivityCard({
  refundSale,
  title = __('Items returned'),
  ...card
}: CommonCardProps & Pick<SaleActivityFragment, 'refundSale'> & { title?: string }) {
  const { id, receiptNumber } = refundSale ?? {};
  return (
    <ActivityCard
      {...card}
      title={title}
      icon={RefreshIcon}
      iconColor="positive"
      avatar={<ReceiptIcon size="l" color="positive" />}
    >
      {id && receiptNumber && (
        <Text>
          {html__('Refund sale <a>invoice_title</a> created', null, {
            // Ignores the text between the tags: `invoice_title` only holds the place where the
            // receipt number goes as a link.
            a: () => (
              <Link text={receiptNumber} linkTo={invoiceUrlBuilder(id)} qaType="original-invoice-link" />
            ),
          })}
        </Text>
      )}
    </ActivityCard>
  );
}

/**
 * The receipt icon takes the place of the employee's picture, so `employeeId` has no visible
 * effect here.
 */
export const EInvoiceGeneratedActivityCard = (card: CommonCardProps) => (
  <ActivityCard
    {...card}
    title={__('E-invoice generated')}
    icon={CheckIcon}
    iconColor="positive"
    avatar={<ReceiptIcon size="l" />}
  />
);

/**
 * Gives one line per item and skips empty entries in the list. Without a list the result is
 * undefined, which renders nothing. An item that belonged to nobody before reads "from no one".
 */
export const ReassignedItemsText = ({
  saleItems,
  teamMemberName,
}: Pick<SaleActivityFragment, 'saleItems'> & { teamMemberName: string }) =>
  saleItems?.filter(Boolean).map(({ id, name, previousEmployeeName, newEmployeeName }) => (
    <Text key={id} font="body-xs-regular">
      {__('Reassigned %{itemName} from %{previousEmployee} to %{newEmployee}. Edited by %{teamMemberName}', {
        itemName: name,
        previousEmployee: previousEmployeeName ?? __('no one'),
        newEmployee: newEmployeeName,
        teamMemberName,
      })}
    </Text>
  ));
