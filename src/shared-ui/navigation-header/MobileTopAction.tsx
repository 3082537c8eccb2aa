/*
 * Renders a notice as a single button across the full width, with an optional icon, the label and
 * a chevron. It takes the same props as `NavigationHeaderAction`, so a caller can choose either
 * for the same notice.
 */
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { innerFocusRing } from '#src/design-system/foundations/innerFocusRing.ts';
import type { NoticeActionProps } from './NavigationHeaderAction.tsx';
import { NOTICE_GROUNDS } from './noticeGrounds.ts';

/**
 * The variants are the keys of `NOTICE_GROUNDS`, so a colour changed there changes in the header
 * bar as well.
 */
const look = recipe({
  base: {
    display: 'flex',
    alignItems: 'center',
    gap: '100',
    width: 'fullWidth',
    minHeight: '600',
    padding: '[8px 16px]',
    textStyle: 'body.s.medium',
    textAlign: 'start',
    ...innerFocusRing,
  },
  variants: { variant: NOTICE_GROUNDS },
});
/**
 * Takes up the free width, which pushes the chevron to the end.
 */
const words = css({ flexGrow: 1 });

/** The same notice on a phone: a strip above the page. */
export const MobileTopAction = ({
  label,
  icon: ItsIcon,
  onAction,
  variant = 'accent',
}: NoticeActionProps) => (
  <ButtonBehaviour className={look({ variant })} onAction={onAction}>
    {ItsIcon && <ItsIcon size="m" />}
    <span className={words}>{label}</span>
    <ChevronRightIcon size="s" />
  </ButtonBehaviour>
);
